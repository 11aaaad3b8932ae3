#pragma once

#include "game/dragonWorldCup/DragonWorldCupPVPCell.h"
#include "game/dragonWorldCup/KnockoutBar.h"
#include "screen/ScrollColumn.h"

namespace kingdom {

/// The matches of the knockout rounds as a stack of cards, with what the player's alliance can do below it.
class PairingBoard : public Node {
 public:
  /// The cards stand in `area` of the screen, in the stead of what it held.
  PairingBoard(Node& screen, KnockoutLayout& ui, Node& area);
  // Matches are counted from the top.
  bool isLive(std::size_t match) const { return match < cards.size() && cards[match]->isLive(); }
  void watch(std::size_t match) const;

 private:
  void refresh();

  Node& area;
  KnockoutActions actions;
  Ref<KnockoutBar> bar;
  Ref<ScrollColumn> column;
  std::vector<Ref<DragonWorldCupPVPCell>> cards;  ///< from the top
};

}  // namespace kingdom
