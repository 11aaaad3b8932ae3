/*
 * Builds the name of a tile's picture from the type in the first argument: type 3 gives
 * "battle_field_3.png".
 */
#include "host/objects/answers.h"

namespace kingdom {

namespace {

const HostOperations tileBaseInfo{"ResourceBattleTileBaseInfo",
                                  {{"getBuildIconNameByType", [](ReferenceHost&, const HostCall& call) -> Value {
                                      return "battle_field_" + call[0].text() + ".png";
                                    }}}};

}  // namespace

}  // namespace kingdom
