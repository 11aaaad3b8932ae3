/*
 * Shows three tabs about prestige in the player's civilization: what each level unlocks, which
 * actions bring prestige, and how much has come in this period. build makes the lists and fills
 * the first two from the tables; the third is filled when a report arrives through infoNews, which
 * onEnter asks for. Later reports refresh the third tab and the rank, not the first two lists. The
 * text in counts is kept between reports.
 */
#include <algorithm>

#include "CommonLib/externPlus.h"
#include "CommonLib/print.h"
#include "game/civilization/CivilizationController.h"
#include "game/civilization/prestige/PrestigeDetailRows.h"
#include "game/civilization/prestige/featureFaces.h"
#include "game/civilization/prestige/scrollToMiddle.h"
#include "game/utility/numberTexts.h"
#include "screen/ListView.h"
#include "screen/cellSize.h"
#include "screen/game.h"
#include "screen/icons.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

CivilizationController& controller() { return CivilizationController::getInstance(); }

/// The rows of a table in the order of their ids.
std::vector<Value> rowsById(std::string_view table) {
  std::vector<Value> rows;
  const Value group = CCCommonUtilsForLua::getGroupByKey(table);
  for (const auto& [id, row] : group.entries()) rows.push_back(row);
  // Sorted by the number in the row's own id field, since as texts "10" would come before "2".
  std::ranges::stable_sort(rows, {}, [](const Value& row) { return row["id"].integer(); });
  return rows;
}

/// Tells of the player's civilization what prestige unlocks, what brings prestige, and how much of it has come in this
/// period.
class CivilizationDetailView : public PopupView {
 public:
  void build() override {
    loadFeaturePictures();
    load(ui);
    // Kept before showStanding can change the picture, so that a level without an icon can get it
    // back.
    plainIcon = ui.m_eRankSprite->getFrame();
    beginPanel(MainBar::Plain);
    CCLoadSprite::doResourceByCommonIndex(105, true);
    const auto rules = rowsById("reputation_rule");
    // Leaves before any list, button or observer is set up, so nothing later meets a half-built
    // view.
    if (rules.empty()) {
      MyPrint("CivilizationDetailView xmlData error! ");
      return giveUp();
    }
    // The lists have to exist before showRules and showUnlocks, which put rows into them.
    unlocks = fill<CivilizationDetailCell, UnlockRow>(*ui.m_detailListTableView, CivilizationDetailCell::height);
    actions =
        fill<CivilizationDetailRuleCell, Value>(*ui.m_ruleListTableView, cellSize<CivilizationDetailRuleCell>().height);
    earnings = fill<CivilizationDetailEarningsCell, EarningsRow>(*ui.m_earListTableView,
                                                                 cellSize<CivilizationDetailEarningsCell>().height);
    showRules(rules);
    showUnlocks();
    // Shows the points already known; the next report draws them again.
    showStanding();
    refreshTab(Detail);
    ui.m_detailButton.on([this] { refreshTab(Detail); });
    ui.m_ruleButton.on([this] { refreshTab(Rule); });
    ui.m_earningsButton.on(
        [this] { isFunOpenByKey("civilization_detai_limit") ? refreshTab(Earning) : hint(getLang("137782")); });
    ui.m_helpButton.on([] { LuaController::showFAQ("45269"); });
    observe(CivilizationController::infoNews, [this](const Value& report) { showEarnings(report); });
  }

 protected:
  void onEnter() override { CivilizationController::getPrestigeDonateInfo(); }

 private:
  enum tabState { Detail = 1, Rule = 2, Earning = 3 };

  template <class CellT, class Row>
  static Ref<ListView<CellT, Row>> fill(Node& place, double rowHeight) {
    // The list takes the whole size of its place in the layout and the rows its full width: a
    // place of 600 by 400 with a row height of 100 gives rows of 600 by 100.
    const Size size = place.getContentSize();
    return place.add(make<ListView<CellT, Row>>(size, Size{size.width, rowHeight}));
  }

  void refreshTab(tabState tab) {
    // The button of the open tab is disabled, so it can't be tapped again, and exactly one of the
    // three nodes is visible.
    ui.m_detailButton->setEnabled(tab != Detail);
    ui.m_ruleButton->setEnabled(tab != Rule);
    ui.m_earningsButton->setEnabled(tab != Earning);
    ui.m_detailListNode->setVisible(tab == Detail);
    ui.m_ruleNode->setVisible(tab == Rule);
    ui.m_earningsNode->setVisible(tab == Earning);
  }

  // Takes the rows by value because it removes those of other civilizations before handing the
  // rest to the list.
  void showRules(std::vector<Value> rules) {
    const std::int64_t own = controller().getCivilizationType();
    std::erase_if(rules, [&](const Value& rule) { return rule["type"].integer() != own; });
    actions->show(std::move(rules));
  }

  /// The first level that the player has not left behind is in the middle.
  void showUnlocks() {
    const auto* civilization = controller().findCivilization(controller().getCivilizationType());
    // The map gathers features of the same level in one row and sorts the rows by level. Features
    // at levels 3, 1 and 3 give two rows: level 1 with one feature and level 3 with two. Without a
    // civilization the list is empty.
    std::map<std::int64_t, UnlockRow> levels;
    if (civilization) {
      for (const auto& feature : civilization->feature) {
        auto& row = levels[feature.unlock_level];
        row.level = feature.unlock_level;
        row.list = ui.m_detailListNode.get();
        row.features.push_back(feature);
      }
    }
    std::vector<UnlockRow> rows;
    for (const auto& entry : levels) rows.push_back(entry.second);
    const std::int64_t level = controller().getCurCivilizationPrestigeLevel();
    // Counts the rows below the player's level, which is also the index of the row to aim at. With
    // rows for levels 1, 3 and 5 and a player at level 3, one row is passed, so the offset is one
    // row height and level 3 is in the middle. A player above all rows gets an offset just behind
    // the last one.
    const auto passed = std::ranges::count_if(rows, [&](const auto& row) { return row.level < level; });
    unlocks->show(std::move(rows));
    scrollToMiddle(*unlocks, static_cast<double>(passed) * CivilizationDetailCell::height,
                   CivilizationDetailCell::height);
  }

  void showStanding() {
    const std::int64_t own = controller().getCivilizationType();
    const auto* level = controller().getReputationLevelDatabyPoint(controller().getCivilizationPrestige());
    // Without a civilization or a level the labels and the picture stay as they are.
    if (own == 0 || !level) return;
    const auto& earned = controller().getCivilizationBehaviorLimit();
    const auto count = earned.find(own);
    // A civilization that has no entry yet counts as 0 earned. The second number is the level's
    // action limit as behaviorCap gives it.
    ui.m_maxNumLabel->setString(getLang("5530227", CC_CMDITOA(count == earned.end() ? 0 : count->second),
                                        CC_CMDITOA(behaviorCap(level->action_limit))));
    ui.m_eRankLabel->setString(level->title());
    ui.m_eRankLabel->setColor(titleColor(level));
    // The empty name is tested first so that ".png" alone is not looked for. The plain picture
    // also comes back when the icon can't be set, as an earlier call may have left that of another
    // level.
    if (level->icon.empty() || !changePicture(*ui.m_eRankSprite, level->icon + ".png"))
      ui.m_eRankSprite->setFrame(plainIcon);
    // Scaling follows the choice of the picture, since pictures differ in size. The layout may
    // have had no picture at all, and then there is nothing to scale.
    if (ui.m_eRankSprite->getFrame()) CCCommonUtilsForLua::setSpriteMaxSize(ui.m_eRankSprite, 64, true);
  }

  void showEarnings(const Value& report) {
    for (const auto& record : report["prestiges"].items()) {
      // A report lists several civilizations, of which the player's own counts. If it is missing
      // from a report, the counts of the last one remain.
      if (record["civilization_type"].integer() == controller().getCivilizationType())
        counts = record["actionLimits"].text();
    }
    const std::int64_t level = controller().getReputaTionLevelByPoint(controller().getCivilizationPrestige());
    std::vector<EarningsRow> rows;
    for (const auto& row : rowsById("reputation_classifylimit"))
      rows.push_back({row["dialog"].text(), readEarnings(row, counts, level)});
    // Reports may come while the player is reading, so the list keeps its place and does not jump
    // to the top.
    earnings->show(std::move(rows), TableView::Offset::Keep);
    showStanding();
  }

  struct Ui : Layout {
    Ui() : Layout("CivilizationDetailView.ccbi", {.viewType = 1, .enlargeOnTablet = true}) {}
    // Sets the captions that stay the same for any player; what depends on the standing is left to
    // showStanding.
    void loaded() override {
      m_titleTxt->setString(getLang("190366"));
      CCCommonUtilsForLua::setButtonTitle(m_detailButton, getLang("190370"));
      CCCommonUtilsForLua::setButtonTitle(m_ruleButton, getLang("190371"));
      CCCommonUtilsForLua::setButtonTitle(m_earningsButton, getLang("175650"));
      m_typeLabel1->setString(getLang("190372"));
      m_typeLabel2->setString(getLang("190373"));
      m_typeLabel3->setString(getLang("190374"));
      m_typeLabel4->setString(getLang("190407"));
    }
    OUTLET(Label, m_titleTxt);
    OUTLET(ControlButton, m_detailButton, "onDetailButtonClick");
    OUTLET(ControlButton, m_ruleButton, "onRuleButtonClick");
    OUTLET(ControlButton, m_earningsButton, "onEarningsButtonClick");
    OUTLET(ControlButton, m_helpButton, "onHelpButtonClick");
    OUTLET(Node, m_detailListNode);
    OUTLET(Node, m_ruleNode);
    OUTLET(Node, m_earningsNode);
    OUTLET(Node, m_detailListTableView, m_detailListNode);
    OUTLET(Node, m_ruleListTableView, m_ruleNode);
    OUTLET(Node, m_earListTableView, m_earningsNode);
    OUTLET(Label, m_typeLabel1, m_ruleNode);
    OUTLET(Label, m_typeLabel2, m_ruleNode);
    OUTLET(Label, m_typeLabel3, m_ruleNode);
    OUTLET(Label, m_typeLabel4, m_ruleNode);
    OUTLET(Label, m_maxNumLabel, m_earningsNode);
    OUTLET(Label, m_eRankLabel, m_earningsNode);
    OUTLET(Sprite, m_eRankSprite, m_earningsNode);
  } ui;
  Ref<ListView<CivilizationDetailCell, UnlockRow>> unlocks;
  Ref<ListView<CivilizationDetailRuleCell, Value>> actions;
  Ref<ListView<CivilizationDetailEarningsCell, EarningsRow>> earnings;
  std::string counts;          ///< what actions have brought in this period
  Ref<SpriteFrame> plainIcon;  ///< of the layout, for a level without one
};
// Makes the view known under this name, by which other screens open it.
const RegisterScreen<CivilizationDetailView> screen{"game.civilization.prestige.CivilizationDetailView"};

}  // namespace

}  // namespace kingdom
