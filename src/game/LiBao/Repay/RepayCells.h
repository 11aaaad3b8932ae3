#pragma once

#include "engine/Sprite.h"
#include "engine/TableView.h"
#include "game/LiBao/Repay/RepayController.h"
#include "screen/Layout.h"

namespace kingdom {

struct RepayRow {
  std::size_t index = 0;
  RepayEvent::Tier tier;
  std::int64_t former = 0;  ///< points of the tier before
  std::int64_t points = 0;  ///< that the player has
  std::function<void()> topUp;

  bool isReached() const { return points >= tier.point; }
};

/// A tier as a chest on the bar.
class RepayViewScoreCell : public TableViewCell {
 public:
  static constexpr Size size{100, 135};

  RepayViewScoreCell();
  void refresh(const RepayRow& row);

 private:
  struct Ui : Layout {
    Ui() : Layout("Lua_RepayPointCell.ccbi") {}
    OUTLET(Label, m_curPointLbl);
    OUTLET(Sprite, m_curIcon);
    OUTLET(Sprite, m_rewardSp);
    OUTLET(Sprite, m_progress);
  } ui;
};

/// What a tier gives, and the way to reach it.
class RepayViewRewardCell : public TableViewCell {
 public:
  static Size sizeOf(const RepayRow& row);

  RepayViewRewardCell();
  void refresh(const RepayRow& shown);

 private:
  struct Ui : Layout {
    Ui() : Layout("Lua_RepayRewardCell.ccbi") {}
    OUTLET(Node, m_sprBG);
    OUTLET(Label, m_btnTxt);
    OUTLET(Node, m_baseNode);
    OUTLET(ControlButton, m_buyBtn, "onBuyBtnClick");
    OUTLET(Label, m_hasBuyTxt);
  } ui;
  Size ground;
  RepayRow row;
};

}  // namespace kingdom
