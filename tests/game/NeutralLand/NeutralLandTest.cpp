/*
 * Covers the neutral land from the way in to what stands on its map. The first tests deal with the
 * load limit, the list of mines, the window of a single server, the legend and the centre. The
 * later ones place towers and resource points as cities, then read the buttons, pictures and
 * windows they produce. Times from the server are in milliseconds, while the clocks count seconds
 * from 1000, and many expected texts follow from that difference.
 */
#include "NeutralLandFixture.h"
#include "engine/Control.h"
#include "engine/Sprite.h"
#include "game/NeutralLand/minimapLegend.h"
#include "game/NeutralLand/neutralLoad.h"
#include "game/utility/gameConst.h"

namespace kingdom {
namespace {

TEST_F(NeutralLandTest, TheLoadGrowsWithTheCityAndItsHonour) {
  // The row is 100 + city level + honour: 100 + 25 + 3 = 128 with load 10000, and 12.5 percent
  // more makes 11250. Level 27 leads to row 130, where 1 * 1.2 = 1.2.
  EXPECT_EQ(neutralLoadCap(12.5), 11250);
  game.data.set("cityLevel", 27);
  EXPECT_EQ(neutralLoadCap(20), 1.2);
  game.data.set("cityLevel", 97);
  EXPECT_EQ(neutralLoadCap(20), 0) << "no row is of level 100";
}

// Where players go

TEST_F(NeutralLandTest, AMineIsEnteredWhenItsStageAndThePlayerAllow) {
  place("WorldMineListView_Lua", "m_listNode", {0, 0}, {540, 600});
  layouts["WorldMineListView_Lua"].places["m_touchNode1"].missing = true;
  layouts["WorldMineListCell_Lua"].size = Size{540, 92};
  openWindow("game.city.WorldMineListView");
  reply("neutral.worldinfo.list", json(R"({"infolist": [
    {"stage": "2", "worldid": 101, "type": "wood", "owner": 7}, {"stage": "0", "worldid": 102, "type": "iron"},
    {"stage": "1", "worldid": 103}, {"stage": "3", "worldid": 104}, {"stage": "4", "worldid": 105}]})"));
  EXPECT_EQ(player.text("m_titleLabel"), "165169");
  EXPECT_EQ(player.text("m_productionLabel"), "165173(wood)");
  // Mine 102 is at stage 0, so its type is not told although the answer contains iron. It has no
  // owner either, which is read as server -1.
  EXPECT_EQ(player.text("m_productionLabel#2"), "165173(165207)");
  EXPECT_EQ(player.text("m_ownerLabel#2"), "165174(#-1)");

  const std::pair<const char*, const char*> refused[] = {{"165160#103", "165179"}, {"165160#104", "165180"}};
  for (const auto& [mine, told] : refused) {
    player.tap(mine);
    EXPECT_EQ(game.hints.back(), told);
  }
  const auto count = game.hints.size();
  // A mine at stage 0 reacts with neither a question nor a hint, which is why the hints are
  // counted before and after.
  player.tap("165160#102");
  EXPECT_EQ(question(), "");
  EXPECT_EQ(game.hints.size(), count);

  // The wait ends at second 1060 and it is 1000 now, hence one minute. An end equal to the
  // present, as set next, no longer holds the player back.
  game.data.set("neutralEvent", {{"m_neutralEnterCD", 1060000}});
  player.tap("165160#105");
  EXPECT_EQ(game.hints.back(), "165272(00:01:00)");
  game.data.set("neutralEvent", {{"m_neutralEnterCD", 1000000}});
  player.tap("165160#105");
  EXPECT_EQ(question(), "149008");
  game.dialogs.answer(true);
  EXPECT_EQ(lastSent(), json(R"({"neutralServerId": 105})"));
  // The answer to the request, not the agreement in the dialog, is what starts the change of
  // server.
  reply("neutral.enter", {{"serverType", static_cast<int>(ServerType::NeutralLand)}});
  EXPECT_EQ(game.callsOf("GameController", "crossServerHandler").size(), 1u);

  game.data["switches"].set("neutral_server_fight", false);
  player.tap("165160#101");
  EXPECT_EQ(game.hints.back(), "102517");
  setPlayer("crossFightSrcServerId", 7);
  player.tap("165160#105");
  EXPECT_EQ(game.hints.back(), "115869");
  player.tapAt({300, 700});
  EXPECT_EQ(game.popups.size(), 0u) << "beside the list, where the layout has no frame around it";
}

TEST_F(NeutralLandTest, AServerOpensForKingdomsOfItsGroup) {
  game.data["groups"].set("sp_resources_type", json(R"({"1": {"type": "3", "goods": "210001"}})"));
  game.data.set("rows", json(R"({"210001": {"name": "Ore", "description": "Heavy", "icon": "ore"}})"));
  // Older windows are removed first, so that the labels read afterwards belong to the new one.
  const auto open = [this](const char* told) {
    game.popups.removeAll();
    fire("onOpen_NeurtalSelectPopUpView", {{"serveId", 101}});
    reply("neutral.info", json(told));
  };
  // State 2 opens for equal group numbers and stays shut for different ones. State 4 opens without
  // any, states 3 and 5 stay shut, and 5 has no text.
  const struct {
    const char* told;
    bool isOpen;
    const char* state;
  } cases[] = {
      {R"({"state": 2, "myGroupId": 3, "targetGroupId": 3})", true, "165144(165146)"},
      {R"({"state": 2, "myGroupId": 3, "targetGroupId": 4})", false, "165144(165146)"},
      {R"({"state": 4})", true, "165144(165145)"},
      {R"({"state": 3})", false, "165164(165151, 165145)"},
      {R"({"state": 5})", false, ""},
  };
  for (const auto& [told, isOpen, state] : cases) {
    open(told);
    EXPECT_EQ(player.isEnabled("m_btnUse"), isOpen) << told;
    EXPECT_EQ(player.text("txt_nowState"), state) << told;
  }
  open(R"({"state": 3, "eneTime": 1030500, "resType": 3, "owner": 8, "name": "North"})");
  // The stage ends at 1030.5 and the clock then shows 1001. The 29.5 seconds left are rounded down
  // to 29.
  player.tick(1);
  EXPECT_EQ(player.text("txt_countdown"), "00:00:29") << "only a stage with play says what ends";
  EXPECT_EQ(player.text("txt_neutralBelong"), "165155(#8)");
  EXPECT_EQ(player.text("m_desName"), "Ore");
  EXPECT_FALSE(player.sees("pic_notFind"));
  // At state 0 the resource stays hidden, even though the answer names its type.
  open(R"({"state": 0, "resType": 3})");
  EXPECT_TRUE(player.sees("pic_notFind"));

  setPlayer("crossFightSrcServerId", 1);
  open(R"({"state": 2})");
  EXPECT_FALSE(player.isEnabled("m_btnUse"));
  setPlayer("crossFightSrcServerId", -1);
  // Without group numbers the two sides count as equal, so the button works.
  open(R"({"state": 2})");
  player.tap("m_btnUse");
  EXPECT_EQ(lastSent(), json(R"({"neutralServerId": 101})"));
}

TEST_F(NeutralLandTest, TheLegendListsLevelsWithWhatTheyHave) {
  // Levels come out sorted by number. Those without items, c and d, are dropped, and of the nine
  // things at level 3 seven are kept.
  const auto levels = minimapLevels(json(R"({
    "a": {"level": "3", "item": "1;2;3;4;5;6;7;8;9"}, "b": {"level": "1", "item": "2;200101"}, "c": {"level": "2"},
    "d": {"level": "4", "item": ""}})"));
  ASSERT_EQ(levels.size(), 2u);
  EXPECT_EQ(levels[0].level, 1);
  EXPECT_EQ(levels[1].things.size(), 7u);

  game.data["groups"].set("item_neutralServer_resource_show", json(R"({"1": {"level": "1", "item": "2"}})"));
  fire("onOpen_NeutralLandMinimapIntroView");
  EXPECT_TRUE(player.sees("165188(1)"));
}

TEST_F(NeutralLandTest, TheAreasOfItsCentreOpenAPopup) {
  layouts["CenterAreaListCell"].size = Size{640, 100};
  place("CenterAreaListView", "m_infoList", {0, 0}, {640, 500});
  openPanel("game.NeutralLand.CenterAreaListView");
  // A finger that moves 11 points is scrolling the list, so it must not open the area under it.
  player.drag("m_hintBGNode#2", {0, 11});
  EXPECT_EQ(game.popups.size(), 1u);
  player.tap("m_hintBGNode#2");
  EXPECT_EQ(game.popups.size(), 2u);
  layer->call("CenterAreaListCommand.send", 99);
  reply("neutral.center.area", json(R"({"errorCode": ""})"));
  EXPECT_EQ(posted("centerArea_get_data").size(), 1u);
}

// What stands on its map

TEST_F(NeutralLandTest, TowersAreFoughtForAndHeldByAlliances) {
  // The tests place the player on foreign ground, with 7 as the home server that a tower's owner
  // is compared with.
  setPlayer("crossFightSrcServerId", 7);
  game.data.set("buildings", json(R"({"417000001": {"level": 2}})"));
  game.data.set("cities", json(R"({"52": {"cityType": 100, "luaType": 105, "tileServerId": 7}})"));
  // A tower counts as the player's own when both server and alliance match: owner 8 with the same
  // alliance a1 gets the buttons of a stranger's tower. Two missing alliances are no match either.
  // A march of the player standing there changes the buttons, whoever holds the tower.
  const struct {
    const char* data;
    const char* alliance;
    bool isThere;
    const char* expected;
  } cases[] = {
      {R"({"owner": 7, "allianceid": "a1"})", "a1", false, "2:115331 3:108728 "},
      {R"({"owner": 7, "allianceid": "a1"})", "a1", true, "1:108728 2:115331 3:108725 "},
      {R"({"owner": 7, "allianceid": "a2"})", "a1", false, "2:115331 3:108723 4:108726 5:108722 "},
      {R"({"owner": 8, "allianceid": "a1"})", "a1", false, "2:115331 3:108723 4:108726 5:108722 "},
      {R"({"allianceid": "a1", "configId": "5"})", "a1", false, "1:108726 2:115331 3:108723 "},
      {R"({})", "", false, "2:115331 3:108723 4:108726 5:108722 "},
      {R"({})", "", true, "1:108728 2:115331 3:108725 "},
  };
  for (const auto& c : cases) {
    game.data["cities"]["52"].set("data", json(c.data));
    setPlayer("allianceId", c.alliance);
    // Both branches of the conditional must be void, hence the cast. Clearing the marches keeps
    // the one from an earlier case out of this one.
    c.isThere ? march(52) : void(game.data.set("worldMarches", Value()));
    EXPECT_EQ(open(52), c.expected) << c.data << c.alliance;
  }
  game.data.set("worldMarches", Value());
  open(52);
  player.tap("108726");
  EXPECT_EQ(game.hints, std::vector<std::string>{"115218"}) << "who is in no alliance calls nobody";
  EXPECT_FALSE(isOpen());
  // Once the server has announced state 4, opening the tower gives this message in place of the
  // buttons.
  push("push.user.neutral.info", {{"state", 4}});
  EXPECT_EQ(open(52), "165212");
}

TEST_F(NeutralLandTest, TowersShowWhoseTheyAre) {
  setPlayer("crossFightSrcServerId", 7);
  game.data.set("rows", json(R"({"900": {"name": "East tower", "model": "tower", "armyPic": "guards"}})"));
  game.data.set("cities", json(R"({"52": {"cityType": 100, "luaType": 105, "tileServerId": 7,
                                          "data": {"itemid": "900", "owner": 8, "grid": 2}}})"));
  const auto pictures = [this] {
    std::string names;
    // Assumes that whatever hangs on the tower's node is a Sprite; another kind of child would
    // make the cast null and crash here.
    for (const auto& part : draw(52)[0].object<Node>()->getChildren())
      names += std::dynamic_pointer_cast<Sprite>(part)->getFrameName() + " ";
    return names;
  };
  EXPECT_EQ(pictures(), "tower.png guards.png world_occupy_other.png name_bg.png ");
  // The left edge at minus half the width shows that the picture is centred on its node.
  const auto tower = draw(52)[0].object<Node>()->getChildren().front()->getBoundingBox();
  EXPECT_EQ(tower.size.width, 512);
  EXPECT_EQ(tower.left(), -256);
  // With no owner the occupation mark disappears, while the tower and its guards stay.
  game.data["cities"]["52"]["data"].set("owner", Value());
  EXPECT_EQ(pictures(), "tower.png guards.png name_bg.png ");
  EXPECT_EQ(callGlobal("getFavoriteTileName", Arguments::of(Value{{"cityIndex", 52}})), Value("East tower"));
}

class ResourcePointTest : public NeutralLandTest {
 protected:
  // Point 60 yields 5000 of a resource, 61 yields four pieces of the item Ore, and 62 has no data
  // to look up a row with.
  ResourcePointTest() {
    game.data.set("rows", json(R"({
      "700": {"type": "2", "goods": "2", "num": "5000", "load": "1500", "gather_time": "600", "level": "3", "name": "Mine"},
      "701": {"type": "1", "goods": "210001", "num": "4", "load": "20", "gather_time": "60", "level": "1", "name": "Cave"},
      "210001": {"name": "Ore", "color": "3", "icon": "ore"}})"));
    game.data.set("cities", json(R"({
      "60": {"cityType": 100, "luaType": 104, "tileServerId": 99, "data": {"id": "700", "grid": 2}},
      "61": {"cityType": 100, "luaType": 104, "tileServerId": 99, "data": {"id": "701"}},
      "62": {"cityType": 100, "luaType": 104, "tileServerId": 99, "data": {}}})"));
  }
};

TEST_F(ResourcePointTest, AnItemGlittersOnTheMap) {
  EXPECT_EQ(draw(60).size(), 2u);
  EXPECT_EQ(draw(61).size(), 6u);
  EXPECT_EQ(draw(62).size(), 0u) << "nothing is known of it";
}

TEST_F(ResourcePointTest, AWindowTellsWhatItBringsAndSinceWhenItIsHeld) {
  EXPECT_EQ(open(60), "2:115331 3:108720 ");
  player.tap("115331");
  EXPECT_EQ(player.text("m_titleLabel"), "149000(3, Mine)");
  EXPECT_EQ(player.text("m_resLabel"), "5000");
  // The first number is curLoad from the login, the second the limit for city and honour, 10000 *
  // 1.125.
  EXPECT_TRUE(player.sees("149005(1,234, 11,250)"));
  EXPECT_TRUE(player.sees("149006\n149002( 00:10:00)"));
  // The holding time appears only with this answer. It began at second 940 and the clock reaches
  // 1001, so 61 seconds are shown.
  reply("world.get.detail", {{"occupybegintime", 940000}});
  player.tick(1);
  EXPECT_TRUE(player.sees("149006\n149002( 00:10:00)\n149003( 00:01:01)"));
  game.popups.removeAll();
  open(61);
  player.tap("115331");
  EXPECT_EQ(player.text("m_goodsLabel"), "X4");
}

TEST_F(ResourcePointTest, WhoGathersThereSeesHisTroops) {
  place("NeutralResourceDetailView", "m_listNode", {0, 0}, {550, 400});
  march(60);
  // The player's own march already tells when digging began, so the window needs no answer for the
  // time: 1000 - 970 = 30 seconds.
  game.data["worldMarches"][0].set("digStartTime", 970000);
  EXPECT_EQ(open(60), "2:115331 3:108725 ");
  player.tap("115331");
  EXPECT_TRUE(player.sees("149006\n149002( 00:10:00)\n149003( 00:00:30)"));
  // The notification carries no march id, so the window must not take its soldiers for its own;
  // the answer below names march m.
  game.notifications.post("GET_MARCH_DETAIL_UPDATE_COMMAND", json(R"({"soldiers": [{"armyId": "a stranger's"}]})"));
  EXPECT_FALSE(player.sees("a stranger's"));
  reply("world.get.march",
        json(R"({"uuid": "m", "petDragon": {"itemId": "Smaug"}, "soldiers": [{"armyId": "pikes"}]})"));
  EXPECT_TRUE(player.sees("Smaug"));
  EXPECT_TRUE(player.sees("pikes"));
}

}  // namespace
}  // namespace kingdom
