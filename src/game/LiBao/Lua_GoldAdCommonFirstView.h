#pragma once

#include "engine/Label.h"
#include "screen/Layout.h"

namespace kingdom {

/// The badge that promises a reward for the first purchase. It tells what that is while a finger rests on it.
class Lua_GoldAdCommonFirstView : public Node {
 public:
  Lua_GoldAdCommonFirstView();

  bool onTouchBegan(Point point) override;
  void onTouchMoved(Point point) override;
  void onTouchEnded(Point) override { hide(); }

 private:
  void showRewards();
  void hide() { ui.m_infoNode->setVisible(false); }

  struct Ui : Layout {
    Ui() : Layout("Lua_GoldAdCommonFirst.ccbi") {}
    OUTLET(Node, m_parNode);
    OUTLET(Node, m_touchNode);
    OUTLET(Node, m_infoNode);
    OUTLET(Node, m_9Sprite1, m_infoNode);
    OUTLET(Node, m_9Sprite2, m_infoNode);
    OUTLET(Label, m_infoLabel, m_infoNode);
    OUTLET(Node, m_listNode);
  } ui;
  Point press;
};

/// Puts the badge in front of a screen of packs for as long as the reward can be had.
void addFirstPayBadge(Node& screen, Point at);

}  // namespace kingdom
