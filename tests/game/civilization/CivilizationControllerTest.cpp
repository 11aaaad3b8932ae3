/*
 * Checks the rules for civilizations: which level points belong to, what bonuses and limits a
 * level brings, and how reports from the server change the player's record. Most tests log in
 * first, because the configuration arrives with that event, and then send reports either as the
 * answer to a request or as an unasked event. The controller is shared by the whole game, so the
 * tests reach it through civilization() and through the events and calls that other parts of the
 * game use.
 */
#include "game/civilization/CivilizationController.h"

#include "CivilizationFixture.h"

namespace kingdom {
namespace {

using CivilizationControllerTest = CivilizationTest;

// The expected level is the first one whose end lies above the points, or the last if there is
// none. So 1000 already belongs to level 2, the 150 in the gap between 100 and 200 goes to the
// level above, and -50 stays in level 1. Rows come in no order, ends are split by a dash or a
// semicolon, and a leading dash is a minus sign.
TEST(ReputationLevelsTest, PointsBelongToALevel) {
  const struct {
    const char* rows;
    std::vector<std::pair<int, int>> levels;  ///< by points
  } cases[] = {
      {R"({"a": {"reputation_level": "2", "reputation_point": "1000-3000"},
           "b": {"reputation_level": "1", "reputation_point": "0;1000"},
           "c": {"reputation_level": "3", "reputation_point": "3000"}})",
       {{999, 1}, {1000, 2}, {2999, 2}, {3000, 3}, {100000, 3}, {-50, 1}}},
      {R"({"a": {"reputation_level": "1", "reputation_point": "0;100"},
           "b": {"reputation_level": "2", "reputation_point": "200;300"}})",
       {{99, 1}, {150, 2}, {300, 2}}},
      {R"({"a": {"reputation_level": "1", "reputation_point": "-20"},
           "b": {"reputation_level": "2", "reputation_point": "-5;"}})",
       {{-21, 1}, {-6, 2}, {-5, 2}}},
  };
  for (const auto& [rows, wanted] : cases) {
    const auto levels = readReputationLevels(json(rows));
    for (const auto& [points, level] : wanted) EXPECT_EQ(levelAt(levels, points)->level, level) << points;
  }
  // Without levels there is nothing to point to, so a caller has to expect null.
  EXPECT_EQ(levelAt({}, 5), nullptr);
}

// The part is measured against the whole bound and not the span of the level: 4500 of 6000 is
// 0.75, though it is halfway from 3000 to 6000. In the first level the bar stays empty. The last
// level has no end, so its start of 9000 is the bound and the bar is full.
TEST_F(CivilizationControllerTest, ABarLeadsToTheEndOfTheLevel) {
  const auto at = [](std::int64_t points) {
    const auto progress = prestigeProgress(civilization().getReputationGroup(), points);
    return std::pair(progress.bound, progress.part);
  };
  EXPECT_EQ(at(500), (std::pair<std::int64_t, double>(1000, 0)));
  EXPECT_EQ(at(4500), (std::pair<std::int64_t, double>(6000, 0.75)));
  EXPECT_EQ(at(20000), (std::pair<std::int64_t, double>(9000, 1)));
}

TEST_F(CivilizationControllerTest, OnlyTheBonusesOfTheVeryLevelCount) {
  logIn();
  const auto effect = [](int number) { return civilization().getEffectValueByNum(number); };
  // At 4500 points the player is at level 3, where two rows give 5 and 0.5. The 9 of level 1 is
  // not added; it counts alone once the points fall to 500.
  EXPECT_EQ(effect(66), 5.5);
  EXPECT_EQ(effect(70), 0);
  setPlayer("civilizationPrestige", 500);
  EXPECT_EQ(effect(66), 9);
  setPlayer("civilizationPrestige", 4500);
  civilization().setCivilizationType(1);
  EXPECT_EQ(effect(66), 0) << "another civilization at the same level";
  EXPECT_EQ(effect(70), 8);
  EXPECT_EQ(layer->call("getInLuaEffectValueByNum", 70), Value(8)) << "the game counts it in";
  civilization().setCivilizationType(0);
  EXPECT_EQ(effect(70), 0);
  civilization().setCivilizationType(1);
  // With the switch for civilizations gone, the bonus that was 8 a moment ago must be 0.
  game.data.set("switches", Value::dictionary());
  EXPECT_EQ(effect(70), 0);
}

TEST_F(CivilizationControllerTest, LevelsHaveTitlesColoursAndABuilding) {
  // The name is the row's dialog followed by its value, "Knight" and " II"; a level without a row
  // gives an empty name.
  EXPECT_EQ(civilization().getCivPrestigeNameByLevel(3), "Knight II");
  EXPECT_EQ(civilization().getCivPrestigeNameByLevel(9), "");
  EXPECT_EQ(civilization().getTitleColorByLevel(1), (Color{181, 181, 181}));
  EXPECT_EQ(civilization().getTitleColorByLevel(5), (Color{172, 48, 42}));
  EXPECT_EQ(civilization().getPrestigeBuildingHeight(), 130) << "the lowest digit in the name of the building";
  // At level 1 no building is named, so the height falls back to 123.
  setPlayer("civilizationPrestige", 0);
  EXPECT_EQ(civilization().getPrestigeBuildingHeight(), 123);
}

TEST_F(CivilizationControllerTest, DonationsTakeAnItemAndRoomForIt) {
  logIn();
  Value(game.data["groups"]).set("reputation_donate", json(R"({"1": {"itemid": "501", "reputation_point": "20"}})"));
  const auto can = [this] {
    const Value answer = fire("onCivilizationEvent", Value::dictionary(), "checkCanDonateItem");
    return answer["result"];
  };
  EXPECT_EQ(can(), "0");
  game.data.set("items", json(R"({"501": {"count": 1}})"));
  EXPECT_EQ(can(), "1");
  // Level 3 allows 1000, and this uses all of it. The effect of 10 below adds ten percent, which
  // makes 1100 and leaves room again.
  setPlayer("periodicLimit", 1000);
  EXPECT_EQ(can(), "0");
  game.data.set("effects", json(R"({"2285": 10})"));
  EXPECT_EQ(civilization().getDonateLimit(), 1100);
  EXPECT_EQ(can(), "1");
  // Item and room are both there, but a player without a civilization cannot donate.
  setPlayer("civilizationType", 0);
  EXPECT_EQ(can(), "0");
}

TEST_F(CivilizationControllerTest, ANewLevelIsToldOnce) {
  logIn();
  // The first report after the login just sets the level to compare with.
  reply("civilization.prestige.info", report(0, 4500, 0));
  EXPECT_EQ(posted("Civilization_group_level_up").size(), 0u) << "nobody knows what was before";
  const auto tell = [&](int prestige) { fire("onCivilizationEvent", report(0, prestige, 0), "synCivPrestige"); };
  // 9500 points reach level 5. The same report again raises nothing, and after the fall to 500 the
  // rise to 6500 is level 4, still below the highest level reached.
  tell(9500);
  tell(9500);
  EXPECT_EQ(posted("Civilization_group_level_up"), json("[5]"));
  tell(500);
  tell(6500);
  EXPECT_EQ(posted("Civilization_group_level_up").size(), 1u) << "the player has been higher";
  EXPECT_EQ(civilization().getCivilizationPrestige(), 6500);
}

TEST_F(CivilizationControllerTest, OnlyWhatComesUnaskedIsToldToThePlayer) {
  game.data.set("texts", {{"190405", " prestige"}});
  logIn();
  reply("civilization.prestige.info", report(10, 4500, 100));
  Value later = report(10, 4550, 80);
  // An empty score must not overwrite the stored 1000, whereas the 7 sent further down replaces
  // it.
  later.set("civilization_score", "");
  fire("onCivilizationEvent", later, "synCivPrestige");
  // The lines show differences, 4550 - 4500 and 80 - 100; the first civilization has not changed
  // and gets no line.
  EXPECT_EQ(game.hints, std::vector<std::string>{"North prestige:+50\nEast prestige:-20"});
  EXPECT_EQ(own("civilizationScore"), Value(1000));
  fire("onCivilizationEvent", {{"civilization_score", 7}}, "synCivPrestige");
  EXPECT_EQ(own("civilizationScore"), Value(7));
  civilization().getPrestigeDonateInfo();
  // The first civilization jumps from 10 to 99 here, but as the answer to a request of the player
  // it leaves the hints alone.
  reply("civilization.prestige.info", report(99, 4550, 80));
  EXPECT_EQ(game.hints.size(), 1u);
  EXPECT_EQ(civilization().getCivilizationBehaviorLimit().at(3), 30);
}

TEST_F(CivilizationControllerTest, TheGameAsksAboutCivilizations) {
  EXPECT_EQ(fire("onGetPrestigeDonateTipsTime", Value::dictionary()), Value::dictionary()) << "nothing is set yet";
  logIn();
  // 10 points put the first civilization at level 1. The 9999 of the third reach level 5, which is
  // also the answer for type 0.
  reply("civilization.prestige.info", report(10, 4500, 9999));
  const struct {
    const char* event;
    Value asked;
    const char* key;
    const char* answer;
  } cases[] = {
      {"get_CivPrestige_Name_By_Level", {{"level", 3}}, "name", "Knight II"},
      {"get_CivPrestige_Level_By_Type", {{"type", 1}}, "curLevel", "1"},
      {"get_CivPrestige_Level_By_Type", {{"type", 0}}, "curLevel", "5"},
      {"get_Civilization_Name_By_Type", {{"type", 3}}, "civiName", "East"},
      {"get_Icon_Name_By_Level", {{"level", 3}}, "icon", "knight"},
      {"onGetCivilizationBuildCCBName", Value::dictionary(), "ccbName", "Hall_5_3"},
      {"onGetPrestigeDonateTipsTime", Value::dictionary(), "donateTime", "0"},
  };
  for (const auto& [event, asked, key, answer] : cases) EXPECT_EQ(fire(event, asked)[key], answer) << event;
  EXPECT_EQ(layer->call("getCivilizationNameByType", Value{{"type", 1}}), Value("Midland"));
  EXPECT_EQ(fire("onCivilizationEvent", Value::dictionary(), "getPrestigeBuildingHeight")["height"], "130");
}

// The race counts from 0 and the civilization from 1, so race 1 fits Ann's type 2 and asks
// nothing. Races 0 and 2 raise the question: a no takes the guide back to its lesson, a yes
// reloads the game.
TEST_F(CivilizationControllerTest, PicturesOfAnotherCivilizationTakeANewStart) {
  const auto tell = [this](int race) {
    game.data.set("race", race);
    fire("onCivilizationEvent", 1, "msg_reload_game_for_race");
  };
  tell(1);
  EXPECT_EQ(question(), "") << "they are the player's";
  game.data.set("tutorial", true).set("lesson", "77");
  tell(0);
  EXPECT_EQ(question(), "5530020");
  game.dialogs.answer(false);
  EXPECT_EQ(asked("GuideController", "setGuide"), json(R"(["77"])"));
  tell(2);
  game.dialogs.answer(true);
  EXPECT_EQ(game.callsOf("DynamicUpdateController", "ReloadGame").size(), 1u);
}

TEST_F(CivilizationControllerTest, AnotherPlayerBeginsAnew) {
  logIn();
  reply("civilization.prestige.info", report(10, 4500, 9999));
  civilization().setCivilizationValueLimit(50);
  // After the purge another player logs in with an empty configuration. No level, limit or setting
  // of the one before may shine through.
  fire("purge_controller");
  game.data.set("player", json(R"({"uid": "8", "civilizationType": 0})"));
  fire("onInitConfigData", json(R"({"civilization": {}})"));
  EXPECT_EQ(civilization().getCivPresigeLevelByType(0), 0);
  EXPECT_EQ(civilization().getCivilizationType(), 0);
  EXPECT_EQ(civilization().getCivilizationValueLimit(), 0);
  EXPECT_EQ(civilization().getConfig().m_changeNeedItemId, "");
  // The 4500 points belong to the second civilization, and a player of type 0 has no level from
  // them.
  reply("civilization.prestige.info", report(10, 4500, 0));
  EXPECT_EQ(civilization().getCurCivilizationPrestigeLevel(), 0) << "without a civilization";
}

}  // namespace
}  // namespace kingdom
