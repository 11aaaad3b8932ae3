/*
 * Shows the alliance's members with their part in the battle and passes the officers' choices to
 * the server. It works in two modes, fixed when the panel opens. Before the battle, ticks change
 * the shared member data at once, and the button sends both lists of ids together. During it, each
 * row asks the server to send or call back one member, and the list is drawn again when the news
 * arrives. A panel opened before the battle replaces itself with one in the other mode when the
 * battle starts.
 */
#include "CommonLib/LuaCommandBase.h"
#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"
#include "Editor/CustomUtility.h"
#include "engine/Label.h"
#include "game/alliance/membership.h"
#include "game/controller/GlobleDataControoller.h"
#include "game/dragonWorldCup/DragonWorldCupManager.h"
#include "game/dragonWorldCup/members.h"
#include "game/dragonWorldCup/worldCupNews.h"
#include "game/dragonWorldCup/worldCupRequests.h"
#include "game/utility/numberTexts.h"
#include "screen/ListView.h"
#include "screen/Spinner.h"
#include "screen/WaitGuard.h"
#include "screen/centred.h"
#include "screen/game.h"
#include "screen/icons.h"
#include "screen/loadPack.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

WorldCupMembers& members() { return DragonWorldCupManager::getManagerData(); }

// What one cell needs for a member. The member is a copy, so a change in the shared data shows
// after new rows are built, not by itself.
struct MemberRow {
  WorldCupMember member;
  bool isInBattle = false;
  std::function<void()> marked;  ///< the player has chosen the member, or taken the choice back
};

/// A member with two ticks before the battle, or with a button that sends him onto the field.
class DragonWorldCupManagerCell : public TableViewCell {
 public:
  void build() {
    CustomUtility::LoadUi(ui, *this);
    const auto taps = add(make<TapTracker>(TapLimit{20}));
    // The handlers hold the cell, not a member, and read `row` when tapped. A cell that is filled
    // anew therefore acts for the member it shows at that moment.
    taps->addArea(ui.m_joinBattleSprite, [this] { mark(&WorldCupMembers::toggleSelected); });
    taps->addArea(ui.m_canBattleSprite, [this] { mark(&WorldCupMembers::toggleFirst); });
    ui.m_battleTxt->setString(getLang("140080"));
    ui.m_battleBtn->setTitle(getLang("140049"));
    ui.m_cancelBtn->setTitle(getLang("140050"));
    // The limit is checked for sending a member, not for calling him back, which frees a place
    // instead of taking one.
    ui.m_battleBtn.on([this] { members().canFirstOn() ? sendMember(true) : hint(getLang("140141")); });
    ui.m_cancelBtn.on([this] { sendMember(false); });
    refreshOn(*this, {askedNews}, [this] { showWait(); });
  }

  void refresh(const MemberRow& shown) {
    row = shown;
    const WorldCupMember& member = row.member;
    const bool isOwn = member.uid == GlobalDataCtr::getUuid();
    for (Label* text : {&*ui.m_nameLabel, &*ui.m_powerLabel})
      text->setColor(isOwn ? Color{255, 203, 0} : Color{189, 176, 131});
    ui.m_nameLabel->setString(member.name);
    ui.m_powerLabel->setString(CC_CMDITOA(member.power));
    showPortrait(*ui.m_iconNode, member.portrait, 57);
    changePicture(*ui.m_lvSprite, "Alliance_R" + std::to_string(member.rank) + ".png");

    // In battle, a fighting member shows a text in place of the buttons. Another gets one of two
    // buttons: to send him, or to take that back if he is already marked as first. Before the
    // battle neither node shows, and the ticks take their place.
    const bool isFighting = member.fight == WorldCupMember::BATTLEING;
    ui.m_joinBattleNode->setVisible(!row.isInBattle);
    ui.m_joinBattleYesSprite->setVisible(member.isSelected);
    ui.m_canBattleYesSprite->setVisible(member.isFirst);
    ui.m_battleingNode->setVisible(row.isInBattle && isFighting);
    ui.m_battleNode->setVisible(row.isInBattle && !isFighting);
    ui.m_battleBtn->setVisible(!member.isFirst);
    ui.m_cancelBtn->setVisible(member.isFirst);
  }

 private:
  // Serves both ticks; `toggle` says which mark to change. When the toggle returns false, the
  // player gets a hint and the list is not drawn again.
  void mark(bool (WorldCupMembers::*toggle)(const std::string& uid)) {
    if (row.isInBattle) return;
    if (!(members().*toggle)(row.member.uid)) return hint(getLang("140141"));
    const auto marked = row.marked;  // the row is filled anew meanwhile
    marked();
  }

  void sendMember(bool isFighting) {
    // Without the right to decide for the alliance, no request goes out.
    if (mayDecideForAlliance()) WorldCupRequests::sendMember(row.member.uid, isFighting);
  }

  void showWait() {
    // The wait is ended first because the news may concern another member, or the answer may be
    // in. It begins again if this row's member is still being asked about.
    wait.end();
    if (isAsked(row.member.uid)) wait.begin(*ui.m_battleNode);
  }

  struct Ui : Layout {
    Ui() : Layout("DragonWorldCupManagerCell.ccbi", {.groups = {7}}) {}
    OUTLET(Label, m_nameLabel);
    OUTLET(Label, m_powerLabel);
    OUTLET(Node, m_iconNode);
    OUTLET(Sprite, m_lvSprite);
    OUTLET(Node, m_joinBattleNode);
    OUTLET(Sprite, m_joinBattleSprite, m_joinBattleNode);
    OUTLET(Sprite, m_joinBattleYesSprite, m_joinBattleNode);
    OUTLET(Sprite, m_canBattleSprite, m_joinBattleNode);
    OUTLET(Sprite, m_canBattleYesSprite, m_joinBattleNode);
    OUTLET(Node, m_battleNode);
    OUTLET(ControlButton, m_battleBtn, m_battleNode, "onBattleBtnClick");
    OUTLET(ControlButton, m_cancelBtn, m_battleNode, "onCancelBtnClick");
    OUTLET(Node, m_battleingNode);
    OUTLET(Label, m_battleTxt, m_battleingNode);
  } ui;
  MemberRow row;
  WaitGuard wait;
};

/// Whom the alliance sends into the cup's battles. Before a battle its officers choose all at once; while it runs, they
/// send the chosen ones onto the field and call them back one by one.
class DragonWorldCupManagerView : public PopupView {
 public:
  explicit DragonWorldCupManagerView(const Value& arguments) : isInBattle(arguments["isInBattle"].flag()) {}

  void build() override {
    load(ui);
    beginPanel(getLang("140043"));
    enlargeOnTablet({ui.m_topNode, ui.m_bottomNode});
    ui.m_registerNode->setVisible(true);
    ui.m_battleManagerNode->setVisible(false);
    // The confirm button is in this part; during the battle members are sent one by one, so there
    // is nothing to confirm.
    ui.m_bottomNode->setVisible(!isInBattle);
    if (loadPack("huodong_2")) changePicture(*ui.m_topBGSprite, "57009_ad1.png");
    writeTexts();

    // The layout has a place for each mode. The list and its spinner go into the one in use.
    Node& place = isInBattle ? *ui.m_battleListNode : *ui.m_signUpListNode;
    growDown(place);
    ui.m_bottomNode->setPositionY(ui.m_bottomNode->getPositionY() - getExtendHeight());
    list = place.add(make<List>(place.getContentSize(), Size{640, 105}));
    list->setBounceable(false);
    spinner = place.add(make<Spinner>(), Spinner::inFront);
    spinner->start();
    // The answer may come after the panel has closed, so the callback is bound to its life.
    WorldCupRequests::members(whileAlive([this] { spinner->stop(); }));

    ui.m_signUpButton.on([this] { confirm(); });
    // Not for the battle mode: there checkBattle would close the panel and open it again each
    // second while the battle runs.
    if (!isInBattle) every(1, [this] { checkBattle(); });
    refreshOn({WorldCupNews::members, WorldCupNews::memberSent}, [this] { show(); });
  }

 private:
  using List = ListView<DragonWorldCupManagerCell, MemberRow>;

  void writeTexts() {
    ui.m_allJoinBattleLabel->setString(getLang("5200022"));
    ui.m_allCanbattleLabel->setString(getLang("5200023"));
    ui.m_remar1kLabel->setString("");
    ui.m_nameLabel->setString(getLang("140047"));
    ui.m_capacityLabel->setString(getLang("140038"));
    ui.m_situationLabel->setString(getLang("140048"));
    ui.m_signUpButton->setTitle(getLang("5200024"));
  }

  // Draws counters and rows from the shared data, without asking the server. It runs on news and
  // after each tick, as a tick changes the counters as well as its own row.
  void show() {
    const WorldCupMembers& all = members();
    // A count of 3 with a limit of 20 reads "3/20".
    const auto counter = [](std::int64_t count, std::int64_t most) {
      return std::to_string(count) + "/" + std::to_string(most);
    };
    ui.m_allJoinBattleNum->setString(counter(all.selectNum, all.maxSelectNum));
    ui.m_allCanbattleNum->setString(counter(all.firstOnNum, all.maxFirstOnNum));
    // Disabled until members are known, so that an empty choice is not sent by mistake.
    ui.m_signUpButton->setEnabled(!all.members.empty());
    std::vector<MemberRow> rows;
    // In battle the list is narrowed to the selected members, since the others cannot be sent onto
    // the field.
    for (const auto& member : isInBattle ? all.selected() : all.members)
      rows.push_back({member, isInBattle, [this] { show(); }});
    // Keeping the offset leaves the player where he was in the list after a tick.
    list->show(std::move(rows), List::Offset::Keep);
  }

  void confirm() {
    if (!mayDecideForAlliance()) return;
    // Both lists go in one request, taken from the marks as they stand now. The panel closes
    // through the callback, not on the tap.
    WorldCupRequests::confirmMembers(members().uids(&WorldCupMember::isSelected),
                                     members().uids(&WorldCupMember::isFirst), whileAlive([this] { closeSelf(); }));
  }

  /// Once the battle has begun, the server takes no choice of all any more.
  void checkBattle() {
    if (!DragonWorldCupManager::canNotModifyBattleList()) return;
    // The mode cannot change within a panel, so a new one is opened. The path is copied into the
    // callback, which then needs nothing from the panel being closed.
    closeThen([path = getModulePath()] { openPanel(path, {{"isInBattle", true}}); });
  }

  struct Ui : Layout {
    Ui() : Layout("DragonWorldCupManagerView.ccbi", {.groups = {506, 7}}) {}
    OUTLET(Node, m_topNode);
    OUTLET(Node, m_bottomNode);
    OUTLET(Node, m_registerNode);
    OUTLET(Node, m_battleManagerNode);
    OUTLET(Label, m_allJoinBattleLabel);
    OUTLET(Label, m_allJoinBattleNum);
    OUTLET(Label, m_allCanbattleLabel);
    OUTLET(Label, m_allCanbattleNum);
    OUTLET(Label, m_remar1kLabel);
    OUTLET(Label, m_nameLabel);
    OUTLET(Label, m_capacityLabel);
    OUTLET(Label, m_situationLabel);
    OUTLET(ControlButton, m_signUpButton, m_bottomNode, "onSignUpButtonClick");
    OUTLET(Sprite, m_topBGSprite);
    OUTLET(Node, m_signUpListNode);
    OUTLET(Node, m_battleListNode);
  } ui;
  // Decides the place of the list, which members are in it and what a row offers, so it stays
  // fixed for the life of the panel.
  const bool isInBattle;
  Ref<List> list;
  Ref<Spinner> spinner;
};

const RegisterScreen<DragonWorldCupManagerView> screen{"game.dragonWorldCup.DragonWorldCupManagerView"};

/// From the field, where the game has a button for it.
const HostEvent opener{"openDragonGlobalManagerView", [](Value&, const std::string&) {
                         // The event's own arguments are not used: coming from the field, the
                         // panel opens in battle mode.
                         openPanel(screen.path, {{"isInBattle", true}});
                       }};

}  // namespace

}  // namespace kingdom
