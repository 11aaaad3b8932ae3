/*
 * Checks a pack that is sold in a window of its own, from reading its comma-separated line to
 * paying and closing. line() builds such a record from a few numbered places, the first tests read
 * it directly, and sell() sends it through the event that opens the window. The world clock starts
 * at 1000 and a sale ends at 1060 unless a test says otherwise. What the window asks of the game
 * is counted by times() or read with asked().
 */
#include "CommonLib/LuaCommandBase.h"
#include "GameFixture.h"
#include "game/LiBao/packSale.h"

namespace kingdom {
namespace {

/// The line of a sale: what stands in some of its places, counted from 1.
std::string line(const std::map<int, std::string>& texts, const std::string& popType = {}) {
  std::string text;
  // Places that are not given stay empty but keep their comma, so later ones do not move: 29
  // places have 28 commas.
  for (int place = 1; place <= 29; ++place) {
    const auto known = texts.find(place);
    if (place > 1) text += ",";
    if (known != texts.end()) text += known->second;
  }
  return popType.empty() ? text : text + ",popType," + popType;
}

TEST(PackSaleTest, OnlyPacksWithArtworkAreSoldAlone) {
  EXPECT_TRUE(readPackSale(line({{19, "LiBao_FathersDay"}})));
  // The picture must begin with LiBao_ in exactly this spelling and have more behind it; the
  // prefix further inside does not count.
  for (const char* picture : {"LiBao", "libao_Feast", "Feast_LiBao_", ""})
    EXPECT_FALSE(readPackSale(line({{19, picture}}))) << picture;
  EXPECT_FALSE(readPackSale("7,3,100"));
}

TEST(PackSaleTest, TheTimeIsThatOfTheCycle) {
  // The time left is the rest after whole cycles: 10000 mod 3600 = 2800 for one hour. Minutes win
  // over hours, so 30 gives 10000 mod 1800 = 1000. Zero hours mean no cycle, and unreadable
  // minutes fall back to the hours.
  const struct {
    const char* hours;
    const char* minutes;
    double left;
  } cases[] = {{"1", "", 2800}, {"0", "", 10000}, {"1", "30", 1000}, {"1", "star", 2800}};
  for (const auto& c : cases) {
    const auto sale = readPackSale(line({{13, "10000"}, {14, c.hours}, {19, "LiBao_a"}, {28, c.minutes}}));
    EXPECT_EQ(sale->pack.timeLeft(0), c.left) << c.hours << " " << c.minutes;
  }
}

class PackSaleViewTest : public GameTest {
 protected:
  PackSaleViewTest() {
    game.data = json(R"({"player": {"regCountry": "FR"}, "texts": {"9000032": "{0} gold, worth {1}"}, "rows": {
        "11": {"name": "Log", "price": "500"}, "12": {"name": "Ore", "price": "500"}, "13": {"name": "Hay"},
        "14": {"name": "Tin"}, "15": {"name": "Fur"}}})");
    game.clocks.setWorld(1000);
    layouts["Lua_LiBaoCommonCell"].size = Size{640, 70};
    auto& layout = layouts["Lua_LiBaoInnerCommonView"];
    layout.size = Size{640, 800};
    layout.places["m_listNode"] = {Point{0, 300}, Size{640, 300}};
    layout.places["m_costBtn"] = {Point{200, 20}, Size{300, 60}};
    layout.places["m_closeBtn"] = {Point{580, 740}, Size{50, 50}};
  }
  void sell(std::map<int, std::string> texts, const std::string& popType = {}) {
    // insert() keeps keys that are already there, so the values of the test win over these
    // defaults.
    texts.insert({{1, "p7"}, {13, "1060"}, {19, "LiBao_Feast"}});
    fire("open_GoldExchangeView", {{"2", "/root"}, {"3", line(texts, popType)}});
  }
  std::size_t times(const char* operation) const { return game.callsOf("LuaController", operation).size(); }
};

TEST_F(PackSaleViewTest, ASaleTellsWhatItHoldsAndSellsIt) {
  sell({{3, "1000"}, {4, "4.99"}, {7, "11;2|12;1"}, {10, "Feast"}});
  EXPECT_EQ(player.text("m_titleLabel") + " " + player.text("m_newPriceLabel"), "Feast $4.99");
  // Two logs and one ore at 500 each are worth 1,500.
  EXPECT_EQ(player.text("m_upDesLabel"), "1,000 gold, worth 1,500");
  EXPECT_EQ(player.text("m_timeLabel"), "00:01:00");
  // The item named last in the record stands higher in the list.
  EXPECT_GT(player.find("Ore")->convertToWorldSpace({}).y, player.find("Log")->convertToWorldSpace({}).y);
  player.tap("Ore");
  EXPECT_EQ(game.hints.size(), 1u);
  player.tap("m_costBtn");
  EXPECT_EQ(asked("LuaController", "callPayment"), json(R"(["p7"])"));
  EXPECT_EQ(game.popups.size(), 0u);
}

TEST_F(PackSaleViewTest, ASmallSaleShowsThreeItemsThatStandStill) {
  // Of five items the last three are shown, again from the back: 15, 14 and 13. A tap on one gives
  // no hint here.
  sell({{7, "11;1|12;1|13;1|14;1|15;1"}}, "1");
  EXPECT_THROW(player.find("Ore"), Error);
  EXPECT_GT(player.find("Fur")->convertToWorldSpace({}).y, player.find("Hay")->convertToWorldSpace({}).y);
  player.tap("Hay");
  EXPECT_EQ(game.hints, std::vector<std::string>());
}

TEST_F(PackSaleViewTest, TheEndOfTheSaleClosesIt) {
  // 0.005 hours are 18 seconds, so cycles end at 1006, 1024, 1042 and 1060. The window must
  // outlast the end of a cycle and close at the end of the sale.
  sell({{14, "0.005"}});
  game.clocks.setWorld(1042);  // a cycle ends
  player.tick(1);
  EXPECT_EQ(game.popups.size(), 1u);
  game.clocks.setWorld(1060);
  player.tick(1);
  EXPECT_EQ(game.popups.size(), 0u);
  sell({});
  EXPECT_EQ(game.popups.size(), 0u) << "it is over";
}

TEST_F(PackSaleViewTest, ASaleThatClosesCanStillBePaid) {
  sell({{22, "bindGuide"}});
  player.tap("m_closeBtn");
  player.tap("m_closeBtn");
  // Closing takes a moment, and the buttons still react meanwhile. A payment tapped then goes out
  // once, however often the buttons are tapped.
  player.tap("m_costBtn");
  player.tap("m_costBtn");
  EXPECT_EQ(times("callPayment"), 1u);
  EXPECT_EQ(times("removeAllPopup"), 0u);
  // The window is cleared away after this delay, once, and the guide named in place 22 follows.
  player.tick(0.6);
  EXPECT_EQ(times("removeAllPopup"), 1u);
  EXPECT_EQ(times("showBindGuide"), 1u);
  EXPECT_EQ(engine.scene().getChildren().size(), 0u) << "no sparks are left";
}

TEST_F(PackSaleViewTest, APackThatIsBoughtElsewhereIsNotSoldAgain) {
  fire("onPush_insertNewLibao", json(R"([{"id": "p7", "type": "3"}])"));
  sell({});
  fire("onUpdate_LibaoItemData", json(R"({"id": "p7", "type": "3", "bought": "1"})"));
  // The tap comes before any time passes, so the record itself must be checked on the tap and not
  // just the sold-out picture.
  player.tap("m_costBtn");
  player.tick(1);
  EXPECT_TRUE(player.sees("m_soleOutSpr"));
  EXPECT_EQ(times("callPayment"), 0u);
}

TEST_F(PackSaleViewTest, APaidPackIsUnderWayUntilItsRecordSaysSo) {
  fire("onPush_insertNewLibao", json(R"([{"id": "p7", "type": "3"}])"));
  sell({});
  player.tap("m_costBtn");
  // The return of the payment does not settle the matter; the pack stays asked for until its
  // record says bought.
  game.notifications.post("PAYMENT_COMMAND_RETURN", "p7");
  player.tick(1);
  EXPECT_TRUE(isAsked("p7"));
  sell({});
  // A window opened in between locks its button but does not claim that the pack is sold out.
  EXPECT_FALSE(player.isEnabled("m_costBtn"));
  EXPECT_FALSE(player.sees("m_soleOutSpr"));
  fire("onUpdate_LibaoItemData", json(R"({"id": "p7", "type": "3", "bought": "1"})"));
  game.notifications.post("GOLDEXCHANGE_LIST_CHANGE");
  player.tick(1);
  EXPECT_FALSE(isAsked("p7"));
}

TEST_F(PackSaleViewTest, SomePacksCanBeSentToOthers) {
  sell({});
  EXPECT_THROW(player.find("m_packageBtn"), Error);
  game.popups.removeAll();
  // Place 21 and popType are both set here; without them the button for sending is not even there.
  sell({{21, "1"}}, "2");
  player.tap("m_viewMoreBtn");
  EXPECT_EQ(asked("LuaController", "showDetailPopup"), json(R"(["p7"])"));
  player.tap("m_packageBtn");
  EXPECT_EQ(asked("LuaController", "toSelectUser"), json(R"(["p7", false, 1])"));
  // Choosing whom to send the pack to closes the window, while viewing the details before left it
  // open.
  EXPECT_EQ(game.popups.size(), 0u);
}

}  // namespace
}  // namespace kingdom
