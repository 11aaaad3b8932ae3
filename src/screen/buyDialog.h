#pragma once

#include <functional>
#include <optional>
#include <string>

#include "engine/geometry.h"
#include "game/utility/gameConst.h"
#include "value/Value.h"

namespace kingdom {

/// What the game's buy dialog shows.
struct Offer {
  std::string icon;
  std::string name;
  std::string description;
  std::int64_t price = 0;  ///< of one
  std::int64_t color = -1;
  Point from;             ///< where on the screen its icon comes from
  std::int64_t most = 1;  ///< how many the slider lets the player choose
  int currency = WorldResourceType::Gold;
  Value pieces;            ///< that each brings
  Value formerPrice;       ///< to be struck out
  bool staysOpen = false;  ///< until "buy.confirm.ok", which comes with the purchase; otherwise the answer closes it
};

/// Lets the player choose how many to buy. `confirmed` gets the number, if the player agrees. Answers the dialog, or
/// nothing when the game shows none.
Value askToBuy(const Offer& offer, std::function<void(std::int64_t count)> confirmed);

/// What the player would agree to at one moment. Without a question there is nothing to ask, as for what is free.
struct Deal {
  std::string question;
  std::int64_t gold = 0;
  std::string button;  ///< title of the button that agrees; without one the game asks in its plain dialog
  /// For a question that the game asks in a dialog of its own.
  std::function<void(const Deal& deal, std::function<void()> agreed)> ask;
};
/// Sells what `look` says is on offer, if anything: the question and the "yes" go by that one function, which changes
/// nothing. When the player agrees it is looked at again. What is gone isn't paid for, what has changed or become
/// dearer is asked anew, and what has become cheaper is paid as it is. Who lacks the gold is shown where to get it.
/// `Sale` puts all that into a button, which is off while nothing is on offer.
void askToPay(Object& owner, std::function<std::optional<Deal>()> look, std::function<void(const Deal& deal)> pay);

/// Whether the player has so much gold. Who hasn't is shown where to get it.
bool canPay(std::int64_t gold);

}  // namespace kingdom
