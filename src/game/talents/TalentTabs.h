#pragma once

#include <array>

#include "engine/Label.h"
#include "screen/Layout.h"
#include "screen/TabBar.h"

namespace kingdom {

/// What the layouts of all screens with talents have.
struct TalentUi : Layout {
  using Layout::Layout;
  OUTLET(ControlButton, m_tab1, "onTabClick1");
  OUTLET(ControlButton, m_tab2, "onTabClick2");
  OUTLET(ControlButton, m_tab3, "onTabClick3");
  OUTLET(Label, m_tabTxt1);
  OUTLET(Label, m_tabTxt2);
  OUTLET(Label, m_tabTxt3);
  OUTLET(Label, m_tabValue1);
  OUTLET(Label, m_tabValue2);
  OUTLET(Label, m_tabValue3);
  OUTLET(Label, m_expTxt);       ///< points that are left
  OUTLET(Node, m_container);     ///< where the tree stands
  OUTLET(Node, m_aniContainer);  ///< what flies over it
  OUTLET(Node, m_parNode);       ///< sparks behind it
};

/// The tabs over three trees, each in its colour, with the points that its talents have cost.
class TalentTabs {
 public:
  using Points = std::array<std::int64_t, 3>;

  explicit TalentTabs(TalentUi& ui);
  /// The layout has been loaded.
  void build(const std::array<std::string, 3>& titles);
  void choose(int tab) { bar.choose(tab); }
  int getChosen() const { return bar.getChosen(); }
  void showPoints(const Points& points);

  // How the chosen tree looks
  double hue() const;          ///< of the pattern behind it
  const char* sparks() const;  ///< numbered from 1

  std::function<void()> changed;

 private:
  struct Tab {
    Outlet<ControlButton>& button;
    Outlet<Label>& title;
    Outlet<Label>& points;
  };
  void paint();

  const std::array<Tab, 3> tabs;
  TabBar bar;
};

}  // namespace kingdom
