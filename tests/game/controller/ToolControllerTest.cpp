/*
 * Covers stones, shop lists and the use of bag items. Stones are gathered from the items when the
 * game is entered and then filtered by equipment level. Shop lists and purchase results both
 * arrive through onFireToolEvent, whose second argument names the handler; entries are kept by id
 * and count how often they may still be bought. Using an item fires an event that may open a
 * screen or show a hint.
 */
#include "game/controller/ToolController.h"

#include "Noted.h"
#include "game/utility/gameConst.h"

namespace kingdom {
namespace {

// This screen keeps the arguments it was opened with, so that a test can read them back.
const StandInScreen<Noted<1>> search{"game.Spy.PlayerSearchView"};

class ToolControllerTest : public GameTest {
 protected:
  ToolController& tools = ToolController::getInstance();

  void shopList(std::string_view list) { fire("onFireToolEvent", json(list), "retGetSellItems"); }
  /// The ids of what a shop sells, joined by blanks.
  std::string sold(const std::string& saleType) {
    std::string ids;
    for (const auto& entry : tools.getSellItemsByScaleType(saleType)) ids += (ids.empty() ? "" : " ") + entry->m_id;
    return ids;
  }
};

TEST_F(ToolControllerTest, StonesFitTheLevelsOfTheirRange) {
  using Stones = std::vector<std::string>;
  EXPECT_EQ(tools.getStoneData(), Stones());
  game.data = json(R"({
    "items": {"1": {"type": 43}, "2": {"type": 43}, "3": {"type": 43}, "4": {"type": 43}, "5": {"type": 3}},
    "rows": {"1": {"para1": "2", "para5": "10;20"}, "2": {"para1": "none", "para5": "10"}, "3": {"para5": "a;30"},
             "4": {"para5": "20;30;x"}}})");
  // The stone list is built by this event, so the items must be set before it.
  fire("on_init_preEnterGame_data");
  EXPECT_EQ(tools.getStoneData(), (Stones{"1", "2", "3", "4"}));
  EXPECT_EQ(tools.getFitStoneDataByEquipLevel(9), Stones());
  EXPECT_EQ(tools.getFitStoneDataByEquipLevel(10), Stones{"1"});
  // Both ends of a range belong to it: at 20 stone 1 still fits and stone 4 already does.
  EXPECT_EQ(tools.getFitStoneDataByEquipLevel(20), (Stones{"1", "4"}));
  EXPECT_EQ(tools.getFitStoneDataByEquipLevel(21), Stones{"4"});
  EXPECT_EQ(ToolController::getStoneNext("1"), "2");
  EXPECT_EQ(ToolController::getStoneNext("2"), "");
}

TEST_F(ToolControllerTest, EachShopListTakesThePlaceOfTheFormer) {
  shopList(R"([{"id": "a", "sale_type": "13"}, {"id": "b", "sale_type": "19"}, {"id": "c", "sale_type": "17"},
               {"id": "d", "sale_type": "13"}])");
  // An event without data leaves the list in place and posts no message, which is why two are
  // counted at the end.
  fire("onFireToolEvent", Value(), "retGetSellItems");
  EXPECT_EQ(sold("13"), "a d");
  EXPECT_EQ(sold("19"), "");
  shopList(R"([{"id": "b", "sale_type": "19"}])");
  EXPECT_EQ(sold("13"), "");
  EXPECT_FALSE(tools.getShopItemData("a"));
  EXPECT_EQ(posted(RetGetSellItemMsg), json("[true, true]"));
}

TEST_F(ToolControllerTest, PurchasesCountUntilTheDayEnds) {
  shopList(R"([{"id": "a", "sale_type": "13", "buy_times_daily": "3", "buy_times": "10", "value1": "x"}])");
  const auto item = tools.getShopItemData("a");
  EXPECT_EQ(item->m_value1, 0);
  fire("onFireToolEvent", json(R"({"m_id": "a", "todayBuy": "3", "totalBuy": "8"})"), "retShopBuyTool");
  fire("onFireToolEvent", json(R"({"m_id": "unknown", "todayBuy": "1"})"), "retShopBuyTool");
  EXPECT_FALSE(tools.resetSellTimesByDayChange());
  // The entry held here sees the purchase. The daily limit leaves 3 - 3 = 0 and the total 10 - 8 =
  // 2, and the lower one counts.
  EXPECT_EQ(item->getBuyCount(), 0);
  game.data.set("player", {{"tomorrow_time", game.clocks.serverSeconds() + 86400}});
  EXPECT_TRUE(tools.resetSellTimesByDayChange());
  // The day change clears today's count but not the total, so min(3 - 0, 10 - 8) = 2 remain.
  EXPECT_EQ(item->getBuyCount(), 2);
  fire("purge_controller");
  ToolController::getInstance().resetSellTimesByDayChange();
  EXPECT_FALSE(ToolController::getInstance().getShopItemData("a"));
}

TEST_F(ToolControllerTest, TheLowerLimitCounts) {
  const struct {
    const char* entry;
    std::int64_t left;
  } cases[] = {
      {R"({"totalBuy": 5, "todayBuy": 5})", SellItemInfo::unlimited},
      {R"({"buy_times": 9, "totalBuy": 5, "todayBuy": 7})", 4},
      {R"({"buy_times_daily": 3, "todayBuy": 1, "totalBuy": 8})", 2},
      {R"({"buy_times": 9, "totalBuy": 8, "buy_times_daily": 3})", 1},
      {R"({"buy_times": 2, "totalBuy": 4})", -2},
  };
  for (const auto& [entry, left] : cases) EXPECT_EQ(SellItemInfo(json(entry)).getBuyCount(), left) << entry;
}

TEST_F(ToolControllerTest, SomeItemsOfTheBagOpenAScreen) {
  const auto use = [this](const Value& id) { fire("on_toolUseBtnClick", {{"itemId", id}}); };
  game.data.set("activities", json(R"({"57139": {}})"));
  use(211429);
  EXPECT_EQ(game.popups.size(), 1u);
  use(212054);
  EXPECT_EQ(Noted<1>::arguments, json(R"({"itemId": 212054})"));
  EXPECT_EQ(game.popups.size(), 2u);
  // None of these three opens a screen, so the number of popups stays at 2; the last one gives a
  // hint instead.
  use(212053);
  use(Value());
  use(212163);
  EXPECT_EQ(game.hints.back(), "E100172");
  EXPECT_EQ(game.popups.size(), 2u);
  // Item 212162 opens its screen while activity 57189 is present.
  game.data.set("activities", json(R"({"57189": {}})"));
  use(212162);
  EXPECT_EQ(game.popups.size(), 3u);
}

}  // namespace
}  // namespace kingdom
