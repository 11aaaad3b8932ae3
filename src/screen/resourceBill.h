#pragma once

#include <cstdint>
#include <functional>
#include <string>
#include <vector>

namespace kingdom {

/// So much of a resource of WorldResourceType.
struct ResourceAmount {
  int type = 0;
  double amount = 0;
};

/// So many of an item.
struct ItemAmount {
  std::string id;
  std::int64_t count = 0;
};

/// A cost against what the player has at one moment. It is made once for what is shown, asked and sent, so that the
/// player pays what was agreed to:
///
///     bill = makeBill({{Wood, army.wood * count}, {Iron, army.iron * count}});
struct ResourceBill {
  std::vector<ResourceAmount> lacks;  ///< what is missing; nothing of it for a resource that suffices
  std::vector<ItemAmount> items;      ///< those that are missing
  std::int64_t gold = 0;              ///< buys what is missing

  bool isCovered() const { return lacks.empty() && items.empty(); }
  double lackOf(int type) const;
};
ResourceBill makeBill(const std::vector<ResourceAmount>& cost, const std::vector<ItemAmount>& items = {});

/// Shows what is missing and the gold that replaces it; `agreed` runs if the player pays. Empty texts are the game's
/// own.
void askToCover(const ResourceBill& bill, const std::string& question, const std::string& button,
                std::function<void()> agreed);

}  // namespace kingdom
