/*
 * Lists the game accounts of this device in a popup, from which the player can switch to one,
 * export it, hide it or import another. Building the popup asks DeviceAccountManager for the
 * accounts, and the answer calls show(), which turns the manager's list into rows for the cells. A
 * row carries a callback to show(), so that hiding an account from within a cell redraws the whole
 * list. The export and import windows are opened by their registered names, and the import window
 * gets the same kind of callback.
 */
#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"
#include "Editor/CustomUtility.h"
#include "game/controller/GlobleDataControoller.h"
#include "game/controller/LogController.h"
#include "game/deviceAccount/DeviceAccountManager.h"
#include "screen/ListView.h"
#include "screen/game.h"
#include "screen/portrait.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

struct AccountRow {
  GameAccount account;
  std::function<void()> shownAnew;  ///< reads the list again
};

void askFor(const GameAccount& account) {
  // The account that is being played needs no switch, so a tap on its row does nothing.
  if (account.uid == GlobalDataCtr::getUuid()) return;
  // The callback takes a copy of the account. `account` refers to the row of the tapped cell,
  // which refresh() may overwrite before the player agrees.
  askToSwitch(account, [account] {
    LogController::postEventLog("deviceaccount_confirm");
    DeviceAccountManager::switchTo(account);
  });
}

class DeviceAccountCell : public TableViewCell {
 public:
  void build() {
    CustomUtility::LoadUi(ui, *this);
    const auto taps = add(make<TapTracker>(TapLimit{20}));
    taps->addArea(refTo(*this), [this] { askFor(row.account); });
    // The buttons are areas without an action here, because their work is done by the handlers
    // below.
    taps->addArea(ui.m_exportBtn, nullptr);
    taps->addArea(ui.m_hideBtn, nullptr);
    ui.m_exportBtn->setTitle(getLang("149501"));
    ui.m_hideBtn->setTitle(getLang("108523"));
    // Reads `row` at the moment of the tap, so the handler is set once and still exports the
    // account that the cell shows by then.
    ui.m_exportBtn.on([this] {
      if (const auto view = createScreen("game.deviceAccount.DeviceAccountExportView", {{"gameUid", row.account.uid}}))
        PopupViewController::addPopupView(view, false, false);
    });
    // Copies the row when the question opens. The answer then hides the account that was asked
    // about, even if the cell has been given another row since.
    ui.m_hideBtn.on([this] {
      YesNoDialog::show(
          getLang("149504"),
          [hidden = row] { DeviceAccountManager::hideAccount(hidden.account.uid, hidden.shownAnew); }, 0, false);
    });
  }

  void refresh(const AccountRow& shown) {
    row = shown;
    ui.m_nameLabel->setString(row.account.name + " (" + getLang("110023", row.account.serverId) + ")");
    ui.m_levelLabel->setString(getLang("102272", row.account.level));
    showPortrait(*ui.m_headNode, {}, 88);
  }

 private:
  struct Ui : Layout {
    Ui() : Layout("DeviceAccountCell.ccbi") {}
    OUTLET(Label, m_nameLabel);
    OUTLET(Label, m_levelLabel);
    OUTLET(Node, m_headNode);
    OUTLET(ControlButton, m_exportBtn, "onExportBtnClick");
    OUTLET(ControlButton, m_hideBtn, "onHideBtnClick");
  } ui;
  AccountRow row;
};

/// The accounts of this device as the server has them. A tap leads to another one.
class DeviceAccountView : public PopupView {
 public:
  void build() override {
    load(ui);
    beginPanel(getLang("149500"), MainBar::Plain);
    fillBackground(refTo(*this));
    if (CCCommonUtilsForLua::isIosAndroidPad()) {
      for (const auto& bar : {ui.m_topNode.get(), ui.m_bottomNode.get()}) {
        if (bar) bar->setScale(2.4);
      }
    }
    growDown(*ui.m_infoList);
    // Moves down by the extra height to stay below the list, which has just grown: with 100 extra,
    // a bar at 300 goes to 200.
    ui.m_bottomNode->setPositionY(ui.m_bottomNode->getPositionY() - getExtendHeight());
    ui.m_importBtn->setTitle(getLang("149502"));
    ui.m_importBtn.on([this] { openImport(); });
    ui.m_tipBtn.on([] { showHelp("45261"); });
    // Takes the size that m_infoList has now, so growDown() must run before this.
    list = ui.m_infoList->add(make<Accounts>(ui.m_infoList->getContentSize(), Size{640, 150}));
    LogController::postEventLog("deviceaccount");
    // Comes after `list` is made, because show() writes to it. The answer may arrive after the
    // popup has closed, hence whileAlive().
    DeviceAccountManager::requestAccounts(whileAlive([this] { show(); }));
  }

 private:
  using Accounts = ListView<DeviceAccountCell, AccountRow>;

  // Builds every row afresh from the manager's accounts, so it suits the first answer, a hidden
  // account and an import alike. Keeping the offset leaves the player at the same place in the
  // list.
  void show() {
    std::vector<AccountRow> rows;
    for (const auto& account : DeviceAccountManager::getInstance().getAccounts())
      rows.push_back({account, whileAlive([this] { show(); })});
    list->show(std::move(rows), TableView::Offset::Keep);
  }

  void openImport() {
    const auto view =
        createScreen("game.deviceAccount.DeviceAccountImportView", {{"imported", whileAlive([this] { show(); })}});
    if (view) PopupViewController::addPopupView(view, false, false);
  }

  struct Ui : Layout {
    Ui() : Layout("DeviceAccountView.ccbi", {.groups = {512}}) {}
    OUTLET(Node, m_infoList);
    OUTLET(Node, m_topNode);
    OUTLET(Node, m_bottomNode);
    OUTLET(ControlButton, m_importBtn, "onClickBtn");
    OUTLET(ControlButton, m_tipBtn, "onTipBtnClick");
  } ui;
  Ref<Accounts> list;
};

const RegisterScreen<DeviceAccountView> screen{"game.deviceAccount.DeviceAccountView"};
/// For the game's own screens, since no event opens it.
const HostFunction create{"DeviceAccountView.create", [] { return createScreen(screen.path); }};

}  // namespace

}  // namespace kingdom
