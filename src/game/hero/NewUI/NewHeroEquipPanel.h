#pragma once

#include <functional>
#include <map>
#include <string>

#include "engine/Node.h"

namespace kingdom {

/// A piece of equipment as the player has planned it.
struct PlannedPiece {
  std::string wearer;      ///< a hero's id, or EquipChoice::lord; "" for nobody
  bool isForHero = false;  ///< and not for the lord
};
/// By uuid.
using EquipmentPlan = std::map<std::string, PlannedPiece>;

/// For whom and where the player chooses equipment.
struct EquipChoice {
  static constexpr const char* lord = "lord";

  std::string heroId;  ///< or `lord`, in a plan
  int place = 0;       ///< of EquipPlace
  /// The player has chosen a piece, and agrees when somebody else wears it. In a plan the one who keeps it asks.
  std::function<void(const std::string& uuid)> putOn;
  /// What counts in the stead of what everybody really wears. It is asked each time that the list is filled.
  std::function<EquipmentPlan()> plan;
};

/// Lists the equipment that can go to one place, and the ways to more of it.
class NewHeroEquipPanel : public Node {
 public:
  /// Null for a hero that is not there.
  static Ref<NewHeroEquipPanel> create(Size size, EquipChoice choice);

  NewHeroEquipPanel(Size size, EquipChoice choice);
  ~NewHeroEquipPanel() override;
  void refresh();

 private:
  struct Rows;
  EquipChoice choice;
  Ref<Rows> list;
};

}  // namespace kingdom
