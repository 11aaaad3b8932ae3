#pragma once

#include <functional>

#include "engine/Label.h"
#include "engine/Sprite.h"
#include "game/hero/refining.h"
#include "screen/Layout.h"

namespace kingdom {

/// A row of a hero's refining: the attribute that it holds, or what opening it takes. It answers as soon as a finger is
/// put on one of its signs.
class RefineRow : public Node {
 public:
  static constexpr Size size{640, 100};

  /// `place` counts from 0. The bar starts where it was shown last, and keeps there what it shows now.
  RefineRow(const Hero& hero, std::size_t place, RefineNews news, std::optional<double>& shownBar);

  std::function<void()> opened;
  std::function<void(bool isLocked)> lockChanged;

  bool onTouchBegan(Point point) override;

 private:
  void showAttribute(const RefinedAttribute& now, const RefinedAttribute* former, const RefineKind& kind);
  void showLock(bool isLocked);
  void showBars(const RefinedAttribute& now, const RefinedAttribute* former, std::optional<double>& shownBar);
  void compareBars(const RefinedAttribute& now, const RefinedAttribute* former);
  void moveBars(double from, double to);
  void showNeed(RowNeed now);
  /// At once when nothing but a lock has changed.
  void stretch(Node& bar, double from, double to);

  struct Ui : Layout {
    Ui() : Layout("HeroPropertyCellForLua.ccbi") {}
    // Before it is open
    OUTLET(Node, node_lock);
    OUTLET(Sprite, spr_isLock, node_lock);
    OUTLET(Label, txt_unlock, node_lock);
    OUTLET(Label, txt_levelNeed, node_lock);
    OUTLET(Node, node_goods, node_lock);
    OUTLET(Node, node_goodsNum, node_lock);
    OUTLET(Node, node_lockCanActive, node_lock);
    OUTLET(Sprite, spr_lockYellow, node_lockCanActive);
    OUTLET(Label, txt_canActive1, node_lockCanActive);
    OUTLET(Node, node_lockCanNotActive, node_lock);
    OUTLET(Sprite, spr_lockBlack, node_lockCanNotActive);
    // With its attribute
    OUTLET(Node, node_unlock);
    OUTLET(Node, node_txtContent, node_unlock);
    OUTLET(Node, node_pic);
    OUTLET(Node, node_contentNum, node_unlock);
    OUTLET(Node, node_lockParticle);
    OUTLET(Sprite, spr_touchLock, node_unlock);
    OUTLET(Sprite, spr_touchLockOpen, node_unlock);
    OUTLET(Sprite, spr_jindutiaoBlue);
    OUTLET(Sprite, spr_jindutiaoGreen);
    OUTLET(Sprite, spr_jindutiaoRed);
  } ui;
  RefineNews news;
  RowNeed need;
};

}  // namespace kingdom
