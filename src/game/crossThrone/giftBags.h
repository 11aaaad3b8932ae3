#pragma once

#include <cstdint>
#include <span>
#include <string>
#include <vector>

#include "value/Value.h"

/// The bags that the ruler of a throne may give to players.
namespace kingdom {

struct GiftBag {
  std::string id;          ///< of the rewards in it
  std::int64_t limit = 0;  ///< how many players can get one
  std::string color;
  std::string des;  ///< id of a text, like the next
  std::string name;
  std::string icon;
  std::vector<std::string> players;  ///< who has got one, with where they come from

  std::int64_t left() const { return limit - std::ssize(players); }
};

/// As they are configured for the despot.
std::vector<GiftBag> readGiftBags();

/// Who has got bags so far: [{"rewardId", "player": [...]}]. Bags that the list leaves out stay as they are.
void takeReceivers(std::span<GiftBag> bags, const Value& told);

}  // namespace kingdom
