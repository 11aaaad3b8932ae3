/*
 * Buys from a dragon shop with one entry, a cake that costs 100 of an item of which the player
 * owns 250. open() changes the entry's limits and shows the shop, offer() sums up its counter and
 * button, and a tap brings the dialog that asks how many to buy. An agreed purchase takes a
 * moment, so tests tick the clock before they look at the items, the counter and the message that
 * tells others of it.
 */
#include "GameFixture.h"
#include "SceneText.h"
#include "engine/Control.h"
#include "screen/Observer.h"
#include "value/Json.h"

namespace kingdom {
namespace {

class DragonShopTest : public GameTest {
 protected:
  DragonShopTest() {
    game.data = json(R"({
      "items": {"211095": {"count": 250}, "501": {"count": 0}},
      "rows": {"501": {"name": "Cake"}},
      "shop": [{"id": "31", "item_id": "501", "sale_type": "18", "value_item": "211095", "value_item_num": "100"}]
    })");
    layouts["DragonShopCell"].size = Size{640, 150};
  }
  /// Opens the shop with these limits and purchases.
  void open(std::string_view counts) {
    // The entry shares its content with the game's data, so what is set here lasts: a later open()
    // in the same test adds to the limits of the earlier ones.
    Value entry = game.data["shop"][0];
    for (const auto& [key, value] : json(counts).entries()) entry.set(key, value);
    fire("open_DragonShop");
    player.tick(1);
  }
  bool shows(std::string_view text) { return sceneText(*player.front()).find(text) != std::string::npos; }
  // Gives the counter, if there is one, and then + or - for a button that is on or off, such as
  // "2/3+".
  std::string offer() {
    const auto button = std::dynamic_pointer_cast<ControlButton>(player.find("m_btnGet"));
    return (shows("m_buyCountTxt") ? player.text("m_buyCountTxt") : "") + (button->isEnabled() ? "+" : "-");
  }
  std::int64_t owned(const char* item) { return game.data["items"][item]["count"].integer(); }
};

TEST_F(DragonShopTest, LimitsAndPaymentsDecideWhatCanBeBought) {
  const struct {
    const char* counts;
    const char* offer;
    std::int64_t most;
  } cases[] = {
      {R"({})", "+", 2},
      {R"({"buy_times_daily": 3, "todayBuy": 2})", "2/3+", 1},
      {R"({"buy_times": 5, "totalBuy": 4, "buy_times_daily": 3, "todayBuy": 3})", "4/5+", 0},
      {R"({"buy_times": 5, "totalBuy": 5})", "5/5-", -1},
      {R"({"buy_times": 5, "totalBuy": 6})", "6/5-", -1},
      {R"({"buy_times": 0, "buy_times_daily": 0, "value_item_num": 251})", "-", -1},
      {R"({"buy_times": 0, "buy_times_daily": 0, "value_item_num": 0})", "+", 9999999},
  };
  for (const auto& [counts, expected, most] : cases) {
    open(counts);
    EXPECT_EQ(offer(), expected) << counts;
    player.tap("m_btnGet");
    const auto dialog = game.dialogs.waiting();
    EXPECT_EQ(dialog ? dialog->most : -1, most) << counts;
    game.dialogs.answer(false);
  }
}

TEST_F(DragonShopTest, APurchaseIsPaidAndCounted) {
  open(R"({"buy_times": 5})");
  player.tap("m_btnGet");
  game.dialogs.waiting()->count = 2;
  game.dialogs.answer(true);
  game.notifications.post("msg.tool.change");  // something else
  // The purchase is still under way after 0.05 seconds, so the button must not bring a second
  // dialog.
  player.tick(0.05);
  player.tap("m_btnGet");
  EXPECT_FALSE(game.dialogs.waiting()) << "one purchase at a time";
  player.tick(1);
  EXPECT_EQ(owned("501"), 2);
  EXPECT_EQ(owned("211095"), 50);
  // Two of five are bought, but the 50 that remain do not pay for another.
  EXPECT_EQ(offer(), "2/5-");
  EXPECT_EQ(posted("msg_dragon_store_change").size(), 1u);
}

TEST_F(DragonShopTest, APurchaseIsCountedWhateverItemsAreToldOfMeanwhile) {
  open(R"({"buy_times": 5})");
  player.tap("m_btnGet");
  game.dialogs.answer(true);
  game.notifications.post("msg.tool.change");
  player.tick(1);
  EXPECT_EQ(offer(), "1/5+");
}

TEST_F(DragonShopTest, WhoHearsOfAPurchaseMayCloseTheShop) {
  // The shop is removed while the message is being delivered, so whatever runs after it must not
  // need the open window.
  engine.scene().add(make<Observer>("msg_dragon_store_change", [this](const Value&) { game.popups.removeAll(); }));
  open("{}");
  player.tap("m_btnGet");
  game.dialogs.answer(true);
  player.tick(1);
  EXPECT_EQ(owned("501"), 1);
  EXPECT_EQ(game.popups.size(), 0u);
}

TEST_F(DragonShopTest, AnOpenShopHasTheNewDay) {
  game.data.set("player", {{"tomorrow_time", game.clocks.serverSeconds() + 60}});
  open(R"({"buy_times_daily": 3, "todayBuy": 3})");
  EXPECT_EQ(offer(), "3/3-");
  // The new day begins after 60 seconds. The count of today then starts at 0 without a new
  // opening.
  player.tick(62);
  EXPECT_EQ(offer(), "0/3+");
}

TEST_F(DragonShopTest, AFailedPurchaseCountsForNothing) {
  open(R"({"buy_times_daily": 3, "todayBuy": 3, "buy_times": 9})");
  // The total still has room, so the dialog opens, but agreeing to it must send nothing.
  player.tap("m_btnGet");
  game.dialogs.answer(true);
  EXPECT_TRUE(game.callsOf("ToolController", "shopBuyTool").empty()) << "nothing is left today";

  open(R"({"todayBuy": 0})");
  player.tap("m_btnGet");
  // The means to pay vanish between the question and the answer. The change of items that follows
  // must not be taken for a success.
  Value(game.data["items"]["211095"]).set("count", 0);
  game.dialogs.answer(true);
  player.tick(1);
  game.notifications.post("msg.tool.change");
  EXPECT_EQ(posted("msg_dragon_store_change").size(), 0u);
  EXPECT_EQ(offer(), "0/9-");
}

}  // namespace
}  // namespace kingdom
