#pragma once

#include <functional>
#include <string>

#include "game/longjing/currency.h"
#include "game/utility/gameConst.h"

namespace kingdom {

/// What the window sells, one at a time.
struct SingleOffer {
  std::string id;    ///< of what is sold: it is bought once at a time, whatever window asks for it
  std::string icon;  ///< of an item
  std::string title;
  std::string description;
  std::int64_t color = -1;  ///< of the frame; below 0 for none
  Price price{WorldResourceType::Gold, 0};
  Point from;                ///< where on the screen its icon comes from
  std::int64_t equipId = 0;  ///< of equipment, whose effects and needs stand in the place of the description
};

/// `buy` is called when the player agrees and can pay. The window waits until "buy.confirm.ok" tells that it is done,
/// or "msg.alliance.buy.fail" that it is not.
void openBuyWindow(SingleOffer offer, std::function<void()> buy);

}  // namespace kingdom
