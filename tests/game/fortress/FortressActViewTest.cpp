/*
 * Drives the expedition's main view through taps, news and server replies, and checks what the
 * player then sees and what is sent. The controller has to know the stage before the view opens,
 * since the view is built from its milestones; later news reaches the open view through the same
 * controller. Text ids appear as they are, with their arguments in brackets, so "170920(100)" is
 * text 170920 filled with 100.
 */
#include "ExpeditionFixture.h"
#include "engine/ScrollView.h"
#include "engine/Sprite.h"
#include "game/fortress/FortressProView.h"
#include "game/fortress/throneLines.h"

namespace kingdom {
namespace {

class FortressActViewTest : public ExpeditionTest {
 protected:
  FortressActViewTest() {
    place("FortressView_new", "m_listNode", {0, 0}, {640, 500});
    place("FortressView_new", "m_mainNode", {0, 0}, {640, 400});
    place("FortressView_new", "m_gotoNode", {0, 0}, {640, 90});
    place("FortressView_new", "m_mountNode", {0, 300}, {640, 80});
    place("FortressView_new", "m_allMountNode", {0, 100}, {640, 80});
    place("FortressView_new", "m_btnTouchNode", {400, 200}, {100, 40});
    place("FortressView_new", "m_leftProSpr", {0, 600}, {100, 20});
    place("FortressView_new", "m_rightProSpr", {200, 600}, {100, 20});
    double x = 0;
    for (const char* button : {"m_gotoBtn", "m_helpBtn", "m_tipsBtn", "m_joinAll"})
      place("FortressView_new", button, {x += 120, 700}, {100, 40});
    layouts["FortressView_new"].places["m_mountNode"].parent = "m_mainNode";
    layouts["FortressView_new"].places["m_allMountNode"].parent = "m_mainNode";
    place("FortressProView", "m_listNode", {0, 0}, {500, 80});
    place("FortressProNode", "m_touchNode", {100, 0}, {60, 60});
  }

  void open(const Value& told) {
    expedition().endGetPointData(told);
    view = openPanel("game.fortress.FortressActView");
    // What was sent up to here is dropped, so that a test counts just its own requests.
    game.server.sent.clear();
  }
  void tell(const char* news) { expedition().endGetPointData(json(news)); }

  Ref<PopupView> view;
};

TEST_F(FortressActViewTest, ShowsHowThePlayerAndTheKingdomsStand) {
  open(state(3));
  ASSERT_TRUE(view);
  EXPECT_EQ(player.text("m_cup2Label"), "12170903");
  // The signs come from the show value of the stage's score rows: w1 has 1 and is a gain, w2 has 0
  // and is a loss.
  for (const char* points : {"150", "400", "+ 1,500", "- 20"}) EXPECT_TRUE(player.sees(points)) << points;
  EXPECT_EQ(player.text("m_leftCountryLabel"), "Home");
  EXPECT_EQ(player.text("m_rightNumLabel"), "2.0G");
  // The node around the picture is measured, as its width is the part of the bar that shows. That
  // part isn't the plain ratio of the scores: 250 million is an eighth of 2 billion, yet 25 of 100
  // are filled.
  EXPECT_EQ(player.find("m_leftProSpr")->getParent()->getContentSize().width, 25) << "a quarter of its bar";
  EXPECT_EQ(player.find("m_rightProSpr")->getParent()->getContentSize().width, 100);
  EXPECT_EQ(asked("CCCommonUtilsForLua", "getCountryIconByName"), json(R"(["UN"])")) << "for who has no flag";
  EXPECT_FALSE(player.sees("m_gotoNode"));

  // A rank of -1 means no place in the list, which reads as beyond 5,000.
  tell(R"({"rank": -1, "score": 2500})");
  EXPECT_EQ(player.text("m_cup2Label"), "5,000+170903");
  EXPECT_TRUE(player.sees("2,500"));
  game.data.set("player", json(R"({"isInAlliance": false})"));
  // Empty news changes no value but makes the view draw itself anew, which is how it notices the
  // changed player.
  tell("{}");
  EXPECT_FALSE(player.sees("m_allMountNode"));
  player.tap("m_joinAll");
  EXPECT_EQ(game.callsOf("LuaController", "openJoinAllianceView").size(), 1u);
}

TEST_F(FortressActViewTest, TheThronesAreToldOnceTheyAreOpen) {
  fire("on_init_data", json(R"({"dataConfig": {"wk_info_new1": {"k13": 0.15}}})"));
  open(state(3, R"({"isMyThroneOccupy": 1})"));
  EXPECT_TRUE(player.sees("170983170985"));
  // Text 170987 is followed by 37.5M, which is 15% of Home's 250,000,000 by the rate k13. The
  // other side gets 0.
  EXPECT_TRUE(player.sees("17098737.5M"));
  EXPECT_TRUE(player.sees("170984170986"));
  EXPECT_TRUE(player.sees("1709880"));
  player.tap("m_tipsBtn");
  EXPECT_EQ(game.hints.back(), "170989(15%)");
  // Without its switches the throne part gives way to a single text.
  game.data.set("switches", Value::dictionary());
  tell("{}");
  EXPECT_FALSE(player.sees("m_tipsBtn") || player.sees("170983170985"));
  EXPECT_EQ(player.text("m_linshiLabel"), "170992");
  EXPECT_EQ(throneRateText(0.1), "10%");
  // A rate above one is cut off at 100%.
  EXPECT_EQ(throneRateText(7), "100%");
}

TEST_F(FortressActViewTest, AMilestoneThatIsReachedPaysOnce) {
  open(state(3));
  player.tap("m_touchNode");
  EXPECT_EQ(player.text("m_msgLabel1"), "170920(100)");
  EXPECT_EQ(player.text("m_msgLabel2"), "150304(900)");
  // With 150 points the first milestone, at 100, is reached. Its id is 12, as the milestones are
  // sorted by target and not by their place in the data.
  player.tap("164234");
  EXPECT_EQ(sent(), "newexpidition.takepersonreward");
  EXPECT_EQ(lastSent(), json(R"({"id": "12"})"));
  player.tap("m_touchNode");
  player.tap("164234");
  // The second tap must not send, or one reward would be asked for twice.
  EXPECT_EQ(game.server.sent.size(), 1u) << "until the first is answered";

  // A refusal shows its error and frees the milestone, so that it can be claimed again.
  refuse("newexpidition.takepersonreward", "E9");
  EXPECT_EQ(game.hints, std::vector<std::string>{"E9"});
  player.tap("m_touchNode");
  player.tap("164234");
  // The list holds 12 as a number while the id is text; both have to match for the box to change.
  reply("newexpidition.takepersonreward", json(R"({"rewardlist": [12], "rewardinfo": [{"type": 5, "value": 20}]})"));
  EXPECT_EQ(game.callsOf("PortActController", "flyReward").size(), 1u);
  EXPECT_EQ(std::static_pointer_cast<Sprite>(player.find("m_box"))->getFrameName(), "ActivityBox_3.png");
  player.tap("m_touchNode");
  player.tap("164236");
  EXPECT_EQ(game.server.sent.size(), 2u);
  expedition().endGetMyRwd(Value::dictionary());
  EXPECT_TRUE(expedition().isHasGetReward("12")) << "a reply without the list leaves it as it is";
}

TEST_F(FortressActViewTest, MilestonesTellWhatIsMissing) {
  open(state(3, R"({"score": 320})"));
  player.tap("m_touchNode#2");
  // The 320 points suffice for the target of 300, but the milestone also asks for the science s5,
  // so the missing science is named instead of points.
  EXPECT_EQ(player.text("m_msgLabel1"), "170958(Steel)");
  player.tap("164235");
  EXPECT_EQ(game.hints.back(), "170959");
  player.tap("m_touchNode#2");
  player.tap("103658");
  EXPECT_EQ(asked("LuaController", "openPopViewInLua"), json(R"([{"name": "SciencePopupView", "scienceId": "s5"}])"));
  // The main view alone is left: the message has closed on the way to the science.
  EXPECT_EQ(game.popups.size(), 1u);
  player.tap("m_touchNode#3");
  player.tap("164235");
  EXPECT_EQ(game.hints.back(), "170921(500)");
  // The first three nodes are the player's own milestones; the fourth is the alliance's, which has
  // 400 of 1,000 points.
  player.tap("m_touchNode#4");
  player.tap("164235");
  EXPECT_EQ(game.hints.back(), "170922(1,000)");
  tell(R"({"alliancescore": 1000})");
  player.tap("m_touchNode#4");
  player.tap("164234");
  EXPECT_EQ(sent(), "newexpidition.takealliancereward");
}

TEST_F(FortressActViewTest, ANewStageHasOtherMilestones) {
  open(state(3));
  EXPECT_TRUE(player.sees("m_touchNode#4"));
  expedition().endGetPointData(state(8));
  // Stage 8 has one milestone of the player and one of the alliance, so of four nodes two remain.
  EXPECT_TRUE(player.sees("m_touchNode#2"));
  EXPECT_FALSE(player.sees("m_touchNode#3"));
}

TEST_F(FortressActViewTest, TheTrackBeginsAtWhatThePlayerLooksFor) {
  constexpr std::size_t none = 99;
  const struct {
    std::size_t current, count, first;
  } cases[] = {{7, 9, 6}, {1, 2, 1}, {1, 3, 0}, {0, 9, 0}, {none, 9, 0}, {3, 9, 3}};
  // The start goes no further than three before the end: 7 of 9 begins at 6. With two entries that
  // limit doesn't apply, and a current one beyond the count begins at 0.
  for (const auto& c : cases) EXPECT_EQ(FortressProView::firstShown(c.current, c.count), c.first) << c.current;
}

TEST_F(FortressActViewTest, TheLastStageLeadsToTheThrone) {
  open(state(8));
  ASSERT_TRUE(view);
  player.tap("m_gotoBtn");
  EXPECT_EQ(asked("SceneController", "gotoScene"), json("[11, false, true, 721200]"));
  EXPECT_EQ(game.data["player"]["currentServerId"].integer(), 9);
  EXPECT_EQ(game.popups.size(), 0u);
  game.data.set("throneWar", true);
  // The view opens without new news, as the controller still knows stage 8. With throneWar set,
  // the same button now leads home to 7.
  openPanel("game.fortress.FortressActView");
  EXPECT_EQ(player.text("m_gotoBtn"), "132169");
  player.tap("m_gotoBtn");
  EXPECT_EQ(game.data["player"]["currentServerId"].integer(), 7);
}

TEST_F(FortressActViewTest, WithoutMilestonesThereIsNothingToOpen) {
  // No milestone belongs to stage 5, so the panel gives back null instead of an empty page.
  open(state(5));
  EXPECT_FALSE(view);
}

TEST_F(FortressActViewTest, PlacesAndPastStagesHaveTheirPages) {
  place("FortressRankRwdView", "m_listNode", {0, 0}, {600, 700});
  place("FortressHistoryView", "m_listNode", {0, 0}, {620, 800});
  layouts["FortressHistoryCell"].size = Size{620, 60};
  place("FortressHistoryCell", "m_rankNode", {0, 0}, {620, 60});
  for (const char* part : {"m_playerLabel", "m_serverLabel"})
    layouts["FortressHistoryCell"].places[part].parent = "m_rankNode";
  open(state(3));
  player.tap("m_btnTouchNode");
  EXPECT_TRUE(player.sees("1") && player.sees("2-5"));
  EXPECT_TRUE(player.sees("6+"));
  player.tap("150314");
  reply("newexpidition.rankinfo", json(R"({"ranklist": [
    {"stage": 2, "begintime": 1400000000000},
    {"stage": 3, "begintime": 1500000000000,
     "kingdomlist": [{"serverId": 9, "name": "North", "win": 0}, {"serverId": 7, "name": "Home", "win": 1}],
     "userlist": [{"name": "Cid", "abbr": "ABC", "serverId": 9, "ranking": 4}, {"name": "Bo", "ranking": 3}]}]})"));
  // The 1,500,000,000,000 are milliseconds. This stage comes second in the reply but has begun
  // later than the other.
  EXPECT_EQ(player.text("m_titleLabel"), "170973(2017-07-14 02:40:00)") << "the newest first";
  // Within a stage the winner leads, then the players follow by ranking: Bo with 3 precedes Cid
  // with 4, against the order of the reply.
  EXPECT_EQ(player.text("m_playerLabel"), "Home");
  EXPECT_EQ(player.text("m_playerLabel#3"), "Bo");
  EXPECT_EQ(player.text("m_playerLabel#4"), "(ABC)Cid");
  EXPECT_EQ(player.text("m_serverLabel#4"), "#9");
  EXPECT_TRUE(player.sees("m_bgGreen"));
  player.tap("Home");
  // The three are the main view, the rewards for places and the history; a tap on a kingdom adds
  // none.
  EXPECT_EQ(game.popups.size(), 3u);
  player.tap("Bo");
  EXPECT_EQ(game.popups.size(), 4u) << "what the third place has earned";
}

TEST_F(FortressActViewTest, WhenAStageEndsTheNextOneIsAskedFor) {
  game.clocks.set(1000);
  open(state(3, R"({"endTime": 1005000})"));
  // The end is at second 1005 and the clock starts at 1000, so six seconds take it past the end.
  player.tick(6);
  EXPECT_EQ(sent(), "newexpidition.activityinfo");
  reply("newexpidition.activityinfo", state(8, R"({"endTime": 9000000})"));
  EXPECT_TRUE(player.sees("m_gotoNode"));
  player.tap("m_btnTouchNode");
  game.popups.removeLast();
  // The new end, at second 9000, is far off, so the second request comes from returning to the
  // view and not from the clock.
  EXPECT_EQ(sent(), "newexpidition.activityinfo newexpidition.activityinfo") << "things may have changed meanwhile";
}

}  // namespace
}  // namespace kingdom
