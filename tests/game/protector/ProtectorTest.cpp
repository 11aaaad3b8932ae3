/*
 * Drives the protector of a world tile through its menu, its drawing on the map, its troop
 * details, the notice that places a new one and the borders that show a range. The fixture fills
 * game.data with one protector, the rows it refers to and a clock. A test alters that data as it
 * needs, calls a global function or fires an event, taps buttons by their text, and compares the
 * recorded hints, requests, calls and notifications. Where a screen is already open, the data has
 * to be changed before the notification that announces it.
 */
#include "game/protector/ProtectorDetailSoldierCell.h"

#include "GameFixture.h"
#include "engine/Control.h"
#include "engine/Sprite.h"

namespace kingdom {
namespace {

// Index 77 is the point (77, 0), which is how the deploy request and the refusal hint below give
// it.
constexpr int tile = 77;

/// A protector of player "7" of the alliance "A" on a tile of the world map.
class ProtectorTest : public GameTest {
 protected:
  ProtectorTest() {
    // The records are linked by id: the city's "di" names row 900, whose "monster" names row 901.
    // The figure, the buffs and the cost of placing are found along these links, so a changed id
    // has to be changed at both ends.
    game.data = json(R"({
      "scene": 11, "player": {"uid": "7", "allianceId": "A", "gold": 50}, "world": {"selfPoint": [77, 0]},
      "mostMarches": 2, "marches": 2,
      "rows": {
        "900": {"name": "Guardian", "monster": "901", "range": "3", "buffs": "Attack;5%|Defence;7%",
                "items": "200101;2", "resources": "0;100", "gold": "30"},
        "901": {"name": "Golem", "level": "4", "bust": "golem.png"},
        "200101": {"name": "Bread"}, "h1": {"name": "Arthur", "pic": "arthur"},
        "d3": {"base_id": "d", "level": "3", "friendship": "3"}, "d": {"name": "Smaug", "head_icon": "smaug"},
        "107002": {"name": "Archers"}},
      "armies": {"107002": {"icon": "archer.png"}},
      "cities": {"77": {"cityType": 106, "data":
        {"uid": "7", "n": "Owner", "a": "A", "di": "900", "et": 5000, "sn": 1234}}}})");
    // The protector's "et" is 5000, so 4000 seconds are left at this time, which the details show
    // as 01:06:40.
    game.clocks.set(1000);
  }
  // Tests write through the returned value and rely on game.data changing with it.
  Value protector() { return game.data["cities"]["77"]["data"]; }

  Ref<Node> open() { return callGlobal("createLuaTile", Arguments::of(tile)).object<Node>(); }
  static std::string buttons(const Node& popup) {
    std::string titles;
    // The slot number is the button's tag. Slots without a button are skipped, so the result tells
    // both which buttons exist and where, with a space after each.
    for (int slot = 1; slot <= 5; ++slot) {
      const auto button = std::dynamic_pointer_cast<ControlButton>(popup.getChildByTag(slot));
      if (button) titles += std::to_string(slot) + ":" + button->getTitle() + " ";
    }
    return titles;
  }
  Value::List draw() { return callGlobal("addLuaWorldUnderNode", Arguments::of(tile)).items(); }
  void march(const char* list) { game.data.set("worldMarches", json(list)); }
};

TEST_F(ProtectorTest, OwnerFriendsAndFoesHaveButtonsOfTheirOwn) {
  const char* inside = R"([{"uuid": "m", "endPointIndex": 77, "stateType": 1, "ownerType": 0}])";
  const char* coming = R"([{"uuid": "m", "endPointIndex": 77, "stateType": 0, "ownerType": 0}])";
  // Only a march that has arrived (stateType 1) changes the owner's third button; one still on its
  // way leaves it as it is. The last case has two empty alliances, which must not count as the
  // same alliance: that player gets a foe's buttons.
  const struct {
    const char *uid, *alliance, *ownersAlliance, *marches, *expected;
  } cases[] = {
      {"7", "A", "A", "[]", "2:115331 3:115333 "},          {"7", "A", "A", coming, "2:115331 3:115333 "},
      {"7", "A", "A", inside, "2:115331 3:108725 "},        {"8", "A", "A", "[]", "1:115331 "},
      {"8", "B", "A", "[]", "1:108722 2:115331 3:108723 "}, {"8", "", "", "[]", "1:108722 2:115331 3:108723 "}};
  for (const auto& c : cases) {
    Value(game.data["player"]).set("uid", c.uid).set("allianceId", c.alliance);
    protector().set("a", c.ownersAlliance);
    march(c.marches);
    const auto popup = open();
    EXPECT_EQ(buttons(*popup), c.expected) << c.uid << c.alliance << c.marches;
    popup->removeFromParent();
  }
}

TEST_F(ProtectorTest, OnlyOneTroopMayStationThere) {
  // A march that is merely on its way already takes the place, so the tap ends in a hint instead
  // of the deploy screen.
  march(R"([{"uuid": "m", "endPointIndex": 77, "stateType": 0, "ownerType": 0}])");
  open();
  player.tap("115333");
  EXPECT_EQ(game.hints, std::vector<std::string>{"153017"});
  march("[]");
  open();
  player.tap("115333");
  EXPECT_EQ(asked("WorldController", "openMarchDeploy"), json("[77, 0]"));
}

TEST_F(ProtectorTest, AScoutIsSentOnceThePlayerGivesTheShieldUp) {
  // Another uid without an alliance makes the player a stranger, who has the scout button 108722.
  Value(game.data["player"]).set("uid", "8").set("allianceId", "");
  game.data.set("protectWarning", "Your shield will go");
  const auto popup = open();
  player.tap("108722");
  EXPECT_FALSE(popup->isRunning());
  EXPECT_EQ(asked("WorldController", "showMarchAlert"), json("[2]"));
  // The menu closes at the tap, but nothing may be sent before the warning is confirmed.
  EXPECT_FALSE(asked("WorldMapView", "afterMarchDeploy"));
  game.dialogs.answer(true);
  EXPECT_EQ(asked("WorldMapView", "afterMarchDeploy"), json(R"([{"targetIndex": 77, "haveOwner": 0}, 1])"));
}

TEST_F(ProtectorTest, TheMapShowsWhatItDoesAndItsRangeToTheOwner) {
  const auto nodes = draw();
  ASSERT_EQ(nodes.size(), 4u);
  // The border is the fourth node and is drawn for the owner alone; the stranger below gets three.
  // Range 3 gives four sides of three pieces, 12 in all. From the first to the third piece the
  // position moves by (256, -128), and the lower sides reuse the picture upside down.
  const auto border = nodes[3].object<Node>();
  ASSERT_EQ(border->getChildren().size(), 12u);
  EXPECT_EQ(border->getChildren()[0]->getPosition(), (Point{0, 128}));
  EXPECT_EQ(border->getChildren()[2]->getPosition(), (Point{256, 0}));
  EXPECT_EQ(border->getChildren()[9]->getPosition(), (Point{0, -128}));
  EXPECT_EQ(border->getChildren()[9]->getScaleY(), -1);

  Value(game.data["player"]).set("uid", "8");
  // The expected figure adds 1 for dead and 2 for fight, so both together give 3.
  const struct {
    bool fights, isDead;
    int figure;
  } cases[] = {{false, true, 1}, {true, false, 2}, {true, true, 3}};
  for (const auto& c : cases) {
    protector().set("fight", c.fights).set("dead", c.isDead);
    // Without this, index 0 would still be the call made by the previous draw.
    game.calls.clear();
    EXPECT_EQ(draw().size(), 3u);
    EXPECT_EQ(game.callsOf("WorldMapView", "addBatchItem")[0], Value::list({c.figure, tile, "901"}));
  }
  // A protector whose row is missing draws nothing at all, not even a part of its nodes.
  protector().set("di", "unknown");
  EXPECT_TRUE(draw().empty());
}

TEST_F(ProtectorTest, FriendsSeeTheTroopInsideAndNoOther) {
  march(
      R"([{"uuid": "other", "endPointIndex": 5, "stateType": 1}, {"uuid": "in", "endPointIndex": 77, "stateType": 1}])");
  open();
  player.tap("115331");
  // The request names the march standing on the tile, not the first one in the list, together with
  // the owner's uid.
  EXPECT_EQ(lastSent(), json(R"({"uuid": "in", "uid": "7"})"));
  // Until the troop's details arrive, the total is the "sn" of the city data.
  EXPECT_EQ(player.text("m_totalLabel"), "1,234");
  EXPECT_EQ(player.text("m_timeLabel"), "01:06:40");
  EXPECT_EQ(player.text("m_buffLabel2"), "Defence  7%");
  EXPECT_EQ(player.find("m_bgNode")->getChildren()[0]->getBoundingBox().origin.x, 0) << "it covers the whole screen";
  // The total becomes 1 general + 1 dragon + 100 + 50 soldiers = 152, so soldiers of an unknown
  // army are counted too. The dragon's friendship is 1 of the 3 in row d3, hence 33.3%.
  const char* troop = R"({"uuid": "in", "newGeneral": {"generalId": "h1", "level": 9},
    "petDragon": {"itemId": "d3", "friendShip": 1}, "soldiers": [{"armyId": "107002", "count": 100},
    {"armyId": "unknown", "count": 50}]})";
  game.notifications.post("GET_MARCH_DETAIL_UPDATE_COMMAND", json(R"({"uuid": "other", "soldiers": [{"count": 9}]})"));
  EXPECT_EQ(player.text("m_totalLabel"), "1,234") << "another march";
  reply("world.get.march", json(troop));
  EXPECT_EQ(player.text("m_totalLabel"), "152");
  EXPECT_EQ(player.text("m_numLabel#2"), "164330(33.333333333333%)");
  EXPECT_EQ(player.text("m_numLabel#3"), "100");
  EXPECT_EQ(player.find("m_numLabel")->getParent()->getParent()->getPosition(), (Point{30, 97})) << "the upper row";
  // Covering the details and uncovering them again makes them ask anew, since updates may have
  // been missed in between.
  openPanel("game.sample.SampleMainView");
  game.popups.removeLast();
  EXPECT_EQ(sent(), "world.get.march world.get.march") << "news of the troop were not heard meanwhile";
  openPanel("game.sample.SampleMainView");
  march("[]");
  game.popups.removeLast();
  EXPECT_FALSE(player.sees("m_numLabel")) << "the troop has left";
  // 5000 seconds is more than the 4000 left; the countdown stops at zero and doesn't go negative.
  player.tick(5000);
  EXPECT_EQ(player.text("m_timeLabel"), "00:00:00");
}

TEST_F(ProtectorTest, PlacingNeedsItemsResourcesAndGold) {
  game.data.set("items", json(R"({"300": {"uuid": "u300", "count": 1}})"));
  const auto resources = [&](int wood) { Value(game.data["player"]).set("resourceInfo", {{"lWood", wood}}); };
  // Opens the notice afresh, confirms it and returns the last hint, or an empty text if nothing
  // was objected to. Hints are cleared after opening, so that only those of the tap count.
  const auto confirm = [&] {
    game.popups.removeAll();
    fire("on_open_ProtectorPlaceNoticeView", {{"defensorId", "900"}, {"index", tile}, {"itemId", "300"}});
    game.hints.clear();
    player.tap("m_btn");
    return game.hints.empty() ? "" : game.hints.back();
  };
  // Wood is short here as well, yet the missing item is reported: items are checked before
  // resources.
  resources(0);
  EXPECT_EQ(confirm(), "102198") << "an item that the player has none of";
  EXPECT_EQ(player.text("m_label"), "Bread 0/2");
  Value(game.data["items"]).set("200101", {{"count", 2}});
  EXPECT_EQ(confirm(), "E100002");
  resources(100);
  // One less than the price of 30 is refused, while exactly 30 passes below.
  Value(game.data["player"]).set("gold", 29);
  EXPECT_EQ(confirm(), "E100001");
  EXPECT_EQ(sent(), "");
  Value(game.data["player"]).set("gold", 30);
  EXPECT_EQ(confirm(), "");
  EXPECT_EQ(game.popups.size(), 0u);
  EXPECT_EQ(lastSent(), json(R"({"num": 1, "pointIndex": 77, "uuid": "u300"})"));

  // The item is used up by the successful reply and not by the request, so a refusal leaves the
  // count at 1.
  refuse("create.boss", "152231");
  EXPECT_EQ(game.hints.back(), "152231((77, 0))");
  EXPECT_EQ(game.data["items"]["300"]["count"], Value(1));
  // Both confirmations come before a reply. Only one request is added to the earlier one, even
  // though the notice was opened anew.
  confirm();
  confirm();
  EXPECT_EQ(sent(), "create.boss create.boss") << "one that is opened again doesn't pay twice";
  reply("create.boss");
  EXPECT_EQ(game.data["items"]["300"]["count"], Value(0));
  EXPECT_EQ(posted("msg_refreash_tool_data"), Value::list({300}));
  EXPECT_EQ(posted("MSG_MAP_UPDATE").size(), 1u);
}

TEST_F(ProtectorTest, WhatIsMissingCanBeGot) {
  game.data.set("items", json(R"({"300": {"count": 1}, "200101": {"count": 2}})"));
  fire("on_open_ProtectorPlaceNoticeView", {{"defensorId", "900"}, {"index", tile}, {"itemId", "300"}});
  EXPECT_EQ(player.text("m_label"), "Bread 2/2");
  // An open notice reads the counts again at the notification. The owned amount isn't capped at
  // what is needed, hence 3/2.
  Value(game.data["items"]["200101"]).set("count", 3);
  game.notifications.post("msg.tool.change");
  EXPECT_EQ(player.text("m_label"), "Bread 3/2");
  Value(game.data["player"]).set("resourceInfo", {{"lWood", 40}});
  game.notifications.post("city_resources_update");
  EXPECT_EQ(player.text("m_label#2"), "40/100");
  player.tap("138113");
  EXPECT_EQ(game.popups.size(), 0u);
  EXPECT_EQ(asked("LuaController", "openPopViewInLua"), json(R"([{"name": "UseResToolView", "priceType": 0}])"));
}

TEST_F(ProtectorTest, ATotemsRangeIsFilled) {
  const auto range = fire("createTotemBounder", {{"range", 9}})["rangeNode"].object<Node>();
  // Four sides of nine pieces and one fill make 37. The fill comes first, below the border, and is
  // scaled by the range. A range of 0 gives an empty node.
  ASSERT_EQ(range->getChildren().size(), 37u);
  const auto& fill = range->getChildren()[0];
  EXPECT_EQ(fill->getPosition(), (Point{0, 50}));
  EXPECT_EQ(fill->getScale(), 9);
  EXPECT_EQ(fire("on_createDefensorBounder", {{"range", 0}})["rangeNode"].object<Node>()->getChildren().size(), 0u);
}

}  // namespace
}  // namespace kingdom
