/*
 * Plays the training screen, from the choice of an army and a number to the request and its reply.
 * The fixture describes three armies and a building of level 8, and each test bends this data
 * before or after open(). The arrows walk through the armies in a ring, and tick(1) has to follow
 * an arrow before the labels of the next army are read. Changes made while the screen is open are
 * followed by a notification or by closing a screen on top, which makes it read the data again.
 */
#include "GameFixture.h"

namespace kingdom {
namespace {

class Vazad6NewArmyTrainViewTest : public GameTest {
 protected:
  Vazad6NewArmyTrainViewTest() {
    // The stock covers exactly 100 Guards: 2000 wood at 20, 1000 iron at 10, and 55 items at 55
    // for 100 soldiers. One soldier more or one piece less tips the balance. Riders need level 9
    // and stay locked at level 8.
    game.data = json(R"({
      "texts": {"tale": "They guard the north."},
      "rows": {"1": {"new_arms": "1", "description2": "tale"}, "2": {"new_arms": "1"}, "3": {"new_arms": "1"}},
      "armies": {
        "1": {"armyId": "1", "name": "Guards", "unlockLevel": 5, "free": 1200, "march": 300, "wood": 20, "iron": 10,
              "time": 60, "fine_iron": 55},
        "2": {"armyId": "2", "name": "Riders", "unlockLevel": 9, "free": 7, "wood": 1, "time": 60},
        "3": {"armyId": "3", "name": "Rams", "unlockLevel": 2, "time": 60}
      },
      "trainedArmies": {"10": ["2", "1", "3"]},
      "queueTypes": {"439000": 17},
      "buildings": {"439000001": {"uuid": "camp", "level": 8, "para2": "2000", "open_arms": "10"}},
      "items": {"211508": {"count": 55}},
      "player": {"uid": "p", "gold": 100000, "resourceInfo": {"lWood": 2000, "lIron": 1000}}
    })");
    auto& places = layouts["productionNewSoilderView"].places;
    // The parents matter because a node is shown only as long as the one above it is. The tests
    // look for m_trainBtn and expect find() to throw when it is not on screen.
    for (const char* name : {"m_trainBtn", "m_immediateBtn"}) places[name].parent = "m_bottomNode";
    places["m_useEditNode"].parent = "m_sliderNode";
    places["m_tipsNode"].parent = "m_nodeShortInfo";
  }
  void open() { fire("openVazad6NewArmyTrainView", {{"buildingKey", 439000001}}); }
  // The edit box is made by the screen and hangs somewhere below m_useEditNode, so it is looked up
  // by its type. The result is null if there is none, and count() may therefore be called only
  // while the screen is open.
  Ref<EditBox> field() { return std::dynamic_pointer_cast<EditBox>(find<EditBox>(*player.find("m_useEditNode"))); }
  std::string count() { return field()->getText(); }

 private:
  template <class T>
  static Ref<Node> find(const Node& node) {
    // Goes depth first and tests a child before what lies below it, so the first match in drawing
    // order of the tree wins. The starting node itself is not tested.
    for (const auto& child : node.getChildren()) {
      if (std::dynamic_pointer_cast<T>(child)) return child;
      if (const auto below = find<T>(*child)) return below;
    }
    return nullptr;
  }
};

TEST_F(Vazad6NewArmyTrainViewTest, ThePlayerTypesHowManyToTrain) {
  open();
  // In this ring of three the right arrow leads to Guards and the left one to Riders, so the
  // screen opens on Rams, the army with the lowest unlockLevel.
  player.tap("m_rightArrow");
  player.tick(1);
  EXPECT_EQ(player.text("m_armyNameLabel"), "Guards");
  EXPECT_TRUE(player.find("They guard the north."));
  // Those at home and those on a march are added: 1200 + 300.
  EXPECT_EQ(player.text("m_numValueTxt"), "1,500");
  EXPECT_EQ(count(), "100") << "as many as there is fine iron for";
  EXPECT_EQ(player.text("m_useItemTxt"), "55");
  // A typed number may go beyond the stock and is kept between 1 and the 2000 of para2. The
  // separator is read as part of the number, and text that is no number counts as the least.
  const std::pair<const char*, const char*> typed[] = {
      {"1,500", "1,500"}, {"0", "1"}, {"-4", "1"}, {"many", "1"}, {"9000", "2,000"}};
  for (const auto& [text, shown] : typed) {
    player.type("m_useEditNode", text);
    EXPECT_EQ(count(), shown) << text;
  }
  // setText() changes the field without ending the input, as if the player were still typing. A
  // refresh at this moment must not put the old number back.
  field()->setText("12");
  CCSafeNotificationCenter::postNotification("city_resources_update");
  EXPECT_EQ(count(), "12") << "half typed";
}

TEST_F(Vazad6NewArmyTrainViewTest, FineIronThatComesIsCounted) {
  open();
  player.tap("m_rightArrow");
  player.tick(1);
  // The 101st soldier raises the need to 55.55, which is rounded up to 56, one more than there
  // are.
  player.tap("m_addBtn");
  EXPECT_EQ(player.find("m_useItemTxt")->getColor(), colors::red);
  game.data.set("items", json(R"({"211508": {"count": 900}})"));
  CCSafeNotificationCenter::postNotification("msg.tool.change");
  EXPECT_NE(player.find("m_useItemTxt")->getColor(), colors::red);
}

TEST_F(Vazad6NewArmyTrainViewTest, WhatIsMissingIsPaidInGold) {
  open();
  player.tap("m_rightArrow");
  player.tick(1);
  player.tap("m_trainBtn");
  EXPECT_EQ(lastSent(), json(R"({"id": "1", "num": 100, "gold": false})"));
  // The first request is still open, so this tap sends nothing. The check after the refusal finds
  // a single army.add.
  player.tap("m_trainBtn");
  refuse("army.add", "E1");
  EXPECT_EQ(sent(), "army.add");

  game.data["player"]["resourceInfo"].setProperty("lWood", 1500);
  CCSafeNotificationCenter::postNotification("city_resources_update");
  player.tap("m_trainBtn");
  // 100 Guards need 2000 wood, so 500 are missing.
  EXPECT_EQ(asked("ConfirmDialogView", "createForLua")[1].number(), 500);
  game.dialogs.answer(true);
  EXPECT_EQ(lastSent(), json(R"({"id": "1", "num": 100, "gold": true})"));
  // The key joins the uid p and 439000, the building without its last three digits. It is written
  // before the reply arrives.
  EXPECT_EQ(engine.defaults.getStringForKey("p439000"), "1");
  reply("army.add");
  EXPECT_EQ(game.popups.size(), 0u);
  EXPECT_EQ(posted("msg_quick_troops"), json(R"(["439000001;0"])"));
}

TEST_F(Vazad6NewArmyTrainViewTest, LessIsTakenOnALuckyDay) {
  game.data.set("switches", {{"p6_luckyday_training", true}}).set("effects", {{"453", 50}});
  // Half of the 2000 wood is in stock, and the effect of 50 makes that enough. The label goes on
  // showing the full amount.
  game.data["player"]["resourceInfo"].set("lWood", 1000);
  open();
  player.tap("m_rightArrow");
  player.tick(1);
  EXPECT_EQ(player.text("m_useWoodTxt"), "2.0K");
  player.tap("m_trainBtn");
  EXPECT_FALSE(lastSent()["gold"].flag());
}

TEST_F(Vazad6NewArmyTrainViewTest, NothingIsSentWithoutFineIronOrAFreeQueue) {
  open();
  player.tap("m_rightArrow");
  player.tick(1);
  player.tap("m_addBtn");
  // With 101 chosen the items are checked for training at once as well, not just for the queue.
  player.tap("m_immediateBtn");
  EXPECT_EQ(question(), "5000088");
  game.dialogs.answer(false);
  player.tap("m_reduceBtn");
  game.data.set("buildQueues", {{"17", {{"finishTime", game.clocks.worldSeconds() + 99}}}});
  player.tap("m_trainBtn");
  EXPECT_EQ(question(), "102106");
  game.dialogs.answer(false);
  EXPECT_EQ(sent(), "");

  player.tap("m_immediateBtn");
  EXPECT_EQ(lastSent()["num"].integer(), 100) << "at once needs no queue";
  EXPECT_FALSE(player.isEnabled("m_immediateBtn"));
  // The reply carries the new number at home, and the label adds the 300 on a march to it.
  reply(game.server.sent.back().name, {{"free", 1300}});
  EXPECT_TRUE(player.isEnabled("m_immediateBtn"));
  EXPECT_EQ(player.text("m_numValueTxt"), "1,600");
}

TEST_F(Vazad6NewArmyTrainViewTest, ALockedArmyShowsWhatItTakes) {
  open();
  player.tap("m_leftArrow");
  player.tick(1);
  EXPECT_EQ(player.text("m_armyNameLabel"), "Riders");
  // For a locked army the label shows 0 although 7 Riders are at home.
  EXPECT_EQ(player.text("m_numValueTxt"), "0");
  EXPECT_THROW(player.find("m_trainBtn"), Error);
  // The level changes while another screen lies on top. Closing that one is enough for the screen
  // below to read the building again, without a notification.
  openPanel("game.sample.SampleMainView");
  Value(game.data["buildings"]["439000001"]).set("level", 9);
  game.popups.removeLast();
  EXPECT_TRUE(player.find("m_trainBtn")) << "the building has grown behind another screen";
  Value(game.data["buildings"]["439000001"]).set("level", 8);
  game.notifications.post("msg_queue_remove");
  player.tap("m_gotoBtn");
  EXPECT_EQ(asked("LuaController", "openPopViewInLua"),
            json(R"([{"name": "BuildUpgradeView", "buildId": "439000001", "pos": "0"}])"));
}

TEST_F(Vazad6NewArmyTrainViewTest, AnArmyMayTakeResearch) {
  // The army asks for research 710 at level 4 and the server reports 3. Rams are locked by this
  // alone and fall behind Guards, who opened second in the other tests.
  Value(game.data["armies"]["3"]).set("science", "710;4");
  game.data.set("groups", json(R"({"saga_tower_science_base": {"710": {"science_name": "Saddles"}}})"));
  fire("on_init_data", json(R"({"sagetower_science": [{"id": "710", "level": 3}]})"));
  open();
  EXPECT_EQ(player.text("m_armyNameLabel"), "Guards") << "what can be trained comes first";
  player.tap("m_rightArrow");
  player.tick(1);
  EXPECT_EQ(player.text("m_armyNameLabel"), "Rams");
  EXPECT_THROW(player.find("m_gotoBtn#2"), Error) << "the building is high enough";
  player.tap("m_gotoBtn");
  EXPECT_EQ(game.popups.size(), 1u) << "the books of research";
}

TEST_F(Vazad6NewArmyTrainViewTest, ABuildingWithoutRoomTrainsNobody) {
  Value(game.data["buildings"]["439000001"]).set("para2", "0");
  open();
  // Even with room for 0 the field keeps its least number of 1, so the disabled button is what
  // holds the training back.
  EXPECT_EQ(count(), "1");
  EXPECT_FALSE(player.isEnabled("m_trainBtn"));
  game.popups.removeAll();
  game.data.set("trainedArmies", {});
  open();
  EXPECT_THROW(player.find("m_trainBtn"), Error);
}

TEST_F(Vazad6NewArmyTrainViewTest, ATrainingThatRunsCanBeEndedForGold) {
  const std::int64_t now = game.clocks.worldSeconds();
  game.data.set("buildQueues",
                {{"17", {{"type", 17}, {"key", "1"}, {"startTime", now - 60}, {"finishTime", now + 120}}}});
  open();
  EXPECT_EQ(player.text("m_timeText"), "00:02:00");
  // 120 s are left and cost 2 gold. After 60 more seconds the tap has to use the price of that
  // moment, which is 1.
  EXPECT_EQ(player.text("m_cdGoldTxt"), "2");
  EXPECT_THROW(player.find("m_trainBtn"), Error);
  player.tick(60);
  player.tap("m_cdBtn");
  EXPECT_EQ(asked("QueueController", "startCCDQueue")[3].integer(), 1);
  EXPECT_EQ(game.popups.size(), 0u);
}

}  // namespace
}  // namespace kingdom
