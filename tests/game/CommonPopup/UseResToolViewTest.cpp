/*
 * Checks the windows in which the player buys and uses items, first the plain rules for tabs,
 * goods and amounts, then the windows themselves. The fixture fills game.data and the layouts
 * before an open event builds a window, and the tests act through taps, dialogs and notifications.
 * Calls to the game are read back with asked(). The game's own answer needs a tick, so checks made
 * before it see the waiting state.
 */
#include "GameFixture.h"
#include "engine/Label.h"
#include "game/CommonPopup/resToolRules.h"
#include "game/utility/gameConst.h"

namespace kingdom {
namespace {

using namespace WorldResourceType;

// Iron and Stone each appear once the city reaches their own limit: with limits 5 and 10, city 4
// has neither, city 5 has Iron and city 10 has both. Limestone joins the Marble group only with
// its flag.
TEST(ResToolRulesTest, TheCityDecidesWhichTabsThereAre) {
  const struct {
    int resType;
    std::int64_t city;
    bool hasLimestone;
    std::vector<int> tabs;
  } cases[] = {
      {Wood, 4, false, {Wood, Food}},
      {Food, 5, false, {Wood, Food, Iron}},
      {Stone, 10, false, {Wood, Food, Iron, Stone}},
      {Silver, 10, true, {Silver}},
      {Stamina, 1, true, {Stamina}},
      {Marble, 1, false, {Sandstone, Carbite, Marble, Granite}},
      {Marble, 1, true, {Sandstone, Carbite, Marble, Granite, Limestone}},
  };
  for (const auto& c : cases) {
    EXPECT_EQ(resourceTabs(c.resType, {.city = c.city, .iron = 5, .stone = 10}, c.hasLimestone), c.tabs) << c.resType;
  }
  // City 5 is below the iron limit of 9 but above the stone limit of 4, so Stone appears without
  // Iron.
  EXPECT_EQ(resourceTabs(Wood, {.city = 5, .iron = 9, .stone = 4}, true), (std::vector{Wood, Food, Stone}));
}

// An item with a price shows from limitLv on, even at count 0, and stays hidden below it even when
// owned: three pieces don't help at level 5 against limitLv 6. Without a price the count decides,
// and type2 must match the tab too.
TEST(ResToolRulesTest, GoodsShowFromTheirLevelOnAndOthersWhileOwned) {
  const struct {
    ToolInfo item;
    bool isShown;
  } cases[] = {
      {{.count = 0, .price = 20, .limitLv = 5, .type2 = Food}, true},
      {{.count = 3, .price = 20, .limitLv = 6, .type2 = Food}, false},
      {{.count = 1, .price = 0, .limitLv = 9, .type2 = Food}, true},
      {{.count = 0, .price = 0, .type2 = Food}, false},
      {{.count = 1, .price = 0, .type2 = Wood}, false},
  };
  for (const auto& c : cases) EXPECT_EQ(isResToolShown(c.item, Food, 5), c.isShown) << &c - cases;
}

// Gold is divided by the price and rounded down, 1000 / 300 giving 3, but never below 1. A price
// of 0 also gives 1 instead of dividing by zero.
TEST(ResToolRulesTest, TheSliderOffersWhatGoldPaysFor) {
  EXPECT_EQ(mostToBuy(1000, 300), 3);
  EXPECT_EQ(mostToBuy(100, 300), 1);
  EXPECT_EQ(mostToBuy(100, 0), 1);
}

class UseResToolViewTest : public GameTest {
 protected:
  // cityLevel 5 meets building_base_k3 but not building_base_k4, so there is an Iron tab and no
  // Stone tab. Logs can be bought but aren't owned; Planks are owned but have no price.
  UseResToolViewTest() {
    game.data = json(R"({
      "cityLevel": 5, "buildingRules": {"building_base_k3": 5, "building_base_k4": 10},
      "world": {"currentStamine": 40},
      "player": {"gold": 1000, "worldConfig": {"stamineMax": 100}, "fun_bindRes_switch": true,
                 "resourceInfo": {"lWood": 1500, "lWood_bind": 500, "lMoney": 77, "sandstone": 9}},
      "items": {"1": {"name": "Logs", "type": 3, "type2": 0, "price": 300},
                "2": {"name": "Planks", "type": 3, "type2": 0, "count": 1},
                "3": {"name": "Bread", "type": 3, "type2": 3, "count": 5},
                "200381": {"name": "Meal", "type": 3, "type2": 13, "count": 1, "price": 10}}})");
    place("UseResToolView_lua", "m_infoList", {0, 200}, {610, 580});
    place("UseResToolView_lua", "m_bindNode", {0, 790}, {610, 60});
    layouts["UseToolCell_lua"].size = Size{610, 145};
    for (const char* name : {"m_buyBtn", "m_inBtnGoldNum"})
      layouts["UseToolCell_lua"].places[name].parent = "m_buyNode";
  }
  void openFor(int resType) { fire("open_UseResToolView", {{"resType", resType}}); }
  // The count must be set before the dialog is confirmed. A failed ASSERT_TRUE leaves only this
  // helper but still fails the test, so a bare call to buy() already checks that the button works.
  void buy(const char* button, std::int64_t count) {
    player.tap(button);
    const auto dialog = game.dialogs.waiting();
    ASSERT_TRUE(dialog);
    dialog->count = count;
    game.dialogs.answer(true);
  }
};

TEST_F(UseResToolViewTest, ShowsTheItemsOfTheChosenResource) {
  openFor(Wood);
  EXPECT_EQ(player.text("m_numWood") + " " + player.text("m_bindLabel"), "2.0K 500");
  EXPECT_EQ(player.text("m_nameLabel#2"), "Planks");
  EXPECT_TRUE(player.sees("m_btnIron"));
  EXPECT_FALSE(player.sees("m_btnStone"));
  player.tap("m_btnFood");
  EXPECT_EQ(player.text("m_nameLabel"), "Bread");
  openPanel("game.sample.SampleMainView");
  // The count changes under the other panel and without a notification, so the 7 has to come from
  // a refresh when this window is on top again.
  Value(game.data["items"]["3"]).set("count", 7);
  game.popups.removeLast();
  EXPECT_EQ(player.text("m_numLabel"), "7") << "and still the same tab";
  player.tap("m_btnIron");
  EXPECT_EQ(player.text("m_msgLabel"), "164121");
  player.tap("m_tipBtn");
  EXPECT_EQ(asked("FaqHelper", "showSingleFAQ"), json(R"(["45219"])"));
  EXPECT_TRUE(game.data["player"]["isBind"].flag());
}

TEST_F(UseResToolViewTest, SilverAndStaminaStandAlone) {
  openFor(Silver);
  EXPECT_EQ(player.text("m_numWood"), "77");
  EXPECT_FALSE(player.sees("m_btnFood") || player.sees("m_bindNode"));
  openFor(Stamina);
  EXPECT_EQ(player.text("m_numWood"), "40/100");
  Value(game.data["world"]).set("currentStamine", 100);
  game.notifications.post(MSG_CITY_RESOURCES_UPDATE);
  EXPECT_EQ(player.text("m_numWood"), "100/100");
  player.tap("m_useBtn");
  EXPECT_EQ(game.hints.back(), "103746");
  EXPECT_FALSE(asked("ToolController", "useTool"));
}

TEST_F(UseResToolViewTest, ALayoutWithoutBoundResourcesKeepsItsListInReach) {
  layouts.setSparing(true);
  Value(game.data["player"]).set("fun_bindRes_switch", false);
  openFor(Wood);
  buy("m_buyBtn", 1);
  EXPECT_TRUE(asked("ToolController", "buyTool"));
}

TEST_F(UseResToolViewTest, OtherItemsAreListedByWhatTheyAreFor) {
  place("UseToolView_lua", "m_infoList", {0, 200}, {610, 580});
  // Comet has Star's type but neither price nor count, so the wish list ends after Star.
  game.data.set("items", json(R"({"4": {"name": "Star", "type": 61, "price": 50},
                                  "5": {"name": "Comet", "type": 61}, "6": {"name": "Horn", "type": 62, "count": 3}})"));
  fire("open_UseToolView", {{"type", "use.tool.wish"}, {"title", "104306"}});
  EXPECT_EQ(player.text("m_nameLabel"), "Star");
  EXPECT_FALSE(player.sees("m_nameLabel#2"));
  buy("m_buyBtn", 1);
  EXPECT_EQ(asked("ToolController", "buyTool")[6], "UseToolView");
  fire("open_UseToolView", {{"type", "use.tool.vip.pic"}});
  EXPECT_EQ(player.text("m_msgLabel"), "164121");
  game.popups.removeAll();

  game.data.set("scene", 11);
  // Calling back a march goes to the world map with the marchId from dict instead of through
  // useTool, and the window closes itself.
  fire("open_UseToolView", {{"type", "use.tool.march.cancel"}, {"dict", {{"marchId", "m7"}}}});
  player.tap("m_useBtn");
  EXPECT_EQ(asked("WorldMapView", "afterMarchCancel"), json(R"([{"marchId": "m7", "itemId": "6"}])"));
  EXPECT_FALSE(asked("ToolController", "useTool"));
  EXPECT_EQ(game.popups.size(), 0u);
}

TEST_F(UseResToolViewTest, OneIsUsedAtOnceAndOfManyTheGameAsks) {
  // Logs aren't owned, so the first use button belongs to Planks. Their single piece is used
  // without a question, while the five pieces of Bread lead to a window that asks.
  openFor(Wood);
  player.tap("m_useBtn");
  EXPECT_EQ(asked("ToolController", "useTool"), json("[2, 1, true]"));
  EXPECT_TRUE(player.sees("wait"));
  player.tick(1);
  EXPECT_FALSE(player.sees("wait") || player.sees("m_useBtn"));
  player.tap("m_btnFood");
  player.tap("m_useBtn");
  EXPECT_EQ(asked("LuaController", "openPopViewInLua")[0]["itemId"], "3");
}

TEST_F(UseResToolViewTest, WhatIsBoughtIsUsed) {
  openFor(Wood);
  buy("m_buyBtn", 3);
  EXPECT_EQ(asked("ToolController", "buyTool")[1], 3);
  player.tick(1);
  EXPECT_EQ(game.data["player"]["gold"], 100);
  EXPECT_EQ(asked("LuaController", "openPopViewInLua")[0]["itemId"], "1");

  // From count 0, buying one leaves exactly one piece, which is used at once and brings the count
  // back to 0.
  Value(game.data["items"]["1"]).set("count", 0).set("price", 100);
  openFor(Wood);
  buy("m_buyBtn", 1);
  player.tick(1);
  EXPECT_EQ(asked("ToolController", "useTool"), json("[1, 1, true]"));
  EXPECT_EQ(player.text("m_numLabel"), "0");

  game.data.set("buyUse", true);
  buy("m_buyBtn", 1);
  EXPECT_EQ(asked("ToolController", "buyUseTool"), json(R"([1, 1, null, 0, false, "UseResToolView"])"));
}

TEST_F(UseResToolViewTest, WhatIsBoughtLateIsUsedToo) {
  Value(game.data["items"]["1"]).set("count", 0).set("price", 100);
  openFor(Wood);
  buy("m_buyBtn", 1);
  // With the pending answer removed, the waiting time runs out first. The callback, third argument
  // of buyTool, is then called by hand and must still lead to useTool.
  engine.scene().stopAllActions();  // the game's answer among them
  player.tick(16);
  Value(game.data["items"]["1"]).set("count", 1);
  asked("ToolController", "buyTool")[2]();
  EXPECT_EQ(asked("ToolController", "useTool"), json("[1, 1, true]"));
  EXPECT_EQ(player.text("m_numLabel"), "1");
}

TEST_F(UseResToolViewTest, AfterARefusalTheButtonWorksAgain) {
  openFor(Wood);
  // 4 x 300 exceeds the 1000 gold, so the game refuses. Until its answer arrives, another tap must
  // not open a second dialog.
  buy("m_buyBtn", 4);
  EXPECT_TRUE(player.sees("wait"));
  player.tap("m_buyBtn");
  EXPECT_FALSE(game.dialogs.waiting());
  player.tick(1);
  EXPECT_FALSE(player.sees("wait"));
  game.notifications.post("addWaitInterface");
  EXPECT_TRUE(player.sees("wait"));
  player.tick(16);  // an answer that never comes
  buy("m_buyBtn", 1);
}

TEST_F(UseResToolViewTest, ADragScrollsAndBuysNothing) {
  // With these six there are eight wood rows of 145, 1160 in a list 580 high, so there is
  // something to scroll.
  for (int id = 10; id < 16; ++id) {
    Value(game.data["items"]).set(std::to_string(id), json(R"({"name": "Log", "type": 3, "type2": 0, "price": 5})"));
  }
  openFor(Wood);
  player.drag("m_buyBtn", {0, 60});
  EXPECT_FALSE(game.dialogs.waiting());
}

TEST_F(UseResToolViewTest, GiftPacksStandAboveTheList) {
  game.data.set("switches", json(R"({"split_window": true})"))
      .set("packs", json(R"([{"id": "1", "type": "3", "show_type": "5", "name": "Timber"}])"));
  fire("onPush_insertNewLibao", game.data["packs"]);
  openFor(Wood);
  EXPECT_TRUE(player.sees("m_numWood"));
  EXPECT_EQ(player.text("Timber"), "Timber");
  player.tap("m_btnFood");
  EXPECT_THROW(player.find("Timber"), Error);
}

}  // namespace
}  // namespace kingdom
