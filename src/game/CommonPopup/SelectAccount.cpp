/*
 * Offers a list of accounts and connects the game with the one the player picks. The window reads
 * the accounts from its arguments when it is constructed, and each cell holds a copy of the
 * account it shows. A tap on a cell's button asks for confirmation, and only then does connect
 * run. Two screens share all of this and differ in their layout file; each is opened by an event
 * that the game can also call as a function.
 */
#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"
#include "Editor/CustomUtility.h"
#include "engine/Label.h"
#include "screen/ListView.h"
#include "screen/OpenEvent.h"
#include "screen/game.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// One that the game can connect with.
struct Account {
  std::string name;  ///< of its player; "" before there is one
  std::string level;
  std::string gameId;
};

/// {"count": 2, "name0", "level0", "gameid0", "name1", ...}
std::vector<Account> readAccounts(const Value& data) {
  std::vector<Account> accounts;
  // The smaller of the two bounds the loop: with "count" 50 in data of 7 entries, it runs 7 times.
  const auto count = std::min(data["count"].integer(), static_cast<std::int64_t>(data.size()));
  for (std::int64_t i = 0; i < count; ++i) {
    const std::string number = std::to_string(i);
    accounts.push_back({data["name" + number].text(), data["level" + number].text(), data["gameid" + number].text()});
  }
  return accounts;
}

void connect(const std::string& gameId) {
  host("LogController").call("beginConnect", gameId);
  closeAllPopups();
}

class SelectAccountCell : public TableViewCell {
 public:
  SelectAccountCell() {
    CustomUtility::LoadUi(ui, *this);
    // Set once for the life of the cell; it reads account at the tap, so refresh has only to
    // replace that.
    ui.m_btn.on([this] {
      // The id is copied into the answer's callback, so the question stays about the tapped
      // account even if the cell shows another by then.
      YesNoDialog::showCancelButton(
          YesNoDialog::show("确定选择这个帐号进入吗", [id = account.gameId] { connect(id); }));
    });
  }

  void refresh(const Account& shown) {
    account = shown;
    ui.m_name->setString(account.name.empty() ? "新建帐号" : account.name);
    ui.m_levelText->setString(account.level);
  }

 private:
  struct Ui : Layout {
    Ui() : Layout("Lua_AccountCell.ccbi") {}
    OUTLET(Label, m_name);
    OUTLET(Label, m_levelText);
    OUTLET(ControlButton, m_btn, "onBtnClick");
  } ui;
  Account account;
};

/// The game has several accounts to connect with, one of which the player has to choose.
class SelectAccountView : public PopupView {
 public:
  explicit SelectAccountView(const Value& data) : SelectAccountView("Lua_SelectAccount.ccbi", data) {}

  void build() override {
    load(ui);
    coverScreen(ui.nodeccb);
    ui.m_title->setString("选择帐号");
    ui.m_name->setString("角色名");
    ui.m_levelText->setString("等级");
    ui.m_tipBtn.on([] { host("FaqHelper").call("showLoading", "selectaccount"); });
    const auto list =
        ui.m_infoList->add(make<ListView<SelectAccountCell, Account>>(ui.m_infoList->getContentSize(), Size{620, 80}));
    list->show(accounts);
  }

 protected:
  SelectAccountView(std::string layout, const Value& data) : ui(std::move(layout)), accounts(readAccounts(data)) {}

 private:
  struct Ui : Layout {
    explicit Ui(std::string file) : Layout(std::move(file), {.groups = {1}}) {}
    OUTLET(Node, m_infoList);
    OUTLET(Label, m_title);
    OUTLET(Label, m_name);
    OUTLET(Label, m_levelText);
    OUTLET(ControlButton, m_tipBtn, "onTipBtnClick");
  } ui;
  const std::vector<Account> accounts;
};

/// The same in the look of another shop.
struct TamuSelectAccountView : SelectAccountView {
  explicit TamuSelectAccountView(const Value& data) : SelectAccountView("TamuSelectAccountView_Lua.ccbi", data) {}
};

const RegisterScreen<SelectAccountView> screen{"game.CommonPopup.SelectAccount"};
const RegisterScreen<TamuSelectAccountView> tamuScreen{"game.CommonPopup.TamuSelectAccountView"};

/// An event that the game also calls by name.
struct Opener {
  // The handler keeps the pointer, not the text, so name has to outlive it, as a string literal
  // does.
  Opener(const char* name, const std::string& path) {
    OpenEvent(name, path, OpenEvent::Window);
    HostFunction(name, [name](const Value& data) { onFireEvent(name, data); });
  }
};
// Comes after both screens because it reads their paths while it is initialised.
const Opener openers[] = {{"onOpen_SelectAccountView", screen.path}, {"onOpen_TamuSelectAccountView", tamuScreen.path}};

}  // namespace

}  // namespace kingdom
