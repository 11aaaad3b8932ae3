/*
 * Sorts the rows of two game tables into the lists of the forge. `readCatalogue` first drops the
 * hidden rows, then picks the best suits and pieces, and last assigns those pieces to their suits
 * or, without a suit, to their places.
 */
#include "game/equipment/catalogue.h"

#include <algorithm>

namespace kingdom {

namespace {

using Rows = EquipmentCatalogue::Rows;

constexpr int best = 5;

Rows shownRows(const Value& table) {
  Rows shown;
  for (const auto& [id, row] : table.entries()) {
    const std::string show = row["show"].text();
    if (show != "0" && show != "no") shown.push_back(row);
  }
  return shown;
}

bool isReformed(const Value& row) { return row["reform"].integer() == 1; }

// Makes the key for sorting by a numeric field. It keeps just the pointer to the name, which must
// outlive it, as a literal does.
auto by(const char* field) {
  return [field](const Value& row) { return row[field].integer(); };
}

Rows bestSuits(const Rows& suits, bool reformed) {
  Rows found;
  std::ranges::copy_if(suits, std::back_inserter(found), [&](const Value& suit) {
    return suit["suit_color"].integer() == best && isReformed(suit) == reformed;
  });
  // Higher `order` comes first; suits with the same number stay as they were in the table.
  std::ranges::stable_sort(found, std::greater(), by("order"));
  return found;
}

Rows piecesOf(const Value& suit, const Rows& bestPieces) {
  Rows found;
  std::ranges::copy_if(bestPieces, std::back_inserter(found), [&](const Value& piece) {
    // The reform mark must match too, so a normal suit does not take in reformed pieces that carry
    // its id.
    return !piece["suit_id"].text().empty() && piece["suit_id"].integer() == suit["id"].integer() &&
           isReformed(piece) == isReformed(suit);
  });
  std::ranges::stable_sort(found, std::less(), by("site"));
  return found;
}

Rows singlesFor(std::size_t site, const Rows& bestPieces) {
  Rows found;
  std::ranges::copy_if(bestPieces, std::back_inserter(found), [&](const Value& piece) {
    return !piece.has("suit_id") && piece["site"].text() == std::to_string(site);
  });
  std::ranges::stable_sort(found, std::greater(), [](const Value& piece) {
    // Pairs compare their first part first: a superior piece of level 10 comes before an ordinary
    // one of level 40.
    return std::pair(piece["superior"].integer() != 0, piece["level"].integer());
  });
  return found;
}

}  // namespace

EquipmentCatalogue readCatalogue(const Value& equipment, const Value& suits) {
  EquipmentCatalogue all;
  all.pieces = shownRows(equipment);
  all.suits = shownRows(suits);
  all.normalSuits = bestSuits(all.suits, false);
  all.reformedSuits = bestSuits(all.suits, true);

  Rows bestPieces;
  std::ranges::copy_if(all.pieces, std::back_inserter(bestPieces),
                       [](const Value& piece) { return piece["color"].integer() == best; });
  for (std::size_t site = 0; site < all.single.size(); ++site) all.single[site] = singlesFor(site, bestPieces);
  // Runs after both suit lists are filled. The map goes by id alone, so a normal and a reformed
  // suit must not share one.
  for (const auto* kind : {&all.normalSuits, &all.reformedSuits}) {
    for (const auto& suit : *kind) all.suitPieces[suit["id"].text()] = piecesOf(suit, bestPieces);
  }
  return all;
}

}  // namespace kingdom
