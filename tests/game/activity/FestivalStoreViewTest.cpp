/*
 * Tests the festival store, from its goods list to a purchase. Opening it sends a request, and the
 * answer fills two tabs, each with its own currency. Purchases go through a window that asks for
 * the amount, and the sent requests are compared as one string to show that nothing is bought
 * twice or at an outdated price.
 */
#include "GameFixture.h"

namespace kingdom {
namespace {

/// Cakes are sold for roses, rings for pearls.
class FestivalStoreViewTest : public GameTest {
 protected:
  FestivalStoreViewTest() {
    game.data = json(R"({
      "switches": {"festival_mall": true}, "activities": {"57189": {"endTime": 1700003600}},
      "rows": {"71": {"name": "Cake"}, "72": {"name": "Ring"}, "91": {"name": "Rose"}, "92": {"name": "Pearl"}},
      "items": {"71": {"count": 0}, "72": {"count": 0}, "91": {"count": 30}, "92": {"count": 2}}})");
    place("FestivalStoreView", "m_buttonNode", {0, 800}, {640, 50});
    // The tab button hangs in m_buttonNode, so it disappears together with the row of tabs.
    layouts["FestivalStoreView"].places["m_luxuryButton"].parent = "m_buttonNode";
    place("FestivalStoreView", "m_listTableView_Default", {0, 100}, {640, 300});
    layouts["FestivalStoreCell"].size = Size{640, 150};
  }
  void open() {
    fire("on_open_ActivityUI", {{"id", "57189"}});
    EXPECT_EQ(lastSent(), json(R"({"type": "21"})"));
    reply("mall.info.type", json(R"({"shoppingMall": [
      {"id": "1", "item_id": "71", "sale_type": "21", "page": "1", "value_item": "91", "value_item_num": "5",
       "buy_times": "9", "totalBuy": "2", "buy_times_daily": "3", "todayBuy": "3"},
      {"id": "2", "item_id": "72", "sale_type": "21", "page": "2", "value_item": "92", "value_item_num": "1",
       "sale": "99"},
      {"id": "3", "item_id": "71", "sale_type": "21", "page": "1"}]})"));
  }
};

TEST_F(FestivalStoreViewTest, EachTabHasItsCurrency) {
  open();
  EXPECT_EQ(player.text("m_rLabel"), "9");
  EXPECT_FALSE(player.sees("m_hotSprite"));
  EXPECT_TRUE(player.sees("X5"));
  player.tap("m_luxuryButton");
  EXPECT_TRUE(player.sees("Ring"));
  // The ring comes without buy_times, so there is no count to show.
  EXPECT_FALSE(player.sees("m_numNode"));
  EXPECT_TRUE(player.sees("X2"));
  Value(game.data["items"]["92"]).set("count", 7);
  // Changing the data alone does not touch the label; this message makes the store read the amount
  // again.
  game.notifications.post("msg.tool.change");
  EXPECT_TRUE(player.sees("X7"));
}

TEST_F(FestivalStoreViewTest, APurchaseIsSentOnceAndCounted) {
  open();
  player.tap("m_buyButton");
  player.type("m_editNode", "99");
  player.tap("m_useBtn");
  // The 99 is cut to what is left, 9 - 2 = 7.
  EXPECT_EQ(lastSent(), json(R"({"id": "1", "num": 7})"));
  // The button stays off until the answer, and then because 9 of 9 are bought. The late
  // confirmation must not send a third request.
  EXPECT_FALSE(player.isEnabled("m_buyButton"));
  reply("shoppingMall.buy", json(R"({"infoDic": {"id": "1", "num": "7"}, "totalBuy": "9"})"));
  EXPECT_EQ(player.text("m_lLabel"), "9");
  EXPECT_FALSE(player.isEnabled("m_buyButton")) << "sold out";
  game.notifications.post("FestivalStore_BuyConfirm", {{"shopId", "1"}, {"count", 1}});
  EXPECT_EQ(sent(), "mall.info.type shoppingMall.buy");
}

TEST_F(FestivalStoreViewTest, AHigherPriceIsAskedForAnew) {
  open();
  player.tap("m_buyButton");
  // This is midnight in UTC, and within the next second the store asks for its goods again.
  game.clocks.set(1700006400);  // the next day
  player.tick(1);
  reply("mall.info.type", json(R"({"shoppingMall": [{"id": "1", "item_id": "71", "sale_type": "21", "page": "1",
                                                     "value_item": "91", "value_item_num": "8"}]})"));
  // The amount window was opened at a price of 5 and the goods now cost 8. The first tap only
  // shows the new price; the second one buys.
  player.tap("m_useBtn");
  EXPECT_EQ(sent(), "mall.info.type mall.info.type");
  EXPECT_EQ(player.text("m_costNum"), "8");
  player.tap("m_useBtn");
  EXPECT_EQ(sent(), "mall.info.type mall.info.type shoppingMall.buy");
}

TEST_F(FestivalStoreViewTest, WhoComesBackBuysWhatIsThere) {
  open();
  fire("open_AllRankListPopUpView");
  // Coming back to the store sends a second request. It is not answered here, so the purchase
  // works with the goods from the first answer.
  game.popups.removeLast();
  player.tap("m_buyButton");
  player.tap("m_useBtn");
  EXPECT_EQ(sent(), "mall.info.type mall.info.type shoppingMall.buy");
  EXPECT_TRUE(player.sees("Cake")) << "until the server has told the goods anew";
}

TEST_F(FestivalStoreViewTest, WithoutLuxuryTheListTakesThePlaceOfTheTabs) {
  game.data.set("switches", Value::dictionary());
  open();
  EXPECT_FALSE(player.sees("m_luxuryButton"));
  // The list takes over the height of the tabs: 300 + 50 = 350.
  EXPECT_EQ(player.find("m_listTableView_Default")->getContentSize().height, 350);
}

}  // namespace
}  // namespace kingdom
