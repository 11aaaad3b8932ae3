/*
 * Prepares the list of activities when the centre opens and draws the icon and countdown that
 * stand for an activity. The data lives in the game's own controller, which is asked by name.
 * Entering and leaving also switch a button outside this screen, so the two must stay paired.
 */
#include "game/activityCenter/ActivityCenter.h"

#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/controller/ActivityEventObj.h"
#include "game/controller/activityStage.h"
#include "game/dailyActivity/DailyActivityManager.h"
#include "screen/game.h"
#include "screen/loadPack.h"
#include "screen/particles.h"

namespace kingdom {

namespace {

std::string playoffScreen(std::int64_t state, std::int64_t turns) {
  // States 2 to 6 depend on the turns: 3 opens the Against view, 4 the Knock view. State 1 or 7
  // opens the plain one.
  if (state < 2 || state > 6) return "DragonPlayoffView";
  return turns < 4 ? "DragonPlayoffAgainstView" : "DragonPlayoffKnockView";
}

/// The server has answered a tap on the dragon playoffs.
void openPlayoff(const Value& reply) {
  // An empty or failed answer opens nothing.
  if (!reply || reply.has("errorCode")) return;
  host("ActivityController").call("parssDragonData", reply);  // for the screen that opens
  openHostScreen(playoffScreen(reply["state"].integer(), reply["turns"].integer()));
}

void showSubscribeButton(bool visible) {
  host("UIComponent").call("getInstance").call("setCalSubscribBtnVisbile", visible);
}

}  // namespace

void ActivityCenter::build() {
  for (const int group : {500, 502, 506}) CustomUtility::DoRes(group, true);
  for (const char* pictures : {"huodong_2", "huodong_1", "huodong_3"}) loadPack(pictures);

  ids = host("ActivityController").call("getSortedActivityIds");
  host("ActivityController").call("getActivityDetailInfo");
  observe("MSG_DRAGON_PLAYOFF_TURNS_COMMAND_BACK", openPlayoff);
  // Without a list of activities there is nothing to show.
  if (!ids) giveUp();
}

void ActivityCenter::onEnter() { showSubscribeButton(isIOS()); }

void ActivityCenter::onExit() {
  showSubscribeButton(false);
  DailyActivityManager::getInstance().unsignActivitys();  // the player has seen them
}

void showEventIcon(Node& place, const Value& activity, double side) {
  place.removeAllChildren();
  auto frame = ActivityEventObj::getIconFrame(activity);
  // Stands in when the activity has no picture of its own.
  if (!frame) frame = CCLoadSprite::loadResource("Ativity_iconLogo_1.png");
  const auto icon = place.add(make<Sprite>());
  icon->setFrame(frame);
  // A side of 0 or less keeps the picture's own size.
  if (side > 0) CCCommonUtilsForLua::setSpriteMaxSize(icon, side, true);
  if (activity.call("getmerge").flag()) addParticles(place, "LimitActive_", 0, 2);
}

void showCountdown(Label& label, const Value& activity, Color unknownStage) {
  label.setString(ActivityEventObj::getGameTickStr(activity));
  // The caller's colour is passed along for a stage that has none.
  label.setColor(stageColor(ActivityEventObj::getCurActivityStageAndLeftTime(activity).stage, unknownStage));
}

}  // namespace kingdom
