/*
 * Tests the group purchase screen through a whole period: buying, settling and asking for the next
 * one. The fixture sets the packs, clock and layout, then opens the screen; tell answers its
 * request with the player's own points and, if wanted, a list of purchases. Buying is possible
 * only while the latest answer is current, so payments, refusals and the clock all switch the two
 * buttons.
 */
#include "GameFixture.h"
#include "game/controller/ActivityController.h"
#include "value/Json.h"

namespace kingdom {
namespace {

class GroupBuyViewTest : public GameTest {
 protected:
  GroupBuyViewTest() {
    game.data = json(R"({
      "texts": {"151945": "{0} bought {1}", "105514": "Nobody yet", "151984": " left", "151985": "Settling"},
      "activities": {"57133": {"id": "57133", "endTime": 5000}},
      "packs": [{"id": "one", "type": "3", "bought": "1"}, {"id": "five", "type": "3", "bought": "1"}]
    })");
    fire("onPush_insertNewLibao", game.data["packs"].copy());
    game.clocks.set(1000);
    place("ActivityView_57133_new", "m_infoList", {0, 100}, {640, 500});
    place("ActivityView_57133_new", "m_contentView", {0, 0}, {640, 300});
    for (const char* node : {"m_cellBg", "m_reawrdListNode", "m_rewardContainer", "m_itemBaseNode"})
      layouts["ActivityView_57133_new"].places[node].parent = "m_contentView";
    place("ActivityView_57133_new", "m_cellBg", {0, 240}, {640, 50});
    place("ActivityView_57133_new", "m_reawrdListNode", {0, 20}, {640, 200});
    place("ActivityView_57133_new", "m_noteListView", {0, 100}, {640, 500});
    layouts["ActivityView_57133_new"].places["m_noteListView"].parent = "m_noteBaseListView";
    // The product turns x into a double, since braces do not allow an int variable to be narrowed
    // into one.
    for (const auto& [node, x] : {std::pair{"m_buyGold1", 20}, {"m_buyGold2", 340}})
      place("ActivityView_57133_new", node, {x * 1.0, 10}, {280, 60});
    ActivityController::openActUI("57133");
  }
  // Times in the answer are in milliseconds while the clock counts seconds: at 1000, a cTime of
  // 1060000 leaves one minute for buying, and settling lasts until 1100.
  void tell(std::int64_t own, const char* more = "") {
    reply("groupbuys.info", json(R"({"sTime": 1, "cTime": 1060000, "eTime": 1100000, "totalBuy": 7, "canBuy": "1",
      "buyMax": 6, "userPoint": )" +
                                 std::to_string(own) + R"(, "exchangeArr": [
        {"exchangeId": "one", "exchangePoint": 1, "dollar": "1"}, {"exchangeId": "five", "exchangePoint": 5, "dollar": "4"}],
      "rewardArr": [{"level": 5, "reward": [{"type": 5, "value": 10}]}, {"level": 10, "reward": [{"type": 5, "value": 30}]},
                    {"level": 20, "reward": [{"type": 5, "value": 70}]}], "buyArr": [)" +
                                 more + "]}"));
  }
  // Gives "1" for the small pack and "5" for the large one if its button is enabled, so "15" means
  // both.
  std::string buttons() {
    return std::string(player.isEnabled("m_buyGold1") ? "1" : "") + (player.isEnabled("m_buyGold2") ? "5" : "");
  }
};

TEST_F(GroupBuyViewTest, SharesAreSoldAgainButNotBetweenAPaymentAndTheNextAnswer) {
  EXPECT_EQ(buttons(), "");
  tell(1);
  // The limit is 6: with 1 point the large pack just fits, 1 + 5 = 6. With 5 points only the small
  // one does.
  EXPECT_EQ(buttons(), "15");
  player.tap("m_buyGold2");
  EXPECT_EQ(asked("LuaController", "callPayment"), json(R"(["five"])"));
  EXPECT_EQ(buttons(), "");
  // The payment alone does not bring the buttons back; they wait for new figures.
  player.tick(1);  // it is paid
  EXPECT_EQ(buttons(), "");
  tell(6);
  EXPECT_EQ(buttons(), "") << "the player has as many as allowed";

  game.notifications.post("MSG_PAY_FAILED");
  tell(5);
  EXPECT_EQ(buttons(), "1");
  game.notifications.post("MSG_PAY_FAILED");
  refuse("groupbuys.info", "E1");
  EXPECT_EQ(buttons(), "") << "the figures may be old";
}

TEST_F(GroupBuyViewTest, ThePeriodSettlesAndIsAskedForAgainWhenItIsOver) {
  tell(0);
  EXPECT_EQ(player.text("m_timeLbl"), "00:01:00 left");
  player.tick(61);
  EXPECT_EQ(player.text("m_timeLbl"), "Settling");
  player.tap("m_buyGold1");
  EXPECT_EQ(game.hints, std::vector<std::string>{"Settling"});
  const std::size_t before = game.server.sent.size();
  // The clock reaches 1106, past the end at 1100, and one request goes out. As the answer still
  // tells of the old period, another follows within the next 15 seconds.
  player.tick(45);
  EXPECT_EQ(game.server.sent.size(), before + 1);
  tell(0);  // still the old one
  EXPECT_EQ(buttons(), "");
  player.tick(15);
  EXPECT_EQ(game.server.sent.size(), before + 2);
  openWindow("game.sample.SampleMainView");
  // The activity itself ends at 5000. The sample window lies in front and must be the one that
  // remains.
  game.clocks.set(5001);
  tell(0);
  player.tick(1);
  EXPECT_EQ(game.popups.size(), 1u) << "the event's own screen closes, not the one in front";
}

TEST_F(GroupBuyViewTest, NothingIsSoldBeforeThePeriodBegins) {
  // The period starts at 1 millisecond, so at 0 it is still to come and one second later it has
  // begun.
  game.clocks.set(0);
  tell(0);
  EXPECT_EQ(buttons(), "");
  player.tick(1);
  EXPECT_EQ(buttons(), "15");
}

TEST_F(GroupBuyViewTest, TheLatestPurchaseLeadsToAllOfThem) {
  tell(0);
  EXPECT_EQ(player.text("m_noteLbl"), "Nobody yet");
  game.notifications.post("MSG_PAY_FAILED");
  // Bob's time is the later one, so he is shown although Ann comes first in the list.
  tell(0, R"({"name": "Ann", "point": 1, "time": 1}, {"name": "Bob", "point": 5, "time": 2})");
  EXPECT_EQ(player.text("m_noteLbl"), "Bob bought 5");
  player.tap("m_cellBg");
  EXPECT_TRUE(player.sees("Ann bought 1"));
  player.tap("m_arrowBtn");
  EXPECT_FALSE(player.sees("Ann bought 1"));
}

TEST_F(GroupBuyViewTest, AnotherChestShowsItsRewards) {
  tell(0);
  // 7 shares are sold, between levels 5 and 10, so the chest for level 10 is shown with 30. The
  // next one holds 70, hence +40.
  EXPECT_TRUE(player.sees("X30"));
  EXPECT_TRUE(player.sees("+40"));
  player.drag("m_reawrdListNode", {-300, 0});
  player.tick(1);
  EXPECT_TRUE(player.sees("X70"));
  // A drag up or down must not change the chest.
  player.drag("m_reawrdListNode", {0, 60});
  EXPECT_TRUE(player.sees("X70"));
}

}  // namespace
}  // namespace kingdom
