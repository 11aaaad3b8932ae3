// What the game asks of the expedition and tells it.

#include "CommonLib/HostQuestion.h"
#include "CommonLib/externPlus.h"
#include "game/fortress/FortressController.h"
#include "game/fortress/openExpedition.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

FortressController& expedition() { return FortressController::getInstance(); }

// purge is static and stands here directly, so calling it does not go through getInstance() first,
// as parseConfig does.
const HostFunction functions[] = {
    {"FortressController.parseConfig", [](const Value& data) { expedition().parseConfig(data); }},
    {"FortressController.purge", FortressController::purge},
};

const char* yesNo(bool answer) { return answer ? "1" : "0"; }

// Each entry has the name of the question, the field for the answer and the function that gives
// it. The functions read the controller when they are asked, so the answers follow its present
// state.
const HostQuestion questions[] = {
    {"on_getKingThroneQianChengCnt", "ret", [](const Value&) { return expedition().getKingThroneQianChengCnt(); }},
    {"on_getKingThroneServerId", "serverId", [](const Value&) { return expedition().getTargetServerId(); }},
    {"on_getFortressStageName", "name",
     [](const Value& asked) {
       // An empty stage gets an empty name here, before it could be read as a number.
       return asked["stage"].text().empty() ? "" : expedition().getFortressStageName(asked["stage"].integer());
     }},
    {"on_isInNewThroneBattle", "ret",
     [](const Value&) { return yesNo(expedition().getCurStage() == FortressController::throneStage); }},
    {"on_canJoinWKActivity", "ret", [](const Value&) { return yesNo(expedition().canJoinWKActivity()); }},
    {"on_getHealEff", "ret", [](const Value&) { return expedition().getConfig().m_healEff; }},
    {"on_getMaxAllot", "ret", [](const Value&) { return expedition().getConfig().m_maxAllot; }},
    {"on_getOpenLevel", "ret", [](const Value&) { return expedition().getConfig().openLevel; }},
};

const HostEvent canJoin{"on_checkServerCanJoin", [](Value& data, const std::string&) {
                          // Without a "serverId", "ret" is not set at all, which differs from the
                          // "0" for a server that cannot join.
                          const Value server = data["serverId"];
                          if (server) data.set("ret", yesNo(expedition().checkServerCanJoin(server.integer())));
                        }};

// Goes through openExpedition(), so before the beginning this event leads to the activity page
// instead of the shop.
const HostEvent shop{"on_open_FortressSellView", [](Value&, const std::string&) { openExpedition(expeditionShop); }};

}  // namespace

// Until the expedition has begun, the activity page opens in place of whichever panel was asked
// for, and the wanted panel is not remembered. Callers need no check of their own.
void openExpedition(const char* panel) {
  if (expedition().hasBegun()) {
    openPanel(panel);
  } else {
    openWindow("game.CommonPopup.ActivityViewPlus", {{"id", FortressController::activityId}});
  }
}

}  // namespace kingdom
