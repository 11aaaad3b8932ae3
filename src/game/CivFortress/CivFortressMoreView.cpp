/*
 * Introduces fortresses and offers one button that leads to the player's own or to placing one. On
 * entry it asks the server only if nothing is known of the player's fortress yet. The refresh tied
 * to infoNews then sets the button's title and the cost from the controller, so the panel keeps no
 * state of its own.
 */
#include "engine/Label.h"
#include "game/CivFortress/CivFortressController.h"
#include "game/utility/gameConst.h"
#include "game/utility/numberTexts.h"
#include "screen/resources.h"
#include "screen/screens.h"
#include "screen/tips.h"

namespace kingdom {

namespace {

/// What a fortress takes, a line each, and at last how long.
std::string costText(const CivFortressLevel& level) {
  const auto line = [](int resource, std::int64_t amount) {
    return resourceName(resource) + " " + CC_CMDITOA(amount) + "\n";
  };
  return line(WorldResourceType::Wood, level.wood) + line(WorldResourceType::Iron, level.iron) +
         getLang("190367", CC_CMDITOA(level.integral)) + "\n" + format_time(static_cast<double>(level.time));
}

/// Tells of fortresses and leads to the player's own, or to a place for it.
class CivFortressMoreView : public PopupView {
 public:
  void build() override {
    load(ui);
    beginPanel();
    ui.m_picNode->addChild(getCivFortressFigure());
    ui.m_moreButton->setTitle(getLang("115331"));
    ui.m_placeButton.on([] { fortress().placeOrViewCivFortrss(); });
    ui.m_moreButton.on([] { openTips(getLang("310017")); });
    refreshOn({CivFortressController::infoNews}, [this] {
      const bool hasNone = fortress().getCivFortressStatus() == CivFortress::None;
      ui.m_placeButton->setTitle(getLang(hasNone ? "150347" : "103658"));
      const auto& own = fortress().getCivFortressInfo();
      // The cost needs a record whose status is None, as its level selects the prices. Before the
      // server has answered there is no record: the status reads None as well, so the button
      // already has the title for placing, but the cost stays empty. It is also empty for a level
      // that is not configured.
      const auto* level = own && hasNone ? fortress().findLevel(own->level) : nullptr;
      ui.m_costLabel->setString(level ? costText(*level) : "");
    });
  }

 protected:
  void onEnter() override {
    if (!fortress().getCivFortressInfo()) fortress().getCivFortressInfoCmd();
  }

 private:
  static CivFortressController& fortress() { return CivFortressController::getInstance(); }

  struct Ui : Layout {
    Ui() : Layout("CivFortressMoreView.ccbi", {.enlargeOnTablet = true}) {}
    OUTLET(Node, m_picNode);
    OUTLET(Label, m_costLabel);
    OUTLET(ControlButton, m_placeButton, "onPlaceButtonClick");
    OUTLET(ControlButton, m_moreButton, "onMoreButtonClick");
  } ui;
};

const RegisterScreen<CivFortressMoreView> screen{"game.CivFortress.CivFortressMoreView"};

}  // namespace

}  // namespace kingdom
