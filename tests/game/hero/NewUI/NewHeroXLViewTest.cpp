/*
 * Plays through the refining panel: free and paid refinings, ten at once, changing kinds, locking
 * attributes and taking a result back. open() logs in, sets the number of free refinings, puts
 * attributes into the hero model and only then opens the panel, so the first drawing already has
 * its data. The tests alternate taps with replies or refusals and compare questions, hints and the
 * commands sent so far, which sent() lists in order.
 */
#include "../HeroFixture.h"
#include "screen/game.h"

namespace kingdom {
namespace {

// Shaped like a server reply, so it serves both as the state before the panel opens and as an
// answer to a command.
constexpr const char* list = R"({"infoDic": {"id": 53501}, "refinepropertylist": [
    {"id": 1, "value": 5, "maxvalue": 20}, {"id": 2, "value": 3, "maxvalue": 10}]})";

/// Wulf has two attributes, and the player 10 fragments.
class NewHeroXLViewTest : public HeroTest {
 protected:
  NewHeroXLViewTest() {
    // A refining costs refine_card fragments for each attribute that can grow: with two of them 2
    // * 2 = 4, and ten times over 40. Changing kinds costs gold by the number of loose attributes,
    // 10 for one and 40 for two.
    Value(game.data["groups"]["general_base"]["53501"])
        .set("need_pieces", "71;10")
        .set("refine_num", "1;1|2;1|3;1")
        .set("refine_card", "2")
        .set("refine_effect", "1;10|2;40")
        .set("unlock_level", "1;1|2;5|3;5");
    game.data.set("items", json(R"({"71": {"count": 10}})"));
    auto& row = layouts["HeroPropertyCellForLua"];
    row.size = Size{640, 100};
    // The text hangs under the node that is shown when a row can be opened, so finding the text
    // tells whether the node is visible.
    row.places["txt_canActive1"].parent = "node_lockCanActive";
    row.places["spr_touchLockOpen"] = {.position = Point{540, 20}, .size = Size{60, 60}};
    for (const char* list : {"node_XL_List1", "node_XL_List2"})
      layouts["HeroPropertyLayerXLForLua"].places[list].parent = "node_SX";
    place("HeroXLTips", "node_checkTips", {0, 700}, {50, 50});
    Value(game.data["switches"]).set("general_sale", true).set("hero_get", false);
  }
  void open(int free, const char* refining = list) {
    logIn(R"({"generallist": [{"id": 53501, "level": 5, "state": 1}]})");
    fire("on_init_data", {{"dataConfig", {{"general_random_effect", {{"k4", free}}}}}});
    // The hero has to exist from the login before its attributes can be read in.
    heroes().readRefining("53501", json(refining));
    openPanel("game.hero.NewUI.NewHeroXLView", {{"heroId", "53501"}});
  }
};

TEST_F(NewHeroXLViewTest, AFreeRefiningIsFollowedByAPaidOneThatAsksFirst) {
  open(1);
  EXPECT_EQ(player.text("txt_btnGoldNum"), "103672");
  player.tap("btn_XLSX");
  player.tap("btn_XLSX");
  // Both taps come before an answer, and the second must not start a paid refining.
  EXPECT_EQ(sent(), "newgeneral.refinevalue") << "once until the server has answered";
  reply("newgeneral.refinevalue", json(list));
  EXPECT_EQ(player.text("txt_btnGoldNum"), "4");
  player.tap("btn_XLSX");
  EXPECT_EQ(question(), "169812(2, 4, )");
  game.dialogs.answer(true);
  EXPECT_EQ(sent(), "newgeneral.refinevalue newgeneral.refinevalue");
}

TEST_F(NewHeroXLViewTest, AFreeRefiningIsOfferedOnceWhateverBecomesOfItsAnswer) {
  open(1);
  player.tap("btn_XLSX");
  refuse("newgeneral.refinevalue", "E1");
  // The refusal gives the free refining back, so it is on offer again.
  EXPECT_EQ(player.text("txt_btnGoldNum"), "103672");
  player.tap("btn_XLSX");
  // The count drops when the command is sent, not when it is answered. Otherwise another hero
  // could use the same free refining while this one waits.
  EXPECT_EQ(heroes().freeRefines(), 0) << "other heroes have none meanwhile";
  // The label changes from free to the price of 4 with the next tick.
  player.tick(16);
  EXPECT_EQ(player.text("txt_btnGoldNum"), "4");
  player.tap("btn_XLSX");
  EXPECT_EQ(question(), "169812(2, 4, )");
}

TEST_F(NewHeroXLViewTest, ASecondTapOnTheLastFreeRefiningSeeksNoFragments) {
  game.data.set("items", json(R"({"71": {"count": 0}})"));
  open(1);
  player.tap("btn_XLSX");
  // The free refining is already spent here and there are no fragments, yet the tap must not open
  // the popup that sells them. The one popup is the panel.
  player.tap("btn_XLSX");
  EXPECT_EQ(game.popups.size(), 1u);
}

TEST_F(NewHeroXLViewTest, ARefusalAfterMidnightGivesTheNewDayNoMore) {
  open(1);
  player.tap("btn_XLSX");
  // This is 100000 seconds after the start, more than the 86400 of a day, so the free refinings
  // have been renewed. Giving back yesterday's one as well would make 2.
  game.clocks.set(1700100000);
  refuse("newgeneral.refinevalue", "E1");
  EXPECT_EQ(heroes().freeRefines(), 1);
}

TEST_F(NewHeroXLViewTest, WhatHasGrownIsOfferedBackOnceBeforeTheNextRefining) {
  // A growvalue of 1 marks the hero as improved, which makes the first tap open a reminder instead
  // of sending anything.
  open(0, R"({"refinepropertylist": [{"id": 1, "value": 5, "maxvalue": 20}], "growvalue": 1})");
  player.tap("btn_XLSX");
  EXPECT_EQ(sent(), "");
  // Ticking this box silences the reminder for the day. The reply below sets growvalue again, so
  // without the tick the next tap would be held up once more.
  player.tap("node_checkTips");
  player.tap("m_okBtn");
  EXPECT_EQ(sent(), "newgeneral.refinerollback");
  reply("newgeneral.refinerollback", json(R"({"infoDic": {"id": 53501}, "growvalue": 1})"));
  player.tap("btn_XLSX");
  EXPECT_EQ(sent(), "newgeneral.refinerollback newgeneral.refinevalue") << "silent for a day";
}

TEST_F(NewHeroXLViewTest, ItemsThatComeLeaveTheRowsAlone) {
  // The third row needs 2 items of the kind 72 and its level is already reached, so only the items
  // are missing.
  Value(game.data["groups"]["general_base"]["53501"]).set("goods_id", "72").set("unlock_goods_num", "1;1|2;1|3;2");
  open(0);
  const auto row = player.find("spr_touchLockOpen");
  EXPECT_THROW(player.find("txt_canActive1"), Error);
  game.data.set("items", json(R"({"71": {"count": 99}, "72": {"count": 2}})"));
  game.notifications.post("msg.tool.change");
  EXPECT_TRUE(player.find("99"));
  // The same node must survive, which shows that the rows are updated in place and not built
  // again.
  EXPECT_EQ(player.find("spr_touchLockOpen"), row);
  EXPECT_TRUE(player.find("txt_canActive1")) << "the third can be opened now";
  Value(game.data["items"]["71"]).set("count", 109);
  game.notifications.post("hero_fregment_refresh");
  EXPECT_TRUE(player.find("109")) << "bought in a shop that has closed since";
}

TEST_F(NewHeroXLViewTest, NothingIsRefinedAfterTheLogOut) {
  open(1, R"({"refinepropertylist": [{"id": 1, "value": 5, "maxvalue": 20}], "growvalue": 1})");
  // The panel stays open after this event, and its button must do nothing although a free refining
  // is left.
  fire("purge_controller");
  player.tap("btn_XLSX");
  EXPECT_EQ(sent(), "");
}

TEST_F(NewHeroXLViewTest, TenRefiningsAskOnceADay) {
  game.data.set("player",
                json(R"({"uid": "7", "gold": 100, "tomorrow_time": 1800000000, "statusMap": {"509047": 1}})"));
  Value(game.data["switches"]).set("general_random_effect_10times", true);
  open(0, R"({"refinepropertylist": [{"id": 1, "value": 5, "maxvalue": 20}]})");
  // Ten refinings of one attribute cost 2 * 1 * 10 = 20 fragments, and the player holds 10.
  player.tap("btn_XLSX_10");
  EXPECT_EQ(game.popups.size(), 2u) << "where to get the ten that are missing";
  closeTopPopup();
  game.data.set("items", json(R"({"71": {"count": 20}})"));
  game.notifications.post("msg.tool.change");
  EXPECT_TRUE(player.find("20"));
  player.tap("btn_XLSX_10");
  EXPECT_EQ(question(), "9400934(20)");
  // Even a refusal counts as having been asked, so the next tap sends the batch without a
  // question.
  game.dialogs.answer(false);
  player.tap("btn_XLSX_10");
  EXPECT_EQ(lastSent(), json(R"({"id": 53501, "batch": 10})"));
}

TEST_F(NewHeroXLViewTest, TenRefiningsThatBecomeDearerAreAskedAnew) {
  game.data.set("player",
                json(R"({"uid": "7", "gold": 100, "tomorrow_time": 1800000000, "statusMap": {"509047": 1}})"));
  Value(game.data["switches"]).set("general_random_effect_10times", true);
  Value(game.data["items"]["71"]).set("count", 100);
  open(0, R"({"refinepropertylist": [{"id": 1, "value": 5, "maxvalue": 20}]})");
  player.tap("btn_XLCT");
  player.tick(16);
  player.tap("btn_XLSX_10");
  EXPECT_EQ(question(), "9400934(20)");
  // The reply arrives while the question is open and brings a second attribute, which raises the
  // price from 20 to 40. A yes to the old price must not pay the new one, so the question comes
  // again and no batch is sent.
  reply("newgeneral.refinetype", json(list));
  game.dialogs.answer(true);
  EXPECT_EQ(question(), "9400934(40)");
  EXPECT_EQ(sent(), "newgeneral.refinetype");
}

TEST_F(NewHeroXLViewTest, OtherKindsAskWhatIsUnusual) {
  open(0, R"({"refinepropertylist": [{"id": 1, "value": 5, "maxvalue": 20}, {"id": 1, "value": 3, "maxvalue": 10}]})");
  player.tap("btn_XLCT");
  EXPECT_EQ(question(), "169813") << "one kind twice";
  game.dialogs.answer(true);
  EXPECT_EQ(sent(), "newgeneral.refinetype");
  // One attribute is left after this reply, so the price falls from 40 to 10 gold.
  reply("newgeneral.refinetype", json(R"({"infoDic": {"id": 53501}, "gold": 60,
      "refinepropertylist": [{"id": 1, "value": 5, "maxvalue": 20}]})"));
  player.tap("btn_XLCT");
  EXPECT_EQ(question(), "169811(0, 10)") << "another price";
}

TEST_F(NewHeroXLViewTest, OneAttributeStaysUnlocked) {
  open(0);
  // The index in the command counts from 1, like the rows.
  player.tap("spr_touchLockOpen#2");
  EXPECT_EQ(lastSent(), json(R"({"id": 53501, "index": 2, "lock": 1})"));
  reply("newgeneral.refinelock", json(R"({"infoDic": {"id": 53501}, "refinepropertylist": [
      {"id": 1, "value": 5, "maxvalue": 20}, {"id": 2, "value": 3, "maxvalue": 10, "lock": true}]})"));
  // The second attribute is locked by now, and locking the first would leave nothing to refine.
  player.tap("spr_touchLockOpen");
  EXPECT_EQ(game.hints, std::vector<std::string>{"169800"});
}

TEST_F(NewHeroXLViewTest, RowsStayUnderTheFingerWhenTheServerAnswers) {
  // The list is only as high as one row, so the second can be tapped only after scrolling by 100.
  // An answer that reset the scrolling would move the row away from its old place.
  place("HeroPropertyLayerXLForLua", "m_infoList", {0, 200}, {640, 100});
  open(0);
  const auto row = [this] { return player.find("spr_touchLockOpen#2")->convertToWorldSpace({}); };
  player.drag("m_infoList", {0, 100});
  player.tick(1);
  const Point before = row();
  player.tap("spr_touchLockOpen#2");
  reply("newgeneral.refinelock", json(list));
  EXPECT_EQ(row(), before);
}

TEST_F(NewHeroXLViewTest, LocksInQuickSuccessionAreAllSet) {
  open(0, R"({"refinepropertylist": [{"id": 1, "value": 5, "maxvalue": 20}, {"id": 2, "value": 3, "maxvalue": 10},
                                     {"id": 3, "value": 3, "maxvalue": 10}]})");
  player.tap("spr_touchLockOpen#1");
  player.tap("spr_touchLockOpen#2");
  // The first two locks count at once, although one is unanswered and the other is not even sent.
  // If the rule looked at confirmed locks only, all three could be locked.
  player.tap("spr_touchLockOpen#3");
  EXPECT_EQ(game.hints, std::vector<std::string>{"169800"}) << "one has to stay free";
  player.tap("btn_XLCT");
  // The first answer releases the second lock, not the change of kinds that was tapped later. Sent
  // too early, that change could replace an attribute the player meant to keep.
  reply("newgeneral.refinelock", json(R"({"infoDic": {"id": 53501}})"));
  EXPECT_EQ(lastSent(), json(R"({"id": 53501, "index": 2, "lock": 1})"));
  EXPECT_EQ(sent(), "newgeneral.refinelock newgeneral.refinelock") << "other kinds only once both are locked";
}

}  // namespace
}  // namespace kingdom
