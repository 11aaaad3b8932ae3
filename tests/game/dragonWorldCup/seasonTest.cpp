/*
 * Checks how the server's data and the current time are turned into the view of the season, the
 * phase of a round and the standing of a team. The data passes through readWorldCupData first, so
 * loosely typed JSON is tested along with the decisions. The tables hold the moments on both sides
 * of a limit, as that is where a changed comparison shows.
 */
#include "game/dragonWorldCup/season.h"

#include <gtest/gtest.h>

#include "value/Json.h"

namespace kingdom {
namespace {

TEST(SeasonTest, EachMomentHasOneView) {
  // The order of the checks matters where several flags are set: the end of the season wins over a
  // bye, a missing zone over not having signed up, and both of the latter over the stage. Flags
  // may come as texts, and "false" must not count as set merely because it isn't empty. A battle
  // shows from before its beginning, here at 99 of 100, until its end, which no longer belongs to
  // it.
  const struct {
    const char* told;
    std::int64_t now;
    SeasonView view;
  } cases[] = {
      {R"({"seasonOver": true, "miss": true})", 0, SeasonView::SeasonOver},
      {R"({"missZone": "1", "showNoJoinTag": "true"})", 0, SeasonView::NoZone},
      {R"({"showNoJoinTag": true, "mainStage": 2})", 0, SeasonView::NotSignedUp},
      {R"({"miss": true, "mainStage": 2, "subStage": 3})", 0, SeasonView::Bye},
      {R"({"miss": "false", "mainStage": "1"})", 0, SeasonView::SignUp},
      {R"({"mainStage": 2, "subStage": 1})", 0, SeasonView::TimeChoice},
      {R"({"mainStage": 2, "subStage": 2})", 0, SeasonView::Paired},
      {R"({"mainStage": 2, "subStage": 3, "battleBeginTime": 100, "battleEndTime": 200})", 99, SeasonView::Battle},
      {R"({"mainStage": 2, "subStage": 3, "battleEndTime": 200})", 199, SeasonView::Battle},
      {R"({"mainStage": 2, "subStage": 3, "battleBeginTime": 100, "battleEndTime": 200})", 200, SeasonView::Rest},
      {R"({"mainStage": 3})", 0, SeasonView::Knockout},
      {R"({"mainStage": 4})", 0, SeasonView::PlayOff},
      {R"({"mainStage": 9})", 0, SeasonView::Unknown},
  };
  for (const auto& each : cases)
    EXPECT_EQ(seasonView(readWorldCupData(json(each.told)), each.now), each.view) << each.told;
  EXPECT_EQ(seasonView({}, 0), SeasonView::Unknown);
}

TEST(SeasonTest, ARoundIsCutAtItsTimes) {
  const auto season = readWorldCupData(json(R"({"matchStartTime": 10, "battleBeginTime": 20, "battleEndTime": 30})"));
  // Each time belongs to the phase that it begins: 19 is still before the battle, 20 is in it and
  // 30 is over.
  const std::pair<std::int64_t, RoundPhase> phases[] = {
      {9, RoundPhase::BeforeMatch}, {10, RoundPhase::BeforeBattle}, {19, RoundPhase::BeforeBattle},
      {20, RoundPhase::InBattle},   {29, RoundPhase::InBattle},     {30, RoundPhase::Over},
  };
  for (const auto& [now, phase] : phases) EXPECT_EQ(roundPhase(season, now), phase) << now;
  EXPECT_EQ(roundPhase({}, 5), RoundPhase::None);
}

TEST(SeasonTest, ATeamFightsUntilItLosesOrHasWonAllRounds) {
  const struct {
    std::array<std::int64_t, 3> march;
    bool isFighting;
    bool isOut;
  } cases[] = {
      {{0, 0, 0}, true, false}, {{1, 0, 0}, true, false}, {{1, -1, 0}, false, true}, {{1, 1, 1}, false, false}};
  for (const auto& each : cases) {
    const WorldCupTeam team{{}, 1, each.march};
    EXPECT_EQ(team.isFighting(), each.isFighting);
    EXPECT_EQ(team.isOut(), each.isOut);
  }
}

}  // namespace
}  // namespace kingdom
