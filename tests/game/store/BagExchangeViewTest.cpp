/*
 * Checks the shop in which one item of the bag pays for others, here item 900. BagExchange works
 * out how many can be bought; the window lists the offers, asks before a purchase and then waits
 * until the price has been taken. Other changes of the bag must not end that waiting, while a
 * refusal must.
 */
#include "CommonLib/LuaCommandBase.h"
#include "GameFixture.h"
#include "engine/Label.h"
#include "game/store/BagExchangeCell.h"
#include "value/Json.h"

namespace kingdom {
namespace {

TEST(BagExchangeTest, TheMostDependsOnWhatIsHeldAndLeftToday) {
  const struct {
    BagExchange exchange;
    std::int64_t most;
  } cases[] = {
      {{.price = 3, .held = 7, .limit = 5, .bought = 4}, 1},
      {{.price = 3, .held = 7}, 2},
      {{.price = 3, .held = 3}, 1},
      {{.price = 3, .held = 2}, 0},
      {{.price = 3, .held = 9, .limit = 5, .bought = 5}, 0},
      {{.price = 0, .held = 0, .limit = 2}, 2},
  };
  for (const auto& [exchange, most] : cases) EXPECT_EQ(exchange.most(), most);
}

class BagExchangeViewTest : public GameTest {
 protected:
  BagExchangeViewTest() {
    // Offer 33 is paid with 901 and stays out of the list. Offer 32 costs 8 where 7 are held, so
    // it is shown but cannot be bought.
    game.data = json(R"({
      "items": {"501": {"name": "Cake", "count": 0}, "502": {"name": "Bread", "count": 0}, "900": {"count": 7}},
      "rows": {"501": {"name": "Cake"}, "502": {"name": "Bread"}, "900": {"icon": "coin"}},
      "shop": [
        {"id": "31", "item_id": "501", "value_item": "900", "value_item_num": "3", "buy_times_daily": 1, "todayBuy": 0},
        {"id": "32", "item_id": "502", "value_item": "900", "value_item_num": "8"},
        {"id": "33", "item_id": "502", "value_item": "901", "value_item_num": "1"}
      ]
    })");
    layouts["BagExchangeCell"].size = Size{610, 145};
    fire("onOpen_BagExchangeView", {{"itemId", 900}});
  }
};

TEST_F(BagExchangeViewTest, ListsWhatTheItemBuysAndBuysIt) {
  EXPECT_EQ(player.text("m_tipLabel"), "165108(7)");
  EXPECT_TRUE(player.sees("Bread"));
  EXPECT_FALSE(player.sees("m_nameLabel#3"));
  EXPECT_EQ(player.text("m_numLabel"), "0/1");
  player.tap("m_buyBtn#2");
  EXPECT_EQ(game.hints, std::vector<std::string>{"165105"});

  player.tap("m_buyBtn");
  ASSERT_EQ(question(), "Cake");
  game.dialogs.answer(true);
  // The purchase is booked a moment after the player agrees, and then 7 - 3 = 4 are left. The one
  // Cake allowed per day is used up, so the grey button takes over.
  player.tick(0.2);
  EXPECT_EQ(asked("ToolController", "shopBuyTool"), json(R"(["31", 1, 3])"));
  EXPECT_EQ(player.text("m_tipLabel"), "165108(4)");
  player.tap("m_buyBtnGray");
  EXPECT_EQ(game.hints.back(), "165106");
  player.tap("164950");
  EXPECT_EQ(game.popups.size(), 1u) << "no way is known to get more";
}

TEST_F(BagExchangeViewTest, OnlyWhatIsPaidEndsAPurchase) {
  player.tap("m_buyBtn");
  game.dialogs.answer(true);
  // First the same count and then a higher one: neither is a payment, so the button stays off.
  // Once the price is taken, 17 - 3 = 14 remain.
  for (const int held : {7, 17}) {
    Value(game.data["items"]["900"]).set("count", held);
    game.notifications.post("msg.tool.change");
    player.tick(0.04);
    EXPECT_FALSE(player.isEnabled("m_buyBtn")) << held;
  }
  player.tick(0.2);
  EXPECT_EQ(player.text("m_tipLabel"), "165108(14)");
  EXPECT_FALSE(isAsked("31"));
}

TEST_F(BagExchangeViewTest, ARefusalEndsTheWaiting) {
  // Both notifications count as a refusal. Nothing has been paid, so the second round can buy
  // again.
  for (const char* refusal : {"msg_refreash_dragontool_data", "msg.tool.hot.get.return"}) {
    player.tap("m_buyBtn");
    game.dialogs.answer(true);
    engine.scene().stopAllActions();  // the game's answer among them
    EXPECT_TRUE(player.sees("wait"));
    game.notifications.post(refusal);
    player.tick(0.1);
    EXPECT_FALSE(player.sees("wait")) << refusal;
    EXPECT_TRUE(player.isEnabled("m_buyBtn"));
  }
}

}  // namespace
}  // namespace kingdom
