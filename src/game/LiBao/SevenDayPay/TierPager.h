#pragma once

#include <functional>

#include "game/LiBao/SevenDayPay/SevenDayPage.h"
#include "game/utility/TableViewExt.h"

namespace kingdom {

/// The cards of tiers side by side, one at a time. A finger turns to a neighbour.
class TierPager : public Node {
 public:
  TierPager(Size size, std::string cardLayout);

  void show(std::vector<PaidTier> shown);
  /// At once. Places are counted from 0.
  void turnTo(std::size_t place);
  std::size_t getPlace() const { return place; }
  /// The player has turned, or the finger has let go of the same card.
  std::function<void()> turned;

  bool onTouchBegan(Point point) override;
  void onTouchMoved(Point point) override;
  void onTouchEnded(Point point) override;

 private:
  double wayOf(Point finger) const;
  void moveTo(double offset, bool isAnimated = false);
  void letGo(Point finger);

  std::vector<PaidTier> tiers;
  Ref<TableViewExt> cards;
  std::size_t place = 0;
  bool isDragged = false;
  double press = 0;
  double from = 0;  ///< where the cards were then
};

}  // namespace kingdom
