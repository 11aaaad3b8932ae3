/*
 * Drives list, grid and carousel views through a test engine and checks which cells they create,
 * refresh, place and report. The callbacks from params() write a trace into log, and take() reads
 * it and empties it for the next step. Offsets are those of the container: a vertical list shows
 * its first cell at the minimum offset, window height minus content height, and a larger y moves
 * on to later cells. CarouselTest reuses params() and collects the items shown and tapped in seen.
 */
#include "GameFixture.h"
#include "engine/Action.h"
#include "game/utility/TableViewCircle.h"
#include "game/utility/TableViewMultiCol.h"

namespace kingdom {
namespace {

class TableViewsTest : public GameTest {
 protected:
  // In the log "+3" means that cell 3 was created and "r3" that a cell was refreshed to show index
  // 3. The callbacks capture the fixture, so a list must not call them once the fixture is gone.
  TableViewExt::Params params(Direction direction, Size size, Size cellSize, int count) {
    TableViewExt::Params made;
    made.size = size;
    made.direction = direction;
    made.cellSize = cellSize;
    made.cellNum = count;
    made.createFunc = [this](int index) {
      log += "+" + std::to_string(index);
      return make<TableViewCell>();
    };
    made.refreshFunc = [this](TableViewCell&, int index) { log += "r" + std::to_string(index); };
    return made;
  }
  std::string take() { return std::exchange(log, {}); }
  // No frame runs between the three touches, so a view that settles after the finger lifts needs
  // an engine.run() afterwards.
  void swipe(Point from, Point way) {
    engine.touch(TouchPhase::Began, from);
    engine.touch(TouchPhase::Moved, from + way);
    engine.touch(TouchPhase::Ended, from + way);
  }

  std::string log;
};

TEST_F(TableViewsTest, NewCellsAreCreatedAndOldOnesRefreshed) {
  const auto list = engine.scene().add(make<TableViewExt>(params(Direction::Vertical, {100, 200}, {100, 100}, 10)));
  EXPECT_EQ(take(), "+0+1");
  // Ten cells of 100 in a window of 200 start at y = 200 - 1000 = -800. Moving to -600 brings
  // cells 2 and 3 into view, and they take over the cells of 0 and 1, which is why they are
  // refreshed and not created.
  list->setContentOffset(list->getContentOffset() + Point{0, 200});
  EXPECT_EQ(take(), "r2r3");
  const Point kept = list->getContentOffset();
  list->resetListByNumChange(10);
  EXPECT_EQ(list->getContentOffset(), kept);
  // Two more cells make the content 200 higher. The offset counts from the bottom, so it has to
  // drop from -600 to -800 for cell 2 to stay where the player sees it.
  list->reArrangeCell(12);
  EXPECT_EQ(list->getContentOffset(), kept - (Point{0, 200}));
  EXPECT_TRUE(list->cellAtIndex(2));
  list->resetListByNumChange(5);
  EXPECT_EQ(list->getContentOffset(), list->minContainerOffset());
  // Five cells give a minimum of 200 - 500 = -300. In the second point y = -100 is within range
  // and just x = -1 is not, yet the whole offset goes back to the minimum.
  for (const Point below : {Point{0, -5000}, Point{-1, -100}}) {
    list->setContentOffset(below);
    list->checkOffsetRange();
    EXPECT_EQ(list->getContentOffset(), list->minContainerOffset()) << "both axes at once";
  }
}

TEST_F(TableViewsTest, MissingFunctionsAreNamed) {
  auto incomplete = params(Direction::Vertical, {1, 1}, {1, 1}, 1);
  incomplete.cellSize.reset();
  const auto problem = [&] {
    try {
      TableViewExt list(incomplete);
    } catch (const Error& error) {
      return std::string(error.what());
    }
    return std::string();
  };
  // The functions are taken away from the last one checked to the first. Each message therefore
  // also proves that its check comes before those that would fail as well.
  EXPECT_EQ(problem(), "cellSize is nil");
  incomplete.refreshFunc = nullptr;
  EXPECT_EQ(problem(), "refreshFunc is nil");
  incomplete.createFunc = nullptr;
  EXPECT_EQ(problem(), "createFunc is nil");
}

TEST_F(TableViewsTest, AListScrollsOnAfterACellHasFailed) {
  auto failing = params(Direction::Vertical, {100, 200}, {100, 100}, 10);
  bool fails = true;
  // The first cells are created without a refresh, so the error waits for the first reused cell,
  // when the list moves to -600.
  failing.refreshFunc = [&](TableViewCell&, int) {
    if (std::exchange(fails, false)) throw Error("no such hero");
  };
  const auto list = engine.scene().add(make<TableViewExt>(failing));
  list->setContentOffset({0, -600});
  // The error is collected in errors and does not leave setContentOffset(). Taking it out also
  // empties the collection.
  EXPECT_EQ(std::exchange(errors, {}), std::vector<std::string>{"no such hero"});
  list->setContentOffset({0, -400});
  EXPECT_TRUE(list->cellAtIndex(4));
  EXPECT_TRUE(list->cellAtIndex(5));
}

TEST_F(TableViewsTest, GridsFillRowsAndComeBackOldestFirst) {
  const auto list = engine.scene().add(make<TableViewMultiCol>(Size{300, 100}));
  int made = 0;
  list->setDelegate({[](int) {
                       return Size{100, 100};
                     },
                     [] { return 3; }, [] { return 3; },
                     [&](TableViewMultiCol& grids, int index) -> Ref<TableViewCell> {
                       // Seven grids in rows of three leave one for the last row. Answering null
                       // before dequeueGrid() keeps a free grid from being taken for a place that
                       // stays empty.
                       if (index >= 7) return nullptr;
                       auto grid = grids.dequeueGrid();
                       if (!grid) {
                         grid = make<TableViewCell>();
                         // The tag numbers the grids in the order they were made, so the log tells
                         // which grid is used and not which index it shows.
                         grid->setTag(made++);
                       }
                       log += std::to_string(grid->getTag());
                       return grid;
                     }});
  list->reloadData();
  EXPECT_EQ(take(), "012");
  const auto cell = list->getContainer()->getChildren().front();
  EXPECT_EQ(cell->getChildren()[2]->getPosition(), (Point{200, 0}));
  // The last row asks for indexes 6, 7 and 8. Index 6 gets the grid with tag 0, the oldest of the
  // free ones, and the other two get none, which leaves one child in the row.
  list->setContentOffset({0, 0});
  EXPECT_EQ(take(), "0");
  EXPECT_EQ(list->getContainer()->getChildren().front()->getChildren().size(), 1u);
}

TEST_F(TableViewsTest, ACellMayShortenTheListThatItStandsIn) {
  auto shrinking = params(Direction::Vertical, {100, 300}, {100, 100}, 10);
  shrinking.cellSizeFunc = [](TableView&, int) { return Size{100, 100}; };
  Ref<TableViewExt> list;
  Ref<Node> late;
  shrinking.refreshFunc = [&](TableViewCell& cell, int index) {
    // list is null until add() returns, which does no harm because the first cells are created and
    // not refreshed. reloadData() then refreshes them, and index 2 cuts the list from ten cells to
    // two in the middle of that pass. The test for 10 lets this happen once.
    if (index != 2 || list->getCellNum() != 10) return;
    late = refTo(cell);
    // A mark that the table would not choose as a place. If it is still there at the end, the
    // table let go of this cell after its callback and did not place it.
    late->setPosition(-1, -1);
    list->resetCellNum(2, false, false);
  };
  list = engine.scene().add(make<TableViewExt>(shrinking));
  list->reloadData();
  EXPECT_TRUE(list->cellAtIndex(0));
  EXPECT_TRUE(list->cellAtIndex(1));
  EXPECT_EQ(list->getContainer()->getChildren().size(), 2u);
  EXPECT_EQ(late->getPosition(), (Point{-1, -1})) << "never placed past the end";
}

TEST_F(TableViewsTest, ScrollsAreHeardOnceTheListStandsAndItsCellsAreThere) {
  auto heard = params(Direction::Vertical, {100, 200}, {100, 100}, 10);
  Ref<TableViewExt> list;
  int scrolls = 0;
  heard.touchFunc = [](TableViewCell&) {};
  heard.scrollFunc = [&] {
    ++scrolls;
    // list is assigned after add() has returned, so a scroll reported during construction would
    // fail here.
    ASSERT_TRUE(list);
    EXPECT_FALSE(list->getContainer()->getChildren().empty());
  };
  list = engine.scene().add(make<TableViewExt>(heard));
  EXPECT_EQ(scrolls, 0);
  list->setContentOffset({0, 0});
  list->reloadData();
  EXPECT_EQ(scrolls, 2);
}

TEST_F(TableViewsTest, AShownCellTakesNewData) {
  struct NamedCell : TableViewCell {
    void refresh(const std::string& name) { setName(name); }
  };
  auto named = params(Direction::Vertical, {100, 100}, {100, 100}, 3);
  named.createFunc = [](int) { return make<NamedCell>(); };
  const auto list = engine.scene().add(make<TableViewExt>(named));
  list->reloadCell<NamedCell>(0, "gold");
  // The window holds a single cell, so index 2 has none to refresh and the call must pass without
  // an error.
  list->reloadCell<NamedCell>(2, "out of view");
  EXPECT_EQ(list->cellAtIndex(0)->getName(), "gold");
}

TEST_F(TableViewsTest, TouchesOfAListAreThoseOfItsTable) {
  const auto list = engine.scene().add(make<TableViewExt>(params(Direction::Vertical, {100, 200}, {100, 100}, 10)));
  EXPECT_EQ(list->getContentSize(), (Size{100, 1000}));
  const Point start = list->getContentOffset();
  list->setTouchEnabled(false);
  swipe({50, 50}, {0, 60});
  EXPECT_EQ(list->getContentOffset(), start);
  list->setTouchEnabled(true);
  // The same drag now moves the list by its full length, from -800 to -740, before any frame has
  // run.
  swipe({50, 50}, {0, 60});
  EXPECT_EQ(list->getContentOffset(), start + (Point{0, 60}));
}

TEST_F(TableViewsTest, AGridTurnsAround) {
  const auto list = engine.scene().add(make<TableViewMultiCol>(Size{100, 100}));
  list->setDelegate({[](int) {
                       return Size{50, 20};
                     },
                     [] { return 2; }, [] { return 10; },
                     [](TableViewMultiCol&, int) { return make<TableViewCell>(); }});
  list->reloadData();
  // Two grids stand across and ten along the scrolling direction, so the height is 10 x 20 = 200.
  // Turned around, the ten run sideways for 10 x 50 = 500, and each column holds two, the first of
  // them on top at y = 20.
  EXPECT_EQ(list->getContentSize(), (Size{100, 200}));
  list->setDirection(Direction::Horizontal);
  EXPECT_EQ(list->getContentSize(), (Size{500, 100}));
  const auto column = list->getContainer()->getChildren().front();
  EXPECT_EQ(column->getChildren()[0]->getPosition(), (Point{0, 20}));
  EXPECT_EQ(column->getChildren()[1]->getPosition(), (Point{0, 0}));
}

class CarouselTest : public TableViewsTest {
 protected:
  // Showing a carousel already reports item 0, so seen begins with "0" before anything is swiped.
  Ref<TableViewCircle> show(Direction direction, int count) {
    TableViewCircle::Events events;
    events.cellMoveEvent = [this](const Ref<TableViewCell>&, int item) { seen += std::to_string(item); };
    events.cellTouchedEvent = [this](const Ref<TableViewCell>&, int item) { seen += "t" + std::to_string(item); };
    return engine.scene().add(
        make<TableViewCircle>(params(direction, {100, 100}, {100, 100}, count), std::move(events)));
  }
  std::string seen;
};

TEST_F(CarouselTest, SwipesOnAlsoFromAListOnItsPage) {
  const auto carousel = show(Direction::Horizontal, 3);
  int taps = 0;
  auto rows = params(Direction::Vertical, {100, 100}, {100, 50}, 9);
  rows.touchFunc = [&](TableViewCell&) { ++taps; };
  // Cell 0 stands for the last item, which makes cell 1 the page that is in view at first.
  carousel->cellAtIndex(1)->addChild(make<TableViewExt>(rows));
  swipe({50, 50}, {5, 5});
  EXPECT_EQ(taps, 1);
  swipe({90, 50}, {-60, 0});
  engine.run(1);
  EXPECT_EQ(carousel->getShownItem(), 1);
  EXPECT_EQ(taps, 1) << "the finger meant the page, not the row";
}

TEST_F(CarouselTest, GoesAroundBothEnds) {
  for (const auto direction : {Direction::Horizontal, Direction::Vertical}) {
    seen.clear();
    const auto carousel = show(direction, 3);
    const bool across = direction == Direction::Horizontal;
    const auto by = [&](double way) {
      // A negative way means forward. Vertical pages go forward with an upward swipe, hence the
      // turned sign.
      swipe({50, 50}, across ? Point{way, 0} : Point{0, -way});
      engine.run(0.5);
    };
    // Three items take five cells, with one more before the first and one after the last. Starting
    // one cell in gives x = -100 across, and y = 100 - 500 + 100 = -300 downwards.
    EXPECT_EQ(carousel->getContentOffset(), across ? (Point{-100, 0}) : (Point{0, -300}));
    by(-30);
    by(-30);
    by(-30);  // past the last
    by(-15);  // not far enough
    by(30);   // back past the first
    swipe({50, 50}, {3, 3});
    // Showing gives 0, two swipes give 1 and 2, the third goes around to 0, the swipe of 15 falls
    // back and reports 0 again, the way back gives 2, and the tap adds t2.
    EXPECT_EQ(seen, "012002t2") << across;
    carousel->removeFromParent();
  }
}

TEST_F(CarouselTest, MovesByCallsAndRestsWhileSettling) {
  const auto carousel = show(Direction::Horizontal, 3);
  carousel->moveNextCell(2, true);
  // Indexes go around, so -1 is item 2 of three and both calls report a 2. The carousel is still
  // moving when the next swipe comes, and that swipe must not add an item.
  carousel->moveNextCell(-1);
  swipe({50, 50}, {-40, 0});  // not taken
  engine.run(1);
  EXPECT_EQ(seen, "022");
  carousel->setTableTouchEnabled(false);
  swipe({50, 50}, {-40, 0});
  engine.run(1);
  EXPECT_EQ(seen, "022");
  carousel->resetListByNumChange(1);
  // A single item is reported twice while the list is rebuilt, before any frame has run.
  EXPECT_EQ(seen, "02200");
  carousel->moveNextCell(0);
  EXPECT_EQ(carousel->getCellNum(), 1);
}

TEST_F(CarouselTest, ATimerOnTheCarouselPagesOn) {
  TableViewCircle::Events events;
  events.cellMoveEvent = [this](const Ref<TableViewCell>& cell, int item) {
    seen += cell ? std::to_string(item) : "nothing";
  };
  const auto carousel = engine.scene().add(
      make<TableViewCircle>(params(Direction::Horizontal, {100, 100}, {100, 100}, 4), std::move(events)));
  int next = 0;
  // The timer is an action of the carousel itself, so turning a page must not stop the actions
  // that already run on it. next goes through 1, 2 and 3, one step in each round.
  carousel->runAction(repeatForever(sequence({delay(2), callFunc([&] { carousel->moveNextCell(++next); })})));
  for (int round = 0; round < 3; ++round) {
    engine.frame(2);
    engine.frame(0.5);  // one slow frame for the whole way
  }
  EXPECT_EQ(seen, "0123");
}

TEST_F(CarouselTest, MissingFunctionsAreNamed) {
  auto incomplete = params(Direction::Horizontal, {100, 100}, {100, 100}, 2);
  incomplete.createFunc = nullptr;
  EXPECT_THROW(make<TableViewCircle>(incomplete, TableViewCircle::Events{}), Error);
}

}  // namespace
}  // namespace kingdom
