/*
 * Tests the window that rewards a player for points paid during an event: which tier it presents,
 * how its chests and rewards are reached, and how it ends with the event. open sends the event's
 * news first and then asks for the window, since the window shows what the news brought. The world
 * starts at 1000 seconds, and an event ends at 1060 unless a test says otherwise.
 */
#include "GameFixture.h"
#include "engine/TableView.h"
#include "value/Json.h"

namespace kingdom {
namespace {

class RepayViewTest : public GameTest {
 protected:
  RepayViewTest() {
    game.data = json(R"({"texts": {"133248": "{0} more", "133265": "All done", "101017": "!", "101101": "Top up",
                                   "180087": "For {0}", "107504": "Got"}})");
    game.clocks.set(1000);
    place("Lua_RepayView", "m_stepList", {0, 700}, {300, 135});
    place("Lua_RepayRewardCell", "m_buyBtn", {350, -60}, {120, 50});
    place("Lua_RepayView", "m_rewardListNode", {0, 100}, {640, 200});
  }
  void open(std::int64_t points, std::int64_t end = 1060) {
    Value tiers = Value::list();
    for (const int point : {100, 200, 400, 1000, 2000, 5000})
      tiers.add({{"point", point}, {"rewards", json(R"([{"type": 7, "itemid": "11", "count": 3}])")}});
    fire("onFireRepayEvent", {{"repayRewards", tiers}, {"endTime", end}, {"newPayPoint", points}}, "news");
    fire("onFireRepayEvent", {}, "RepayViewCreate");
  }
  // Expects the table to be the first child of its place; the cast to a reference throws if it is
  // something else.
  TableView& list(const char* place) { return dynamic_cast<TableView&>(*player.find(place)->getChildren().front()); }
  // Chests are 100 wide, so an offset of -100 means that the second one, number 1, is first in
  // view.
  double firstChest() { return -list("m_stepList").getContentOffset().x / 100; }
};

TEST_F(RepayViewTest, TheNextTierStandsInFront) {
  const struct {
    std::int64_t points;
    const char* missing;
    double chest;  ///< the first on the bar
  } cases[] = {{0, "100 more\n!", 0}, {200, "200 more\n!", 0}, {400, "600 more\n!", 1}, {9000, "All done\n!", 3}};
  // The bar is 300 wide and shows three chests. With 400 points the next tier is 1000, number 3,
  // so the bar starts at 1 and has it last; with all six reached it stops at 3.
  for (const auto& [points, missing, chest] : cases) {
    open(points);
    EXPECT_EQ(player.text("m_shouldBuyLabel"), missing);
    EXPECT_EQ(firstChest(), chest) << points;
  }
}

TEST_F(RepayViewTest, ChestsLeadToTheirRewards) {
  open(150);
  EXPECT_TRUE(player.sees("For 200"));
  EXPECT_FALSE(player.sees("For 100"));
  EXPECT_NEAR(player.find("m_progress#2")->getScaleX(), 50.0 / 18, 1e-9);
  player.tap("100");
  EXPECT_TRUE(player.sees("Got"));
  player.tap("200");
  player.tap("Top up");
  EXPECT_EQ(game.popups.size(), 0u);
  EXPECT_EQ(asked("LuaController", "openPopViewInLua")[0]["name"], Value("GoldExchangeView_NEW"));
}

TEST_F(RepayViewTest, ItClosesWithTheEvent) {
  open(0, 1000);
  EXPECT_EQ(game.popups.size(), 0u);
  EXPECT_EQ(posted("MSG_REPAY_INFO_INIT").size(), 2u) << "its icon goes with the tap";
  // This event has two seconds left, so the window does open. The count is taken after that, and
  // the three ticked seconds must add exactly one message.
  open(0, 1002);
  const std::size_t before = posted("MSG_REPAY_INFO_INIT").items().size();
  player.tick(3);
  EXPECT_EQ(game.popups.size(), 0u);
  EXPECT_EQ(posted("MSG_REPAY_INFO_INIT").items().size(), before + 1);
}

}  // namespace
}  // namespace kingdom
