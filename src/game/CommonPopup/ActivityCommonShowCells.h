#pragma once

#include "game/CommonPopup/ActivityShowCellView.h"
#include "game/CommonPopup/activityPageRules.h"

namespace kingdom {

// What stands in the scrolling column of the generic activity page. Each answers touches only inside `list`, the part
// of the column that can be seen, and leaves them to the column too.

/// An item that can be won. It tells what it is while it is pressed.
class ActivityCommonShowToolCell : public ActivityShowCellModel {
 public:
  ActivityCommonShowToolCell(const std::string& itemId, const Ref<Node>& list);
};

/// A puzzle, twice as large. A tap opens it in place of the popup.
class ActivityPintuEnterCell : public ActivityShowCellModel {
 public:
  static constexpr double cellWidth = 178;

  ActivityPintuEnterCell(const std::string& puzzleId, const Ref<Node>& list);
};

/// Takes the player to where the activity is played.
class ActivityCommonShowJumpCell : public Node {
 public:
  ActivityCommonShowJumpCell(const ActivityJump& jump, const Ref<Node>& list);

 private:
  struct Ui : Layout {
    Ui() : Layout("ActivityCommonShowJumpCell.ccbi") {}
    OUTLET(Label, m_desLabel);
    OUTLET(Label, m_btnLabel);
    OUTLET(Node, m_btnTouchNode);
  } ui;
};

}  // namespace kingdom
