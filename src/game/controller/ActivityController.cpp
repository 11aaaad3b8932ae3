/*
 * Links the game's events with the screens that the layer draws for them. Three host events let
 * the game ask for an activity object, open a screen or pass on a tap on an item. Which screen
 * belongs to an event is looked up in a table by the event's id. The objects themselves stay with
 * the game's controller and are fetched anew for each question, so no copy here can grow old.
 */
#include "game/controller/ActivityController.h"

#include <algorithm>
#include <functional>
#include <map>

#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"
#include "CommonLib/print.h"
#include "game/activity/NewRecall/NewRecallController.h"
#include "game/controller/ActivityEventObj.h"
#include "game/controller/ActivityEventObjForLua.h"
#include "game/controller/EggController.h"
#include "game/controller/LogController.h"
#include "game/dragonWorldCup/DragonWorldCupManager.h"
#include "game/fortress/openExpedition.h"
#include "game/utility/utilityFunc.h"
#include "screen/fields.h"
#include "screen/game.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

using Opener = std::function<void(const Value& id)>;

/// A full-screen panel that knows its event by itself.
Opener panel(const char* path) {
  // Just the pointer is kept, so `path` must outlive the table, as the literals below do.
  return [path](const Value&) { openPanel(path); };
}

void openGoldBox(const Value& id) {
  // When the panel can't be opened, the player gets a hint instead.
  if (!openPanel("game.CommonPopup.GoldBoxView", {{"id", id}})) hint(getLang("170035"));
}

void openCarnival(const Value& id) {
  openWindow("game.activity.GoldCoinCarnival.Activity_GoldCoinCarnival", {{"id", id}});
}

void openBarter(const Value&) {
  PopupViewController::addPopupInView(createScreen("game.activity.ResExchangeRes.ResExchangeResView"), false);
}

/// The screens of the events that the layer draws, by the event's id.
const std::map<std::string, Opener>& screens() {
  // Built on the first call and then kept. The keys are texts and are compared as such.
  static const std::map<std::string, Opener> all{
      {"57133", panel("game.activity.57133.57133cell_new")},
      {"57153", openGoldBox},
      {"57155", [](const Value&) { openExpedition(expeditionView); }},
      {"57158", [](const Value&) { NewRecallController::getInstance().openView(); }},
      {"57159", panel("game.activity.consumePoint.ConsumeActivityView")},
      {"57160", [](const Value&) { DragonWorldCupManager::requestActivityData(true); }},
      {"57161", openCarnival},
      {"57175", [](const Value&) { EggController::openEggRhiexsView(); }},
      {"57186", panel("game.activity.GoldGroupBuy.GoldGroupBuyView")},
      {"57188", panel("game.activity.RechargeContinuous.RechargeContinuousView")},
      {"57189", panel("game.activity.FestivalStore.FestivalStoreView")},
      {"57190", panel("game.activity.OneRecharge.OneRechargeView")},
      {"57192", panel("game.anniversary3.anniversary3view")},
      {"57193", panel("game.crossThrone.CrossThroneEntryView")},
      {"57195", openBarter},
      {"57199", panel("game.LiBao.LibaoCommonActivityView")},
      {"57200", panel("game.activity.OnePurchaseActivity.OnePurchaseActivity")},
  };
  return all;
}

// The list of events is the game's and stays.
const HostFunction purge{"ActivityController.purge", [] { Dprint("ActivityController:purge"); }};

// The answer goes back in the event's own data under "obj". Data that is no dictionary or has no
// "params" is left untouched. For an event without a type in the table, "obj" is set to nothing.
const HostEvent maker{"on_createActLuaObj", [](Value& data, const std::string&) {
                        if (data.isDictionary() && data["params"])
                          data.set("obj", ActivityController::createActObjByParams(data["params"]));
                      }};
const HostEvent opener{"on_open_ActivityUI", [](Value& data, const std::string&) {
                         // An empty id is dropped here; openActUI checks whether the event is
                         // known and held.
                         if (!data["id"].text().empty()) ActivityController::openActUI(data["id"]);
                       }};
const HostEvent hammer{"on_type_zero_tool_click", [](Value& data, const std::string&) {
                         constexpr int hammerId = 211276;
                         // The id must come as a number: the text "211276" does not open the
                         // event.
                         if (data["id"].isNumber() && data["id"].integer() == hammerId)
                           ActivityController::shouActUIById("57127");
                       }};

}  // namespace

Value ActivityController::getActObj(const Value& id) { return host("ActivityController").call("getActObj", id); }

bool ActivityController::isActivityOpen(const Value& id) { return !getActObj(id).isNothing(); }

// Asks for more than isActivityOpen: the object must be held and also be in its running stage. The
// check for an object comes first, as the stage is asked of the object itself.
bool ActivityController::isRunning(const Value& id) {
  const Value activity = getActObj(id);
  return activity && ActivityEventObj::getCurActivityStageAndLeftTime(activity).stage == ActivityStage::Running;
}

std::int64_t ActivityController::timeLeft(const Value& id) {
  const Value activity = getActObj(id);
  // With an end at 1000 and the world's clock at 940 this gives 60; at 1100 the difference is -100
  // and becomes 0. An event that isn't held gives 0 as well, so 0 alone doesn't tell that an event
  // has ended.
  return activity ? std::max<std::int64_t>(activity.getProperty("endTime").integer() - getWorldTime(), 0) : 0;
}

Value ActivityController::createActObjByParams(const Value& params) {
  // The type is read from the game's table by the event's id, not from `params`. It decides which
  // kind of object is made.
  const std::string type = CCCommonUtilsForLua::getPropById(params["id"].text(), "type");
  if (type.empty()) return {};
  return createActivityObject(static_cast<int>(wholeNumber(type)), params);
}

void ActivityController::openActUI(const Value& id) {
  Dprint("openActUI", id);
  const auto screen = screens().find(id.textRef());
  // Both are needed, an entry in the table and an object held by the game; otherwise nothing opens
  // and no hint is shown.
  if (screen != screens().end() && isActivityOpen(id)) screen->second(id);
}

void ActivityController::shouActUIById(const Value& id) {
  // The visit is logged first, whether or not the game then has a screen to show.
  LogController::postEventLog("LogActivityEntrance", {{"actId", id}, {"pos", 1}});
  host("ActivityController").call("shouActUIById", id);
}

}  // namespace kingdom
