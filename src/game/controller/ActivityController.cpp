#include "game/controller/ActivityController.h"

#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"
#include "CommonLib/print.h"
#include "game/controller/ActivityEventObjForLua.h"
#include "game/controller/LogController.h"
#include "screen/game.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

void showPanel(const char* path, const Value& arguments = {}) { openPanel(path, arguments); }

void openGoldBox(const Value& id) {
  if (!openPanel("game.CommonPopup.GoldBoxView", {{"id", id}})) hint(getLang("170035"));
}

void openExpedition(const Value& id) {
  constexpr int preparing = 2;
  if (askFeature("FortressController.getCurStage").integer() <= preparing) {
    openWindow("game.CommonPopup.ActivityViewPlus", {{"id", id}});
  } else {
    openPanel("game.fortress.FortressActView");
  }
}

void openBarter(const Value&) {
  if (const auto view = createScreen("game.activity.ResExchangeRes.ResExchangeResView")) {
    PopupViewController::addPopupInView(view, false);
  }
}

/// The screens of the events that the layer draws, by the event's id.
const std::map<std::string, void (*)(const Value& id)>& screens() {
  static const std::map<std::string, void (*)(const Value&)> all{
      {"57133", [](const Value&) { showPanel("game.activity.57133.57133cell_new"); }},
      {"57153", openGoldBox},
      {"57155", openExpedition},
      {"57158", [](const Value&) { askFeature("NewRecallController.fireCommonEvent", "createNewRecallView"); }},
      {"57159", [](const Value&) { showPanel("game.activity.consumePoint.ConsumeActivityView"); }},
      {"57160", [](const Value&) { askFeature("DragonWorldCupManager.requestActivityData", true); }},
      {"57161",
       [](const Value& id) {
         openWindow("game.activity.GoldCoinCarnival.Activity_GoldCoinCarnival", {{"id", id}});
       }},
      {"57175", [](const Value&) { askFeature("EggController.openEggRhiexsView"); }},
      {"57186", [](const Value&) { showPanel("game.activity.GoldGroupBuy.GoldGroupBuyView"); }},
      {"57188", [](const Value&) { showPanel("game.activity.RechargeContinuous.RechargeContinuousView"); }},
      {"57189", [](const Value&) { showPanel("game.activity.FestivalStore.FestivalStoreView"); }},
      {"57190", [](const Value&) { showPanel("game.activity.OneRecharge.OneRechargeView"); }},
      {"57192", [](const Value&) { showPanel("game.anniversary3.anniversary3view"); }},
      {"57193", [](const Value&) { showPanel("game.crossThrone.CrossThroneEntryView"); }},
      {"57195", openBarter},
      {"57199", [](const Value&) { showPanel("game.LiBao.LibaoCommonActivityView"); }},
      {"57200", [](const Value&) { showPanel("game.activity.OnePurchaseActivity.OnePurchaseActivity"); }},
  };
  return all;
}

const HostFunction isOpen{"ActivityController.isActivityOpen",
                          [](const Value& id) { return ActivityController::isActivityOpen(id); }};
const HostFunction create{"ActivityController.createActObjByParams", ActivityController::createActObjByParams};
const HostFunction open{"ActivityController.openActUI", ActivityController::openActUI};
const HostFunction visit{"ActivityController.shouActUIById", ActivityController::shouActUIById};
/// The list of events is the game's and stays.
const HostFunction purge{"ActivityController.purge", [] { Dprint("ActivityController:purge"); }};

}  // namespace

Value ActivityController::getActObj(const Value& id) { return host("ActivityController").call("getActObj", id); }

bool ActivityController::isActivityOpen(const Value& id) { return !getActObj(id).isNothing(); }

Value ActivityController::createActObjByParams(const Value& params) {
  const std::string type = CCCommonUtilsForLua::getPropById(params["id"].text(), "type");
  if (type.empty()) return {};
  return createActivityObject(static_cast<int>(Value(type).integer()), params);
}

void ActivityController::openActUI(const Value& id) {
  Dprint("openActUI", id);
  const auto screen = screens().find(id.textRef());
  if (screen != screens().end() && isActivityOpen(id)) screen->second(id);
}

void ActivityController::shouActUIById(const Value& id) {
  LogController::postEventLog("LogActivityEntrance", {{"actId", id}, {"pos", 1}});
  host("ActivityController").call("shouActUIById", id);
}

}  // namespace kingdom
