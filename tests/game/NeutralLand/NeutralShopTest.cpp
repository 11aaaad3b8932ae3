/*
 * Checks the shop where neutral score buys goods, and the countdown to their renewal. The fixture
 * opens the shop with a score of 100; purchases then go through a dialog to the game's
 * ToolController, and the score is reduced when the goods arrive, not when they are ordered.
 */
#include "NeutralLandFixture.h"
#include "game/NeutralLand/NeutralShop/goodsRenewal.h"

namespace kingdom {
namespace {

TEST(GoodsRenewal, CountsToTheNextPeriod) {
  constexpr double day = 86400;
  const struct {
    GoodsRenewal renewal;
    double now;
    std::optional<double> left;
  } cases[] = {
      {{1000, 2}, 1000 + day, day},    {{1000, 2}, 1000 + 2 * day, 0}, {{1000, 2}, 1001 + 2 * day, 2 * day - 1},
      {{1000, 2}, 500, 2 * day + 500}, {{0, 2}, 1000, std::nullopt},
  };
  for (const auto& c : cases) EXPECT_EQ(c.renewal.timeLeft(c.now), c.left) << c.now;
}

class NeutralShopTest : public NeutralLandTest {
 protected:
  NeutralShopTest() {
    place("NeutralShopView", "m_infoList", {0, 0}, {640, 600});
    place("NeutralShopView", "m_adBaseNode", {0, 600}, {640, 180});
    layouts["NeutralShopCell"].size = Size{640, 150};
    setPlayer("newNeutralScore", 100);
    game.data.set("rows", json(R"({"210001": {"name": "Ore"}, "210002": {"name": "Salt"}})"));
    game.data.set("items", json(R"({"210001": {"count": 0}, "210002": {"count": 0}})"));
    game.data.set("shop", json(R"([
      {"id": "31", "item_id": "210001", "sale_type": "17", "value1": "30", "buy_times_refresh_count": "5",
       "times_refresh": "1", "beginTime": "1000"},
      {"id": "32", "item_id": "210002", "sale_type": "17", "value1": "101"},
      {"id": "33", "item_id": "210002", "sale_type": "18", "value1": "1"}])"));
    fire("open_NuetralShop");
    player.tick(1);
  }
};

TEST_F(NeutralShopTest, ScoresPayForItems) {
  setPlayer("newNeutralScore", 20);
  // The server's score replaces the local 20. Goods for 30 are then affordable, while those for
  // 101 are one point too dear.
  reply("neutral.show.shop", {{"neutralShopScore", 100}});
  EXPECT_EQ(player.text("m_svipPointTxt"), "100");
  EXPECT_EQ(player.text("m_buyCountTxt"), "0/5");
  EXPECT_TRUE(player.isEnabled("m_btnGet"));
  EXPECT_FALSE(player.isEnabled("m_btnGet#2")) << "too dear";
  player.tap("m_btnGet");
  // Three pieces cost 3 * 30 = 90, which leaves 10. The button stays off after delivery because 10
  // no longer pays for one.
  game.dialogs.waiting()->count = 3;
  game.dialogs.answer(true);
  EXPECT_EQ(asked("ToolController", "shopBuyTool")[2], Value(90));
  EXPECT_FALSE(player.isEnabled("m_btnGet")) << "until it has come";
  player.tick(1);
  EXPECT_EQ(game.data["player"]["newNeutralScore"], Value(10));
  EXPECT_EQ(player.text("m_buyCountTxt"), "3/5");
  EXPECT_FALSE(player.isEnabled("m_btnGet"));
}

TEST_F(NeutralShopTest, AnOpenShopHasTheNewDay) {
  EXPECT_EQ(sent(), "neutral.show.shop") << "the score hasn't changed since";
  game.popups.removeAll();
  setPlayer("tomorrow_time", 1060);
  // The temporary Value shares its entry with the game data, so setting it changes the shop
  // itself.
  Value(game.data["shop"][0]).set("totalBuy", "5");
  fire("open_NuetralShop");
  player.tick(1);
  EXPECT_EQ(player.text("m_buyCountTxt"), "5/5");
  Value(game.data["shop"][0]).set("totalBuy", "0");
  // The clock passes tomorrow_time, 1060, and the open panel has to read the counts anew.
  player.tick(60);
  EXPECT_EQ(player.text("m_buyCountTxt"), "0/5");
}

TEST_F(NeutralShopTest, WhoAgreedBeforeTheGoodsChangedIsAskedAgain) {
  game.popups.removeAll();
  setPlayer("tomorrow_time", 1060);
  fire("open_NuetralShop");
  player.tick(1);
  player.tap("m_btnGet");
  EXPECT_EQ(question(), "Ore");
  // The goods change while the question about Ore is still open. Agreement to it must not buy Salt
  // at the same place in the list.
  Value(game.data["shop"][0]).set("item_id", "210002");
  player.tick(60);
  game.dialogs.answer(true);
  EXPECT_TRUE(game.callsOf("ToolController", "shopBuyTool").empty());
  EXPECT_EQ(question(), "Salt");
}

TEST_F(NeutralShopTest, WhatComesLateIsPaidForOnce) {
  player.tap("m_btnGet");
  game.dialogs.answer(true);
  engine.scene().stopAllActions();  // the game's answer among them
  player.tick(16);
  EXPECT_TRUE(player.isEnabled("m_btnGet"));
  // The fourth argument is the callback for delivered goods. It runs twice after the wait has
  // expired, yet the price is taken once: 100 - 30 = 70.
  const Value delivered = asked("ToolController", "shopBuyTool")[3];
  for (int i = 0; i < 2; ++i) delivered();
  EXPECT_EQ(game.data["player"]["newNeutralScore"], Value(70));
}

TEST_F(NeutralShopTest, ARefusedPurchaseCostsNothing) {
  game.data.set("shop", Value::list());
  player.tap("m_btnGet");
  game.dialogs.answer(true);
  // A change to some other item must not be taken for the delivery, or the score would fall for
  // nothing.
  game.notifications.post("msg.tool.change");  // of something else
  player.tick(1);
  EXPECT_EQ(game.data["player"]["newNeutralScore"], Value(100));
  EXPECT_TRUE(player.isEnabled("m_btnGet"));
}

}  // namespace
}  // namespace kingdom
