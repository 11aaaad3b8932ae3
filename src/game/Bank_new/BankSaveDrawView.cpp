/*
 * Holds the windows for putting gold into a product and for taking a deposit out. Both main
 * windows share one layout, which each fills with its own texts and parts. A product leads through
 * the amount picker and a yes-or-no question to BankController::deposit; a deposit leads through a
 * second, confirming window to BankController::withdraw. Each window works on its own copy of the
 * product or deposit, so a list that is refreshed behind it does not change what it shows.
 */
#include "game/Bank_new/BankSaveDrawView.h"

#include "CommonLib/LuaCommandBase.h"
#include "CommonLib/externPlus.h"
#include "game/Bank_new/BankController.h"
#include "game/utility/numberTexts.h"
#include "game/utility/utilityFunc.h"
#include "screen/CountPicker.h"
#include "screen/Countdown.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

// T has to be named by the caller, while Shown is deduced from the argument. The window's
// constructor takes its parameter by value, so the window does not depend on the caller's object
// afterwards.
template <class T, class Shown>
void openView(const Shown& shown) {
  openWindow(make<T>(shown));
}

/// One window serves both, with other texts and parts.
struct BankSaveDrawLayout : Layout {
  BankSaveDrawLayout()
      : Layout("BankSaveDrawView_Lua_1.ccbi", {.viewType = 1, .groups = {305, 7, 8}, .enlargeOnTablet = true}) {}
  void loaded() override {
    m_desLabel->setString(getLang("149312"));
    // These parts are hidden for both windows, since neither of them shows them again.
    for (const auto& part : {m_sp_p_2.get(), m_spr_dp_2.get(), m_line_2.get()}) part->setVisible(false);
  }

  OUTLET(Label, m_titleLabel);
  OUTLET(Label, m_earningsLabel);
  OUTLET(Label, m_rateNum1Label);
  OUTLET(Label, m_goldNumLabel);
  OUTLET(Label, m_extra1Label);
  OUTLET(Label, m_rateNum2Label);
  OUTLET(Label, m_extra2Label);
  OUTLET(Label, m_extraNum3Label);
  OUTLET(Label, m_deadlineLabel);
  OUTLET(Label, m_deadNumLabel);
  OUTLET(Label, m_leastLabel);
  OUTLET(Label, m_leastNumLabel);
  OUTLET(Label, m_timeLabel);
  OUTLET(Label, m_timeNumLabel);
  OUTLET(Label, m_yetLabel);
  OUTLET(Label, m_yetNumLabel);
  OUTLET(Label, m_desLabel);
  OUTLET(Node, m_editBoxNode);
  OUTLET(Node, m_sliderContainer);
  OUTLET(Node, m_yetIcon);
  OUTLET(Node, m_icon_1);
  OUTLET(Node, m_sp_p_2);
  OUTLET(Node, m_spr_dp_2);
  OUTLET(Node, m_line_2);
  OUTLET(ControlButton, m_okButton, "onOkButtonClick");
  OUTLET(ControlButton, m_closeBtn, "onClickCloseBtn");
};

// Lets the player choose an amount between the product's least and greatest. The slider and the
// text field work on the same picker, so `show` and `ask` read the amount from `gold` alone and
// never from a control.
class BankProductView : public PopupView {
 public:
  explicit BankProductView(BankProduct product) : product(std::move(product)) {}

  void build() override {
    load(ui);
    setHDPanelFlag(true);
    ui.m_titleLabel->setString(getLang("180118"));
    ui.m_earningsLabel->setString(getLang("149308"));
    ui.m_rateNum1Label->setString(product.rate + "%");
    ui.m_extra1Label->setString(getLang("149307"));
    ui.m_rateNum2Label->setString(product.extraRate + "%");
    ui.m_deadlineLabel->setString(getLang("149309"));
    ui.m_deadNumLabel->setString(format_time(static_cast<double>(product.time)));
    ui.m_leastLabel->setString(getLang("149310"));
    ui.m_leastNumLabel->setString(CC_CMDITOA(product.min));
    ui.m_okButton->setTitle(getLang("149313"));
    // The range comes first, so that the track and the field are made for a picker that already
    // has its bounds.
    gold.setRange(product.min, product.max);
    gold.showOnTrack(ui.m_sliderContainer, 304, "UI_jindutiao.png");
    gold.showInField(ui.m_editBoxNode,
                     {.ground = "frame_3.png", .isGrouped = true, .onlyDigits = true, .emptyIsLeast = true})
        ->setMaxLength(12);
    gold.changed = [this] { show(); };
    ui.m_okButton.on([this] { ask(); });
    ui.m_closeBtn.on([this] { closeSelf(); });
    // The state of the button depends on whether a request for this product is waiting, which can
    // change while the window is open. Without this the button would follow only changes of the
    // amount.
    refreshOn({askedNews}, [this] { show(); });
  }

 private:
  void show() {
    ui.m_goldNumLabel->setString(CC_CMDITOA(gold.getValue()));
    // Waiting requests are told apart by product type, so a deposit into one product does not
    // block the button of another. An amount of 0 blocks it even if the product's `min` is 0.
    ui.m_okButton->setEnabled(gold.getValue() > 0 && !isAsked(product.type));
  }

  void ask() {
    // The amount is fixed before the question is put. What the player agrees to is then what is
    // sent, even if the picker changes while the dialog is open.
    const std::int64_t chosen = gold.getValue();
    const std::string question =
        getLang("149327", CC_CMDITOA(chosen), product.name(), dayAndTime(getTimeStamp() + product.time),
                CC_CMDITOA(product.valueAtEnd(chosen)));
    // The callback uses `this`, and the dialog may be answered when this window has already gone,
    // hence the guard. The type is read from `product` before closing, as that member goes with
    // the window.
    YesNoDialog::show(question, whileAlive([this, chosen] {
                        BankController::deposit(product.type, chosen);
                        closeSelf();
                      }));
  }

  BankSaveDrawLayout ui;
  const BankProduct product;
  CountPicker gold;
};

/// Asks once more before a deposit is taken out. A tap beside the button leaves it in the bank.
class BankStopView : public PopupView {
 public:
  explicit BankStopView(BankDeposit deposit) : deposit(std::move(deposit)) {}

  void build() override {
    load(ui);
    ui.m_goldNumLabel->setString(CC_CMDITOA(deposit.num));
    // The area given is the button and not the whole panel, so a press on the panel's texts closes
    // the window as well.
    closeOnTouchOutside(ui.m_okButton, {OutsideTouch::When::Press});
    ui.m_okButton.on([this] {
      // Only the key is sent. It is read before the window closes, since the deposit belongs to
      // the window.
      BankController::withdraw(deposit.key);
      closeSelf();
    });
  }

 private:
  struct Ui : Layout {
    Ui() : Layout("BankStopView.ccbi", {.viewType = 1, .enlargeOnTablet = true}) {}
    void loaded() override {
      m_titleLabel->setString(getLang("149314"));
      m_detailLabel->setString(getLang("149455"));
      m_goldLabel->setString(getLang("149456"));
      m_askLabel->setString(getLang("149453"));
      m_okButton->setTitle(getLang("149322"));
    }
    OUTLET(Label, m_titleLabel);
    OUTLET(Label, m_detailLabel);
    OUTLET(Label, m_goldLabel);
    OUTLET(Label, m_goldNumLabel);
    OUTLET(Label, m_askLabel);
    OUTLET(ControlButton, m_okButton, "onOkButtonClick");
  } ui;
  const BankDeposit deposit;
};

// Shows a deposit in the shared layout, whose labels carry other things here: the first rate label
// holds the gold at the end, the second holds the rate, and the third holds the extra rate.
// Changing a label in the layout therefore affects both windows in different ways.
class BankDepositView : public PopupView {
 public:
  explicit BankDepositView(BankDeposit deposit) : deposit(std::move(deposit)) {}

  void build() override {
    load(ui);
    setHDPanelFlag(true);
    // The amount of an existing deposit is fixed, so the entry field and its icon are hidden.
    for (const auto& part : {ui.m_icon_1.get(), ui.m_editBoxNode.get()}) part->setVisible(false);
    ui.m_earningsLabel->setString(getLang("149325"));
    ui.m_rateNum1Label->setString(CC_CMDITOA(deposit.valueAtEnd(deposit.num)));
    ui.m_extra1Label->setString(getLang("149308"));
    ui.m_rateNum2Label->setString(deposit.rate + "%");
    ui.m_extra2Label->setString(getLang("149307"));
    ui.m_extraNum3Label->setString(deposit.extraRate + "%");
    ui.m_timeLabel->setString(getLang("149323"));
    ui.m_yetLabel->setString(getLang("149324"));
    ui.m_yetNumLabel->setString(CC_CMDITOA(deposit.num));
    ui.m_yetIcon->setVisible(true);
    // The time left is worked out from the end and the clock at every call, not counted down from
    // a stored number. The same callback sets the time and the button's title, so both change
    // together when the term ends.
    add(make<Countdown>([this] { return static_cast<double>(deposit.endTime - getTimeStamp()); },
                        [this](const TimeLeft& left) {
                          ui.m_timeNumLabel->setString(left.text());
                          ui.m_okButton->setTitle(getLang(left ? "149314" : "168533"));
                        }));
    // The deposit is copied into the inner callback, because that one runs once this window is
    // closed and its member can no longer be relied on. The button leads to the confirming window
    // whether or not the term is over.
    ui.m_okButton.on([this] { closeThen([deposit = deposit] { openView<BankStopView>(deposit); }); });
    ui.m_closeBtn.on([this] { closeSelf(); });
  }

 private:
  BankSaveDrawLayout ui;
  const BankDeposit deposit;
};

}  // namespace

void openBankProduct(const BankProduct& product) { openView<BankProductView>(product); }

void openBankDeposit(const BankDeposit& deposit) { openView<BankDepositView>(deposit); }

}  // namespace kingdom
