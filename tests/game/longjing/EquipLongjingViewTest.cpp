/*
 * Plays the jade equipment window through taps, drags and posted notifications, and checks what it
 * shows, asks and requests. The fixture lays out two screens and fills the items, rows and
 * equipments tables that the window reads, and it starts with nothing owned. Tests put pieces into
 * ownEquipment directly, so an open window learns of the change through a notification, a change
 * of page or its next look at the data. Buying goes through a second popup, while selling goes
 * through a question and then a request, and several tests change the data between those steps.
 */
#include "GameFixture.h"

namespace kingdom {
namespace {

/// Three green pieces, each of which needs the one before, and a blue one.
class EquipLongjingViewTest : public GameTest {
 protected:
  EquipLongjingViewTest() {
    place("EquipLongjingView_Lua", "m_infoNode", {0, 100}, {640, 750});
    auto& cell = layouts["EquipLongjingCell_Lua"];
    cell.size = Size{};
    place("EquipLongjingCell_Lua", "m_touchNode", {-60, -60}, {120, 120});
    cell.places["m_nameLabel"].position = Point{};
    for (const char* mark : {"m_putMarkNode", "m_newTipSpr"}) cell.places[mark].position = Point{};
    game.data.set("resources", {{"27", 1000}});
    // The item id and the piece it yields are different numbers: item 12 gives equipment 102
    // through equipId. Prices in rows go by the item id, but needs and owned pieces go by the
    // equipment id.
    game.data.set("items", json(R"({
      "11": {"type": 9, "color": 1, "equipId": "101", "limitLv": 30, "name": "High"},
      "12": {"type": 9, "color": 1, "equipId": "102", "limitLv": 10, "name": "Low"},
      "13": {"type": 9, "color": 1, "equipId": "103", "limitLv": 20, "name": "Middle"},
      "14": {"type": 9, "color": 2, "equipId": "104", "limitLv": 1, "name": "Blue"},
      "15": {"type": 9, "color": 1, "equipId": "105", "limitLv": 1, "name": "Free"}})"));
    // Row 15 has no price_crystal, which keeps Free off the page although its limitLv is just 1.
    game.data.set("rows", json(R"({"11": {"price_crystal": "300"}, "12": {"price_crystal": "50"},
      "13": {"price_crystal": "80"}, "14": {"price_crystal": "5"}, "15": {}})"));
    game.data.set("equipments", json(R"({
      "101": {"name": "High", "color": 1, "level": 30, "needs": 103},
      "102": {"name": "Low", "color": 1, "level": 10},
      "103": {"name": "Middle", "color": 1, "level": 20, "needs": 102},
      "104": {"name": "Blue", "color": 2, "level": 1}, "105": {"name": "Free", "color": 1, "level": 1}})"));
    game.data.set("ownEquipment", Value::dictionary());
  }

  // Writes through a Value handle into the live table and posts nothing, so a test with an open
  // window has to make it look again. The name becomes "the a" for uuid "a", which lets a hint
  // name the piece itself and not its kind.
  void own(const char* uuid, int equipId, int color = 1) {
    Value(game.data["ownEquipment"])
        .set(uuid, {{"equipId", equipId}, {"site", 6}, {"color", color}, {"name", "the " + std::string(uuid)}});
  }
  /// The number of pieces that can be bought at once, by their sparks.
  bool isForSale(const char* name) const {
    // Takes the parent of the name label as the cell, so the answer concerns this one piece: true
    // when its m_parNode has children.
    Node* cell = player.find(name)->getParent();
    return !cell->find("m_parNode")->getChildren().empty();
  }
  void open(const char* data = "{}") { fire("open_EquipLongjingView", json(data)); }
};

TEST_F(EquipLongjingViewTest, APageListsWhatIsSoldOfItsColour) {
  open();
  // The order follows limitLv and not the item id: Low has 10 and Middle has 20.
  EXPECT_EQ(player.text("m_nameLabel"), "Low");
  EXPECT_EQ(player.text("m_nameLabel#2"), "Middle");
  EXPECT_FALSE(player.sees("High")) << "its feature is off";
  EXPECT_FALSE(player.sees("Free")) << "it has no price";
  EXPECT_FALSE(player.isEnabled("m_color1Btn"));
  // Nothing is owned yet, so there is nothing to sell and the sale button rests.
  EXPECT_FALSE(player.isEnabled("m_btn"));
  // Set while the window is open; the page of colour 1 shows High once it is built again further
  // down.
  game.data.set("switches", {{"30dragon_glass", true}});
  player.tap("m_color2Btn");
  EXPECT_EQ(player.text("m_nameLabel"), "Blue");
  // Opening and closing another popup must not throw the window back to its first page.
  fire("open_AllRankListPopUpView");
  game.popups.removeLast();
  EXPECT_EQ(player.text("m_nameLabel"), "Blue") << "also for who comes back";
  player.tap("m_color1Btn");
  // High has the lowest item id, 11, but the highest limitLv, 30, so it comes third.
  EXPECT_EQ(player.text("m_nameLabel#3"), "High");
  player.tap("m_color3Btn");
  EXPECT_FALSE(player.sees("m_nameLabel"));
}

TEST_F(EquipLongjingViewTest, WhatIsBoughtIsMarkedAndOpensTheNext) {
  open();
  EXPECT_TRUE(isForSale("Low"));
  EXPECT_FALSE(isForSale("Middle"));
  // Middle needs 102, which is not owned. Its buy window still opens, but with the button disabled
  // and the missing piece named.
  player.tap("Middle");
  EXPECT_FALSE(player.isEnabled("m_btnOk"));
  EXPECT_EQ(player.text("m_limitLabel"), "111688(green, Low)");
  game.popups.removeLast();

  player.tap("Low");
  EXPECT_EQ(player.text("m_costNum"), "50");
  // The second tap comes before the first purchase is over and must not send another request.
  player.tap("m_btnOk");
  player.tap("m_btnOk");
  EXPECT_EQ(game.callsOf("ToolController", "buyLongJingEquip").size(), 1u);
  player.tick(4);
  EXPECT_EQ(game.popups.size(), 1u) << "it has shone and is gone";
  EXPECT_TRUE(isForSale("Middle"));
  EXPECT_TRUE(player.isEnabled("m_btn"));
  // The flag is stored under the equipment id and marks the piece as new until it is tapped, which
  // sets it back to 0.
  EXPECT_EQ(engine.defaults.getIntegerForKey("102"), 1);
  EXPECT_TRUE(player.sees("m_newTipSpr"));
  player.tap("Low");
  // A piece that is owned leads to its info window by uuid, no longer to the buy window.
  EXPECT_EQ(asked("LuaController", "openPopViewInLua")[0], json(R"({"name": "EquipInfoView", "equipUUid": "jade0"})"));
  EXPECT_EQ(engine.defaults.getIntegerForKey("102"), 0);
  EXPECT_FALSE(player.sees("m_newTipSpr"));
}

TEST_F(EquipLongjingViewTest, ASaleNamesAllOfTheColourAndTakesTheFirst) {
  own("a", 102);
  own("b", 102);
  own("c", 103);
  open();
  player.tap("m_btn");
  // The sum covers every owned piece of the colour at its crystal price: 50 + 50 for the two of
  // 102 and 80 for the 103 make 180.
  EXPECT_EQ(question(), "111733(180)");
  game.dialogs.answer(true);
  player.tap("m_btn");
  EXPECT_EQ(question(), "") << "one sale at a time";
  player.tick(1);
  // The question spoke of three pieces, yet the request carries the uuid of the first alone.
  EXPECT_EQ(game.callsOf("EquipmentController", "startSellLongEquipment"), std::vector<Value>{json(R"(["a"])")});

  own("d", 104, 2);
  // Being worn is recorded twice, in the slot table and as the piece's wearer; key 6 is the site
  // that own() gives.
  game.data.set("wornEquipment", json(R"({"0": {"6": "d"}})"));
  Value(game.data["ownEquipment"]["d"]).set("wearer", "0");
  player.tap("m_color2Btn");
  EXPECT_TRUE(player.sees("m_putMarkNode"));
  player.tap("m_btn");
  // A worn piece stops the sale with a hint that names it, so no question comes up.
  EXPECT_EQ(game.hints.back(), "111741(blue, the d)");
  Value(game.data["ownEquipment"]["d"]).set("wearer", {});
  // The mark stays until the window is told, since changing wearer by itself redraws nothing.
  game.notifications.post("equip.takeoff.msg", "d");
  EXPECT_FALSE(player.sees("m_putMarkNode"));
}

TEST_F(EquipLongjingViewTest, APieceThatIsToldOfLateIsNotSoldUnasked) {
  own("a", 102);
  open();
  player.tap("m_btn");
  own("b", 103);
  // The question on screen was for a alone, worth 50. Now that b belongs to the colour too, a yes
  // to the old question must not sell; the window asks again with 50 + 80 = 130.
  game.notifications.post("msg.buy.longjing", 103);
  game.dialogs.answer(true);
  EXPECT_EQ(question(), "111733(130)");
  EXPECT_TRUE(game.callsOf("EquipmentController", "startSellLongEquipment").empty());
}

TEST_F(EquipLongjingViewTest, NothingIsAskedOnceTheLastPieceIsGone) {
  own("a", 102);
  open();
  player.tap("m_btn");
  // Empties the bag while the question is still waiting, so the yes that follows finds nothing to
  // sell and must not bring up a new question.
  game.data.set("ownEquipment", Value::dictionary());
  game.notifications.post("equip.bag.show.des");
  game.dialogs.answer(true);
  EXPECT_EQ(question(), "");
}

TEST_F(EquipLongjingViewTest, TheGuideIsAnsweredBeforeAnythingIsSold) {
  own("a", 102);
  open();
  // Asking for the guide's node comes first; after that the next tap on the button reports to the
  // guide and the one after it asks about the sale.
  EXPECT_TRUE(callGlobal("getGuideNodeByKey", Arguments::of("Longjing_Reset")));
  player.tap("m_btn");
  EXPECT_EQ(posted("guide_index_change"), json(R"(["Longjing_Reset"])"));
  EXPECT_EQ(question(), "");
  player.tap("m_btn");
  EXPECT_NE(question(), "");
}

TEST_F(EquipLongjingViewTest, AFingerThatScrollsOpensNothing) {
  // The handle shares its storage with game.data, so the ten pieces set in the loop reach the
  // window without being stored back.
  Value items = game.data["items"];
  for (int id = 20; id < 30; ++id) {
    const std::string name = std::to_string(id);
    items.set(name, {{"type", 9}, {"color", 3}, {"equipId", name}, {"limitLv", id}, {"name", "Jade " + name}});
    Value(game.data["rows"]).set(name, {{"price_crystal", "1"}});
    Value(game.data["equipments"]).set(name, {{"name", "Jade " + name}, {"color", 3}});
  }
  // enterPage leads straight to colour 3, where the ten new pieces are.
  open(R"({"enterPage": 3, "useAnim": 0})");
  // The finger starts on a piece but travels 150, which counts as scrolling: the popup count stays
  // at 1 until a real tap.
  player.drag("Jade 21", {0, 150});
  EXPECT_EQ(game.popups.size(), 1u);
  player.tap("Jade 21");
  EXPECT_EQ(game.popups.size(), 2u);
}

}  // namespace
}  // namespace kingdom
