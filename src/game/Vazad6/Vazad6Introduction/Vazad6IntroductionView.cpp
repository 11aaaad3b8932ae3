#include "CommonLib/externPlus.h"
#include "game/Vazad6/Vazad6Introduction/introductionMenu.h"
#include "screen/OpenEvent.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// Shows the new army for the first time. What follows is a menu of all there is to know; the window's own title bar
/// leads out of it.
class Vazad6IntroductionView : public PopupView {
 public:
  void build() override {
    load(ui);
    setTitleName(getLang("149901"));
    ui.m_nextBtn.on([this] {
      const auto menu = createIntroductionMenu();
      if (!menu) return;
      ui.nodeccb->setVisible(false);
      addChild(menu);
    });
  }

 private:
  struct Ui : Layout {
    Ui() : Layout("Vazad6IntroductionView.ccbi", {.enlargeOnTablet = true}) {}
    OUTLET(ControlButton, m_nextBtn, "onNextBtnClick");
  } ui;
};

const RegisterScreen<Vazad6IntroductionView> screen{"game.Vazad6.Vazad6Introduction.Vazad6IntroductionView"};
const OpenEvent opener{"openVazad6IntroductionView", screen.path, OpenEvent::Window};

}  // namespace

}  // namespace kingdom
