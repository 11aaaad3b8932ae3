/*
 * Declares a list line and the cell that draws it. The line carries all that the cell needs,
 * including the callback, so the cell knows nothing of the screen around it.
 */
#pragma once

#include <functional>

#include "engine/Label.h"
#include "engine/TableView.h"
#include "game/anniversary3/anniversary3help.h"
#include "screen/Layout.h"

namespace kingdom {

/// A line in a week's list of tasks.
struct AnniversaryLine {
  AnniversaryRow row;
  bool isActive = false;  ///< of the current week
  bool isCakeTaken = false;
  std::function<void(const AnniversaryTask& task)> go;
};

class Anniversary3Task : public TableViewCell {
 public:
  // Static, so that a line's height can be told without a cell.
  static Size sizeOf(const AnniversaryLine& line);

  Anniversary3Task();
  void refresh(const AnniversaryLine& shown);

 private:
  void showHeading(const AnniversaryHeading& heading);
  void showTask(const AnniversaryTask& task);

  struct HeadingUi : Layout {
    HeadingUi() : Layout("ActivityThreeYearCell") {}
    OUTLET(Node, m_picNode);
    OUTLET(Label, m_nameLabel);
    OUTLET(Label, m_desLabel);
  } heading;
  struct TaskUi : Layout {
    TaskUi() : Layout("ActivityThreeYearLabelCell") {}
    OUTLET(Label, m_desLabel1);
    OUTLET(Label, m_desLabel2);
    OUTLET(ControlButton, m_goButton, "onGoButtonClick");
  } part;
  // Built anew for each heading; unset until the first one is shown.
  Ref<RichText> description;
  // A copy of the line shown last, which the button's handler reads.
  AnniversaryLine line;
};

}  // namespace kingdom
