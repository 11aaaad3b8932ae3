#pragma once

#include <optional>
#include <string>
#include <vector>

#include "game/NewDragon/DragonController.h"

/// The kinds of dragons: those that the player has and those to get.
namespace kingdom {

struct DragonEntry {
  std::string baseId;  ///< the row of its kind
  std::int64_t order = 0;
  std::optional<Dragon> dragon;  ///< nothing while the player does not have it

  bool isGrown() const { return dragon && dragon->isGrown(); }
  /// The frame of the grown dragon or of its egg.
  std::string picture() const;
};
/// First the player's dragons, then the others that are switched on, each by their order.
std::vector<DragonEntry> dragonEntries();

/// The name of a kind in the player's language.
std::string dragonName(const std::string& baseId);
/// Whether the row of a dragon's level names no next one.
bool isTopDragonLevel(const std::string& itemId);

/// How to come by a dragon: a number of pieces make its egg.
struct DragonEgg {
  std::string eggId;
  std::string pieceId;  ///< "" when there are none
  std::int64_t pieces = 0;
  std::int64_t needed = 0;
  std::int64_t eggs = 0;

  bool isComplete() const { return needed > 0 && pieces >= needed; }
  /// From the tap that makes it until the dragon is there.
  bool isUsed() const;
};
DragonEgg dragonEgg(const std::string& baseId);
/// Shows where its egg can be got, or the prestige that it takes.
void showDragonSource(const std::string& baseId);
// By value, since the row that offers the dragon is filled anew meanwhile.

/// Makes the egg of its pieces and uses it, or shows where to get the dragon while pieces are short.
void obtainDragon(std::string baseId);
/// Lets the dragon out of an egg that the player has.
void useDragonEgg(std::string baseId);

}  // namespace kingdom
