/*
 * Builds the rows of a returning player's window: reward icons, a day with its claim button, and a
 * task line. Day and task cells share one layout, so the task cell hides the button it has no use
 * for. readRecallQuests joins the server's task states with the configured rows and gives each
 * task its page and place.
 */
#include "game/activity/NewRecall/NewRecallUnActivityCells.h"

#include <algorithm>

#include "CommonLib/LuaCommandBase.h"
#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/utility/numberTexts.h"
#include "screen/PressTip.h"
#include "screen/cellSize.h"
#include "screen/gameNodes.h"
#include "screen/items.h"

namespace kingdom {

NewRecallUnActivityIcon::NewRecallUnActivityIcon() { CustomUtility::LoadUi(ui, *this); }

/// The bubble about a resource also tells how much it is.
void NewRecallUnActivityIcon::refresh(const ItemData& item) {
  constexpr double side = 58;
  const bool isAmount = item.type == ItemData::Goods && isResource(item.itemId);
  // The standard tip is turned off for resources, as they get their own bubble with the amount
  // below.
  LibaoCommonFunc::createItemInfoShow(
      item, {.icon = *ui.m_iconNode, .side = side, .count = ui.m_numLabel, .hasTip = !isAmount});
  if (!isAmount) return;
  const auto area = ui.m_iconNode->add(make<Node>());
  area->setContentSize({side, side});
  area->setAnchorPoint({0.5, 0.5});
  // Name and count are captured by value, since the bubble is built on a later press, when the
  // item reference may be gone.
  const auto bubble = [name = itemName(item.itemId), count = CC_CMDITOA(item.num)] {
    return createBubble(name, name + "X" + count);
  };
  area->add(make<PressTip>(area, bubble, nullptr, PressTip::Place::AboveFinger));
}

NewRecallUnActivityCell::NewRecallUnActivityCell() {
  CustomUtility::LoadUi(ui, *this);
  ui.m_getButton->setTitle(getLang("138029"));
  ui.m_getButton.on(NewRecallController::getDailyReward);
  icons = ui.m_iconListTableView->add(make<ListView<NewRecallUnActivityIcon, ItemData>>(
      ui.m_iconListTableView->getContentSize(), cellSize<NewRecallUnActivityIcon>(), Direction::Horizontal));
}

void NewRecallUnActivityCell::refresh(const RecallDay& shown) {
  // Copied because showButton reads the day's state from the member.
  day = shown;
  ui.m_desLabel->setString(getLang("106036", day.day));
  icons->show(day.items);
  showButton();
}

void NewRecallUnActivityCell::showButton() {
  // Days other than today show neither the mark nor the button, whether they are past or still to
  // come.
  ui.m_yesSprite->setVisible(day.isToday && day.isTaken);
  ui.m_getButton->setVisible(day.isToday && !day.isTaken);
  ui.m_getButton->setEnabled(!isAsked(NewRecallController::claimCommand));
}

std::vector<RecallQuest> readRecallQuests(const std::vector<NewRecallController::Task>& tasks, const Value& rows) {
  constexpr double pages = 3;
  std::vector<RecallQuest> quests;
  for (const auto& task : tasks) {
    const Value& row = rows[task.id];
    // A task without a configured row has no name or page to show, so it is left out.
    if (!row) continue;
    // A page outside 1 to 3 is pulled to the nearest, then stored from 0: "7" becomes 3 and is
    // kept as 2. Unclamped, such a task would match no tab and never appear.
    const double page = std::clamp(toNumber(row["page"].text(), 1), 1.0, pages);
    quests.push_back({.name = row["name"].text(),
                      .page = toInteger(page) - 1,
                      .order = toNumber(row["order"].text()),
                      .isDone = task.state > 0});
  }
  // A stable sort keeps tasks of equal order as the server listed them.
  std::ranges::stable_sort(quests, {}, &RecallQuest::order);
  return quests;
}

NewRecallUnActivityTaskCell::NewRecallUnActivityTaskCell() {
  CustomUtility::LoadUi(ui, *this);
  ui.m_getButton->setVisible(false);
}

void NewRecallUnActivityTaskCell::refresh(const RecallQuest& quest) {
  ui.m_desLabel->setString(getLang(quest.name));
  ui.m_yesSprite->setVisible(quest.isDone);
}

}  // namespace kingdom
