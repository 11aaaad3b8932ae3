/*
 * Follows one training queue: watch() picks it, tick() reads it afresh and updates name, time,
 * price and bar, and hurry() pays to end it. Without a queue, tick() and hurry() do nothing.
 */
#include "game/Vazad6/TrainingQueuePanel.h"

#include "game/utility/utilityFunc.h"
#include "screen/buyDialog.h"
#include "screen/fields.h"
#include "screen/game.h"
#include "screen/names.h"

namespace kingdom {

void TrainingQueuePanel::watch(std::int64_t type) {
  constexpr int none = -1;
  queueType = type;
  // For -1 the queue stays empty, and the resources are shown instead of the countdown.
  if (type != none) queue = firstProductionQueue(static_cast<int>(type));
  bar.adopt(ui.m_progressBar);
  ui.m_cdBarNode->setVisible(isWatching());
  ui.m_resNode->setVisible(!isWatching());
}

void TrainingQueuePanel::tick() {
  if (!queue) return;
  const auto now = findProductionQueue(queue->id);
  // A queue that is gone counts as finished.
  const std::int64_t left = now ? now->timeLeft(getWorldTime()) : 0;
  if (left == 0) return closeAllPopups();
  constexpr double fullBar = 342;
  queue = now;
  ui.m_nameText->setString(nameById(std::to_string(now->product)));
  ui.m_timeText->setString(CC_SECTOA(static_cast<double>(left)));
  ui.m_cdGoldTxt->setString(std::to_string(price()));
  // The bar fills as time passes: with 60 of 240 left it is 342 * 0.75 = 256.5 wide.
  bar.setWidth(fullBar * (1 - ratio(static_cast<double>(left), static_cast<double>(now->duration()))));
}

void TrainingQueuePanel::hurry() {
  if (!queue || isBeingHurried(*queue) || !canPay(price())) return;
  hurryQueue(*queue, price(), 2);
  closeAllPopups();
}

// Needs a queue; tick() and hurry() check for one first.
std::int64_t TrainingQueuePanel::price() const {
  return host("CCCommonUtilsForLua").call("getGoldByTime", queue->timeLeft(getWorldTime()), queueType).integer();
}

}  // namespace kingdom
