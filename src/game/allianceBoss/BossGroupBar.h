#pragma once

#include "engine/Label.h"
#include "screen/Layout.h"
#include "screen/ListView.h"

namespace kingdom {

struct BossGroupTab {
  std::string name;
  std::string icon;
  double iconSide = 0;
  bool isOpen = false;
  bool isChosen = false;
  std::function<void()> tapped;
};

class BossGroupCell : public TableViewCell {
 public:
  BossGroupCell();
  void refresh(const BossGroupTab& shown);

 private:
  struct Ui : Layout {
    Ui() : Layout("AllianceBossIcon.ccbi") {}
    OUTLET(Label, m_darNameLabel);
    OUTLET(Node, m_draIconNode);
    OUTLET(Label, m_noLabel);
    OUTLET(Node, m_coverSprite);
    OUTLET(Node, m_lightSprite);
    OUTLET(Node, m_touchNode);
  } ui;
  std::function<void()> tapped;
};

/// The groups of bosses side by side, of which one is chosen. One that is closed today can be looked at, too.
class BossGroupBar : public ListView<BossGroupCell, BossGroupTab> {
 public:
  BossGroupBar(Size size, double iconSide) : ListView(size, {190, 160}, Direction::Horizontal), iconSide(iconSide) {}

  const std::string& getChosen() const { return chosen; }
  void choose(const std::string& groupId);
  void refresh();
  std::function<void()> changed;

 private:
  const double iconSide;
  std::string chosen;
};

}  // namespace kingdom
