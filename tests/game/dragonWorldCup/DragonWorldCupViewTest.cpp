/*
 * Follows the event from its entry in the activity list through sign-up, choice of a time, battle
 * and rest to the knockout rounds. openCup opens the event and answers worldcup.info, and the
 * season in that answer decides which screen and which buttons appear. As the clock passes the
 * times of the season, the screen asks for it again, and the tests compare the whole list of sent
 * requests to catch one too many. The season lives in DragonWorldCupManager, so a test can also
 * change it there without the screen.
 */
#include "GameFixture.h"
#include "game/alliance/membership.h"
#include "game/controller/ActivityController.h"
#include "game/dragonWorldCup/DragonWorldCupManager.h"
#include "game/utility/gameConst.h"
#include "screen/game.h"

namespace kingdom {
namespace {

// The second at which the clock of a test starts; the times of the seasons are given relative to
// it.
constexpr std::int64_t now = 1'700'000'000;

// Knows the event by its id 57160 and makes the player the leader, rank 5, of alliance a1.
class DragonWorldCupViewTest : public GameTest {
 protected:
  DragonWorldCupViewTest() {
    game.data = json(R"({"activities": {"57160": {"id": "57160"}}, "rows": {"57160": {"id": "57160", "type": "39"}},
      "player": {"isInAlliance": true, "allianceId": "a1", "allianceInfo": {"rank": 5}}})");
  }
  /// The player opens the event, and the server tells the season.
  void openCup(Value season) {
    // The request goes out here, but the screen comes only with the answer, so the order of these
    // two lines matters.
    ActivityController::openActUI("57160");
    reply("worldcup.info", std::move(season));
  }
  // Needs a popup in front: for anything else the cast gives null.
  std::string screenInFront() const { return std::dynamic_pointer_cast<PopupView>(player.front())->getModulePath(); }
};

TEST_F(DragonWorldCupViewTest, TheLeaderSignsTheAllianceUpWhileThatIsPossible) {
  openCup({{"mainStage", 1}, {"applyStartTime", now + 10}, {"applyEndTime", now + 20}});
  EXPECT_EQ(player.text("m_signUpTimeLabel2"), "140162(00:00:10)");
  EXPECT_FALSE(player.isEnabled("m_signUpBtn"));
  // The clock reaches applyStartTime, and the label turns from the time to the start to the ten
  // seconds left until applyEndTime.
  player.tick(10);
  EXPECT_EQ(player.text("m_signUpTimeNumLabel"), "00:00:10");
  player.tap("m_signUpBtn");
  EXPECT_EQ(question(), "5200019");
  game.dialogs.answer(true);
  // The code of the refusal is itself the id of the text that is shown.
  refuse("worldcup.apply", "5200021");
  EXPECT_EQ(asked("CCCommonUtilsForLua", "flyText")[0], Value("5200021(100,000,000)"));
  // Now it is exactly applyEndTime, which still belongs to the sign-up; one second later, below,
  // it is closed.
  player.tick(10);
  EXPECT_TRUE(player.isEnabled("m_signUpBtn")) << "the last second counts";

  player.tap("m_signUpBtn");
  game.dialogs.answer(true);
  reply("worldcup.apply");
  EXPECT_EQ(game.hints.back(), "140155");
  EXPECT_TRUE(player.sees("m_manageBtn"));
  // The alliance is signed up, so another tap opens no question.
  player.tap("m_signUpBtn");
  EXPECT_EQ(question(), "");
  player.tick(1);
  EXPECT_FALSE(player.isEnabled("m_signUpBtn"));
  EXPECT_EQ(sent(), "worldcup.info worldcup.apply worldcup.apply worldcup.info") << "what comes next";
}

TEST_F(DragonWorldCupViewTest, OthersMayNotSignUp) {
  // Rank 4 is enough to manage the members but not to sign the alliance up; agreeing to the
  // message sends nothing.
  allianceInfo().setProperty("rank", 4);
  openCup({{"mainStage", 1}, {"applyEndTime", now + 20}});
  player.tap("m_signUpBtn");
  EXPECT_EQ(question(), "E100119");
  game.dialogs.answer(true);
  EXPECT_EQ(sent(), "worldcup.info");
}

TEST_F(DragonWorldCupViewTest, ARoundLeadsFromTheChoiceOfATimeThroughTheBattleToARest) {
  openCup({{"mainStage", 2}, {"subStage", 1}, {"applyState", true}, {"matchStartTime", now + 5}, {"leftRounds", 3}});
  EXPECT_EQ(player.text("m_battleProgress"), "5200114(3)");
  EXPECT_EQ(player.text("m_matchTimeLabel"), "00:00:05");
  player.tap("m_selectTimeBtn");
  EXPECT_TRUE(player.isEnabled("m_sureBtn"));
  // Stands for a confirmed choice without going through the room list. The screen beneath has to
  // show it once the list is closed, and still lets the player open the list.
  DragonWorldCupManager::chooseTimeSuccess(0);
  player.front()->call("closeSelf", Arguments());
  EXPECT_TRUE(player.sees("m_matchNode"));
  EXPECT_TRUE(player.sees("m_selectTimeBtn"));
  // The clock stands at now + 8, past matchStartTime at now + 5. The seconds after that time must
  // not ask again while the first request is unanswered.
  player.tick(8);
  EXPECT_EQ(sent(), "worldcup.info worldcup.battleTimeInfo worldcup.info") << "once";

  reply("worldcup.info", {{"mainStage", 2},
                          {"subStage", 3},
                          {"applyState", true},
                          {"battleBeginTime", now + 10},
                          {"battleEndTime", now + 20},
                          {"turnEndTime", now + 30}});
  EXPECT_EQ(player.text("m_signUpTimeLabel"), "5200103");
  EXPECT_FALSE(player.isEnabled("m_enterBattleBtn"));
  // now + 10 is battleBeginTime, and the battle can be entered from that very second.
  player.tick(2);
  player.tap("m_enterBattleBtn");
  EXPECT_EQ(lastSent(), json(R"({"allianceId": "a1", "isOb": false})"));
  // The answer itself succeeds but carries an error, so no refusal is involved. Its 90000 seconds
  // are 86400 + 3600, written as 1d 01:00:00.
  reply("worldcup.enter", {{"errorCode", "140173"}, {"enterCdTime", 90000}});
  EXPECT_EQ(asked("CCCommonUtilsForLua", "flyText")[0], Value("140173(1d 01:00:00)"));
  // At now + 20 the battle is over, and the label counts the ten seconds to turnEndTime.
  player.tick(10);
  EXPECT_EQ(player.text("m_missLabel"), "5200139(00:00:10)");
  player.tick(12);
  EXPECT_EQ(sent(), "worldcup.info worldcup.battleTimeInfo worldcup.info worldcup.enter worldcup.info");
  // turnEndTime has passed and its request was not answered, so within fifteen seconds it is sent
  // once more.
  player.tick(15);
  EXPECT_EQ(sent(), "worldcup.info worldcup.battleTimeInfo worldcup.info worldcup.enter worldcup.info worldcup.info")
      << "the server was late";
}

TEST_F(DragonWorldCupViewTest, WhoLeavesTheBattleIsAskedOnlyWhileItRuns) {
  // This server type means that the player is on the battlefield, which is what makes the way
  // home, 140061, appear.
  sharedData().setProperty("serverType", static_cast<int>(ServerType::DragonGlobal));
  openCup({{"mainStage", 2}, {"subStage", 3}, {"battleEndTime", now + 20}, {"turnEndTime", now + 30}});
  player.tap("140061");
  EXPECT_EQ(question(), "140157");
  game.dialogs.answer(true);
  reply("dragon.battle.leave", {{"zone", "APS1"}});
  // The answer's data is handed on whole, since it names the server to return to.
  EXPECT_EQ(asked("GameController", "crossServerHandler"), json(R"([{"zone": "APS1"}, true])"));
}

TEST_F(DragonWorldCupViewTest, KnockoutRoundsHaveAScreenOfTheirOwn) {
  openCup({{"mainStage", 3}});
  player.tick(0.1);
  // A second answer with the same stage must not put another copy of the screen on top.
  DragonWorldCupManager::requestActivityData();
  reply("worldcup.info", {{"mainStage", 3}});
  player.tick(0.5);
  EXPECT_EQ(screenInFront(), "game.dragonWorldCup.DragonWorldCupAgainstView");
  EXPECT_EQ(game.popups.size(), 1u);
  EXPECT_EQ(sent(), "worldcup.info worldcup.info");

  DragonWorldCupManager::requestActivityData();
  reply("worldcup.info", {{"mainStage", 4}});
  player.tick(0.1);
  // The new stage replaces the bracket instead of covering it, so there is still one popup.
  EXPECT_EQ(screenInFront(), "game.dragonWorldCup.DragonWorldCupPlayOffView");
  EXPECT_EQ(game.popups.size(), 1u);
}

TEST_F(DragonWorldCupViewTest, ARefusedPlayerSeesNoEmptyScreen) {
  ActivityController::openActUI("57160");
  refuse("worldcup.info", "E1");
  // The refused opening must be forgotten: this later answer belongs to a plain refresh and may
  // not open the event.
  DragonWorldCupManager::requestActivityData();
  reply("worldcup.info");
  EXPECT_EQ(game.popups.size(), 0u);

  ActivityController::openActUI("57160");
  ActivityController::openActUI("57160");
  reply("worldcup.info");
  reply("worldcup.info");
  EXPECT_EQ(game.popups.size(), 1u) << "after a double tap";
}

TEST_F(DragonWorldCupViewTest, TheEventTellsHowTheSeasonStandsForTheAlliance) {
  const Value event = ActivityController::getActObj("57160");
  const auto told = [&] { return fire("on_objForLua_getGameTickStr", {{"obj", event}})["str"].text(); };
  // The earlier condition wins: seasonOver hides a start that is still ahead. Without applyState
  // the times after the sign-up say nothing. In the last row the start, 5, is long past, so the
  // text counts to the end.
  const std::pair<const char*, const char*> cases[] = {
      {R"({"seasonOver": true, "applyStartTime": 1700000010})", "140225"},
      {R"({"applyStartTime": 1700000010, "applyEndTime": 1700000020})", "140162(00:00:10)"},
      {R"({"applyEndTime": 1700000020})", "140163(00:00:20)"},
      {R"({"matchStartTime": 1700000020})", ""},
      {R"({"applyState": true, "matchStartTime": 1700000020})", "140275(00:00:20)"},
      {R"({"applyState": true, "battleBeginTime": 1700000020})", "140276(00:00:20)"},
      {R"({"applyState": true, "battleBeginTime": 5, "battleEndTime": 1700000020})", "140093(00:00:20)"},
  };
  EXPECT_EQ(told(), "");
  for (const auto& [season, text] : cases) {
    // The new season replaces the old one entirely; if fields were kept, seasonOver from the first
    // row would decide the later ones too.
    DragonWorldCupManager::parseWorldCupData(json(season));
    EXPECT_EQ(told(), text) << season;
  }
}

TEST_F(DragonWorldCupViewTest, WhoIsOnTheFieldFindsTheWayHomeInEveryRound) {
  sharedData().setProperty("serverType", static_cast<int>(ServerType::DragonGlobal));
  // A missed round, a finished battle, an alliance that didn't join and both knockout stages: in
  // none of them does leaving ask first.
  for (const char* season :
       {R"({"mainStage": 2, "miss": true})", R"({"mainStage": 2, "subStage": 3, "battleEndTime": 5})",
        R"({"showNoJoinTag": true})", R"({"mainStage": 3})", R"({"mainStage": 4})"}) {
    openCup(json(season));
    player.tick(1);
    player.tap("140061");
    // Takes the last name in the list of requests, which are separated by spaces.
    EXPECT_EQ(sent().substr(sent().rfind(' ') + 1), "dragon.battle.leave") << season;
    // The refusal ends the request and the popups are cleared, so the next season starts without
    // leftovers.
    refuse("dragon.battle.leave", "E1");
    game.popups.removeAll();
  }
}

TEST_F(DragonWorldCupViewTest, WhoWaitsForTheBattleSeesItBegin) {
  openCup({{"mainStage", 2}, {"subStage", 2}, {"battleBeginTime", now + 5}, {"battleEndTime", now + 60}});
  EXPECT_FALSE(player.sees("m_battleNode"));
  // Passing battleBeginTime makes the waiting screen ask for the season; subStage 3 in the answer
  // then shows the battle.
  player.tick(6);
  reply("worldcup.info",
        {{"mainStage", 2}, {"subStage", 3}, {"battleBeginTime", now + 5}, {"battleEndTime", now + 60}});
  EXPECT_TRUE(player.sees("m_battleNode"));
}

}  // namespace
}  // namespace kingdom
