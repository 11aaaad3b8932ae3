/*
 * Checks the two lists from which the forge's slots are filled, one for stones and one for pieces
 * of equipment. An event opens a list for a group, a tap on an icon opens that icon's details, and
 * the button there puts in, takes out or leads to where the thing can be had. What lies in the
 * slots is kept by EquipmentController, not by the window, so it survives closing and is shared by
 * the groups. Therefore a thing in one group's slot is missing from the stock of another.
 */
#include "GameFixture.h"
#include "engine/TableView.h"
#include "game/controller/EquipmentController.h"

namespace kingdom {
namespace {

/// A list 300 points high in the middle of the screen, for the forge group 100001 whose equipment is of level 20.
class ForgeChooserTest : public GameTest {
 protected:
  ForgeChooserTest() {
    for (const std::string name : {"StoneSelect", "SubEquipSelect"}) {
      layouts[name + "View"].size = Size{640, 300};
      layouts[name + "View"].places["m_listNode"].position = Point{-320, 0};
      layouts[name + "Cell"].size = Size{640, 190};
      // These parts hang under the detail node, so they are shown and hidden together with the
      // open row.
      for (const char* part : {"m_nameLabel", "m_riskLabel", "m_btn", "m_arrowSpr"})
        layouts[name + "Cell"].places[part].parent = "m_detailNode";
      place(name + "CellCell", "m_touchNode", {0, -50}, {100, 100});
    }
    game.data = json(R"({"equipments": {"1000015": {"level": 20}}})");
  }

  // The group goes in as a text, while the controller and the later queries use the number.
  void open(const char* event) { fire(event, {{"groupId", "100001"}, {"posy", 400}}); }
  /// Puts a finger on the icon of that number and lifts it so far to the right.
  void slide(int icon, double way) { player.drag("m_touchNode#" + std::to_string(icon), {way, 0}); }

  static EquipmentController& forge() { return EquipmentController::getInstance(); }
  static constexpr std::int64_t group = 100001;
};

class StoneSelectViewTest : public ForgeChooserTest {
 protected:
  StoneSelectViewTest() {
    Value items = Value::dictionary();
    Value rows = Value::dictionary();
    // Stone i has a stock of i - 1, so the first is lacking and the second is there once. The
    // equipment's level 20 is the upper end of "10;20" and just below "21;30" of the seventh.
    for (int i = 1; i <= 7; ++i) {
      const std::string id = "43000" + std::to_string(i);
      items.set(id, {{"type", 43}, {"count", i - 1}});
      rows.set(id, {{"name", "Stone " + std::to_string(i)}, {"para4", 10 * i}, {"para5", i == 7 ? "21;30" : "10;20"}});
    }
    game.data.set("items", items).set("rows", rows);
    // Must come after the items and rows are in place.
    fire("on_init_preEnterGame_data");
  }
};

TEST_F(StoneSelectViewTest, AStoneGoesIntoTheSlotAndComesBack) {
  open("on_open_StoneSelectView");
  EXPECT_EQ(player.text("m_nameLabel"), "Stone 1");
  EXPECT_EQ(player.text("m_riskLabel"), "190215(10)");
  EXPECT_EQ(player.text("m_btn"), "164950");
  openPanel("game.equipment.NewEquip.NewEquipDrawView", Value::dictionary());
  Value(game.data["items"]["430001"]).set("count", 1);
  // No notification tells of the new stock here; the chooser has to look again when it comes back
  // to the front.
  game.popups.removeLast();
  EXPECT_EQ(player.text("m_btn"), "111525") << "it has come from another screen";
  Value(game.data["items"]["430001"]).set("count", 0);
  // While the chooser stays in front, the message is what makes it look again.
  game.notifications.post("msg.tool.change");
  EXPECT_EQ(player.text("m_btn"), "164950");
  player.tap("m_touchNode#2");
  EXPECT_EQ(player.text("m_nameLabel"), "Stone 2");
  EXPECT_EQ(player.text("m_btn"), "111525");
  player.tap("m_btn");
  EXPECT_EQ(game.popups.size(), 0u);
  EXPECT_EQ(posted("msg_suit_stone_put_on").size(), 1u);
  // The answer is written into the event's own data, and as a number although the slot keeps a
  // text.
  EXPECT_EQ(fire("on_get_put_stone_id", {{"groupId", group}})["itemId"], Value(430002));

  open("on_open_StoneSelectView");
  player.tap("m_touchNode#2");
  // The only one lies in this group's slot, so none is left to count, and the button now takes it
  // out.
  EXPECT_EQ(player.text("m_numLabel#2"), "0");
  EXPECT_EQ(player.text("m_btn"), "190241");
  player.tap("m_btn");
  EXPECT_EQ(posted("msg_suit_stone_take_off").size(), 1u);
  EXPECT_EQ(forge().stones.at(group), "");
}

TEST_F(StoneSelectViewTest, AStoneInAnotherGroupIsNotFree) {
  // Stone 2 is there once and so used up by group 7. Stone 3 is there twice, which leaves one
  // after group 8.
  forge().stones.put(7, "430002");
  forge().stones.put(8, "430003");
  open("on_open_StoneSelectView");
  player.tap("m_touchNode#2");
  EXPECT_EQ(player.text("m_btn"), "164950");
  player.tap("m_btn");
  EXPECT_EQ(game.popups.size(), 1u) << "nobody knows where to get it, and the chooser stays";
  player.tap("m_touchNode#3");
  EXPECT_EQ(player.text("m_numLabel#3"), "1");
  player.tap("m_btn");
  EXPECT_EQ(forge().stones.at(group), "430003");
}

TEST_F(StoneSelectViewTest, OneRowIsOpenAndTheListKeepsItsPlace) {
  layouts["StoneSelectView"].size = Size{640, 250};
  open("on_open_StoneSelectView");
  const auto table = std::dynamic_pointer_cast<TableView>(player.find("m_listNode")->getChildren().back());
  ASSERT_TRUE(table);
  EXPECT_EQ(table->getScrollSize().height, 190 + 108);
  // The window is lower than its content, 250 against 298, so the offset runs from -48 at the top
  // to 0 at the end.
  EXPECT_EQ(table->getContentOffset().y, 250 - 298) << "the top";
  player.tap("m_touchNode#6");
  EXPECT_EQ(player.text("m_nameLabel"), "Stone 6");
  EXPECT_EQ(table->getContentOffset().y, 0) << "the end, where the open row is";
  player.tap("m_touchNode#1");
  EXPECT_EQ(player.text("m_nameLabel"), "Stone 1");
  // Opening a row in view must not scroll the list back to the top.
  EXPECT_EQ(table->getContentOffset().y, 0);
  EXPECT_EQ(posted("msg_StoneSelectCellCell_touched"), json("[430006, 430001]"));
}

TEST_F(StoneSelectViewTest, AFingerMaySlipFurtherOnATablet) {
  open("on_open_StoneSelectView");
  // Fifteen points are too far for a tap on a phone but not on a tablet.
  slide(2, 15);
  EXPECT_EQ(player.text("m_nameLabel"), "Stone 1");
  game.popups.removeAll();
  // Set while no chooser is open, so the next one is built for the tablet.
  game.data.set("tablet", true);
  engine.setScreenSize({1536, 2048});
  open("on_open_StoneSelectView");
  slide(2, 15);
  EXPECT_EQ(player.text("m_nameLabel"), "Stone 2");
}

TEST_F(StoneSelectViewTest, ATouchBesideTheListClosesIt) {
  open("on_open_StoneSelectView");
  // Well above a list that is 300 high and was opened at 400.
  player.tapAt({320, 800});
  EXPECT_EQ(game.popups.size(), 0u);
  fire("on_open_StoneSelectView", {{"groupId", 5}, {"posy", 400}});
  EXPECT_EQ(game.popups.size(), 0u) << "no such group";
}

class SubEquipSelectViewTest : public ForgeChooserTest {
 protected:
  SubEquipSelectViewTest() {
    game.data.set("rows", json(R"({"1000015": {"cotyledons": "501;502;503"}, "501": {"name": "Axe"},
      "502": {"name": "Bow"}, "503": {"name": "Crown"}})"));
    // Piece a has a wearer, and even "0" counts as one; b and c have none, and d isn't an
    // ingredient here.
    game.data.set("ownEquipment", json(R"({"a": {"equipId": "501", "wearer": "0"}, "b": {"equipId": "501"},
      "c": {"equipId": "501"}, "d": {"equipId": "9"}})"));
    Value(game.data["equipments"]).set("502", {{"suit", "7"}}).set("503", Value::dictionary());
    game.data.set("suits", json(R"({"7": {"group": 70}})"));
  }
  // Not a mere query: it taps the icon and so leaves it selected for the next tap on the button.
  std::string name(int icon) {
    player.tap("m_touchNode#" + std::to_string(icon));
    return player.text("m_nameLabel") + " " + player.text("m_btn");
  }
};

TEST_F(SubEquipSelectViewTest, OnlyAFreePieceCanBeUsedUp) {
  forge().pieces.put(7, "b");
  open("open_SubEquipSelectView");
  // Icons 1 and 2 are the worn piece a and piece b, which lies in group 7. Their button reads like
  // that of a free piece, but a tap must leave the slot empty.
  for (const int taken : {1, 2}) {
    EXPECT_EQ(name(taken), "Axe 111525");
    player.tap("m_btn");
    EXPECT_EQ(forge().pieces.at(group), "");
  }
  EXPECT_EQ(name(3), "Axe 111525");
  player.tap("m_btn");
  EXPECT_EQ(fire("get_put_equip_id", {{"groupId", group}})["uuid"], Value("c"));
  EXPECT_EQ(posted("msg_subequip_put_on").size(), 1u);
  EXPECT_EQ(game.popups.size(), 0u);
}

TEST_F(SubEquipSelectViewTest, AMissingPieceLeadsToItsForge) {
  open("open_SubEquipSelectView");
  EXPECT_EQ(name(4), "Bow 119006");
  player.tap("m_btn");
  EXPECT_EQ(game.popups.size(), 0u);
  // The bow belongs to suit 7, whose group is 70, so the way leads to the suit. The crown below
  // has no suit and leads to the forge of that single piece.
  EXPECT_EQ(asked("LuaController", "openPopViewInLua"), json(R"([{"name": "SuitDetailView", "suitGroupId": "70"}])"));
  open("open_SubEquipSelectView");
  EXPECT_EQ(name(5), "Crown 119006");
  player.tap("m_btn");
  EXPECT_EQ(asked("LuaController", "openPopViewInLua"), json(R"([{"name": "EquipmentCreateView", "itemId": "503"}])"));
}

}  // namespace
}  // namespace kingdom
