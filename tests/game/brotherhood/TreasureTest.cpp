/*
 * Checks the mine where a player digs for treasure with the help of Facebook friends, first
 * through two plain functions on friend lists and then through the popups of a simulated game. The
 * fixture fills game.data with a player, two friends and a mine that is ready to be dug. A test
 * then opens the view, taps, and plays the server by hand: sent() lists the names of the requests,
 * and reply() or refuse() answers one by its name. Much of what the view shows depends on time, so
 * player.tick() has to run before such things are looked at.
 */
#include "GameFixture.h"
#include "SceneText.h"
#include "game/brotherhood/mineFriends.h"

namespace kingdom {
namespace {

TEST(MineFriendsTest, WhoHasHelpedMovesForwardAndPlacesStayFree) {
  // Builds count friends named A, B, C and so on, marks those whose letter is in helpers, and
  // returns the resulting order as one string in which "+" stands for a free place.
  const auto shown = [](int count, const std::string& helpers) {
    std::vector<MineFriend> friends;
    for (int i = 0; i < count; ++i) {
      const std::string id(1, static_cast<char>('A' + i));
      friends.push_back({.id = id, .hasHelped = helpers.find(id) != std::string::npos});
    }
    std::string ids;
    for (const auto& one : shownFriends(friends)) ids += one.isFree ? "+" : one.id;
    return ids;
  };
  // Helpers trade places with whoever stands in front, so the others don't keep their order: A B C
  // D becomes B A C D when B moves up, and then B D C A when D does.
  EXPECT_EQ(shown(4, "BD"), "BDCA+");
  EXPECT_EQ(shown(0, ""), "+++++");
  EXPECT_EQ(shown(3, ""), "ABC++");
  // There are at least five places, and at least one of them is free. Three friends get two free
  // places, while five friends already fill the minimum and get a sixth place.
  EXPECT_EQ(shown(5, ""), "ABCDE+");
  EXPECT_EQ(shown(8, "A"), "ABCDEFGH+");
  EXPECT_EQ(shownFriends({})[1].id, "12241112");
}

TEST(MineFriendsTest, AHelpIsNotForgotten) {
  std::vector<MineFriend> friends{{.id = "A", .hasHelped = true}, {.id = "B"}};
  // The answer says 0 for A, who has helped before, and the mark must survive that. B turns into a
  // helper and takes over the uid and server needed to reach the account. C is in the answer but
  // not in the list, which must do no harm.
  noteHelps(friends, json(R"([{"fId": "A", "help": 0, "gUid": "1"}, {"fId": "B", "help": 1, "gUid": "2", "server": 5},
                              {"fId": "C", "help": 1}])"));
  EXPECT_TRUE(friends[0].hasHelped);
  EXPECT_EQ(friends[0].account.uid, "");
  EXPECT_TRUE(friends[1].hasHelped);
  EXPECT_EQ(friends[1].account.uid, "2");
  EXPECT_EQ(friends[1].account.server, 5);
}

class TreasureTest : public GameTest {
 protected:
  TreasureTest() {
    game.data = json(R"({
      "player": {"uid": "7", "gold": 10, "glodMine_fb_k4": 6},
      "facebookAccount": {"id": "f7", "name": "Ann A."},
      "facebookFriends": [{"id": "f1", "name": "Eva"}, {"id": "f2", "name": "Finn"}],
      "isOnFacebook": true, "mineHelps": [],
      "items": {"31": {"name": "Rose", "count": 1}},
      "rows": {"900": {"k1": "31|32"}, "31": {"name": "Rose"}},
      "mine": {"miner": 5, "xml_miner": 5, "xml_lv": 9, "xml_exp": 40, "exp": 10, "itemId": 900}})");
    // The same id as in facebookAccount, so by default the player counts as logged in with the
    // linked account. Tests that need another situation overwrite this before open().
    engine.defaults.setStringForKey("facebookUserID", "f7");
    auto& screen = layouts["BaozangView_v2"].places;
    screen["m_timeTxt"].parent = "m_lockNode";
    screen["m_loginBtn"].parent = "m_fbLoginNode";
    place("BaozangView_v2", "m_clickRewardArea", {0, 400}, {100, 100});
    place("BaozangView_v2", "m_friendNode", {0, 650}, {640, 155});
    layouts["BaozangCoin_v2"].sequences = {{"Coin", 1}};
    place("BaoZangRewardView_v2", "m_clickArea", {0, 0}, {500, 500});
  }
  void open() {
    fire("open_TreasureView");
    player.tick(1);
  }
  // The point lies in the middle of m_clickRewardArea, which the constructor puts at (0, 400) with
  // a size of 100 by 100.
  bool tapBox() { return player.tapAt({50, 450}); }
  bool sees(const char* text) { return sceneText(*player.front()).find(text) != std::string::npos; }
};

TEST_F(TreasureTest, FriendsAreAskedForOnceAndInvited) {
  open();
  EXPECT_EQ(sent(), "mine.friend");
  EXPECT_EQ(lastSent(), json(R"({"ids": "f1,f2"})"));
  reply("mine.friend", json(R"({"friendList": [{"fId": "f2", "gUid": "22", "server": 4, "help": 1},
                                               {"fId": "f9", "gUid": "99", "server": 4, "help": 1}]})"));
  // Both entries are kept in mineHelps, even f9, who is not among the player's friends.
  EXPECT_EQ(game.data["mineHelps"].size(), 2u);
  player.tick(3);
  EXPECT_EQ(sent(), "mine.friend");
  player.tap("Finn");
  EXPECT_EQ(lastSent(), json(R"({"server": 4, "gUid": "22", "fbName": ""})"));
  // Only f3 has a picture. The url is nested in the stored list, but the popup gets it as a plain
  // string, and a missing name becomes an empty one.
  engine.defaults.setStringForKey("inviteFriends",
                                  R"([{"id": "f3", "picture": {"data": {"url": "u"}}}, {"id": "f4"}])");
  game.notifications.post("MFBInviteFriends");
  player.tick(0.3);
  player.tap("+");
  const Value invited = asked("LuaController", "openPopViewInLua")[0]["param"];
  // Two people who can be invited, with flag "0", are followed by the two friends, with flag "1".
  ASSERT_EQ(invited.size(), 4u);
  EXPECT_EQ(invited[0], json(R"({"id": "f3", "name": "", "picture": "u", "flag": "0"})"));
  EXPECT_EQ(invited[2]["flag"], Value("1"));
  // Finn is the only friend whose account is known from the answer, so the call for help goes to
  // uid 22 on server 4 alone. The second tap on "+" below sends no further call.
  EXPECT_EQ(lastSent(), json(R"({"uid": "22", "servers": "4", "fbName": ""})"));
  player.tap("+");
  EXPECT_EQ(sent(), "mine.friend mine.help mine.callHelp");
}

TEST_F(TreasureTest, ATreasureIsDugOnceAndWonWithTheAnswer) {
  open();
  EXPECT_TRUE(sees("5/5"));
  tapBox();
  // The second tap comes before the server has answered and must not send another mine.dig.
  tapBox();
  EXPECT_EQ(sent(), "mine.friend mine.dig");
  player.tick(1);
  EXPECT_TRUE(sees("0/5"));
  refuse("mine.dig", "E1");
  EXPECT_EQ(game.hints, std::vector<std::string>{"E1"});
  player.tick(4);
  EXPECT_TRUE(sees("5/5")) << "the helps are there again";
  tapBox();
  // The popup is closed while the request is still under way. The answer must be booked all the
  // same, 10 + 30 = 40 gold and 1 + 3 = 4 roses, but no reward may pop up five seconds later.
  game.popups.removeAll();
  reply("mine.dig", json(R"({"gold": {"add": 30, "multiple": 2, "gold": 40},
                             "goods": {"itemId": "31", "add": 3, "count": 4}, "userMine": {"miner": 0}})"));
  EXPECT_EQ(game.data["player"]["gold"], Value(40));
  EXPECT_EQ(game.data["items"]["31"]["count"], Value(4));
  player.tick(5);
  EXPECT_EQ(game.popups.size(), 0u);
}

TEST_F(TreasureTest, WhatWasWonIsShownWhenTheCoinsHaveFlown) {
  // Pairs of the gold's multiple and the seconds until the reward appears. A multiple above 1
  // takes a second longer, and 0 stands for an answer without gold. Each time is checked from both
  // sides: at 1.3 seconds there is one popup, at 1.5 there are two.
  const std::pair<int, double> times[] = {{1, 1.4}, {0, 1.4}, {2, 2.4}, {10, 2.4}};
  for (const auto& [multiple, seconds] : times) {
    SCOPED_TRACE(multiple);
    Value(game.data["mine"]).set("miner", 5);
    open();
    tapBox();
    Value won{{"goods", json(R"({"itemId": "31", "add": 3, "count": 4})")},
              {"userMine", {{"mineTime", game.clocks.worldSeconds() + 97200}}}};
    if (multiple > 0) won.set("gold", {{"add", 30}, {"multiple", multiple}});
    reply("mine.dig", won);
    player.tick(seconds - 0.1);
    EXPECT_EQ(game.popups.size(), 1u);
    EXPECT_EQ(sees("LevelUp_3"), multiple == 10);
    EXPECT_EQ(sees("ScienceOut_8"), multiple > 1);
    player.tick(0.2);
    EXPECT_EQ(game.popups.size(), 2u);
    EXPECT_EQ(player.text("m_reward2"), "RoseX 3");
    player.tap("m_thankBtn");
    player.tick(2.4);
    EXPECT_TRUE(sees("107005(6)"));
    EXPECT_TRUE(sees("1d 02:59")) << "it rests";
    tapBox();
    EXPECT_EQ(lastSent(), Value::dictionary());
    game.popups.removeAll();
    // Ends the rest, so that the next round of the loop can dig again.
    Value(game.data["mine"]).set("mineTime", 0);
  }
}

TEST_F(TreasureTest, TheAccountIsLinkedToWhoeverLogsIn) {
  engine.defaults.setStringForKey("facebookUserID", "");
  open();
  player.tap("105287");
  player.tick(0.5);
  EXPECT_EQ(sent(), "user.bind");
  EXPECT_EQ(lastSent()["facebook"], Value("f7"));
  reply("user.bind", {{"status", 0}});
  EXPECT_FALSE(player.sees("105287"));
  EXPECT_TRUE(sees("5/5"));
}

TEST_F(TreasureTest, SomebodyElseOnFacebookIsLoggedOut) {
  // The stored id is now f8, while the account on Facebook is f7. Logging in again brings f7 back,
  // so the player is turned away once more and no user.bind is sent.
  engine.defaults.setStringForKey("facebookUserID", "f8");
  open();
  EXPECT_EQ(game.hints, std::vector<std::string>{"107078"});
  EXPECT_FALSE(game.data["isOnFacebook"].flag());
  game.data.set("facebookIsDown", true);
  player.tap("107001");
  EXPECT_EQ(game.hints, (std::vector<std::string>{"107078", "107080"}));
  game.data.set("facebookIsDown", false);
  game.popups.removeAll();
  open();
  player.tap("107001");
  player.tick(1);
  EXPECT_EQ(game.hints.back(), "107078") << "nobody takes the account over";
  EXPECT_EQ(sent(), "");
}

TEST_F(TreasureTest, WhoHasHelpedIsAskedAgainForTheNextTreasure) {
  open();
  reply("mine.friend", json(R"({"friendList": [{"fId": "f2", "gUid": "22", "server": 4, "help": 1}]})"));
  const auto isFirst = [&](const char* name) {
    const std::string friends = sceneText(*player.find("m_friendNode"));
    return friends.find(name) < friends.find(std::string(name) == "Finn" ? "Eva" : "Finn");
  };
  EXPECT_TRUE(isFirst("Finn"));
  tapBox();
  reply("mine.dig");
  // Once the treasure is dug, Finn's help is used up and he falls back behind Eva. Opening the
  // view again therefore asks for the friends a second time.
  EXPECT_TRUE(isFirst("Eva"));
  game.popups.removeAll();
  open();
  EXPECT_EQ(sent(), "mine.friend mine.dig mine.friend");
}

TEST_F(TreasureTest, AnyTouchEndsTheIntroduction) {
  open();
  player.tap("m_helpBtn");
  for (const char* text : {"107084", "107085", "107086"}) EXPECT_TRUE(sees(text)) << text;
  // This tap hits the box, but it only closes the introduction. It takes the next one to dig.
  tapBox();
  EXPECT_FALSE(sees("107084"));
  EXPECT_EQ(sent(), "mine.friend");
  tapBox();
  EXPECT_EQ(sent(), "mine.friend mine.dig");
}

TEST_F(TreasureTest, HowLongAgoFriendsHaveHelped) {
  openWindow("game.brotherhood.FBHelpRecordView");
  // Ages in seconds and the text they give. Units are rounded down, 3599 seconds being 59 minutes,
  // but an age below one minute still counts as 1.
  const std::pair<int, const char*> ages[] = {
      {59, "1105590 105593"}, {3599, "59105590 105593"}, {3600, "1105591 105593"}, {86400, "1105592 105593"}};
  Value helps = Value::list();
  for (const auto& [seconds, text] : ages)
    helps.add({{"name", "Eva"}, {"time", (game.clocks.worldSeconds() - seconds) * 1000}});
  layouts["FBHelpRecordCell_v2"].size = Size{400, 50};
  game.popups.removeAll();
  openWindow("game.brotherhood.FBHelpRecordView");
  reply("mine.help.info", {{"helpList", helps}});
  for (const auto& [seconds, text] : ages) EXPECT_TRUE(sees(text)) << text;
}

}  // namespace
}  // namespace kingdom
