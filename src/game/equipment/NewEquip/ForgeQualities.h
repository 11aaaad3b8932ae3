#pragma once

#include <optional>
#include <vector>

#include "game/equipment/NewEquip/ForgeLayout.h"
#include "game/equipment/NewEquip/forgePiece.h"

namespace kingdom {

class QualityCell;

/// The six qualities that may come out of the forge, with their chances, and the attributes of the chosen one.
class ForgeQualities {
 public:
  explicit ForgeQualities(ForgeLayout& ui);
  ~ForgeQualities();
  /// Once the layout is there.
  void build(const ForgePiece& piece);

  /// Chooses the likeliest. Without chances all stand at 0 and none is chosen.
  void show(const std::optional<ForgeChances>& chances, std::int64_t rate);
  void choose(int quality);
  /// The one whose cell lies there.
  std::optional<int> at(Point world) const;
  void hideAttributes() { ui.m_desNode->setVisible(false); }

 private:
  ForgeLayout& ui;
  ForgePiece piece;
  std::int64_t rate = 1;
  std::vector<Ref<QualityCell>> cells;
  std::function<void(std::vector<ForgeAttribute>)> listAttributes;
};

}  // namespace kingdom
