#pragma once

#include "engine/Label.h"
#include "engine/TableView.h"
#include "game/controller/DailyTaskController.h"
#include "screen/Layout.h"

namespace kingdom {

/// Shows a daily task with a button that leads to it or takes its reward: a row of the list, or the special one above.
struct DailyTaskLayout : Layout {
  using Layout::Layout;
  OUTLET(Label, m_nameLabel);
  OUTLET(Label, m_detailLabel);
  OUTLET(Node, m_pictureNode);
  OUTLET(Label, m_progress_01Label);
  OUTLET(Node, m_progress_01Sprite);
  OUTLET(ControlButton, m_goButton, "onGoButtonClick");
  OUTLET(ControlButton, m_award_01Button, "onAward_01ButtonClick");
  OUTLET(ControlButton, m_helpButton, "onHelpButtonClick");

  void showTask(const DailyTaskInfo& task, double leastWidth);
};

class DailyTaskCell : public TableViewCell {
 public:
  DailyTaskCell();
  void refresh(const DailyTaskInfo& task);

 private:
  DailyTaskLayout ui{"TaskEverydayViewCell.ccbi"};
};

/// "3/5", never beyond the target.
std::string progressText(const DailyTaskInfo& task);
/// Of a bar whose full width that is.
double progressWidth(const DailyTaskInfo& task, double fullWidth);
std::string descriptionOf(const DailyTaskInfo& task);

}  // namespace kingdom
