/*
 * Tests the game of breaking eggs, in which the server pushes a board and the popup answers with
 * numbered triggers. The constructor opens the popup, lay() delivers a board as a push, and
 * triggers() reads and empties what was sent. Trigger 42 asks how things stand, 43 breaks an egg
 * and 41 orders new ones.
 */
#include "GameFixture.h"

namespace kingdom {
namespace {

class ActivityEggViewTest : public GameTest {
 protected:
  ActivityEggViewTest() {
    place("ActivityEggView", "m_listNode", {0, 100}, {538, 400});
    place("ActivityShowCellModel", "m_touchNode", {-40, -40}, {80, 80});
    game.data.set("activities", json(R"({"57127": {"id": "57127", "type": 29, "story": "Break them"}})"));
    game.data.set("groups", json(R"({"lucky_egg": {"1": {"icon": "white"}, "2": {"icon": "gold"}}})"));
    fire("open_ActivityViewPlus", {{"id", "57127"}});
  }
  void lay(const char* board) { layer->onPushBaseEvent("push.server.action", {{"type", 14}, {"params", json(board)}}); }
  /// The kinds of the triggers sent since the last time.
  std::vector<std::int64_t> triggers() {
    std::vector<std::int64_t> types;
    for (const auto& command : std::exchange(game.server.sent, {})) types.push_back(command.params["type"].integer());
    return types;
  }
};

TEST_F(ActivityEggViewTest, EggsAreBrokenWhereTheyLieAndNewOnesHaveTheirPrice) {
  EXPECT_TRUE(player.find("Break them"));
  EXPECT_EQ(triggers(), std::vector<std::int64_t>{42});
  // Entry 0 is already received, so the touch nodes after the popup's own stand for entries 1 to
  // 5. That is why #6 sends index 5.
  lay(R"({"quality_list": [1, 2, 1, 2, 1, 2], "receive_list": [0], "free_num": 1, "need_gold": 1500})");
  EXPECT_EQ(player.text("m_btn"), "102324:1");
  player.tap("m_touchNode#6");  // the first is the popup's
  EXPECT_EQ(game.server.sent.front().params["index"], 5);
  EXPECT_EQ(triggers(), (std::vector<std::int64_t>{43, 42}));

  // One free turn is left, so the order goes out without a question.
  player.tap("m_btn");
  EXPECT_EQ(triggers(), std::vector<std::int64_t>{41});
  game.clocks.setServer(1000);
  openPanel("game.sample.SampleMainView");
  // The board arrives while the popup is covered. The free turn comes at 1060 seconds and the
  // clock stands at 1000, hence the minute beside the price.
  lay(R"({"quality_list": [2], "need_gold": 1500, "free_time": 1060000})");
  game.popups.removeLast();
  EXPECT_THROW(player.find("m_touchNode#3"), Error) << "one egg is left, also when another screen covered it";
  EXPECT_EQ(player.text("m_btn"), "1,500\n00:01:00");
}

TEST_F(ActivityEggViewTest, NewEggsArePaidForOnce) {
  game.data.set("player", {{"gold", 100}});
  lay(R"({"quality_list": [1], "need_gold": 150})");
  // Drops the question sent on opening, so that the lists below begin with the purchase.
  triggers();
  player.tap("m_btn");
  EXPECT_EQ(question(), "175429(150)");
  game.dialogs.answer(true);
  // With 100 gold for a price of 150, a yes leads to the offer to buy gold, and no order is sent.
  EXPECT_TRUE(asked("YesNoDialog", "gotoPayTips"));
  Value(game.data["player"]).set("gold", 500);
  player.tap("m_btn");
  game.dialogs.answer(true);
  // The first order is still unanswered, so this tap opens no question and sends nothing.
  player.tap("m_btn");
  EXPECT_EQ(game.dialogs.size(), 0u);
  EXPECT_EQ(triggers(), std::vector<std::int64_t>{41});
  player.tick(16);
  EXPECT_EQ(triggers(), std::vector<std::int64_t>{42}) << "no answer: how do things stand?";
}

}  // namespace
}  // namespace kingdom
