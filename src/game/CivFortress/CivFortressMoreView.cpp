#include "game/CivFortress/CivFortressController.h"
#include "screen/screens.h"
#include "screen/tips.h"

namespace kingdom {

namespace {

/// Tells of fortresses and leads to the player's own, or to a place for it.
class CivFortressMoreView : public PopupView {
 public:
  void build() override {
    load(ui);
    beginPanel();
    ui.m_picNode->addChild(getCivFortressFigure());
    ui.m_moreButton->setTitle(getLang("115331"));
    ui.on("onPlaceButtonClick", [] { fortress().placeOrViewCivFortrss(); });
    ui.on("onMoreButtonClick", [] { openTips(getLang("310017")); });
    refreshOn({CivFortressController::infoNews}, [this] {
      const bool hasNone = fortress().getCivFortressStatus() == CivFortress::None;
      ui.m_placeButton->setTitle(getLang(hasNone ? "150347" : "103658"));
    });
  }

 private:
  static CivFortressController& fortress() { return CivFortressController::getInstance(); }

  struct Ui : Layout {
    Ui() : Layout("CivFortressMoreView.ccbi", {.enlargeOnTablet = true}) {}
    OUTLET(Node, m_picNode);
    OUTLET(ControlButton, m_placeButton, "onPlaceButtonClick");
    OUTLET(ControlButton, m_moreButton, "onMoreButtonClick");
  } ui;
};

const RegisterScreen<CivFortressMoreView> screen{"game.CivFortress.CivFortressMoreView"};

}  // namespace

}  // namespace kingdom
