#pragma once

#include <string>
#include <vector>

#include "game/equipment/NewEquip/ForgeLayout.h"
#include "game/utility/TableViewMultiCol.h"

namespace kingdom {

/// A material with the frame of its quality, in the stead of what the place showed.
void showMaterial(Node& place, const std::string& id, double side);

/// Something that the player can choose for a slot of the forge.
struct ForgeCandidate {
  enum class Kind { Equipment, Material, Drawing };

  Kind kind = Kind::Material;
  std::string id;           ///< of the item; of equipment the uuid
  std::int64_t left = 0;    ///< that lie in no slot
  std::int64_t held = 0;    ///< drawings that lie in this one
  std::int64_t needed = 0;  ///< for this slot
  std::int64_t rate = 1;

  bool isShort() const { return kind != Kind::Equipment && left < needed; }
  bool isUsable() const { return kind == Kind::Drawing ? left + held >= rate : !isShort(); }
};

/// The panel below the slots from which the player chooses what goes into one.
///
/// "change.mate.sel" tells the material or equipment that the player has chosen, "change.paper.sel" the number of
/// drawings.
class ForgePicker {
 public:
  struct Offer {
    std::string title;
    std::string nothing;  ///< said when there are no candidates
    std::vector<ForgeCandidate> candidates;
  };

  explicit ForgePicker(ForgeLayout& ui) : ui(ui) {}
  /// Once the layout is there.
  void build();

  void open(const Node& slot, Offer offer);
  void close() { ui.m_selNode->setVisible(false); }
  bool isOpen() const { return ui.m_selNode->isVisible(); }
  /// Other candidates for the same slot. The list stays where it was scrolled to.
  void refresh(std::vector<ForgeCandidate> changed);

 private:
  ForgeLayout& ui;
  std::vector<ForgeCandidate> candidates;
  Ref<TableViewMultiCol> grid;
};

}  // namespace kingdom
