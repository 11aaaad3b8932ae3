#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"
#include "engine/Label.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// The frame for a page of the web, which the game puts into it.
class IPhoneBuyView : public PopupView {
 public:
  void build() override {
    load(ui);
    beginPanel();
    const Size window = engine().getScreenSize();
    setContentSize(window);
    if (!CCCommonUtilsForLua::isIosAndroidPad()) {
      ui.nodeccb->setPositionY(getExtendHeight());
      growDown(*ui.m_listQuest);
    }
    ui.m_buildBG->setContentSize(window);
    ui.m_titleTxt->setString(getLang("114040"));
    ui.m_closeBtn.on([this] { closeSelf(); });
  }

 private:
  struct Ui : Layout {
    Ui() : Layout("Lua_IPhoneBuy.ccbi", {.groups = {1}}) {}
    OUTLET(Node, m_listQuest);
    OUTLET(Node, m_buildBG);
    OUTLET(Label, m_titleTxt);
    OUTLET(ControlButton, m_closeBtn, "onCloseClick");
  } ui;
};

const RegisterScreen<IPhoneBuyView> screen{"game.activity.iphone.IPhoneBuyView"};
/// For the game, which shows it where it wants to.
const HostFunction create{"IPhoneBuyView.create", [] { return createScreen(screen.path); }};

}  // namespace

}  // namespace kingdom
