#pragma once

#include <cstdint>
#include <functional>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace kingdom {

/// So many of an item.
struct ItemCount {
  std::string itemId;
  std::int64_t count = 0;

  bool operator==(const ItemCount&) const = default;
};

/// Reads "id;count|id;count"; an entry of another form is left out.
std::vector<ItemCount> itemCounts(std::string_view text);

/// How many of an item the player owns; nothing when the game does not know it.
using OwnedCount = std::function<std::optional<std::int64_t>(const std::string& itemId)>;

/// How often a recipe can be made with what the player owns; nothing when the game does not know one of its materials.
/// A recipe that needs nothing cannot be made.
std::optional<std::int64_t> possibleCompositions(const std::vector<ItemCount>& materials, const OwnedCount& owned);

}  // namespace kingdom
