#include "game/activityCenter/ActivityCenter.h"

#include <algorithm>

#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"
#include "Editor/CustomUtility.h"
#include "game/controller/ActivityController.h"
#include "game/controller/ActivityEventObj.h"
#include "screen/game.h"

namespace kingdom {

namespace {

/// The server has answered a tap on the dragon playoffs.
void openPlayoff(const Value& reply) {
  if (!reply || reply.has("errorCode")) return;
  openHostScreen(playoffScreen(reply["state"].integer(), reply["turns"].integer()));
}

void showSubscribeButton(bool visible) {
  host("UIComponent").call("getInstance").call("setCalSubscribBtnVisbile", visible);
}

}  // namespace

bool ActivityCenter::build() {
  for (const int group : {500, 502, 506}) CustomUtility::DoRes(group, true);
  for (const char* pictures : {"huodong_2", "huodong_1", "huodong_3"})
    host("CCLoadSprite").call("loadDynamicResourceByName", pictures);

  ids = host("ActivityController").call("getSortedActivityIds");
  if (!ids) return false;
  host("ActivityController").call("getActivityDetailInfo");
  observe("MSG_DRAGON_PLAYOFF_TURNS_COMMAND_BACK", openPlayoff);
  return true;
}

void ActivityCenter::onEnter() { showSubscribeButton(host("CCCommonUtilsForLua").call("isIOS").flag()); }

void ActivityCenter::onExit() {
  showSubscribeButton(false);
  askFeature("DailyActivityManager.unsignActivitys");  // the player has seen them
}

void showEventIcon(Node& place, const Value& activity, double side) {
  place.removeAllChildren();
  auto frame = ActivityEventObj::getIconFrame(activity);
  if (!frame) frame = CCLoadSprite::loadResource("Ativity_iconLogo_1.png");
  const auto icon = place.add(make<Sprite>());
  icon->setFrame(frame);
  if (side > 0) CCCommonUtilsForLua::setSpriteMaxSize(icon, side, true);
  if (!activity.call("getmerge").flag()) return;
  for (int i = 0; i < 3; ++i) {
    const auto sparks = CustomUtility::createParticle(place, "LimitActive_" + std::to_string(i));
    if (sparks) sparks->setContentSize({9999, 9999});
  }
}

void showCountdown(Label& label, const Value& activity, Color unknownStage) {
  label.setString(ActivityEventObj::getGameTickStr(activity));
  label.setColor(stageColor(ActivityEventObj::getCurActivityStageAndLeftTime(activity).stage, unknownStage));
}

void visitActivity(const std::string& id) {
  if (ActivityController::isActivityOpen(id)) ActivityController::shouActUIById(id);
}

ActivityTabs sortIntoTabs(std::vector<ListedActivity> activities) {
  const auto others = std::ranges::stable_partition(
      activities, [](const auto& activity) { return activity.stage == ActivityStage::Running; });
  std::stable_sort(activities.begin(), others.begin(), [](const auto& a, const auto& b) {
    return a.recommended != b.recommended ? a.recommended : a.endTime < b.endTime;
  });
  ActivityTabs tabs;
  for (auto activity = activities.begin(); activity != activities.end(); ++activity)
    (activity < others.begin() ? tabs.running : tabs.others).push_back(activity->id);
  return tabs;
}

std::vector<ListedActivity> readActivities(const Value& ids) {
  std::vector<ListedActivity> activities;
  for (const auto& id : ids.items()) {
    const Value activity = ActivityController::getActObj(id);
    if (!activity) continue;
    activities.push_back({.id = id.text(),
                          .stage = ActivityEventObj::getCurActivityStageAndLeftTime(activity).stage,
                          .recommended = activity.getProperty("recommend").integer() == 1,
                          .endTime = activity.getProperty("endTime").integer()});
  }
  return activities;
}

std::string playoffScreen(std::int64_t state, std::int64_t turns) {
  if (state < 2 || state > 6) return "DragonPlayoffView";
  return turns < 4 ? "DragonPlayoffAgainstView" : "DragonPlayoffKnockView";
}

}  // namespace kingdom
