/*
 * Fills the event page with one cell for each mine, in a list that takes the size of the
 * placeholder node. The constructor loads the layout first, then moves the mines into the list,
 * which hands them to refresh().
 */
#include "game/NeutralLand/ActivityNeutralKingdomView.h"

#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/NeutralLand/MineUi.h"
#include "screen/ListView.h"
#include "screen/cellSize.h"
#include "screen/loadPack.h"

namespace kingdom {

namespace {

class ActivityNeutralKingdomCell : public TableViewCell {
 public:
  void build() {
    CustomUtility::LoadUi(ui, *this);
    // Reads `mine` at the tap, not when the cell is built, so the button follows the latest
    // refresh().
    ui.m_btn.on([this] { goToMine(NeutralMine(mine)); });
  }

  void refresh(const NeutralMine& shown) {
    mine = shown;
    ui.show(mine);
  }

 private:
  struct Ui : MineUi {
    Ui() : MineUi("ActivityNeutralKingdomCell.ccbi", {.groups = {513, 7}}) {}
    OUTLET(ControlButton, m_btn, "onClickBtn");
  } ui;
  NeutralMine mine;
};

}  // namespace

ActivityNeutralKingdomView::ActivityNeutralKingdomView(std::vector<NeutralMine> mines) {
  loadPack("NeutralKing");
  CustomUtility::LoadUi(ui, *this);
  using Mines = ListView<ActivityNeutralKingdomCell, NeutralMine>;
  ui.m_stepList->add(make<Mines>(ui.m_stepList->getContentSize(), cellSize<ActivityNeutralKingdomCell>()))
      ->show(std::move(mines));
}

}  // namespace kingdom
