/*
 * Lists the players found under a name, lets one be chosen and sends the spying command for him.
 * The marks in the vector of players are the only record of the choice: choose() sets them and
 * shows the rows again, and spy() looks for the marked one. The answer goes to showSecret, which
 * opens the window that suits the item.
 */
#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/command/SpyCmd.h"
#include "screen/ListView.h"
#include "screen/WaitGuard.h"
#include "screen/game.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

constexpr const char* locationSpy = "212054";
constexpr const char* protectionSpy = "212055";

/// What an item has told of a player. It was paid for, so it is shown also when the list has been closed meanwhile.
void showSecret(const std::string& itemId, const std::string& name, const Value& secret) {
  // Both windows get the same object, and each reads its own part: the time for protection, the
  // tile for location.
  const Value shown{{"name", name}, {"time", secret["time"]}, {"location", secret["location"]}};
  if (itemId == protectionSpy) {
    openWindow("game.Spy.ProtectionSpyView", shown);
  } else if (secret.has("location")) {
    openWindow("game.Spy.LocationSpyView", shown);
  } else {
    hint(getLang("9440162"));
  }
}

struct FoundPlayer {
  std::string name;
  std::string uid;
  // The view's constructor gives only name and uid, so each player starts unchosen and spy() does
  // nothing until a row is touched.
  bool isChosen = false;
};

class PlayerSearchListCell : public TableViewCell {
 public:
  PlayerSearchListCell() { CustomUtility::LoadUi(ui, *this); }

  void refresh(const FoundPlayer& player) {
    ui.m_titleLabel->setString(player.name);
    // Set both ways, so that a row loses its mark when another player is chosen.
    ui.m_yesSprite->setVisible(player.isChosen);
  }

 private:
  struct Ui : Layout {
    Ui() : Layout("PlayerSearchListCell.ccbi") {}
    OUTLET(Label, m_titleLabel);
    OUTLET(Node, m_yesSprite);
  } ui;
};

/// The players that bear a name, one of whom is spied on.
class PlayerSearchListView : public PopupView {
 public:
  /// {"item": its id, "data": [{"name", "uid"}]}
  explicit PlayerSearchListView(const Value& arguments) : itemId(arguments["item"].text()) {
    for (const auto& player : arguments["data"].items())
      players.push_back({player["name"].text(), player["uid"].text()});
  }

  void build() override {
    load(ui);
    ui.m_titleLabel->setString(getLang("9440151"));
    ui.m_okBtn->setTitle(getLang("108539"));
    ui.m_closeBtn.on([this] { closeSelf(); });
    ui.m_okBtn.on([this] { spy(); });
    // This cell is made only to measure a row and is not kept.
    const Size rowSize = make<PlayerSearchListCell>()->getContentSize();
    list = ui.m_listTableView->add(make<Rows>(ui.m_listTableView->getContentSize(), rowSize));
    list->touched = [this](const FoundPlayer& player) { choose(player.uid); };
    list->show(players);
  }

 private:
  using Rows = ListView<PlayerSearchListCell, FoundPlayer>;

  void choose(const std::string& uid) {
    // One pass marks the new choice and clears the old one, so players with different uids are
    // never marked together. The view keeps its scroll offset when the rows are shown again.
    for (auto& player : players) player.isChosen = player.uid == uid;
    list->show(players, Rows::Offset::Keep);
  }

  void spy() {
    const auto chosen = std::ranges::find_if(players, &FoundPlayer::isChosen);
    const bool isSpy = itemId == locationSpy || itemId == protectionSpy;
    // This test stands before the waiting begins, so a tap without a choice, or with an item that
    // is neither of the two, does not leave the button waiting.
    if (chosen == players.end() || !isSpy) return;
    waiting.begin(*ui.m_okBtn);
    const auto command =
        make<SpyCmd>(chosen->uid, chosen->name, itemId,
                     [item = itemId, name = chosen->name](const Value& secret) { showSecret(item, name, secret); });
    command->ended = whileAlive([this] { waiting.end(); });
    command->send();
  }

  struct Ui : Layout {
    Ui() : Layout("PlayerSearchListView.ccbi", {.viewType = 1}) {}
    OUTLET(Label, m_titleLabel);
    OUTLET(Node, m_listTableView);
    OUTLET(ControlButton, m_okBtn, "onOkBtnClick");
    OUTLET(ControlButton, m_closeBtn, "onClickCloseBtn");
  } ui;
  const std::string itemId;
  std::vector<FoundPlayer> players;
  Ref<Rows> list;
  WaitGuard waiting;
};

// PlayerSearchView opens the window by this very text, so both must change together.
const RegisterScreen<PlayerSearchListView> screen{"game.Spy.PlayerSearchListView"};

}  // namespace

}  // namespace kingdom
