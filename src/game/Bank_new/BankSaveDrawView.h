#pragma once

#include "game/Bank_new/deposits.h"

namespace kingdom {

/// The window in which the player puts gold into a product.
void openBankProduct(const BankProduct& product);
/// The window that shows a deposit and leads to taking it out.
void openBankDeposit(const BankDeposit& deposit);

}  // namespace kingdom
