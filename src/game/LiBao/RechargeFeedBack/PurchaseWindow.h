#pragma once

#include "engine/Control.h"
#include "engine/Label.h"
#include "screen/Layout.h"
#include "screen/PopupView.h"

namespace kingdom {

/// What each form of the window shows around its list.
struct PurchaseUi : Layout {
  using Layout::Layout;
  OUTLET(Label, m_goldNumText);
  OUTLET(Label, m_addTxt1);
  OUTLET(Label, m_addTxt2);
  OUTLET(Label, m_addTxt3);
};

/// Thanks the player for a purchase, {"gold_doller", "product_id", "rewards", "toward_type"}, and shows what it has
/// brought. Only its button closes it. What it then leads to is told by "toward_after_giftReward".
class PurchaseWindow : public PopupView {
 public:
  explicit PurchaseWindow(const Value& purchase) : purchase(purchase.copy()) {}
  bool onTouchBegan(Point) override { return true; }

 protected:
  /// Fills in what both forms have. The button closes the window.
  void thank(PurchaseUi& ui, const Outlet<ControlButton>& button);
  /// For the rows of a table: {"type", "itemId", "num"}.
  Value rewardLines() const;
  void onCleanup() override;

  const Value purchase;
};

}  // namespace kingdom
