/*
 * Edits one wearer's part of a preset on the pages for equipment, talents and titles, as a player
 * would by tapping. Changes stay in the view until they are saved; leaving a page with unsaved
 * ones asks first, and a refused save makes them unsaved again. The checks read the last save
 * request, where a change to one wearer can bring in another's entry too. The fixture places the
 * parts of each layout so that taps can reach them.
 */
#include "PresetFixture.h"

namespace kingdom {
namespace {

class QuickEquipmentDetailViewTest : public PresetTest {
 protected:
  QuickEquipmentDetailViewTest() {
    place("QuickEquipmentDetailView", "m_pageNode", {0, 60}, {640, 900});
    double x = 60;
    // The first button lands at x 170, the next at 280 and 390. Each is 100 wide, so they don't
    // overlap and a tap meets the right one.
    for (const char* button : {"m_resetBtn", "m_saveBtn", "m_backBtn"})
      place("QuickEquipmentDetailView", button, {x += 110, 20}, {100, 40});
    for (const char* tab : {"m_tabBtn1", "m_tabBtn2", "m_tabBtn3"})
      place("QuickEquipmentDetailView", tab, {0, 810}, {10, 40});
    for (const char* page :
         {"QuickEquipmentEquipView", "QuickEquipmentDetailTalentView", "QuickEquipmentDetailKnightView"})
      layouts[page].size = Size{640, 700};
    place("QuickEquipmentEquipView", "m_equipContentNode", {0, 500}, {640, 200});
    place("QuickEquipmentEquipView", "m_btnTakeOff", {500, 520}, {100, 40});
    layouts["HeroEquipCell"].places["m_nameLabel"].parent = "m_equipNode";
    place("QuickEquipmentDetailTalentView", "m_container", {0, 0}, {640, 600});
    layouts["HeroTalentCellLua"].size = Size{164, 233};
    place("QuickEquipmentDetailKnightView", "m_infoListNode", {0, 0}, {640, 500});
    for (const char* part : {"m_desContenNode", "m_desNameTxt", "m_desBg"})
      layouts["QuickEquipmentDetailKnightView"].places[part].parent = "m_descNode";
    place("KnightBigCell_lua", "m_listNode", {0, 0}, {0, 0});
    layouts["KnightBigCell_lua"].size = Size{640, 74};
    place("KnightBigCell_lua", "m_myTouchNode", {0, 0}, {640, 74});
    layouts["QuickEquipmentDetailKnightCell"].size = Size{640, 210};
    place("QuickEquipmentDetailKnightCell", "m_titleLabel", {300, 150}, {});
    place("QuickEquipmentDetailKnightCell", "m_putBtn", {550, 30}, {100, 40});
    game.data.set("knightRanks", json(R"({"1": "Squire", "2": "Knight"})"));
    game.data.set("items", json(R"({"81": {"count": 1, "para4": "S"}, "82": {"count": 0}})"));
    // The titles differ in what allows them to be worn. Type 1 has to be built and all its
    // materials in stock: Guard needs item 81, of which there is one, while Poor also needs 82, of
    // which there is none, and Young is not built. Type 2 only has to be unlocked, so Stone is
    // offered without its material and Raw is not. Timed, of type 3, is left out even with both
    // flags set.
    game.data.set("knightTitles", json(R"({
      "11": {"name": "Guard", "rank": 1, "type": 1, "built": true, "mateVec": [81], "showDias": ["Attack", "Speed", ""],
             "values": [5, 3.5], "signs": ["+", "-"], "units": ["%", ""]},
      "12": {"name": "Poor", "rank": 1, "type": 1, "built": true, "mateVec": [81, 82]},
      "13": {"name": "Young", "rank": 1, "type": 1, "mateVec": []},
      "21": {"name": "Stone", "rank": 2, "type": 2, "unlocked": true, "mateVec": [82]},
      "22": {"name": "Raw", "rank": 2, "type": 2, "mateVec": []},
      "23": {"name": "Timed", "rank": 2, "type": 3, "built": true, "unlocked": true, "mateVec": []}})"));
  }

  // Opens the editor on top of the presets, for the first one in the list.
  void edit(const char* wearer, const char* entries) {
    openPresets(entries);
    openPanel("game.QuickEquipment.QuickEquipmentDetailView", {{"preset", 1}, {"wearer", wearer}});
  }
};

// The lord wears the axe within this preset, so giving it to Wulf takes it from the lord. That
// needs a yes, and the question names the lord by text 169702.
TEST_F(QuickEquipmentDetailViewTest, WhatOthersWearThereIsTakenWithConsent) {
  edit("53501", R"([[{"id": "lord", "equip": "axe"}, {"id": "53501", "equip": "bow"}]])");
  EXPECT_FALSE(player.sees("m_tabBtn3"));
  EXPECT_FALSE(player.isEnabled("m_saveBtn"));
  EXPECT_EQ(player.text("txt_equipContentTitle"), "Bow");
  player.tap("m_putOnBtn");
  EXPECT_EQ(question(), "169703(169702)");
  game.dialogs.answer(false);
  // A no must leave the bow on and nothing to save.
  EXPECT_FALSE(player.isEnabled("m_saveBtn"));
  player.tap("m_putOnBtn");
  game.dialogs.answer(true);
  EXPECT_EQ(player.text("txt_equipContentTitle"), "Axe");

  player.tap("m_tabBtn2");
  EXPECT_EQ(question(), "9401044");
  // A yes here throws away the unsaved axe before the page changes, so the first page shows the
  // bow again.
  game.dialogs.answer(true);
  EXPECT_EQ(player.text("m_expTxt"), "105031:5");
  player.tap("m_tabBtn1");
  EXPECT_EQ(player.text("txt_equipContentTitle"), "Bow") << "it was not saved";

  player.tap("m_putOnBtn");
  game.dialogs.answer(true);
  player.tap("m_saveBtn");
  // Moving a piece changes two entries, and both have to be in the same save. Otherwise the server
  // would have the axe on both.
  EXPECT_EQ(saved("53501")["equip"], "axe");
  EXPECT_EQ(saved("lord")["equip"], "");
  // While the save is under way there is nothing new to save.
  EXPECT_FALSE(player.isEnabled("m_saveBtn"));
  refuse("useronkey.save", "E1");
  EXPECT_TRUE(player.isEnabled("m_saveBtn")) << "the player can try again";
  player.tap("m_saveBtn");
  reply("useronkey.save");
  player.tap("m_backBtn");
  EXPECT_EQ(question(), "");
  // Only the editor has closed; the list of presets beneath it stays.
  EXPECT_EQ(game.popups.size(), 1u);
}

TEST_F(QuickEquipmentDetailViewTest, TheLordHasARowMore) {
  edit("lord", R"([[{"id": "lord", "equip": "axe"}]])");
  EXPECT_TRUE(player.sees("m_equip7"));
  // Kept for the end of the test, where the same list is measured for Wulf.
  const double height = player.find("m_equipListNode")->getContentSize().height;
  player.tap("m_btnTakeOff");
  EXPECT_FALSE(player.sees("m_btnTakeOff"));

  // Another panel covers the editor and goes away again, which makes the editor refresh its
  // pieces. The refresh must pick up the new blade without falling back to the saved equipment.
  openPanel("game.QuickEquipment.QuickEquipmentMainView");
  Value(game.data["ownEquipment"]).set("new", json(R"({"name": "New blade", "site": 0, "level": 1})"));
  game.popups.removeLast();
  EXPECT_TRUE(player.sees("New blade")) << "the player comes back from the forge";
  EXPECT_FALSE(player.sees("m_btnTakeOff")) << "and has still taken off the axe";
  player.tap("m_resetBtn");
  player.tap("m_saveBtn");
  EXPECT_EQ(saved("lord"), json(R"({"id": "lord", "equip": ""})"));
  EXPECT_EQ(saved("53501"), json(R"({"id": "53501", "equip": ""})")) << "who had nothing there yet has it now";
  reply("useronkey.save");

  openPanel("game.QuickEquipment.QuickEquipmentDetailView", {{"preset", 1}, {"wearer", "53501"}});
  EXPECT_FALSE(player.sees("m_equip7"));
  // Wulf lacks the lord's extra row, so its 120 go to the list of pieces.
  EXPECT_EQ(player.find("m_equipListNode")->getContentSize().height, height + 120);
}

TEST_F(QuickEquipmentDetailViewTest, TalentsAreRaisedWithTheLordsOwnPoints) {
  // The entry with id 9 belongs to no group of the fixture. It is there to show what a save does
  // with talents that the page doesn't display.
  edit("lord",
       R"json([[{"id": "lord", "skill": "[{\"id\": \"50000\", \"600\": 2}, {\"id\": \"9\", \"1\": 1}]"}]])json");
  player.tap("m_tabBtn2");
  EXPECT_EQ(player.text("m_expTxt"), "105031:4") << "five by his level, and one more";
  EXPECT_EQ(player.text("m_tabValue1"), "2");
  // The label reads level over maximum. One raise brings 600 to its limit of 3, and the button for
  // more goes away.
  player.tap("2/3");
  player.tap("m_raiseBtn");
  EXPECT_FALSE(player.sees("m_raiseBtn"));
  game.popups.removeLast();
  player.tap("0/1");
  player.tap("m_raiseBtn");
  game.popups.removeLast();
  // Of six points, three are in 600 and one in 601, which leaves 2.
  EXPECT_EQ(player.text("m_expTxt"), "105031:2");
  player.tap("m_saveBtn");
  // The entry with id 9 is carried along untouched. Within an entry the keys are in the order of
  // their text, so the id comes last.
  EXPECT_EQ(saved("lord")["skill"], R"([{"600":3,"601":1,"id":"50000"},{"1":1,"id":"9"}])");
  reply("useronkey.save");

  player.tap("m_resetBtn");
  EXPECT_EQ(player.text("m_tabValue1"), "0");
  player.tap("m_saveBtn");
  // A reset clears more than the page shows: the entry with id 9 is gone, and the lord's own group
  // stays with no levels.
  EXPECT_EQ(saved("lord")["skill"], R"([{"id":"50000"}])");
}

TEST_F(QuickEquipmentDetailViewTest, TitlesThatCanBeWornAreChosenByRank) {
  edit("lord", R"([[{"id": "lord", "knight": "21"}]])");
  player.tap("m_tabBtn3");
  EXPECT_TRUE(player.sees("Knight:Stone"));
  player.tap("Squire");
  EXPECT_TRUE(player.sees("Guard"));
  EXPECT_FALSE(player.sees("Poor"));
  EXPECT_FALSE(player.sees("Young"));

  // The description is tied to the finger: it shows from the press on and vanishes on release, so
  // the touch is sent in two halves instead of as a tap.
  const Point at = player.find("Guard")->convertToWorldSpace({});
  engine.touch(TouchPhase::Began, at);
  EXPECT_EQ(player.text("m_desNameTxt"), "Guard");
  // A value with a percent sign gets two decimals, so 5 reads +5.00%; one without a unit stays as
  // it is. The sign comes from the title's data, not from the number.
  EXPECT_TRUE(player.sees("+5.00%"));
  EXPECT_TRUE(player.sees("-3.5"));
  engine.touch(TouchPhase::Ended, at);
  EXPECT_FALSE(player.sees("m_desNameTxt"));

  player.tap("m_putBtn");
  EXPECT_TRUE(player.sees("Squire:Guard"));
  player.tap("Knight");
  EXPECT_FALSE(player.sees("Guard")) << "one rank at a time";
  EXPECT_TRUE(player.sees("Stone"));
  EXPECT_FALSE(player.sees("Raw"));
  EXPECT_FALSE(player.sees("Timed"));
  player.tap("m_saveBtn");
  EXPECT_EQ(saved("lord")["knight"], "11");
  refuse("useronkey.save", "E1");
  player.tap("m_backBtn");
  EXPECT_EQ(question(), "9401044") << "it is unsaved again";
  // A no keeps the editor open with its changes, so the reset below still has a view to act on.
  game.dialogs.answer(false);
  player.tap("m_resetBtn");
  EXPECT_TRUE(player.sees("160478"));
  player.tap("m_saveBtn");
  // No title is saved as "0", not as an empty text or a missing key.
  EXPECT_EQ(saved("lord")["knight"], "0");
}

}  // namespace
}  // namespace kingdom
