/*
 * Checks the SVIP store at two depths: the rules for experience and opening in VipStoreController,
 * and whole purchases through the window. A purchase runs from a tap over the question to the
 * game's answer, and only that answer may take points and add experience, once. Between these
 * steps the tests post unrelated notices, close the window or let the day turn. What can be spent
 * is SVIPPoint less maxSpoint.
 */
#include "GameFixture.h"
#include "game/Vip/VipStoreController.h"
#include "game/controller/ToolController.h"
#include "value/Json.h"

namespace kingdom {
namespace {

class VipStoreTest : public GameTest {
 protected:
  VipStoreTest() {
    // 25000 points less the 5000 of maxSpoint leave 20000 to spend. In svip_shop_building, exp is
    // what one level takes and next_exp the running total: 100, then 100 + 200 = 300, then 300 +
    // 400 = 700. tomorrow_time is near enough for a tick of 602 to pass it.
    game.data = json(R"({
      "player": {"SVIPPoint": 25000, "svipShop_level": 1, "svipShop_exp": 90, "SVIPLevel": 10,
                 "tomorrow_time": 1700000600},
      "maxSpoint": 5000,
      "items": {"501": {"name": "Cake", "count": 0}, "502": {"name": "Bread", "count": 0}},
      "rows": {"501": {"name": "Cake", "description": "sweet"}, "502": {"name": "Bread"}},
      "groups": {"svip_shop_building": {
        "a": {"level": "1", "exp": "100", "next_exp": "100"},
        "b": {"level": "2", "exp": "200", "next_exp": "300"},
        "c": {"level": "3", "exp": "400", "next_exp": "700"}}},
      "shop": [
        {"id": "31", "item_id": "501", "sale_type": "13", "value1": 2000, "exp": 50, "svip_shop_level": "1",
         "buy_times_daily": 3},
        {"id": "32", "item_id": "502", "sale_type": "13", "value1": 10, "exp": 1, "svip_shop_level": "2"},
        {"id": "33", "item_id": "502", "sale_type": "13", "type2": 1, "onsale": 1, "value1": 90, "exp": 1,
         "buy_times": 1, "svip_shop_level": "1"}]
    })");
    layouts["Lua_VipStoreLineCell"].size = Size{640, 53};
    layouts["Lua_VipStoreBuffCell"].size = Size{640, 110};
    place("Lua_VipStoreBuffCell", "m_btnGet", {560, 55}, {100, 50});
    place("Lua_VipStoreView", "m_listNode", {0, 100}, {640, 500});
    place("Lua_VipStoreView", "m_baseTequanNode", {300, 800}, {50, 30});
  }
  void open() {
    openPanel("game.Vip.VipStoreView");
    player.tick(0.2);
  }
  // Reads the raw value of the player's data, before maxSpoint is taken off for the display.
  std::int64_t owned(const char* name) { return game.data["player"][name].integer(); }
};

TEST_F(VipStoreTest, ExperienceLeadsThroughTheLevels) {
  using namespace VipStoreController;
  const auto progress = [] {
    const auto exp = getSvipStoreExp();
    return std::to_string(exp.gained) + "/" + std::to_string(exp.needed);
  };
  // The stored experience is a total: 90 + 20 = 110 passes the 100 of level 1, and level 2 shows
  // 110 - 100 = 10 of its 200. The result tells whether the level has risen.
  EXPECT_TRUE(setSvipStoreExp(20));
  EXPECT_EQ(storeLevel(), 2);
  EXPECT_EQ(progress(), "10/200");
  Value(game.data["player"]).set("svipShop_level", 1).set("svipShop_exp", 0);
  // One gain can pass two levels: a total of 500 is beyond 100 and 300, which leaves 500 - 300 =
  // 200 of 400 at level 3.
  EXPECT_TRUE(setSvipStoreExp(500));
  EXPECT_EQ(progress(), "200/400");
  // The last level has nothing above it, so the total of 1500 runs past its bar as 1500 - 300 =
  // 1200, and the result is false.
  EXPECT_FALSE(setSvipStoreExp(1000));
  EXPECT_EQ(progress(), "1200/400");
  // A stored level beyond the table counts as its last one, 3.
  Value(game.data["player"]).set("svipShop_level", 5);
  EXPECT_EQ(progress(), "1200/400");
  EXPECT_EQ(storeLevel(), 3);
  game.data.set("groups", {});
  // The result is dropped on purpose: the call is made only to show that working out progress
  // without a table does not lower the level.
  progress();
  EXPECT_EQ(storeLevel(), 3) << "without its table the store stays open";
}

TEST_F(VipStoreTest, APurchaseCostsPointsAndRaisesTheLevel) {
  open();
  EXPECT_EQ(player.text("m_svipPointTxt"), "20,000");
  player.tap("9400877");
  EXPECT_EQ(player.text("m_buyCountTxt"), "0/3");
  EXPECT_FALSE(player.isEnabled("m_btnGet#2")) << "of the next level";
  player.tap("m_btnGet");
  ASSERT_EQ(question(), "Cake");
  // The limit of 3 a day is tighter than the points, which would pay for 20000 / 2000 = 10.
  EXPECT_EQ(game.dialogs.waiting()->most, 3);
  game.dialogs.waiting()->count = 3;
  game.dialogs.answer(true);
  // Neither of these notices is the answer to the purchase, so the points must stay as they are.
  game.notifications.post("msg.tool.change");  // something else
  game.notifications.post("msg.tool.hot.get.return");
  EXPECT_EQ(owned("SVIPPoint"), 25000);
  player.tap("m_btnGet");
  EXPECT_EQ(question(), "") << "one at a time";
  game.popups.removeAll();
  player.tick(0.2);
  // Three pieces cost 3 * 2000 = 6000 points and bring 3 * 50 = 150 experience, so 90 becomes 240.
  // That total is above 100, hence the true in the notice: the level has risen.
  EXPECT_EQ(owned("SVIPPoint"), 19000) << "also when the store has been closed";
  EXPECT_EQ(owned("svipShop_exp"), 240);
  EXPECT_EQ(posted("msg.vip.store.change"), json("[true]"));
  // The purchase is settled by now, so a further notice must not charge it again.
  game.notifications.post("msg.tool.change");
  EXPECT_EQ(owned("SVIPPoint"), 19000);
}

TEST_F(VipStoreTest, WhatComesLateCostsPointsToo) {
  open();
  player.tap("9400877");
  player.tap("m_btnGet");
  game.dialogs.answer(true);
  engine.scene().stopAllActions();                          // the game's answer among them
  game.notifications.post("msg_refreash_dragontool_data");  // of something else
  player.tick(16);
  // The answer names entry 31 and comes after 16 seconds of waiting. The two notices that follow
  // must charge its 2000 points once: 25000 becomes 23000.
  fire("onFireToolEvent", {{"m_id", "31"}, {"todayBuy", 1}, {"totalBuy", 1}}, "retShopBuyTool");
  for (int i = 0; i < 2; ++i) {
    game.notifications.post("msg.tool.change");
    player.tick(1);
  }
  EXPECT_EQ(owned("SVIPPoint"), 23000);
}

TEST_F(VipStoreTest, ARefusedPurchaseCostsNothing) {
  open();
  player.tap("9400877");
  player.tap("m_btnGet");
  // With the entry gone from the shop the game refuses the purchase. The later notice must then
  // find nothing left to charge.
  game.data.set("shop", Value::list());
  game.dialogs.answer(true);
  player.tick(0.2);
  EXPECT_EQ(posted("msg_refreash_dragontool_data").size(), 1u);
  game.notifications.post("msg.tool.change");
  EXPECT_EQ(owned("SVIPPoint"), 25000);

  // 6000 less 5000 leaves 1000, below the price of 2000, so a hint takes the place of the
  // question.
  Value(game.data["player"]).set("SVIPPoint", 6000);
  player.tap("m_btnGet");
  EXPECT_EQ(question(), "");
  EXPECT_EQ(game.hints, std::vector<std::string>{"9400885"});
}

TEST_F(VipStoreTest, AClosedGroupStaysClosedUntilTheDayTurns) {
  Value(game.data["shop"][0]).set("todayBuy", 3);
  open();
  player.tap("9400877");
  EXPECT_EQ(player.text("m_buyCountTxt"), "3/3");
  player.tap("9400879(1)");
  EXPECT_FALSE(player.sees("Cake"));
  // The notice refreshes the list, which must not unfold the group of level 1 again.
  game.notifications.post("msg.tool.change");
  EXPECT_FALSE(player.sees("Cake"));
  EXPECT_TRUE(player.sees("Bread"));
  // This passes tomorrow_time: the day's count starts anew, and the group must be open for its
  // text to be found.
  player.tick(602);
  EXPECT_EQ(player.text("m_buyCountTxt"), "0/3");
}

TEST_F(VipStoreTest, ADayMayBeginWhileTheStoreIsClosed) {
  Value(game.data["shop"][0]).set("todayBuy", 3);
  open();
  game.popups.removeAll();
  player.tick(602);
  openPanel("game.Vip.VipStoreView");
  player.tap("9400877");
  EXPECT_EQ(player.text("m_buyCountTxt"), "0/3");
  // The time of the next day now lies three days back. The clock must go on in whole days, so just
  // under 24 hours remain rather than a negative time.
  Value(game.data["player"]).set("tomorrow_time", 1700000600 - 3 * 86400);
  player.tick(1);
  EXPECT_TRUE(player.text("m_timeTxt").starts_with("102164:23:5")) << "also days after the game has told it";
}

TEST_F(VipStoreTest, OpeningTheStoreCostsPoints) {
  using namespace VipStoreController;
  Value(game.data["rows"]).set("99033", {{"k1", "20000"}});
  Value(game.data["player"]).set("svipShop_level", 0);
  // The second call comes while the first is unanswered and must send nothing. A refusal ends the
  // waiting, so the third call may send again.
  activeSvipShip();
  activeSvipShip();
  EXPECT_EQ(sent(), "svipShop.active");
  refuse("svipShop.active", "E1");
  EXPECT_EQ(posted("ret.get.sell.item.msg"), json("[false]"));
  EXPECT_EQ(storeLevel(), 0);
  activeSvipShip();
  reply("svipShop.active");
  // The price comes from k1 of row 99033: 25000 - 20000 = 5000.
  EXPECT_EQ(owned("SVIPPoint"), 5000);
  EXPECT_EQ(storeLevel(), 1);
  EXPECT_EQ(game.callsOf("ToolController", "startGetSellItems").size(), 1u);
}

}  // namespace
}  // namespace kingdom
