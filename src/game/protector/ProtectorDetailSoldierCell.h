#pragma once

#include "engine/Label.h"
#include "screen/Layout.h"

namespace kingdom {

/// A hero, a dragon or soldiers of one kind in a troop.
struct TroopMember {
  enum Kind { Hero, Dragon, Soldiers };
  Kind kind = Soldiers;
  std::string id;
  std::int64_t number = 1;  ///< the hero's level, the dragon's intimacy or how many soldiers

  /// How many of the troop it makes up.
  std::int64_t heads() const { return kind == Soldiers ? number : 1; }
  friend bool operator==(const TroopMember&, const TroopMember&) = default;
};
/// Who marches, as "world.get.march" tells it.
std::vector<TroopMember> readTroop(const Value& march);

class ProtectorDetailSoldierCell : public Node {
 public:
  explicit ProtectorDetailSoldierCell(const TroopMember& member);

 private:
  void showSoldiers(const TroopMember& army);
  void showDragon(const TroopMember& dragon);
  void showHero(const TroopMember& hero);
  void writeLevel(const std::string& level);

  struct Ui : Layout {
    Ui() : Layout("ActivityProtectorSoldierCell.ccbi") {}
    OUTLET(Node, m_iconNode);
    OUTLET(Node, m_levelNode);
    OUTLET(Label, m_nameLabel);
    OUTLET(Label, m_numLabel);
  } ui;
};

}  // namespace kingdom
