/*
 * Checks the shop where civilization score pays for goods. The first test calls the calculation of
 * an offer directly; the others open the shop, answer its request for goods and follow a purchase
 * from the button through the amount dialog to the server. Score and level come from the shared
 * player, who starts with 1000 points of score at level 3.
 */
#include "../CivilizationFixture.h"
#include "game/civilization/prestige/scoreOffer.h"
#include "game/utility/utilityFunc.h"

namespace kingdom {
namespace {

class CivilizationShopViewTest : public CivilizationTest {
 protected:
  CivilizationShopViewTest() {
    game.data.set("items", json(R"({"501": {"name": "Cake"}, "502": {"name": "Chest"}, "503": {"name": "Ring"}})"));
    game.data.set("rows", json(R"({"501": {"name": "Cake"}, "502": {"name": "Chest"}, "503": {"name": "Ring"}})"));
    // Raises the limit of 333 from logIn() by ten percent to 366.3, shown as 366.
    game.data.set("effects", json(R"({"2283": 10})"));
    // At 600 high the list has room for four cells of 150, so all three goods can be seen and
    // tapped without scrolling.
    place("CivilizationShopView", "m_listTableView", {0, 100}, {640, 600});
    layouts["CivilizationShopCell"].size = Size{640, 150};
    logIn();
  }
  // The goods are shown by falling display number: Chest, Cake, then Ring, which has none. That is
  // why "#2" stands for the Cake in the tests. The Chest needs level 4, and the Ring costs more
  // score than the player has.
  void open() {
    fire("onCivilizationEvent", {}, "openCivilizationShopView");
    reply("mall.info.type", json(R"({"shoppingMall": [
      {"id": "1", "item_id": "501", "sale_type": "20", "value1": "300", "display": "1", "sale": "7"},
      {"id": "2", "item_id": "502", "sale_type": "20", "value1": "10", "display": "5", "prestige_level": "4"},
      {"id": "3", "item_id": "503", "sale_type": "20", "value1": "5000", "buy_times_daily": "5", "todayBuy": "2"}]})"));
  }
};

TEST_F(CivilizationShopViewTest, TheScoreAndTheDayLimitWhatCanBeBought) {
  const auto offer = [](const char* more, int score, int level = 3) {
    Value entry = json(more);
    if (!entry.has("value1")) entry.set("value1", "300");
    return scoreOffer(MallGoods(entry.set("sale_type", "20")), score, level);
  };
  // 1000 / 300 pays for three. A daily limit of 5 with 3 bought leaves two, and the smaller number
  // counts. A price of 0 must give 0 and not be divided by.
  EXPECT_EQ(offer("{}", 1000).most, 3);
  EXPECT_EQ(offer(R"({"buy_times_daily": "5", "todayBuy": "3"})", 1000).most, 2);
  EXPECT_FALSE(offer(R"({"buy_times_daily": "5", "todayBuy": "5"})", 1000).canBuy());
  EXPECT_FALSE(offer("{}", 299).canBuy());
  EXPECT_FALSE(offer(R"({"prestige_level": "4"})", 1000).canBuy());
  EXPECT_TRUE(offer(R"({"prestige_level": "4"})", 1000, 4).canBuy());
  EXPECT_EQ(offer(R"({"value1": "0"})", 1000).most, 0) << "not for sale";
  // The sale is the tenths still to pay, so "7" means 30% off and "8.5" means 15%. Values that
  // give no real discount, such as 0, 10 or an empty text, show nothing.
  for (const auto& [sale, text] : {std::pair{"7", "30%"}, {"0", ""}, {"10", ""}, {"99", ""}, {"", ""}, {"8.5", "15%"}})
    EXPECT_EQ(discountText(sale), text) << sale;
}

TEST_F(CivilizationShopViewTest, ScorePaysForItems) {
  open();
  EXPECT_EQ(player.text("m_numLabel"), "5530250(1,000)");
  EXPECT_EQ(player.text("m_numLimitLabel"), "5530228(0, 366)");
  EXPECT_EQ(player.text("m_nameLabel"), "Chest");
  EXPECT_EQ(player.text("m_unlockLabel"), "5530252(Earl)");
  EXPECT_EQ(player.text("m_newHotTxtL#2"), "30%");
  EXPECT_EQ(player.text("m_confineLabel"), "5530251(2/5)");
  EXPECT_FALSE(player.isEnabled("m_buyButton"));
  EXPECT_FALSE(player.isEnabled("m_buyButton#3"));
  player.tap("m_buyButton#2");
  player.tap("m_useBtn");
  EXPECT_EQ(lastSent(), json(R"({"id": "1", "num": 1})"));
  // The button is locked while the purchase is unanswered. Afterwards 700 still pays for one at
  // 300, until the pushed score of 200 does not.
  EXPECT_FALSE(player.isEnabled("m_buyButton#2"));
  reply("shoppingMall.buy", json(R"({"infoDic": {"id": "1", "num": "1"}, "civilization_score": 700})"));
  EXPECT_EQ(player.text("m_numLabel"), "5530250(700)");
  EXPECT_TRUE(player.isEnabled("m_buyButton#2"));
  fire("onCivilizationEvent", {{"civilization_score", 200}}, "synCivPrestige");
  EXPECT_FALSE(player.isEnabled("m_buyButton#2"));
}

TEST_F(CivilizationShopViewTest, WhatHasBecomeDearerIsAskedAnew) {
  // Puts the change of day 60 seconds ahead, so the 61 ticks below pass it while the amount dialog
  // is open.
  setPlayer("tomorrow_time", getTimeStamp() + 60);
  open();
  player.tap("m_buyButton#2");
  player.tick(61);  // a new day, with new goods
  reply("mall.info.type",
        json(R"({"shoppingMall": [{"id": "1", "item_id": "501", "sale_type": "20", "value1": "500"}]})"));
  const auto before = game.server.sent.size();
  // The dialog was opened at a price of 300 and the goods now cost 500. The first tap therefore
  // sends nothing, and just the second one buys.
  player.tap("m_useBtn");
  EXPECT_EQ(game.server.sent.size(), before);
  player.tap("m_useBtn");
  EXPECT_EQ(lastSent(), json(R"({"id": "1", "num": 1})"));
}

TEST_F(CivilizationShopViewTest, WhoComesBackBuysWhatIsThere) {
  open();
  fire("open_AllRankListPopUpView");
  // Closing the panel on top brings the shop back with the goods it had, and they must work before
  // any new answer.
  game.popups.removeLast();
  player.tap("m_buyButton#2");
  player.tap("m_useBtn");
  EXPECT_EQ(lastSent(), json(R"({"id": "1", "num": 1})"));
  EXPECT_TRUE(player.sees("Chest")) << "until the server has told the goods anew";
}

}  // namespace
}  // namespace kingdom
