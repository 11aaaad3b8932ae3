/*
 * Plays the honour shop with its two tabs, items and skills. Opening it sends one question for
 * each tab, and a test answers them by hand, so it decides what is on sale and when. Purchases
 * then run from the button through a dialog to a request, and the answer changes the honour that
 * both tabs measure their prices against. Prices, levels and the 500 honour come from the shared
 * fixture.
 */
#include "MilitaryRankFixture.h"

namespace kingdom {
namespace {

class ArmedItemsShopEnterViewTest : public MilitaryRankTest {
 protected:
  ArmedItemsShopEnterViewTest() {
    place("ArmedItemShop_Lua", "m_listNode", {0, 0}, {640, 700});
    place("ArmedItemsShopEnterView", "m_leftBtn", {100, 800}, {100, 40});
    place("ArmedItemsShopEnterView", "m_rightBtn", {300, 800}, {100, 40});
    for (const char* card : {"ArmedItemCell", "ArmedSkillCell_Lua"}) layouts[card].size = Size{300, 150};
    place("ArmedItemCell", "m_btnGet", {150, 30}, {100, 40});
    place("ArmedSkillCell_Lua", "m_btnLearn", {150, 30}, {100, 40});
  }
  // Answers the items' question alone; the one about skills stays open until a test replies to it.
  void open(const char* items) {
    fire("on_open_armed_item_shop_enter_view");
    reply("military.rank.shop.item", {{"itemArr", json(items)}});
  }
  // Finds a label by its text and gives the world position of the card that holds it.
  Point at(const std::string& name) { return player.find(name)->getParent()->convertToWorldSpace({}); }
};

TEST_F(ArmedItemsShopEnterViewTest, CardsStandInTwoColumnsFromTheLowestUp) {
  // The different leftBuyTimes serve as labels to find the cards by. Filling starts with the last
  // item at the top left: 12 stands at x 5, 11 beside it at 5 + 300 + 10 = 315, and 10 one row
  // lower, 150 + 10 = 160 down.
  open(R"([{"shopId": "a", "itemId": 9, "leftBuyTimes": 1}, {"shopId": "a", "itemId": 200101, "leftBuyTimes": 10},
           {"shopId": "b", "itemId": 200101, "leftBuyTimes": 11}, {"shopId": "c", "itemId": 200102, "leftBuyTimes": 12}])");
  EXPECT_EQ(at("10").x, 5) << "the item that the game does not know leaves no gap";
  EXPECT_EQ(at("11").x, 315);
  EXPECT_EQ(at("12").x, 5);
  EXPECT_EQ(at("11").y, at("12").y);
  EXPECT_EQ(at("11").y, at("10").y + 160);
}

TEST_F(ArmedItemsShopEnterViewTest, WhatCannotBeBoughtIsOff) {
  // The first case sits on both limits: shop b costs exactly the 500 honour and rank 3 is the
  // player's own. Its -1 means no limit, so no number is shown. The others fail on one point each:
  // a price of 501, nothing left, and rank 4.
  const struct {
    const char* item;
    bool canBuy;
    const char* left;
  } cases[] = {{R"([{"shopId": "b", "itemId": 200101, "leftBuyTimes": -1, "needRank": 3}])", true, ""},
               {R"([{"shopId": "c", "itemId": 200101, "leftBuyTimes": 5, "needRank": 3}])", false, "5"},
               {R"([{"shopId": "a", "itemId": 200101, "leftBuyTimes": 0, "needRank": 3}])", false, "0"},
               {R"([{"shopId": "a", "itemId": 200101, "leftBuyTimes": 5, "needRank": 4}])", false, "5"}};
  for (const auto& c : cases) {
    open(c.item);
    EXPECT_EQ(player.isEnabled("m_btnGet"), c.canBuy) << c.item;
    EXPECT_EQ(player.text("m_itemNum"), c.left) << c.item;
  }
  EXPECT_TRUE(player.sees("171050(Major)"));
}

TEST_F(ArmedItemsShopEnterViewTest, APurchaseIsBookedOnceAlsoWhenThePanelHasClosed) {
  open(R"([{"shopId": "a", "itemId": 200101, "leftBuyTimes": 5, "needRank": 1}])");
  EXPECT_EQ(player.text("m_armedPoint"), "500");
  player.tap("m_btnGet");
  player.tap("m_btnGet");
  game.dialogs.answer(true);
  game.dialogs.answer(true);
  EXPECT_EQ(sent(), "military.rank.shop.skill military.rank.shop.item military.rank.item.buy");
  EXPECT_EQ(lastSent(), json(R"({"shopId": "a", "num": 1})"));
  EXPECT_FALSE(player.isEnabled("m_btnGet"));
  // The answer has to be booked without the panel, or goods already paid for would be missing from
  // the bag.
  game.popups.removeAll();
  // The count is the new total, not the gain. One chest was there before, so the hint names 2 - 1
  // = 1.
  reply("military.rank.item.buy",
        json(R"({"armedHonor": 400, "shopInfo": {"goods": {"itemId": 200101, "count": 2}}})"));
  EXPECT_EQ(game.data["items"]["200101"]["count"], 2);
  EXPECT_EQ(game.hints, std::vector<std::string>{"104918(Chest x 1)"});
}

TEST_F(ArmedItemsShopEnterViewTest, EquipmentGoesToTheGamesStore) {
  open("[]");
  reply("military.rank.shop.skill", json(R"({"skillArr": []})"));
  fire("on_open_armed_item_shop_enter_view");
  reply("military.rank.shop.item", json(R"({"shopInfo": {"equips": [{"itemId": 0}, {"itemId": 200102}]}})"));
  // The list is handed over whole, with the unknown item 0 in it; the hint names just the Key.
  EXPECT_EQ(asked("EquipmentController", "addEquip"), json(R"([[{"itemId": 0}, {"itemId": 200102}]])"));
  EXPECT_EQ(game.hints, std::vector<std::string>{"104918(Key)"});
}

TEST_F(ArmedItemsShopEnterViewTest, HonourRaisesSkills) {
  open(R"([{"shopId": "b", "itemId": 200101, "leftBuyTimes": 5, "needRank": 1}])");
  player.tap("m_rightBtn");
  reply("military.rank.shop.skill", json(R"({"skillArr": ["92", "91"]})"));
  EXPECT_GT(at("Charge").y, at("Siege").y) << "the last stands on top";
  EXPECT_TRUE(player.sees("171050(Major)"));
  EXPECT_FALSE(player.isEnabled("m_btnLearn#2"));
  // Charge costs 500, the whole honour, and needs level 3, so it can just be learned, while Siege
  // lacks a level.
  player.tap("m_btnLearn");
  game.dialogs.answer(true);
  EXPECT_EQ(lastSent(), json(R"({"skillId": "91"})"));
  reply("military.rank.skill.levelup",
        json(R"({"armedHonor": 0, "skills": {"91": {"level": 2}}, "skillArr": ["91"], "skillBuffArr": [1]})"));
  EXPECT_EQ(player.text("m_skillLevel"), "LV.2");
  EXPECT_FALSE(player.isEnabled("m_btnLearn"));
  EXPECT_EQ(player.text("m_armedPoint"), "0");
  EXPECT_EQ(asked("ArmedRankController", "updateArmedBuffArr"), json("[[1]]"));
  player.tap("m_leftBtn");
  EXPECT_FALSE(player.isEnabled("m_btnGet")) << "the items know what is left, too";
}

TEST_F(ArmedItemsShopEnterViewTest, AfterALostPurchaseTheServerFirstTellsWhatIsLeft) {
  open(R"([{"shopId": "a", "itemId": 200101, "leftBuyTimes": 5, "needRank": 1}])");
  reply("military.rank.shop.skill", json(R"({"skillArr": ["91"]})"));
  // The order matters: the skill takes 500 honour, and the 100 reported afterwards is just enough
  // for the item in shop a. After either answer the same goods are too dear, so the button stays
  // off.
  const struct {
    const char* tab;
    const char* button;
    const char* question;
    const char* left;
  } shops[] = {{"m_rightBtn", "m_btnLearn", "military.rank.shop.skill", "100"},
               {"m_leftBtn", "m_btnGet", "military.rank.shop.item", "0"}};
  for (const auto& shop : shops) {
    player.tap(shop.tab);
    player.tap(shop.button);
    game.dialogs.answer(true);
    // After 16 seconds without an answer the shop asks its question again. The button stays off
    // until then, since the lost purchase may have been booked.
    player.tick(16);
    EXPECT_TRUE(sent().ends_with(shop.question)) << sent();
    EXPECT_FALSE(player.isEnabled(shop.button));
    reply(shop.question, {{"armedHonor", shop.left}});
    EXPECT_EQ(player.text("m_armedPoint"), shop.left);
    EXPECT_FALSE(player.isEnabled(shop.button));
  }
}

}  // namespace
}  // namespace kingdom
