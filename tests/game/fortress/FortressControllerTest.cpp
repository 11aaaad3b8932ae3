/*
 * Checks what the controller makes of the server's news and how it answers the rest of the game.
 * News is merged into what is already known, so a test can send just the part that changes, and
 * the milestones, rewards and open servers asked for afterwards follow from that state together
 * with the player's data. Other parts of the game ask through events, whose answers come back in
 * the dictionary that fire returns.
 */
#include "ExpeditionFixture.h"

namespace kingdom {
namespace {

using FortressControllerTest = ExpeditionTest;

TEST_F(FortressControllerTest, TheServerTellsHowItStands) {
  FortressController::startGetPointData();
  reply("newexpidition.activityinfo", state(3, R"({"endTime": 1700000005000, "isMyThroneOccupy": "1"})"));
  EXPECT_EQ(asked("ActivityController", "setFortressStage"), json("[3]"));
  EXPECT_EQ(expedition().getCountryData()[0].name, "Home") << "the player's own comes first";
  EXPECT_EQ(expedition().getTargetServerId(), 9);
  EXPECT_TRUE(expedition().isSelfThroneOccupied());
  // The server tells milliseconds, the activity keeps seconds.
  EXPECT_EQ(host("ActivityController").call("getActObj", "57155").getProperty("endTime").integer(), 1700000005);

  // What is missing or no number stays.
  expedition().endGetPointData(json(R"({"score": "none", "rank": -1, "kingdominfolist": [{"serverid": 9}]})"));
  EXPECT_EQ(expedition().getCurStage(), 3);
  EXPECT_EQ(expedition().getMyPoint(), 150);
  EXPECT_EQ(expedition().getMyCurRank(), 0);
  EXPECT_EQ(expedition().getCountryData().size(), 1u);
  EXPECT_EQ(posted(FortressController::pointNews).size(), 3u) << "the first came with the activity";

  // A refusal that nobody has asked for stays unseen.
  FortressController::startGetPointData();
  refuse("newexpidition.activityinfo", "E1");
  EXPECT_TRUE(game.hints.empty());
  EXPECT_EQ(posted(FortressController::pointNews).size(), 3u);
}

TEST_F(FortressControllerTest, MilestonesFollowTheStageAndTheCity) {
  expedition().endGetPointData(state(3));
  const auto targets = [&] {
    std::string text;
    for (const auto& milestone : expedition().getPointArrayByType(PointMilestone::Personal))
      text += std::to_string(milestone.bottom) + "-" + std::to_string(milestone.target) + " ";
    return text;
  };
  // A bottom is the target before it, or 0 for the first. The city counts as 30 + 3 = 33 here, so
  // the milestone for exactly 33 is in and the one up to 32 is out; at level 29 it is the other
  // way round.
  EXPECT_EQ(targets(), "0-100 100-300 300-500 ") << "stars count for a city of level 30";
  game.data.set("cityLevel", 29);
  EXPECT_EQ(targets(), "0-5 5-100 100-500 ");
  EXPECT_TRUE(expedition().isHasRewardNotGet());
  // Numbers and text are both taken as ids. With 12 and 14 claimed, 150 points reach nothing else,
  // until the alliance's 1,000 open its own milestone.
  expedition().endGetPointData(json(R"({"rewardlist": [12, "14"]})"));
  EXPECT_TRUE(expedition().isHasGetReward("12"));
  EXPECT_FALSE(expedition().isHasRewardNotGet());
  expedition().endGetPointData({{"alliancescore", 1000}});
  EXPECT_TRUE(expedition().isHasRewardNotGet());
}

TEST_F(FortressControllerTest, HowFarAMilestoneIs) {
  const PointMilestone milestone{.target = 300, .bottom = 100};
  EXPECT_EQ(milestone.part(50), 0);
  // The part is measured from the bottom: (150 - 100) / (300 - 100) = 0.25.
  EXPECT_EQ(milestone.part(150), 0.25);
  EXPECT_EQ(milestone.part(300), 1);
  // With target and bottom equal there is no distance to divide by, so it is either nothing or the
  // whole.
  const PointMilestone equal{.target = 100, .bottom = 100};
  EXPECT_EQ(equal.part(99), 0);
  EXPECT_EQ(equal.part(100), 1);
}

TEST_F(FortressControllerTest, PlacesEarnRewards) {
  const auto holds = [](const char* band, std::int64_t rank, LonePlace lone = LonePlace::AndBeyond) {
    // The front needs an entry even for a band that can't be read; such a band has to be kept as
    // one that holds no rank.
    return readRankRewards(band, lone).front().isContain(rank);
  };
  EXPECT_TRUE(holds("1-3;R", 1) && holds("1-3;R", 3));
  EXPECT_FALSE(holds("1-3;R", 0) || holds("1-3;R", 4));
  // By default a single number is an open end, so "7" also covers 900; with Alone it is that place
  // and no other.
  EXPECT_TRUE(holds("7-;R", 900) && holds("7;R", 900));
  EXPECT_FALSE(holds("7;R", 900, LonePlace::Alone));
  EXPECT_FALSE(holds("7", 7) || holds("x;R", 7) || holds("1-x;R", 7));
  EXPECT_EQ(FortressController::getRwdIdByRankAndStage(1, 3), "best");
  EXPECT_EQ(FortressController::getRwdIdByRankAndStage(4, 3), "chest");
  EXPECT_EQ(FortressController::getRwdIdByRankAndStage(40, 3), "late");
  // Stage 8 rewards place 1 with "1;best", and here the single number must not reach on to place
  // 2.
  EXPECT_EQ(FortressController::getRwdIdByRankAndStage(2, 8), "");
  EXPECT_EQ(FortressController::getRwdIdByRankAndStage(1, 5), "");
}

TEST_F(FortressControllerTest, TheOpponentIsOpenInTheThroneBattle) {
  expedition().endGetPointData(state(7));
  EXPECT_EQ(fire("on_checkServerCanJoin", {{"serverId", "9"}})["ret"], Value("0"));
  expedition().endGetPointData(state(8));
  EXPECT_EQ(fire("on_checkServerCanJoin", {{"serverId", "9"}})["ret"], Value("1"));
  // Closed are the player's own server, one that takes no part, 0 and what is no number.
  for (const char* closed : {"7", "8", "0", "x"})
    EXPECT_EQ(fire("on_checkServerCanJoin", {{"serverId", closed}})["ret"], Value("0")) << closed;

  // Over there, the way home is open.
  game.data.set("player", json(R"({"selfServerId": 9, "crossFightSrcServerId": 7})"));
  game.data.set("throneWar", true);
  expedition().endGetPointData(state(8));
  EXPECT_EQ(expedition().getCountryData()[0].name, "Home");
  EXPECT_TRUE(expedition().checkServerCanJoin(7));
  EXPECT_FALSE(expedition().checkServerCanJoin(9));
}

TEST_F(FortressControllerTest, TheGameAsks) {
  // Before the configuration and the stage are known, the answer is a limit too high to matter.
  EXPECT_EQ(fire("on_getMaxAllot")["ret"], Value("999999999"));
  fire("on_init_data", json(R"({"dataConfig": {"17_wk": {"k8": "34", "k9": 5}, "wk_info_new1": {"k13": "0.15"}}})"));
  expedition().endGetPointData(state(8));
  const struct {
    const char* event;
    const char* answer;
  } cases[] = {
      {"on_getMaxAllot", R"({"ret": "0"})"},
      {"on_getHealEff", R"({"ret": "5"})"},
      {"on_getOpenLevel", R"({"ret": "34"})"},
      {"on_canJoinWKActivity", R"({"ret": "0"})"},
      {"on_getKingThroneQianChengCnt", R"({"ret": "2"})"},
      {"on_getKingThroneServerId", R"({"serverId": "9"})"},
      {"on_isInNewThroneBattle", R"({"ret": "1"})"},
      {"on_getFortressStageName", R"({"name": ""})"},
      {"on_checkServerCanJoin", "{}"},
  };
  for (const auto& c : cases) EXPECT_EQ(fire(c.event), json(c.answer)) << c.event;
  EXPECT_EQ(fire("on_getFortressStageName", {{"stage", 3}})["name"], Value("Hunt"));
  game.data.set("cityLevel", 31);
  EXPECT_EQ(fire("on_canJoinWKActivity")["ret"], Value("1"));
  game.data.set("activities", Value::dictionary());
  EXPECT_EQ(fire("on_canJoinWKActivity")["ret"], Value("0")) << "there is no expedition";
  fire("on_getMaxAllot", Value());
  // Purging forgets the stage and configuration, so the first answer returns.
  fire("purge_controller");
  EXPECT_EQ(fire("on_getMaxAllot")["ret"], Value("999999999"));
}

TEST_F(FortressControllerTest, TheActivityTellsTheStageAndTheTimeInTurn) {
  game.clocks.setWorld(1000);
  const Value activity = host("ActivityController").call("getActObj", "57155");
  activity.call("requestActivityDetail");
  reply("newexpidition.activityinfo", state(3));
  const auto tick = [&](int now) {
    game.clocks.setWorld(now);
    return activity.call("getGameTickStr").text();
  };
  // The texts change every five seconds: 1004 / 5 = 200 is even and shows the general text, 1005 /
  // 5 = 201 is odd and shows the stage. Stage 3 reads as 4 because the count starts at one.
  EXPECT_EQ(tick(1004), "105830");
  EXPECT_EQ(tick(1005), "105835(4, 9) Hunt");
  EXPECT_EQ(tick(1009), "105835(4, 9) Hunt");
  EXPECT_EQ(tick(1010), "105830");
  expedition().endGetPointData(state(5));
  EXPECT_EQ(tick(1015), "105830") << "no such stage";
  expedition().endGetPointData(state(3, R"({"endTime": 1016000})"));
  // Both seconds fall into the same turn, 203, so the difference comes from the end at 1016. After
  // it the turns stop, and 1021 in turn 204 shows the same.
  EXPECT_NE(tick(1015), tick(1017)) << "the last stage is over";
  EXPECT_EQ(tick(1017), tick(1021));
}

}  // namespace
}  // namespace kingdom
