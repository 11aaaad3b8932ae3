#pragma once

#include "engine/Label.h"
#include "engine/TableView.h"
#include "game/hero/Hero.h"
#include "screen/Layout.h"

namespace kingdom {

/// A hero who can take a post, in a list where one is chosen.
struct OfficeCandidate {
  HeroRef hero;
  int place = 0;  ///< in the list, from 1
  bool isChosen = false;
};

/// Shows a candidate. A tap tells `chosen` with {"cellId": place, "heroId"}, by which all candidates move the mark.
class HeroGarrisonEnterHeadCell : public TableViewCell {
 public:
  static constexpr const char* chosen = "heroGarrison_ChangedHead_Touched";

  void build();
  void refresh(const OfficeCandidate& shown);

 private:
  void showState();

  struct Ui : Layout {
    Ui() : Layout("HeroGarrisonEnterHeadCell.ccbi", {.groups = {305, 310}}) {}
    OUTLET(Node, spr_bg);
    OUTLET(Node, m_headNode);
    OUTLET(Label, m_nameLabel);
    OUTLET(Label, m_busyLabel);
    OUTLET(Node, node_heroSelectParticle);
  } ui;
  OfficeCandidate candidate;
};

}  // namespace kingdom
