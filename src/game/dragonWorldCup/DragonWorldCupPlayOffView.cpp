/*
 * Shows the season's last matches on a pairing board, with buttons for prizes, sharing and
 * watching. The board holds the matches and answers for them by index; the panel links its two
 * live buttons to matches 0 and 1.
 */
#include "CommonLib/externPlus.h"
#include "game/dragonWorldCup/PairingBoard.h"
#include "screen/Ticker.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// The last matches of the season.
class DragonWorldCupPlayOffView : public PopupView {
 public:
  void build() override {
    load(ui);
    beginPanel(getLang("5200108"));
    // Built after the layout is loaded, because it works on the nodes found there.
    const auto board = add(make<PairingBoard>(*this, ui, *ui.m_baseMoveNode));
    ui.m_btnReward->setTitle(getLang("133005"));
    ui.m_btnReward.on([] { openPanel("game.dragonWorldCup.DragonWorldCupKnockRewardView", {{"playOff", true}}); });
    ui.m_shareBtn.on([] { openWindow("game.dragonWorldCup.DragonWorldCupShareView"); });
    // The handlers take a plain pointer, since the board belongs to this panel just as the buttons
    // do.
    ui.m_btnLiveRed.on([board = board.get()] { board->watch(0); });
    ui.m_btnLiveBlue.on([board = board.get()] { board->watch(1); });
    // Whether a match can be watched changes with the clock, so both buttons are checked each
    // second.
    add(make<Ticker>(1, [this, board = board.get()] {
      ui.m_btnLiveRed->setVisible(board->isLive(0));
      ui.m_btnLiveBlue->setVisible(board->isLive(1));
    }));
  }

 private:
  struct Ui : KnockoutLayout {
    Ui() : KnockoutLayout("DragonWorldCupPlayOffView.ccbi", {.groups = {205, 500, 513, 515, 516, 7}}) {}
    OUTLET(Node, m_baseMoveNode);
    OUTLET(ControlButton, m_btnReward, "onRewardClick");
    OUTLET(ControlButton, m_shareBtn, "onShareBtnClick");
    OUTLET(ControlButton, m_btnLiveRed, "onBtnLiveRedClick");
    OUTLET(ControlButton, m_btnLiveBlue, "onBtnLiveBlueClick");
  } ui;
};

const RegisterScreen<DragonWorldCupPlayOffView> screen{"game.dragonWorldCup.DragonWorldCupPlayOffView"};

}  // namespace

}  // namespace kingdom
