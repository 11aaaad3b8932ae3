/*
 * Checks lists that are made from the nodes of a layout: how cells are created, filled and used
 * again, which cell a tap means, and what happens when the screen goes before its nodes. The
 * fixture loads the layout first and then gives both tables their cell class by registered name.
 * Cells write to a shared journal as they are created and refreshed, which makes the order of the
 * work visible.
 */
#include "Editor/TableViewSmoker.h"

#include "Editor/CCBReaderLoad.h"
#include "Editor/CustomUtility.h"
#include "GameFixture.h"

namespace kingdom {
namespace {

// Cells are made by the table and not by the test, so they need a place both can reach. The
// fixture clears it before each test.
std::string journal;

/// Writes down what the table asks of it.
class NotedCell : public Cell {
 public:
  explicit NotedCell(int idx) { journal += "create" + std::to_string(idx) + " "; }
  void refreshCell(const Value& info, int idx) override {
    entry = info.text();
    journal += entry + std::to_string(idx) + " ";
  }
  std::string entry;
};
// Makes the class known under the name that createView is given below.
const RegisterCell<NotedCell> cell{"tests.NotedCell"};

class TableViewSmokerTest : public GameTest {
 protected:
  struct Ui : Layout {
    Ui() : Layout("Tables.ccbi") {}
    OUTLET(CellTable, m_list);
    OUTLET(CellTable, m_tabs);
    OUTLET(ControlButton, m_btn, "onBtnClick");
  };

  TableViewSmokerTest() {
    journal.clear();
    place("Tables", "m_list", {0, 0}, {600, 300});
    place("Tables", "m_tabs", {0, 400}, {600, 100});
    // Three such cells fill the list, which is 300 high, so any further entries are out of view at
    // first.
    layouts["NotedCell"].size = Size{600, 100};
    CustomUtility::LoadUi(*ui, *view);
    engine.scene().addChild(view);
    TableViewSmoker::createView(*ui, "m_list", "tests.NotedCell", TableViewSmoker::vertical, 0, "NotedCell");
    TableViewSmoker::createView(*ui, "m_tabs", "tests.NotedCell", TableViewSmoker::horizontal, 3, "NotedCell");
  }
  void tap(Point point) {
    engine.touch(TouchPhase::Began, point);
    engine.touch(TouchPhase::Ended, point);
  }

  Ref<Node> view = make<Node>();
  std::unique_ptr<Ui> ui = std::make_unique<Ui>();
};

TEST_F(TableViewSmokerTest, EntriesStandFromTheTopAndCellsAreUsedAgain) {
  // Neither an empty list nor a missing one may create a cell.
  TableViewSmoker::refreshTableView(*ui, "m_list", Value::list());
  TableViewSmoker::refreshTableView(*ui, "m_list", {});
  EXPECT_EQ(journal, "");
  TableViewSmoker::refreshTableView(*ui, "m_list", Value::list({"a", "b", "c", "d", "e"}));
  EXPECT_EQ(journal, "create0 a0 create1 b1 create2 c2 ");
  journal.clear();
  // Offset 0 shows the lower end of the list. Entries d and e come into view and are written into
  // the cells that a and b have left, so no "create" appears.
  ui->m_list->setContentOffset({0, 0});
  EXPECT_EQ(journal, "d3 e4 ");
  EXPECT_FALSE(ui->m_list->cellAtIndex(0));
}

TEST_F(TableViewSmokerTest, OneOwnerSizesAndHearsAllItsTables) {
  std::string touched;
  // In m_list the first row is 200 high and the others 50, so a covers 100 to 300 and b 50 to 100:
  // taps at 150 and 75 hit them. In m_tabs x 500 falls into the third 200, which is z.
  ui->cellSizeForTable = [&](CellTable& table, int idx) {
    return &table == ui->m_tabs.get().get() ? Size{200, 100} : Size{600, idx == 0 ? 200.0 : 50.0};
  };
  ui->tableCellTouched = [&](CellTable& table, Node& cell) {
    touched += table.getName() + ":" + dynamic_cast<NotedCell&>(cell).entry + " ";
  };
  TableViewSmoker::refreshTableView(*ui, "m_list", Value::list({"a", "b", "c"}));
  TableViewSmoker::refreshTableView(*ui, "m_tabs", Value::list({"x", "y", "z"}));
  tap({300, 150});
  tap({300, 75});
  tap({500, 450});
  EXPECT_EQ(touched, "m_list:a m_list:b m_tabs:z ");
}

TEST_F(TableViewSmokerTest, TheGapAboveAPulledListIsNoCell) {
  int touches = 0;
  ui->tableCellTouched = [&](CellTable&, Node&) { ++touches; };
  TableViewSmoker::refreshTableView(*ui, "m_list", Value::list({"a", "b", "c", "d", "e"}));
  // Five cells make 500 in a view of 300, so the list rests at -200 when its top is shown. Pulled
  // to -260 its upper edge is at 240, and the tap at 270 falls into the gap.
  ui->m_list->setContentOffset(ui->m_list->minContainerOffset() - Point{0, 60});
  tap({300, 270});
  EXPECT_EQ(touches, 0);
}

TEST_F(TableViewSmokerTest, NodesThatOutliveTheirLayoutDoNothing) {
  bool pressed = false;
  ui->on("onBtnClick", [&] { pressed = true; });
  ui->cellSizeForTable = [](CellTable&, int) { return Size{600, 50}; };
  const Ref<ControlButton> button = ui->m_btn;
  const Ref<CellTable> table = ui->m_list;
  table->setList(Value::list({"a"}));
  // The Refs above and the scene keep button and table alive, but the handlers belonged to the
  // screen. A press must do nothing now, and the table must still fill without asking the screen
  // for sizes.
  ui.reset();
  button->send(ControlEvent::TouchUpInside);
  table->setList(Value::list({"a", "b"}));
  EXPECT_FALSE(pressed);
  EXPECT_TRUE(table->cellAtIndex(1));
}

}  // namespace
}  // namespace kingdom
