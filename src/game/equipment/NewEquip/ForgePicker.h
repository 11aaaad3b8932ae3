#pragma once

#include <string>
#include <vector>

#include "game/equipment/NewEquip/ForgeLayout.h"
#include "game/equipment/NewEquip/ForgeOffer.h"
#include "game/utility/TableViewMultiCol.h"

namespace kingdom {

/// A material with the frame of its quality, in the stead of what the place showed.
void showMaterial(Node& place, const std::string& id, double side);

/// The panel below the slots from which the player chooses what goes into one.
///
/// "change.mate.sel" tells the material or equipment that the player has chosen, "change.paper.sel" the number of
/// drawings.
class ForgePicker {
 public:
  explicit ForgePicker(ForgeLayout& ui) : ui(ui) {}
  /// Once the layout is there.
  void build();

  void open(const Node& slot, ForgeOffer offer);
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
