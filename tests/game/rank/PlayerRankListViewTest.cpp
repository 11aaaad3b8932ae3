/*
 * Checks the rankings of players and alliances from the request to the shown rows. A test opens a
 * panel by the number of its ranking, answers the command it sends and then reads labels or taps
 * heads and buttons. The texts of a value and of the own place are also checked without a panel.
 * What the server told is kept in a store that panels share, so an answer can matter after its
 * panel is gone. The flower ranking adds a second page, for all servers, where names can be
 * hidden.
 */
#include "game/rank/PlayerRankListCell.h"

#include "GameFixture.h"
#include "game/rank/rankings.h"

namespace kingdom {
namespace {

class PlayerRankListViewTest : public GameTest {
 protected:
  PlayerRankListViewTest() {
    for (const char* layout : {"PlayerRank_Lua", "AllianceRank_Lua"}) place(layout, "m_infoList", {0, 0}, {640, 800});
    for (const char* button : {"m_rankBtn1", "m_rankBtn2", "btn_Hide"})
      place("PlayerRank_Lua", button, {400, 820}, {100, 40});
    // The loop has put all three buttons at 400. Moving these two to 100 and 250 leaves 50 between
    // neighbours, so that a tap hits one button.
    place("PlayerRank_Lua", "m_rankBtn1", {100, 820}, {100, 40});
    place("PlayerRank_Lua", "btn_Hide", {250, 820}, {100, 40});
    layouts["PlayerRankCell_Lua"].size = Size{625, 120};
    for (const char* frame : {"m_selfheadSpr", "m_otherheadSpr"})
      place("PlayerRankCell_Lua", frame, {10, 10}, {100, 100});
    // A row with uid 7 is the player's own. Level 3 has a name because one ranking shows that name
    // instead of a number.
    game.data = json(R"({"player": {"uid": "7", "name": "Ann"}, "armedLevels": {"3": {"name": "Captain"}}})");
  }
  void open(PlayerRank ranking) { openPanel("game.rank.PlayerRankListView", {{"type", static_cast<int>(ranking)}}); }
};

TEST_F(PlayerRankListViewTest, RowsTellWhatTheRankingCompares) {
  // Both point values are 12345, so the first two cases differ just in the comma between the
  // digits.
  const PlayerRankInfo player{.power = 12345, .level = 31, .star = 2, .armedPoint = 12345, .armedLevel = 3};
  // Buildings show the star as soon as there is one and the level before that: level 31 with star
  // 2 gives 2, level 30 with star 0 gives 30.
  PlayerRankInfo beginner = player;
  beginner.level = 30;
  beginner.star = 0;
  const struct {
    PlayerRank ranking;
    PlayerRankInfo player;
    const char* value;
  } cases[] = {{PlayerRank::Power, player, "12,345"}, {PlayerRank::MilitaryRank, player, "12345"},
               {PlayerRank::Buildings, player, "2"},  {PlayerRank::Buildings, beginner, "30"},
               {PlayerRank::Level, player, "31"},     {PlayerRank::MilitaryRankOfAll, player, "Captain"},
               {PlayerRank::GoldenEggs, player, ""}};
  for (const auto& c : cases) EXPECT_EQ((PlayerRankRow{.ranking = c.ranking, .player = c.player}.value()), c.value);
}

TEST_F(PlayerRankListViewTest, OwnPlacesFarDownAreNotToldExactly) {
  using enum PlayerRank;
  // Flowers are exact up to 5000, and 5001 becomes 5000+. A place of -1 means 5000+ among all
  // servers but is shown as it is on the own server. Place 0 of the military ranking gives a text
  // of its own, and Power has no limit at 5000.
  const struct {
    PlayerRank ranking;
    RankState scope;
    int place;
    const char* shown;
  } cases[] = {{Flowers, RankState::Local, 5000, "5000"},     {Flowers, RankState::Local, 5001, "5000+"},
               {Flowers, RankState::Local, -1, "-1"},         {Flowers, RankState::Global, -1, "5000+"},
               {MilitaryRank, RankState::Local, 0, "171172"}, {Power, RankState::Local, 6000, "6000"}};
  for (const auto& c : cases) EXPECT_EQ(ownPlaceText(c.ranking, c.scope, c.place), c.shown);
}

TEST_F(PlayerRankListViewTest, AHeadOpensTheGamesMenuOrThePlayersOwnPage) {
  open(PlayerRank::Power);
  EXPECT_EQ(sent(), "server.rank");
  EXPECT_TRUE(player.sees("wait"));
  reply("server.rank", json(R"({"selfRanking": 2, "serverRanking": [
    {"uid": "9", "name": "Bo", "abbr": "ABC", "alliancename": "Bears", "power": 900}, {"uid": "7", "name": "Ann"}]})"));
  EXPECT_FALSE(player.sees("wait"));
  EXPECT_EQ(player.text("m_rankText"), "2");
  EXPECT_EQ(player.text("m_text1"), "(ABC)Bo");
  EXPECT_EQ(player.text("m_text2"), "108596(Bears)");
  player.tap("m_otherheadSpr");
  // The uid decides what a head opens: 9 is somebody else and gets the menu, 7 is the player and
  // gets his own page.
  EXPECT_EQ(asked("PopupBaseView", "InitCommonBtns"), json(R"(["Bo", "9"])"));
  game.popups.removeLast();
  player.tap("m_selfheadSpr");
  EXPECT_EQ(asked("LuaController", "openPopViewInLua"), json(R"([{"name": "RoleInfoView_WithType", "type": 1}])"));
}

TEST_F(PlayerRankListViewTest, ALateAnswerOfAnotherRankingIsPassedOver) {
  const auto answer = [this](const char* command, const char* name) {
    reply(command, {{"serverRanking", Value::list({{{"uid", "9"}, {"name", name}}})}});
  };
  // Both panels are closed before their answers come, so two requests are still open when the
  // third ranking asks for its own.
  for (const auto former : {PlayerRank::Power, PlayerRank::GoldenEggs}) {
    open(former);
    game.popups.removeLast();
  }
  open(PlayerRank::Level);
  // The rows of the former rankings have the same form as those of this one, so the panel has to
  // tell them apart by the command they answer.
  for (const char* command : {"server.rank", "goldeggs.rank"}) answer(command, "Strong");
  EXPECT_FALSE(player.sees("Strong"));
  answer("level.rank", "Old");
  EXPECT_TRUE(player.sees("Old"));
}

TEST_F(PlayerRankListViewTest, AFingerThatSlipsTooFarOpensNobody) {
  open(PlayerRank::Power);
  reply("server.rank", json(R"({"serverRanking": [{"uid": "9", "name": "Bo"}]})"));
  // A slip of 20 still counts as a tap and 21 does not, so the limit itself is allowed.
  player.drag("m_otherheadSpr", {21, 0});
  EXPECT_EQ(game.callsOf("PlayerInfoBtnPopUpView", "create").size(), 0u);
  player.drag("m_otherheadSpr", {20, 0});
  EXPECT_EQ(game.callsOf("PlayerInfoBtnPopUpView", "create").size(), 1u);
}

TEST_F(PlayerRankListViewTest, ARefusalEndsTheWaitAndKeepsTheStore) {
  // The own place is in the data of the player before any ranking has been asked for.
  game.data.set("player", json(R"({"uid": "7", "rankListInfo": {"playerRank": 4}})"));
  open(PlayerRank::MilitaryRankOfAll);
  EXPECT_EQ(lastSent(), json(R"({"type": 1})"));
  refuse("military.ranking", "E1");
  EXPECT_FALSE(player.sees("wait"));
  // A refusal brings no rows, so nobody is told of news, while the wait has to end all the same.
  EXPECT_EQ(posted(playerRankNews).size(), 0u);
  EXPECT_EQ(RankStore::players(RankState::Local).ownPlace, 4);
  open(PlayerRank::Level);
  // This answer has no selfRanking. The stored place 4 must survive it instead of turning into 0
  // or an empty text.
  reply("level.rank", json(R"({"serverRanking": []})"));
  EXPECT_EQ(player.text("m_rankText"), "4") << "the server does not tell it each time";
}

class FlowerRankTest : public PlayerRankListViewTest {
 protected:
  FlowerRankTest() { game.data.set("switches", json(R"({"flowers_all_sev": true})")); }
  void answer() {
    // One answer fills both pages: selfRanking and flowerRanking are for this server, myGRank and
    // rankGlobal for all of them. Places 1 and 2 differ so that a label shows which page it
    // belongs to.
    reply("flower.ranking", json(R"({"selfRanking": 1, "myGRank": 2, "myHide": "0",
      "flowerRanking": [{"uid": "7", "name": "Ann", "flowerValue": 5}],
      "rankGlobal": [{"uid": "8", "name": "Cy", "hideKing": 1}, {"uid": "7", "name": "Ann", "hideKing": 1}]})"));
  }
};

TEST_F(FlowerRankTest, PlayersHideTheirNamesFromThoseOfAllServers) {
  fire("open_FlowerRank");
  answer();
  // The ranking starts on the page of all servers, whose button is disabled while it is shown.
  EXPECT_EQ(player.text("m_rankText"), "2");
  EXPECT_FALSE(player.isEnabled("m_rankBtn2"));
  EXPECT_EQ(player.text("m_text1"), "140473") << "who has hidden his name";
  // Ann's row says hideKing 1 while myHide is 0. For the own row myHide wins, so the name is still
  // there.
  EXPECT_EQ(player.text("m_text1#2"), "Ann") << "one's own follows the switch";
  player.tap("btn_Hide");
  // The second tap comes before the answer to the first and must not send another request, which
  // could switch the name back.
  player.tap("btn_Hide");
  EXPECT_EQ(sent(), "flower.ranking flower.hideking");
  reply("flower.hideking", json(R"({"myHide": "1"})"));
  EXPECT_EQ(player.text("btn_Hide"), "140495");
  // The rows are not sent again. The new myHide alone changes the own row.
  EXPECT_EQ(player.text("m_text1#2"), "140473");
  player.tap("m_rankBtn1");
  EXPECT_EQ(player.text("m_text1"), "Ann") << "this server may know";
  EXPECT_FALSE(player.sees("btn_Hide"));
}

TEST_F(FlowerRankTest, ThePageStaysWhenThePlayerComesBack) {
  fire("open_FlowerRank");
  answer();
  player.tap("m_rankBtn1");
  // Another panel covers the ranking and is closed again, after which a fresh answer arrives. It
  // must not lead back to the page of all servers, so the place is 1 and not 2.
  openPanel("game.rank.AllianceRankView", {{"type", 1}});
  game.popups.removeLast();
  answer();
  EXPECT_FALSE(player.isEnabled("m_rankBtn1"));
  EXPECT_EQ(player.text("m_rankText"), "1");
}

TEST_F(FlowerRankTest, WithoutTheSwitchThereIsOnePage) {
  // The answer still holds both lists, but the first row is now Ann from flowerRanking and not the
  // hidden Cy from rankGlobal.
  game.data.set("switches", {});
  fire("open_FlowerRank");
  answer();
  EXPECT_FALSE(player.sees("node_changePage"));
  EXPECT_EQ(player.text("m_text1"), "Ann");
}

TEST_F(PlayerRankListViewTest, AlliancesAreRankedForPlayersWithoutOneToo) {
  openPanel("game.rank.AllianceRankView", {{"type", 2}});
  EXPECT_EQ(sent(), "alliance.kill.rank");
  const Value told = json(R"({"selfRanking": 1, "allianceRanking": [
    {"alliancename": "Bears", "abbr": "ABC", "leader": "Bo", "armyKill": 1500}]})");
  reply("alliance.kill.rank", told);
  EXPECT_EQ(player.text("m_rankTitle"), "108105");
  EXPECT_EQ(player.text("m_text1"), "(ABC)Bears");
  EXPECT_EQ(player.text("m_text3"), "1,500");
  // The answer tells a place of 1, yet without an alliance there is nobody it could belong to, so
  // the own row stays away.
  EXPECT_FALSE(player.sees("m_sprBG4"));

  game.data["player"].set("isInAlliance", true);
  openPanel("game.rank.AllianceRankView", {{"type", 2}});
  reply("alliance.kill.rank", told);
  EXPECT_EQ(player.text("m_rankText"), "1");
  EXPECT_TRUE(player.sees("m_sprBG4"));
}

}  // namespace
}  // namespace kingdom
