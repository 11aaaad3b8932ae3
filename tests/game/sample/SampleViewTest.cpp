/*
 * Opens windows by name, taps and drags in them, and checks visibility, child counts, sizes and
 * printed errors on the nodes found there. The fixture sets only the table's area and the cell's
 * size; each test opens the window itself, so it can first change layouts, stored names or game
 * data. The window is kept in a field because the helpers look nodes up in it, so they may be used
 * only after a successful opening.
 */
#include "Editor/CCBReaderLoad.h"
#include "Editor/TableViewSmoker.h"
#include "GameFixture.h"
#include "screen/screens.h"

namespace kingdom {
namespace {

class SampleViewTest : public GameTest {
 protected:
  SampleViewTest() {
    // The table is 400 high and a cell 100, so about four rows fit: row 0 has a cell at the start
    // and row 9 has none.
    place("SampleSubView", "m_pTableView6", {20, 400}, {600, 400});
    layouts["SampleSubCell"].size = Size{600, 100};
  }
  bool isShown(std::string_view name) { return view->find(name)->isVisible(); }
  std::size_t particles(std::string_view name) { return view->find(name)->getChildren().size(); }

  Ref<PopupView> view;
};

TEST_F(SampleViewTest, ListsScrollAndKeepTheirCells) {
  view = openWindow("game.sample.SampleSubView");
  ASSERT_TRUE(view);
  const auto table = std::dynamic_pointer_cast<CellTable>(view->find("m_pTableView6"));
  ASSERT_TRUE(table);
  EXPECT_TRUE(table->cellAtIndex(0));
  EXPECT_FALSE(table->cellAtIndex(9));
  EXPECT_EQ(player.text("m_pLabelTTF2"), "1");
  // Ten rows of 100 make 1000, of which 400 are in view, so a drag of 600 reaches the last row.
  player.drag("m_pTableView6", {0, 600});
  engine.run(1);
  EXPECT_TRUE(table->cellAtIndex(9));
  player.tap("m_pControlButton8");
  EXPECT_FALSE(table->isTouchEnabled());
}

TEST_F(SampleViewTest, CellsHaveTheSizeOfTheirStoredLayout) {
  // The stored name sends the cell to UI_7, whose height of 50 replaces 100: ten rows then give
  // 500 instead of 1000.
  storedLayoutNames()["SampleSubCell.ccbi"] = "UI_7.ccbi";
  layouts["UI_7"].size = Size{600, 50};
  view = openWindow("game.sample.SampleSubView");
  // Cleared before the assertions, since a failing ASSERT leaves the test at once and the names
  // would stay for later tests.
  storedLayoutNames().clear();
  ASSERT_TRUE(view);
  const auto table = std::dynamic_pointer_cast<CellTable>(view->find("m_pTableView6"));
  ASSERT_TRUE(table);
  EXPECT_EQ(table->getScrollSize(), (Size{600, 500}));
}

TEST_F(SampleViewTest, GroupsSwitchWithoutStartingLoopsAgain) {
  view = openWindow("game.sample.SampleSubView");
  player.tap("m_pControlButton13");
  EXPECT_TRUE(isShown("m_pParticle9") && isShown("m_pParticle10") && isShown("m_pParticle11"));
  player.tap("m_pControlButton14");
  EXPECT_TRUE(!isShown("m_pParticle9") && isShown("m_pParticle10") && isShown("m_pParticle11"));
  player.tap("m_pControlButton15");
  EXPECT_TRUE(!isShown("m_pParticle10") && isShown("m_pParticle11"));
  // Particle 11 was in the group of all three taps, yet it has one child: showing it again must
  // not add another.
  EXPECT_EQ(particles("m_pParticle11"), 1u);
  EXPECT_EQ(particles("m_pParticle12"), 1u);
  engine.run(5);
  EXPECT_EQ(particles("m_pParticle12"), 0u);
  player.tap("m_closeBtn");
  EXPECT_EQ(game.popups.size(), 0u);
}

TEST_F(SampleViewTest, TabletsGetTheirOwnSizeAndFailuresGetNoScreen) {
  game.data.set("tablet", true);
  EXPECT_EQ(openWindow("game.sample.SampleSubView")->getScale(), 2.4);
  layouts["SampleSubView"].fails = true;
  EXPECT_FALSE(openWindow("game.sample.SampleSubView"));
  EXPECT_NE(printedText.find("SampleSubView loadccb error"), std::string::npos);
  // Loading must work again here, so that the next failure comes from the refusal of the view and
  // prints its own message.
  layouts["SampleSubView"].fails = false;
  game.data.set("refuseViews", true);
  EXPECT_FALSE(openWindow("game.sample.SampleSubView"));
  EXPECT_NE(printedText.find("SampleSubView init error"), std::string::npos);
}

}  // namespace
}  // namespace kingdom
