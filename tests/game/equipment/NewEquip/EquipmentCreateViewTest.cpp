/*
 * Drives the forging panel with a player's taps on a simulated game and checks the texts it shows
 * and the requests it sends. The fixture fills in layouts and game data; a test changes that data
 * where needed, opens the panel, taps, and reads labels or the arguments of a recorded call.
 * Changed items and equipment reach an open panel through a posted notification or when the screen
 * above it goes away. Stones lie in the shared EquipmentController, and the button for forging
 * leads to a drawing screen, where one more tap sends the request.
 */
#include "GameFixture.h"
#include "game/controller/EquipmentController.h"
#include "game/utility/gameConst.h"

namespace kingdom {
namespace {

/// The piece 1005 takes three of the iron 2000 to 2005, two drawings 9001 and equipment of level 4.
class EquipmentCreateViewTest : public GameTest {
 protected:
  EquipmentCreateViewTest() {
    // The lists need sizes to have room for their cells: six colour cells of 90 take 540 of the
    // bar's 600, and m_infoList with 540 by 170 holds two rows of six.
    layouts.configure(json(R"({
      "NewEquipMentCreateView": {"nodes": {
        "m_colorBarNode": {"at": [20, 760], "size": [600, 60]},
        "m_infoList": {"at": [50, 440], "size": [540, 170], "in": "m_selNode"},
        "m_degBg": {"at": [320, 560], "size": [540, 200], "in": "m_desNode"},
        "m_desListTableView": {"at": [50, 460], "size": [540, 200], "in": "m_desNode"}}},
      "NewEquipMentCreateColorCell": {"size": [90, 60]},
      "NewEquipMentCreateCell": {"size": [540, 40]},
      "NewEquipmentSelCell": {"size": [90, 85], "nodes": {"m_moreButton": {"at": [45, 15], "size": [80, 24]}}}})"));
    // The expected totals come from these numbers. The 20 in para and the 30 of effect 219 make
    // the time 3600 / 1.5 = 2400 seconds; the 10 in para and the 5 of effect 203 take 15 percent
    // off 1000, which leaves 850. Only equipment a has both the level 4 of costLv and no site.
    game.data = json(R"({
      "buildings": {"429000001": {"level": 3, "para": [20, 10]}},
      "effects": {"203": 5, "219": 30},
      "player": {"resourceInfo": {"lMoney": 900}},
      "cityLevel": 5,
      "equipments": {
        "1005": {"name": "Axe", "level": 9, "color": 5, "costLv": 4, "mateVec": [2005, 9001],
                 "mateMap": {"2005": 3, "9001": 2}, "cost": "4;1000", "time": 3600,
                 "showDias": {"1": "Power"}, "values": {"1": 7.5}},
        "1004": {"color": 4, "showDias": ["Power"], "values": [5]}},
      "rows": {"1005": {"ran_num": 4}},
      "groups": {"powerRandom": {"1": {"times": "1", "ran_1": "1000", "ran_2": "1250", "ran_3": "500"}}},
      "items": {"2000": {"type": 7, "count": 10}, "2005": {"type": 7, "count": 5, "color": 5},
                "9001": {"type": 7, "type2": 999, "count": 7}, "430001": {"type": 43, "count": 1}},
      "ownEquipment": {"a": {"equipId": "7", "level": 4}, "b": {"equipId": "7", "level": 4, "site": 1, "wearer": "0"},
                       "c": {"equipId": "7", "level": 4, "site": 6}, "d": {"equipId": "7", "level": 5}}})");
  }

  static bool open(int id = 1005) {
    return openPanel("game.equipment.NewEquip.EquipmentCreateView", {{"itemId", id}}) != nullptr;
  }
  // A name that is not found gives false as well, so a false result does not prove that the node
  // exists.
  bool shows(const char* name) const {
    const auto node = game.popups.top()->find(name);
    return node && node->isOnScreen();
  }
  /// The first of the panel comes after the six qualities.
  void choose(int candidate) { player.tap("m_touchNode#" + std::to_string(6 + candidate)); }
  void chooseEquipment() {
    player.tap("m_resEquipBG");
    choose(1);
  }
  std::string slots() const { return player.text("m_mateLabel1") + " " + player.text("m_mateLabel2"); }
  // Replaces the whole of buildQueues. The start is the present world time, so the bar has exactly
  // the given seconds to go.
  void addQueue(int itemId, int seconds) {
    const std::int64_t now = game.clocks.worldSeconds();
    game.data.set("buildQueues", {{"42001",
                                   {{"type", int{TYPE_FORGE}},
                                    {"key", std::to_string(itemId)},
                                    {"startTime", now},
                                    {"finishTime", now + seconds}}}});
  }
};

// The qualities of a piece differ in the last digit of the id: 1002 leads to the name, time and
// materials of 1005, whereas 3000 has no such entry and opens nothing. Without a building even
// 1005 stays closed.
TEST_F(EquipmentCreateViewTest, ShowsTheGoldenPieceOfAnyQuality) {
  ASSERT_TRUE(open(1002));
  EXPECT_EQ(player.text("m_nameLabel"), "Axe 102203 9");
  EXPECT_EQ(player.text("m_timeLabel"), "00:40:00");
  EXPECT_EQ(slots(), "3/3 2/2");
  EXPECT_TRUE(shows("m_errorLabel")) << "the equipment is missing";
  EXPECT_FALSE(shows("m_equipCrtBtn"));
  EXPECT_FALSE(open(3000));
  game.data.set("buildings", {});
  EXPECT_FALSE(open());
}

TEST_F(EquipmentCreateViewTest, WhatThePlayerChoosesIsDrawn) {
  open();
  player.tap("m_resEquipBG");
  EXPECT_EQ(player.text("m_selTitleLabel"), "119072(4, 9)");
  // The second candidate is b. Its wearer "0" is the id of a hero and not the lack of one, so a
  // yes leads to that hero's screen and the slot stays empty.
  choose(2);
  ASSERT_EQ(game.dialogs.size(), 1u) << "a hero wears it";
  game.dialogs.answer(true);
  EXPECT_EQ(asked("LuaController", "openPopViewInLua"),
            json(R"([{"name": "EquipNewUseView", "site": "1", "fromView": "1", "heroId": "0"}])"));
  EXPECT_FALSE(shows("m_equipCrtBtn"));
  choose(1);
  EXPECT_FALSE(shows("m_selNode"));
  // Both lists have one entry for each slot. The first holds the iron 2005 and the number of
  // drawings, 2; the second holds -1 where a slot takes no drawings and otherwise the number it
  // needs.
  EXPECT_EQ(asked("EquipmentController", "NewMakeEquipmentPro"), json(R"(["a", "a", [2005, 2], [-1, 2], "0", true])"));
  EXPECT_EQ(player.text("m_costLabel"), "/850");

  // The panel had filled in the golden 2005 by itself; the first candidate is the plain 2000. For
  // drawings a number is typed, and one of the two is enough to forge.
  player.tap("m_mate1BG");
  choose(1);
  player.tap("m_mate2BG");
  choose(1);
  player.type("m_editNode", "1");
  player.tap("m_useBtn");
  EXPECT_EQ(slots(), "3/3 1/2");
  player.tap("m_equipCrtBtn");
  // Press and lift fall together, hence the 0 drawn milliseconds at the end of the request. The
  // null before it means that no stone is set.
  player.tapAt({320, 400});
  EXPECT_EQ(asked("EquipmentController", "startCreateEquipment"),
            json(R"(["a", "1005", ["2000", "1", "0", "0"], 0, 1, null, 0])"));
}

TEST_F(EquipmentCreateViewTest, WhatAHeroPutsOnMeanwhileIsNotUsedUp) {
  open();
  chooseEquipment();
  EXPECT_TRUE(shows("m_equipCrtBtn"));
  // A Value made from an entry still refers to it, so setting a key on this temporary changes
  // game.data itself.
  Value(game.data["ownEquipment"]["a"]).set("wearer", "53501");
  game.notifications.post("equip.puton.msg");
  EXPECT_FALSE(shows("m_equipCrtBtn"));
}

TEST_F(EquipmentCreateViewTest, NothingIsDrawnWithoutTheMoney) {
  // One less than the 850 asked for: the number turns red and the button opens no second popup.
  game.data.set("player", json(R"({"resourceInfo": {"lMoney": 849}})"));
  open();
  chooseEquipment();
  EXPECT_EQ(player.find("m_resNumLabel")->getColor(), colors::red);
  player.tap("m_equipCrtBtn");
  EXPECT_EQ(game.popups.size(), 1u);

  game.popups.removeAll();
  // An empty cost asks for no money, so with the same 849 the drawing screen opens as the second
  // popup.
  Value(game.data["equipments"]["1005"]).set("cost", "");
  open();
  chooseEquipment();
  EXPECT_FALSE(shows("m_costNode")) << "this one is free";
  player.tap("m_equipCrtBtn");
  EXPECT_EQ(game.popups.size(), 2u);
}

TEST_F(EquipmentCreateViewTest, AReformUsesUpOneOfCertainPieces) {
  game.data.set("rows", json(R"({"1005": {"reform": "1", "cotyledons": "8;7"}, "8": {"name": "Old axe"}})"));
  // This one is of level 1, not of the 4 in costLv, so it is offered because of its equipId 8
  // alone.
  Value(game.data["ownEquipment"]).set("e", {{"equipId", "8"}, {"level", 1}});
  open();
  player.tap("m_resEquipBG");
  EXPECT_EQ(player.text("m_selTitleLabel"), "169614(Old axe)");
  choose(1);
  EXPECT_EQ(asked("EquipmentController", "NewMakeEquipmentPro")[0], Value("e"));
}

TEST_F(EquipmentCreateViewTest, AMaterialThatIsShortLeadsToItsSource) {
  // One golden and two plain pieces would add up to the three needed, but a slot does not mix
  // qualities and stays empty.
  Value(game.data["items"]["2005"]).set("count", 1);
  Value(game.data["items"]["2000"]).set("count", 2);
  open();
  EXPECT_EQ(slots(), "0/3 2/2");
  player.tap("m_mate1BG");
  EXPECT_EQ(player.text("m_numLabel#8"), "1");
  EXPECT_EQ(player.find("m_numLabel#8")->getColor(), colors::red);
  // A candidate that is short does not enter the slot; the panel stays open and offers
  // m_moreButton for it.
  choose(2);
  EXPECT_EQ(slots(), "0/3 2/2");
  EXPECT_EQ(player.text("m_moreButton"), "164950");
  Value(game.data["items"]["2005"]).set("count", 5);
  game.notifications.post("msg.tool.change");
  choose(2);
  EXPECT_EQ(slots(), "3/3 2/2") << "enough has come from there";
}

TEST_F(EquipmentCreateViewTest, MaterialsComeAndGoWhileNoSlotIsOpen) {
  Value(game.data["items"]["2005"]).set("count", 1);
  Value(game.data["items"]["2000"]).set("count", 2);
  open();
  EXPECT_EQ(slots(), "0/3 2/2");
  // An empty slot is not filled by what arrives later, since the player has to choose. A filled
  // one is emptied as a whole when its number is no longer owned: the single drawing left is not
  // kept.
  Value(game.data["items"]["2005"]).set("count", 5);
  Value(game.data["items"]["9001"]).set("count", 1);
  game.notifications.post("msg.tool.change");
  EXPECT_EQ(slots(), "0/3 0/2") << "the drawings are gone";
  player.tap("m_mate1BG");
  choose(2);
  EXPECT_EQ(slots(), "3/3 0/2") << "and there is enough iron";
}

TEST_F(EquipmentCreateViewTest, TheRateMultipliesTheMaterials) {
  open();
  // Iron fills a slot completely or not at all, so 15 fail with 10 and 5 at hand. Drawings need at
  // least one for each piece: 7 will do for five pieces but not for ten.
  const char* cycle[] = {"2x 6/6 4/4", "5x 0/15 7/10", "10x 0/30 0/20", "1x 3/3 2/2"};
  for (const char* expected : cycle) {
    player.tap("m_multTouchSprite");
    EXPECT_EQ(player.text("m_doubleLabel") + " " + slots(), expected);
  }
  game.popups.removeAll();
  // With universal set, the rate does not leave 1x.
  Value(game.data["rows"]["1005"]).set("universal", "1");
  open();
  player.tap("m_multTouchSprite");
  EXPECT_EQ(player.text("m_doubleLabel"), "1x");
}

TEST_F(EquipmentCreateViewTest, TheLikeliestQualityTellsItsAttributes) {
  open();
  // Without equipment in its slot no quality has a chance yet, even though the materials are
  // there.
  EXPECT_EQ(player.text("m_numLabel#6"), "0.00%");
  chooseEquipment();
  EXPECT_EQ(player.text("m_numLabel#6"), "100.00%");
  EXPECT_EQ(player.text("m_Label1") + player.text("m_Label2"), "Power +7.50%");
  // The ran values are hundredths of a percent: 1250 reads as 12.5%.
  for (const char* chance : {"221003(10%)", "221003(12.5%)", "221003(5%)"}) EXPECT_TRUE(player.find(chance)) << chance;
  // The fifth quality is 1004, whose showDias and values are lists, while 1005 has tables with the
  // key "1". Both forms must be readable.
  player.tap("m_touchNode#5");
  EXPECT_EQ(player.text("m_Label2"), " +5.00%");
  player.tap("m_timeLabel");
  EXPECT_FALSE(shows("m_desNode"));
}

TEST_F(EquipmentCreateViewTest, TheForgeTakesWhatWasChosen) {
  EquipmentController& forge = EquipmentController::getInstance();
  open();
  chooseEquipment();
  forge.stones.put(100, "430001");
  // The stone is put in from outside the panel, which learns of it by this message.
  CCSafeNotificationCenter::postNotification("msg_suit_stone_put_on");
  player.tap("m_equipCrtBtn");
  EXPECT_EQ(forge.stones.at(100), "") << "while the screen is covered";
  player.tapAt({320, 400});
  EXPECT_EQ(asked("EquipmentController", "startCreateEquipment")[5], Value(430001));
  player.tick(5);
  EXPECT_EQ(player.text("m_btnMsgLabel"), "104903");
  EXPECT_EQ(player.text("m_inBtnGoldNum"), "60");
  // Neither button may open anything while the forge is at work.
  player.tap("m_equipCrtBtn");
  player.tap("m_resEquipBG");
  EXPECT_FALSE(shows("m_selNode"));
  EXPECT_EQ(game.popups.size(), 1u) << "one forge at a time";

  // Together with the 5 seconds before, this is well past the 2400 that the piece takes.
  player.tick(3600);
  EXPECT_FALSE(shows("m_barNode"));
  EXPECT_TRUE(shows("m_errorLabel")) << "the equipment is used up";
  EXPECT_EQ(slots(), "3/3 2/2");
  EXPECT_EQ(forge.stones.at(100), "") << "and so is the stone";
}

TEST_F(EquipmentCreateViewTest, OnlyAForgeOfTheSameGroupIsFollowed) {
  addQueue(1002, 90);
  // m_curCreateCost keeps what went into the running forge, from which a newly opened panel can
  // draw the slots.
  game.data.set("equipmentController", {{"m_curCreateCost", "used"}});
  open();
  EXPECT_EQ(player.text("m_barLabel"), "00:01:30");
  EXPECT_TRUE(shows("m_mateSpr1")) << "what was put in is in the forge";
  player.tick(91);
  EXPECT_EQ(slots(), "3/3 2/2");

  addQueue(1002, 90);
  game.popups.removeAll();
  open();
  EXPECT_TRUE(shows("m_barNode"));
  // 1012 differs from 1005 in more than the last digit, so it belongs to another group.
  addQueue(1012, 90);
  player.tick(1);
  EXPECT_FALSE(shows("m_barNode")) << "the forge has gone on to another piece";
  game.popups.removeAll();
  open();
  EXPECT_FALSE(shows("m_barNode"));
}

TEST_F(EquipmentCreateViewTest, TheChoiceOutlastsAnotherScreen) {
  open();
  chooseEquipment();
  EquipmentController::getInstance().stones.put(100, "430001");
  CCSafeNotificationCenter::postNotification("msg_suit_stone_put_on");
  player.tap("m_mate1BG");
  choose(1);
  // The drawing screen covers the panel; the changes below are made without a message, so they
  // must be noticed when the panel comes back to the top.
  openPanel("game.equipment.NewEquip.NewEquipDrawView", Value::dictionary());
  Value(game.data["items"]["9001"]).set("count", 1);
  Value(game.data["ownEquipment"]["a"]).set("wearer", "0");
  game.popups.removeLast();
  EXPECT_EQ(slots(), "3/3 0/2") << "the drawings went elsewhere";
  EXPECT_TRUE(player.find("m_resEIconNode")->getChildren().empty()) << "a hero wears the equipment by now";
  EXPECT_EQ(EquipmentController::getInstance().stones.at(100), "430001");
  player.tap("m_mate1BG");
  EXPECT_EQ(player.text("m_numLabel#7"), "7") << "three of the ten lie in the slot";
}

}  // namespace
}  // namespace kingdom
