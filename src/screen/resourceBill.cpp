/*
 * Sets a cost against what the player owns, collects what is short with its price in gold, and has
 * the game's dialog ask for that gold. The bill is a snapshot: `askToCover` reads only its figures
 * and checks no stock again.
 */
#include "screen/resourceBill.h"

#include <algorithm>
#include <cmath>

#include "CommonLib/Handler.h"
#include "game/utility/gameConst.h"
#include "screen/items.h"
#include "screen/resources.h"

namespace kingdom {

double ResourceBill::lackOf(int type) const {
  const auto lack = std::ranges::find(lacks, type, &ResourceAmount::type);
  return lack == lacks.end() ? 0 : lack->amount;
}

ResourceBill makeBill(const std::vector<ResourceAmount>& cost, const std::vector<ItemAmount>& items) {
  ResourceBill bill;
  for (const auto& [type, amount] : cost) {
    const double shown = std::trunc(amount);  // a fraction is no reason to refuse what looks like enough
    // A cost of 100.7 counts as 100, so a player with 100 lacks nothing. Each entry is set against
    // the whole stock, so a type should be listed once.
    const double lack = shown - static_cast<double>(ownedResource(type));
    if (lack <= 0) continue;
    bill.lacks.push_back({type, lack});
    bill.gold += host("CCCommonUtilsForLua").call("getResGlodByType", type, lack).integer();
  }
  for (const auto& [id, count] : items) {
    const auto info = getToolInfo(id);
    // An item that the game does not know counts as not owned, and adds no gold below. Needing 5
    // with 2 in hand at a price of 30 gives a lack of 3 and 90 gold.
    const std::int64_t lack = count - (info ? info->count : 0);
    if (lack <= 0) continue;
    bill.items.push_back({id, lack});
    bill.gold += info ? lack * info->price : 0;
  }
  return bill;
}

void askToCover(const ResourceBill& bill, const std::string& question, const std::string& button,
                std::function<void()> agreed) {
  using namespace WorldResourceType;
  const auto given = [&](const std::string& text) { return button.empty() ? Value() : Value(text); };
  const auto dialog =
      host("ConfirmDialogView")
          .call("createForLua", bill.lackOf(Food), bill.lackOf(Wood), bill.lackOf(Iron), bill.lackOf(Stone), 0,
                bill.gold, answerHandler(std::move(agreed)), given(question), given(button))
          .object<Node>();
  if (dialog) PopupViewController::addPopupView(dialog);
}

}  // namespace kingdom
