/*
 * Asks whether to go back, and on agreement closes itself and posts hero_info_onBackPost. The
 * visibility of m_checkBox is the only record of the tick: the tap area flips it and agree reads
 * it. Leaving by a touch outside does not pass through agree, so a tick is not stored then.
 */
#include "CommonLib/externPlus.h"
#include "engine/Engine.h"
#include "engine/Label.h"
#include "game/utility/utilityFunc.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// Offers to take a refining back before the next one. A player who ticks the box is left alone for a day.
class HeroXLTips : public PopupView {
 public:
  void build() override {
    load(ui);
    coverScreen(ui.nodeccb);
    ui.m_nameLabel->setString(getLang("107527"));
    ui.m_msgLabel->setString(getLang("169808"));
    ui.m_shareLab->setString(getLang("169809"));
    ui.m_okBtn->setTitle(getLang("110031"));
    ui.m_checkBox->setVisible(false);
    add(make<TapTracker>(liftInside()))->addArea(ui.node_checkTips, [this] {
      ui.m_checkBox->setVisible(!ui.m_checkBox->isVisible());
    });
    closeOnTouchOutside(ui.m_bg);
    ui.m_okBtn.on([this] { agree(); });
  }

 private:
  void agree() {
    // The stored value is the end of the day's rest and not its start: agreeing at world time 1000
    // writes 87400, as text.
    if (ui.m_checkBox->isVisible())
      engine().defaults.setStringForKey("HERO_XL_TIPS", std::to_string(getWorldTime() + SEC_OF_DAY));
    closeThen([] { CCSafeNotificationCenter::postNotification("hero_info_onBackPost"); });
  }

  struct Ui : Layout {
    Ui() : Layout("HeroXLTips.ccbi") {}
    OUTLET(Node, m_bg);
    OUTLET(Label, m_nameLabel);
    OUTLET(Label, m_msgLabel);
    OUTLET(Node, node_checkTips);
    OUTLET(Node, m_checkBox);
    OUTLET(Label, m_shareLab);
    OUTLET(ControlButton, m_okBtn, "onOkBtnClick");
  } ui;
};

const RegisterScreen<HeroXLTips> screen{"game.hero.NewUI.HeroXLTips"};

}  // namespace

}  // namespace kingdom
