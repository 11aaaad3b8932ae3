/*
 * Works out what the player can do with a donation item and sends the donation. donationOffer()
 * takes a snapshot of stock, room, gold and shop entry; mayDonate() judges it and tells the player
 * what is in the way. donate() takes a fresh snapshot before it sends, and takeReply() puts the
 * new count and prestige into the game's data before announcing the change.
 */
#include "game/civilization/prestige/donations.h"

#include <algorithm>
#include <cmath>

#include "CommonLib/LuaCommand.h"
#include "CommonLib/externPlus.h"
#include "game/civilization/CivilizationController.h"
#include "game/controller/GlobleDataControoller.h"
#include "game/controller/ToolController.h"
#include "game/utility/gameConst.h"
#include "screen/game.h"
#include "screen/items.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

CivilizationController& controller() { return CivilizationController::getInstance(); }

/// The reply is a report of the prestige. Its "item" tells how many are left: {"itemId": "211300", "count": "3"}.
void takeReply(const Value& reply) {
  const Value item = reply["item"];
  // Both fields have to be there; otherwise the known count stays as it is.
  if (item.has("itemId") && item.has("count")) setItemCount(item["itemId"].text(), item["count"].integer());
  controller().setAllCivPrestige(reply);
  CCSafeNotificationCenter::postNotification(MSG_TOOL_CHANGE);
}

}  // namespace

std::int64_t DonationOffer::mostToBuy() const {
  // Limited by the shop's count for the player's gold as well as by the room: 8 to be had with 3
  // needed gives 3.
  return purchase ? std::min(purchase->getBuyCount(gold, purchase->m_value1), needed) : 0;
}

std::int64_t itemsToFill(double room, std::int64_t pointsEach) {
  if (room <= 0 || pointsEach <= 0) return 0;
  // Rounded up, so the last item may bring more than fits: a room of 250 at 100 points each takes
  // 3.
  return toInteger(std::ceil(room / static_cast<double>(pointsEach)));
}

DonationOffer donationOffer(const DonationItem& item) {
  const auto held = getToolInfo(item.itemid);
  DonationOffer offer{.held = held ? held->count : 0,
                      .uuid = held ? held->uuid : "",
                      .room = controller().getDonateLimit() - static_cast<double>(controller().getNowDonate()),
                      .gold = GlobalDataCtr::getPlayerGold()};
  offer.needed = itemsToFill(offer.room, item.reputation_point);
  // The shop's entry is looked up only when none are held, the item has a shop id and the player
  // has a civilization. Otherwise purchase stays null and mostToBuy() gives 0.
  if (offer.held <= 0 && !item.shop_id.empty() && controller().getCivilizationType() != 0)
    offer.purchase = ToolController::getInstance().getShopItemData(item.shop_id);
  return offer;
}

bool mayDonate(const DonationOffer& offer) {
  if (controller().getCivilizationType() == 0) {
    openWindow("game.civilization.raceSetting.RaceSettingView_new");
    return false;
  }
  const bool isTop = controller().getIsTopLevel(controller().getCivilizationPrestige());
  if (isTop) hint(getLang("5530260"));
  if (offer.needed <= 0) hint(getLang("5530048"));
  // Either reason is enough to refuse, and both hints appear when both apply.
  return !isTop && offer.needed > 0;
}

void donate(const std::string& uuid, std::int64_t count) {
  const auto& items = controller().getDonationItems();
  const auto item = std::ranges::find(items, uuid, [](const DonationItem& each) { return donationOffer(each).uuid; });
  // An item that isn't held has an empty uuid in its offer, so an empty uuid could match it in the
  // search above and has to be refused. A donation still waiting for its answer blocks the next.
  if (uuid.empty() || item == items.end() || count < 1 || isAsked(donation)) return;
  // Another donation may have filled the room since the player was asked.
  const DonationOffer offer = donationOffer(*item);
  if (!mayDonate(offer)) return;
  // Asking for 10 when only 3 are still needed sends 3.
  send({.name = donation,
        .params = {{"uuid", uuid}, {"num", std::min(count, offer.needed)}},
        .succeeded = takeReply,
        .paidFor = donation,
        .showError = flyShownError,
        .lost = CivilizationController::getPrestigeDonateInfo});
}

}  // namespace kingdom
