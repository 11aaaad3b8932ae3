#pragma once

#include <functional>
#include <vector>

#include "engine/Node.h"

namespace kingdom {

/// A unit of an army that marches or stands somewhere, with what the server tells of it.
struct TroopUnit {
  enum Kind { Dragon, Hero, Soldiers };
  Kind kind = Soldiers;
  Value record;  ///< {"itemId", "friendShip"}, {"generalId", "level"} or {"armyId", "count", "star"}
};
/// Of an army {"petDragon", "newGeneral", "soldiers"}, in the order in which they are shown.
std::vector<TroopUnit> readUnits(const Value& army);

/// The units of an army, two a line, from the top down.
///
///     const bool isOwn = army["name"] == playerRecord().getProperty("name");
///     ui.m_openNode->add(make<TroopGrid>(readUnits(army), garrisonUnitSize(),
///                                        [=](const TroopUnit& unit) { return createGarrisonUnit(unit, isOwn); }));
class TroopGrid : public Node {
 public:
  TroopGrid(const std::vector<TroopUnit>& units, Size unitSize,
            const std::function<Ref<Node>(const TroopUnit& unit)>& create);

  static double heightOf(std::size_t units, double unitHeight) {
    return static_cast<double>((units + 1) / 2) * unitHeight;
  }
};

/// A unit in the garrison of a place of war: icon and level, and beside them two lines of text. What the server forgot
/// to tell leaves it empty. The player's own soldiers have the stars that they have by now.
Ref<Node> createGarrisonUnit(const TroopUnit& unit, bool isOwn);
/// Half the screen wide.
Size garrisonUnitSize();

}  // namespace kingdom
