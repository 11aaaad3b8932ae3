/*
 * Builds the bank's main window, with the offers on one tab and the player's deposits on the
 * other. Entering it asks the server for both; the answers reach BankController, whose news makes
 * `show` copy its lists into the two list views. Decisions on a new or withdrawn deposit also lead
 * to asking for the deposits again, but only while their tab is chosen. The deadline line is
 * worked out from the rows on display, so it has to be refreshed after the lists.
 */
#include "game/Bank_new/BankController.h"

#include "CommonLib/LuaCommandBase.h"
#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/Bank_new/BankSaveDrawView.h"
#include "game/utility/numberTexts.h"
#include "game/utility/utilityFunc.h"
#include "screen/Countdown.h"
#include "screen/ListView.h"
#include "screen/OpenEvent.h"
#include "screen/TabBar.h"
#include "screen/icons.h"
#include "screen/loadPack.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// Something that the bank offers.
class BankMainStoreCell : public TableViewCell {
 public:
  BankMainStoreCell() { CustomUtility::LoadUi(ui, *this); }

  void refresh(const BankProduct& product) {
    ui.m_nameStoreLabel->setString(product.name());
    // The picture's name comes from the `pic` property of the row named by the product's type,
    // with the ending added here; that property must therefore hold the bare name.
    showIcon(*ui.m_iconNode, {{CCCommonUtilsForLua::getPropById(product.type, "pic") + ".png"}});
    ui.m_cycleLabel_time->setString(format_time(static_cast<double>(product.time)));
    ui.m_rateLabel_num->setString(product.rate + "%");
    // The handler keeps its own copy of the product, since the reference belongs to a list that
    // may be replaced before the tap. Each refresh sets it anew, so a cell that is used again
    // opens the product it shows.
    ui.m_getStoreButton.on([product] { openBankProduct(product); });
  }

 private:
  struct Ui : Layout {
    Ui() : Layout("BankMainStoreCell.ccbi", {.viewType = 1, .groups = {7}}) {}
    void loaded() override {
      m_cycleLabel->setString(getLang("149304"));
      m_rateLabel->setString(getLang("149305"));
      m_getStoreButton->setTitle(getLang("149306"));
    }
    OUTLET(Label, m_nameStoreLabel);
    OUTLET(Node, m_iconNode);
    OUTLET(Label, m_cycleLabel);
    OUTLET(Label, m_cycleLabel_time);
    OUTLET(Label, m_rateLabel);
    OUTLET(Label, m_rateLabel_num);
    OUTLET(ControlButton, m_getStoreButton, "onGetStoreButtonClick");
  } ui;
};

/// A deposit of the player, which can be collected once its term is over.
class BankMainBagCell : public TableViewCell {
 public:
  // Handlers and countdown are set up once and read the member `deposit` when they run. `refresh`
  // only has to replace that member for them to follow the new row, which is why they must not
  // capture a deposit of their own.
  BankMainBagCell() {
    CustomUtility::LoadUi(ui, *this);
    for (const auto* button : {&ui.m_desBagButton, &ui.m_desOkButton}) button->on([this] { openBankDeposit(deposit); });
    // The collecting button is visible only when no time is left, so it appears by itself at the
    // end of the term without a new answer from the server.
    end = add(make<Countdown>([this] { return static_cast<double>(deposit.endTime - getTimeStamp()); },
                              [this](const TimeLeft& left) { ui.m_desOkButton->setVisible(!left); }));
  }

  void refresh(const BankDeposit& shown) {
    deposit = shown;
    ui.m_nameBagLabel->setString(deposit.name());
    ui.m_planNumLabel->setString(CC_CMDITOA(deposit.valueAtEnd(deposit.num)));
    ui.m_goldNumLabel->setString(CC_CMDITOA(deposit.num));
    // The start is derived, as a deposit carries only its end and its term: an end of 1000000 and
    // a term of 86400 seconds give a start of 913600.
    ui.m_timeStart->setString(dayAndTime(deposit.endTime - deposit.time));
    ui.m_timeEnd->setString(dayAndTime(deposit.endTime));
    // While a withdrawal of this deposit waits for its answer, neither button opens it again. The
    // window redraws its lists on `askedNews`, which brings this state up to date.
    for (const auto& button : {ui.m_desBagButton.get(), ui.m_desOkButton.get()})
      button->setEnabled(!isAsked(deposit.key));
    // Brings the collecting button in line with the new deposit at once. Otherwise a cell that
    // showed a finished one could go on showing the button for one still running.
    end->refresh();
  }

 private:
  struct Ui : Layout {
    Ui() : Layout("BankMainBagCell.ccbi", {.viewType = 1}) {}
    void loaded() override {
      m_planLabel->setString(getLang("149317"));
      m_goldLabel->setString(getLang("149318"));
      m_timeLabel->setString(getLang("149319"));
      m_limitLabel->setString(getLang("149320"));
      m_desBagButton->setTitle(getLang("149306"));
      m_desOkButton->setTitle(getLang("149321"));
    }
    OUTLET(Label, m_nameBagLabel);
    OUTLET(Label, m_planLabel);
    OUTLET(Label, m_planNumLabel);
    OUTLET(Label, m_goldLabel);
    OUTLET(Label, m_goldNumLabel);
    OUTLET(Label, m_timeLabel);
    OUTLET(Label, m_limitLabel);
    OUTLET(Label, m_timeStart);
    OUTLET(Label, m_timeEnd);
    OUTLET(ControlButton, m_desBagButton, "onDesBagButtonClick");
    OUTLET(ControlButton, m_desOkButton, "onDesOkButtonClick");
  } ui;
  BankDeposit deposit;
  Ref<Countdown> end;
};

/// What the bank offers, and behind the second tab what the player has there.
class BankView : public PopupView {
 public:
  void build() override {
    load(ui);
    setHDPanelFlag(true);
    loadPack("bank_new");
    // Both lists fill the same node and lie over each other, so `turn` has to keep exactly one of
    // them visible.
    products = addList<BankMainStoreCell, BankProduct>({640, 156});
    deposits = addList<BankMainBagCell, BankDeposit>({640, 160});
    deadline =
        add(make<Countdown>([this] { return secondsToFirstEnd(); },
                            [this](const TimeLeft& left) { ui.m_deadlineLabel->setString(deadlineText(left)); }));
    tabs.add(ui.m_storeButton);
    tabs.add(ui.m_bagButton);
    // The lists exist by now, and they must, as `turn` uses both. The callback is set before the
    // first tab is chosen for the same reason of order.
    tabs.changed = [this](int) { turn(); };
    tabs.choose(Products);
    ui.m_recordButton.on([] { openWindow("game.Bank_new.BankRecordView"); });
    ui.m_closeButton.on([this] { closeSelf(); });
    // `askedNews` is among these because the cells disable their buttons while a request waits.
    // The scroll position is kept, so a redraw does not throw the player back to the top.
    refreshOn({BankController::listNews, BankController::boughtNews, BankController::withdrawnNews, askedNews},
              [this] { show(); });
    // A decision changes what the player has in the bank, so the deposits on display may be out of
    // date. On the tab of offers nothing is fetched; turning to the deposits does it later.
    for (const char* news : {BankController::boughtNews, BankController::withdrawnNews})
      observe(news, [this](const Value&) { fetchDeposits(); });
  }

 protected:
  void onEnter() override { BankController::enter(); }

 private:
  // The values are compared with the chosen tab, so their order must match that of the `tabs.add`
  // calls: 0 for the store button and 1 for the bag button.
  enum Tab { Products, Deposits };

  template <class CellT, class Row>
  Ref<ListView<CellT, Row>> addList(Size cell) {
    return ui.m_bagListNode->add(make<ListView<CellT, Row>>(ui.m_bagListNode->getContentSize(), cell));
  }

  void turn() {
    products->setVisible(tabs.getChosen() == Products);
    deposits->setVisible(tabs.getChosen() == Deposits);
    fetchDeposits();
  }

  /// When the player looks at them: for the first time, or after one has been added.
  void fetchDeposits() {
    if (tabs.getChosen() != Deposits) return;
    // The first look asks in any case, even if deposits are already known; later looks ask only if
    // they have been dropped. `std::exchange` gives the old value and sets the flag in one step,
    // so the first branch is taken from the second look on.
    if (std::exchange(hasSeenDeposits, true)) {
      bank().refreshDeposit();
    } else {
      BankController::askForDeposits();
    }
  }

  void show() {
    products->show(bank().getProducts(), TableView::Offset::Keep);
    // Those that have been dropped stay until the new ones are here.
    if (const auto& known = bank().getDeposits()) deposits->show(*known, TableView::Offset::Keep);
    // This comes last because its time and its text are read from the rows just shown.
    deadline->refresh();
  }

  /// The first to end stands last.
  double secondsToFirstEnd() const {
    // Relies on the descending order that `readDeposits` makes: with ends at 500 and 300 the last
    // row is the one at 300, and at a clock of 250 the result is 50. It is negative once that end
    // has passed, and 0 without rows.
    const auto& rows = deposits->getRows();
    return rows.empty() ? 0 : static_cast<double>(rows.back().endTime - getTimeStamp());
  }

  std::string deadlineText(const TimeLeft& left) const {
    // With rows, the text names the time left, or says something else once the first deposit has
    // ended. The rows count and not the controller's deposits, so the line stays while dropped
    // ones are being asked for again.
    if (!deposits->getRows().empty()) return left ? getLang("149315", left.text()) : getLang("149465");
    // An empty list can mean that there are no deposits or that nothing has come yet. Known
    // deposits or offers on display show that an answer is here; until then the line stays blank
    // rather than claim that there are none.
    const bool isAnswered = bank().getDeposits() || !products->getRows().empty();
    return isAnswered ? getLang("149316") : "";
  }

  static BankController& bank() { return BankController::getInstance(); }

  struct Ui : Layout {
    Ui() : Layout("BankMainView_Lua_1.ccbi", {.viewType = 1, .groups = {8}, .enlargeOnTablet = true}) {}
    void loaded() override {
      m_titleTxt->setString(getLang("149300"));
      m_detailLabel->setString(getLang("149301"));
      m_storeButton->setTitle(getLang("149302"));
      m_bagButton->setTitle(getLang("149303"));
      m_recordButton->setTitle(getLang("149208"));
    }
    OUTLET(Label, m_titleTxt);
    OUTLET(Label, m_detailLabel);
    OUTLET(Label, m_deadlineLabel);
    OUTLET(ControlButton, m_storeButton, "onStoreButtonClick");
    OUTLET(ControlButton, m_bagButton, "onBagButtonClick");
    OUTLET(ControlButton, m_recordButton, "onRecordButtonClick");
    OUTLET(ControlButton, m_closeButton, "onCloseClick");
    OUTLET(Node, m_bagListNode);
  } ui;
  TabBar tabs;
  Ref<ListView<BankMainStoreCell, BankProduct>> products;
  Ref<ListView<BankMainBagCell, BankDeposit>> deposits;
  Ref<Countdown> deadline;  ///< of the deposit that ends first
  bool hasSeenDeposits = false;
};

const RegisterScreen<BankView> screen{"game.Bank_new.BankView"};
// Uses the path of `screen`, so it has to stand below it: objects at this level are initialised in
// the order of their definition within a file.
const OpenEvent opener{"onOpen_BankMainView", screen.path, OpenEvent::Window};

}  // namespace

}  // namespace kingdom
