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
    if (!CustomUtility::LoadUi(ui, *this)) return;
    ui.on("onClickBtn", [this] { goToMine(NeutralMine(mine)); });
  }

  void refresh(const NeutralMine& shown) {
    mine = shown;
    if (!ui.nodeccb) return;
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
  if (!CustomUtility::LoadUi(ui, *this)) return;
  using Mines = ListView<ActivityNeutralKingdomCell, NeutralMine>;
  ui.m_stepList->add(make<Mines>(ui.m_stepList->getContentSize(), cellSize<ActivityNeutralKingdomCell>()))
      ->show(std::move(mines));
}

}  // namespace kingdom
