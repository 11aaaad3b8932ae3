/*
 * Lists the knockout battles of one alliance, each as a row with both sides, the round and the
 * result. On entering, the popup asks for the alliance's detail behind a wait; the news of it
 * makes refreshView() read the detail from DragonWorldCupManager and build all rows anew. Rows of
 * the player's own undecided battles watch the clock to offer the choice of a time or the way into
 * the battle.
 */
#include <algorithm>

#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/alliance/membership.h"
#include "game/dragonWorldCup/DragonWorldCupManager.h"
#include "game/dragonWorldCup/matches.h"
#include "game/dragonWorldCup/worldCupNews.h"
#include "game/dragonWorldCup/worldCupRequests.h"
#include "game/utility/utilityFunc.h"
#include "screen/Ticker.h"
#include "screen/WaitGuard.h"
#include "screen/centred.h"
#include "screen/particles.h"
#include "screen/screens.h"
#include "screen/stackRows.h"

namespace kingdom {

namespace {

/// A battle of the alliance on the left against the one on the right.
class DragonWorldCupAllianceCell : public Node {
 public:
  DragonWorldCupAllianceCell(const ChampionDetail& info, const ChampionMatch& enemyInfo, bool isMyTeam) {
    CustomUtility::LoadUi(ui, *this);
    constexpr double flagScale = 0.71;
    showWorldCupAlliance(
        info, {*ui.m_labelAlaNameLeft, *ui.m_kingNameLeft, *ui.m_flagNodeLeft, *ui.m_countryLeft, flagScale});
    showWorldCupAlliance(
        enemyInfo, {*ui.m_labelAlaNameRight, *ui.m_kingNameRight, *ui.m_flagNodeRight, *ui.m_countryRight, flagScale});
    ui.m_fightNode->setVisible(true);
    ui.m_loseNode->setVisible(false);
    ui.m_labelTitleWin->setString(getLang("140268", enemyInfo.round));
    showResult(enemyInfo.result);

    ui.m_btnFight->setTitle(getLang("140013"));
    ui.m_btnSelectTime->setTitle(getLang("140274"));
    // Both stay hidden until the ticker below decides, and for good in rows that get no ticker:
    // those of other alliances and of battles with a result.
    ui.m_btnFight->setVisible(false);
    ui.m_btnSelectTime->setVisible(false);
    ui.m_btnFight.on([] { DragonWorldCupManager::enterDragonBattle(ownAllianceId()); });
    ui.m_btnSelectTime.on([] { openWindow("game.dragonWorldCup.DragonWorldCupKPMatchView"); });
    if (isMyTeam && enemyInfo.result == 0) add(make<Ticker>(1, [this] { onEnterFrame(); }));
  }

 private:
  // 1 shows the win badge, -1 the lose badge, and 0, a battle without a result, neither. Only a
  // win gets particles, in the middle of its badge.
  void showResult(std::int64_t result) {
    ui.m_spriteWin->setVisible(result == 1);
    ui.m_spriteLose->setVisible(result == -1);
    if (result != 1) return;
    const Size badge = ui.m_spriteWin->getContentSize();
    addParticles(*ui.m_spriteWin, "DragonBattleRewards_win_", 0, 1)->setPosition(badge.width / 2, badge.height / 2);
  }

  void onEnterFrame() {
    const WorldCupData& season = DragonWorldCupManager::getWorldCupData();
    const std::int64_t now = getTimeStamp();
    // With matchStartTime 100, battleBeginTime 200 and battleEndTime 300, the time can be chosen
    // at 50, nothing is offered at 150 or exactly at 200, and the fight is open from 201 to 299.
    ui.m_btnSelectTime->setVisible(now < season.matchStartTime);
    ui.m_btnFight->setVisible(season.battleBeginTime < now && now < season.battleEndTime);
  }

  struct Ui : Layout {
    Ui() : Layout("DragonWorldCupAllianceCell.ccbi", {.groups = {513, 515, 516}}) {}
    OUTLET(Node, m_fightNode);
    OUTLET(Node, m_loseNode);
    OUTLET(Label, m_labelTitleWin);
    OUTLET(Node, m_spriteWin);
    OUTLET(Node, m_spriteLose);
    OUTLET(Label, m_labelAlaNameLeft);
    OUTLET(Label, m_kingNameLeft);
    OUTLET(Node, m_flagNodeLeft);
    OUTLET(Node, m_countryLeft);
    OUTLET(Label, m_labelAlaNameRight);
    OUTLET(Label, m_kingNameRight);
    OUTLET(Node, m_flagNodeRight);
    OUTLET(Node, m_countryRight);
    OUTLET(ControlButton, m_btnSelectTime, "onSelectTimeClick");
    OUTLET(ControlButton, m_btnFight, "onFightClick");
  } ui;
};

/// All battles of an alliance in the knockout rounds, the latest on top.
class DragonWorldCupAllianceMessageView : public PopupView {
 public:
  explicit DragonWorldCupAllianceMessageView(const Value& arguments) : allianceId(arguments["allianceId"].text()) {}

  void build() override {
    load(ui);
    beginPanel();
    enlargeOnTablet({ui.m_topNode});
    growDown(*ui.m_listNode);
    list = ui.m_listNode->add(make<ScrollView>(ui.m_listNode->getContentSize()));
    refreshOn({WorldCupNews::championDetail}, [this] { refreshView(); });
  }

 protected:
  void onEnter() override {
    wait.begin(*this);
    // The callback only ends the waiting. The rows are drawn by refreshView(), which the
    // championDetail news starts.
    WorldCupRequests::championDetail(allianceId, whileAlive([this] { wait.end(); }));
  }

 private:
  void refreshView() {
    const ChampionDetail& info = DragonWorldCupManager::getChampionDetailData();
    const bool isMyTeam = allianceId == ownAllianceId();
    std::vector<Ref<Node>> rows;
    for (const auto& enemy : info.enemy) rows.push_back(make<DragonWorldCupAllianceCell>(info, enemy, isMyTeam));
    // The rows were made in the order of the detail, first battle first; turning them round puts
    // the latest on top.
    std::ranges::reverse(rows);
    // All rows are taken to be as high as the first. The check for no rows is needed because
    // front() of an empty vector is undefined.
    stackRows(*list, rows, rows.empty() ? 0 : rows.front()->getContentSize().height, TableView::Offset::Keep);
  }

  struct Ui : Layout {
    Ui() : Layout("DragonWorldCupAllianceMessageView.ccbi", {.groups = {9, 205, 208}}) {}
    OUTLET(Node, m_topNode);
    OUTLET(Node, m_listNode);
  } ui;
  const std::string allianceId;
  Ref<ScrollView> list;
  WaitGuard wait;
};

const RegisterScreen<DragonWorldCupAllianceMessageView> screen{"game.dragonWorldCup.DragonWorldCupAllianceMessageView"};

}  // namespace

}  // namespace kingdom
