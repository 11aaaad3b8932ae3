/*
 * Checks the tiles of the miracle and its buildings on the world map: how the miracle's value
 * moves with time, what is drawn, and which buttons the popup offers. The buttons follow from the
 * tile's state and owner, the player's home and current server, his marches and the switches, so a
 * test changes those data, opens the tile and compares the list of buttons. Taps are then followed
 * to the call, question or hint they lead to. A popup that stays open must also keep up with the
 * clock and with news.
 */
#include "engine/Label.h"
#include "game/KingdomMiracle/miracleValue.h"
#include "game/world/TileFixture.h"

namespace kingdom {
namespace {

using State = KingdomMiracleState;

// The amount is 300 of 1000. Halfway through, fixing gives 300 + 700 / 2 = 650 and destroying
// gives 300 / 2 = 150. Before the start it stays at 300, after the end it rests at 1000 or 0, and
// equal start and end leave it at 300 instead of dividing by zero.
TEST(MiracleValue, MovesEvenlyWhileItIsFixedOrDestroyed) {
  const struct {
    State state;
    double start, end, now, expected;
  } cases[] = {
      {State::Fixing, 100, 200, 150, 650},    {State::Destroying, 100, 200, 150, 150},
      {State::Fixing, 100, 200, 50, 300},     {State::Destroying, 100, 200, 50, 300},
      {State::Fixing, 100, 200, 900, 1000},   {State::Destroying, 100, 200, 900, 0},
      {State::Fixing, 100, 100, 900, 300},    {State::Destroying, 100, 100, 900, 300},
      {State::Defending, 100, 200, 150, 300},
  };
  for (const auto& c : cases) {
    const MiracleValue miracle{c.state, 300, 1000, c.start, c.end};
    EXPECT_EQ(miracle.at(c.now), c.expected) << static_cast<int>(c.state) << " at " << c.now;
  }
}

// These numbers are also the keys of the cities in the fixture's data, so they have to change
// together.
constexpr int miracle = 50, building = 51;

class MiracleTilesTest : public TileTest {
 protected:
  MiracleTilesTest() {
    // The miracle's state and owner are text here and numbers in most later changes; the tiles
    // have to read both.
    game.data = json(R"({
      "scene": 11, "player": {"uid": "1", "selfServerId": 7, "currentServerId": 99, "crossFightSrcServerId": 7},
      "switches": {"neutral_server_fight": true, "AD_building": true},
      "cities": {
        "50": {"cityType": 100, "luaType": 101, "tileServerId": 99, "data": {"state": "2", "owner": "7", "grid": 2,
               "curdef": 100, "maxdef": 100}},
        "51": {"cityType": 100, "luaType": 102, "tileServerId": 99, "data": {"state": 2, "uuid": "b1", "type": 102}}}})");
    game.clocks.set(1000);
  }
  // Sets only the fields that are named. The others keep what earlier calls left, so the rows of a
  // table build on one another. The temporary Value refers to the tile's own data.
  void tell(int tile, const char* changes) {
    for (const auto& [field, value] : json(changes).entries())
      Value(game.data["cities"][std::to_string(tile)]["data"]).set(field, value);
  }
  void setPlayer(const char* property, const Value& value) { Value(game.data["player"]).set(property, value); }
};

TEST_F(MiracleTilesTest, TheMiracleOffersWhatItsStateAndThePlayersSideAllow) {
  // An expected entry is a button's place and its text. One button takes place 1, two take 2 and
  // 3, three take 1 to 3. The row with curdef 99 still has state 2 and owner 7 from before, and
  // the damage alone turns 115333 into 115334.
  const struct {
    const char* data;
    const char* expected;
  } cases[] = {
      {R"({"state": 0})", ""},
      {R"({"state": 1})", "1:115331 "},
      {R"({"state": 5})", "1:115331 "},
      {R"({"state": 2})", "2:115331 3:115333 "},
      {R"({"curdef": 99})", "2:115331 3:115334 "},
      {R"({"owner": 8, "occupy": 7})", "1:165056 2:115331 3:108723 "},
      {R"({"state": 4})", "2:115331 3:108728 "},
      {R"({"owner": 7, "occupy": 8})", "1:165056 2:115331 3:108723 "},
  };
  for (const auto& [data, expected] : cases) {
    tell(miracle, data);
    EXPECT_EQ(open(miracle), expected) << data;
  }
  // The building adds a fourth button, 108722, and four buttons take the places 2 to 5, so the
  // others move.
  game.data.set("buildings", json(R"({"417000001": {"level": 2}})"));
  EXPECT_EQ(open(miracle), "2:115331 3:108723 4:165056 5:108722 ");
  march(miracle);
  // The popup isn't opened again: the notification makes it rebuild its buttons, now with the
  // player's march and state 3 taken into account.
  tell(miracle, R"({"state": 3})");
  game.notifications.post("GET_WORLD_DETAIL_CMD_BACK");
  EXPECT_EQ(shown(), "1:115334 2:115331 3:108725 ") << "it has changed while the popup is open";

  setPlayer("crossFightSrcServerId", -1);
  EXPECT_EQ(open(miracle), "") << "who is at home only looks";
  // With the switch off, the tile gives the text 169042 in place of a list of buttons, and there
  // is no popup.
  game.data["switches"].set("neutral_server_fight", false);
  EXPECT_EQ(open(miracle), "169042");
  EXPECT_FALSE(popup);
}

TEST_F(MiracleTilesTest, TheTitleFollowsTheValue) {
  const auto title = [this] { return std::dynamic_pointer_cast<Label>(popup->getChildByTag(100)); };
  open(miracle);
  EXPECT_EQ(title()->getString(), "100");
  EXPECT_EQ(title()->getColor(), (Color{190, 0, 0}));
  // The value falls from 100 to 0 within 8 s. After one second it is 100 * 7 / 8 = 87.5, shown as
  // 87, and after the end it stays at 0.
  tell(miracle, R"({"state": 4, "starttime": 1000000, "updatetime": 1008000})");
  player.tick(1);
  EXPECT_EQ(title()->getString(), "87") << "never rounded up";
  EXPECT_EQ(title()->getColor(), (Color{220, 176, 0}));
  player.tick(20);
  EXPECT_EQ(title()->getString(), "0");
}

TEST_F(MiracleTilesTest, OfficersCallTheKingdom) {
  tell(miracle, R"({"owner": 8})");
  // 215999 and 216009 lie just outside the ranks that may call; 216008, given as text further
  // down, is accepted.
  for (const int stranger : {0, 215999, 216009}) {
    setPlayer("officer", stranger);
    open(miracle);
    player.tap("165056");
    EXPECT_EQ(game.hints, std::vector<std::string>{"165089"}) << stranger;
    EXPECT_TRUE(isOpen());
  }
  setPlayer("officer", "216008");
  game.data.set("protectWarning", "Your peace ends");
  open(miracle);
  player.tap("165056");
  // Saying no keeps the popup, so the same button can be tapped again; saying yes makes the call
  // and closes it.
  game.dialogs.answer(false);
  EXPECT_TRUE(isOpen());
  player.tap("165056");
  game.dialogs.answer(true);
  EXPECT_EQ(asked("AllianceManager", "openAllianceMassView"), json("[50, 1]"));
  EXPECT_FALSE(isOpen());

  open(miracle);
  // Unlike the call to the kingdom, this button closes the popup before the question is answered,
  // and the march still follows from the answer.
  player.tap("108723");
  EXPECT_FALSE(isOpen()) << "it doesn't wait for the answer";
  game.dialogs.answer(true);
  EXPECT_EQ(asked("WorldController", "openMarchDeploy"), json("[50, 1]"));
}

TEST_F(MiracleTilesTest, InformationDependsOnHowFarTheMiracleIs) {
  tell(miracle, R"({"state": 1, "updatetime": 1060000})");
  open(miracle);
  player.tap("115331");
  EXPECT_EQ(player.text("m_timeLabel"), "00:01:00");
  game.popups.removeAll();
  // Without its data the tile still offers the information button, but a tap opens no panel and
  // leaves the popup as it was.
  Value(game.data["cities"]["50"]).set("data", Value());
  EXPECT_EQ(open(miracle), "1:115331 ");
  player.tap("115331");
  EXPECT_TRUE(isOpen());
  EXPECT_EQ(game.popups.size(), 0u);
}

TEST_F(MiracleTilesTest, BuildingsAroundItAreHeldWhileTheyDefend) {
  EXPECT_EQ(open(building), "1:164820 2:115331 3:115333 ");
  // An own march adds 108725, which takes the troops home at a tap. Four buttons again start at
  // place 2, which changes the order too.
  march(building);
  EXPECT_EQ(open(building), "2:115331 3:108725 4:115333 5:164820 ");
  player.tap("108725");
  EXPECT_EQ(game.data["worldMarches"].size(), 0u);
  for (const auto& [state, expected] : {std::pair(5, "1:115331 "), {3, ""}, {0, ""}}) {
    tell(building, ("{\"state\": " + std::to_string(state) + "}").c_str());
    EXPECT_EQ(open(building), expected) << state;
  }
  // The tile lies on server 99 and the player now looks from 7. The state is still 0 from the
  // loop, which offered nothing on the spot, yet from afar the information button is there.
  setPlayer("currentServerId", 7);
  EXPECT_EQ(open(building), "1:115331 ") << "seen from another server";
  player.tap("115331");
  EXPECT_TRUE(isOpen()) << "it is not built yet";
  game.data["switches"].set("AD_building", false);
  EXPECT_EQ(open(building), "169042");
}

TEST_F(MiracleTilesTest, WhoFightsAwayFromHomeMustHoldHisOwnMiracle) {
  setPlayer("crossFightSrcServerId", 8);
  const struct {
    const char* miracle;
    const char* refusal;
  } cases[] = {{R"({"state": 1})", "165092"}, {R"({"state": 2})", "165090"}, {R"({"owner": 7})", "165090"}};
  // The player fights for 8. The miracle refuses him with 165092 in state 1, and with 165090 in
  // state 2 or when 7 is named as its owner.
  for (const auto& [told, refusal] : cases) {
    push("push.world.building", json(told));
    open(building);
    player.tap("115333");
    EXPECT_EQ(game.hints, std::vector<std::string>{refusal}) << told;
    EXPECT_TRUE(isOpen());
  }
  // The popup of the last round is still open and heeds the news: as soon as 8 owns the miracle,
  // the same button sends troops.
  push("push.world.building", {{"owner", "8"}});
  player.tap("115333");
  EXPECT_EQ(asked("YuanJunTipView", "openYuanYunView"), json("[51, 102, 0]"));
  EXPECT_FALSE(isOpen());
}

TEST_F(MiracleTilesTest, TheMapShowsWhoHoldsThem) {
  const auto name = [](const Value& nodes) { return nodes[1].object<Label>()->getString(); };
  // Drawing gives two nodes: the first carries the tile's number as its tag, the second is the
  // label. Without an owner the label names the tile's server 99, otherwise the owner, and the
  // text behind it depends on luaType.
  const Value drawn = draw(building);
  ASSERT_EQ(drawn.size(), 2u);
  EXPECT_EQ(name(drawn), "#99190500") << "the land's own";
  EXPECT_EQ(drawn[0].object<Node>()->getTag(), building);
  tell(building, R"({"owner": 57})");
  game.data["cities"]["51"].set("luaType", 103);
  EXPECT_EQ(name(draw(building)), "#57190501");
  EXPECT_EQ(name(draw(miracle)), "#7165009");
}

TEST_F(MiracleTilesTest, WhoStandsBeforeTheMiracleSeesTheWarBegin) {
  // 4.5 s are left. At 5 s nothing is asked yet, and one second later the tile is requested from
  // its server. The popup gets its new buttons at a tick after the state has changed.
  tell(miracle, R"({"state": 5, "owner": 8, "updatetime": 1004500})");
  EXPECT_EQ(open(miracle), "1:115331 ");
  player.tick(5);
  EXPECT_EQ(sent(), "") << "the war begins within this second";
  player.tick(1);
  EXPECT_EQ(lastSent(), json(R"({"point": 50, "serverId": 99})"));
  tell(miracle, R"({"state": 2})");
  player.tick(1);
  EXPECT_EQ(shown(), "1:165056 2:115331 3:108723 ");
}

}  // namespace
}  // namespace kingdom
