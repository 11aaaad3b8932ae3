/*
 * Builds the bags from configured columns and later fills in who has got them. readGiftBags splits
 * several parallel lists, in which position i of each belongs to the same bag. takeReceivers then
 * matches the server's entries to those bags by id.
 */
#include "game/crossThrone/giftBags.h"

#include <map>

#include "game/crossThrone/CrossThroneManager.h"
#include "game/crossThrone/throneScreens.h"
#include "screen/fields.h"

namespace kingdom {

std::vector<GiftBag> readGiftBags() {
  const auto listed = [](const char* key) { return listOf(CrossThroneManager::getDespotPropertyByKey(key), "|"); };
  const auto ids = listed("award_reward");
  const auto limits = listed("award_num");
  const auto colors = listed("award_colour");
  const auto descriptions = listed("award_dec");
  const auto names = listed("award_name");
  const auto icons = listed("award_icon");
  std::map<std::string, GiftBag> bags;
  for (std::size_t i = 0; i < ids.size(); ++i) {
    // A column that is shorter than the ids gives an empty text, so a bag is kept even when some
    // of its fields are missing.
    const auto entry = [i](const std::vector<std::string>& list) { return i < list.size() ? list[i] : ""; };
    bags[ids[i]] = {.id = ids[i],
                    .limit = wholeNumber(entry(limits)),
                    .color = entry(colors),
                    .des = entry(descriptions),
                    .name = entry(names),
                    .icon = entry(icons)};
  }
  // Of an id that is listed twice the later bag counts, and the list keeps its length.
  std::vector<GiftBag> rows;
  for (const auto& id : ids) {
    if (rows.size() < bags.size()) rows.push_back(bags[id]);
  }
  return rows;
}

void takeReceivers(std::span<GiftBag> bags, const Value& told) {
  for (const auto& entry : told.items()) {
    std::vector<std::string> players;
    for (const auto& player : entry["player"].items()) players.push_back(nameWithOrigin(player));
    for (auto& bag : bags) {
      // The players are replaced, not appended, so the same news told twice counts nobody twice in
      // left(). An id that no bag has is passed over.
      if (bag.id == entry["rewardId"].text()) bag.players = players;
    }
  }
}

}  // namespace kingdom
