#pragma once

#include <functional>

#include "engine/Label.h"
#include "engine/Sprite.h"
#include "engine/TableView.h"
#include "game/CommonPopup/selectInNRules.h"
#include "screen/Layout.h"

namespace kingdom {

/// A package as the list shows it, with what a tap on its tick box or elsewhere does.
struct GiftPackageRow {
  GiftPackage package;
  bool isChosen = false;
  std::function<void()> choose;
  std::function<void()> unfold;
};

/// A package of rewards; unfolded, it lists what is in it.
class SelectInNViewBigCell : public TableViewCell {
 public:
  static Size sizeOf(const GiftPackageRow& row);

  SelectInNViewBigCell();
  void refresh(const GiftPackageRow& shown);

 private:
  struct Ui : Layout {
    Ui() : Layout("SelectInNCell.ccbi", {.groups = {6}}) {}
    OUTLET(Label, m_chanceLabel);
    OUTLET(Sprite, m_yesSprite);
    OUTLET(Sprite, m_yesBg);
    OUTLET(Sprite, m_arrowsSprite);
    OUTLET(Label, m_boxNameLabel);
    OUTLET(Sprite, m_iconSprite);
    OUTLET(Scale9Sprite, m_bgSprite);
  } ui;
  GiftPackageRow row;
  double unfolded = 0;  ///< by how much the ground has grown
  Ref<Node> lines;
};

}  // namespace kingdom
