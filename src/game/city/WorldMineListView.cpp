/*
 * Asks for the mines whenever the panel is entered, and turns the answer into striped rows, each
 * of which leads to its mine. The title follows the stage of the first mine. A new answer replaces
 * the rows but leaves the list where the player had scrolled it.
 */
#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/NeutralLand/MineUi.h"
#include "screen/ListView.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

struct MineRow {
  // Counted from 0. A cell can't tell where it stands, so the row brings it along for the stripes:
  // places 0, 2 and 4 get the background.
  std::size_t place = 0;
  NeutralMine mine;
};

class WorldMineListCell : public TableViewCell {
 public:
  void build() {
    CustomUtility::LoadUi(ui, *this);
    constexpr TapLimit limit{.distance = 20, .way = TapLimit::EachAxis, .below = true};
    // The mine is read when the tap comes, so a reused cell leads to the one it shows now. A copy
    // is handed over, and the cell keeps its own.
    add(make<TapTracker>(limit))->addArea(ui.m_touchNode, [this] { goToMine(NeutralMine(mine)); });
  }

  void refresh(const MineRow& row) {
    mine = row.mine;
    ui.m_bgImage->setVisible(row.place % 2 == 0);
    ui.show(mine);
  }

 private:
  struct Ui : MineUi {
    Ui() : MineUi("WorldMineListCell_Lua.ccbi") {}
    OUTLET(Node, m_bgImage);
    OUTLET(Node, m_touchNode);
  } ui;
  NeutralMine mine;
};

/// The mines of the neutral land: how far each has come, what it brings, and who holds it. A tap leads there.
class WorldMineListView : public PopupView {
 public:
  void build() override {
    load(ui);
    setHDPanelFlag(true);
    if (CCCommonUtilsForLua::isIosAndroidPad()) ui.nodeccb->setScale(2);
    list = ui.m_listNode->add(make<Mines>(ui.m_listNode->getContentSize(), Size{540, 92}));
    list->setScrollHandler([this] { holdTop(); });
    closeOnTouchOutside(ui.m_touchNode1 ? ui.m_touchNode1 : ui.m_listNode, {OutsideTouch::When::Press});
  }

 protected:
  void onEnter() override {
    askForMines(whileAlive([this](std::vector<NeutralMine> mines) { show(std::move(mines)); }));
  }

 private:
  using Mines = ListView<WorldMineListCell, MineRow>;

  void show(std::vector<NeutralMine> mines) {
    // Has to come before the loop, which moves the mines away. Without mines the title stays as it
    // was and the list is emptied.
    if (!mines.empty()) showTitle(mines.front().stage);
    std::vector<MineRow> rows;
    for (auto& mine : mines) rows.push_back({rows.size(), std::move(mine)});
    list->show(std::move(rows), Mines::Offset::Keep);
  }

  /// All mines have come equally far.
  void showTitle(std::int64_t stage) {
    // Stages 1 to 3 share one pair of texts and 4 has its own; at another stage the labels keep
    // what they show.
    if (stage < 1 || stage > 4) return;
    const bool isContest = stage < 4;
    ui.m_titleLabel->setString(getLang(isContest ? "165169" : "165170"));
    ui.m_desLabel->setString(getLang(isContest ? "165171" : "165172"));
  }

  /// The list can be pulled only a little past its top.
  void holdTop() {
    // With a view 600 high and ten rows of 92 the top lies at 600 - 920 = -320, so the list stops
    // at -330. Setting exactly that offset doesn't meet the condition again, which keeps the
    // handler from repeating itself.
    const double lowest = list->minContainerOffset().y - 10;
    if (list->getContentOffset().y < lowest) list->setContentOffset({0, lowest});
  }

  struct Ui : Layout {
    Ui() : Layout("WorldMineListView_Lua.ccbi") {}
    OUTLET(Label, m_titleLabel);
    OUTLET(Label, m_desLabel);
    OUTLET(Node, m_listNode);
    OUTLET(Node, m_touchNode1);
  } ui;
  Ref<Mines> list;
};

const RegisterScreen<WorldMineListView> screen{"game.city.WorldMineListView"};

}  // namespace

}  // namespace kingdom
