#pragma once

#include <string>
#include <vector>

#include "engine/Label.h"
#include "engine/Sprite.h"
#include "screen/Layout.h"
#include "screen/icons.h"

namespace kingdom {

/// An icon for a row on an activity page. It stands on the middle of its icon.
class ActivityShowCellModel : public Node {
 public:
  /// How far apart such icons stand.
  static constexpr double cellWidth = 89;

  /// What is left out is not shown.
  struct Face {
    Picture icon;
    std::string count;
    Picture frame;
    double side = 75;  ///< how long the longer side of icon and frame is
  };

  explicit ActivityShowCellModel(const Face& face);

 protected:
  struct Ui : Layout {
    Ui() : Layout("ActivityShowCellModel.ccbi") {}
    OUTLET(Node, m_iconNode);
    OUTLET(Label, m_numLabel);
    OUTLET(Node, m_touchNode);
  } ui;
};

/// A titled row of small cells across an activity page.
class ActivityShowCellView : public Node {
 public:
  ActivityShowCellView();

  void setTitle(const std::string& title);
  /// Shows other cells, side by side around the middle. A null one leaves its place empty.
  void show(const std::vector<Ref<Node>>& cells, double width = ActivityShowCellModel::cellWidth);

 private:
  struct Ui : Layout {
    Ui() : Layout("ActivityShowCellView.ccbi") {}
    OUTLET(Node, m_mountNode);
    OUTLET(Label, m_title);
    OUTLET(Sprite, m_leftSpr);
    OUTLET(Sprite, m_rightSpr);
  } ui;
  double mountY = 0;
  double titleY = 0;
};

}  // namespace kingdom
