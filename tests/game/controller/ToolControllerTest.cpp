#include "GameFixture.h"
#include "game/controller/SellItemInfo.h"
#include "game/utility/gameConst.h"

namespace kingdom {
namespace {

template <int number>
struct Shown : PopupView {
  explicit Shown(const Value& given) { arguments = given; }
  bool build() override { return init(); }
  static inline Value arguments;
};
const StandInScreen<Shown<1>> sacrifice{"game.activity.Sacrifice.ActivitySacrificeView"};
const StandInScreen<Shown<2>> search{"game.Spy.PlayerSearchView"};

std::string runningActivity;
std::string openedActivity;
const StandInFunction isOpen{"ActivityController.isActivityOpen",
                             [](const Value& id) { return id.text() == runningActivity; }};
const StandInFunction openActivity{"ActivityController.openActUI", [](const Value& id) { openedActivity = id.text(); }};

class ToolControllerTest : public GameTest {
 protected:
  template <class... A>
  Value ask(const std::string& operation, A&&... arguments) {
    return layer->call("ToolController." + operation, std::forward<A>(arguments)...);
  }
  void shopList(std::string_view list) { fire("onFireToolEvent", json(list), "retGetSellItems"); }
  /// The ids of what a shop sells, joined by blanks.
  std::string sold(const Value& saleType) {
    std::string ids;
    for (const auto& entry : ask("getSellItemsByScaleType", saleType).items()) {
      ids += (ids.empty() ? "" : " ") + entry.object<SellItemInfo>()->m_id;
    }
    return ids;
  }
  Ref<SellItemInfo> entry(const char* id) { return ask("getShopItemData", id).object<SellItemInfo>(); }
};

TEST_F(ToolControllerTest, StonesFitTheLevelsOfTheirRange) {
  EXPECT_EQ(ask("getStoneData"), json("[]"));
  game.data = json(R"({
    "items": {"1": {"type": 43}, "2": {"type": 43}, "3": {"type": 43}, "4": {"type": 43}, "5": {"type": 3}},
    "rows": {"1": {"para1": "2", "para5": "10;20"}, "2": {"para1": "none", "para5": "10"}, "3": {"para5": "a;30"},
             "4": {"para5": "20;30;x"}}})");
  fire("on_init_preEnterGame_data");
  EXPECT_EQ(ask("getStoneData"), json("[1, 2, 3, 4]"));
  EXPECT_EQ(ask("getFitStoneDataByEquipLevel", 9), json("[]"));
  EXPECT_EQ(ask("getFitStoneDataByEquipLevel", "10"), json("[1]"));
  EXPECT_EQ(ask("getFitStoneDataByEquipLevel", 20), json("[1, 4]"));
  EXPECT_EQ(ask("getFitStoneDataByEquipLevel", 21), json("[4]"));
  EXPECT_EQ(ask("getFitStoneDataByEquipLevel", Value()), json("[]"));
  EXPECT_EQ(ask("getStoneNext", 1), Value(2));
  EXPECT_EQ(ask("getStoneNext", 2), Value(0));
  EXPECT_EQ(ask("getStoneNext", Value()), Value(0));
}

TEST_F(ToolControllerTest, EachShopListTakesThePlaceOfTheFormer) {
  shopList(R"([{"id": "a", "sale_type": "13"}, {"id": "b", "sale_type": "19"}, {"id": "c", "sale_type": "17"},
               {"id": "d", "sale_type": "13"}])");
  EXPECT_EQ(sold("13"), "a d");
  EXPECT_EQ(sold(13), "a d");
  EXPECT_EQ(sold("19"), "");
  shopList(R"([{"id": "b", "sale_type": "19"}])");
  EXPECT_EQ(sold("13"), "");
  EXPECT_FALSE(entry("a"));
  EXPECT_EQ(posted(RetGetSellItemMsg), json("[true, true]"));
}

TEST_F(ToolControllerTest, PurchasesCountUntilTheDayEnds) {
  shopList(R"([{"id": "a", "sale_type": "13", "buy_times_daily": "3", "buy_times": "10", "value1": "x"}])");
  const auto item = entry("a");
  EXPECT_EQ(item->m_value1, 0);
  fire("onFireToolEvent", json(R"({"m_id": "a", "todayBuy": "3", "totalBuy": "8"})"), "retShopBuyTool");
  fire("onFireToolEvent", json(R"({"m_id": "unknown", "todayBuy": "1"})"), "retShopBuyTool");
  EXPECT_EQ(item->getBuyCount(), 0);
  ask("resetSellTimesByDayChange");
  EXPECT_EQ(item->getBuyCount(), 2);
  fire("purge_controller");
  ask("resetSellTimesByDayChange");
  EXPECT_FALSE(entry("a"));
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
  use(211429);
  EXPECT_EQ(game.popups.size(), 1u);
  use(212054);
  EXPECT_EQ(Shown<2>::arguments, json(R"({"itemId": 212054})"));
  EXPECT_EQ(game.popups.size(), 2u);
  use(212053);
  use(Value());
  use(212163);
  EXPECT_EQ(openedActivity + game.hints.back(), "E100172");
  runningActivity = "57189";
  use(212162);
  EXPECT_EQ(openedActivity, "57189");
  EXPECT_EQ(game.popups.size(), 2u);
}

}  // namespace
}  // namespace kingdom
