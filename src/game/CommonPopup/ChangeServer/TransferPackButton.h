#pragma once

#include "screen/Payment.h"

namespace kingdom {

/// Lets the button that it is put into sell the gift pack with the items for a transfer. While none is on offer, the
/// button is off and tells when the next day begins.
class TransferPackButton : public Payment {
 public:
  TransferPackButton();
  void buy();

 private:
  void refresh();

  std::string shown;  ///< the pack whose price the player sees
};

}  // namespace kingdom
