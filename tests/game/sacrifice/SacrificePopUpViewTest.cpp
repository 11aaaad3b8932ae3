/*
 * Checks the pool where a player prays for resources. Most tests open it through its event, answer
 * user.pray.info with the state of the day and then tap a resource. A free wish is sent at once,
 * while a paid one waits for a yes in a dialog and is worked out again at that moment. The answer
 * is booked into the player's data first and then told as news, from which the pool shows falling
 * pieces, hints and sounds. One request has to end before another wish can begin.
 */
#include "CommonLib/global_func.h"
#include "GameFixture.h"
#include "engine/Sprite.h"
#include "game/sacrifice/praying.h"
#include "game/utility/gameConst.h"
#include "screen/game.h"

namespace kingdom {
namespace {

using namespace WorldResourceType;

/// A city of level 12, which is enough for iron but not for stone. A wish for wood brings 500 and costs 10 gold.
class SacrificePopUpViewTest : public GameTest {
 protected:
  SacrificePopUpViewTest() {
    game.data = json(R"({
      "cityLevel": 12, "buildingRules": {"building_base_k3": 10, "building_base_k4": 15}, "items": {"200031": {}},
      "player": {"name": "Ann", "gold": 100, "resourceInfo": {"lWood": 5, "lFood": 5, "lIron": 5},
        "sacrificeInfo": {"prays": 3, "mostPrays": 9, "wood": 500, "steel": 20, "goldwood": 10, "goldsteel": 50}}})");
    for (int i = 1; i <= 5; ++i) game.pictures.add("The-fountain_icon" + std::to_string(i) + ".png", {90, 90});
    place("SacrificeCCB_Lua", "m_infoList", {0, 0}, {640, 700});
    place("SacrificeCCB_Lua", "m_dropNode", {320, 500}, {});
    // These two are moved above the list, which ends at 700, so that they take no taps meant for a
    // resource.
    for (const char* gone : {"m_tipBtn", "m_desTouchNode"}) place("SacrificeCCB_Lua", gone, {0, 800}, {50, 50});
    place("SacrificeCell_Lua", "m_hintBG", {0, 0}, {290, 230});
    for (const char* multiple : {"x1", "x2", "x5", "x10"})
      layouts["Sacrifice_Lua"].sequences.push_back({multiple, 0.5});
  }
  void open(const char* state = "{}") {
    fire("onOpen_SacrificePopUpView");
    reply("user.pray.info", json(state));
  }
  std::size_t drops() {
    std::size_t count = 0;
    // The places for pieces share one parent. Their children are counted, not the places, which
    // are there before anything falls.
    for (const auto& place : player.front()->find("m_dropNode10_1_1")->getParent()->getChildren())
      count += place->getChildren().size();
    return count;
  }
};

TEST_F(SacrificePopUpViewTest, WhatCanBeHadComesFirstOnceThereIsSilver) {
  using Rows = std::vector<std::vector<int>>;
  // Iron opens at level 10 and stone at 15. Without silver the order is fixed. With it, open
  // resources come first, then silver, then locked ones, two to a row: at level 10 iron stands
  // before silver and stone after it.
  const struct {
    int level;
    bool hasSilver;
    Rows rows;
  } cases[] = {{1, false, {{Wood, Food}, {Iron, Stone}}},
               {1, true, {{Wood, Food}, {Silver, Iron}, {Stone}}},
               {10, true, {{Wood, Food}, {Iron, Silver}, {Stone}}},
               {15, true, {{Wood, Food}, {Iron, Stone}, {Silver}}}};
  for (const auto& c : cases) {
    game.data.set("cityLevel", c.level);
    game.data.set("player", {{"sacrificeInfo", {{"isSteelOpen", c.hasSilver}}}});
    EXPECT_EQ(prayRows(), c.rows) << c.level << c.hasSilver;
  }
}

TEST_F(SacrificePopUpViewTest, AWishCostsGoldOnlyWhenThePlayerAgrees) {
  open(R"({"freePrays": 1})");
  // A finger may slip by 10 and still tap, but not by 11.
  player.drag("m_hintBG", {0, 11});
  EXPECT_EQ(sent(), "user.pray.info");
  player.drag("m_hintBG", {0, 10});
  EXPECT_EQ(lastSent(), json(R"({"gold": 0, "resource": 0, "num": 500})"));
  reply("user.pray", json(R"({"prays": 2, "freePrays": 0})"));
  player.tap("m_hintBG");
  EXPECT_EQ(question(), "102329");
  // Items may change while the question is open. The yes that follows must still count.
  game.notifications.post(MSG_TOOL_CHANGE);
  game.dialogs.answer(true);
  EXPECT_EQ(lastSent(), json(R"({"gold": 10, "resource": 0, "num": 500})"));
  EXPECT_EQ(asked("AppLibHelper", "sendAdjustStatistic")[1], R"({"amount":500,"gold":10,"type":0})");
  player.tap("m_hintBG#2");
  EXPECT_EQ(question(), "") << "one at a time";
  refuse("user.pray", "E1");
  // The refused wish has to free the pool, or this tap would be ignored like the one before.
  player.tap("m_hintBG");
  EXPECT_EQ(question(), "102329") << "a refusal is no end of all wishes";
}

TEST_F(SacrificePopUpViewTest, WhatAWishCostsIsSettledWhenThePlayerAgrees) {
  open();
  // This shares its contents with the game's data, so the changes below reach the open pool.
  const Value pool = sharedData().getProperty("sacrificeInfo");
  player.tap("m_hintBG");
  // The player agreed to 10, so at 20 he has to be asked again and nothing is sent. When the wish
  // turns free there is nothing to ask, and the second yes sends it with 0 gold.
  pool.setProperty("goldwood", 20);
  game.dialogs.answer(true);
  EXPECT_EQ(question(), "102329");
  EXPECT_EQ(sent(), "user.pray.info") << "it has become dearer";
  pool.setProperty("freePrays", 1);
  game.dialogs.answer(true);
  EXPECT_EQ(lastSent(), json(R"({"gold": 0, "resource": 0, "num": 500})"));
}

TEST_F(SacrificePopUpViewTest, ANewDayBringsItsFreeWishToAnOpenPool) {
  Value(game.data["player"]).set("tomorrow_time", game.clocks.serverSeconds() + 60);
  open();
  // Two seconds past the new day, which starts after 60, the pool has asked for the state again by
  // itself.
  player.tick(62);
  EXPECT_EQ(sent(), "user.pray.info user.pray.info");
  player.tap("m_hintBG");
  EXPECT_EQ(question(), "") << "it may be free today";
  // After 16 seconds the request counts as lost and another is sent, so a missing answer doesn't
  // block the pool for the day.
  player.tick(16);
  EXPECT_EQ(sent(), "user.pray.info user.pray.info user.pray.info") << "the first answer of the day is lost";
  reply("user.pray.info", json(R"({"freePrays": 1})"));
  player.tap("m_hintBG");
  EXPECT_EQ(lastSent()["gold"].integer(), 0);
}

TEST_F(SacrificePopUpViewTest, AFingerStaysOnItsButtonWhenItemsChange) {
  open(R"({"freePrays": 1})");
  const Point button = player.find("m_hintBG")->convertToWorldSpace({100, 100});
  engine.touch(TouchPhase::Began, button);
  // If this news replaced the buttons, the touch would end on one that had not seen it begin, and
  // the wish would be lost.
  game.notifications.post(MSG_TOOL_CHANGE);
  engine.touch(TouchPhase::Ended, button);
  EXPECT_EQ(sent(), "user.pray.info user.pray");
}

TEST_F(SacrificePopUpViewTest, AfterAWishWithoutAnswerThePlayerFirstLearnsHowThingsStand) {
  open(R"({"freePrays": 1})");
  player.tap("m_hintBG");
  player.tick(16);
  // The wish may have arrived although its answer did not. Praying again could cost gold by
  // mistake, so this tap asks for the state instead.
  player.tap("m_hintBG");
  EXPECT_EQ(sent(), "user.pray.info user.pray user.pray.info");
  reply("user.pray.info", json(R"({"freePrays": 0})"));
  player.tap("m_hintBG");
  EXPECT_EQ(question(), "102329") << "the server has heard it";
}

TEST_F(SacrificePopUpViewTest, WhatIsLockedOrTooDearIsNotPrayedFor) {
  open();
  // Without silver the fourth button is stone, which needs level 15 while the city has 12.
  player.tap("m_hintBG#4");
  EXPECT_EQ(question(), "");
  EXPECT_TRUE(player.sees("102299(15)"));
  // One less than the price of 10. The player is still asked, and only his yes leads to the hint
  // about gold.
  game.data["player"].set("gold", 9);
  player.tap("m_hintBG");
  game.dialogs.answer(true);
  EXPECT_EQ(sent(), "user.pray.info");
  EXPECT_EQ(game.callsOf("YesNoDialog", "gotoPayTips").size(), 1u);
}

TEST_F(SacrificePopUpViewTest, AnItemBringsMoreFreeWishes) {
  // With this item at hand a different question comes up, and its second choice, answered with
  // false, opens the window to use the item.
  Value(game.data["items"]["200031"]).set("count", 1);
  open();
  player.tap("m_hintBG");
  EXPECT_EQ(question(), "102544");
  game.dialogs.answer(false);
  EXPECT_EQ(asked("LuaController", "openPopViewInLua"), json(R"([{"name": "ToolNumSelectView", "itemId": "200031"}])"));
}

TEST_F(SacrificePopUpViewTest, EverythingIsBookedBeforeAnybodyHearsOfIt) {
  open(R"({"freePrays": 1})");
  player.tap("m_hintBG");
  // The names differ between the answer and the store: WOOD goes into lWood and SILVER into
  // lMoney. Iron is not in the answer and has to keep its 5.
  reply("user.pray", json(R"({"goldRemain": 90, "WOOD": 5005, "SILVER": 7, "hit": 10, "resource": 0, "num": 500})"));
  EXPECT_EQ(game.data["player"]["gold"].integer(), 90);
  const Value stocks = sharedData().getProperty("resourceInfo");
  EXPECT_EQ(stocks.getProperty("lWood").integer(), 5005);
  EXPECT_EQ(stocks.getProperty("lMoney").integer(), 7);
  EXPECT_EQ(stocks.getProperty("lIron").integer(), 5);
  EXPECT_EQ(posted(MSG_CITY_RESOURCES_UPDATE).size(), 1u);
  // The news carries its numbers as text, and hit from the answer is called hint here.
  EXPECT_EQ(posted(prayerNews), json(R"([{"hint": "10", "resource": "0", "num": "500"}])"));
  EXPECT_TRUE(player.sees("500"));
  EXPECT_TRUE(player.sees("X10"));
}

TEST_F(SacrificePopUpViewTest, LuckDecidesHowMuchFalls) {
  open();
  const std::pair<int, std::size_t> cases[] = {{1, 3}, {2, 6}, {5, 10}, {10, 19}};
  for (const auto& [multiple, pieces] : cases) {
    game.notifications.post(prayerNews, {{"hint", multiple}, {"resource", int{Iron}}, {"num", 100}});
    EXPECT_EQ(drops(), pieces) << multiple;
    // Calls pile up over the cases, so the difference shows that each piece which fell also flies
    // off once.
    const std::size_t before = game.callsOf("UIComponent", "playIconByType").size();
    engine.run(2);
    EXPECT_EQ(game.callsOf("UIComponent", "playIconByType").size() - before, pieces);
  }
  // News without a wish clears what has fallen.
  game.notifications.post(prayerNews, Value::dictionary());
  EXPECT_TRUE(player.front()->find("m_dropNode")->getChildren().empty());
  EXPECT_EQ(asked("SoundController", "playEffects")[0], "harvest_iron");
}

TEST_F(SacrificePopUpViewTest, SilverIsToldAndGreatLuckGetsIntoTheHistoryOfTheForge) {
  game.data.set("equipmentController", {{"smithy_history_pary", 5}});
  open();
  // The hints tell the product, 2 x 1000 and 5 x 1000. The setting of 5 above lets just one of the
  // two wishes into the history.
  for (const int multiple : {2, 5})
    game.notifications.post(prayerNews, {{"hint", multiple}, {"resource", int{Silver}}, {"num", 1000}});
  EXPECT_EQ(game.hints, (std::vector<std::string>{"102364(2,000)", "102364(5,000)"}));
  ASSERT_EQ(game.callsOf("EquipmentController", "insertScrollInfo").size(), 1u);
  EXPECT_EQ(asked("EquipmentController", "insertScrollInfo")[0], "Ann|2|1000");
  engine.run(2);
  EXPECT_EQ(game.callsOf("UIComponent", "playIconByType").size(), 0u) << "the main screen doesn't show it";
}

TEST_F(SacrificePopUpViewTest, NewPlayersAreLedToTheirFirstWishOnce) {
  open(R"({"isFirstFree": 1, "freePrays": 1})");
  // News of the same state arrives again, but the guide must not open a second time.
  game.notifications.post(prayNews);
  EXPECT_EQ(game.callsOf("LuaController", "openPopViewInLua").size(), 1u);
  const auto pointed = [] { return getGuideNodeByKey("any")->find("m_hintBG"); };
  // Wood and food are both at 5, and food is chosen. With food at 6 wood is the lower one, so the
  // guide moves to the first button. The node is worked out at each call and not kept.
  EXPECT_EQ(pointed(), player.find("m_hintBG#2"));
  engine.run(0.5);
  EXPECT_LT(player.find("m_layerColor")->getOpacity(), 20) << "it shines";
  game.data["player"]["resourceInfo"].setProperty("lFood", 6);
  EXPECT_EQ(pointed(), player.find("m_hintBG"));
}

TEST_F(SacrificePopUpViewTest, TheLineTellsWhatIsLeftToday) {
  open(R"({"prays": 3, "freePrays": 2})");
  EXPECT_EQ(player.text("m_desText"), "102324:2");
  game.data["player"]["sacrificeInfo"].setProperty("freePrays", 0);
  game.notifications.post(prayNews);
  EXPECT_EQ(player.text("m_desText"), "102514(3)");
  // With no paid wishes left but 2 free ones, two texts take turns. The first stays for a few
  // seconds, and after 6.5 the other is shown.
  game.data["player"]["sacrificeInfo"].setProperty("prays", 0);
  game.data["player"]["sacrificeInfo"].setProperty("freePrays", 2);
  game.notifications.post(prayNews);
  EXPECT_EQ(player.text("m_desText"), "102325");
  engine.run(6.5);
  EXPECT_EQ(player.text("m_desText"), "102324:2") << "in turn, since some are still to come";
  // The news must not start the turn again, which would bring back the first text.
  game.notifications.post(MSG_TOOL_CHANGE);
  EXPECT_EQ(player.text("m_desText"), "102324:2") << "nothing has changed";
}

}  // namespace
}  // namespace kingdom
