#include "CommonLib/externPlus.h"
#include "engine/Label.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// Warns of what a change of the civilization costs. The screens of civilizations ask for the player's consent
/// themselves, so its button changes nothing.
class RaceSettingPopupView : public PopupView {
 public:
  void build() override {
    load(ui);
    ui.m_titleLabel->setString("");
    ui.m_desLabel->setString(getLang("5530003"));
    CCCommonUtilsForLua::setButtonTitle(ui.m_okButton, getLang("101274"));
    closeOnTouchOutside(ui.m_buildBG);
  }

 private:
  struct Ui : Layout {
    Ui() : Layout("RaceSettingPopupView.ccbi", {.enlargeOnTablet = true}) {}
    OUTLET(Label, m_titleLabel);
    OUTLET(Label, m_desLabel);
    OUTLET(ControlButton, m_okButton, "onOkButtonClick");
    OUTLET(Node, m_buildBG);
  } ui;
};
const RegisterScreen<RaceSettingPopupView> screen{"game.civilization.raceSetting.RaceSettingPopupView"};

}  // namespace

}  // namespace kingdom
