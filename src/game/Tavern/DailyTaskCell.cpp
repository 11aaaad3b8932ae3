/*
 * Fills the widgets of one daily task and wires its buttons, both for a row of the list and for
 * layouts that build on DailyTaskLayout. The progress and description helpers are shared with the
 * task's own popup, so the two show the same texts.
 */
#include "game/Tavern/DailyTaskCell.h"

#include <algorithm>

#include "CommonLib/LuaCommandBase.h"
#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "screen/fields.h"
#include "screen/icons.h"
#include "screen/loadPack.h"
#include "screen/screens.h"

namespace kingdom {

std::string progressText(const DailyTaskInfo& task) {
  return std::to_string(std::min(task.currPhase, task.maxPhase)) + "/" + std::to_string(task.maxPhase);
}

double progressWidth(const DailyTaskInfo& task, double fullWidth) {
  return fullWidth * ratio(static_cast<double>(task.currPhase), static_cast<double>(task.maxPhase));
}

std::string descriptionOf(const DailyTaskInfo& task) { return getLang(task.description, task.maxPhase); }

void DailyTaskLayout::showTask(const DailyTaskInfo& task, double leastWidth) {
  m_nameLabel->setString(getLang(task.taskName));
  m_detailLabel->setString(descriptionOf(task));
  showIcon(*m_pictureNode, {{Picture(task.icon + ".png")}});
  m_progress_01Label->setString(progressText(task));
  // A row passes 20 as the least width, so its bar is visible even at no progress; the special
  // task passes 0. At 3 of 5 the bar is 276 * 0.6 = 165.6 wide.
  m_progress_01Sprite->setContentSize({std::max(progressWidth(task, 276), leastWidth), 20});
  const bool isOpen = task.state == DailyTaskInfo::Open;
  m_goButton->setVisible(isOpen);
  m_goButton->setTitle(getLang("167546"));
  // Any state but Open shows this button, a claimed one included, so DailyTaskView leaves claimed
  // tasks out beforehand.
  m_award_01Button->setVisible(!isOpen);
  m_award_01Button->setTitle(getLang("167548"));
  // Stays disabled while a claim for this task is under way.
  m_award_01Button->setEnabled(!isAsked(task.id));
  // The handlers are set on each call and hold the id by value, because the same widgets may be
  // given another task later.
  m_goButton.on([id = task.id] { DailyTaskController::getInstance().goActTarget(id); });
  m_award_01Button.on([id = task.id] { DailyTaskController::claimTask(id); });
  m_helpButton.on([id = task.id] { openPanel("game.Tavern.DailyTaskInfoView", {{"id", id}}); });
}

DailyTaskCell::DailyTaskCell() {
  loadPack("dragonCave");
  CustomUtility::LoadUi(ui, *this);
}

void DailyTaskCell::refresh(const DailyTaskInfo& task) { ui.showTask(task, 20); }

}  // namespace kingdom
