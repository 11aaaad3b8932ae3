/*
 * Offers seven buttons, each leading to another panel: six to the pieces of one place and one to
 * the suits. A button's index in the array is also its place number, and that number travels to
 * the next panel as an argument. Silver is the one thing here that is refreshed later; the
 * captions are set once, on building.
 */
#include "CommonLib/externPlus.h"
#include "engine/Label.h"
#include "game/hero/heroEquipment.h"
#include "game/utility/gameConst.h"
#include "screen/OpenEvent.h"
#include "screen/resources.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// Leads to what the forge can make: pieces for each place where one is worn, and suits.
class NewEquipMainView : public PopupView {
 public:
  void build() override {
    load(ui);
    setMainBar(MainBar::Plain);
    ui.m_barNode->setVisible(false);
    ui.m_aniNode->setVisible(false);
    ui.m_titleTxt->setString(getLang("119027"));
    ui.m_msgLabel->setString(getLang("119010"));
    for (int site = 0; site < std::ssize(ui.sites); ++site) {
      // The index equal to EquipSuitReform stands for suits and not for a place, so its caption
      // comes from elsewhere; open makes the same distinction.
      ui.sites[site].caption->setString(site == EquipSuitReform ? getLang("161026") : EquipPlace::nameOf(site));
      // The index is captured by value, since the loop variable is gone when the button is
      // clicked.
      ui.sites[site].button.on([site] { open(site); });
    }
    refreshOn({MSG_CITY_RESOURCES_UPDATE},
              [this] { ui.m_resNumLabel->setString(resourceText(WorldResourceType::Silver)); });
  }

 private:
  static void open(int site) {
    if (site == EquipSuitReform) {
      openPanel("game.equipment.NewEquip.NewSuitListView");
    } else {
      openPanel("game.equipment.NewEquip.NewEquipListView", {{"WeapType", site}});
    }
  }

  struct Site {
    // The number is spliced into the layout's names: "3" binds m_equip3Label, m_site3Btn and
    // onClickSite3Btn.
    Site(Layout& ui, const std::string& number)
        : caption(ui, "m_equip" + number + "Label"),
          button(ui, "m_site" + number + "Btn", "onClickSite" + number + "Btn") {}
    Outlet<Label> caption;
    Outlet<ControlButton> button;
  };
  struct Ui : Layout {
    Ui() : Layout("NewEquipMainView.ccbi", {.viewType = 1, .groups = {100, 306, 308, 503}, .enlargeOnTablet = true}) {}
    // The order matters: position and digit must agree, because the position is what gets passed
    // on as the place.
    Site sites[7] = {{*this, "0"}, {*this, "1"}, {*this, "2"}, {*this, "3"}, {*this, "4"}, {*this, "5"}, {*this, "6"}};
    OUTLET(Label, m_titleTxt);
    OUTLET(Label, m_msgLabel);
    OUTLET(Label, m_resNumLabel);
    OUTLET(Node, m_barNode);
    OUTLET(Node, m_aniNode);
  } ui;
};

const RegisterScreen<NewEquipMainView> screen{"game.equipment.NewEquip.NewEquipMainView"};
const OpenEvent opener{"open_NewEquipView", screen.path, OpenEvent::Panel};

}  // namespace

}  // namespace kingdom
