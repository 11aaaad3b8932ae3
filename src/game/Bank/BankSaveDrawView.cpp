/*
 * Lets the player pick an amount of gold and moves it into the balance account or out of it. One
 * class serves both ways: isPutIn is fixed at the start and selects texts, limits, checks and the
 * command. show() reckons everything anew when the amount, the player's resources or a pending
 * request changes. Pressing the button leads through obstacle() and a question to the command. The
 * account is only read here; its new state is stored by the main window.
 */
#include "CommonLib/externPlus.h"
#include "game/Bank/balanceAccount.h"
#include "game/command/BalanceCommand.h"
#include "game/utility/gameConst.h"
#include "game/utility/utilityFunc.h"
#include "screen/CountPicker.h"
#include "screen/game.h"
#include "screen/gameNodes.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// Puts gold into the balance account or draws some out.
class BankSaveDrawView : public PopupView {
 public:
  BankSaveDrawView(BalanceMove move, Ref<const BalanceAccount> account)
      : isPutIn(move == BalanceMove::PutIn), account(std::move(account)) {}

  void build() override {
    load(ui);
    coverScreen(ui.nodeccb);
    closeOnTouchOutside(ui.m_touchNode);
    ui.m_labelTitle->setString(getLang(isPutIn ? "149209" : "149210"));
    ui.m_labelInputGold->setString(getLang(isPutIn ? "149215" : "149216"));
    ui.m_okBtn->setTitle(getLang(isPutIn ? "149217" : "149218"));
    ui.m_labelTiming->setVisible(isPutIn);
    ui.m_labelWillGet->setVisible(isPutIn);
    const auto field = gold.showInField(
        ui.m_useEditNode, {.ground = "text01.png", .isGrouped = true, .onlyDigits = true, .emptyIsLeast = true});
    field->setMaxLength(30);
    gold.changed = [this] { show(); };
    ui.m_okBtn.on([this] { ask(); });
    refreshOn({MSG_CITY_RESOURCES_UPDATE, askedNews}, [this] { show(); });
  }

 private:
  std::int64_t most() const {
    // With room for 5000 and 3000 gold in hand, at most 3000 can be put in. Drawing is limited by
    // the total alone.
    return isPutIn ? std::min(account->room(), GlobalDataCtr::getPlayerGold()) : account->total;
  }

  void show() {
    // The limits come first, as the player's gold may have changed since he chose the amount.
    gold.setRange(0, most());
    ui.m_labelCurrentGold->setString(isPutIn ? getLang("149250", account->room()) : getLang("149244", account->total));
    // New gold waits k4 before it takes part and then needs a full period k3: with both at 86400
    // seconds the first income comes in two days.
    const std::int64_t firstIncome = getTimeStamp() + bankConfig().k4 + bankConfig().k3;
    ui.m_labelTiming->setString(getLang("149220", host("CCCommonUtilsForLua").call("timeStampToMD", firstIncome)));
    ui.m_labelWillGet->setString(getLang("149253", account->incomeOf(gold.getValue())));
    // Grey is only a look: at 0 the button can still be pressed, and ask() then tells the reason.
    // It is really off only while the request is under way.
    setButtonPicture(ui.m_okBtn, gold.getValue() > 0 ? "btn_green3.png" : "Btn_grey.png");
    ui.m_okBtn->setEnabled(!isAsked(isPutIn ? "balance.input" : "balance.draw"));
  }

  /// Why so much cannot be moved, or "".
  std::string obstacle(std::int64_t amount) const {
    if (!isPutIn) return amount <= 0 ? getLang("149255") : amount > account->total ? getLang("149231") : "";
    // The least amount is checked before the room: with a least of 100 and room for 50, an amount
    // of 60 is called too small, not too large.
    if (amount < account->leastPut) return getLang("149229", account->leastPut);
    return amount > account->room() ? getLang("149230", account->room()) : "";
  }

  void ask() {
    const std::int64_t amount = gold.getValue();
    if (const std::string reason = obstacle(amount); !reason.empty()) return hint(reason);
    const std::string question = isPutIn ? getLang("149222", amount, account->total + amount,
                                                   CC_ITOA(account->yearRate) + "%", account->incomeOf(amount))
                                         : getLang("149219", amount, account->total - amount);
    // The amount is copied, so what is sent is what the question named, even if the picker changes
    // meanwhile. Only closing needs the window, hence whileAlive around that part alone.
    YesNoDialog::show(question, [isPutIn = isPutIn, amount, close = whileAlive([this] { closeSelf(); })] {
      isPutIn ? make<BalanceInputCmd>(amount, close)->send() : make<BalanceDrawCmd>(amount, close)->send();
    });
  }

  struct Ui : Layout {
    Ui() : Layout("BankSaveDrawView_Lua.ccbi", {.viewType = 1}) {}
    OUTLET(Label, m_labelTitle);
    OUTLET(Label, m_labelInputGold);
    OUTLET(Label, m_labelCurrentGold);
    OUTLET(Label, m_labelTiming);
    OUTLET(Label, m_labelWillGet);
    OUTLET(Node, m_useEditNode);
    OUTLET(Node, m_touchNode);
    OUTLET(ControlButton, m_okBtn, "onOkClick");
  } ui;
  const bool isPutIn;
  const Ref<const BalanceAccount> account;
  CountPicker gold;
};

}  // namespace

void openBalanceMove(BalanceMove move, Ref<const BalanceAccount> account) {
  openWindow(make<BankSaveDrawView>(move, std::move(account)));
}

}  // namespace kingdom
