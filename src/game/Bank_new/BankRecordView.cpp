/*
 * Shows the player's bank history in a popup. Opening it sends the request; when the history news
 * arrives, the list is filled from the records that BankController holds by then. Each row is
 * drawn by a cell that turns one record into texts, and the window itself changes nothing in the
 * bank.
 */
#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/Bank_new/BankController.h"
#include "game/utility/numberTexts.h"
#include "screen/ListView.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

class BankRecordCell : public TableViewCell {
 public:
  BankRecordCell() { CustomUtility::LoadUi(ui, *this); }

  void refresh(const BankHistoryRecord& record) {
    ui.m_nameLabel->setString("(" + record.name() + ")");
    ui.m_savedrawNum->setString(CC_CMDITOA(record.num));
    ui.m_savedrawDate->setString(dayAndTime(record.startTime));
    // The total is worked out here and not sent by the server: 1000 gold at rate 10 and extra rate
    // 5 gives 1000 * 110 * 105 / 10000 = 1155.
    ui.m_savedrawTotal->setString(CC_CMDITOA(record.valueAtEnd(record.num)));
    ui.m_saveDrawAction->setString(getLang(record.isDeposit ? "149217" : "149218"));
  }

 private:
  struct Ui : Layout {
    Ui() : Layout("BankRecordCell.ccbi", {.viewType = 1}) {}
    OUTLET(Label, m_nameLabel);
    OUTLET(Label, m_savedrawNum);
    OUTLET(Label, m_savedrawDate);
    OUTLET(Label, m_savedrawTotal);
    OUTLET(Label, m_saveDrawAction);
  } ui;
};

/// All that the player has put into the bank and taken out. A tap anywhere closes it.
class BankRecordView : public PopupView {
 public:
  void build() override {
    load(ui);
    const auto list = ui.m_listNode->add(
        make<ListView<BankRecordCell, BankHistoryRecord>>(ui.m_listNode->getContentSize(), Size{530, 100}));
    // The object of the news is ignored, as the rows come from the controller, so its record list
    // has to be set before this news is posted.
    observe(BankController::historyNews,
            [list](const Value&) { list->show(BankController::getInstance().getRecordList()); });
    // The tracker covers taps on the panel and the next call those beside it. Both are needed for
    // a tap anywhere to close the window.
    add(make<TapTracker>())->addArea(ui.nodeccb, [this] { closeSelf(); });
    closeOnTouchOutside(ui.nodeccb);
  }

 protected:
  void onEnter() override { BankController::askForHistory(); }

 private:
  struct Ui : Layout {
    Ui() : Layout("BankRecordView_Lua.ccbi", {.viewType = 1, .enlargeOnTablet = true}) {}
    void loaded() override {
      m_labelTitle->setString(getLang("149300"));
      m_desTitle->setString(getLang("149301"));
    }
    OUTLET(Label, m_labelTitle);
    OUTLET(Label, m_desTitle);
    OUTLET(Node, m_listNode);
  } ui;
};
const RegisterScreen<BankRecordView> screen{"game.Bank_new.BankRecordView"};

}  // namespace

}  // namespace kingdom
