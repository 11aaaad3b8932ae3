/*
 * Plays the shop's offers of gold and the packs sold beside them. A test puts packs on sale, opens
 * the shop by the same event as the game and reads the rows or taps a button, then looks at the
 * call that starts the payment. The packs' type, price, end and hiding mark decide which rows
 * appear, and the switches choose the form of the shop. Repeated taps must not start a second
 * payment.
 */
#include "PackFixture.h"
#include "engine/Control.h"

namespace kingdom {
namespace {

class GoldShopTest : public PackScreensTest {
 protected:
  GoldShopTest() {
    // The packs are out of order on purpose to show the sorting by price, and the fourth is hidden
    // by its popup_image.
    sell(R"([{"id": "1", "type": "1", "dollar": "19.99", "gold_doller": "20000", "product_id": "gold_9"},
             {"id": "2", "type": "1", "dollar": "0.99", "gold_doller": "1000", "product_id": "gold_"},
             {"id": "3", "type": "1", "dollar": "4.99", "gold_doller": "12000", "price": "2000", "bought": "1"},
             {"id": "4", "type": "1", "dollar": "9.99", "popup_image": "hide"}])");
  }
  // Reads exactly three rows; "#2" and "#3" pick the later labels of the same name.
  std::string prices() const {
    std::string text;
    for (const char* row : {"m_dollerNum", "m_dollerNum#2", "m_dollerNum#3"}) text += player.text(row) + " ";
    return text;
  }
  Value bought() const { return asked("PayController", "callPayment")[0].getProperty("id"); }
};

TEST_F(GoldShopTest, OffersOfGoldStandFromCheapToDear) {
  engine.setScreenSize({640, 1300});
  fire("showLiBaoView", {}, "showGoldBuyPanel");
  EXPECT_EQ(prices(), "$0.99 $4.99 $19.99 ");
  // Pack 3 holds 12000 gold, of which its price of 2000 is shown as the extra: 10,000 and +2,000.
  // Pack 2 has no extra.
  EXPECT_EQ(player.text("m_goldNum") + " " + player.text("m_goldNum#2") + player.text("m_goldAddNum#2"),
            "1,000 10,000+2,000");
  player.tap("m_blueBtn");
  player.tap("m_blueBtn");
  EXPECT_EQ(bought(), "2");
  EXPECT_EQ(game.callsOf("PayController", "callPayment").size(), 1u) << "the first payment still runs";
  EXPECT_EQ(game.popups.size(), 1u);
}

TEST_F(GoldShopTest, ARowThatIsScrolledAwayAndBackIsStillBeingPaid) {
  Value packs = Value::list();
  for (int i = 1; i <= 30; ++i) packs.add({{"id", i}, {"type", "1"}, {"dollar", i}});
  sell(toJson(packs).c_str());
  engine.setScreenSize({640, 1300});
  fire("showLiBaoView", {}, "showGoldBuyPanel");
  // Each row has a button of the same name, so the right one is reached through the price beside
  // it.
  const auto isOn = [&](const char* price) {
    return std::dynamic_pointer_cast<Control>(player.find(price)->getParent()->find("m_blueBtn"))->isEnabled();
  };
  player.tap("m_blueBtn");
  // Scrolling may hand the row of $1 to another pack. The lock has to belong to the pack, not to
  // the row: $6 is free, and $1 is still locked when it comes back.
  player.drag("$3", {0, 400});
  EXPECT_TRUE(isOn("$6")) << "perhaps in the same row";
  player.drag("$6", {0, -400});
  EXPECT_FALSE(isOn("$1"));
  EXPECT_TRUE(isOn("$2"));
}

TEST_F(GoldShopTest, ABetterOfferTakesThePlaceOfATopUp) {
  Value packs = game.data["packs"];
  // Pack 8 costs the same 0.99 as top-up 2 and takes its place. Pack 9 has that price too, but its
  // end has passed, so it must not win.
  packs.add({{"id", "8"}, {"type", "2"}, {"dollar", "0.99"}, {"gold_doller", 1500}, {"price", 500}});
  packs.add({{"id", "9"}, {"type", "2"}, {"dollar", "0.99"}, {"end", "900000"}});  // over
  sell(toJson(packs).c_str());
  game.data.set("switches", {{"libao_falls_show", true}});
  fire("showLiBaoView", {}, "showGoldBuyPanel");
  EXPECT_EQ(player.text("m_desText"), "101238");
  player.tap("m_greenBtn");
  EXPECT_EQ(bought(), "8");
  EXPECT_EQ(game.popups.size(), 0u);
}

TEST_F(GoldShopTest, AnOfferThatEndsGivesItsPlaceBackToTheTopUp) {
  Value packs = game.data["packs"];
  // The offer ends at 1002000 ms, within the three seconds of the tick. The open shop then shows
  // the top-up's 1,000 gold again, and a tap buys pack 2.
  packs.add({{"id", "8"}, {"type", "2"}, {"dollar", "0.99"}, {"gold_doller", 1500}, {"end", "1002000"}});
  sell(toJson(packs).c_str());
  fire("showLiBaoView", {}, "showGoldBuyPanel");
  EXPECT_EQ(player.text("m_goldNum"), "1,500");
  player.tick(3);
  EXPECT_EQ(player.text("m_goldNum"), "1,000");
  player.tap("m_blueBtn");
  EXPECT_EQ(bought(), "2");
  EXPECT_EQ(game.popups.size(), 1u);
}

TEST_F(GoldShopTest, SomeShopsHaveAnotherWayToPay) {
  Value(game.data["player"]).set("analyticID", "gash");
  // With no packs on sale the other way to pay is still offered, and its payment carries the id
  // "-1".
  sell("[]");
  fire("openFallsLibaoView");
  EXPECT_EQ(player.text("m_dollerNum"), "101026");
  player.tap("m_greenBtn");
  player.tap("m_greenBtn");
  EXPECT_EQ(bought(), "-1");
  EXPECT_EQ(game.callsOf("PayController", "callPayment").size(), 1u);
}

TEST_F(GoldShopTest, TheShopListsPacksAboveTheGold) {
  Value packs = game.data["packs"];
  packs.add({{"id", "p"}, {"type", "3"}, {"name", "Feast"}, {"item", "11;5"}, {"para4", "2"}});
  packs.add({{"id", "q"}, {"type", "3"}, {"name", "Fair"}, {"para4", "2"}});
  sell(toJson(packs).c_str());
  engine.setScreenSize({640, 1300});
  // Both forms of the shop must list the pack and unfold its contents: the item "11;5" shows as
  // X5. The popups are cleared so that the next round reads its own shop.
  for (const char* form : {"libao_falls_show", "libao_tab_group_show"}) {
    game.data.set("switches", {{form, true}});
    fire("showLiBaoView", {}, "showGoldBuyPanel");
    EXPECT_EQ(player.text("Feast"), "Feast") << form;
    player.tap("morePackInfo");
    EXPECT_EQ(player.text("X5"), "X5");
    game.popups.removeAll();
  }
}

}  // namespace
}  // namespace kingdom
