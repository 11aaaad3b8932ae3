/*
 * Declares the list row for one bonus line of an office, whose three labels are set anew by each
 * refresh.
 */
#pragma once

#include "engine/Label.h"
#include "engine/TableView.h"
#include "game/hero/NewHeroGarrison/officeLines.h"
#include "screen/Layout.h"

namespace kingdom {

/// A bonus of an office in a list.
class HeroGarrisonEnterLabelCell : public TableViewCell {
 public:
  // HeroGarrisonEnterView joins this with the width of its box.
  static constexpr double height = 22;

  void build();
  void refresh(const OfficeLine& line);

 private:
  struct Ui : Layout {
    Ui() : Layout("HeroGarrisonEnterLabelCell.ccbi") {}
    OUTLET(Label, m_Label1);
    OUTLET(Label, m_Label2);
    OUTLET(Label, m_Label3);
  } ui;
};

}  // namespace kingdom
