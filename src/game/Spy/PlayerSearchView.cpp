/*
 * Takes a player's name, asks the server who bears it, and passes the players found to the list
 * window together with the item's id. search() allows one request at a time, and show() deals with
 * the answer as long as this window lives.
 */
#include "CommonLib/externPlus.h"
#include "engine/Label.h"
#include "game/command/PlayerSearchCmd.h"
#include "screen/WaitGuard.h"
#include "screen/game.h"
#include "screen/items.h"
#include "screen/placing.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// Asks for the name of the player on whom an item is to be used.
class PlayerSearchView : public PopupView {
 public:
  /// {"itemId"}
  explicit PlayerSearchView(const Value& arguments) : itemId(arguments["itemId"].text()) {}

  void build() override {
    load(ui);
    ui.m_titleLabel->setString(itemName(itemId));
    ui.m_okBtn->setTitle(getLang("108539"));
    field = fill(*ui.m_editNode, make<EditBox>());
    ui.m_okBtn.on([this] { search(); });
    closeOnTouchOutside(ui.m_bg, {OutsideTouch::When::Press});
  }

 private:
  void search() {
    // A further tap during a request is dropped, so one search cannot open two lists.
    if (waiting.isWaiting()) return;
    // An empty name ends in a hint and is not sent.
    if (field->getText().empty()) return hint(getLang("113909", 1));
    waiting.begin(*ui.m_okBtn);
    const auto command = make<PlayerSearchCmd>(field->getText(), itemId,
                                               whileAlive([this](const Value& result) { show(result["list"]); }));
    command->ended = whileAlive([this] { waiting.end(); });
    command->send();
  }

  void show(const Value& players) const {
    if (players.empty()) return hint(getLang("113910"));
    // The list window reads exactly these keys: the id that came in as "itemId" goes on as "item".
    openWindow("game.Spy.PlayerSearchListView", {{"item", itemId}, {"data", players}});
  }

  struct Ui : Layout {
    Ui() : Layout("PlayerSearchView.ccbi", {.viewType = 1, .enlargeOnTablet = true}) {}
    OUTLET(Node, m_bg);
    OUTLET(Label, m_titleLabel);
    OUTLET(Node, m_editNode);
    OUTLET(ControlButton, m_okBtn, "onOkBtnClick");
  } ui;
  const std::string itemId;
  Ref<EditBox> field;
  WaitGuard waiting;
};

const RegisterScreen<PlayerSearchView> screen{"game.Spy.PlayerSearchView"};

}  // namespace

}  // namespace kingdom
