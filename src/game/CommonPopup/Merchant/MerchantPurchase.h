#pragma once

#include <functional>
#include <string>

#include "game/CommonPopup/Merchant/merchantOffers.h"

namespace kingdom {

/// Sells the player the merchant's offers, one at a time. The game's dialog asks, and stays until the purchase is
/// through.
class MerchantPurchase : public Object {
 public:
  std::string_view kind() const override { return "MerchantPurchase"; }

  /// Does nothing while another question stands open, or while that offer is being bought. `name` and `from` are for
  /// the dialog.
  void ask(int index, const MerchantOffer& offer, const std::string& name, Point from);
  /// Closes the question.
  void cancel();
  /// The question has closed, or the purchase has come through after that.
  std::function<void(int index, bool isBought)> ended;

 private:
  struct Deal {
    int index;
    MerchantOffer offer;
    bool isAgreed = false;
    bool isBought = false;
    bool isClosed = false;
  };
  void agree(const std::shared_ptr<Deal>& deal);
  void tell(const Deal& deal) const;

  Value dialog;
};

}  // namespace kingdom
