#include "GameFixture.h"
#include "game/Vazad6/weakSoldiers.h"
#include "game/soldier/armies.h"

namespace kingdom {
namespace {

using Vazad6Manager::chooseForCure;
using Vazad6Manager::getWeakArmy;

/// 25 soldiers of one army and 2 of another wait for a cure, and 73 are in one.
class Vazad6NewArmyCureViewTest : public GameTest {
 protected:
  Vazad6NewArmyCureViewTest() {
    // weak_res and weak_time work as percentages of the training price. One soldier of 107008
    // takes 200 × 50 % = 100 wood and 60 s × 100 % = 60 s. fine_iron is counted for 100 soldiers,
    // so the cure takes 40 × 50 % / 100 = 0.2 items for each.
    game.data = json(R"({
      "texts": {"5000078": "Weak: ", "infirmary": "Infirmary"},
      "armies": {
        "107008": {"name": "Guard", "food": 1.2, "wood": 200, "fine_iron": 40, "time": 60, "weak_res": 50,
                   "weak_time": 100},
        "107009": {"name": "Riders", "food": 1.2, "fine_iron": 40, "weak_res": 50}
      },
      "items": {"211508": {"count": 10}},
      "buildings": {"440000001": {"name": "infirmary", "level": 3, "para1": "1234567"}},
      "player": {"gold": 100, "resourceInfo": {"lFood": 50, "lWood": 1000}}
    })");
    fire("on_init_data", json(R"({"weakling": [{"id": "107008", "weakness": 25, "heal": 73},
                                               {"id": "107009", "weakness": 2}]})"));
    auto& row = layouts["Vazad6NewArmyCureCell"];
    row.size = Size{610, 140};
    row.places["m_editBoxNode"] = {.position = Point{400, 10}, .size = Size{100, 40}};
    row.places["m_sliderContainer"] = {.position = Point{20, 10}, .size = Size{300, 40}};
    double x = 0;
    // The touch areas stand at x = 0, 100, 200 and so on, each 20 wide, and the list begins at y =
    // 100. A tap at a point therefore meets one area at most and no row of the list.
    for (const char* area :
         {"m_foodTouchNode", "m_woodTouchNode", "m_ironTouchNode", "m_stoneTouchNode", "m_itemTouchNode"})
      place("Vazad6NewArmyCureView", area, {100 * x++, 0}, {20, 20});
    place("Vazad6NewArmyCureView", "m_listContainer", {0, 100}, {610, 600});
  }
  void open() { fire("openVazad6NewArmyCureView", {{"buildingKey", 440000001}}); }
  void set(const char* name, Value value) { Value(game.data["player"]["resourceInfo"]).setProperty(name, value); }
  /// "107008;5 for 0"
  std::string request() const {
    // Without this check lastSent() would be asked for a request that does not exist.
    if (game.server.sent.empty()) return "";
    const Value& params = lastSent();
    return params["armys"].text() + " for " + params["type"].text();
  }
};

TEST_F(Vazad6NewArmyCureViewTest, ThePlayerChoosesWhomToCure) {
  open();
  EXPECT_EQ(player.text("m_troopText"), "Weak: 100/1,234,567");
  EXPECT_FALSE(player.isEnabled("m_healthBtn"));
  player.tap("m_addBtn#1");
  player.tap("m_addBtn#2");
  // Each army is rounded by itself before the sum: 0.6 + 0.6 would give 1 if food were added up
  // first, and 0.2 + 0.2 would give 1 item instead of 1 + 1.
  EXPECT_EQ(player.text("m_foodText"), "0") << "0.6 for each army";
  EXPECT_EQ(player.text("m_itemText"), "2") << "0.2 for each army";
  player.tap("m_subBtn#2");
  // The second tap meets a row that is already at 0 and must leave it there. An army with nobody
  // chosen is then absent from the request.
  player.tap("m_subBtn#2");
  player.type("m_editBoxNode", "999");
  EXPECT_EQ(getWeakArmy("107008").prepareToCure, 25);
  // The typed 999 is cut to the 25 who wait, and 25 × 60 s are 25 minutes.
  EXPECT_EQ(player.text("m_timeText"), "00:25:00");
  player.type("m_editBoxNode", "5");
  player.tap("m_healthBtn");
  player.tap("m_healthBtn");
  EXPECT_EQ(sent(), "weakness.heal") << "once until the server has answered";
  EXPECT_EQ(request(), "107008;5 for 0");
  refuse("weakness.heal", "E1");
  EXPECT_TRUE(player.isEnabled("m_healthBtn"));
  player.tap("m_healthBtn");
  reply("weakness.heal");
  EXPECT_EQ(game.popups.size(), 0u);
  // Only the reply takes the 5 from the 25 who wait.
  EXPECT_EQ(getWeakArmy("107008").weakNum, 20);
}

TEST_F(Vazad6NewArmyCureViewTest, OneTouchChoosesAllOrNobody) {
  open();
  for (const char* button : {"m_allBtn", "m_selectBtn"}) {
    player.tap(button);
    EXPECT_EQ(getWeakArmy("107008").prepareToCure + getWeakArmy("107009").prepareToCure, 27) << button;
    EXPECT_TRUE(player.find("m_yesSprite")->isOnScreen());
    player.tap(button);
    EXPECT_EQ(getWeakArmy("107008").prepareToCure + getWeakArmy("107009").prepareToCure, 0) << button;
    EXPECT_FALSE(player.isEnabled("m_instantBtn"));
  }
  player.tap("m_allBtn");
  // This leaves 26 of 27 chosen. The next tap has to fill up the last one; it clears the choice
  // only when nobody is missing.
  player.tap("m_subBtn");
  player.tap("m_selectBtn");
  EXPECT_EQ(getWeakArmy("107008").prepareToCure, 25) << "one was missing";
}

TEST_F(Vazad6NewArmyCureViewTest, GoldReplacesResourcesIfThePlayerAgrees) {
  set("lWood", 400);
  chooseForCure("107008", 5);
  open();
  // Five soldiers need 500 wood and 400 are there, so 100 are bought for 1 gold. Their 300 s cost
  // 5 more.
  EXPECT_EQ(player.text("m_goldText"), "6") << "1 for the wood, 5 for the time";
  player.tap("m_healthBtn");
  // The dialog is given the missing wood, 500 - 400.
  EXPECT_EQ(asked("ConfirmDialogView", "createForLua")[1], 100);
  set("lWood", 0);
  game.dialogs.answer(true);
  EXPECT_EQ(sent(), "") << "it has become dearer, so the player is asked again";
  game.dialogs.answer(true);
  EXPECT_EQ(request(), "107008;5 for 2");
  // The choice is back at 0 although the server has not replied yet.
  EXPECT_EQ(getWeakArmy("107008").prepareToCure, 0);
}

TEST_F(Vazad6NewArmyCureViewTest, ACureThatEndsAtOnceTakesOnlyGold) {
  set("lWood", 0);
  chooseForCure("107008", 5);
  open();
  // The price is 10: 5 for the 500 missing wood and 5 for the 300 s. With 9 the player is led to
  // buying gold, and with exactly 10 the request goes out.
  Value(game.data["player"]).set("gold", 9);
  player.tap("m_instantBtn");
  EXPECT_TRUE(asked("YesNoDialog", "gotoPayTips"));
  Value(game.data["player"]).set("gold", 10);
  player.tap("m_instantBtn");
  EXPECT_EQ(request(), "107008;5 for 1");
}

TEST_F(Vazad6NewArmyCureViewTest, ARunningCureAndMissingIronStandInTheWay) {
  chooseForCure("107008", 25);
  // 25 soldiers need 25 × 0.2 = 5 items, so 4 are one too few.
  Value(game.data["items"]["211508"]).set("count", 4);
  open();
  // The cure ends in a second but still counts as running. It is looked at before the items, which
  // are missing all the while, so the player gets a flying text and no question.
  game.data.set("buildQueues", {{"18", {{"finishTime", game.clocks.worldSeconds() + 1}}}});
  for (const char* button : {"m_healthBtn", "m_instantBtn"}) {
    player.tap(button);
    EXPECT_EQ(game.dialogs.size(), 0u);
  }
  EXPECT_EQ(game.callsOf("CCCommonUtilsForLua", "flyText").size(), 2u);
  game.data.set("buildQueues", {});
  for (const char* button : {"m_healthBtn", "m_instantBtn"}) {
    player.tap(button);
    // This has to be an ASSERT, because question() and answer() below need an open dialog.
    ASSERT_EQ(game.dialogs.size(), 1u);
    EXPECT_EQ(question(), "5000090");
    game.dialogs.answer(false);
  }
  EXPECT_EQ(sent(), "");
}

TEST_F(Vazad6NewArmyCureViewTest, FiguresInRedLeadToWhereMoreIsGot) {
  chooseForCure("107008", 5);
  open();
  const Point food{10, 10};
  player.tapAt(food);
  // Five soldiers take 3 of the 50 food, so the figure is not red and the tap opens nothing on top
  // of the screen.
  EXPECT_EQ(game.popups.size(), 1u);
  set("lFood", 0);
  game.notifications.post(ARMY_NUM_CHANGE);
  player.tapAt(food);
  EXPECT_EQ(player.text("m_titleLabel"), "104904") << "items that bring food";
}

TEST_F(Vazad6NewArmyCureViewTest, ARowShowsHowManyAreReallyChosen) {
  open();
  // The push comes while the row still stands for 25. The typed 20 has to be measured against the
  // new 3.
  onPushBaseEvent("push.weakness.receive", json(R"({"weakling": [{"id": "107008", "weakness": 3}]})"));
  player.type("m_editBoxNode", "20");
  EXPECT_EQ(player.text("m_numMaxText"), "/3");
  player.tap("m_healthBtn");
  EXPECT_EQ(request(), "107008;3 for 0");
}

TEST_F(Vazad6NewArmyCureViewTest, WhoWeakensMeanwhileCanBeChosen) {
  const char* push = "push.weakness.receive";
  // Zeros empty the list although 73 are still in the cure, since only those who wait can be
  // chosen.
  onPushBaseEvent(push, json(R"({"weakling": [{"id": "107008", "weakness": 0}, {"id": "107009", "weakness": 0}]})"));
  open();
  EXPECT_EQ(player.text("m_noJnjureTxt"), "5000076");
  EXPECT_EQ(player.text("m_goldText"), "0");
  EXPECT_FALSE(player.isEnabled("m_allBtn"));
  onPushBaseEvent(push, json(R"({"weakling": [{"id": "107008", "weakness": 3}]})"));
  EXPECT_TRUE(player.isEnabled("m_allBtn"));
  set("lWood", 0);
  player.tap("m_allBtn");
  // Three soldiers need 300 wood and there is none.
  EXPECT_EQ(player.find("m_woodText")->getColor(), colors::red);
  set("lWood", 1000);
  game.notifications.post("city_resources_update");
  EXPECT_EQ(player.find("m_woodText")->getColor(), colors::white);
}

}  // namespace
}  // namespace kingdom
