/*
 * Declares a tab whose state and selection are set separately, so an expired week can be the
 * selected one.
 */
#pragma once

#include <functional>

#include "engine/Label.h"
#include "screen/Layout.h"

namespace kingdom {

/// The tab of one of the anniversary's weeks.
class Anniversary3cell : public Node {
 public:
  enum class State { Active, Expired, ToCome };

  Anniversary3cell(std::size_t week, std::function<void()> tapped);
  void setState(State state);
  void setSelected(bool isSelected);

 private:
  struct Ui : Layout {
    Ui() : Layout("ActivityThreeYearButtonCell") {}
    OUTLET(Label, m_nameLabel);
    OUTLET(Node, m_selectSprite);
    OUTLET(Node, m_touchNode);
  } ui;
  // Counted from 0 and fixed for the tab's life, since setState needs it for the name each time.
  const std::size_t week;
};

}  // namespace kingdom
