/*
 * Lists the servers that the player may go to, keeps one of them chosen, and asks for the transfer
 * after a confirmation. onEnter() fetches the terms, and their arrival fills the list and the
 * texts. After that show() works from the stored terms twice a second, so the countdown runs
 * without another request. showServers() runs just when terms arrive or a server is picked; a pick
 * comes back from the cell through the choose callback of its row.
 */
#include <optional>

#include "CommonLib/LuaCommandBase.h"
#include "game/CommonPopup/ChangeServer/ServerRowCell.h"
#include "game/CommonPopup/ChangeServer/TransferPanel.h"
#include "game/utility/gameConst.h"
#include "game/utility/utilityFunc.h"
#include "screen/ListView.h"
#include "screen/items.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

using ChangeServerController::Server;
using ChangeServerController::transferCommand;
using ChangeServerController::transferItem;

/// Takes the player to another server.
class ChangeServerView : public TransferPanel {
 public:
  void build() override {
    open(ui, ui.m_serverList, ui.m_costBtn);
    ui.m_serverTitle->setString(getLang("153558"));
    ui.m_iconTips->setString(getLang("153555"));
    ui.m_confirmBtn2->setTitle(getLang("153560"));

    const Size area = ui.m_serverList->getContentSize();
    list = ui.m_serverList->add(make<Servers>(Size{area.width, area.height - 100}, ServerRowCell::size));
    ui.m_costBtn.on([this] { pack->buy(); });
    ui.m_confirmBtn2.on([this] { confirm(); });
    refreshOn({PAYMENT_COMMAND_RETURN, MSG_TOOL_CHANGE, askedNews}, [this] { show(); });
    every(0.5, [this] { show(); });
  }

 protected:
  void onEnter() override {
    ChangeServerController::getInfo(whileAlive([this](const ChangeServerController::Terms& told) {
      terms = told;
      // A choice that is still on offer survives; otherwise the first server is taken, or 0 when
      // there is none. With servers 5 and 8, a choice of 8 stays and a choice of 3 becomes 5.
      if (std::ranges::find(terms->servers, chosen, &Server::id) == terms->servers.end())
        chosen = terms->servers.empty() ? 0 : terms->servers.front().id;
      showServers();
      show();
    }));
  }

 private:
  using Servers = ListView<ServerRowCell, ServerRow>;
  static constexpr Color red{255, 20, 20};

  void showServers() {
    std::vector<ServerRow> rows;
    for (const auto& server : terms->servers) {
      // Starts a row when there is none yet or the last one is full: 7 servers make rows of 3, 3
      // and 1.
      if (rows.empty() || rows.back().servers.size() == ServerRow::places) {
        rows.push_back({.servers = {}, .chosen = chosen, .choose = [this](std::int64_t serverId) {
                          chosen = serverId;
                          // The rows hold copies of the chosen id, so they are all built again to
                          // move the highlight.
                          showServers();
                        }});
      }
      rows.back().servers.push_back(server);
    }
    // Scrolling is needed just when the rows are higher than the view: 4 rows take 400 units.
    list->setTouchEnabled(static_cast<double>(rows.size()) * ServerRowCell::size.height > list->getViewSize().height);
    // Keeps the scroll position, or a pick further down would throw the list back.
    list->show(std::move(rows), TableView::Offset::Keep);
  }

  /// What changes with time and with what the player has.
  void show() {
    // Stands before the check for terms, so that the button is also right while they are still on
    // their way.
    ui.m_confirmBtn2->setEnabled(!isAsked(transferCommand));
    if (!terms) return;
    const double cooldown = static_cast<double>(terms->transfers > 0 ? terms->cooldownEnd - getWorldTime() : 0);
    // Without an earlier transfer there is no cooldown, whatever cooldownEnd says. Once it has run
    // out, the stored terms are changed to those of a player without transfers, at a cost of 1, so
    // the panel needs no new answer from the server.
    if (terms->transfers > 0 && cooldown <= 0) {
      terms->transfers = 0;
      terms->cost = 1;
    }
    ui.m_cdNode->setVisible(cooldown > 0);
    ui.m_cdLabel->setVisible(cooldown > 0);
    ui.m_cdLabel->setString(format_Daytime(cooldown));
    ui.m_cdLabel->setColor(terms->isLimited ? red : Color{143, 237, 24});

    const std::int64_t owned = itemCount(transferItem);
    // show() runs twice a second, but the picture stays the same and is added once.
    if (!std::exchange(hasIcon, true)) showItem(*ui.m_iconNode, transferItem, 100);
    ui.m_itemNum->setString(std::to_string(owned) + "/" + std::to_string(terms->cost));
    ui.m_itemNum->setColor(owned < terms->cost ? red : Color{255, 241, 36});
  }

  /// The server judges whether the player may go.
  void confirm() {
    if (chosen == 0) return;
    // Keeps the id from the moment of the click, so terms that arrive while the dialog is open
    // don't change what is confirmed.
    YesNoDialog::show(getLang("153561"), [server = chosen] {
      const auto item = getToolInfo(transferItem);
      ChangeServerController::transfer(server, item ? item->uuid : "");
    });
  }

  struct ServersUi : Ui {
    ServersUi() : Ui("Lua_ChangeServerView.ccbi", {.groups = {6, 7, 11}}) {}
    OUTLET(Label, m_serverTitle);
    OUTLET(Node, m_serverList);
    OUTLET(Node, m_cdNode);
    OUTLET(Label, m_cdLabel);
    OUTLET(ControlButton, m_costBtn, "onCostClick");
  } ui;
  // Empty until the first answer; show() changes it when the cooldown ends.
  std::optional<ChangeServerController::Terms> terms;
  std::int64_t chosen = 0;  ///< the id of a server; 0 before there are any
  Ref<Servers> list;
  bool hasIcon = false;
};

const RegisterScreen<ChangeServerView> screen{"game.CommonPopup.ChangeServer.ChangeServerView"};

}  // namespace

}  // namespace kingdom
