/*
 * Checks the catalogue of equipment and suits: its entry, the list of pieces, the list of suits
 * and the view of one suit in its qualities. The fixture writes the tables straight into
 * game.data, and the windows are opened by events and then read by the texts of their numbered
 * nodes. Stock is part of what a piece shows, so a change of items must be announced before the
 * list follows it.
 */
#include "GameFixture.h"

namespace kingdom {
namespace {

// Takes the place of the real forge and keeps the item it was opened with in its name, where a
// test can read it.
struct Forge : PopupView {
  explicit Forge(const Value& arguments) { setName("forge of " + arguments["itemId"].text()); }
};
const StandInScreen<Forge> forge{"game.equipment.NewEquip.EquipmentCreateView"};

/// Two swords, of which one does nine things and the other seven; a suit in two qualities.
class EquipCatalogueTest : public GameTest {
 protected:
  EquipCatalogueTest() {
    layouts["NewEquipListCell"].size = Size{640, 250};
    layouts["NewEquipLabelCell"].size = Size{400, 22};
    layouts["NewEquipListColorNumCell"].size = Size{20, 20};
    place("NewEquipListCell", "m_touchNode", {0, 0}, {640, 250});
    place("NewEquipListCell", "m_colorTableView", {0, 0}, {150, 20});
    layouts["NewSuitListCell"].size = Size{640, 200};
    layouts["NewEquipListColorCell"].size = Size{75, 40};
    place("NewEquipListColorCell", "m_colorBtn", {37, 20}, {70, 36});
    place("NewSuitListView2", "m_colorTableView", {0, 700}, {450, 40});
    place("NewSuitListView2", "m_listTableView", {0, 0}, {640, 690});
    // Signs and units come from here: 68 turns 5 into "+5.00%" and 69 turns 12.5 into "-12.50".
    game.data.set("effectTexts", json(R"({"68": {"sign": "+", "unit": "%"}, "69": {"sign": "-"}})"));
    game.data.set("items", json(R"({"1": {"count": 3}, "2": {"count": 3}, "3": {"count": 2}, "4": {"count": 9},
                                    "5": {"count": 3}})"));
    // A piece's lines are its show entries plus ran_num unknown ones: five and four for the blade,
    // where show5 is left out, and one and six for the knife. Materials are item;count, and the
    // blade lacks only the third, with two of three. The knife's second material can't be read and
    // must not count as present.
    game.data.set("groups", json(R"({
      "equipment": {
        "1005": {"id": "1005", "name": "Blade", "icon": "blade", "color": "5", "site": "0", "level": "9", "superior": "1",
                 "show1": "Attack", "num1": "5", "para1": "68|69", "show2": "Wounds", "num2": "12.5", "para2": "69",
                 "show3": "c", "show4": "d", "show6": "f", "ran_num": "4",
                 "material1": "1;3", "material2": "2;3", "material3": "3;3", "material4": "4;3", "material5": "5;3"},
        "1015": {"id": "1015", "name": "Knife", "color": "5", "site": "0", "level": "20", "show1": "Attack",
                 "ran_num": "6", "material1": "1;3", "material2": "broken"},
        "2005": {"id": "2005", "name": "Ring", "color": "5", "site": "5", "level": "7", "suit_id": "75"},
        "2015": {"id": "2015", "name": "Axe", "color": "5", "site": "0", "level": "8", "suit_id": "75"},
        "2010": {"id": "2010", "name": "White axe", "color": "0", "site": "0", "level": "8", "suit_id": "70"}
      },
      "suit": {
        "75": {"id": "75", "group_name": "Wolf", "icon": "wolf", "suit_group": "7", "suit_color": "5", "suit_num1": "5",
               "suit_show1": "Attack", "suit_para1": "68", "suit_num2": "6", "suit_num3": "7"},
        "70": {"id": "70", "group_name": "White wolf", "suit_group": "7", "suit_color": "0"}
      }})"));
  }
  void openList(const char* data) { fire("open_NewEquipListView", json(data)); }
  double height(const char* node) const { return player.find(node)->getContentSize().height; }
  // Counts the visible nodes of that name by trying #1, #2 and so on, and stops at the first that
  // isn't seen.
  std::size_t count(const char* name) const {
    std::size_t found = 0;
    while (player.sees(std::string(name) + "#" + std::to_string(found + 1))) ++found;
    return found;
  }
};

TEST_F(EquipCatalogueTest, APieceGrowsWithWhatItDoes) {
  openList(R"({"WeapType": 0})");
  // The knife has the higher level, 20 against 9, and still comes second.
  EXPECT_EQ(player.text("m_nameLabel"), "Blade") << "what is superior comes first";
  EXPECT_EQ(player.text("m_pSuperiorLabel"), "221029");
  // Seven lines fit into 240; the two more of the blade add 22 each, which makes 284.
  EXPECT_EQ(height("m_bgSprite1"), 284);
  EXPECT_EQ(player.text("m_Label3"), "+5.00%");
  EXPECT_EQ(player.text("m_Label3#2"), "-12.50");
  // The sixth line is the first of the unknown ones, after the five that are named.
  EXPECT_EQ(player.text("m_Label1#6"), "111655");
  EXPECT_EQ(player.text("m_Label3#9"), "+ ? ?");
  EXPECT_EQ(count("spr_Gold"), 5u) << "four of its materials are there, and one of the knife's";
  EXPECT_EQ(player.text("m_typeLabel"), "119020");

  Value(game.data["items"]["3"]).set("count", 3);
  // With three of the third material nothing is lacking any more, but the open list learns of it
  // only through this message.
  game.notifications.post("msg.tool.change");
  EXPECT_EQ(player.text("m_typeLabel"), "") << "the forge has taken something, or a pack has brought it";

  EXPECT_EQ(player.text("m_nameLabel#2"), "Knife");
  EXPECT_EQ(height("m_bgSprite1#2"), 240) << "seven lines have room";
  EXPECT_FALSE(player.sees("m_pSuperiorLabel#2"));
}

TEST_F(EquipCatalogueTest, ATapOnAPieceOpensItsForge) {
  // Without data no list opens, whereas an empty dictionary opens one without a filter.
  openList("null");
  EXPECT_EQ(game.popups.size(), 0u);
  openList("{}");
  const Point at = player.find("m_nameLabel")->convertToWorldSpace({});
  engine.touch(TouchPhase::Began, at);
  // The finger goes 11 points away and ends where it began, so comparing only the two ends would
  // take this for a tap.
  engine.touch(TouchPhase::Moved, at + Point{0, 11});
  engine.touch(TouchPhase::Ended, at);
  EXPECT_EQ(game.popups.size(), 1u) << "the finger has gone too far on its way";
  player.tap("Blade");
  EXPECT_EQ(player.front()->getName(), "forge of 1005");
}

TEST_F(EquipCatalogueTest, TheEntryLeadsToEachPlaceAndToSuits) {
  fire("open_NewEquipView");
  EXPECT_EQ(player.text("m_equip5Label"), "119019");
  player.tap("m_site3Btn");
  EXPECT_EQ(player.text("m_titleLabel"), "119012");
  // No piece has site 3, so the window opens with its title and an empty list.
  EXPECT_FALSE(player.sees("m_nameLabel"));
  game.popups.removeLast();
  player.tap("m_site6Btn");
  EXPECT_EQ(player.text("m_nameLabel"), "Wolf");
  // The suit's axe has level 8 and its ring 7; the level shown is that of the piece at site 0.
  EXPECT_EQ(player.text("m_lvLabel"), "102272(8)") << "of its weapon";
  EXPECT_EQ(player.text("m_effNumLabel1"), "+5%");
  player.tap("m_remouldSuitBtn");
  EXPECT_FALSE(player.sees("m_nameLabel"));
  player.tap("m_stoneBtn");
  EXPECT_TRUE(player.sees("m_composeBtn"));
}

TEST_F(EquipCatalogueTest, ASuitIsShownInEachQuality) {
  fire("open_NewSuitListView");
  player.tap("Wolf");
  // The suit's second step needs six pieces, as its suit_num2 says.
  EXPECT_EQ(player.text("m_effectLabel3"), "190002(6):");
  EXPECT_EQ(player.text("m_effNumLabelGold1"), "+5.00%");
  // The axe has site 0 and the ring 5.
  EXPECT_EQ(player.text("m_nameLabel"), "Axe") << "weapons come first";
  EXPECT_EQ(player.text("m_nameLabel#2"), "Ring");

  player.tap("m_colorBtn");
  EXPECT_EQ(posted("NEWEQUIP_COLOR_CLICKED"), json("[1]"));
  // Suits 75 and 70 share the group 7 and differ in colour; the button changes to the white one
  // and its pieces.
  EXPECT_EQ(player.text("m_nameLabel"), "White axe");
  EXPECT_TRUE(player.sees("Wolf")) << "the top stays as it is";
  // Suit 70 has no effects, so the text of the former quality must be cleared and not left
  // standing.
  EXPECT_EQ(player.text("m_effNumLabelGold1"), "");
  player.tap("m_colorBtn#3");
  // The group has no suit in that quality, so the pieces of the one before must disappear.
  EXPECT_FALSE(player.sees("White axe"));
}

}  // namespace
}  // namespace kingdom
