/*
 * Plays the screen that unlocks a building, either by an achievement (unlockType 1) or by the
 * levels of other buildings (unlockType 2). For an achievement the screen asks the server how far
 * the player has come, and its buttons depend on the reply. For levels it reads the buildings in
 * game.data and needs no such request. Both ways end in buildingUnlock.glory, with a cost of 0 if
 * the condition is met. Before a payment is sent, the dialog has to be answered and the condition
 * is looked at once more.
 */
#include "GameFixture.h"
#include "game/Vazad6/unlockRules.h"

namespace kingdom {
namespace {

class Vazad6UnlockViewTest : public GameTest {
 protected:
  Vazad6UnlockViewTest() {
    // The lists of camp belong together by position: 417000 needs 32, 418000 needs 5. The third
    // entry names a building that is not in the data, and it neither gets a row nor stands in the
    // way.
    game.data = json(R"({
      "switches": {"p6_unlock_cost": true},
      "texts": {"169605": "Level ", "160001": "Star ", "5000171": "Too few", "5000166": "Pay {1} {0}?"},
      "player": {"gold": 1000},
      "buildings": {
        "417000001": {"uuid": "tower", "pos": 1, "gloryUnlockType": "3", "gloryUnlockValue": "30",
                      "gloryUnlockCostType": "1", "gloryUnlockCostValue": "100", "gloryUnlockCostNum": "2"},
        "439000001": {"uuid": "camp", "gloryUnlockType": "417000;418000;499000", "gloryUnlockValue": "32;5;9",
                      "gloryUnlockCostType": "77", "gloryUnlockCostValue": "5"},
        "418000001": {"name": "Mill", "level": 5},
        "440000001": {"uuid": "infirmary", "gloryUnlockType": "418000", "gloryUnlockValue": "4"}
      },
      "items": {"77": {"count": 4}},
      "rows": {"77": {"name": "Seals"}}
    })");
    layouts["Vazad6UnlockView"].places["m_instantBtn"].parent = "m_instantNode";
    // Stars count on from level 30, so one star makes this building 31, one short of the 32 that
    // camp asks for.
    Value(game.data["buildings"]["417000001"]).set("name", "Tower").set("level", 30).set("starNum", 1);
  }
  void open(const char* uuid, int type) { fire("openVazad6UnlockView", {{"uuid", uuid}, {"unlockType", type}}); }
};

TEST_F(Vazad6UnlockViewTest, AnAchievementThatIsNotReachedCanBePaidFor) {
  open("tower", 1);
  EXPECT_FALSE(player.isEnabled("m_unlockBtn"));
  reply("buildingUnlock.info", {{"count", 12}});
  EXPECT_FALSE(player.isEnabled("m_unlockBtn"));
  EXPECT_EQ(player.text("m_descLabel"), "12/30");
  // 12 of 30 is 0.4 of the bar.
  EXPECT_DOUBLE_EQ(player.find("m_progressBar")->getScaleX(), 0.4);
  EXPECT_EQ(player.text("m_goldText"), "300");

  player.tap("m_instantBtn");
  EXPECT_EQ(sent(), "buildingUnlock.info");
  game.dialogs.answer(true);
  // The first payment has no reply yet. This tap opens no dialog, which is why answer() finds
  // nothing to answer.
  player.tap("m_instantBtn");
  EXPECT_FALSE(game.dialogs.answer(true)) << "one payment at a time";
  refuse("buildingUnlock.glory", "E1");
  player.tap("m_instantBtn");
  game.dialogs.answer(true);
  EXPECT_EQ(sent(), "buildingUnlock.info buildingUnlock.glory buildingUnlock.glory") << "a refusal ends the wait";
  reply("buildingUnlock.glory");
  EXPECT_EQ(game.popups.size(), 0u);
  EXPECT_EQ(asked("LuaController", "openPopViewInLua"),
            json(R"([{"name": "UpstarView", "buildKey": "417000001", "pos": "1"}])"));
}

TEST_F(Vazad6UnlockViewTest, AnAchievementThatIsReachedUnlocks) {
  open("tower", 1);
  // The count of 99 would be enough, but it belongs to another uuid and must be ignored.
  CCSafeNotificationCenter::postNotification("glory.show.unlock.info", {{"uuid", "other"}, {"count", "99"}});
  EXPECT_FALSE(player.isEnabled("m_unlockBtn"));
  reply("buildingUnlock.info", {{"count", 30}});
  EXPECT_TRUE(player.isEnabled("m_unlockBtn"));
  EXPECT_EQ(asked("ArcPopupBaseView", "create"), json("[3]"));
  EXPECT_THROW(player.find("m_instantBtn"), Error);
  EXPECT_THROW(player.find("m_gotoBtn"), Error);
  player.tap("m_unlockBtn");
  EXPECT_EQ(lastSent()["cost"].integer(), 0);
}

TEST_F(Vazad6UnlockViewTest, AnAnswerThatWasMissedIsAskedForAgain) {
  open("tower", 1);
  fire("openVazad6StrengthenView");
  // This reply arrives while another screen covers the one that asked. When it comes to the front
  // again it sends a new request, which the second reply answers.
  reply("buildingUnlock.info", {{"count", 30}});
  game.popups.removeLast();
  reply("buildingUnlock.info", {{"count", 30}});
  EXPECT_TRUE(player.isEnabled("m_unlockBtn"));
}

TEST_F(Vazad6UnlockViewTest, WhatIsUnlockedBehindAnotherScreenIsNotOfferedAgain) {
  open("tower", 1);
  reply("buildingUnlock.info", {{"count", 12}});
  player.tap("m_instantBtn");
  game.dialogs.answer(true);
  fire("openVazad6StrengthenView");
  // The building is unlocked while the screen is covered. On its return it finds this out and
  // closes itself, so no popup is left.
  reply("buildingUnlock.glory", {{"gloryUnlock", true}});
  game.popups.removeLast();
  EXPECT_EQ(game.popups.size(), 0u);
}

TEST_F(Vazad6UnlockViewTest, NobodyPaysOnceTheOtherBuildingsAreHighEnough) {
  Value(game.data["items"]["77"]).set("count", 5);
  open("camp", 2);
  player.tap("m_instantBtn");
  // The second star brings the tower to 32 while the dialog is open. The player agrees to pay, but
  // nothing is left to pay for and no request goes out.
  Value(game.data["buildings"]["417000001"]).set("starNum", 2);
  game.dialogs.answer(true);
  EXPECT_EQ(sent(), "");
  // The screen takes up the new level with this notification and offers the unlocking without a
  // price.
  game.notifications.post("msg_queue_remove");
  EXPECT_THROW(player.find("m_instantBtn"), Error);
  player.tap("m_unlockBtn");
  EXPECT_EQ(lastSent()["cost"].integer(), 0);
}

TEST_F(Vazad6UnlockViewTest, AnExpeditionIsWonInItsEvent) {
  Value(game.data["buildings"]["417000001"]).set("gloryUnlockType", "10");
  open("tower", 1);
  reply("buildingUnlock.info", {{"count", 0}});
  player.tap("m_gotoBtn");
  EXPECT_EQ(asked("ActivityController", "shouActUIById"), json(R"(["57155"])"));
}

TEST_F(Vazad6UnlockViewTest, ABuildingNeedsTheLevelsOfOthers) {
  open("camp", 2);
  EXPECT_FALSE(player.isEnabled("m_unlockBtn"));
  EXPECT_EQ(player.text("m_descLabel"), "Star 1 / Star 2");
  EXPECT_EQ(player.text("m_descLabel#2"), "Level 5 / Level 5");
  // Four seals are there and five are needed, so a hint appears in place of the dialog.
  player.tap("m_instantBtn");
  EXPECT_EQ(game.hints, std::vector<std::string>{"Too few"});
  Value(game.data["items"]["77"]).set("count", 5);
  player.tap("m_instantBtn");
  // The text names the goods as {0} and the number as {1}, in reverse order. Only the first 12
  // characters are compared, since more may follow.
  EXPECT_EQ(question().substr(0, 12), "Pay 5 Seals?");
  // The node itself is kept and compared, not its text. A rebuilt list would hold a new node and
  // lose the place to which the player had scrolled.
  const auto row = player.find("m_gotoBtn");
  game.dialogs.answer(true);
  game.notifications.post("msg_queue_remove");
  EXPECT_EQ(player.find("m_gotoBtn"), row) << "the list stays where it is";
  player.tap("m_gotoBtn");
  EXPECT_EQ(game.popups.size(), 0u);
  EXPECT_EQ(asked("ImperialScene", "onMoveToBuildAndPlay"), json("[417000001, true]"));

  open("infirmary", 2);
  // Level 5 is above the 4 that is asked for, so the button is open at once, without a reply from
  // the server.
  EXPECT_TRUE(player.isEnabled("m_unlockBtn"));
}

}  // namespace
}  // namespace kingdom
