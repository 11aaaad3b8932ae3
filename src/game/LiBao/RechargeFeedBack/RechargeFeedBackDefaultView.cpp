/*
 * Shows a purchase in a layout with a title, a button and a table of rewards. `build` loads the
 * layout before `thank` and the title write into its labels, and hands the reward rows to the
 * table last.
 */
#include "CommonLib/externPlus.h"
#include "Editor/TableViewSmoker.h"
#include "game/LiBao/RechargeFeedBack/PurchaseWindow.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// The plain form, which needs no downloaded pictures.
class RechargeFeedBackDefaultView : public PurchaseWindow {
 public:
  using PurchaseWindow::PurchaseWindow;

  void build() override {
    load(ui);
    thank(ui, ui.m_okBtn);
    ui.m_goldTitleText->setString(getLang("107502"));
    TableViewSmoker::refreshTableView(ui, "m_pTableView1", rewardLines());
  }

 private:
  struct Ui : PurchaseUi {
    Ui() : PurchaseUi("RechargeFeedBackDefaultView.ccbi", {.groups = {502, 513}, .enlargeOnTablet = true}) {}
    // The table is set up with its cell type here, ahead of the refresh in `build` that fills it.
    void loaded() override {
      TableViewSmoker::createView(*this, "m_pTableView1", "game.LiBao.Lua_GoldMoreInfoCell", TableViewSmoker::vertical,
                                  7, "Lua_GoldMoreInfoCell");
    }
    OUTLET(Label, m_goldTitleText);
    OUTLET(CellTable, m_pTableView1);
    OUTLET(ControlButton, m_okBtn, "onClickCollectBtn");
  } ui;
};

const RegisterScreen<RechargeFeedBackDefaultView> screen{"game.LiBao.RechargeFeedBack.RechargeFeedBackDefaultView"};

}  // namespace

}  // namespace kingdom
