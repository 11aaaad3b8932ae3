/*
 * Explains the war for the thrones and offers two buttons. One opens the list of servers in the
 * player's own area. The other depends on where the player is: it opens the world view from
 * outside, or asks whether to leave when the player is inside. The panel gives up at once while
 * the feature is switched off.
 */
#include "CommonLib/externPlus.h"
#include "engine/ScrollView.h"
#include "game/crossThrone/CrossThroneManager.h"
#include "game/crossThrone/throneScreens.h"
#include "screen/OpenEvent.h"
#include "screen/centred.h"
#include "screen/game.h"
#include "screen/gameNodes.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// What the war for the thrones is about, and the ways into it and out of it.
class CrossThroneEntryView : public PopupView {
 public:
  void build() override {
    // Checked before the layout is loaded, so a closed feature shows only the hint.
    if (!isFunOpenByKey("overlord")) {
      hint(getLang("102192"));
      return giveUp();
    }
    load(ui);
    beginPanel(getLang("138316"));
    enlargeOnTablet({ui.m_topNode, ui.m_bellowNode});
    ui.m_tileLabel->setString(getLang("138316"));
    ui.m_desLabel->setString(getLang("138319"));
    ui.m_thisButton->setTitle(getLang("138318"));
    ui.m_lookButton->setTitle(getLang("138320"));
    if (CrossThroneManager::isInCrossThrone()) {
      ui.m_lookButton->setTitle(getLang("140061"));
      setButtonPicture(ui.m_lookButton, "mail_red_btn.png");
    }
    letTextScroll();
    ui.m_thisButton.on([] {
      openWindow("game.crossThrone.CrossThroneAreaView", {{"dialogId", "138376"}, {"battleType", int{DESPOT_BATTLE}}});
    });
    ui.m_lookButton.on([] { lookOrLeave(); });
  }

 private:
  /// It bounces at its end, but never leaves its upper edge.
  void letTextScroll() {
    // This reference keeps the label alive while it has no parent, between leaving the layout and
    // joining the scroll view.
    const Ref<Label> text = ui.m_desLabel;
    text->removeFromParent(false);
    ui.m_listNode->removeAllChildren();
    growDown(*ui.m_listNode);
    const auto scroll = ui.m_listNode->add(make<ScrollView>(ui.m_listNode->getContentSize()));
    // With the width fixed and the height 0, the label wraps its text and grows as high as needed.
    // The next line uses that height as the scroll size.
    text->setDimensions({ui.m_listNode->getContentSize().width, 0});
    scroll->setScrollSize(text->getContentSize());
    text->setAnchorPoint({0, 0});
    text->setPosition({});
    scroll->getContainer()->addChild(text);
    // The container is moved by its lower edge, so the smallest offset shows the top of the text.
    scroll->setContentOffset(scroll->minContainerOffset());
    // The handler belongs to the scroll view itself. A counted reference in it would keep the view
    // alive for ever.
    scroll->setScrollHandler([scroll = scroll.get()] {
      const Point top = scroll->minContainerOffset();
      // For a view 300 high and a text of 800 the smallest offset is -500, so -520 is set back to
      // -500.
      if (scroll->getContentOffset().y < top.y) scroll->setContentOffset(top);
    });
  }

  static void lookOrLeave() {
    // Asked again at each tap, not remembered from build.
    if (CrossThroneManager::isInCrossThrone()) {
      YesNoDialog::show(getLang("138388"), [] { CrossThroneManager::exitCrossThrone(); });
    } else {
      openPanel("game.crossThrone.CrossThroneWorldView");
    }
  }

  struct Ui : Layout {
    Ui() : Layout("KingOfAllServerView.ccbi", {.groups = {500, 506, 512, 7, 8}}) {}
    OUTLET(Node, m_topNode);
    OUTLET(Node, m_bellowNode);
    OUTLET(Label, m_tileLabel);
    OUTLET(Label, m_desLabel);
    OUTLET(Node, m_listNode);
    OUTLET(ControlButton, m_thisButton, "onThisButtonClick");
    OUTLET(ControlButton, m_lookButton, "onLookButtonClick");
  } ui;
};

const RegisterScreen<CrossThroneEntryView> screen{"game.crossThrone.CrossThroneEntryView"};
const OpenEvent opener{"openCrossThroneEntryView", screen.path, OpenEvent::Panel};

}  // namespace

}  // namespace kingdom
