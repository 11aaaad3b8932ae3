#pragma once

#include "engine/Sprite.h"
#include "engine/TableView.h"
#include "game/equipment/NewEquip/cataloguePiece.h"

namespace kingdom {

/// A piece of the catalogue, with what it does and how many of its materials are there. A tap opens the forge for it.
class NewEquipListCell : public TableViewCell {
 public:
  /// As high as what the piece does needs.
  static Size sizeOf(const CataloguePiece& piece);

  NewEquipListCell();
  ~NewEquipListCell() override;
  void refresh(const CataloguePiece& shown);

 private:
  struct Lines;
  struct Marks;

  void showMaterials(int held);

  struct Ui : Layout {
    Ui() : Layout("NewEquipListCell.ccbi", {.groups = {11}}) {}
    OUTLET(Node, node_bg);
    OUTLET(Node, m_bgSprite1);
    OUTLET(Node, m_bgSprite2);
    OUTLET(Node, m_iconNode, node_bg);
    OUTLET(Label, m_nameLabel, node_bg);
    OUTLET(Label, m_lvLabel, node_bg);
    OUTLET(Label, m_typeLabel, node_bg);
    OUTLET(Node, m_listTableView, node_bg);
    OUTLET(Node, m_colorTableView, node_bg);
    OUTLET(Node, m_touchNode);
    SuperiorMark superior{*this};
  } ui;
  double foot = 0;   ///< where the layout's body stands in a row that needs no more room
  Color plainColor;  ///< of a name whose quality has none
  std::int64_t pieceId = 0;
  Ref<Lines> lines;
  Ref<Marks> marks;
};

}  // namespace kingdom
