/*
 * Drives the list of alliance members in its two modes. Before the battle, officers mark members
 * and send the whole choice at once; during it, the selected members are sent to the field or
 * taken back by single requests. The tests open the list by panel or by event, feed it through
 * openMembers and compare the counters, hints and requests. The list has to be opened before
 * openMembers, which answers the request that opening it sends.
 */
#include "GameFixture.h"
#include "game/alliance/membership.h"
#include "game/dragonWorldCup/DragonWorldCupManager.h"

namespace kingdom {
namespace {

// Holds a player of rank 4, whose uid is also Bo's, and the layout that the simulated taps need to
// hit something.
class DragonWorldCupManagerViewTest : public GameTest {
 protected:
  DragonWorldCupManagerViewTest() {
    game.data = json(R"({"player": {"uid": "u2", "isInAlliance": true, "allianceInfo": {"rank": 4}}})");
    place("DragonWorldCupManagerView", "m_signUpListNode", {0, 100}, {640, 700});
    place("DragonWorldCupManagerView", "m_battleListNode", {0, 100}, {640, 700});
    layouts["DragonWorldCupManagerView"].places["m_signUpButton"] = {Point{0, 0}, Size{200, 60}, "m_bottomNode"};
    layouts["DragonWorldCupManagerCell"].size = Size{640, 105};
  }
  /// Two of the three are selected, and one of them is first on the field.
  void openMembers(Value members = json(R"([{"uid": "u1", "name": "Ann", "rank": 3, "power": "900"},
      {"uid": "u2", "name": "Bo", "rank": 3, "power": 2000, "isSelected": true, "isFirst": "1"},
      {"uid": "u3", "name": "Cleo", "rank": 5, "power": 5, "isSelected": "true"}])")) {
    // Both limits are already reached with the default members, so adding anyone is refused until
    // somebody is taken out. The counts are fixed and don't follow a list passed in by the test.
    reply("worldcup.memberlist", {{"members", std::move(members)},
                                  {"selectNum", 2},
                                  {"firstOnNum", 1},
                                  {"maxSelectNum", 2},
                                  {"maxFirstOnNum", 1}});
  }
  // Gives the selected and then the first ones, each as count/limit, such as "2/2 1/1".
  std::string counters() const { return player.text("m_allJoinBattleNum") + " " + player.text("m_allCanbattleNum"); }
};

TEST_F(DragonWorldCupManagerViewTest, OfficersChooseAsManyAsMayFight) {
  openPanel("game.dragonWorldCup.DragonWorldCupManagerView");
  EXPECT_FALSE(player.isEnabled("m_signUpButton")) << "nobody is chosen while the list isn't there";
  openMembers();
  EXPECT_EQ(player.text("m_nameLabel"), "Cleo") << "the highest rank first, then the strongest";
  // Bo and Ann share rank 3, so power decides: 2000 against "900". The text has to be compared as
  // a number, or Ann would come first. The rows are now Cleo, Bo, Ann, and "#3" below means Ann's.
  EXPECT_EQ(player.text("m_nameLabel#2"), "Bo");
  EXPECT_EQ(counters(), "2/2 1/1");

  player.tap("m_joinBattleSprite#3");
  EXPECT_EQ(game.hints, std::vector<std::string>{"140141"}) << "Ann is one too many";
  player.tap("m_canBattleSprite#3");
  EXPECT_EQ(counters(), "2/2 1/1") << "who isn't selected can't be the first";
  // Taking Bo out of the selection also takes his mark as first, which frees a place in both
  // counters for Ann.
  player.tap("m_joinBattleSprite#2");
  EXPECT_EQ(counters(), "1/2 0/1") << "Bo is neither selected nor first";
  player.tap("m_joinBattleSprite#3");
  player.tap("m_canBattleSprite#3");
  player.tap("m_signUpButton");
  // The uids travel as one text joined with semicolons, and the first ones are named a second time
  // in firstOn.
  EXPECT_EQ(lastSent(), json(R"({"selected": "u3;u1", "firstOn": "u1"})"));
  reply("worldcup.memberconfirm");
  EXPECT_EQ(game.hints.back(), "5200044");
  EXPECT_EQ(game.popups.size(), 0u);
}

TEST_F(DragonWorldCupManagerViewTest, WhileTheyFightTheChosenAreSentOneByOne) {
  // This event opens the list in its battle mode, where members who aren't selected, such as Ann,
  // are left out.
  fire("openDragonGlobalManagerView");
  openMembers();
  EXPECT_FALSE(player.sees("Ann"));
  EXPECT_FALSE(player.sees("m_signUpButton"));
  player.tap("140049");
  EXPECT_EQ(game.hints, std::vector<std::string>{"140141"}) << "the field is full";
  // 140050 takes a member off the field and 140049 sends one there. The second tap falls into the
  // wait for the answer and is dropped.
  player.tap("140050");
  player.tap("140050");
  EXPECT_EQ(sent(), "worldcup.memberlist worldcup.joinBattle") << "once";
  EXPECT_TRUE(player.sees("wait"));
  reply("worldcup.joinBattle");
  EXPECT_FALSE(player.sees("wait"));
  EXPECT_EQ(counters(), "2/2 0/1");

  // Rank 3 is told that it may not do this, while rank 4 gets as far as a request.
  allianceInfo().setProperty("rank", 3);
  player.tap("140049");
  EXPECT_EQ(question(), "E100119");
  game.dialogs.answer(true);
  allianceInfo().setProperty("rank", 4);
  player.tap("140049");
  refuse("worldcup.joinBattle", "E1");
  EXPECT_FALSE(player.sees("wait"));
  // A refusal leaves the counters alone: they change with a successful answer, not with the tap.
  EXPECT_EQ(counters(), "2/2 0/1");
}

TEST_F(DragonWorldCupManagerViewTest, WhoFightsAlreadyCantBeSent) {
  fire("openDragonGlobalManagerView");
  // A "fight" of "2" replaces the buttons of the member with the text 140080.
  openMembers(json(R"([{"uid": "u1", "name": "Ann", "isSelected": 1, "fight": "2"}])"));
  EXPECT_TRUE(player.sees("140080"));
  EXPECT_FALSE(player.sees("m_battleNode"));
}

TEST_F(DragonWorldCupManagerViewTest, TheAnswerClosesTheListAndNothingElse) {
  openPanel("game.dragonWorldCup.DragonWorldCupManagerView");
  openMembers();
  player.tap("m_signUpButton");
  // The share window is opened while the confirmation is still on its way. The answer has to close
  // the list beneath it and not whatever is in front, so one popup remains.
  openWindow("game.dragonWorldCup.DragonWorldCupShareView");
  reply("worldcup.memberconfirm");
  EXPECT_TRUE(player.sees("m_btnFBShare") || player.sees("m_btnSinaShare"));
  EXPECT_EQ(game.popups.size(), 1u);
}

TEST_F(DragonWorldCupManagerViewTest, TheListFollowsTheBattle) {
  // The battle begins five seconds after the clock's start, so the six seconds below carry the
  // open list over into battle mode. It asks for the members again, stays a single popup, and its
  // taps now send worldcup.joinBattle data for one member.
  DragonWorldCupManager::parseWorldCupData({{"battleBeginTime", 1700000005}, {"battleEndTime", 1700000900}});
  openPanel("game.dragonWorldCup.DragonWorldCupManagerView");
  openMembers();
  player.tick(6);
  openMembers();
  EXPECT_EQ(game.popups.size(), 1u);
  player.tap("140050");
  EXPECT_EQ(lastSent(), json(R"({"uid": "u2", "join": false})"));
}

}  // namespace
}  // namespace kingdom
