/*
 * Lists the blocked players and lets the player lift a block. The list itself stays with the host:
 * blockedPlayers copies it out whenever it is needed. A tap sends a command and leaves the row in
 * place; when the host reports a change, the event at the end posts a notification, on which the
 * open view reads the list again.
 */
#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"
#include "Editor/CustomUtility.h"
#include "screen/ListView.h"
#include "screen/OpenEvent.h"
#include "screen/names.h"
#include "screen/portrait.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

constexpr const char* listChanged = "msg_blocked_players_changed";

/// Somebody whom the player doesn't want to hear in the chat.
struct BlockedPlayer {
  std::string entry;  ///< by which the game knows the block
  std::string name;
  std::string power;
  Portrait head;
};

std::vector<BlockedPlayer> blockedPlayers() {
  std::vector<BlockedPlayer> all;
  for (const auto& player : host("GlobalData").call("getChatShieldArray").items()) {
    const auto text = [&player = player](const char* name) { return player.getProperty(name).text(); };
    // The block goes by "uuid" and the portrait by "uid", so the two must not be swapped.
    all.push_back({.entry = text("uuid"),
                   .name = allianceTag(text("abbr"), " ") + text("name"),
                   .power = text("power"),
                   .head = {.pic = text("pic"), .uid = text("uid"), .picVer = player.getProperty("picVer").integer()}});
  }
  return all;
}

class ShieldUnlockCell : public TableViewCell {
 public:
  ShieldUnlockCell() {
    CustomUtility::LoadUi(ui, *this);
    ui.m_unBlockBtn->setTitle(getLang("105315"));
    ui.m_unBlockBtn.on([this] { unblock(); });
  }

  void refresh(const BlockedPlayer& player) {
    // A cell may be filled again for another player, so the button goes by the entry shown last.
    entry = player.entry;
    ui.m_nameText->setString(player.name);
    ui.m_power->setString(player.power);
    showPortrait(*ui.m_picContainer, player.head, 81);
  }

 private:
  /// The game tells when the player has left the list, so a second tap may come too late.
  void unblock() const {
    const auto all = blockedPlayers();
    if (std::ranges::find(all, entry, &BlockedPlayer::entry) != all.end())
      host("ChatController").call("setdChatUnLockCommand", entry);
  }

  struct Ui : Layout {
    Ui() : Layout("ShieldUnlockCellBG.ccbi", {.controller = "ShieldUnlockLuaCell"}) {}
    OUTLET(ControlButton, m_unBlockBtn, "onUnBlockClick");
    OUTLET(Label, m_nameText);
    OUTLET(Node, m_picContainer);
    OUTLET(Label, m_power);
  } ui;
  std::string entry;
};

class ShieldUnLockView : public PopupView {
 public:
  void build() override {
    load(ui);
    beginPanel(getLang("105315"));
    call("onResolveCCBCCControlSelector", Arguments());
    changeBGHeight(ui.m_BG);
    // The height is read after changeBGHeight has set the ground; with a ground of 800 the
    // container gets 790.
    const double height = call("getBGHeight", Arguments()).number() - 10;
    growDown(*ui.m_container);
    ui.m_container->setContentSize({ui.m_container->getContentSize().width, height});
    list = ui.m_container->add(make<List>(ui.m_container->getContentSize(), Size{365, 118}));
    // The list must exist by now, since this function shows into it. Keeping the offset leaves it
    // scrolled where it was, so that lifting one block doesn't throw the player back to the start.
    refreshOn({listChanged}, [this] { list->show(blockedPlayers(), List::Offset::Keep); });
    // Sent only while the host has not got the list yet, and after the view has begun to listen,
    // so that the answer finds it ready.
    if (!host("GlobalData").call("isChatShieldGetInfo").flag()) host("ChatController").call("sendChatLockInfoCommand");
  }

 private:
  using List = ListView<ShieldUnlockCell, BlockedPlayer>;

  struct Ui : Layout {
    Ui() : Layout("ShieldUnLockView.ccbi", {.controller = "ShieldUnLockLuaView"}) {}
    OUTLET(Node, m_root);
    OUTLET(Node, m_container);
    OUTLET(Node, m_BG);
  } ui;
  Ref<List> list;
};

const RegisterScreen<ShieldUnLockView> screen{"game.CommonPopup.ShieldUnLockView"};
const OpenEvent opener{"open_ShieldUnLockPage", screen.path, OpenEvent::Panel};
const HostEvent news{"onRefresh_ShieldUnLockPage",
                     [](Value&, const std::string&) { CCSafeNotificationCenter::postNotification(listChanged); }};

}  // namespace

}  // namespace kingdom
