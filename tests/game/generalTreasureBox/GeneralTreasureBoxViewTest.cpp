/*
 * Plays the treasure box window against a server whose replies the tests write themselves. Opening
 * asks for the prizes, and the window may then report that keys will pay. A draw sends item.use;
 * its reply fills the bag, decides where the wheel stops and brings the plates for the next draw.
 * A test therefore goes in the order open, tap, answer, then time for the wheel. Silence,
 * refusals, a new day and a high screen have tests of their own.
 */
#include "GameFixture.h"
#include "game/generalTreasureBox/treasureBox.h"
#include "screen/game.h"

namespace kingdom {
namespace {

TEST(TreasureBoxTest, ADrawTellsItsPlateAndWhatComesNext) {
  const TreasureBox box{
      .prizes = {{"71", 1}, {"72", 1}, {"72", 5}, {"72", 5}}, .draws = 9, .sureItem = "79", .price = 50};
  const auto draw = [&](const char* effect) { return readDraw(box, json(effect)); };
  // Plate 2, counted from zero, is the first of two with five of 72; plate 1 has the right item
  // but the wrong number. What the answer leaves out, here the sure item and the price, carries
  // over from the box.
  const auto usual = draw(R"({"reward": [{"value": {"itemId": "72", "rewardAdd": "5"}}], "baodi_num": "3"})");
  EXPECT_EQ(usual.plate, 2u);
  EXPECT_EQ(usual.next.draws, 3);
  EXPECT_EQ(usual.next.sureItem, "79");
  EXPECT_EQ(usual.next.price, 50);
  EXPECT_EQ(usual.rewards, json(R"([{"type": "7", "value": {"itemId": "72", "rewardAdd": "5"}}])"));
  // The sure prize comes on top of the usual one, which makes two rewards, and its item replaces
  // 79 as the next sure item.
  const auto sure = draw(R"({"reward": [{"value": {"itemId": "71", "rewardAdd": 1}}], "baodi_num": "0",
                             "baodi_reward": [{"value": {"itemId": "78", "rewardAdd": 1}}]})");
  EXPECT_EQ(sure.rewards.size(), 2u);
  EXPECT_EQ(sure.next.sureItem, "78");
}

// Takes the place of the screen that tells where to get more, so that it can open and be counted
// among the popups.
struct Source : PopupView {
  void build() override { init(); }
};
const StandInScreen<Source> boxSource{"game.CommonPopup.ItemGetMethodView"};

/// Three boxes, one key and 100 gold. A draw for gold costs 50.
class GeneralTreasureBoxViewTest : public GameTest {
 protected:
  GeneralTreasureBoxViewTest() {
    game.data = json(R"({
      "switches": {"box_ordinary_money": true}, "cityLevel": 5,
      "rows": {"61": {"name": "Box", "para2": "10", "para3": "79", "para4": "62"}, "62": {"name": "Key"},
               "71": {"name": "Scroll"}, "72": {"name": "Ring"}, "79": {"name": "Crown"}},
      "items": {"61": {"count": 3, "uuid": "b"}, "62": {"count": 1}, "71": {"count": 0}, "72": {"count": 0},
                "79": {"count": 0}},
      "player": {"gold": 100, "tomorrow_time": 1700006400}})");
    double x = 0;
    for (const char* area : {"m_clickBtn_Quick", "m_changeTypeBtn", "m_getMoreBtn"})
      place("GeneralTreasureBoxView", area, {x += 60, 0}, {50, 20});
  }
  // The text in more is pasted in as bare JSON members after a comma, so it needs at least one
  // member and no braces around it.
  void open(const char* more = R"("para5": 50)", const char* box = "61") {
    fire("open_GeneralTreasureBoxView", {{"itemId", box}});
    EXPECT_EQ(lastSent(), (Value{{"type", 1}, {"params", box}}));
    reply("get.table.value",
          json(R"({"params": {"itemId": "61", "baodi_num": 3, "baodi_reward": [{"value": {"id": "79"}}],
                   "reward_info": [{"id": "71", "num": 1}, {"id": "72", "num": 2}, {"id": "71", "num": 3},
                                   {"id": "71", "num": 4}], )" +
               std::string(more) + "}}"));
    // The choice of keys is a second request. It is answered and struck from the record here, so
    // that sent() in the tests shows the opening request and what the test itself sets off.
    if (lastSent() != json(R"({"type": 2, "params": "false"})")) return;
    ++timesKeysChosen;
    reply("get.table.value");
    game.server.sent.pop_back();
  }
  /// The second plate wins, and after that there are only rings.
  void answer(int boxesLeft) {
    // Two of 72 match the second of the four plates from open. The count is what is left of the
    // box afterwards, not what was used.
    reply("item.use", json(R"({"itemId": "61", "itemEffectObj": {"baodi_num": 4,
        "reward_info": [{"id": "72", "num": 2}, {"id": "72", "num": 9}],
        "reward": [{"value": {"itemId": "72", "rewardAdd": 2}}]}})")
                          .set("count", boxesLeft));
  }
  int timesKeysChosen = 0;  ///< without the player, since the server remembers gold
  double angle() { return player.find("m_turnCenterNode")->getRotation(); }
  std::int64_t rings() { return game.data["items"]["72"]["count"].integer(); }
};

TEST_F(GeneralTreasureBoxViewTest, ABoxIsOpenedOnTheWheel) {
  open();
  EXPECT_EQ(player.text("m_descKeyNum"), "1/1");
  // This is para2 of the box less baodi_num: 10 - 3 = 7 here, and 10 - 4 = 6 once the answer has
  // brought a 4.
  EXPECT_EQ(player.text("m_finalRewardTxt"), "164549(7)");
  player.tap("m_clickBtn_Once");
  EXPECT_EQ(lastSent(), json(R"({"num": 1, "uuid": "b"})"));
  game.notifications.post("msg_refreash_tool_data");
  engine.run(3);
  EXPECT_TRUE(asked("PortActController", "flyReward").isNothing()) << "other news of the bag are no result";
  answer(2);
  // The prize is in the bag as soon as the answer comes, while the wheel still has to stop.
  EXPECT_EQ(rings(), 2);
  EXPECT_EQ(player.text("m_descBoxTxt"), "164514(2)");
  engine.run(2.5);
  // The second of four plates lies a quarter turn round: 360 / 4 = 90.
  EXPECT_EQ(angle(), 90);
  player.drag("m_turnNode", {0, 100});
  EXPECT_EQ(angle(), 90) << "the result stays in view";
  EXPECT_EQ(asked("PortActController", "flyReward")[1], Value(false));
  EXPECT_FALSE(player.isEnabled("m_clickBtn_Once"));
  engine.run(3.1);
  EXPECT_EQ(player.text("m_finalRewardTxt"), "164549(6)");
  EXPECT_TRUE(player.sees("9"));
  EXPECT_TRUE(player.isEnabled("m_clickBtn_Once"));
}

TEST_F(GeneralTreasureBoxViewTest, ASeriesGoesOnUntilSomethingIsMissing) {
  open();
  player.tap("m_clickBtn_serial");
  EXPECT_EQ(player.text("m_clickBtn_serial"), "108532");
  answer(1);
  player.tap("m_clickBtn_Quick");
  EXPECT_EQ(angle(), 90);
  engine.run(3.1);
  // No tap on a draw button comes between: the series sends its second draw by itself once the
  // first result has been shown.
  EXPECT_EQ(sent(), "get.table.value item.use item.use");
  answer(0);
  player.tap("m_clickBtn_Quick");
  engine.run(3.1);
  EXPECT_EQ(game.hints, std::vector<std::string>{"164371"});
  EXPECT_EQ(player.text("m_clickBtn_serial"), "164516");
}

TEST_F(GeneralTreasureBoxViewTest, AfterTheLastLuckyBoxThePlayerLearnsWhereToGetMore) {
  for (const char* table : {"rows", "items"}) Value(game.data[table]).set("210920", game.data[table]["61"]);
  game.data.set("luckyDayTypes", {{"8", true}});
  open(R"("para5": 0)", "210920");
  player.tap("m_clickBtn_serial");
  answer(0);
  player.tap("m_clickBtn_Quick");
  engine.run(3.1);
  EXPECT_EQ(game.popups.size(), 2u);
}

TEST_F(GeneralTreasureBoxViewTest, GoldOpensBoxesWhenKeysAreMissing) {
  Value(game.data["items"]["62"]).set("count", 0);
  open();
  EXPECT_EQ(question(), "E100270") << "once a day";
  game.dialogs.answer(false);
  EXPECT_TRUE(player.sees("m_getMoreBtn"));
  // The daily limit holds for the question at opening; this tap brings up a dialog again although
  // the player has just said no.
  player.tap("m_clickBtn_Once");
  game.dialogs.answer(true);
  EXPECT_EQ(lastSent(), json(R"({"type": 2, "params": "true"})"));
  reply("get.table.value");
  EXPECT_EQ(player.text("m_descKeyNum"), "100/50");
  EXPECT_FALSE(player.sees("m_getMoreBtn"));
  player.tap("m_clickBtn_Once");
  EXPECT_EQ(lastSent()["uuid"], Value("b"));
  answer(2);
  player.tap("m_clickBtn_Quick");
  engine.run(3.1);
  Value(game.data["player"]).set("gold", 49);
  player.tap("m_clickBtn_Once");
  EXPECT_EQ(game.hints, std::vector<std::string>{"104912"});
  closeTopPopup();
  open();
  EXPECT_EQ(question(), "");
  EXPECT_EQ(timesKeysChosen, 2);
  for (const int day : {1, 2, 3}) {
    closeTopPopup();
    // The test leaves tomorrow_time at 1700006400. Day 1 is 1700086400, past that time but before
    // the next day's end at 1700092800, and each further round passes one more.
    game.clocks.set(1700000000 + day * 86400);
    open();
    EXPECT_EQ(question(), "E100270") << "also in a game that goes on, day " << day;
    game.dialogs.answer(false);
  }
}

TEST_F(GeneralTreasureBoxViewTest, TheServerKnowsHowThePlayerPaysBeforeHeDraws) {
  place("GeneralTreasureBoxView", "m_clickBtn_Once", {300, 200}, {100, 40});
  place("GeneralTreasureBoxView", "m_clickBtn_serial", {450, 200}, {100, 40});
  fire("open_GeneralTreasureBoxView", {{"itemId", "61"}});
  // This answers the opening alone, so the choice of keys is still open when the player changes
  // his mind.
  reply("get.table.value", json(R"({"params": {"para5": 50, "reward_info": [{"id": "71", "num": 1}]}})"));
  for (const char* isGold : {"true", "false"}) {
    player.tap("m_changeTypeBtn");
    EXPECT_EQ(lastSent()["params"], Value(isGold)) << "though no answer has come to the choice before";
  }
  player.tap("m_clickBtn_Once");
  EXPECT_EQ(sent(), "get.table.value get.table.value get.table.value get.table.value item.use");
}

TEST_F(GeneralTreasureBoxViewTest, ABoxThatIsOpenedAgainShowsItsPrizesAtOnce) {
  const Value box = json(R"({"params": {"itemId": "61", "para5": 50, "reward_info": [{"id": "71", "num": 8}]}})");
  fire("open_GeneralTreasureBoxView", {{"itemId", "61"}});
  reply("get.table.value", box);
  reply("get.table.value", box);  // to the choice of keys
  closeTopPopup();
  fire("open_GeneralTreasureBoxView", {{"itemId", "61"}});
  reply("get.table.value", box);
  EXPECT_TRUE(player.sees("8"));
}

TEST_F(GeneralTreasureBoxViewTest, WhatIsRefusedIsTold) {
  Value(game.data["items"]["62"]).set("count", 0);
  open(R"("special": 1)");
  EXPECT_FALSE(player.sees("m_newTypeNode"));
  player.tap("m_clickBtn_Once");
  EXPECT_EQ(game.hints.back(), "164607");
  // The key is still missing, yet the hint is now about the level: city level 5 is below 6, and
  // that is checked first.
  Value(game.data["items"]["61"]).set("limitUseLv", 6);
  player.tap("m_clickBtn_Once");
  EXPECT_EQ(game.hints.back(), "104917(6, 164518)");
  EXPECT_EQ(sent(), "get.table.value");
}

TEST_F(GeneralTreasureBoxViewTest, AFlickDraws) {
  place("GeneralTreasureBoxView", "m_turnNode", {20, 200}, {600, 600});
  open();
  const Point middle = player.find("m_turnNode")->getBoundingBox().center();
  const auto flick = [&](double way) {
    engine.touch(TouchPhase::Began, middle + Point{0, 80});
    for (const double moved : {40.0, way}) engine.touch(TouchPhase::Moved, middle + Point{moved, 80});
    engine.touch(TouchPhase::Ended, middle + Point{way, 80});
  };
  // The way to the side decides: 249 is too short and 250 is just enough. The two flicks do not
  // add up, since each begins with a new touch.
  flick(249);
  EXPECT_EQ(sent(), "get.table.value");
  flick(250);
  EXPECT_EQ(sent(), "get.table.value item.use");
}

TEST_F(GeneralTreasureBoxViewTest, AWheelWithoutAnswerEndsTheSeries) {
  open();
  player.tap("m_clickBtn_serial");
  engine.run(12.5);
  EXPECT_EQ(game.hints, std::vector<std::string>{"E100168"});
  player.tap("m_clickBtn_Once");
  EXPECT_EQ(sent(), "get.table.value item.use");
  // After 16.5 seconds without an answer the window has asked for the box again. The button stays
  // shut until that reply, since the lost draw may have changed the prizes.
  engine.run(4);
  EXPECT_FALSE(player.isEnabled("m_clickBtn_Once"));
  EXPECT_EQ(sent(), "get.table.value item.use get.table.value");
  reply("get.table.value", json(R"({"params": {"baodi_num": 5, "reward_info": [{"id": "72", "num": 8}]}})"));
  EXPECT_TRUE(player.sees("8")) << "what the next draw may bring now";
  EXPECT_TRUE(player.isEnabled("m_clickBtn_Once"));
  closeTopPopup();
  // The window is closed by now, but a late answer must still fill the bag.
  answer(2);
  EXPECT_EQ(rings(), 2);
}

TEST_F(GeneralTreasureBoxViewTest, OnAHighPhoneTheWheelHangsFromTheTop) {
  engine.setScreenSize({640, 1136});
  place("GeneralTreasureBoxView", "m_turnNode", {20, 200}, {600, 600});
  place("GeneralTreasureBoxView", "m_bottomNode", {0, 0}, {640, 100});
  open();
  // The screen has 1136 - 852 = 284 points to spare, so the wheel moves up from 200 to 484, while
  // the bottom bar stays at 0.
  EXPECT_EQ(player.find("m_turnNode")->convertToWorldSpace({}).y, 1136 - 852 + 200);
  EXPECT_EQ(player.find("m_bottomNode")->convertToWorldSpace({}).y, 0);
}

TEST_F(GeneralTreasureBoxViewTest, ALuckyDayLeadsToTheBoxesOrTheirSource) {
  Value(game.data["items"]["61"]).set("count", 0);
  fire("open_GeneralTreasureBoxView_from_luckyday", {{"itemId", "61"}});
  // With no box in the bag, as with the unknown box 60 below, no prizes are asked for.
  EXPECT_EQ(sent(), "");
  fire("open_GeneralTreasureBoxView_from_luckyday", {{"itemId", "60"}});
  EXPECT_EQ(sent(), "");
  Value(game.data["items"]["61"]).set("count", 1);
  fire("open_GeneralTreasureBoxView_from_luckyday", {{"itemId", "61"}});
  EXPECT_EQ(sent(), "get.table.value");
}

}  // namespace
}  // namespace kingdom
