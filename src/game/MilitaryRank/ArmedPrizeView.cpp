/*
 * Lists military prizes in one scroll view, either by level or by place in the week, as a flag in
 * the arguments decides. Level rows are made while building. Weekly rows come from the list that
 * the game holds; if it has none yet, entering the screen asks the server, and showWeek runs a
 * second time when the list arrives. Both kinds end in show, whose rows share one PrizeTips.
 */
#include "CommonLib/externPlus.h"
#include "game/MilitaryRank/ArmedPrizeCell.h"
#include "game/MilitaryRank/armedRank.h"
#include "screen/WaitGuard.h"
#include "screen/screens.h"
#include "screen/stackRows.h"

namespace kingdom {

namespace {

/// What the places of a week earn, or the levels of military ranks.
class ArmedPrizeView : public PopupView {
 public:
  /// {"isLevelState"}: for the levels.
  explicit ArmedPrizeView(const Value& arguments) : isLevelState(arguments["isLevelState"].flag()) {}

  void build() override {
    load(ui);
    setHDPanelFlag(true);
    ui.m_labelTitle->setString(getLang(isLevelState ? "171078" : "171024"));
    closeOnTouchOutside(ui.m_clickArea);
    // Made before the rows, because show hands it to each cell.
    tips = add(make<PrizeTips>(2), 1);
    if (isLevelState) {
      showLevels();
    } else {
      showWeek();
    }
  }

 protected:
  void onEnter() override {
    // Levels need no reply, and a list that the game already holds was drawn by build.
    if (isLevelState || getArmedPrizeArr()) return;
    wait.begin(*ui.m_scrollNode);
    askForArmedPrizes(whileAlive([this] { showWeek(); }), whileAlive([this] { wait.end(); }));
  }

 private:
  void showLevels() {
    constexpr std::int64_t levels = 14;
    std::vector<ArmedPrizeRow> rows;
    for (std::int64_t level = 1; level <= levels; ++level) rows.push_back(armedLevelPrizes(level));
    show(rows);
  }

  void showWeek() {
    std::vector<ArmedPrizeRow> rows;
    const Value prizes = getArmedPrizeArr();
    for (const auto& record : prizes.items()) rows.push_back(readArmedPrizes(record));
    show(rows);
  }

  void show(const std::vector<ArmedPrizeRow>& rows) {
    const double scale = CCCommonUtilsForLua::isIosAndroidPad() ? 2 : 1;
    std::vector<Ref<Node>> cells;
    for (const auto& row : rows) {
      // The count is read before the cell is added, so rows 0, 2 and 4 pass true and rows 1 and 3
      // pass false.
      const auto cell = make<ArmedPrizeCell>(row, cells.size() % 2 == 0, tips);
      cell->setScale(scale);
      cell->setPositionX(5 * scale);
      cells.push_back(cell);
    }
    // A reply can bring a second call, which must replace the first list and not lie on top of it.
    ui.m_scrollNode->removeAllChildren();
    const auto list = ui.m_scrollNode->add(make<ScrollView>(ui.m_scrollNode->getContentSize()), 100);
    stackRows(*list, cells, ArmedPrizeCell::size.height * scale);
  }

  struct Ui : Layout {
    Ui() : Layout("ArmedAwardShow_Lua.ccbi", {.groups = {11, 306}}) {}
    OUTLET(Node, m_clickArea);
    OUTLET(Node, m_scrollNode);
    OUTLET(Label, m_labelTitle);
  } ui;
  const bool isLevelState;
  Ref<PrizeTips> tips;
  WaitGuard wait;
};

const RegisterScreen<ArmedPrizeView> screen{"game.MilitaryRank.ArmedPrizeView"};

}  // namespace

}  // namespace kingdom
