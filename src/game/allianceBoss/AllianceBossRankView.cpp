/*
 * Shows which alliances beat the bosses of a group, level by level, with a bar to choose the group
 * and two tabs for the scope. Opening the screen asks the server for the rankings and meanwhile
 * shows what the controller already holds. Group, scope and the server's answer all lead to the
 * same refresh, which reads the chosen group and tab and fetches the matching rows. The screen
 * keeps no ranking of its own beyond the rows on show.
 */
#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/allianceBoss/AllianceBossController.h"
#include "game/allianceBoss/BossGroupBar.h"
#include "game/utility/numberTexts.h"
#include "screen/TabBar.h"
#include "screen/icons.h"
#include "screen/medals.h"
#include "screen/names.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

// Serves both kinds of row: the head of a level and an alliance below it. The layout has a node
// for each, and refresh shows one of them.
class AllianceBossRankCell : public TableViewCell {
 public:
  AllianceBossRankCell() {
    CustomUtility::LoadUi(ui, *this);
    // These captions are the same for every level, so they are set once and not in refresh.
    ui.m_nameLabel->setString(getLang("165222"));
    ui.m_timeLabel->setString(getLang("115235"));
  }

  void refresh(const BossRankRow& row) {
    // Both nodes are set each time, because a cell that was a head may come back as an alliance.
    ui.m_Node2->setVisible(!row.alliance);
    ui.m_nodeRankRoot->setVisible(row.alliance.has_value());
    ui.m_lvLabel->setString(bossLevelText(row.level));
    if (row.alliance) show(*row.alliance);
  }

 private:
  void show(const BossRankRow::Alliance& alliance) {
    showPlace(alliance.place, {ui.m_numSprite1, ui.m_numSprite2, ui.m_numSprite3}, *ui.m_numLabel);
    showIcon(*ui.m_headNode, {{chosenPicture(alliance.flag, "Allance_flay"), 90}});
    ui.m_allianceLabel->setString(allianceTag(alliance.abbr) + alliance.name);
    ui.m_bossNameLabel->setString(alliance.leader);
    ui.m_timeLabelRank->setString(format_time(alliance.seconds));
  }

  struct Ui : Layout {
    Ui() : Layout("AllianceBossTopCell.ccbi") {}
    OUTLET(Node, m_Node2);
    OUTLET(Label, m_lvLabel, m_Node2);
    OUTLET(Label, m_nameLabel, m_Node2);
    OUTLET(Label, m_timeLabel, m_Node2);
    OUTLET(Node, m_nodeRankRoot);
    OUTLET(Label, m_numLabel, m_nodeRankRoot);
    OUTLET(Node, m_numSprite1, m_nodeRankRoot);
    OUTLET(Node, m_numSprite2, m_nodeRankRoot);
    OUTLET(Node, m_numSprite3, m_nodeRankRoot);
    OUTLET(Node, m_headNode, m_nodeRankRoot);
    OUTLET(Label, m_allianceLabel, m_nodeRankRoot);
    OUTLET(Label, m_bossNameLabel, m_nodeRankRoot);
    OUTLET(Label, m_timeLabelRank, m_nodeRankRoot);
  } ui;
};

/// The alliances that have beaten the bosses of a group fastest, on this server or on all.
class AllianceBossRankView : public PopupView {
 public:
  /// {"group"}: the one to begin with.
  explicit AllianceBossRankView(const Value& arguments) : firstGroup(arguments["group"].text()) {}

  void build() override {
    AllianceBossController::askForRanking();
    load(ui);
    beginPanel();
    // The layout is 640 wide, so on a tablet with a screen width of 768 it grows by 1.2.
    if (CCCommonUtilsForLua::isIosAndroidPad()) setScale(engine().getScreenSize().width / 640);
    rows = ui.m_listNode->add(make<Ranking>(ui.m_listNode->getContentSize(), Size{640, 115}));
    groups = ui.m_iconListNode->add(make<BossGroupBar>(ui.m_iconListNode->getContentSize(), 120));
    // The group is chosen before `changed` is set, so this can't start a refresh while the tabs
    // are still missing.
    groups->choose(firstGroup);
    groups->changed = [this] { refresh(); };
    ui.m_localButton->setTitle(getLang("175431"));
    ui.m_allButton->setTitle(getLang("175432"));
    // The order counts: refresh takes tab 0 for this server and the other one for all servers.
    scopes.add(ui.m_localButton);
    scopes.add(ui.m_allButton);
    scopes.changed = [this](int) { refresh(); };
    scopes.choose(0);
    // News from the server leaves the list where the reader has scrolled it. Another group or
    // scope starts at the top, as refresh does by default.
    refreshOn({AllianceBossController::rankingChanged}, [this] { refresh(Ranking::Offset::Keep); });
  }

 private:
  using Ranking = ListView<AllianceBossRankCell, BossRankRow>;

  void refresh(Ranking::Offset offset = Ranking::Offset::Start) {
    const bool isLocal = scopes.getChosen() == 0;
    constexpr Color dim{128, 128, 128};
    ui.m_localButton->setColor(isLocal ? colors::white : dim);
    ui.m_allButton->setColor(isLocal ? dim : colors::white);
    // An unknown ranking comes as an empty vector, so the list is cleared and doesn't keep the
    // rows of the former choice.
    rows->show(AllianceBossController::ranking(groups->getChosen(),
                                               isLocal ? BossRankScope::ThisServer : BossRankScope::AllServers),
               offset);
  }

  struct Ui : Layout {
    Ui() : Layout("AllianceBossTopView.ccbi") {}
    OUTLET(Node, m_iconListNode);
    OUTLET(Node, m_listNode);
    OUTLET(ControlButton, m_localButton, "onLocalButtonClick");
    OUTLET(ControlButton, m_allButton, "onAllButtonClick");
  } ui;
  // Kept from the constructor because the group bar that needs it is only made in build.
  const std::string firstGroup;
  Ref<BossGroupBar> groups;
  Ref<Ranking> rows;
  TabBar scopes;
};

// AllianceBossView opens the screen by this path and passes its chosen group as "group".
const RegisterScreen<AllianceBossRankView> screen{"game.allianceBoss.AllianceBossRankView"};

}  // namespace

}  // namespace kingdom
