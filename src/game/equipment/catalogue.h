#pragma once

#include <array>
#include <map>
#include <string>
#include <vector>

#include "value/Value.h"

namespace kingdom {

/// What the forge can make: rows of the game's tables, all of whose fields are texts. What is not meant to be shown is
/// left out. Where it says "best", only what has the highest quality, gold.
struct EquipmentCatalogue {
  using Rows = std::vector<Value>;

  Rows pieces;                 ///< of every quality
  std::array<Rows, 6> single;  ///< the best that belong to no suit, by place: superior ones first, then by level
  Rows suits;                  ///< of every quality
  Rows normalSuits;            ///< the best, in the order that the table gives them
  Rows reformedSuits;
  std::map<std::string, Rows> suitPieces;  ///< of each of these, by its id: its pieces, by place
};
EquipmentCatalogue readCatalogue(const Value& equipment, const Value& suits);

}  // namespace kingdom
