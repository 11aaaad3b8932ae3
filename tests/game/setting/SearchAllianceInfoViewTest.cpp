/*
 * Shows an alliance found by a search and checks which way in is offered, what applying, taking
 * back and joining send, and how members and comments are opened. open() fills in what a test
 * leaves out, stores the player and opens a new window on a host record of the alliance; ways()
 * then reads the visible buttons as one string. The window writes into that same record, which a
 * test can still read after the window has closed.
 */
#include "GameFixture.h"
#include "game/utility/gameConst.h"

namespace kingdom {
namespace {

class SearchAllianceInfoViewTest : public GameTest {
 protected:
  SearchAllianceInfoViewTest() {
    place("SearchAllianceInfoView_lua", "m_funList", {0, 400}, {640, 300});
    for (const char* way : {"m_applyBtn", "m_joinAlliance", "m_rovkeBtn"})
      layouts["SearchAllianceInfoView_lua"].places[way].parent = "m_bottomNode";
  }

  void open(Value player = Value::dictionary(), Value found = Value::dictionary()) {
    // Player and alliance are both on server 3 unless a test says otherwise, so the cases name
    // just what differs from the usual.
    if (!player.has("selfServerId")) player.set("selfServerId", 3);
    if (!player.has("isInSelfServer")) player.set("isInSelfServer", true);
    // These fields are set after the test's own and replace them, so a test cannot choose another
    // uid or leader.
    found.set("uid", "a1").set("leader", "Bo").set("leaderUid", "8");
    if (!found.has("serverId")) found.set("serverId", 3);
    game.data.set("player", player);
    alliance = make<HostRecord>("AllianceInfo", found);
    // Windows of an earlier open() must go first, or their buttons would be seen along with the
    // new ones.
    game.popups.removeAll();
    openPanel("game.setting.SearchAllianceInfoView", {{"info", alliance}});
  }
  /// The ways into the alliance that the player sees.
  std::string ways() {
    std::string seen;
    for (const char* way : {"115019", "115020", "115021"})
      if (player.sees(way)) seen += std::string(seen.empty() ? "" : " ") + way;
    return seen;
  }
  Value alliance;
};

TEST_F(SearchAllianceInfoViewTest, TheWayInDependsOnBothSides) {
  const struct {
    const char* player;
    const char* found;
    const char* ways;
  } cases[] = {
      {"{}", "{}", "115019"},
      {"{}", R"({"recruit": 1})", "115020"},
      {"{}", R"({"recruit": 1, "isApplied": true})", "115021"},
      {R"({"isInSelfServer": false})", R"({"recruit": 1})", ""},
      {R"({"isInAlliance": true})", "{}", ""},
      {"{}", R"({"serverId": 4})", ""},
  };
  for (const auto& c : cases) {
    open(json(c.player), json(c.found));
    EXPECT_EQ(ways(), c.ways) << c.player << c.found;
  }
  // This is the window of the last case, so the members of an alliance on another server can't be
  // looked at either.
  EXPECT_FALSE(player.isEnabled("m_btnMember"));
}

TEST_F(SearchAllianceInfoViewTest, AnApplicationCanBeTakenBack) {
  open();
  player.tap("115019");
  // Nothing more is sent while the first application waits for its answer.
  player.tap("115019");
  EXPECT_EQ(sent(), "al.apply");
  refuse("al.apply", "E1");
  // The refusal has ended the waiting, so the same button works again.
  player.tap("115019");
  reply("al.apply", {{"done", 1}});
  EXPECT_EQ(ways(), "115021");
  player.tap("115021");
  // The window is gone before the answer comes; the record has to be changed all the same.
  game.popups.removeAll();
  reply("al.cancelapply", {{"done", 1}});
  EXPECT_FALSE(alliance.getProperty("isApplied").flag()) << "the list of the search shows the same record";
}

TEST_F(SearchAllianceInfoViewTest, AnAllianceThatTakesAnybodyIsJoinedAtOnce) {
  open({}, {{"recruit", 1}});
  player.tap("115020");
  // An answer without an alliance means that the player is not in, so nothing is told to the chat
  // and the button can be tapped again.
  reply("al.apply", {{"done", 1}});
  EXPECT_EQ(game.callsOf("ChatController", "sendCountryChat").size(), 0u) << "it has taken nobody";
  player.tap("115020");
  reply("al.apply", json(R"({"alliance": {"uid": "a1"}})"));
  EXPECT_EQ(game.popups.size(), 0u);
  EXPECT_EQ(asked("LuaController", "openPopViewInLua")[0]["name"].text(), "AllianceInfoView");
  EXPECT_EQ(asked("ChatController", "sendCountryChat"),
            Value::list({"115188 (115181)", int{CHAT_ALLIANCE}, 2, "", "115188", Value()}));
}

TEST_F(SearchAllianceInfoViewTest, CommentsAreReadByWhomTheServerLets) {
  open();
  // Opening the members asks the server nothing, as the list of sent requests shows further down.
  player.tap("m_btnMember");
  EXPECT_EQ(asked("LuaController", "openPopViewInLua"),
            json(R"([{"name": "AllianceInfoMembersView", "allianceId": "a1", "isApply": "true", "clickType": "0"}])"));
  player.tap("m_btnComment");
  // Two taps make one check, because the second comes before the answer.
  player.tap("m_btnComment");
  EXPECT_EQ(sent(), "al.comment.check");
  reply("al.comment.check", {{"enable", false}});
  EXPECT_EQ(game.hints, std::vector<std::string>{"E100080"});
  EXPECT_FALSE(player.sees("wait"));
  player.tap("m_btnComment");
  reply("al.comment.check", {{"enable", true}});
  EXPECT_EQ(asked("LuaController", "openPopViewInLua"),
            json(R"([{"name": "ChatView", "type": "3", "allianceId": "a1", "countryType": "0"}])"));

  // For his own alliance, recognised by the same uid, the player needs no check: the two requests
  // below are those from before.
  open(json(R"({"isInAlliance": true, "allianceInfo": {"uid": "a1"}})"));
  player.tap("m_btnComment");
  EXPECT_EQ(sent(), "al.comment.check al.comment.check");
  EXPECT_TRUE(player.sees("ChatView"));
}

}  // namespace
}  // namespace kingdom
