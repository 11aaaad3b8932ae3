// The ways into the war: the entry, the map and the castles on it.

#include "engine/ScrollView.h"
#include "engine/Sprite.h"
#include "game/crossThrone/ThroneFixture.h"

namespace kingdom {
namespace {

// Gives the windows a size, because taps and drags need places to hit. The boxes leave a margin,
// so {} and {10, 10} lie outside and close a window.
class CrossThroneMapTest : public ThroneTest {
 protected:
  CrossThroneMapTest() {
    game.pictures.add("crossThroneWorldMap.png", Size{2000, 1000});
    place("KingOfAllServerPopupView", "m_touchNode", {50, 100}, {500, 600});
    for (const char* node : {"m_touchNode", "m_listNode"})
      place("KingOfAllServerTerritoryView", node, {50, 100}, {500, 600});
  }
  void openMap() {
    // Opening the map also asks for the castles, so "crossthrone.info" comes first in the commands
    // sent. The tick moves the clock to 1001, which the countdowns below include.
    fire("openCrossThroneWorldView");
    player.tick(1);
  }
  std::size_t popups() const { return game.popups.size(); }
};

TEST_F(CrossThroneMapTest, TheEntryLeadsToTheMapAndOutOfTheWar) {
  fire("openCrossThroneEntryView");
  EXPECT_EQ(player.front()->getName(), "138316");
  player.tap("138318");
  // The area "1-3;9" lists 1, 2, 3 and 9, so the fourth label is 9.
  EXPECT_EQ(player.text("m_serverLabel#4"), "#9");
  player.tapAt({});
  player.tap("138320");
  EXPECT_TRUE(player.sees("138301"));
  game.popups.removeAll();

  goToWar(ServerType::Empire, 9100);
  fire("openCrossThroneEntryView");
  player.tap("140061");
  EXPECT_EQ(question(), "138388");
  // Declining sends nothing; only the second tap, once confirmed, leaves the war.
  game.dialogs.answer(false);
  EXPECT_EQ(sent(), "crossthrone.info");
  player.tap("140061");
  game.dialogs.answer(true);
  EXPECT_EQ(sent(), "crossthrone.info crossthrone.exit");
  game.popups.removeAll();

  game.data["switches"].set("overlord", false);
  fire("openCrossThroneEntryView");
  EXPECT_EQ(popups(), 0u);
  EXPECT_EQ(game.hints, std::vector<std::string>{"102192"});
}

TEST_F(CrossThroneMapTest, TheExplanationNeverLeavesItsUpperEdge) {
  place("KingOfAllServerView", "m_listNode", {0, 100}, {600, 200});
  std::string lines;
  for (int line = 0; line < 30; ++line) lines += "Kingdoms fight.\n";
  game.data.set("texts", {{"138319", lines}});
  fire("openCrossThroneEntryView");
  const auto list = std::dynamic_pointer_cast<ScrollView>(player.find("m_listNode")->getChildren().at(0));
  ASSERT_TRUE(list);
  const Point top = list->getContentOffset();
  // With y pointing upwards, the top of a list longer than its box is the smallest offset.
  // Dragging down from there must not open a gap above the text, while dragging up scrolls by the
  // full way.
  EXPECT_EQ(top, list->minContainerOffset());
  player.drag("m_listNode", {0, -100});
  EXPECT_EQ(list->getContentOffset(), top);
  player.drag("m_listNode", {0, 50});
  EXPECT_EQ(list->getContentOffset().y, top.y + 50);
}

TEST_F(CrossThroneMapTest, CastlesStandAroundTheThrone) {
  openMap();
  const auto ground = player.find("castle1")->getParent();
  // Coordinates count from a point 50 above the middle of the 2000 by 1000 picture: -300;200
  // becomes 1000 - 300 and 500 + 50 + 200. Fractions such as -200.5 are kept.
  EXPECT_EQ(player.find("castle1")->getPosition(), (Point{700, 750}));
  EXPECT_EQ(player.find("castle2")->getPosition(), (Point{1300, 349.5}));
  // The map is scaled so that its height fills the screen.
  EXPECT_DOUBLE_EQ(ground->getParent()->getScale(), engine.getScreenSize().height / 1000);
  EXPECT_TRUE(player.sees("North"));
  EXPECT_FALSE(player.sees("West"));
  // The third castle has no "open" in its row, so it is grey and its name is hidden.
  EXPECT_TRUE(std::dynamic_pointer_cast<Sprite>(player.find("castle3"))->isGray());

  const auto children = ground->getChildren().size();
  for (int i = 0; i < 2; ++i) tellCastles();
  EXPECT_EQ(ground->getChildren().size(), children) << "the mark of the own castle is not repeated";
  EXPECT_TRUE(player.sees("105805(00:00:59)"));
  player.tick(9);
  EXPECT_TRUE(player.sees("105805(00:00:50)"));
  player.tick(60);
  // Second 1070 is past the end of the battle, so the countdown has to vanish rather than stop at
  // zero.
  EXPECT_FALSE(player.sees("105805(00:00:00)"));
}

TEST_F(CrossThroneMapTest, ATapOpensACastleAndADragMovesTheMap) {
  openMap();
  const Point before = player.find("castle2")->convertToWorldSpace({});
  // The press starts on a castle but moves, so it shifts the map and opens nothing; the one popup
  // is the map itself.
  player.drag("castle2", {-60, 0});
  EXPECT_EQ(popups(), 1u);
  EXPECT_EQ(player.find("castle2")->convertToWorldSpace({}).x, before.x - 60);
  player.tap("castle3");
  EXPECT_EQ(game.hints, std::vector<std::string>{"E100286"});
  player.tap("castle2");
  EXPECT_EQ(popups(), 2u);
  EXPECT_EQ(player.text("m_cityNameLabel"), "South");
  // A press that starts in the window and slides away does not count as a tap beside it.
  player.drag("m_touchNode", {400, 0});
  EXPECT_EQ(popups(), 2u);
  player.tapAt({10, 10});
  EXPECT_EQ(popups(), 1u);
  EXPECT_EQ(asked("ImperialScene", "setUnMoveScence"), json("[true]")) << "the city behind it stands still";
  player.tap("return");
  EXPECT_EQ(popups(), 0u);
  EXPECT_EQ(asked("ImperialScene", "setUnMoveScence"), json("[false]"));
  EXPECT_EQ(asked("UIComponent", "showPopupView"), json("[5]"));
}

TEST_F(CrossThroneMapTest, ThePicturesOfTheMapHaveToBeThere) {
  game.data.set("missingResources", {{"crossThrone_face", true}});
  openMap();
  EXPECT_EQ(popups(), 0u);
  EXPECT_EQ(game.hints, std::vector<std::string>{"E100091"});
}

TEST_F(CrossThroneMapTest, ACastleIsEnteredWithItsSeal) {
  openMap();
  player.tap("castle2");
  EXPECT_EQ(player.text("m_noLabel"), "138329");
  // The button waits for the server's "canEnter"; until the castles have been told, even the own
  // castle stays shut.
  EXPECT_FALSE(player.isEnabled("m_goButton"));
  tellCastles();
  EXPECT_TRUE(player.isEnabled("m_goButton"));
  player.tap("m_goButton");
  EXPECT_EQ(lastSent(), json(R"({"battleType": 1})"));
  EXPECT_TRUE(player.sees("wait"));
  refuse("crossthrone.enter", "E9");
  EXPECT_FALSE(player.sees("wait"));

  player.tap("m_goButton");
  // Waiting ends without an answer after at most 16 seconds. What follows is a new request for the
  // castles and not a third "enter".
  player.tick(16);
  player.tap("m_goButton");
  EXPECT_EQ(sent(), "crossthrone.info crossthrone.info crossthrone.enter crossthrone.enter crossthrone.info")
      << "the server may have taken the seal";
  EXPECT_FALSE(player.sees("wait"));

  // Without a seal the tap leads to a question that names the missing item.
  game.data["items"]["211700"].set("count", 0);
  player.tap("m_goButton");
  EXPECT_EQ(question(), "E100275(Seal)");
  game.dialogs.answer(false);
  player.tap("m_helpBtn");
  // The condition "0;30|1;25|8;5" gives one line for each pair: 0 and 1 have texts, while 8 has
  // none and shows just its amount.
  EXPECT_EQ(question(), "138459\n138455(30)\n138456(25)\n(5)\n");
  game.dialogs.answer(false);
  // The clock is now at 1077, past the end at 1060. The button goes off by itself, although the
  // server's last word was that the player can enter.
  player.tick(60);
  EXPECT_FALSE(player.isEnabled("m_goButton")) << "the battle is over";
}

TEST_F(CrossThroneMapTest, OthersCanBeWatched) {
  tellCastles();
  openMap();
  player.tap("castle1");
  EXPECT_EQ(player.text("m_nameLabel"), "Bo");
  // The server's "canEnter" holds for the player's own castle, so this one can just be watched,
  // and that needs a switch of its own.
  EXPECT_FALSE(player.isEnabled("m_goButton"));
  player.tap("m_lookButton");
  EXPECT_EQ(game.hints, std::vector<std::string>{"102192"});
  game.data["switches"].set("overlord_OB", true);
  player.tap("m_lookButton");
  EXPECT_EQ(lastSent(), json(R"({"serverId": 9001})"));
}

TEST_F(CrossThroneMapTest, AfterABattleTheMapNamesTheNewHolder) {
  openMap();
  reply("crossthrone.info",
        json(R"({"castles": [{"startTime": 900000, "endTime": 1010000, "uid": "8", "name": "Bo"}]})"));
  player.tap("castle1");
  // The clock passes 1010, where this battle ends, and the open map asks by itself who holds the
  // castle now.
  player.tick(10);
  EXPECT_EQ(sent(), "crossthrone.info crossthrone.info");
  reply("crossthrone.info",
        json(R"({"castles": [{"startTime": 900000, "endTime": 1010000, "uid": "9", "name": "Cid"}]})"));
  EXPECT_EQ(player.text("m_nameLabel"), "Cid");
  player.tick(15);
  reply("crossthrone.info",
        json(R"({"castles": [{"startTime": 900000, "endTime": 1010000, "uid": "9", "name": "Cid"}]})"));
  // After the second answer the map must stop asking: three requests remain the total, however
  // long it stays open.
  player.tick(60);
  EXPECT_EQ(sent(), "crossthrone.info crossthrone.info crossthrone.info") << "the battle is long over";
}

}  // namespace
}  // namespace kingdom
