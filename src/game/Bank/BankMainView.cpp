/*
 * Shows the balance account and leads to its history, its help and the window that moves gold.
 * Entering asks the server for the account; take() fills in the figures and sets a timer that asks
 * again after the next settlement. Gold moved in the other window comes back as balanceNews, upon
 * which move() updates the account and lets the figure roll. Both windows hold the same account
 * object, so its fields are changed in place.
 */
#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"
#include "engine/Action.h"
#include "game/Bank/RollingGold.h"
#include "game/Bank/balanceAccount.h"
#include "game/animation/DropRdAni.h"
#include "game/command/BalanceCommand.h"
#include "game/utility/gameConst.h"
#include "game/utility/utilityFunc.h"
#include "screen/game.h"
#include "screen/particles.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// The player's balance account: what it holds and has brought in. It follows each settlement by itself.
class BankMainView : public PopupView {
 public:
  void build() override {
    load(ui);
    coverScreen(ui.nodeccb);
    wealth = add(make<RollingGold>(ui.m_wealthGold));
    ui.m_btnFaq.on([] { showHelp("45258"); });
    ui.m_btnRecord.on([this] {
      // Opening the history counts as having seen the new income; the dot returns if a later
      // answer marks one as new.
      ui.m_redPoint->setVisible(false);
      openWindow("game.Bank.BankRecordView");
    });
    ui.m_btnSave.on([this] { openBalanceMove(BalanceMove::PutIn, account); });
    ui.m_btnDraw.on([this] { openBalanceMove(BalanceMove::DrawOut, account); });
    ui.m_closeBtn.on([this] { closeSelf(); });
    letMove(false);  // until the account is known
    observe(balanceNews, [this](const Value& reply) { move(reply); });
  }

 protected:
  void onEnter() override { ask(); }

 private:
  void ask() {
    // The window may be closed before the answer comes, so the callback is bound to its life.
    make<BalanceInitCmd>(whileAlive([this](const Value& reply) { take(reply); }))->send();
  }

  void letMove(bool isKnown) {
    ui.m_btnSave->setEnabled(isKnown);
    ui.m_btnDraw->setEnabled(isKnown);
  }

  void take(const Value& reply) {
    // The limits arrive with this answer, and the other window checks amounts against them.
    letMove(true);
    account->total = reply["totalNum"].integer();
    account->capital = reply["baseNum"].integer();
    account->leastPut = reply["min"].integer();
    account->mostCapital = reply["max"].integer();
    // The rate is brought to two decimals once and used both as text and as number, so that the
    // forecast reckons with the rate the player sees: 3.14159 becomes 3.14 in both.
    const std::string rate = withDecimals(reply["rate"].number(), 2);
    account->yearRate = toNumber(rate);
    playerRecord().setProperty("bankStatus", reply["stat"]);
    wealth->show(account->total);
    ui.m_yearRateNum->setString(rate + "%");
    const std::int64_t total = reply["totalIncome"].integer();
    ui.m_accumGold->setString(total > 0 ? CC_CMDITOA(total) : getLang("149257"));
    showLastIncome(reply["lastIncome"].integer(), reply["effect"].text() == "1");
    // Each answer sets the time of the next question, which keeps an open window up to date.
    askAfter(reply["nextIncomeTime"].integer());
  }

  void showLastIncome(std::int64_t gold, bool isNew) {
    // Without an income a text takes the place of the number, in half the size and without the
    // gold icon.
    ui.m_lastGold->setString(gold > 0 ? CC_CMDITOA(gold) : getLang("149257"));
    ui.m_lastGold->setFontSize(gold > 0 ? 60 : 30);
    ui.m_goldIcon->setVisible(gold > 0);
    ui.m_redPoint->setVisible(isNew);
    if (!isNew) return;
    const double scale = CCCommonUtilsForLua::isIosAndroidPad() ? 2 : 1;
    const auto shower = add(DropRdAni::create(R_GOLD));
    shower->setPositionY(215);
    shower->setScale(scale);
    // Another answer may come while the label is still growing; two actions would pull at the same
    // scale.
    ui.m_lastGold->stopAllActions();
    ui.m_lastGold->runAction(sequence({scaleTo(0.5, 3), scaleTo(0.2, 1)}));
  }

  /// The server needs a moment for the settlement. One that is long past is not waited for.
  void askAfter(std::int64_t settlement) {
    constexpr std::int64_t moment = 7;
    // A settlement 100 seconds ahead is asked about in 107. One that lies 7 seconds or more in the
    // past gives 0 or less and sets no timer, so an outdated time cannot cause one question after
    // another.
    const std::int64_t wait = settlement - getTimeStamp() + moment;
    // ask() also runs on entering, so an earlier timer may still be pending; only one may remain.
    if (next) stopAction(next);
    next = wait > 0 ? after(static_cast<double>(wait), [this] { ask(); }) : nullptr;
  }

  void move(const Value& reply) {
    const std::int64_t total = reply["totalNum"].integer();
    // Has to come before the new total is stored, since the difference tells whether gold flies
    // and which way.
    if (total != account->total) flyGold(total > account->total);
    account->total = total;
    account->capital = reply["baseNum"].integer();
    // Rolls on from the amount last shown, which RollingGold remembers by itself.
    wealth->rollTo(total);
  }

  /// Between the corner with the player's gold and the account.
  void flyGold(bool isPutIn) {
    const Size window = engine().getScreenSize();
    // A point near the upper right of the screen, turned into the coordinates of m_wealthNode, in
    // which the flight is reckoned.
    const Point corner = ui.m_wealthNode->convertToNodeSpace({window.width - 40, window.height - 35});
    const auto sparks = addGoldSparks(*ui.m_wealthNode);
    sparks->setPosition(isPutIn ? corner : Point{});
    // Gold put in flies from the corner to the node's origin, gold drawn out the other way and
    // more slowly.
    const auto flight = isPutIn ? moveTo(1.5, {}) : moveTo(2.5, corner);
    sparks->runAction(sequence({ease(flight, easeOut), removeSelf()}));
  }

  struct Ui : Layout {
    Ui() : Layout("BankMainView_Lua.ccbi", {.viewType = 1, .groups = {8}}) {}
    void loaded() override {
      m_labelTitle->setString(getLang("149200"));
      m_lastIncome->setString(getLang("149203"));
      m_accumIncome->setString(getLang("149202"));
      m_wealthText->setString(getLang("149205"));
      m_yearRateText->setString(getLang("149206"));
      m_noticeText->setString(getLang("149248"));
      m_btnRecord->setTitle(getLang("149208"));
      m_btnSave->setTitle(getLang("149217"));
      m_btnDraw->setTitle(getLang("149218"));
      m_redPoint->setVisible(false);
    }
    OUTLET(Label, m_labelTitle);
    OUTLET(Label, m_lastIncome);
    OUTLET(Label, m_lastGold);
    OUTLET(Label, m_accumIncome);
    OUTLET(Label, m_accumGold);
    OUTLET(Label, m_wealthText);
    OUTLET(Label, m_wealthGold);
    OUTLET(Label, m_yearRateText);
    OUTLET(Label, m_yearRateNum);
    OUTLET(Label, m_noticeText);
    OUTLET(Node, m_goldIcon);
    OUTLET(Node, m_redPoint);
    OUTLET(Node, m_wealthNode);
    OUTLET(ControlButton, m_btnRecord, "onRecordClick");
    OUTLET(ControlButton, m_btnSave, "onSaveClick");
    OUTLET(ControlButton, m_btnDraw, "onDrawClick");
    OUTLET(ControlButton, m_btnFaq, "onFaqClick");
    OUTLET(ControlButton, m_closeBtn, "onClickCloseBtn");
  } ui;
  // Exists from the start with zeros, so the buttons always have an object to hand on; they stay
  // off until it is filled.
  Ref<BalanceAccount> account = make<BalanceAccount>();
  Ref<RollingGold> wealth;
  Ref<Action> next;  ///< question, after the next settlement
};

const RegisterScreen<BankMainView> screen{"game.Bank.BankMainView"};
/// For the game, which shows it as a window where it wants to.
const HostFunction create{"BankMainView.create", [] { return createScreen(screen.path); }};

}  // namespace

}  // namespace kingdom
