// What quests add to objects that many features share.

#include "host/objects/answers.h"

namespace kingdom {

namespace {

const HostOperations game{"GameController", {{"callXCApi", heard}, {"gotoFaceBookLike", heard}}};

const HostOperations statistics{"FBUtiliesInLua",
                                {{"addEvent_questStageRd_click", heard}, {"addEvent_questStageRd_pop", heard}}};

const HostOperations packs{"LiBaoController", {{"isStoreBarOn", entry("storeBar")}}};

}  // namespace

}  // namespace kingdom
