#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

namespace kingdom {

/// A guardian that a player sets on a tile of the world map, as it is configured.
struct Protector {
  struct Buff {
    std::string text;
    std::string value;
  };
  /// What its player must own to place it.
  struct Need {
    bool isItem = false;
    std::string id;  ///< of the item, or the type of the resource
    std::int64_t count = 0;
  };

  struct Monster {
    std::string id;
    std::string name;
    std::int64_t level = 0;
    std::string bust;  ///< the picture of its head and shoulders, or ""
  };

  std::string name;
  std::optional<Monster> monster;  ///< its figure
  std::int64_t range = 0;          ///< in tiles
  std::vector<Buff> buffs;
  std::vector<Need> needs;  ///< the items first
  std::int64_t gold = 0;    ///< that placing costs
};

/// Nothing for an id that the game does not know.
std::optional<Protector> findProtector(const std::string& id);

}  // namespace kingdom
