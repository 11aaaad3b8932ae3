/*
 * Shows a long text in a scrolling column, above a tick that decides whether the OK button can be
 * pressed. The visibility of the tick's sprite is the only record of the choice: a tap reads it,
 * flips it and sets the button to match. OK and close both do no more than close the top popup.
 */
#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"
#include "screen/ScrollColumn.h"
#include "screen/game.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// What the player has to agree to. Without the tick there is only the way back.
class PermitView : public PopupView {
 public:
  void build() override {
    load(ui);
    ui.m_titleLabel->setString(getLang("9440223"));
    ui.m_desLabel->setString(getLang("9440225"));
    ui.m_okButton->setTitle(getLang("9440226"));
    const Size box = ui.m_listNode->getContentSize();
    const auto column = ui.m_listNode->add(make<ScrollColumn>(box));
    column->setBounceable(true);
    const auto text = make<Label>(getLang("9440224"), 18);
    text->setAlignment(Align::Left);
    text->setAnchorPoint({0, 0});
    // The label is anchored at its left edge, so it is moved left by half the box: a box 400 wide
    // gives -200.
    column->hang(text, -box.width / 2);

    // The window starts ticked. The call also brings the sprite and the button into step before
    // the first tap.
    setTicked(true);
    ui.m_yesButton.on([this] { setTicked(!ui.m_yesSprite->isVisible()); });
    ui.m_okButton.on(closeTopPopup);
    ui.m_closeButton.on(closeTopPopup);
  }

 private:
  void setTicked(bool isTicked) {
    ui.m_yesSprite->setVisible(isTicked);
    ui.m_okButton->setEnabled(isTicked);
  }

  struct Ui : Layout {
    Ui() : Layout("PermitView.ccbi", {.viewType = 1, .groups = {7}}) {}
    OUTLET(Node, m_listNode);
    OUTLET(Label, m_titleLabel);
    OUTLET(Label, m_desLabel);
    OUTLET(Node, m_yesSprite);
    OUTLET(ControlButton, m_yesButton, "onYesButtonClick");
    OUTLET(ControlButton, m_okButton, "onOkButtonClick");
    OUTLET(ControlButton, m_closeButton, "onCloseButtonClick");
  } ui;
};

const RegisterScreen<PermitView> screen{"game.setting.PermitView"};
/// The event of that name shows the privacy texts instead.
const HostFunction opener{"open_PermitView", [] { openWindow(screen.path); }};

}  // namespace

}  // namespace kingdom
