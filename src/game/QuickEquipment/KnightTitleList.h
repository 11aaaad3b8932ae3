#pragma once

#include "engine/TableView.h"
#include "game/CommonPopup/Knight/KnightRankUi.h"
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
  KnightRankUi ui;
  std::function<void()> toggle;
};

}  // namespace kingdom
