/*
 * Shows a table of the accounts that come with the "device_userlist" event and lets the player
 * change to one of them. onEnter() asks the host for the accounts, and the observer from build()
 * hands the answer to the table, which gives each cell one record. A cell sends its record back to
 * the host to change the account and marks it as chosen. The popup opens on the
 * "open_DeviceAccountView" event.
 */
#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "Editor/TableViewSmoker.h"
#include "game/controller/GlobleDataControoller.h"
#include "game/utility/tables.h"
#include "screen/OpenEvent.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

class DeviceAccount_v2_Cell : public Cell {
 public:
  void build() override {
    CustomUtility::LoadUi(ui, *this);
    ui.m_levelTag->setString(getLang("108634") + ":");
    ui.m_serverTag->setString(getLang("105300") + ":");
    ui.m_changeBtn->setTitle(getLang("105282"));
    ui.m_changeBtn.on([this] { change(); });
  }

  void refreshCell(const Value& info, int) override {
    account = info;
    ui.m_nameTxt->setString(account["gameUserName"].text());
    ui.m_levelTxt->setString(account["gameUserLevel"].text());
    ui.m_serverTxt->setString(account["zone"].text());
    // Off for the account being played and for one already chosen. It is set either way on every
    // refresh, since a cell that showed such an account may show another one next.
    ui.m_changeBtn->setEnabled(account["gameUid"].text() != GlobalDataCtr::getUuid() && !account.has(chosenMark));
  }

 private:
  static constexpr const char* chosenMark = "isChosen";

  /// The game changes the account, which ends this session. Until then the button stays off, in whatever row the list
  /// shows that account.
  void change() {
    // Turned off before the request goes out, so that a second tap can't send it again.
    ui.m_changeBtn->setEnabled(false);
    // Converted before the mark is set, so that the mark isn't part of what the host gets.
    const Value chosen = luaToDict(account);
    account.set(chosenMark, true);
    host("CCCommonUtilsForLua").call("changeDeviceUser", chosen);
  }

  struct Ui : Layout {
    Ui() : Layout("DeviceAccount_v2_Cell.ccbi") {}
    OUTLET(Label, m_nameTxt);
    OUTLET(Label, m_levelTxt);
    OUTLET(Label, m_serverTxt);
    OUTLET(Label, m_levelTag);
    OUTLET(Label, m_serverTag);
    OUTLET(ControlButton, m_changeBtn, "onChangeBtnClick");
  } ui;
  Value account;
};
// loaded() below names the cell by this same path, so the two must change together.
const RegisterCell<DeviceAccount_v2_Cell> cell{"game.deviceAccount.DeviceAccount_v2_Cell"};

/// The accounts of this device as the game has them, which also changes to another one.
class DeviceAccount_v2_View : public PopupView {
 public:
  void build() override {
    load(ui);
    beginPanel(getLang("149500"));
    observe("device_userlist", [this](const Value& accounts) {
      // Anything but a list is ignored, and the table keeps what it shows. The table gets a copy,
      // so that it doesn't share its list with others who hold the event's value.
      if (accounts.isList()) ui.m_pTableView1->setList(accounts.copy());
    });
  }

 protected:
  // Asks on every entry, and the answer comes back through the observer rather than as a result of
  // this call.
  void onEnter() override { host("CCCommonUtilsForLua").call("requestDeviceAccount"); }

 private:
  struct Ui : Layout {
    Ui() : Layout("DeviceAccount_v2_View.ccbi", {.enlargeOnTablet = true}) {}
    void loaded() override {
      TableViewSmoker::createView(*this, "m_pTableView1", "game.deviceAccount.DeviceAccount_v2_Cell",
                                  TableViewSmoker::vertical, 6, "DeviceAccount_v2_Cell");
    }
    OUTLET(CellTable, m_pTableView1);
  } ui;
};

const RegisterScreen<DeviceAccount_v2_View> screen{"game.deviceAccount.DeviceAccount_v2_View"};
const OpenEvent opener{"open_DeviceAccountView", screen.path, OpenEvent::Panel};

}  // namespace

}  // namespace kingdom
