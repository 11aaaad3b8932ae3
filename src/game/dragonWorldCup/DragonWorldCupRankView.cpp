/*
 * Lists the ranked alliances of the dragon world cup, grouped by zone, in one scrolling list.
 * Opening the panel subscribes to the ranking news, starts a spinner and asks the server. Each
 * time the news comes, the rows are rebuilt from what DragonWorldCupManager holds, so the view
 * keeps no ranking of its own. Zone headings and alliances share one cell class, which holds a
 * node for each kind and shows the one that fits the row.
 */
#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/dragonWorldCup/DragonWorldCupManager.h"
#include "game/dragonWorldCup/ranking.h"
#include "game/dragonWorldCup/worldCupNews.h"
#include "game/dragonWorldCup/worldCupRequests.h"
#include "game/utility/numberTexts.h"
#include "screen/ListView.h"
#include "screen/Spinner.h"
#include "screen/allianceFlag.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// A zone, or an alliance below it.
struct RankRow {
  std::int64_t zone = 0;
  // Empty in a heading row. Both the height and the content of a cell are chosen by this, not by
  // the zone, which is set in either kind of row.
  std::optional<RankedAlliance> alliance;
};

class DragonWorldCupRankAreaCell : public Node {
 public:
  DragonWorldCupRankAreaCell() { CustomUtility::LoadUi(ui, *this); }
  void show(std::int64_t zone) {
    // The zone name is itself a text key, so it is translated first and then put into the
    // surrounding text.
    ui.m_areaLabel->setString(getLang("5200115", getLang(DragonWorldCupManager::getZoneName(zone))));
  }

 private:
  struct Ui : Layout {
    Ui() : Layout("DragonWorldCupRankAreaCell.ccbi", {.groups = {7}}) {}
    OUTLET(Label, m_areaLabel);
  } ui;
};

class DragonWorldCupRankCell : public Node {
 public:
  DragonWorldCupRankCell() { CustomUtility::LoadUi(ui, *this); }
  void show(const RankedAlliance& alliance) {
    ui.m_rankLabel->setString(std::to_string(alliance.rank));
    ui.m_nameLabel->setString(alliance.fullName());
    ui.m_kingdomLabel->setString(alliance.kingdomName);
    ui.m_scoreLabel->setString(CC_CMDITOA(alliance.score));
    showAllianceFlag(*ui.m_flagNode, alliance.icon);
  }

 private:
  struct Ui : Layout {
    Ui() : Layout("DragonWorldCupRankCell.ccbi") {}
    OUTLET(Label, m_rankLabel);
    OUTLET(Label, m_nameLabel);
    OUTLET(Label, m_kingdomLabel);
    OUTLET(Label, m_scoreLabel);
    OUTLET(Node, m_flagNode);
  } ui;
};

class RankListCell : public TableViewCell {
 public:
  // Must agree with what refresh shows: a zone with three alliances takes 50 + 3 * 90 = 320 in
  // height.
  static Size sizeOf(const RankRow& row) { return {640, row.alliance ? 90.0 : 50.0}; }

  void refresh(const RankRow& row) {
    // Both flags are set on every refresh, so a cell that held the other kind of row before does
    // not go on showing it.
    area->setVisible(!row.alliance);
    alliance->setVisible(row.alliance.has_value());
    row.alliance ? alliance->show(*row.alliance) : area->show(row.zone);
  }

 private:
  Ref<DragonWorldCupRankAreaCell> area = add(make<DragonWorldCupRankAreaCell>());
  Ref<DragonWorldCupRankCell> alliance = add(make<DragonWorldCupRankCell>());
};

/// How the alliances of each zone stand, and what they can win.
class DragonWorldCupRankView : public PopupView {
 public:
  void build() override {
    load(ui);
    beginPanel(getLang("140034"));
    growDown(*ui.m_listNode);
    list = ui.m_listNode->add(make<List>(ui.m_listNode->getContentSize()));
    list->setBounceable(false);
    spinner = ui.m_listNode->add(make<Spinner>(), Spinner::inFront);
    ui.m_rewardBtn->setTitle(getLang("133005"));
    ui.m_rewardBtn.on([] { openPanel("game.dragonWorldCup.DragonWorldCupGroupPrizeView"); });
    refreshOn({WorldCupNews::ranking}, [this] { show(); });
    spinner->start();
    // The answer only stops the spinner; the rows come through the news observed above. It may
    // arrive after the panel has closed, hence whileAlive around a callback that uses this.
    WorldCupRequests::ranking(whileAlive([this] { spinner->stop(); }));
  }

 private:
  using List = ListView<RankListCell, RankRow>;

  void show() {
    std::vector<RankRow> rows;
    for (const auto& ranking : DragonWorldCupManager::getRankData()) {
      // A zone without alliances still gets its heading: zones with two and no alliances give four
      // rows, heading, alliance, alliance, heading.
      rows.push_back({ranking.zone});
      for (const auto& alliance : ranking.alliances) rows.push_back({ranking.zone, alliance});
    }
    list->show(std::move(rows), List::Offset::Keep);
  }

  struct Ui : Layout {
    Ui() : Layout("DragonWorldCupRankView.ccbi", {.groups = {500, 7}}) {}
    OUTLET(Node, m_listNode);
    OUTLET(ControlButton, m_rewardBtn, "onRewardClick");
  } ui;
  Ref<List> list;
  Ref<Spinner> spinner;
};

const RegisterScreen<DragonWorldCupRankView> screen{"game.dragonWorldCup.DragonWorldCupRankView"};

}  // namespace

}  // namespace kingdom
