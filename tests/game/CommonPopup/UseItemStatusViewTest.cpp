/*
 * Checks which status items are offered, what can be done with them and how the window carries it
 * out. The first two tests call the plain rules; the others open the window and go by taps, the
 * clock and the recorded calls. The clock starts at 1000, and the times in the data are measured
 * against it. Using an item sends a command, and its effect on the count, the time bar and the
 * height of the list is read after a tick.
 */
#include "GameFixture.h"
#include "game/CommonPopup/statusItemRules.h"
#include "game/utility/gameConst.h"

namespace kingdom {
namespace {

TEST(StatusItemRulesTest, TheListOffersWhatCanBeHad) {
  const CrossProtection none;
  const CrossProtection cross{true, 60};
  // An item with a price but no count is offered at first and dropped later, unless its third
  // field is true. Type 4 with type2 17 needs neither count nor price. Under cross the type 60
  // takes over: type 4 is hidden even when owned, and without cross it is type 60 that is hidden.
  const struct {
    const char* what;
    StatusItem item;
    CrossProtection protection;
    bool isShownFirst;
    bool isShownLater;
  } cases[] = {
      {"skin", {}, cross, true, true},
      {"owned", {"1", {.count = 1, .type = 4}}, none, true, true},
      {"for sale", {"1", {.price = 9, .type = 4}}, none, true, false},
      {"always for sale", {"1", {.price = 9, .type = 4}, true}, none, true, true},
      {"owned and sold", {"1", {.count = 1, .price = 9, .type = 4}}, none, true, true},
      {"neither", {"1", {.type = 4, .type2 = 1}}, none, false, false},
      {"never sold", {"1", {.type = 4, .type2 = 17}}, none, true, true},
      {"never sold, of another type", {"1", {.type = 5, .type2 = 17}}, none, false, false},
      {"ordinary protection", {"1", {.count = 1, .type = 4}}, cross, false, false},
      {"ordinary protection, never sold", {"1", {.type = 4, .type2 = 18}}, cross, false, false},
      {"cross protection", {"1", {.type = 60}}, cross, true, true},
      {"cross protection for sale", {"1", {.price = 9, .type = 60}}, cross, true, false},
      {"cross protection at home", {"1", {.type = 60}}, none, false, false},
  };
  for (const auto& c : cases) {
    EXPECT_EQ(isStatusItemShown(c.item, c.protection, true), c.isShownFirst) << c.what;
    EXPECT_EQ(isStatusItemShown(c.item, c.protection, false), c.isShownLater) << c.what;
  }
}

TEST(StatusItemRulesTest, EachItemHasOneAction) {
  using enum StatusItemAction;
  // Owning comes first: type2 17 gives Use with one in hand and None without. Among the items with
  // a price, type 49 has to be found elsewhere, while 4 and 50 can be bought.
  const struct {
    StatusItem item;
    StatusItemAction action;
  } cases[] = {
      {{}, Use},
      {{"1", {.count = 1, .type = 4, .type2 = 17}}, Use},
      {{"1", {.type = 4, .type2 = 17}}, None},
      {{"1", {.price = 9, .type = 4, .type2 = 1}}, Buy},
      {{"1", {.price = 9, .type = 49, .type2 = 1}}, Find},
      {{"1", {.price = 9, .type = 50, .type2 = 2}}, Buy},
  };
  // The pointer difference is the index of the row, since these rows have no name to print.
  for (const auto& c : cases) EXPECT_EQ(actionOf(c.item), c.action) << &c - cases;
}

// Takes the place of a screen of the game and keeps the item id it was opened with. The field is
// static so that a test can read it without a handle on the window.
struct Source : PopupView {
  explicit Source(const Value& arguments) { itemId = arguments["itemId"].text(); }
  void build() override { init(); }
  static inline std::string itemId;
};
// Constructed before the tests run, so the path already leads to Source when one of them opens it.
const StandInScreen<Source> source{"game.CommonPopup.ItemGetMethodView"};

class UseItemStatusViewTest : public GameTest {
 protected:
  UseItemStatusViewTest() {
    game.clocks.set(1000);
    // Item 99 is in list 1 but not among the items, so it never gets a row. The Shield carries
    // city_buff and stays on offer later, although it has just a price.
    game.data = json(R"({
      "player": {"gold": 100},
      "items": {"11": {"name": "Shield", "type": 4, "type2": 1, "price": 20, "lasts": 60},
                "12": {"name": "Old shield", "type": 4, "type2": 1, "count": 2, "lasts": 30},
                "13": {"name": "Gift", "type": 4, "type2": 17},
                "14": {"name": "Banner", "type": 49, "type2": 1},
                "42": {"name": "Meal", "type": 42, "count": 1}},
      "statusItems": {"1": [{"id": 11, "city_buff": 1}, {"id": 12}, {"id": 99}], "2": [{"id": 13}, {"id": 14}],
                      "3": [{"id": 14}, {"customskin": "1"}]}})");
    auto& view = layouts["UseItemStatusView_lua"].places;
    view["m_infoList"] = {Point{0, 100}, Size{610, 500}};
    // These parts hang from m_timeNode, so hiding that node hides them too.
    for (const char* name : {"m_bar", "m_barRight", "m_timeLabel"}) view[name].parent = "m_timeNode";
    auto& cell = layouts["UseItemStatusCell_lua"];
    cell.size = Size{610, 145};
    for (const char* name : {"m_buyBtn", "m_inBtnGoldNum", "m_btnMsgLabel"}) cell.places[name].parent = "m_buyNode";
  }
  void open(int type, bool isStatus = true) {
    fire("open_UseItemStatusView",
         {{"type", type}, {"title", "Title"}, {"description", "About"}, {"statusFlag", isStatus}});
  }
  /// The names in the list, from the top.
  std::string listed() const {
    std::string names;
    // Rows are numbered from 1, and the first number that isn't there ends the list.
    for (int row = 1; player.sees("m_nameLabel#" + std::to_string(row)); ++row) {
      names += player.text("m_nameLabel#" + std::to_string(row)) + ", ";
    }
    return names;
  }
  double listHeight() const { return player.find("m_infoList")->getChildren()[0]->getContentSize().height; }
};

TEST_F(UseItemStatusViewTest, UsingAnItemStartsTheStatus) {
  open(1);
  EXPECT_EQ(listed(), "Old shield, Shield, ");
  EXPECT_FALSE(player.sees("m_timeNode"));
  const double height = listHeight();
  player.tap("m_useBtn");
  EXPECT_EQ(asked("ToolController", "useTool"), json("[12, 1, true, false]"));
  player.tick(0.1);
  EXPECT_EQ(player.text("m_timeLabel"), "105805(00:00:30)");
  EXPECT_EQ(player.text("m_numLabel"), "1");
  // The time bar takes 60 from the list while the status runs. The item lasts 30, so after 31 more
  // seconds the bar is gone and the list has its height back.
  EXPECT_EQ(listHeight(), height - 60);
  player.tick(31);
  EXPECT_FALSE(player.sees("m_timeNode"));
  EXPECT_EQ(listHeight(), height);
}

TEST_F(UseItemStatusViewTest, ADoubleTapSpendsOneItem) {
  open(1);
  player.tap("m_useBtn");
  // The first use is not through yet, so this tap must not send another and take the count to 0.
  player.tap("m_useBtn");
  player.tick(1);
  EXPECT_EQ(player.text("m_numLabel"), "1");
  player.tap("m_useBtn");
  player.tick(1);
  EXPECT_EQ(game.callsOf("ToolController", "useTool").size(), 2u) << "another one, when that is over";
}

TEST_F(UseItemStatusViewTest, TheFirstOfferStandsUntilAnItemChanges) {
  // This item has a price but no count and no city_buff, so it belongs to the first showing alone.
  Value(game.data["items"]).set("15", json(R"({"name": "Offer", "type": 4, "type2": 1, "price": 9})"));
  Value(game.data["statusItems"]["1"]).add({{"id", 15}});
  open(1);
  openPanel("game.sample.SampleSubView");
  // Coming back from another screen still counts as the first showing; the message about changed
  // items ends it.
  game.popups.removeLast();
  EXPECT_EQ(listed(), "Offer, Old shield, Shield, ");
  game.notifications.post("msg.tool.change");
  EXPECT_EQ(listed(), "Old shield, Shield, ");
}

TEST_F(UseItemStatusViewTest, TheCityWearsWhatItsLooksOffer) {
  // Of the two statuses, 503 has type 3, and the window bears its name and shows list 3. Banner
  // has neither count nor price, which leaves the skin.
  game.data.set("cityStatuses", json(R"(["501", "503"])"));
  game.data.set("rows", json(R"({"501": {"type": "1", "name": "Shield"}, "503": {"type": "3", "name": "Looks"}})"));
  fire("open_AvatarView_fromchat_1");
  EXPECT_EQ(player.front()->getName(), "Looks");
  EXPECT_EQ(listed(), "101458, ");
}

TEST_F(UseItemStatusViewTest, WhatIsBoughtIsUsed) {
  open(1);
  player.tap("m_buyBtn");
  ASSERT_TRUE(game.dialogs.waiting());
  EXPECT_EQ(asked("YesNoDialog", "showButtonAndGold")[3], 20);
  game.dialogs.answer(true);
  // The purchase takes 20 of the 100 gold, and the item is then used without another tap.
  player.tick(1);
  EXPECT_EQ(asked("ToolController", "useTool"), json("[11, 1, true, false]"));
  EXPECT_EQ(game.data["player"]["gold"], 80);
  EXPECT_TRUE(player.sees("m_timeNode"));

  // The game asks in its own words.
  game.data.set("stateQuestions", json(R"({"11": "You are at war"})"));
  player.tap("m_buyBtn");
  EXPECT_EQ(question(), "You are at war");
  game.dialogs.answer(true);
  player.tick(1);
  // The last argument is true once the game has asked its own question; it was false for the
  // purchase before.
  EXPECT_EQ(asked("ToolController", "useTool"), json("[11, 1, true, true]"));

  // With buyUse set, one command does both the buying and the using.
  game.data.set("buyUse", true);
  player.tap("m_buyBtn");
  game.dialogs.answer(true);
  EXPECT_EQ(asked("ToolController", "buyUseTool"), json(R"([11, 1, null, 0, false, "UseItemStatusView"])"));
}

TEST_F(UseItemStatusViewTest, SomeItemsAreNotForSale) {
  // Banner is left out, having neither count nor price. Gift has neither as well, but its type2 is
  // 17, so it is listed with a grey button that just gives a hint.
  open(2);
  EXPECT_EQ(listed(), "Gift, ");
  player.tap("m_btnGray");
  EXPECT_EQ(game.hints, std::vector<std::string>{"160475"});
  // A price puts Banner on the list, but type 49 is not bought here: its button opens the screen
  // that Source stands in for.
  Value(game.data["items"]["14"]).set("price", 5);
  open(3);
  EXPECT_EQ(listed(), "101458, Banner, ");
  player.tap("105086");
  EXPECT_EQ(Source::itemId, "14");
  game.popups.removeLast();
  player.tap("108532");
  EXPECT_EQ(question(), "101459");
  game.dialogs.answer(true);
  EXPECT_EQ(asked("UIComponent", "onPopupReturnClick"), json("[null, 1]"));
}

TEST_F(UseItemStatusViewTest, AnItemRestsAfterItsUseAndMayExpire) {
  // Used at 960 and resting for 50, the item is ready at 1010, 10 seconds from the clock's 1000;
  // its limit at 1015 is 15 seconds away.
  Value(game.data["items"]["12"]).set("cdTime", 50).set("lastUseTime", 960).set("limitTime", 1015);
  open(1);
  EXPECT_EQ(player.text("m_leftTimeLabel"), "108802(00:00:15)");
  EXPECT_TRUE(player.sees("00:00:10"));
  player.tap("m_useBtn");
  // A tap during the rest sends nothing.
  EXPECT_FALSE(asked("ToolController", "useTool"));
  player.tick(10);
  EXPECT_FALSE(player.sees("cdbg"));
  player.tick(5);
  EXPECT_EQ(player.text("m_leftTimeLabel"), "");
  player.tap("m_useBtn");
  EXPECT_TRUE(asked("ToolController", "useTool"));
}

TEST_F(UseItemStatusViewTest, WhatThePlayerGotElsewhereCanBeUsed) {
  open(1);
  openPanel("game.sample.SampleSubView");
  // The count changes while the window is covered, and on return the second row has to offer use
  // instead of purchase.
  Value(game.data["items"]["11"]).set("count", 1);
  game.popups.removeLast();
  player.tap("m_useBtn#2");
  EXPECT_EQ(asked("ToolController", "useTool")[0], 11);
}

TEST_F(UseItemStatusViewTest, EffectsThatTheGameTimesHaveOneItem) {
  // There are no times for type 42 yet, so the Meal isn't listed although one is owned.
  open(42, false);
  EXPECT_EQ(listed(), "");
  // Between 900 and 1100 the clock's 1000 is halfway, hence a bar scaled to 0.5.
  game.data.set("toolController", json(R"({"m_durationItems": {"42": [900, 1100]}})"));
  fire("open_UseItemStatusView", {{"type", 42}});  // the game may leave out a flag that is false
  EXPECT_EQ(listed(), "Meal, ");
  EXPECT_EQ(player.find("m_bar")->getScaleX(), 0.5);
  player.tap("m_useBtn");
  EXPECT_EQ(question(), "101432");
  game.dialogs.answer(true);
  EXPECT_EQ(asked("ToolController", "useTool")[0], 42);
}

TEST_F(UseItemStatusViewTest, AnotherProtectionTakesThePlaceOfTheOrdinary) {
  // Type 49 now counts as the protection, so Banner replaces both shields, even the one that is
  // owned. It needs neither count nor price, like the row "cross protection" in the rules above.
  fire("on_init_data", json(R"({"crossThrone": {"protectType": 49}})"));
  game.data["player"].set("serverType", static_cast<int>(ServerType::Despot));
  Value(game.data["statusItems"]["1"]).add({{"id", 14}});
  open(1);
  EXPECT_EQ(listed(), "Banner, ");
}

}  // namespace
}  // namespace kingdom
