/*
 * Shows knockout pairings in a popup that shares the layout of the bracket screen. build() hides
 * what belongs to the bracket, leaves the matches to a PairingBoard on the base node, and adds
 * fires whose look depends on what loadWorldCupPictures() returns.
 */
#include "CommonLib/externPlus.h"
#include "game/dragonWorldCup/PairingBoard.h"
#include "game/dragonWorldCup/worldCupPictures.h"
#include "screen/icons.h"
#include "screen/particles.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// The matches of a knockout round without a bracket around them, between two fires.
class DragonWorldCupExtraKnockView : public PopupView {
 public:
  void build() override {
    load(ui);
    beginPanel(getLang("5200108"));
    for (Node* unused : {&*ui.m_shareNode, &*ui.m_winnerFlagNode, &*ui.m_winner_name, &*ui.m_battleTeamTitle,
                         &*ui.m_battleTeamDesc, &*ui.m_btnPrize})
      unused->setVisible(false);
    for (int page = 1; page <= 8; ++page) {
      // Asked for by name and may be missing from the layout, so each is checked before use.
      if (const auto indicator = ui.node("m_currSp" + std::to_string(page))) indicator->setVisible(false);
    }
    // Opens the prizes here, in place of m_btnPrize, which is hidden above.
    ui.m_btnAgainst->setTitle(getLang("133005"));
    ui.m_btnAgainst.on([] { openPanel("game.dragonWorldCup.DragonWorldCupKnockRewardView"); });
    add(make<PairingBoard>(*this, ui, *ui.m_baseMoveNode));
    lightFires();
  }

 private:
  void lightFires() {
    ui.m_fireNode->setVisible(true);
    const bool isLarge = loadWorldCupPictures();
    for (Node* fire : {&*ui.m_fireNode1, &*ui.m_fireNode2}) {
      fire->removeAllChildren();
      if (isLarge) {
        addParticle(*fire, "RankingFirst4_fire");
        // Moves the fire from where it stands, so a second call of lightFires() would lift it, and
        // the bowls below, once more. build() calls it once.
        fire->setPositionY(fire->getPositionY() + 20);
      } else {
        addParticles(*fire, "UiFire_", 1, 4);
      }
    }
    for (Sprite* bowl : {&*ui.m_fireSp1, &*ui.m_fireSp2}) {
      // The bowls change only along with the large fires; otherwise they keep the picture and
      // place from the layout.
      if (!isLarge) break;
      changePicture(*bowl, "dragonFire.png");
      bowl->setPositionY(bowl->getPositionY() + 80);
    }
    const Size area = ui.m_baseMoveNode->getContentSize();
    // The glow is added with either kind of fire, but may not come about, hence the check.
    if (const auto glow = addParticle(*ui.m_baseMoveNode, "RankingFirst4_centre"))
      glow->setPosition(area.width / 2, area.height / 2);
  }

  struct Ui : KnockoutLayout {
    Ui() : KnockoutLayout("DragonWorldCupAgainstView.ccbi", {.groups = {513, 515, 7, 205}}) {}
    OUTLET(Node, m_baseMoveNode);
    OUTLET(ControlButton, m_btnAgainst, "onAgainstClick");
    OUTLET(Node, m_fireNode);
    OUTLET(Node, m_fireNode1);
    OUTLET(Node, m_fireNode2);
    OUTLET(Sprite, m_fireSp1);
    OUTLET(Sprite, m_fireSp2);
    // Of the bracket alone
    OUTLET(Node, m_shareNode);
    OUTLET(Node, m_winnerFlagNode);
    OUTLET(Node, m_winner_name);
    OUTLET(Node, m_battleTeamTitle);
    OUTLET(Node, m_battleTeamDesc);
    OUTLET(Node, m_btnPrize);
  } ui;
};

const RegisterScreen<DragonWorldCupExtraKnockView> screen{"game.dragonWorldCup.DragonWorldCupExtraKnockView"};

}  // namespace

}  // namespace kingdom
