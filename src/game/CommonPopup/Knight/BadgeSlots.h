#pragma once

#include <functional>
#include <vector>

#include "engine/Node.h"
#include "game/CommonPopup/Knight/badges.h"
#include "game/CommonPopup/Knight/knightTitles.h"

namespace kingdom {

/// How the place of a title for one of its badges stands.
enum class BadgeSlotState {
  Missing = 0,          ///< the player has none
  HeldByWornTitle = 1,  ///< only the one that another title needs
  Available = 2,        ///< the player can put it there
  Placed = 3,
};
/// Stone titles and timed ones have to be activated with badges that are put there by hand.
BadgeSlotState slotState(const KnightTitle& title, const Badge& badge);

/// The places of a title for its badges. A tap puts a badge there, or leads to where it is to be had.
class BadgeSlots : public Node {
 public:
  BadgeSlots();

  /// All as they stand now: what was put there before has to be put there again.
  void show(const KnightTitle& shown);
  bool areFull() const;
  std::function<void()> changed;

  /// The area of the last place, if its badge is missing, for the guide to point at.
  Ref<Node> getGuideNode();
  Ref<Node> getIcon(std::size_t index) const { return slots[index].place->icon; }
  std::size_t count() const { return slots.size(); }

 private:
  struct Slot {
    std::string badgeId;
    BadgeSlotState state;
    Ref<BadgeNode> place;
  };

  void tap(std::size_t index);
  void askToPlace(std::size_t index, const Badge& badge);
  void put(std::size_t index);
  void askToCompose(const Badge& badge);
  static void askToLookAtWorn(const Badge& badge);

  KnightTitle title;
  std::vector<Slot> slots;
  Ref<class TapTracker> taps;
  bool isGuided = false;
};

}  // namespace kingdom
