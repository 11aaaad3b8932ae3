#pragma once

#include "engine/Label.h"
#include "engine/TableView.h"
#include "game/QuickEquipment/QuickEquipmentController.h"
#include "screen/Layout.h"

namespace kingdom {

/// What the list of titles does for its page.
struct TitleChoice {
  std::int64_t chosen = 0;                              ///< 0 for none
  std::function<void(std::int64_t id)> choose;          ///< another one, or none
  std::function<void(std::size_t group)> toggle;        ///< opens or closes a group
  std::function<void(std::int64_t id, Point at)> tell;  ///< what a title does, while a finger rests on it
  std::function<void()> endTelling;
};

/// A rank with the titles that the player can wear.
struct TitleRow {
  QuickEquipmentController::TitleGroup group;
  std::size_t number;
  TitleChoice choice;
};

class KnightGroup : public TableViewCell {
 public:
  static Size sizeOf(const TitleRow& row);

  KnightGroup();
  void refresh(const TitleRow& shown);

 private:
  struct Ui : Layout {
    Ui() : Layout("KnightBigCell_lua.ccbi") {}
    OUTLET(Label, m_titleLabel);
    OUTLET(Node, m_jiantouSpr);
    OUTLET(Node, m_listNode);
    OUTLET(Node, m_myTouchNode);
  } ui;
  std::function<void()> toggle;
};

}  // namespace kingdom
