/*
 * Builds the small cells of the days' window and lays them out in a row. Each cell loads its
 * layout first, since the outlets it fills come from there, and then takes its state from the
 * controller once, while it is built. A day cell therefore doesn't follow later changes: its owner
 * makes new ones. The make-up cell is different in that its button follows the requests under way.
 */
#include "game/activity/ndays/NDaysQuestCells.h"

#include "CommonLib/LuaCommandBase.h"
#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/utility/numberTexts.h"
#include "screen/Observer.h"
#include "screen/TapTracker.h"
#include "screen/fields.h"
#include "screen/game.h"
#include "screen/items.h"
#include "screen/particles.h"

namespace kingdom {

std::string dayName(std::int64_t day) { return getLang("151132", day + 1); }

// The scaled widths are summed first to find the left end. Two icons of 100 in a place of 600
// start at 200 and 300. With no icons the place is just emptied.
void showInRow(Node& place, const std::vector<Ref<Node>>& icons, double scale) {
  place.removeAllChildren();
  double width = 0;
  for (const auto& icon : icons) width += icon->getContentSize().width * scale;
  double x = place.getContentSize().width / 2 - width / 2;
  for (const auto& icon : icons) {
    icon->setScale(scale);
    icon->setPositionX(x);
    x += icon->getContentSize().width * scale;
    place.addChild(icon);
  }
}

NDaysQuestCell::NDaysQuestCell(std::int64_t day, bool isChosen, std::function<void()> tapped) {
  CustomUtility::LoadUi(ui, *this);
  const auto& quests = NDaysQuestController::getInstance();
  const std::int64_t today = quests.getTodayIndex();
  const bool isRewardDay = day >= quests.getDaySum();
  const NDaysQuestInfo* task = quests.getDataByIndex(day);
  // A day that has neither a task nor the reward gets an empty picture name.
  showIcon(*ui.m_picNode, {{isRewardDay ? "new_baoxiang.png" : task ? task->getIcon() : "", 120}});
  // This works on the pictures that showIcon has just put there, so it has to follow that call.
  if (day > today) {
    for (const auto& picture : ui.m_picNode->getChildren()) CCCommonUtilsForLua::setSpriteGray(picture, true);
  }
  // The chest glows only on the reward day itself and only while the claim is still open.
  if (isRewardDay && today == quests.getDaySum() && !quests.isReceiveRwd())
    addParticles(*ui.m_picNode, "NDayPackage_", 0, 2);
  ui.m_titleTxt->setString(isRewardDay ? getLang("105114") : dayName(day));
  ui.m_selectedSpr->setVisible(isChosen);
  ui.m_lock->setVisible(day > today);
  // The reward day has no task, so there the claim counts as its completion. Both marks are for
  // past days only: today shows neither.
  const bool isDone = task ? task->isComplete : quests.isReceiveRwd();
  ui.m_yesSpr->setVisible(day < today && isDone);
  ui.m_noSpr->setVisible(day < today && !isDone);
  add(make<TapTracker>(TapLimit{tapSlip()}))->addArea(ui.m_touchNode, std::move(tapped));
}

NDaysQuestRwdCell::NDaysQuestRwdCell(const Reward& reward) {
  CustomUtility::LoadUi(ui, *this);
  const std::int64_t color = wholeNumber(CCCommonUtilsForLua::getPropById(reward.id, "color"));
  showIcon(*ui.m_bgNode, {{qualityFrame(color)}});
  showIcon(*ui.m_iconNode, {{itemPicture(reward.id), 76}});
  ui.m_numLabel->setString(CC_CMDITOA(reward.amount.value_or(0)));
  ui.m_multiMoreLabel->setString("");
  ui.m_nameLabel->setString("");
}

// The plain form is built first, and its count stays when nothing was added. A count of 10 with
// doubled at 2 reads "10+20".
NDaysQuestRwdCell::NDaysQuestRwdCell(const Reward& reward, std::int64_t doubled) : NDaysQuestRwdCell(reward) {
  ui.m_nameLabel->setString(itemText(reward.id, "name"));
  if (doubled <= 0) return;
  const std::int64_t count = reward.amount.value_or(0);
  ui.m_numLabel->setString("");
  ui.m_multiMoreLabel->setString(CC_CMDITOA(count) + "+" + CC_CMDITOA(count * doubled));
}

NDaysQuestBuqianCell::NDaysQuestBuqianCell(std::int64_t day, std::function<void()> makeUp) {
  CustomUtility::LoadUi(ui, *this);
  setContentSize(size);
  ui.m_label->setString(dayName(day));
  ui.m_btn->setTitle(getLang("152326"));
  ui.m_btn.on(std::move(makeUp));
  // The state hangs on the card and not on the day, so one request under way disables the button
  // of every such cell.
  refreshOn(*this, {askedNews}, [this] { ui.m_btn->setEnabled(!isAsked(NDaysQuestController::makeUpCard)); });
}

}  // namespace kingdom
