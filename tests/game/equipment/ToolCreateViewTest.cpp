/*
 * Plays through the workshop screen, where materials are dragged to the place of making or into
 * the queue behind it, and checks the queue, the prices and the requests. Helpers turn slot and
 * cell numbers into screen points, so they depend on the sizes set in the fixture. The game
 * answers with a delay: a tick after an action lets the answer in, and a test without that tick
 * checks what the screen does while it waits. The queue text names the material being made first
 * and the waiting ones after it.
 */
#include "GameFixture.h"
#include "game/utility/gameConst.h"

namespace kingdom {
namespace {

/// Iron and leather can be made in white, and iron in green. The player has three places, one of them being worked on.
class ToolCreateViewTest : public GameTest {
 protected:
  ToolCreateViewTest() {
    // Only the first three tools have an area to touch; the others are given no size, so they
    // cannot catch a drag meant for something else.
    layouts.configure(json(R"({
      "ToolCreateView_lua": {"nodes": {
        "m_tool1Node": {"at": [0, 700], "size": [100, 100]}, "m_tool2Node": {"at": [100, 700], "size": [100, 100]},
        "m_tool3Node": {"at": [200, 700], "size": [100, 100]}, "m_tool4Node": {"size": [0, 0]},
        "m_tool5Node": {"size": [0, 0]}, "m_tool6Node": {"size": [0, 0]}, "m_tool7Node": {"size": [0, 0]},
        "m_tool8Node": {"size": [0, 0]}, "m_tool9Node": {"size": [0, 0]}, "m_tool10Node": {"size": [0, 0]},
        "m_tool11Node": {"size": [0, 0]}, "m_tool12Node": {"size": [0, 0]},
        "m_touchNode": {"at": [200, 350], "size": [200, 200]}, "m_make2Node": {"at": [200, 350], "size": [200, 200]},
        "m_makeNode": {"at": [250, 400], "size": [100, 100]}, "m_queueNode": {"at": [0, 150], "size": [640, 100]},
        "m_waitScrollNode": {"at": [0, 150], "size": [600, 100]}, "m_buyTouchNode": {"at": [500, 300], "size": [99, 40]},
        "m_tipBtn": {"at": [60, 825], "size": [80, 40]}, "m_changeSpr": {"at": [20, 805], "size": [80, 40]},
        "m_boxBtn": {"at": [580, 825], "size": [80, 40]}}},
      "ToolCreateViewCell_lua": {"size": [96, 96], "nodes": {"m_cancelBtn": {"at": [80, 80], "size": [20, 20]}}}})"));
    // With materialBackup at 3, one material is made and two can wait. The green iron 11 has the
    // id of the white one plus its quality. Making iron takes 3600 seconds and leather 60, which
    // the ticks in the tests are measured by.
    game.data = json(R"({
      "switches": {"Material_workshop": true},
      "player": {"uid": "7", "gold": 60, "materialBackup": 3, "resourceInfo": {"lWood": 700}},
      "buildings": {"430000001": {"level": 1}},
      "toolController": {"m_makeTools": [10, 20, 11], "MAX_CRT_MATE_COLOR": 1},
      "equipmentController": {"m_MaxCDMateNum": 1},
      "items": {"10": {"color": 0, "crt_cd": 3600, "crt_gold": 100}, "11": {"color": 1, "crt_cd": 10, "crt_gold": 30},
                "20": {"color": 0, "crt_cd": 60, "crt_gold": 5}},
      "rows": {"10": {"icon": "iron"}, "11": {"icon": "iron1"}, "20": {"icon": "leather"}, "7099": {"queue_num": "2"},
               "100103": {"queue_unlock": "0|500"}},
      "unlocks": {"wood": 500}})");
  }
  void open() { fire("open_ToolCreateView"); }
  void dragToMake(int slot) { dragTo(slot, {300, 450}); }
  // Cells are 106 apart. The point 40 lies within the cell but clear of its cancel button, whose
  // middle is at 80.
  void dragToCell(int slot, int cell) { dragTo(slot, {40.0 + 106 * cell, 200}); }
  // The drag starts in the middle of the tool, for slot 2 at 150, 750, and is given as the way
  // from there to the target.
  void dragTo(int slot, Point target) {
    player.drag("m_tool" + std::to_string(slot) + "Node", target - Point{100.0 * slot - 50, 750});
  }
  void tapCell(int cell) { player.tapAt({40.0 + 106 * cell, 200}); }
  // Each id is followed by a semicolon. Nothing being made gives an empty text.
  std::string queue() const { return game.data["buildQueues"]["41001"]["allId"].text(); }
  Value started() const { return asked("ToolController", "startMakeTool"); }
};

TEST_F(ToolCreateViewTest, OpensOnlyWithAWorkshop) {
  open();
  EXPECT_EQ(game.popups.size(), 1u);
  EXPECT_TRUE(layer->call("isCurrentViewIsSpecified", "ToolCreateView").flag());
  EXPECT_EQ(asked("GuideController", "setGuide"), Value::list({"3120100"}));
  EXPECT_FALSE(game.popups.top()->find("m_buyBtn")->isVisible()) << "nobody lacks a material";
  // This point lies outside all the sized nodes. The 2 seconds leave time for the closing.
  player.tapAt({600, 600});
  player.tick(2);
  EXPECT_EQ(game.popups.size(), 0u) << "a tap beside everything closes it";
  open();
  EXPECT_EQ(game.callsOf("GuideController", "setGuide").size(), 1u) << "only the first time";
  game.popups.removeAll();
  // The building is needed at each opening, not only at the first.
  game.data.set("buildings", {});
  open();
  EXPECT_EQ(game.popups.size(), 0u);
}

TEST_F(ToolCreateViewTest, MaterialsAreMadeOneAfterAnother) {
  open();
  player.tap("m_tool1Node");
  EXPECT_EQ(queue() + std::to_string(game.popups.size()), "1") << "a tap is no drag";
  // The leather is dropped on the second waiting cell, but with an empty queue the place does not
  // matter.
  dragToCell(2, 1);
  player.tick(1);
  EXPECT_EQ(queue(), "20;") << "nothing is being made, so it begins at once";
  dragToMake(1);
  player.tick(1);
  dragToMake(1);
  player.tick(1);
  EXPECT_EQ(queue(), "20;10;10;");
  // Cell 1 is place 2 in the request, because place 0 is the material being made. The queue
  // becomes 20;10;20;.
  dragToCell(2, 1);
  player.tick(1);
  EXPECT_EQ(started(), json("[20, 2]")) << "in the stead of what waits there";
  // Dropped on the place of making while the queue is full, the leather pushes out the iron that
  // waited first and joins at the end.
  dragToMake(2);
  player.tick(1);
  EXPECT_EQ(queue(), "20;20;20;") << "the first that waited has gone";
  player.tap("m_cancelBtn");
  player.tick(1);
  EXPECT_EQ(queue(), "20;20;");
  // The leather in work is done after its 60 seconds, and the waiting one moves up. It has not run
  // long enough to be done too.
  player.tick(60);
  EXPECT_EQ(queue(), "20;");
  EXPECT_EQ(game.data["items"]["20"]["count"].integer(), 1);
  EXPECT_EQ(errors, std::vector<std::string>());
}

TEST_F(ToolCreateViewTest, WhatIsNeverMadeDoesNotStayInItsPlace) {
  open();
  const auto shows = [&](const char* node) { return !player.find(node)->getChildren().empty(); };
  const Value items = game.data["items"];
  // Without item data the game cannot carry out the request, which stands for an answer that never
  // comes.
  game.data.set("items", Value::dictionary());
  dragToMake(1);
  EXPECT_TRUE(shows("m_curIconNode"));
  // The icon appears at the drop, before any answer, so it has to be withdrawn when none has come
  // for this long.
  player.tick(16);
  EXPECT_FALSE(shows("m_curIconNode"));
  game.data.set("items", items);
  dragToMake(1);
  player.tick(1);
  EXPECT_TRUE(shows("m_curIconNode"));
  const auto buttons = [&] { return player.sees("m_cancelBtn"); };
  dragToMake(2);
  player.tick(1);
  EXPECT_TRUE(buttons());
  game.data.set("items", Value::dictionary());
  // The cancel button belongs to the material that is about to be replaced, so it hides until the
  // answer or the end of the waiting.
  dragToCell(1, 0);
  EXPECT_FALSE(buttons()) << "something else is to come there";
  player.tick(16);
  EXPECT_TRUE(buttons());
}

TEST_F(ToolCreateViewTest, AMaterialIsEndedForGoldOnlyWhileItIsTheOneAskedAbout) {
  open();
  dragToMake(1);
  player.tick(1);
  // Nearly the whole hour is left, so the price is close to the full 100 gold.
  player.tap("m_makeNode");
  game.dialogs.answer(true);
  EXPECT_EQ(game.callsOf("YesNoDialog", "gotoPayTips").size(), 1u) << "60 gold is too little";
  // Half of the time has passed, so about 50 gold would be enough now. The question is left open
  // on purpose while the iron finishes.
  player.tick(1800);
  player.tap("m_makeNode");
  dragToMake(2);
  player.tick(1801);
  // The yes belongs to the iron. By now the leather is being made, and it must not be ended and
  // paid for in its stead.
  game.dialogs.answer(true);
  EXPECT_EQ(queue(), "20;");
  EXPECT_EQ(game.callsOf("QueueController", "startCCDQueue").size(), 0u) << "the iron is done by now";
  player.tap("m_makeNode");
  game.dialogs.answer(true);
  EXPECT_EQ(asked("QueueController", "startCCDQueue")[3], Value(5));
  player.tap("m_makeNode");
  EXPECT_EQ(game.dialogs.size(), 0u) << "while the answer is due";
  player.tick(3);
  EXPECT_EQ(queue(), "");
  dragToMake(1);
  player.tick(1);
  // One material has been ended for gold by now, as many as m_MaxCDMateNum sets, and the tap leads
  // to another text.
  player.tap("m_makeNode");
  EXPECT_EQ(question(), "102533");
}

TEST_F(ToolCreateViewTest, TheFirstLockedPlaceIsUnlocked) {
  open();
  // Any locked cell will do: the request names place 4, the one after the three owned, and not the
  // cell that was tapped.
  tapCell(4);
  EXPECT_EQ(game.dialogs.waiting()->yesTitle, "102148");
  game.dialogs.answer(true);
  EXPECT_EQ(asked("ToolController", "addMakeToolQueue"), Value::list({4}));
  tapCell(4);
  EXPECT_EQ(game.dialogs.size(), 0u) << "one at a time";
  player.tick(1);
  // The unlocking takes 500 of the 700 wood, as queue_unlock says.
  EXPECT_EQ(game.data["player"]["materialBackup"].integer(), 4);
  EXPECT_EQ(game.data["player"]["resourceInfo"].getProperty("lWood").integer(), 200);
  // The price of the next place is in a row of its own. The 200 wood left do not cover another
  // 500, so a hint comes and no request is sent.
  Value(game.data["rows"]).set("100104", {{"queue_unlock", "0|500"}});
  tapCell(4);
  game.dialogs.answer(true);
  EXPECT_EQ(game.hints, std::vector<std::string>{"102197"});
  EXPECT_EQ(game.callsOf("ToolController", "addMakeToolQueue").size(), 1u);
}

TEST_F(ToolCreateViewTest, APlaceOfARankRestsWithoutVip) {
  // The sixth cell begins at 530 and its cancel button lies around 610, which the usual width of
  // 600 would cut off.
  layouts["ToolCreateView_lua"].places["m_waitScrollNode"].size = Size{640, 100};
  Value(game.data["player"]).set("materialBackup", 8);
  game.data.set(
      "buildQueues",
      {{"41001",
        {{"type", int{TYPE_MATE}}, {"key", 10}, {"finishTime", 9000000000}, {"allId", "10;10;10;10;10;10;20;"}}}});
  open();
  tapCell(5);
  EXPECT_EQ(question(), "137604");
  game.dialogs.answer(true);
  player.tap("m_cancelBtn#6");
  // The sixth waiting cell is place 6, counted from the material being made as place 0.
  EXPECT_EQ(asked("ToolController", "cancelMakeTool"), Value::list({6}));
  EXPECT_EQ(game.dialogs.size(), 0u) << "what waits there can still be taken out";
}

TEST_F(ToolCreateViewTest, WhatWasAskedForComesAlsoWhenTheScreenHasClosed) {
  open();
  tapCell(4);
  game.dialogs.answer(true);
  // The screen goes before the answer arrives, so the request and its result may not depend on it.
  game.popups.removeAll();
  player.tick(1);
  EXPECT_EQ(game.data["player"]["materialBackup"].integer(), 4);
  EXPECT_EQ(game.data["player"]["resourceInfo"].getProperty("lWood").integer(), 200);

  open();
  for (int i = 0; i < 4; ++i) {
    dragToMake(1);
    player.tick(1);
  }
  // All four places are taken, and the second drop comes before the first is answered. Each needs
  // a waiting iron to make room, even after the screen is gone.
  dragToMake(2);
  dragToMake(2);
  game.popups.removeAll();
  player.tick(1);
  EXPECT_EQ(queue(), "10;10;20;20;") << "two of those that waited have gone for them";
}

TEST_F(ToolCreateViewTest, TheLastFreePlaceIsTakenOnce) {
  open();
  for (const int slot : {1, 2}) {
    dragToMake(slot);
    player.tick(1);
  }
  // One of three places is free. The second drop comes before the answer to the first, and it must
  // neither make a fourth entry nor push out the waiting leather.
  dragToMake(1);
  dragToMake(1);
  player.tick(1);
  EXPECT_EQ(queue(), "10;20;10;");
}

TEST_F(ToolCreateViewTest, AMaterialThatFindsNoPlaceIsForgotten) {
  const Value full = json(R"({"key": 10, "finishTime": 9000000000, "allId": "10;10;10;"})").set("type", int{TYPE_MATE});
  const auto dropOnFullQueue = [&] {
    // A copy is needed because a Value refers to shared data, and changes from the first round
    // would otherwise reach the second.
    game.data.set("buildQueues", {{"41001", full.copy()}});
    open();
    // With all places taken, the leather has to wait for one to become free before its own request
    // can go out.
    dragToMake(2);
    game.popups.removeAll();
  };
  dropOnFullQueue();
  // Leaving the game must also drop what is still waiting for a place, or it would be started for
  // whoever plays next.
  fire("purge_controller");
  player.tick(1);
  EXPECT_FALSE(started()) << "the player has logged out";
  dropOnFullQueue();
  game.data.set("buildQueues", {});  // the game frees no place
  // The wait ends before the message that would otherwise start the leather.
  player.tick(16);
  game.notifications.post("mateTool.create.end");
  EXPECT_FALSE(started()) << "too late";
}

TEST_F(ToolCreateViewTest, ADoubleTapTakesOutOneMaterial) {
  game.data.set("buildQueues", json(R"({"41001": {"key": 10, "finishTime": 9000000000, "allId": "10;20;10;"}})"));
  Value(game.data["buildQueues"]["41001"]).set("type", int{TYPE_MATE});
  open();
  player.tap("m_cancelBtn");
  // The second tap falls before the answer. Taking it as well would remove the next material,
  // which moves into the same place.
  player.tap("m_cancelBtn");
  player.tick(1);
  EXPECT_EQ(queue(), "10;10;");
  player.tap("m_cancelBtn");
  player.tick(1);
  EXPECT_EQ(queue(), "10;");
}

TEST_F(ToolCreateViewTest, NothingIsTakenOutWhileTheOthersMoveUp) {
  open();
  for (const int slot : {2, 1, 2}) {
    dragToMake(slot);
    player.tick(1);
  }
  ASSERT_EQ(queue(), "20;10;20;");
  // The iron waiting first is on its way out, so the drop after it counts on the free place and
  // pushes nothing out.
  player.tap("m_cancelBtn");
  dragToMake(1);
  player.tick(1);
  EXPECT_EQ(queue(), "20;20;10;") << "the new one takes the place that has become free";
  while (!asked("QueueController", "autoHavestMateTool")) engine.run(0.05);
  // The small steps of the loop stop right after the request to collect the first leather and
  // before its answer. Places are about to shift then, so this tap must do nothing; otherwise one
  // more material would be missing below.
  player.tap("m_cancelBtn");
  player.tick(1);
  EXPECT_EQ(queue(), "20;10;") << "the first one is done";
}

TEST_F(ToolCreateViewTest, TheBagTakesThePlaceOfTheWorkshop) {
  // The fade has to take time, so that a second tap and another screen can come while it runs.
  layouts["ToolCreateView_lua"].sequences = {{"FadeOut", 0.5, {}}};
  open();
  player.tap("m_boxBtn");
  player.tap("m_boxBtn");
  openPanel("game.sample.SampleMainView");  // something covers it before it has faded
  player.tick(1);
  // The screen beneath is expected to finish closing after it was covered, and to have opened the
  // bag just once.
  game.popups.removeLast();
  player.tick(1);
  EXPECT_EQ(game.popups.size(), 0u);
  EXPECT_EQ(game.callsOf("LuaController", "openPopViewInLua").size(), 1u);
}

TEST_F(ToolCreateViewTest, TheSwitchGoesThroughTheQualities) {
  // The chosen quality is kept under the player's uid. The stored 7 is above MAX_CRT_MATE_COLOR
  // and is brought down to 1, so iron is asked for as 10 + 1.
  engine.defaults.setIntegerForKey("7_MateColor", 7);
  open();
  dragToMake(1);
  EXPECT_EQ(started(), Value::list({11})) << "the best there is";
  player.tap("m_tipBtn");
  player.tap("m_tipBtn");
  EXPECT_EQ(game.hints.size(), 1u) << "it rests for a moment";
  // From the highest quality the switch goes round to 0. A second step would have brought it back
  // to 1.
  EXPECT_EQ(engine.defaults.getIntegerForKey("7_MateColor"), 0);
  EXPECT_EQ(game.popups.size(), 1u);
}

TEST_F(ToolCreateViewTest, WhoeverLacksAMaterialBuysItAndGoesBack) {
  game.data.set("effects", {{"248", 10}, {"204", 20}});
  open();
  game.notifications.post("setViewByEquip", json(R"({"itemId": 10, "equipId": 55})"));
  EXPECT_EQ(player.text("m_price"), "69");
  game.notifications.post("setViewByMate", 11);
  EXPECT_EQ(player.text("m_price"), "30");
  player.tap("m_buyTouchNode");
  // At 30 each, the 60 gold buy at most two.
  EXPECT_EQ(game.dialogs.waiting()->most, 2);
  game.dialogs.waiting()->count = 2;
  game.dialogs.answer(true);
  EXPECT_EQ(asked("ToolController", "buyTool")[3], Value(400));
  EXPECT_EQ(posted("buy.confirm.ok.without.tween").size(), 0u) << "the dialog stays until the purchase";
  // Closing comes before the answer, yet the confirmation and the way back to the material's
  // screen must still follow, and just once.
  game.popups.removeAll();
  player.tick(1);
  EXPECT_EQ(posted("buy.confirm.ok").size(), 1u) << "also when the workshop has closed";
  EXPECT_EQ(asked("LuaController", "openPopViewInLua")[0]["name"], Value("MateCreateView"));
  open();
  game.notifications.post("setViewByEquip", json(R"({"itemId": 10, "equipId": 55})"));
  // Without a purchase, closing alone leads back to the equipment that lacked the material. Its
  // id, posted as a number, is passed on as text.
  game.popups.removeAll();
  EXPECT_EQ(asked("LuaController", "openPopViewInLua")[0], json(R"({"name": "EquipmentCreateView", "itemId": "55"})"));
}

TEST_F(ToolCreateViewTest, AMaterialIsPaidOnceAndAfterARefusalAnew) {
  open();
  game.notifications.post("setViewByMate", 11);
  Value(game.data["player"]).set("gold", 0);
  player.tap("m_buyTouchNode");
  // The handler is called directly, since the same dialog may answer more than once.
  const int answer = static_cast<int>(asked("StoreBuyConfirmDialog", "showForLua2")[5].integer());
  const auto paid = [&] {
    callHandler(answer, 1);
    return game.callsOf("ToolController", "buyTool").size();
  };
  EXPECT_EQ(paid(), 1u);
  // The first payment is still waiting for its answer, so this one sends nothing.
  EXPECT_EQ(paid(), 1u);
  // With no gold the purchase never succeeds. Once the waiting is over, the handler may send a
  // request again.
  player.tick(16);
  EXPECT_EQ(paid(), 2u) << "the dialog is still open";
}

}  // namespace
}  // namespace kingdom
