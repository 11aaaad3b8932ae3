/*
 * Checks the list of knight ranks: how a rank unfolds into its titles, where a tap on a title
 * leads, and how the worn title is shown above the list. The fixture gives the layouts real sizes
 * and places, because taps and drags are aimed at positions on the screen. Tests change the game's
 * data between steps and expect the list to follow.
 */
#include "KnightFixture.h"
#include "engine/TableView.h"
#include "game/CommonPopup/Knight/KnightBigCell.h"

namespace kingdom {
namespace {

class KnightListTest : public KnightTest {
 protected:
  KnightListTest() {
    place("KnightListView_lua", "m_infoList", {0, 0}, {640, 500});
    place("KnightListView_lua", "m_touchNode", {0, 600}, {640, 100});
    auto& rank = layouts["KnightBigCell_lua"];
    rank.size = Size{640, 90};
    place("KnightBigCell_lua", "m_myTouchNode", {0, 0}, {640, 90});
    place("KnightBigCell_lua", "m_titleLabel", {20, 20}, {});
    place("KnightBigCell_lua", "m_listNode", {0, 0}, {640, 10});
    layouts["KnightListCell_lua"].size = Size{640, 210};
    place("KnightListCell_lua", "m_bgNode", {0, 0}, {640, 210});
    place("KnightListCell_lua", "m_mateNode", {320, 100}, {});
    for (const char* part : {"m_desBg", "m_desNameTxt", "m_desContenNode"})
      layouts["KnightListView_lua"].places[part].parent = "m_descNode";
  }
};

TEST_F(KnightListTest, RanksFoldOutTheirTitles) {
  EXPECT_EQ(KnightBigCell::sizeOf({.titles = {1, 2}}), (Size{640, 100}));
  // The rank's own 90 and two titles of 210 make 510.
  EXPECT_EQ(KnightBigCell::sizeOf({.titles = {1, 2}, .isOpen = true}), (Size{640, 510}));
  fire("open_KnightListView");
  EXPECT_TRUE(sees("Squire:Guardian"));
  EXPECT_FALSE(sees("Rock"));
  player.tap("Baron");
  EXPECT_TRUE(sees("Rock"));
  EXPECT_TRUE(sees("160520"));
  player.tap("Baron");
  EXPECT_FALSE(sees("Rock"));
  game.data.set("tutorial", true);
  game.popups.removeAll();
  fire("open_KnightListView");
  EXPECT_TRUE(sees("Guardian\""));
}

TEST_F(KnightListTest, ATitleOpensOrTellsWhatItWouldDo) {
  openPanel("game.CommonPopup.Knight.KnightListView", {{"rank", 2}});
  player.tap("Baron");
  // Title 602 is built, so its page opens as a second popup. Title 604 is not, so a tap on it
  // below merely shows its effects in a bubble, and the next tap takes that away without opening
  // another.
  player.tap("Rock");
  EXPECT_EQ(game.popups.size(), 2u);
  EXPECT_TRUE(sees("Of stone"));
  game.popups.removeLast();
  // Moves the list so that the last title comes within reach of a tap.
  player.drag("Rock", {0, 300});
  player.tap("Duke");
  EXPECT_EQ(game.popups.size(), 1u);
  EXPECT_TRUE(sees("Gold"));
  player.tap("Duke");
  EXPECT_FALSE(sees("Gold")) << "the tap only ends the bubble";
  EXPECT_EQ(game.popups.size(), 1u);
}

TEST_F(KnightListTest, TheWornTitleLeadsToItsPageAndCountsDown) {
  game.data.set("knightTitle", 603);
  // 90 seconds are shown as 00:01:30. Once they have passed the countdown disappears, yet the
  // title is still worn and a tap still leads to its page.
  Value(game.data["knightTitles"]["603"]).set("end", game.clocks.serverSeconds() + 90);
  fire("open_KnightListView");
  EXPECT_TRUE(sees("00:01:30"));
  player.tick(90);
  EXPECT_FALSE(sees("160515"));
  player.tap("m_touchNode");
  EXPECT_EQ(game.popups.size(), 2u);
  // The data changes while the page covers the list, so the list has to read it again when the
  // page goes.
  game.data.set("knightTitle", 0);
  game.popups.removeLast();
  EXPECT_TRUE(sees("160478"));
}

TEST_F(KnightListTest, TheGuideLeadsToTheFirstTitle) {
  fire("open_KnightListView");
  const auto view = std::dynamic_pointer_cast<PopupView>(player.front());
  // While the ranks are folded there is no title for the guide to point at, so a caller has to
  // expect null.
  EXPECT_EQ(view->getGuideNode("KL_First"), nullptr);
  player.tap("Squire");
  ASSERT_NE(view->getGuideNode("KL_First"), nullptr);
  player.tap("Guardian");
  EXPECT_EQ(posted("guide_index_change"), json(R"(["KL_First"])"));
}

}  // namespace
}  // namespace kingdom
