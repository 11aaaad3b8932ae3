#pragma once

#include "engine/Label.h"
#include "game/buildingUpView/starUpgrade.h"
#include "screen/Layout.h"

namespace kingdom {

/// One thing that a star step needs, with a button that leads to it while it is missing.
class UpStarCell : public Node {
 public:
  /// The button is out of reach where the list is not to be seen.
  UpStarCell(const StarNeed& need, std::int64_t building, const Ref<Node>& list);
  ~UpStarCell() override;

 private:
  void show();
  void showResource();
  void showItem();
  void showBuilding();
  void showQueue();
  void showButton(const std::string& title, std::function<void()> help);
  void blink();

  struct Ui : Layout {
    Ui() : Layout("ResUpCell02ForLua.ccbi") {}
    OUTLET(Node, m_picNode);
    OUTLET(Label, m_nameLabel);
    OUTLET(Label, m_valueLabel);
    OUTLET(Label, m_value2Label);
    OUTLET(Label, m_reduceTxt);
    OUTLET(Node, m_btn);
    OUTLET(Label, m_btnLabel, m_btn);
    OUTLET(Node, m_touchBtn);
    OUTLET(Node, m_yesSprite);
    OUTLET(Node, m_noSprite);
    OUTLET(Node, m_rectPic);
  } ui;
  StarNeed need;
  std::int64_t building;
  WeakRef<Node> list;
};

}  // namespace kingdom
