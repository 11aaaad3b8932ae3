#pragma once

#include "engine/Label.h"
#include "engine/Sprite.h"
#include "game/hero/NewUI/hallPlaces.h"
#include "screen/Layout.h"

namespace kingdom {

/// A place of the hall with its hero: what it does, or what recruiting it takes.
class HeroHeadCell : public Node {
 public:
  static constexpr Size size{200, 320};

  HeroHeadCell(HeroHall hall, const std::string& place);
  /// Hears of taps on the head inside an area, however far the finger slips on it. The button to recruit is apart from
  /// it, also while it is off.
  void whenTapped(std::function<void()> answer, const Ref<Node>& inside);

  bool onTouchBegan(Point point) override { return isHead(point); }
  void onTouchEnded(Point point) override;
  void onTouchCancelled(Point) override {}

 private:
  bool isHead(Point point) const;
  void showHero(const Hero& hero);
  void showNeed(const Hero& hero);
  void showState(HeroState state);

  struct Ui : Layout {
    Ui() : Layout("HeroHeadCell.ccbi") {}
    OUTLET(Sprite, m_heroHeadBg);
    OUTLET(Node, m_picNode);
    OUTLET(Node, m_lvNode);
    OUTLET(Label, m_lvLabel, m_lvNode);
    OUTLET(Label, m_nameLabel);
    OUTLET(Node, m_stateBlack);
    OUTLET(Label, m_stateLabel, m_stateBlack);
    OUTLET(Node, m_capture);
    OUTLET(Node, m_lock);
    OUTLET(Label, m_lockLabel, m_lock);
    OUTLET(Node, m_starNode);
    OUTLET(Node, m_starMountNode, m_starNode);
    OUTLET(Node, m_getNode);
    OUTLET(Node, m_pieceNode, m_getNode);
    OUTLET(Label, m_descLabel, m_getNode);
    OUTLET(Label, m_nowLabel, m_getNode);
    OUTLET(Label, m_totalLabel, m_getNode);
    OUTLET(ControlButton, m_getBtn, m_getNode, "onClickGet");
    OUTLET(Node, m_touchNode);
  } ui;
  std::function<void()> tapped;
  WeakRef<Node> area;
};

}  // namespace kingdom
