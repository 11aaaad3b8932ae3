/*
 * Checks where the game sends a player who lacks an item. The first part tests the pure lookup
 * that turns two tables into a list of ways. The rest opens the window built from it, taps a way's
 * button and looks at the calls, hints and popups that follow. A sample window always lies
 * underneath, so the number of popups tells whether a way closed everything, only this window or
 * nothing.
 */
#include "Noted.h"
#include "engine/Label.h"
#include "game/CommonPopup/itemGetRules.h"
#include "game/utility/gameConst.h"
#include "screen/items.h"

namespace kingdom {
namespace {

// Flattens a result into one string for comparison: the type numbers in order, then the packs. An
// absent result becomes "none", which keeps it apart from an empty list.
std::string types(const std::optional<ItemSources>& sources) {
  if (!sources) return "none";
  std::string all;
  for (const auto& way : sources->ways) all += std::to_string(static_cast<int>(way.type)) + " ";
  return all + sources->packs;
}

TEST(ItemGetRulesTest, FindsTheWaysOfAnItem) {
  // Ids match as parts of the stored text, so 1508 finds 211508. When several rows match, the
  // later one counts: 33 is in rows 3 and 12 and gets the way of row 12. The method "gone" has no
  // entry and is skipped.
  const Value staffGet = json(R"({
    "1": {"item_id": "211508|77", "method": "a|b|gone|c"}, "2": {"item_id": "900", "method": "d|e|f|g"},
    "10": {"item_id": "2115", "method": "a"},
    "3": {"item_id": "33", "method": "a"}, "12": {"item_id": "33", "method": "c"}})");
  // Item 900 names three methods of type 1. They become a single way, and the packs keep the last
  // value, 7. The unknown type 99 is passed through.
  const Value methods = json(R"({
    "a": {"type": "5"}, "b": {"type": "19"}, "c": {"type": "0", "para1": "3"}, "d": {"type": "1", "para1": "4"},
    "e": {"type": "1"}, "f": {"type": "1", "para1": "7"}, "g": {"type": "99"}})");
  const struct {
    const char* itemId;
    const char* found;
  } cases[] = {
      {"77", "5 0 "}, {"900", "1 99 7"}, {"2115", "5 "},  // though the first row holds its digits too
      {"33", "0 "},   {"1508", "5 0 "},  {"5", "5 "},    {"78", "none"}, {"", "none"},
  };
  for (const auto& [itemId, found] : cases) {
    EXPECT_EQ(types(findItemSources(itemId, staffGet, methods, false)), found) << itemId;
  }
  // The last argument decides about type 19, which was left out of the same item's ways above.
  EXPECT_EQ(types(findItemSources("77", staffGet, methods, true)), "5 19 0 ");
  // A matching row is not enough: without any known method there is no result at all.
  EXPECT_EQ(types(findItemSources("77", staffGet, {}, true)), "none");
}

const StandInScreen<Noted<1>> fragments{"game.hero.HeroBuyFragmentView"};
const StandInScreen<Noted<2>> dragons{"game.NewDragon.DragonMainView"};

class ItemGetMethodViewTest : public GameTest {
 protected:
  ItemGetMethodViewTest() {
    game.data = json(R"({"cityLevel": 5, "groups": {"staff_get": {"1": {"item_id": "77", "method": "1", "desc": "d"}}},
                         "items": {"500": {"name": "Chest", "count": 1}, "200380": {"name": "Meal", "count": 4}},
                         "player": {"selfServerId": 12}, "texts": {"164953": "Level {0} of {1}"}})");
    layouts["ItemGetMethodView"].places["m_listNode"].size = Size{560, 284};
    layouts["ItemGetMethodCell"].size = Size{560, 80};
    // Offers a pack with the show type 7, which a way of type 1 with para1 7 picks up further
    // down.
    fire("onPush_insertNewLibao", json(R"([{"id": "p1", "type": "3", "show_type": "7", "name": "Timber"}])"));
    // This window stays at the bottom of the stack, as the base for the popup counts.
    openWindow("game.sample.SampleMainView");
  }
  // Replaces the ways of item 77. They are numbered from 1 and joined in the row, so two ways give
  // "1|2". It must be called before the window opens.
  void offer(std::string_view ways) {
    Value methods = Value::dictionary();
    std::string ids;
    for (const auto& way : json(ways).items()) {
      const std::string id = std::to_string(methods.size() + 1);
      methods.set(id, way);
      ids += (ids.empty() ? "" : "|") + id;
    }
    // The row shares its contents with the game's data, so setting the method here changes what
    // the window reads.
    Value row = game.data["groups"]["staff_get"]["1"];
    row.set("method", ids);
    Value(game.data["groups"]).set("staff_get_method", methods);
  }
  /// Goes the only way that is offered. Answers the last screen, hint or place that it led to.
  std::string go(std::string_view way, const std::string& fromView = {}) {
    offer(way);
    while (game.popups.size() > 1) game.popups.removeLast();
    // A way may have closed the sample window too, so it is put back before the next one is tried.
    if (game.popups.size() == 0) openWindow("game.sample.SampleMainView");
    // Old hints and calls have to go, or the answer could come from an earlier way.
    game.hints.clear();
    game.calls.clear();
    EXPECT_TRUE(openItemSource("77", 31, fromView));
    player.tap("m_getBtn");
    // A hint wins over an opened screen, because it means that the way was refused.
    if (!game.hints.empty()) return game.hints.back();
    return asked("LuaController", "openPopViewInLua")[0]["name"].text();
  }
};

TEST_F(ItemGetMethodViewTest, UsesAnItemUntilNoneIsLeft) {
  offer(R"([{"type": "0", "para1": "500"}, {"type": "0", "para1": "200380"}, {"type": "0", "para1": "9"},
            {"type": "3", "desc": "164953;5;9;x;y"}])");
  EXPECT_FALSE(openItemSource("78"));
  const auto view = openItemSource("77");
  EXPECT_EQ(player.text("m_textLabel"), "Chest    x1");
  // The description is a text key followed by its values. The text has two placeholders, so the
  // surplus x and y are ignored.
  EXPECT_EQ(player.text("m_textLabel#4"), "Level 5 of 9");
  // There is only one chest, so the second tap must not use another. The count of calls below
  // confirms it.
  for (int tap = 0; tap < 2; ++tap) player.tap("m_getBtn");
  EXPECT_EQ(asked("ToolController", "useTool"), json("[500, 1, true, false]"));
  // The label takes the new count on the next tick.
  player.tick(1);
  EXPECT_EQ(player.text("m_textLabel"), "Chest    x0");
  // With none left, this tap does nothing.
  player.tap("m_getBtn");
  player.tap("m_getBtn#2");
  EXPECT_EQ(game.callsOf("ToolController", "useTool").size(), 1u);
  EXPECT_EQ(asked("LuaController", "openPopViewInLua"),
            json(R"([{"name": "ToolNumSelectView", "itemId": "200380", "opFrom": "0", "targetId": ""}])"));
  // Item 9 does not exist. Joining label and button shows that one of them holds the text and the
  // other is empty.
  EXPECT_EQ(player.text("m_textLabel#3") + player.text("m_getBtn#3"), "164952");
  EXPECT_EQ(game.popups.top(), view);

  // Covering the window and uncovering it again makes it read the counts afresh, 2 by now.
  openPanel("game.sample.SampleMainView");
  Value(game.data["items"]["500"]).set("count", 2);
  game.popups.removeLast();
  EXPECT_EQ(player.text("m_textLabel"), "Chest    x2");
}

TEST_F(ItemGetMethodViewTest, GoesToScreensOfTheGame) {
  EXPECT_EQ(go(R"([{"type": "1"}])"), "GoldExchangeView_NEW");
  // This way closes everything, even the sample window. The next one, coming from the dragon
  // window, leaves one popup.
  EXPECT_EQ(game.popups.size(), 0u);
  EXPECT_EQ(go(R"([{"type": "14"}])", "DragonInfo_New"), "AllianceQuestView");
  EXPECT_EQ(game.popups.size(), 1u);
  EXPECT_EQ(go(R"([{"type": "18"}])"), "KingsGiftView");
  // The server is the player's own, from selfServerId.
  EXPECT_EQ(asked("LuaController", "openPopViewInLua")[0]["serverId"], "12");
  go(R"([{"type": "8", "para1": "411000", "para2": "1"}])");
  EXPECT_EQ(asked("FunBuildController", "moveToBuildByBuildType"), json("[411000, true]"));
  go(R"([{"type": "5"}])");
  EXPECT_EQ(asked("LuaController", "openBagView"), json("[1]"));
  go(R"([{"type": "10"}])");
  EXPECT_EQ(asked("SceneController", "gotoScene"), json("[11]"));
}

TEST_F(ItemGetMethodViewTest, SaysWhatIsMissing) {
  const struct {
    const char* way;
    const char* refusal;
    const char* data;  ///< with which it opens
    const char* screen;
  } cases[] = {
      {R"([{"type": "4"}])", "169042", R"({"cityLevel": 6})", "MerchantView"},
      {R"([{"type": "12"}])", "169042", R"({"switches": {"dragon_friendship": true}})", "DragonBagView"},
      {R"([{"type": "13"}])", "134068(8)", R"({"cityLevel": 8})", "AllianceDailyPublishView"},
      {R"([{"type": "17"}])", "132360", R"({"player": {"isInAlliance": true}})", "AllianceShopView"},
  };
  game.data.set("allianceTasks", json(R"({"conditionPublishLevel": 8})"));
  for (const auto& [way, refusal, data, screen] : cases) {
    // A deep copy is needed, since the entries set below would otherwise change this value as
    // well. Restoring it keeps the cases independent.
    const Value before = game.data.copy();
    EXPECT_EQ(go(way), refusal);
    // After a refusal the window stays open above the sample window.
    EXPECT_EQ(game.popups.size(), 2u) << way;
    for (const auto& [key, value] : json(data).entries()) game.data.set(key, value);
    EXPECT_EQ(go(way), screen);
    game.data = before;
  }
  game.data.set("kuaFu", true);
  // The city level is back at 5, below the required 8, yet the hint is a different one: kuaFu is
  // checked before the level.
  EXPECT_EQ(go(R"([{"type": "13"}])"), "102531");
  EXPECT_EQ(go(R"([{"type": "2"}])"), "169042");
  EXPECT_EQ(go(R"([{"type": "11"}])"), "169042");
}

TEST_F(ItemGetMethodViewTest, GoesToOtherFeatures) {
  go(R"([{"type": "7"}])");
  // The hero id is the 31 that go passes along when it opens the window.
  EXPECT_EQ(Noted<1>::arguments, json(R"({"heroId": 31})"));
  EXPECT_EQ(game.popups.size(), 2u);
  go(R"([{"type": "20"}])");
  EXPECT_EQ(asked("PopupViewController", "addPopupInView")[1], Value(true));
  EXPECT_EQ(go(R"([{"type": "6"}])"), "DragonIntimacyView");
  game.data.set("switches", json(R"({"dragon_lua": true})"));
  // With dragon_lua switched on, type 6 leads elsewhere: without a dragon in use everything
  // closes, and with one a single popup is left.
  go(R"([{"type": "6"}])");
  EXPECT_EQ(game.popups.size(), 0u);
  game.data.set("login", json(R"({"userPetDragonList": [{"uuid": "d1", "useFlag": 1}]})"));
  go(R"([{"type": "6"}])");
  EXPECT_EQ(game.popups.size(), 1u);
  // An activity that is not running gives a hint. Once it is listed, its id is handed on as text.
  EXPECT_EQ(go(R"([{"type": "16", "para1": "57001"}])"), "105801");
  game.data.set("activities", json(R"({"57001": {"icon": "spring.png"}})"));
  go(R"([{"type": "16", "para1": "57001"}])");
  EXPECT_EQ(asked("ActivityController", "shouActUIById"), json(R"(["57001"])"));
}

TEST_F(ItemGetMethodViewTest, ATouchBesideItCloses) {
  offer(R"([{"type": "1", "para1": "7"}, {"type": "3"}])");
  openItemSource("77");
  // The pack pushed in the constructor appears by name, since its show type matches para1.
  EXPECT_EQ(player.text("Timber"), "Timber");
  const Size screen = engine.getScreenSize();
  // The middle of the screen lies on the window and keeps it open, while a touch just above the
  // bottom edge is outside and closes it.
  player.tapAt({screen.width / 2, screen.height / 2});
  EXPECT_EQ(game.popups.size(), 2u);
  player.tapAt({screen.width / 2, 5});
  EXPECT_EQ(game.popups.size(), 1u);

  // The same touch in the middle has to hit the window in the tablet arrangement too, even with a
  // single way.
  game.data.set("tablet", true);
  offer(R"([{"type": "3"}])");
  openItemSource("77");
  player.tapAt({screen.width / 2, screen.height / 2});
  EXPECT_EQ(game.popups.size(), 2u);
}

TEST_F(ItemGetMethodViewTest, TheFirstWayIsInReachWhateverTheLayoutCallsTheList) {
  // Without the list node the window cannot take its list area from the layout, but the button
  // must still be reachable.
  layouts["ItemGetMethodView"].places["m_listNode"].missing = true;
  offer(R"([{"type": "5"}])");
  openItemSource("77");
  player.tap("m_getBtn");
  EXPECT_TRUE(asked("LuaController", "openBagView"));
}

TEST_F(ItemGetMethodViewTest, LeavesOutWaysWhoseLayoutIsMissing) {
  layouts["ItemGetMethodCell"].fails = true;
  offer(R"([{"type": "3"}])");
  ASSERT_TRUE(openItemSource("77"));
  // The window opens even so. It has no rows, and its touch area has no height.
  EXPECT_EQ(player.find("m_touchNode")->getContentSize().height, 0);
}

}  // namespace
}  // namespace kingdom
