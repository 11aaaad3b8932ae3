// What bookmarks call the tiles of the neutral land and the kingdom miracle.

#include "CommonLib/externPlus.h"
#include "game/world/tiles.h"
#include "screen/names.h"

namespace kingdom {

namespace {

// Constructing these constants is what registers the names, during static initialisation; nothing
// needs to refer to them afterwards.
const RegisterTile miracle{WorldCityType::KingdomMiracle, {.name = [](const WorldTile&) { return getLang("165009"); }}};

const RegisterTile resource{WorldCityType::NeutralLand_Resource, {.name = [](const WorldTile& tile) -> std::string {
                              const std::string id = tile.data["id"].text();
                              // An empty name makes the hook answer with nothing.
                              if (id.empty()) return {};
                              const auto field = [&](const char* name) {
                                return CCCommonUtilsForLua::getPropById(id, name);
                              };
                              // The name property is itself a key for `getLang`: a level of 3 and
                              // a key that reads "Farm" give "Lv.3 Farm".
                              return "Lv." + numberText(toNumber(field("level"))) + " " + getLang(field("name"));
                            }}};

const RegisterTile tower{WorldCityType::NeutralLand_Tower, {.name = [](const WorldTile& tile) -> std::string {
                           const Value& item = tile.data["itemid"];
                           return item ? nameById(item.text()) : "";
                         }}};

}  // namespace

}  // namespace kingdom
