/*
 * Tests the turntable for VIP players: the text in which its prizes are shared, the window that
 * turns it and the window that shows a shared one. In the fixture, open gives the state with the
 * plates won so far, and answer reports one more. After a tap the button stays shut until the
 * outcome is known, from the answer or, when that is missing, from a fresh state. An answer that
 * comes late still pays out the prize.
 */
#include "GameFixture.h"
#include "engine/Sprite.h"
#include "game/generalTreasureBox/vipTreasureBox.h"
#include "screen/game.h"

namespace kingdom {
namespace {

TEST(TurntableTest, SharedPrizesMayBeAnything) {
  const std::string shared = "71X5X0|72X1X1";
  EXPECT_EQ(sharedText(readSharedPrizes(shared)), shared);
  // A part needs exactly three fields, with an id and a number above zero, so 71X5, 72X1X1X1,
  // 71X0X1 and -1X2X0 are dropped. A third field that is no number reads as 0, which turns 73X2Xno
  // into 73X2X0.
  EXPECT_EQ(sharedText(readSharedPrizes("71X5X0|x|71X5|71X0X1|-1X2X0||72X1X1X1|73X2Xno")), "71X5X0|73X2X0");
  std::string many;
  for (int i = 0; i < 20; ++i) many += "71X1X0|";
  EXPECT_EQ(readSharedPrizes(many).size(), 12u);
}

struct Source : PopupView {
  void build() override { init(); }
};
const StandInScreen<Source> ticketSource{"game.CommonPopup.ItemGetMethodView"};

/// The second turn costs 2 tickets, the third 4; the player has 3.
class VipTreasureBoxViewTest : public GameTest {
 protected:
  VipTreasureBoxViewTest() {
    game.data = json(R"({
      "rows": {"71": {"name": "Scroll", "icon": "scroll"}, "79": {"name": "Ticket", "icon": "ticket"}},
      "items": {"71": {"count": 0}, "79": {"count": 3}},
      "player": {"vipEndTime": 1700009999, "tomorrow_time": 1700000090}})");
    place("VipTreasureBoxView", "m_nodeReward", {0, 800}, {600, 100});
    place("VipTreasureBoxView", "m_buttomNode", {0, 0}, {600, 10});
  }
  void open(const char* won, const char* free = "0", int playerVip = 4) {
    fire("open_VipTreasureBoxView", {{"vipLevel", playerVip}, {"vipIndex", 2}});
    EXPECT_EQ(lastSent(), json(R"({"vip": 2})"));
    Value info = json(R"({"addingTime": 9, "show_list": [{"name": "Bo", "itemid": "71", "itemnum": "2"}],
        "box_vip_list": [{"table_info": {"deplete": "79", "deplete_num": "2;4;6;8;10;12;14;16;18;20;22", "vip": "4",
                          "item": "71;71;71;71;71;71;71;71;71;71;71;71", "item_num": "1;2;3;4;5;6;7;8;9;10;11;12"}}]})");
    // The list won holds plate indexes from zero, each followed by a comma. While free is "0" the
    // turn costs nothing, which is why twelve plates need only eleven prices.
    Value(info["box_vip_list"][0]).set("itemidlist", won).set("free", free);
    reply("vip.box.turntable.ui", info.set("vip_now_level", playerVip));
  }
  void answer(const char* index) {
    reply("vip.box.turntable.reward",
          json(R"({"item": "71", "num": "7", "show_list": {"name": "Ann", "itemid": "71", "itemnum": "7"}})")
              .set("index", index));
  }
  std::int64_t scrolls() { return game.data["items"]["71"]["count"].integer(); }
};

TEST_F(VipTreasureBoxViewTest, TheLightStopsAtWhatWasWon) {
  open("0,11,");
  player.tap("m_btnCost");
  // The index counts from zero and the nodes from one, so 6 leads to m_node7 and m_hasGotSign7.
  answer("6");
  EXPECT_EQ(scrolls(), 7);
  EXPECT_EQ(asked("GlobalData", "setVipBoxFree"), json("[false]"));
  engine.run(6.1);
  EXPECT_EQ(player.find("m_nodeLight")->getPosition(), player.find("m_node7")->getPosition());
  engine.run(0.4);
  EXPECT_TRUE(player.sees("m_hasGotSign7"));
  EXPECT_EQ(asked("PortActController", "flyReward")[0][0], json(R"({"type": "7", "value": {"id": "71", "num": "7"}})"));
  EXPECT_TRUE(player.sees("164539(Ann, Scroll X7)"));
  EXPECT_FALSE(player.isEnabled("m_btnCost"));
  engine.run(3);
  EXPECT_TRUE(player.isEnabled("m_btnCost"));
  // Plates 0, 11 and 6 are won now, and three wins lead to the third price, 6.
  EXPECT_EQ(player.text("m_costGoldTxt"), "3/6");
}

TEST_F(VipTreasureBoxViewTest, EachTurnCostsMore) {
  const struct {
    const char* won;
    const char* free;
    int vip;
    const char* text;
    bool canTurn;
  } cases[] = {{"", "0", 4, "164536", true},  {"5,", "1", 4, "3/2", true},
               {"5,6,", "1", 4, "3/4", true}, {"0,1,2,3,4,5,6,7,8,9,10,11,", "1", 4, "164540", false},
               {"", "0", 5, "164595", false}, {"", "0", 3, "164594", false}};
  // One win leads to the first price, 2, and two wins to the second, 4; the button stays in view
  // even when 3 tickets are too few. The table is for level 4, and both a higher and a lower level
  // are shut out, each with its own text.
  for (const auto& [won, free, vip, text, canTurn] : cases) {
    open(won, free, vip);
    EXPECT_EQ(player.text("m_costGoldTxt"), text);
    EXPECT_EQ(player.sees("m_btnCost"), canTurn) << text;
    closeTopPopup();
  }
  open("5,6,", "1");
  player.tap("m_btnCost");
  EXPECT_EQ(game.popups.size(), 2u) << "it tells where to get tickets";
  // The last request is still the one from open, so no turn was sent with 3 tickets against a
  // price of 4.
  EXPECT_EQ(lastSent(), json(R"({"vip": 2})"));
}

TEST_F(VipTreasureBoxViewTest, WithTheLastPrizeLeftThereIsNothingToWaitFor) {
  open("0,1,2,3,4,5,6,7,8,9,10,", "0");
  player.tap("m_btnCost");
  answer("11");
  // With one plate left the light need not run: 0.3 seconds do, where a usual turn takes over six.
  engine.run(0.3);
  EXPECT_EQ(player.text("m_costGoldTxt"), "164540");
}

TEST_F(VipTreasureBoxViewTest, ALateAnswerStillBringsThePrize) {
  open("");
  player.tap("m_btnCost");
  engine.run(12);
  EXPECT_EQ(game.hints, std::vector<std::string>{"E100168"});
  EXPECT_FALSE(player.isEnabled("m_btnCost")) << "until it is known what has become of the turn";
  answer("3");
  EXPECT_TRUE(player.sees("m_hasGotSign4"));
  EXPECT_EQ(scrolls(), 7);
  EXPECT_FALSE(asked("PortActController", "flyReward").isNothing());
}

TEST_F(VipTreasureBoxViewTest, WhoGotNoAnswerLearnsWhatTheNextTurnCosts) {
  open("");
  player.tap("m_btnCost");
  player.tick(16);
  EXPECT_EQ(sent(), "vip.box.turntable.ui vip.box.turntable.reward vip.box.turntable.ui");
  EXPECT_FALSE(player.isEnabled("m_btnCost"));
  reply("vip.box.turntable.ui", json(R"({"vip_now_level": 4, "box_vip_list": [{"free": "1", "itemidlist": "3,",
    "table_info": {"deplete": "79", "deplete_num": "2;4", "vip": "4", "item": "71;71;71;71", "item_num": "1;2;3;4"}}]})"));
  EXPECT_TRUE(player.isEnabled("m_btnCost"));
  EXPECT_EQ(player.text("m_costGoldTxt"), "3/2");
  answer("3");
  EXPECT_EQ(scrolls(), 7);
  // Plate 3 is in the fresh list already and must count once; a second count would raise the price
  // to 4.
  EXPECT_EQ(player.text("m_costGoldTxt"), "3/2") << "that turn is known already";
}

TEST_F(VipTreasureBoxViewTest, WhoComesBackLearnsWhatATurnThatWasAnsweredLateHasChanged) {
  open("");
  player.tap("m_btnCost");
  game.popups.removeAll();
  open("");
  player.tick(16);
  EXPECT_FALSE(player.isEnabled("m_btnCost"));
  answer("3");
  // Of the three requests after the turn, the first is open's own; the others follow from the wait
  // of 16 seconds and from the late answer.
  EXPECT_EQ(sent(),
            "vip.box.turntable.ui vip.box.turntable.reward vip.box.turntable.ui vip.box.turntable.ui "
            "vip.box.turntable.ui");
}

TEST_F(VipTreasureBoxViewTest, NobodyTurnsAfterTheEndOfTheVipTime) {
  Value(game.data["player"]).set("vipEndTime", 1);
  open("");
  player.tap("m_btnCost");
  EXPECT_EQ(game.hints, std::vector<std::string>{"103053"});
}

TEST_F(VipTreasureBoxViewTest, WithANewDayThereMayBeNewTurns) {
  open("0,1,2,3,4,5,6,7,8,9,10,11,", "1");
  EXPECT_EQ(player.text("m_remainTime"), "164056(00:01:30)");
  // The leap passes two day ends, 1700000090 and 1700086490, yet one new request is enough.
  game.clocks.setWorld(1700000090 + 86400 + 5);  // the phone slept
  player.tick(1);
  EXPECT_EQ(sent(), "vip.box.turntable.ui vip.box.turntable.ui");
}

TEST_F(VipTreasureBoxViewTest, ASharedTurntableIsShownInAWindow) {
  place("VipTreasureBoxShareView", "m_touchNode", {100, 100}, {400, 500});
  fire("open_VipTreasureBoxShareView", {{"content", "71X5X0|71X6X1"}});
  EXPECT_FALSE(player.sees("m_hasGotSign1"));
  EXPECT_TRUE(player.sees("m_hasGotSign2"));
  EXPECT_EQ(player.text("m_numText2"), "6");
  // The point lies outside m_touchNode, which spans 100 to 500 across and 100 to 600 up, and a tap
  // there closes the window.
  player.tapAt({10, 10});
  EXPECT_EQ(game.popups.size(), 0u);
}

}  // namespace
}  // namespace kingdom
