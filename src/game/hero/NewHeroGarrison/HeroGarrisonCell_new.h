#pragma once

#include "game/hero/NewHeroGarrison/HeroGarrisonEnterLabelCell.h"
#include "game/hero/NewHeroGarrison/OfficeRowUi.h"
#include "screen/ListView.h"

namespace kingdom {

/// An office in the list of offices.
struct OfficeRow {
  HeroOffice office;
  bool isOpen = false;    ///< shows its posts and bonuses
  bool showsAll = false;  ///< all bonuses, not just the first
};

/// Shows an office. A tap tells `touched` what the player wants to see of it: {"id", "isTouchedCell": 1} to open it and
/// 0 to close it, {"id", "isTouchedMore": 1} for all its bonuses and 0 for the first.
class HeroGarrisonCell_new : public TableViewCell {
 public:
  static constexpr const char* touched = "heroGarrison_Cell_Touched";
  static Size sizeOf(const OfficeRow& row);

  void build();
  void refresh(const OfficeRow& row);

 private:
  void showTitle(const HeroOffice& office);
  void arrange(double extraHeight);
  void tell(const char* what, bool value) const;

  OfficeRowUi ui;
  Ref<ListView<HeroGarrisonEnterLabelCell, OfficeLine>> bonuses;
  std::string officeId;
  bool isOpen = false;
  bool showsAll = false;
};

}  // namespace kingdom
