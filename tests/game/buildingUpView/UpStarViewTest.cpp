/*
 * Checks the popup that raises a building towards its next star: what the step needs, what it
 * costs in gold, and which build queue it goes to. The rules for rent and reductions are tested as
 * plain functions, the rest through the view. The fixture describes a farm whose needs are all
 * met, and each test spoils or changes something in game.data, before open() or while the popup is
 * showing. Because the view follows the data as time passes, a change becomes visible after
 * player.tick(). What the view then asks of the game is read back with asked().
 */
#include "GameFixture.h"
#include "engine/Label.h"
#include "game/buildingUpView/starUpgrade.h"
#include "game/utility/gameConst.h"

namespace kingdom {
namespace {

TEST(StarRulesTest, AQueueIsRentedInWholeUnits) {
  const struct {
    double missing;
    std::int64_t unit;
    std::int64_t days;
    std::int64_t seconds;
    std::int64_t gold;
  } cases[] = {{10'000, 172'800, 2, 172'800, 100}, {200'000, 172'800, 4, 345'600, 200}, {3600, 3600, 1, 3600, 100}};
  for (const auto& c : cases) {
    const auto rent = rentFor(c.missing, c.unit, 100);
    EXPECT_EQ(rent->days(), c.days);
    EXPECT_EQ(rent->seconds, c.seconds);
    EXPECT_EQ(rent->gold, c.gold);
  }
  // A unit of zero can't be divided by, so there is no rent to offer.
  EXPECT_FALSE(rentFor(10, 0, 100));
}

TEST(StarRulesTest, EffectsShortenAndReduce) {
  // Goes back from a reduced amount to the full one: 750 / 0.75 = 1000. A reduction of 100 percent
  // would divide by zero and gives 0 instead.
  EXPECT_EQ(beforeReduction(750, 25), 1000);
  EXPECT_EQ(beforeReduction(82, 18), 100);
  EXPECT_EQ(beforeReduction(82, 100), 0);
  // The percentage divides the time rather than being taken off it: 9000 / 1.25 = 7200, and one
  // hour less leaves 3600. In the next case three hours are more than the 9000 seconds there are,
  // and the result stays above zero.
  EXPECT_EQ(stepSeconds(9000, 25, 1), 3600);
  EXPECT_EQ(stepSeconds(9000, 0, 3), 3);
}

/// A farm that needs all kinds of things, of which nothing is missing.
class UpStarViewTest : public GameTest {
 protected:
  static constexpr int farm = 415000001;

  UpStarViewTest() {
    // The clock starts at 1000, and the finish and end times of the queues below are to be read
    // against it.
    game.clocks.set(1000);
    game.data = json(R"({
      "texts": {"102130": "Needed"},
      "cityLevel": 12,
      "player": {"gold": 5000, "shield_base": 8, "resourceInfo": {"lWood": 900, "lStone": 100}},
      "items": {"200065": {"name": "Badge", "count": 3, "price": 10}},
      "rows": {"411000": {"name": "Hospital", "pic": "hospital"}, "422000": {"name": "Wonder"}},
      "buildingRules": {"building_base_k8": 172800, "building_base_k9": 100},
      "buildings": {
        "400000000": {"name": "Castle", "level": 7, "time_need": 60},
        "411000001": {"level": 5, "starNum": 2},
        "415000001": {"name": "Farm", "level": 9, "starNum": 2, "starRate": 30, "time_need": 600,
                      "wood_need": 750, "stone_need": "80", "tool_need": "200065;3", "building": "411000;5",
                      "star_building": "411002,1"}},
      "buildQueues": {"1101": {}}})");
    place("UpstarViewForLua", "m_infoList", {0, 100}, {600, 400});
    layouts["ResUpCell02ForLua"].size = Size{600, 40};
  }
  void open(int building = farm) { fire("open_UpstarView", {{"itemId", building}}); }
  // Returns a handle to the record inside game.data, so calling set() on it changes what the open
  // popup sees.
  Value of(int building) { return game.data["buildings"][std::to_string(building)]; }
  /// The names of what is needed, from the bottom; "!" before what is missing.
  std::string needs() const {
    std::string text;
    // The rows sit two levels below m_infoList. Their order here is also the one in which names
    // such as "m_touchBtn#3" count them.
    const auto& list = player.find("m_infoList")->getChildren()[0]->getChildren()[0];
    for (const auto& row : list->getChildren()) {
      const auto show = [&](const char* name) {
        return std::dynamic_pointer_cast<Label>(row->find(name))->getString();
      };
      text += (row->find("m_noSprite")->isVisible() ? "!" : "") + show("m_nameLabel") + show("m_valueLabel") +
              show("m_value2Label") + ", ";
    }
    return text;
  }
};

TEST_F(UpStarViewTest, AStepWithEverythingInPlaceIsPutOnAQueue) {
  open();
  EXPECT_EQ(needs(), "80, 750, Badge3/3, Hospital 102272(5), Hospital 160001 2, ");
  EXPECT_EQ(player.text("m_timeLabel"), "00:10:00");
  EXPECT_EQ(player.text("m_curpro"), "30%");
  player.tap("m_upBtn");
  // The second argument is the gold for what is missing, the third tells whether gold replaces
  // anything. Here nothing is missing, so they are 0 and false.
  EXPECT_EQ(asked("FunBuildController", "startUpFunBuild"), json("[415000001, 0, false, 1]"));
  EXPECT_EQ(asked("ImperialScene", "showBuildBtns"), json("[415000001]"));
  EXPECT_EQ(game.popups.size(), 0u);
}

TEST_F(UpStarViewTest, GoldReplacesWhatIsMissing) {
  Value(game.data["player"]["resourceInfo"]).set("lWood", 250);
  Value(game.data["items"]["200065"]).set("count", 1);
  open();
  EXPECT_EQ(needs(), "80, !750, !Badge1/3, Hospital 102272(5), Hospital 160001 2, ");
  // The button shows the price of finishing at once, at one gold for each minute: 600 seconds cost
  // 10.
  EXPECT_EQ(player.text("m_inBtnGoldNum"), "35");  // 10 for the time, 5 for wood, 20 for badges
  player.tap("m_upBtn");
  // The dialog is given the 500 wood that are missing, 750 - 250, not their price.
  EXPECT_EQ(asked("ConfirmDialogView", "createForLua")[1], 500);
  game.dialogs.answer(true);
  // Only 5 + 20 = 25 gold is paid, because a step that goes on a queue still takes its time.
  EXPECT_EQ(asked("FunBuildController", "startUpFunBuild"), json("[415000001, 25, true, 1]"));
}

TEST_F(UpStarViewTest, WhatReadsLikeEnoughIsEnoughAndAnItemThatThePlayerLacksHasItsPrice) {
  // Needs are compared as they are displayed. 900.4 reads as 900, and the player has 900, so the
  // row isn't marked as missing and adds nothing to the price.
  of(farm).set("wood_need", 900.4);
  Value(game.data["items"]["200065"]).set("count", 0);
  open();
  EXPECT_EQ(needs(), "80, 900, !Badge0/3, Hospital 102272(5), Hospital 160001 2, ");
  EXPECT_EQ(player.text("m_inBtnGoldNum"), "40") << "10 for the time, 30 for badges";
}

TEST_F(UpStarViewTest, AtOnceThePlayerPaysNoMoreThanWasAsked) {
  open();
  player.tap("m_instantBtn");
  EXPECT_EQ(asked("YesNoDialog", "showButtonAndGold")[3], 10);
  // The effect divides the time by 0.5, so 600 seconds become 1200 and the price goes from 10 to
  // 20.
  game.data.set("effects", {{"302", -50}});  // from now on it takes longer
  player.tick(1);
  EXPECT_EQ(player.text("m_inBtnGoldNum"), "20");
  // Yes was said to 10 gold, but the price is 20 by now. Nothing may be started; the player is
  // asked again with the new price, and only the second yes pays.
  game.dialogs.answer(true);
  EXPECT_FALSE(asked("FunBuildController", "startUpFunBuild"));
  EXPECT_EQ(asked("YesNoDialog", "showButtonAndGold")[3], 20);
  game.dialogs.answer(true);
  EXPECT_EQ(asked("FunBuildController", "startUpFunBuild"), json("[415000001, 20, false, 1]"));
  EXPECT_EQ(posted("msg_main_scence_goback").size(), 1u);

  open();
  player.tap("m_instantBtn");
  // The answer belongs to the step from 30 percent. Carrying it out now would pay for a different
  // step, so the number of calls must not change.
  of(farm).set("starRate", 50);  // the step that was asked about is done
  const auto before = game.callsOf("FunBuildController", "startUpFunBuild").size();
  game.dialogs.answer(true);
  EXPECT_EQ(game.callsOf("FunBuildController", "startUpFunBuild").size(), before);
}

TEST_F(UpStarViewTest, OtherBuildingsCannotBeReplaced) {
  // "411000;6|422000;30" asks for a Hospital of level 6, where there is one of level 5, and for a
  // Wonder that isn't built. "411002,3" asks for three Hospitals with 2 stars, of which there is
  // one, hence "1/3" after the star number. A count of 1, as in the fixture, is not shown.
  of(farm).set("building", "411000;6|422000;30").set("star_building", "411002,3");
  open();
  EXPECT_EQ(needs(), "80, 750, Badge3/3, !Hospital 102272(6), !Wonder 102272(30), !Hospital 160001 21/3, ");
  EXPECT_FALSE(player.isEnabled("m_upBtn"));
  EXPECT_FALSE(player.isEnabled("m_instantBtn"));
  // The fifth row is the Wonder. Touching it leads to the city and closes the popup.
  player.tap("m_touchBtn#5");
  EXPECT_EQ(asked("ImperialScene", "onMoveToSpeBuildAndPlay"), json("[9990015, true]"));
  EXPECT_EQ(game.popups.size(), 0u);
}

TEST_F(UpStarViewTest, TheListFollowsWhatThePlayerGets) {
  // With this switch, gold can't stand in for badges: one is missing, and the button is disabled
  // instead of showing a higher price.
  game.data.set("switches", {{"sale_badge", true}});
  Value(game.data["items"]["200065"]).set("count", 2);
  open();
  EXPECT_FALSE(player.isEnabled("m_upBtn"));
  player.tap("m_touchBtn#3");
  EXPECT_EQ(question(), "160384");
  // The first effect lowers the badges needed from 3 to 2, which the player has. The second is a
  // reduction of 25 percent that the record's amounts already contain.
  game.data.set("effects", {{"751", 1}, {"454", 25}});
  player.tick(1);
  EXPECT_TRUE(player.isEnabled("m_upBtn"));
  // The rows show the amounts before the reduction, 80 / 0.75 = 107 and 750 / 0.75 = 1000. Wood
  // isn't marked although the player has only 900, since what is really needed is still 750.
  EXPECT_EQ(needs(), "107, 1,000, Badge2/2, Hospital 102272(5), Hospital 160001 2, ");
  for (const char* text : {"m_reduceTxt", "m_reduceTxt#2"}) EXPECT_EQ(player.text(text), "-25%");
  const auto row = player.find("m_picNode");
  player.tick(2);
  // As long as nothing changes, the rows must stay the same objects and not be built anew with
  // each tick.
  EXPECT_EQ(player.find("m_picNode"), row);
}

TEST_F(UpStarViewTest, ABusyQueueIsFinishedForGold) {
  game.data.set("buildQueues", json(R"({"1101": {"key": "400000000", "finishTime": 1300}})"));
  of(400000000).set("state", 4);
  of(411000001).set("name", "Hospital").set("state", 4);
  open();
  EXPECT_EQ(player.text("m_nameLabel#6"), "102273(Castle) 00:05:00");
  // Another building takes over the queue while the popup is open. The row has to follow both the
  // name and the time left, 1300 - 1001 = 299 seconds.
  Value(game.data["buildQueues"]["1101"]).set("key", "411000001");
  player.tick(1);
  EXPECT_EQ(player.text("m_nameLabel#6"), "102273(Hospital) 00:04:59");
  EXPECT_TRUE(player.isEnabled("m_upBtn"));
  player.tap("m_upBtn");
  // The button stays enabled with a busy queue, but a tap only gives a hint and marks the row.
  EXPECT_EQ(game.hints, std::vector<std::string>{"160261"});
  EXPECT_TRUE(player.find("m_rectPic")->isVisible());
  player.tap("m_touchBtn#6");
  // A minute later less time is left to pay for, so unlike a price that has risen, this question
  // may still be answered with yes.
  player.tick(60);
  game.dialogs.answer(true);
  EXPECT_EQ(asked("FunBuildController", "costCD"), json(R"([411000001, "", 4])"));
  EXPECT_EQ(needs(), "80, 750, Badge3/3, Hospital 102272(5), Hospital 160001 2, ");
}

TEST_F(UpStarViewTest, ARentedQueueIsKeptForLongEnough) {
  // The second queue is free but ends in 300 seconds, and the step takes 600. The missing 300 are
  // rounded up to one unit of 172,800 seconds for 100 gold.
  game.data.set("buildQueues", json(R"({"1102": {"endTime": 1300}})"));
  open();
  player.tap("m_upBtn");
  EXPECT_EQ(asked("YesNoDialog", "showQueueConfirm")[7], 100);
  game.dialogs.answer(true);
  EXPECT_EQ(asked("QueueController", "rentQueue"), json("[1102, 172800, false]"));
  // The rent now lasts long enough, so this tap starts the step and closes the popup without
  // another question.
  player.tap("m_upBtn");
  EXPECT_EQ(game.popups.size(), 0u);

  // Two questions about the same rent, as after a double tap, in a game that waits for its server
  player.tick(15);
  of(farm).set("state", 0);
  game.data.set("buildQueues", json(R"({"1102": {"endTime": 1300}})"));
  open();
  player.tap("m_upBtn");
  player.tap("m_upBtn");
  const auto rents = game.callsOf("QueueController", "rentQueue").size();
  game.dialogs.answer(true);
  // Puts the old end time back, as if the rent had not arrived yet. The second yes sees a queue
  // that still ends too early and must not rent it again.
  game.data.set("buildQueues", json(R"({"1102": {"endTime": 1300}})"));
  game.dialogs.answer(true);
  EXPECT_EQ(game.callsOf("QueueController", "rentQueue").size(), rents + 1);
  game.popups.removeLast();

  // The first is at work, and the second has run out.
  game.data.set("buildQueues", json(R"({"1101": {"key": "411000001", "finishTime": 1900}, "1102": {"endTime": 900}})"));
  of(farm).set("state", 0);
  open();
  player.tap("m_upBtn");
  game.dialogs.answer(true);
  // The last argument is true because this rent ended at 900, before now. While it was still
  // running, the same call had false.
  EXPECT_EQ(asked("QueueController", "rentQueue"), json("[1102, 172800, true]"));
}

TEST_F(UpStarViewTest, ThePlayerIsWarnedBeforeTheShieldEnds) {
  // The castle stands at level 7 and shield_base is 8. Its step is started only after the player
  // has agreed to the warning.
  open(FUN_BUILD_MAIN_CITY_ID);
  player.tap("m_upBtn");
  EXPECT_EQ(question(), "108588(8)");
  EXPECT_FALSE(asked("FunBuildController", "startUpFunBuild"));
  game.dialogs.answer(true);
  EXPECT_TRUE(asked("FunBuildController", "startUpFunBuild"));
}

TEST_F(UpStarViewTest, TheArcEndsWhereTheBuildingStands) {
  const struct {
    int rate;
    const char* header;
    int stars;
    bool isMedalLit;
  } cases[] = {{0, "0%", 1, false}, {35, "35%", 2, false}, {90, "160001", 1, true}, {100, "160001", 1, false}};
  for (const auto& c : cases) {
    of(farm).set("starRate", c.rate);
    open();
    // Gives the arc's animation time to end before the stars are counted.
    player.tick(5);
    EXPECT_EQ(player.text("m_curpro"), c.header);
    // Counts the nodes of the arc that hold one of the two star pictures. The medal is a separate
    // picture, lit at 90 percent but no longer at 100.
    int stars = 0;
    for (const auto& node : player.find("m_prograssShowNode")->getChildren()[0]->getChildren())
      stars += node->find("RaisingStars_1") || node->find("RaisingStars_2") ? 1 : 0;
    EXPECT_EQ(stars, c.stars) << c.rate;
    EXPECT_EQ(player.front()->find("RaisingStars_fin_6") != nullptr, c.isMedalLit) << c.rate;
    game.popups.removeLast();
  }
}

TEST_F(UpStarViewTest, AStepThatEndsMeanwhileIsFollowedByTheNext) {
  of(farm).set("para1", 100).set("nextLevelParas", "130,50");
  open();
  EXPECT_EQ(player.text("m_oneright"), "+30");
  // The data moves on to the next step: what was promised, 130, is now the present value, and the
  // gain is 170 - 130 = 40. The old arc has to go when the new one is drawn.
  of(farm).set("starRate", 40).set("para1", 130).set("nextLevelParas", "170,50");
  player.tick(5);
  EXPECT_EQ(player.text("m_curpro"), "40%");
  EXPECT_EQ(player.text("m_oneright"), "+40");
  EXPECT_EQ(player.find("m_prograssShowNode")->getChildren().size(), 1u) << "one arc";

  // The label is held on to across the steps, so the checks below prove that this very object
  // changes its font size and gets it back.
  const auto gain = std::dynamic_pointer_cast<Label>(player.find("m_inc1"));
  const double size = gain->getFontSize();
  of(farm).set("starRate", 90);
  player.tick(5);
  EXPECT_EQ(gain->getFontSize(), 15);
  of(farm).set("starNum", 3).set("starRate", 0);
  player.tick(5);
  EXPECT_EQ(gain->getFontSize(), size) << "the next star begins";
}

TEST_F(UpStarViewTest, TheGameSetsUpAnArcPopupFirst) {
  // Makes the base view's init fail. The popup must then not be added at all.
  game.data.set("refuseViews", true);
  open();
  EXPECT_EQ(asked("ArcPopupBaseView", "init"), json("[6]"));
  EXPECT_EQ(game.popups.size(), 0u);
  game.data.set("refuseViews", false);
  open();
  EXPECT_EQ(asked("ArcPopupBaseView", "setIsLua"), json("[true]"));
  EXPECT_EQ(game.popups.size(), 1u);
}

TEST_F(UpStarViewTest, SenselessNumbersEndNothing) {
  // The numbers are near the limits of a 64-bit integer, and 1e300 is far beyond them. Converting
  // such a double or adding to such an integer without checks is undefined behaviour in C++.
  of(farm).set("tool_need", "200065;9e18").set("building", "9000000000000000999;9000000000000000999");
  for (const double number : {9e18, -9e18, 1e300}) {
    of(farm).set("starNum", number).set("level", number).set("starRate", number).set("time_need", number);
    of(farm).set("wood_need", number);
    Value(game.data["items"]["200065"]).set("price", number);
    open();
    player.tick(5);
    player.tap("m_instantBtn");
    game.popups.removeAll();
  }
  EXPECT_EQ(errors, std::vector<std::string>());
}

TEST_F(UpStarViewTest, ThereIsNoStepWithoutABuilding) {
  open(0);
  EXPECT_EQ(game.popups.size(), 0u);
}

TEST_F(UpStarViewTest, RowsWithoutTheirLayoutLeaveTheButtons) {
  // No row can be made, yet whether the step may start depends on the data and not on the rows, so
  // the button still works.
  layouts["ResUpCell02ForLua"].fails = true;
  open();
  player.tap("m_upBtn");
  EXPECT_TRUE(asked("FunBuildController", "startUpFunBuild"));
}

}  // namespace
}  // namespace kingdom
