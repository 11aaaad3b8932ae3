/*
 * Checks the group purchase at two levels: the functions that turn the sum of all purchases into a
 * percentage and a price, and the window with its purchase dialog. The window gets its goods from
 * mall.info.type, the dialog takes number and coupon, and a confirmed question ends in
 * shoppingMall.buy. Gold, time, price and coupons are looked at again when the question is
 * answered, so tests change them between m_buyButton and game.dialogs.answer.
 */
#include "GameFixture.h"
#include "game/activity/GoldGroupBuy/groupBuy.h"

namespace kingdom {
namespace {

TEST(GroupBuyTest, PricesFallWithWhatAllHaveBought) {
  // The tiers come unsorted, and entries that are not a pair of numbers, here x, 1;2;3 and the
  // empty one at the end, don't count.
  const auto tiers = readGroupTiers("100;10|50;5|300;20|x|1;2;3|");
  const struct {
    std::int64_t bought;
    std::int64_t percent;
    // Each step from tier to tier is a quarter of the bar, whatever its length: 120 lies 20 of 200
    // past the second tier, so 0.25 + 0.25 x 0.1 = 0.275. Beyond the last tier both values stay.
    double part;
  } cases[] = {{49, 100, 0}, {50, 95, 0}, {120, 90, 0.275}, {300, 80, 0.5}, {9999, 80, 0.5}};
  for (const auto& [bought, percent, part] : cases) {
    const auto progress = groupProgress(tiers, bought);
    EXPECT_EQ(progress.percent, percent) << bought;
    EXPECT_DOUBLE_EQ(progress.part, part) << bought;
  }
  // Five tiers fill the bar with their four steps, and a sixth is ignored: 6 bought gives 50
  // percent, not 40.
  const auto six = groupProgress(readGroupTiers("1;10|2;20|3;30|4;40|5;50|6;60"), 6);
  EXPECT_EQ(six.percent, 50);
  EXPECT_EQ(six.part, 1);
  // Both percentages multiply, 200 x 3 x 0.9 x 0.9 = 486, and a fraction is dropped, as 13.5
  // becomes 13.
  EXPECT_EQ(groupPrice(200, 3, 90, 90), 486);
  EXPECT_EQ(groupPrice(15, 1, 90), 13);
}

/// Cakes for 200 gold, of which the player has 1000, and two coupons.
class GoldGroupBuyViewTest : public GameTest {
 protected:
  GoldGroupBuyViewTest() {
    game.data = json(R"({
      "rows": {"99038": {"k1": "81;10|82;20|83;30", "k2": "5", "k3": "30"}, "71": {"name": "Cake"},
               "81": {"name": "Copper coupon"}, "82": {"name": "Silver coupon"}, "83": {"name": "Golden coupon"}},
      "items": {"71": {"count": 0}, "81": {"count": 1}, "82": {"count": 2}, "83": {"count": 0}},
      "activities": {"57186": {"endTime": 1700003600}}, "player": {"gold": 1000}})");
    place("GoldGroupBuyView", "m_listTableView", {0, 100}, {640, 700});
    layouts["GoldGroupBuyCell"].size = Size{640, 160};
    layouts["GoldGroupBuyConfirmDialogCell"].size = Size{400, 60};
    place("GoldGroupBuyConfirmDialog", "m_listTableView", {100, 300}, {400, 200});
    place("GoldGroupBuyConfirmDialog", "m_touchNode", {50, 50}, {540, 700});
    place("GoldGroupBuyConfirmDialog", "m_allListNode", {100, 300}, {400, 200});
  }
  // The text in more is pasted into the JSON, so it must be whole members without a comma at the
  // end. By default 5 - 1 = 4 can still be bought.
  void open(const char* more = R"("buy_times_daily": "5", "todayBuy": "1")") {
    fire("on_open_ActivityUI", {{"id", "57186"}});
    EXPECT_EQ(lastSent(), json(R"({"type": "19"})"));
    reply("mall.info.type", json(R"({"shoppingMall": [{"id": "1", "item_id": "71", "sale_type": "19", "value1": "200",
        "discount": "100;10|50;5|300;20", "now_upperlimit": "120", )" +
                                 std::string(more) + "}]}"));
  }
};

TEST_F(GoldGroupBuyViewTest, TheBestCouponLowersThePriceOnce) {
  open();
  EXPECT_EQ(player.text("m_goldNum"), "180");
  EXPECT_EQ(player.text("m_upLabel2"), "-10%");
  EXPECT_EQ(player.text("m_desLbl2"), "9440011");
  EXPECT_FALSE(player.sees("m_upLabel4"));
  player.tap("m_desOkButton");
  EXPECT_EQ(player.text("m_nameLabel"), "Silver coupon");
  player.type("m_pEditBox28", "3");
  EXPECT_EQ(player.text("m_beforeLabel"), "600");
  EXPECT_EQ(player.text("m_laterLabel"), "540");
  player.tap("m_seletButton");
  // A second coupon replaces the first instead of adding to it: silver took 20 percent off 540,
  // copper takes 10 and leaves 486.
  player.tap("m_seletButton#2");
  EXPECT_EQ(player.text("m_laterLabel"), "486");
  player.tap("m_seletButton#2");
  EXPECT_EQ(player.text("m_laterLabel"), "540");
  player.tap("m_seletButton");
  player.tap("m_buyButton");
  EXPECT_EQ(question(), "9440020(Silver coupon, CakeX3)");
  game.dialogs.answer(true);
  EXPECT_EQ(lastSent(), json(R"({"id": "1", "num": 3, "discountItem": "82"})"));
  EXPECT_FALSE(player.isEnabled("m_desOkButton"));
  // 568 is what remains of 1000 after paying 540 x 0.8 = 432.
  reply("shoppingMall.buy", json(R"({"infoDic": {"id": "1", "num": "3"}, "todayBuy": "4", "gold": 568})"));
  EXPECT_EQ(player.text("m_desLbl"), "169746(4, 5)");
  player.tap("m_desOkButton");
  player.type("m_pEditBox28", "9");
  EXPECT_EQ(player.text("m_beforeLabel"), "200") << "one is left";
}

TEST_F(GoldGroupBuyViewTest, NothingIsBoughtWithoutGoldGoodsOrTime) {
  open(R"("buy_times": "9", "totalBuy": "3")");
  player.tap("m_desOkButton");
  // 9 - 3 = 6 can be bought, so 20 is cut to 6, and 6 x 180 = 1080 is more than the 1000 gold.
  // Each m_subButton takes one away: 900 for five, 720 for four.
  player.type("m_pEditBox28", "20");
  EXPECT_EQ(player.text("m_laterLabel"), "1080");
  player.tap("m_buyButton");
  EXPECT_EQ(game.hints, std::vector<std::string>{"104912"});
  player.tap("m_subButton");
  player.tap("m_buyButton");
  // A Value made from another shares its dictionary, so this changes game.data itself.
  Value(game.data["player"]).set("gold", 899);
  game.dialogs.answer(true);
  EXPECT_EQ(game.hints.size(), 2u) << "it was spent meanwhile";
  player.tap("m_subButton");
  player.tap("m_buyButton");
  // The end time itself already counts as over.
  game.clocks.set(1700003600);
  game.dialogs.answer(true);
  EXPECT_EQ(game.hints.back(), "105801");
  EXPECT_EQ(sent(), "mall.info.type");
}

TEST_F(GoldGroupBuyViewTest, AHigherPriceIsAskedForAnew) {
  Value(game.data["player"]).set("tomorrow_time", 1700000030);
  open();
  player.tap("m_desOkButton");
  player.tap("m_buyButton");
  const std::string agreed = question();
  engine.run(31);
  EXPECT_EQ(sent(), "mall.info.type mall.info.type") << "a new day has begun";
  reply("mall.info.type",
        json(R"({"shoppingMall": [{"id": "1", "item_id": "71", "sale_type": "19", "value1": "300"}]})"));
  game.dialogs.answer(true);
  // The question names no price and so reads the same; m_laterLabel shows that 180 has become 300.
  EXPECT_EQ(question(), agreed);
  EXPECT_EQ(player.text("m_laterLabel"), "300");
  game.dialogs.answer(true);
  EXPECT_EQ(lastSent(), json(R"({"id": "1", "num": 1})"));

  for (const char* coupon : {"81", "82"}) Value(game.data["items"][coupon]).set("count", 0);
  game.notifications.post("msg.tool.change");
  EXPECT_EQ(player.text("m_desLbl2"), "9440012") << "the last coupon is gone";
}

TEST_F(GoldGroupBuyViewTest, ACouponThatIsSpentMeanwhileDoesntCount) {
  open();
  player.tap("m_desOkButton");
  player.tap("m_seletButton");
  player.tap("m_buyButton");
  Value(game.data["items"]["82"]).set("count", 0);
  game.notifications.post("msg.tool.change");
  EXPECT_EQ(player.text("m_laterLabel"), "180");
  // The yes was given to 180 x 0.8 = 144 and isn't taken for 180.
  game.dialogs.answer(true);
  EXPECT_EQ(question(), "104954(CakeX1)") << "it is dearer now";
  game.dialogs.answer(true);
  EXPECT_EQ(lastSent(), json(R"({"id": "1", "num": 1})"));
}

TEST_F(GoldGroupBuyViewTest, WhatIsSoldOutCanOnlyBeLookedAt) {
  open(R"("buy_times": "3", "totalBuy": "3")");
  player.tap("m_desOkButton");
  EXPECT_FALSE(player.isEnabled("m_buyButton"));
}

TEST_F(GoldGroupBuyViewTest, WithoutCouponsTheDialogIsSmaller) {
  game.data.set("items", json(R"({"71": {"count": 0}})"));
  open();
  EXPECT_EQ(player.text("m_desLbl2"), "9440012");
  player.tap("m_recordBtn");
  EXPECT_EQ(question(), "9440010(5, 30)");
  game.dialogs.answer(true);
  player.tap("m_desOkButton");
  EXPECT_EQ(player.find("m_touchNode")->getContentSize().height, 500);
  player.tap("m_closeButton");
  EXPECT_EQ(game.popups.size(), 1u);
}

}  // namespace
}  // namespace kingdom
