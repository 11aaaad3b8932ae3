/*
 * Works out the state of each chest on a page and shows the chests along the progress bar. `show`
 * keeps the page, the chests and the controller, and a later press uses them by the index of its
 * place. A press claims a chest that is due and otherwise asks what it holds.
 */
#include "game/LiBao/SevenDayPay/TierChests.h"

#include <algorithm>

#include "CommonLib/externPlus.h"
#include "screen/particles.h"

namespace kingdom {

std::vector<TierChest> tierChests(const SevenDayPage& page) {
  std::vector<TierChest> chests;
  for (const auto& tier : page.tiers) {
    if (!tier.hasItems() || std::ranges::count(page.boxes, tier.id) == 0) continue;
    const bool isOpen = std::ranges::count(page.claimed, tier.id) > 0;
    // Buying is checked first, so a chest counts as open only if its tier is both bought and
    // claimed.
    chests.push_back({tier.id, tier.stage,
                      !page.progress.isBought(tier) ? TierChest::Closed
                      : isOpen                      ? TierChest::Open
                                                    : TierChest::Due});
  }
  return chests;
}

TierChests::TierChests(Layout& ui, const Outlet<Node>& group)
    : places{{ui, group, "1"}, {ui, group, "2"}, {ui, group, "3"}} {
  for (std::size_t i = 0; i < std::size(places); ++i) places[i].button.on([this, i] { open(i); });
}

void TierChests::show(int shownPage, const SevenDayPage& record, Ref<SevenDayPayController> pages) {
  page = shownPage;
  controller = std::move(pages);
  chests = tierChests(record);
  for (std::size_t i = 0; i < std::size(places); ++i) {
    auto& place = places[i];
    place.whole->setVisible(i < chests.size());
    // `show` runs again on the same nodes, so old particles are removed before new ones are added.
    place.sparks->removeAllChildren();
    if (i >= chests.size()) continue;
    const auto& chest = chests[i];
    // Seven stages are spread over 500 units from -300: stage 7 stands at 200.
    place.whole->setPositionX(500.0 * static_cast<double>(chest.stage) / 7 - 300);
    place.text->setString(getLang("9000028", chest.stage));
    place.closed->setVisible(chest.state != TierChest::Open);
    place.opened->setVisible(chest.state == TierChest::Open);
    if (chest.state == TierChest::Due) addParticles(*place.sparks, "LimitChestUI_", 0, 2);
  }
}

/// One that cannot be claimed tells what it holds.
void TierChests::open(std::size_t place) {
  if (place >= chests.size()) return;
  const auto& chest = chests[place];
  if (chest.state != TierChest::Due) return SevenDayPayController::loodReward(chest.tierId);
  places[place].sparks->removeAllChildren();
  addParticles(*places[place].sparks, "LimitChest_", 0, 4);
  // The chest turns open only once the claim has succeeded and the changed page is shown again.
  controller->RwdCommand(page, chest.tierId);
}

}  // namespace kingdom
