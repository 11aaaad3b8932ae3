#pragma once

#include <cstdint>
#include <map>
#include <string>
#include <vector>

namespace kingdom {

/// One of the materials that a piece of equipment is made of.
struct ForgeMaterial {
  std::int64_t id = 0;
  std::int64_t count = 0;  ///< for a forge at the simple rate
  /// Drawings are put in by their number. Everything else comes in qualities, which the last digit of the id tells, and
  /// any of them will do.
  bool isDrawing = false;

  /// The ids that fit, the lowest quality first.
  std::vector<std::int64_t> variants() const;
};

/// What the player puts into the material slots of the forge, and what that leaves of the player's items.
class ForgeSelection {
 public:
  using Counts = std::map<std::int64_t, std::int64_t>;  ///< by the items' ids
  struct Slot {
    ForgeMaterial material;
    std::int64_t item = 0;  ///< what lies in it, or 0
    std::int64_t count = 0;
  };

  ForgeSelection() = default;
  ForgeSelection(const std::vector<ForgeMaterial>& materials, std::int64_t rate, Counts owned);

  const std::vector<Slot>& getSlots() const { return slots; }
  std::int64_t getRate() const { return rate; }
  /// How many of its material a slot takes at this rate.
  std::int64_t need(std::size_t slot) const { return slots[slot].material.count * rate; }
  /// How many of an item lie in no slot.
  std::int64_t left(std::int64_t item) const;
  bool isComplete() const;

  /// The best that the player has goes into each slot; the first slots choose first.
  void fill();
  /// In the stead of what lies there. False, and nothing changes, when there are too few.
  bool put(std::size_t slot, std::int64_t item);
  /// So many drawings: fewer than are needed will do, down to one for each forge of the rate.
  bool putDrawings(std::size_t slot, std::int64_t count);
  /// The player has other items now. What is not there any more leaves its slot.
  void setOwned(Counts counts);

  /// For the game: an item's id or the number of drawings for each of its four slots, 0 for an empty one.
  std::vector<std::int64_t> contents() const;
  /// For the game: how many drawings a slot needs, -1 for one that takes none.
  std::vector<std::int64_t> drawingNeeds() const;

 private:
  std::vector<Slot> slots;
  std::int64_t rate = 1;
  Counts owned;
};

}  // namespace kingdom
