/*
 * Lists the players who have got one of the ruler's bags and lets the ruler give it to another,
 * named by server number and player name. The bag comes in the arguments and is kept as a copy,
 * whose receivers giftNews brings up to date. Giving goes from the button to a question and from
 * there to the request, with canGive() asked again on the way. News of a gift given closes the
 * window.
 */
#include <algorithm>

#include "CommonLib/LuaCommandBase.h"
#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/crossThrone/CrossThroneManager.h"
#include "game/crossThrone/giftBags.h"
#include "game/crossThrone/throneScreens.h"
#include "screen/ListView.h"
#include "screen/WaitGuard.h"
#include "screen/buyDialog.h"
#include "screen/fields.h"
#include "screen/screens.h"
#include "screen/textField.h"

namespace kingdom {

namespace {

class CrossThroneSendGiftCell : public TableViewCell {
 public:
  CrossThroneSendGiftCell() { CustomUtility::LoadUi(ui, *this); }
  void refresh(const std::string& player) { ui.m_nameLabel->setString(player); }

 private:
  struct Ui : Layout {
    Ui() : Layout("KingOfAllServerAwardSetCell.ccbi", {.viewType = 1}) {}
    OUTLET(Label, m_nameLabel);
  } ui;
};

/// Who has got one of the ruler's bags. The ruler gives it to others here.
class CrossThroneSendGiftView : public ThroneWindow {
 public:
  /// {"id", "name", "des", "limit", "players": who has got one, "kingIsMine"}
  explicit CrossThroneSendGiftView(const Value& arguments)
      : bag{.id = arguments["id"].text(),
            .limit = arguments["limit"].integer(),
            .des = arguments["des"].text(),
            .name = arguments["name"].text()},
        kingIsMine(arguments["kingIsMine"].flag()) {
    for (const auto& player : arguments["players"].items()) bag.players.push_back(player.text());
  }

  void build() override {
    loadWindow(ui);
    ui.m_titleLabel->setString(getLang(bag.name));
    ui.m_desLabel1->setString(getLang(bag.des));
    ui.m_desLabel2->setString(getLang("138363"));
    ui.m_kingdomLabel->setString(getLang("138027"));
    ui.m_nameLabel->setString(getLang("170009"));
    ui.m_okBtn->setTitle(getLang("confirm"));
    addFields();
    // The list has to exist before showPlayers() fills it, here and later when giftNews comes.
    list = ui.m_listNode->add(make<Players>(ui.m_listNode->getContentSize(), Size{480, 24}));
    showPlayers();
    // The input fields are made for other players too and then hidden along with their nodes, so
    // `kingdom` and `name` are set whoever looks.
    if (!kingIsMine) hideGiving();
    closeBeside(ui.m_touchNode);
    ui.m_okBtn.on([this] { askToGive(); });
    observe(CrossThroneManager::sendGiftNews, [this](const Value& told) {
      // An empty record leaves the window open, with what was typed still in its fields.
      if (told) closeSelf();
    });
    observe(CrossThroneManager::giftNews, [this](const Value& told) {
      // takeReceivers() works on a row of bags, so the single one is passed as a row of one. The
      // list reads from `bag` and is shown again afterwards.
      takeReceivers({&bag, 1}, told["reward"]);
      showPlayers();
    });
    // The right to give depends on whether a gift is on its way, so the button is set again
    // whenever that news comes.
    refreshOn({askedNews}, [this] { ui.m_okBtn->setEnabled(canGive()); });
  }

 private:
  using Players = ListView<CrossThroneSendGiftCell, std::string>;

  void addFields() {
    kingdom = addTextField(*ui.m_inputNode1);
    kingdom->setColor({34, 23, 7});
    kingdom->setKeyboard(Keyboard::Digits);
    // Five digits keep the server number at 99999 or below.
    kingdom->setMaxLength(5);
    // The field keeps this handler, so the handler takes a plain pointer. A Ref in it would make
    // the field hold on to itself and never be freed.
    kingdom->setHandler([field = kingdom.get()](EditEvent event) {
      if (event != EditEvent::Changed) return;
      std::string digits = field->getText();
      // A keyboard of digits doesn't keep other characters from being pasted, so they are taken
      // out after each change: "1a2" becomes "12".
      std::erase_if(digits, [](char c) { return c < '0' || c > '9'; });
      field->setText(digits);
    });
    name = addTextField(*ui.m_inputNode2);
    name->setColor(colors::black);
    name->setFontSize(27);
    name->setMaxLength(50);
  }

  void showPlayers() {
    ui.m_nobodyLabel->setString(bag.players.empty() ? getLang("138470") : "");
    list->show(bag.players, Players::Offset::Keep);
  }

  /// Others see a smaller window.
  void hideGiving() {
    constexpr double less = 182;
    for (const Ref<Node>& part : {ui.m_middleNode.get(), ui.m_playerNode.get()}) part->setVisible(false);
    ui.m_okBtn->setVisible(false);
    ui.m_bottomNode->setPositionY(-less);
    const Size frame = ui.m_touchNode->getContentSize();
    // The node that closeBeside() goes by shrinks along with the window; otherwise a tap on the
    // strip that has become free would still count as inside. A height of 700 becomes 518.
    ui.m_touchNode->setContentSize({frame.width, frame.height - less});
  }

  // Asked for the button and again for the question, because the receivers may change or a gift
  // may set out while the question is open.
  bool canGive() const { return kingIsMine && bag.left() > 0 && !isAsked(CrossThroneManager::giftOnItsWay); }

  void askToGive() {
    // The fields are read once, here, so the question and the request speak of the same player.
    // The kind isn't set and stays at its default, PERSONLY_GIFT.
    const CrossThroneManager::ThroneGift gift{
        .rewardId = wholeNumber(bag.id), .serverId = wholeNumber(kingdom->getText()), .name = name->getText()};
    // A server of 0 and an empty name both count as not filled in, and the tap then does nothing.
    if (gift.serverId == 0 || gift.name.empty()) return;
    const Deal deal{.question = getLang("138366", gift.serverId, gift.name, getLang(bag.name))};
    // The first function gives the deal for as long as the bag can be given, and nothing once it
    // can't. Both functions hold copies, so they don't rely on the locals of this method, which
    // are gone by the time of the answer.
    askToPay(
        *this, [this, deal] { return canGive() ? std::optional(deal) : std::nullopt; },
        [this, gift](const Deal&) { give(gift); });
  }

  void give(const CrossThroneManager::ThroneGift& gift) {
    wait.begin(*ui.m_okBtn);
    // Where the player is gets read at the moment of sending, not when the window opens. The
    // callback touches `wait` and is therefore bound to the life of the window.
    CrossThroneManager::giveGift2Someone(CrossThroneManager::throneContext(), gift, whileAlive([this] { wait.end(); }));
  }

  struct Ui : Layout {
    Ui() : Layout("KingOfAllServerAwardSetView.ccbi") {}
    OUTLET(Node, m_touchNode);
    OUTLET(Label, m_titleLabel);
    OUTLET(Label, m_desLabel1);
    OUTLET(Label, m_desLabel2);
    OUTLET(Node, m_middleNode);
    OUTLET(Node, m_bottomNode);
    OUTLET(Node, m_playerNode);
    OUTLET(Label, m_kingdomLabel, m_playerNode);
    OUTLET(Label, m_nameLabel, m_playerNode);
    OUTLET(Node, m_inputNode1, m_middleNode);
    OUTLET(Node, m_inputNode2, m_middleNode);
    OUTLET(Node, m_listNode);
    OUTLET(Label, m_nobodyLabel);
    OUTLET(ControlButton, m_okBtn, "onOkBtnClick");
  } ui;
  GiftBag bag;
  const bool kingIsMine;
  Ref<Players> list;
  Ref<EditBox> kingdom;
  Ref<EditBox> name;
  WaitGuard wait;
};

const RegisterScreen<CrossThroneSendGiftView> screen{"game.crossThrone.CrossThroneSendGiftView"};

}  // namespace

}  // namespace kingdom
