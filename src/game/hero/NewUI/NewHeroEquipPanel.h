#pragma once

#include <functional>
#include <map>
#include <string>

#include "engine/Node.h"

namespace kingdom {

/// Who is to wear the player's pieces, by uuid: a hero's id, or EquipChoice::lord; "" for nobody.
using EquipmentPlan = std::map<std::string, std::string>;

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

/// Of a hero by his title, or of the lord.
std::string wearerName(const std::string& wearer);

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
