/*
 * Collects the state of the resource battle from the activity and the host's ActivityController
 * and turns it into texts and jumps for the pages that show it. The countdown reads everything
 * anew at each tick, lets resBattleWait decide what comes next and writes the answer into two
 * labels. It keeps no state of the battle between ticks, so a new round or changed times show up
 * by themselves.
 */
#include "game/CommonPopup/resBattle.h"

#include "game/controller/ActivityController.h"
#include "game/utility/gameConst.h"
#include "game/utility/utilityFunc.h"
#include "screen/Ticker.h"
#include "screen/game.h"
#include "screen/icons.h"

namespace kingdom {

namespace {

// The empty argument leaves the place for a time blank, since the time stands in a label of its
// own.
std::string tipText(ResBattleWait::Until until) {
  switch (until) {
    case ResBattleWait::Start: return getLang("150283", "");
    case ResBattleWait::NextRound: return getLang("153037");
    case ResBattleWait::End: return getLang("150284", "");
    case ResBattleWait::Over: return getLang("105800");
  }
  return {};
}

}  // namespace

ResBattle readResBattle(const Value& activity) {
  auto& game = host("ActivityController");
  // The interval comes in hours and is turned into seconds here, so that it can be reckoned with
  // the other times.
  return {.start = activity.getProperty("startTime").integer(),
          .end = activity.getProperty("endTime").integer(),
          .round = game.call("getCurRound").integer(),
          .lastRound = game.call("getMaxRound").integer(),
          .roundEnd = game.call("getCurRdEndTime").integer(),
          .roundLength = game.call("getFreshInterval").integer() * SEC_OF_HOUR};
}

std::vector<std::string> resBattleFieldsLeft() {
  auto& game = host("ActivityController");
  constexpr std::int64_t mostLevels = 100;
  // The limit keeps the list, and the calls to the host, at 100 at most. A highest level of 0
  // gives no lines.
  const std::int64_t highest = std::min(game.call("getHighestLv").integer(), mostLevels);
  std::vector<std::string> lines;
  for (std::int64_t level = 1; level <= highest; ++level)
    lines.push_back(getLang("153039", level, game.call("getLeftCntByResLv", level)));
  return lines;
}

void goToResBattle(std::int64_t tile) {
  // In the world the tile is not used.
  if (isInWorld()) {
    clearScreen();
    mapView().call("onTouchMiniBtn");
    return;
  }
  constexpr int withSmallMap = 4;
  if (hasPack("miniMapView")) host("AllianceManager").call("setGoToWorldType", withSmallMap);
  goToTile(tile);
}

ResBattleCountdown::ResBattleCountdown(std::string activityId, Ref<Label> tip, Ref<Label> time)
    : activityId(std::move(activityId)), tip(std::move(tip)), time(std::move(time)) {
  // Fills the labels at once; the ticker alone would leave them as they were for the first half
  // second.
  show();
  add(make<Ticker>(0.5, [this] { show(); }));
}

void ResBattleCountdown::show() {
  const Value activity = ActivityController::getActObj(activityId);
  if (activity.getProperty("type").integer() != ActivityType::ResourceBattle) return;
  const auto wait = resBattleWait(readResBattle(activity), getWorldTime());
  // Without an answer both labels keep their last texts.
  if (!wait) return;
  tip->setString(tipText(wait->until));
  time->setString(wait->until == ResBattleWait::Over ? "" : format_time(static_cast<double>(wait->left)));
}

}  // namespace kingdom
