#include "GameFixture.h"
#include "engine/Action.h"
#include "game/utility/TableViewCircle.h"
#include "game/utility/TableViewMultiCol.h"

namespace kingdom {
namespace {

class TableViewsTest : public GameTest {
 protected:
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
  list->setContentOffset(list->getContentOffset() + Point{0, 200});
  EXPECT_EQ(take(), "r2r3");
  const Point kept = list->getContentOffset();
  list->resetListByNumChange(10);
  EXPECT_EQ(list->getContentOffset(), kept);
  list->reArrangeCell(12);
  EXPECT_EQ(list->getContentOffset(), kept - (Point{0, 200}));
  EXPECT_TRUE(list->cellAtIndex(2));
  list->resetListByNumChange(5);
  EXPECT_EQ(list->getContentOffset(), list->minContainerOffset());
  list->setContentOffset({0, -5000});
  list->checkOffsetRange();
  EXPECT_EQ(list->getContentOffset(), list->minContainerOffset());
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
  EXPECT_EQ(problem(), "cellSize is nil");
  incomplete.refreshFunc = nullptr;
  EXPECT_EQ(problem(), "refreshFunc is nil");
  incomplete.createFunc = nullptr;
  EXPECT_EQ(problem(), "createFunc is nil");
}

TEST_F(TableViewsTest, AListScrollsOnAfterACellHasFailed) {
  auto failing = params(Direction::Vertical, {100, 200}, {100, 100}, 10);
  bool fails = true;
  failing.refreshFunc = [&](TableViewCell&, int) {
    if (std::exchange(fails, false)) throw Error("no such hero");
  };
  const auto list = engine.scene().add(make<TableViewExt>(failing));
  EXPECT_THROW(list->setContentOffset({0, -600}), Error);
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
                       if (index >= 7) return nullptr;
                       auto grid = grids.dequeueGrid();
                       if (!grid) {
                         grid = make<TableViewCell>();
                         grid->setTag(made++);
                       }
                       log += std::to_string(grid->getTag());
                       return grid;
                     }});
  list->reloadData();
  EXPECT_EQ(take(), "012");
  const auto cell = list->getContainer()->getChildren().front();
  EXPECT_EQ(cell->getChildren()[2]->getPosition(), (Point{200, 0}));
  list->setContentOffset({0, 0});
  EXPECT_EQ(take(), "0");
  EXPECT_EQ(list->getContainer()->getChildren().front()->getChildren().size(), 1u);
}

class CarouselTest : public TableViewsTest {
 protected:
  Ref<TableViewCircle> show(Direction direction, int count) {
    TableViewCircle::Events events;
    events.cellMoveEvent = [this](const Ref<TableViewCell>&, int item) { seen += std::to_string(item); };
    events.cellTouchedEvent = [this](const Ref<TableViewCell>&, int item) { seen += "t" + std::to_string(item); };
    return engine.scene().add(
        make<TableViewCircle>(params(direction, {100, 100}, {100, 100}, count), std::move(events)));
  }
  std::string seen;
};

TEST_F(CarouselTest, GoesAroundBothEnds) {
  for (const auto direction : {Direction::Horizontal, Direction::Vertical}) {
    seen.clear();
    const auto carousel = show(direction, 3);
    const bool across = direction == Direction::Horizontal;
    const auto by = [&](double way) {
      swipe({50, 50}, across ? Point{way, 0} : Point{0, -way});
      engine.run(0.5);
    };
    EXPECT_EQ(carousel->getContentOffset(), across ? (Point{-100, 0}) : (Point{0, -300}));
    by(-30);
    by(-30);
    by(-30);  // past the last
    by(-15);  // not far enough
    by(30);   // back past the first
    swipe({50, 50}, {3, 3});
    EXPECT_EQ(seen, "012002t2") << across;
    carousel->removeFromParent();
  }
}

TEST_F(CarouselTest, MovesByCallsAndRestsWhileSettling) {
  const auto carousel = show(Direction::Horizontal, 3);
  carousel->moveNextCell(2, true);
  carousel->moveNextCell(-1);
  swipe({50, 50}, {-40, 0});  // not taken
  engine.run(1);
  EXPECT_EQ(seen, "022");
  carousel->setTableTouchEnabled(false);
  swipe({50, 50}, {-40, 0});
  engine.run(1);
  EXPECT_EQ(seen, "022");
  carousel->resetListByNumChange(1);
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
