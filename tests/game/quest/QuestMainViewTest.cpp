/*
 * Plays through the quest screen: the recommended quest at the top, the list below it, the stage
 * chest at the bottom and the guide that points at each of them. The tests change the quests in
 * game.data and post questStateUpdate or quest.stage.update, at which the open screen reads them
 * again. Claims go to QuestController, and their effects show only after a short tick. A claim
 * therefore has to be blocked against a second tap until the game has answered.
 */
#include "CommonLib/global_func.h"
#include "GameFixture.h"
#include "SceneText.h"
#include "game/quest/QuestLayout.h"

namespace kingdom {
namespace {

class QuestMainViewTest : public GameTest {
 protected:
  QuestMainViewTest() {
    layouts.configure(json(R"({"QuestViewNewCCB_v2": {"nodes": {
      "m_recommandBG": {"at": [0, 700], "size": [640, 140]},
      "m_descTxt": {"in": "m_recommandBG"}, "m_progressTxt": {"in": "m_recommandBG"},
      "m_btnReward": {"at": [480, 10], "size": [120, 60], "in": "m_recommandBG"},
      "m_listContainer": {"at": [0, 100], "size": [640, 580]},
      "m_stageNode": {"at": [0, 0], "size": [640, 90]}, "m_stagePro": {"at": [0, 10], "size": [400, 20]},
      "m_stageBtn": {"at": [500, 0], "size": [90, 90]}, "m_stageGuideNode": {"at": [0, 0], "size": [400, 90]}}}})"));
    layouts["QuestCellTask_v2"].size = Size{620, 185};
    place("QuestCellTask_v2", "m_btnGoTo", {480, 60}, {120, 60});
    place("QuestCellTask_v2", "m_btnReward", {480, 60}, {120, 60});
    // The chest counts from para0 to para1: 12 lies 2 above 10, and 14 - 10 = 4 are needed. Its
    // reward id 900 is the key under which the contents are announced.
    game.data = json(R"({
      "texts": {"107516": "Claim", "2000214": "Go", "2000291": "{0} more", "103658": "Do it"},
      "recommendedQuest": {"itemId": "1", "name": "Build", "state": 1, "curValue": 2, "maxValue": 5,
                           "rewardshow": "wood", "reward": [{"type": 0, "value": 1234}], "icon1": "build.png"},
      "quests": {"m_stageRdId": "170601", "m_stageNum": 12, "currentAchList": {
        "1": {"itemId": "1", "name": "Build", "order2": 1, "state": 1, "curValue": 2, "maxValue": 5},
        "2": {"itemId": "2", "name": "March", "order2": 2, "state": 1, "curValue": 0, "maxValue": 3},
        "3": {"itemId": "3", "name": "Train", "order2": 3, "state": 2, "curValue": 3, "maxValue": 3,
              "rewardshow": "food"}}},
      "rows": {"170601": {"icon": "box", "reward": "900", "para0": "10", "para1": "14"}},
      "rewards": {"900": [{"type": 5, "value": 50}]},
      "testFeatures": {"quest_stage": true}})");
  }
  void open() { fire("open_QuestMainView"); }
  void setRecommended(const char* property, const Value& value) {
    Value(game.data["recommendedQuest"]).set(property, value);
  }
  void tellChange() { CCSafeNotificationCenter::postNotification("questStateUpdate"); }
  // Searches the front screen for the particle's name, so it must be called while the quest screen
  // is on top.
  bool hasSparks() const { return sceneText(*player.front()).find("Collection_expF_1") != std::string::npos; }
  Value steps() const { return posted("guide_index_change"); }
};

TEST_F(QuestMainViewTest, TheRecommendedQuestLeadsToItsTargetAndThenPays) {
  open();
  EXPECT_EQ(player.text("m_progressTxt"), "2/5");
  // 1234 is shortened to thousands with one decimal.
  EXPECT_EQ(player.text("m_rewardNum"), "+1.2K");
  player.tap("Go");
  EXPECT_EQ(game.callsOf("QuestController", "goToQuestTarget").size(), 1u);
  EXPECT_EQ(game.popups.size(), 0u);

  // The button's text follows the count, but its action follows the state. With 5 of 5 and state 1
  // it reads Claim and still leads to the target.
  setRecommended("curValue", 5);
  open();
  player.tap("Claim");
  EXPECT_EQ(game.callsOf("QuestController", "goToQuestTarget").size(), 2u) << "the game hasn't noticed yet";
  setRecommended("state", 2);
  open();
  player.tap("Claim");
  EXPECT_FALSE(player.isEnabled("m_btnReward"));
  // The second argument marks a claim of the recommended quest; a claim from the list passes the
  // id alone.
  EXPECT_EQ(asked("QuestController", "getReward"), json(R"(["1", true])"));
  EXPECT_EQ(steps(), json(R"(["AC_reward"])"));
  // The next quest is shown only after the tick. Until then the button stays disabled, so the old
  // quest can't be claimed twice.
  game.data.set("followingQuest", json(R"({"itemId": "4", "name": "Forge", "state": 1, "maxValue": 1})"));
  player.tick(0.2);
  EXPECT_EQ(player.text("m_descTxt"), "Forge");
  EXPECT_TRUE(player.isEnabled("m_btnReward"));
  EXPECT_FALSE(player.sees("m_rewardNum")) << "no resource is known for it";
  EXPECT_TRUE(hasSparks());
  player.tick(2);
  EXPECT_FALSE(hasSparks());
}

TEST_F(QuestMainViewTest, ARefusedClaimCanBeMadeAgain) {
  setRecommended("state", 2);
  setRecommended("curValue", 5);
  open();
  player.tap("m_btnReward");
  // The update arrives with the quest unchanged, which is how a refusal shows. The button must be
  // released, or the reward could no longer be claimed.
  tellChange();
  EXPECT_TRUE(player.isEnabled("m_btnReward"));
  EXPECT_FALSE(hasSparks()) << "nothing was claimed";
}

TEST_F(QuestMainViewTest, WithoutAdviceOnlyTheListIsThere) {
  // With nothing recommended, Build is no longer held back from the list and takes its second row.
  game.data.set("recommendedQuest", {});
  open();
  EXPECT_EQ(player.text("m_noRecommendTxt"), "106220");
  EXPECT_FALSE(player.sees("m_recommentBg"));
  EXPECT_EQ(player.text("m_nameTxt#2"), "Build");
  game.data["quests"].set("currentAchList", Value::dictionary());
  tellChange();
  EXPECT_EQ(player.text("m_noQuestText"), "107530");
  // The same notification also brings the upper part back, without the screen being opened anew.
  game.data.set("recommendedQuest", json(R"({"itemId": "9", "name": "Rest", "maxValue": 1})"));
  tellChange();
  EXPECT_EQ(player.text("m_descTxt"), "Rest");
  EXPECT_FALSE(player.sees("m_noRecommendTxt"));
}

TEST_F(QuestMainViewTest, ARowIsClaimedOnce) {
  open();
  EXPECT_FALSE(player.sees("Build#2")) << "it is recommended above";
  player.tap("Claim");
  // The row is still there for the second tap, since it is removed only during the tick; the claim
  // is nevertheless made once.
  player.tap("Claim");
  EXPECT_EQ(game.callsOf("QuestController", "getReward"), (std::vector<Value>{json(R"(["3"])")}));
  EXPECT_EQ(posted("msg.play.drop.rd"), json("[3]"));
  player.tick(0.2);
  EXPECT_FALSE(player.sees("Train"));
  EXPECT_TRUE(hasSparks());
}

TEST_F(QuestMainViewTest, TheChestTellsWhatItHoldsAndIsTakenWhenItIsFull) {
  open();
  EXPECT_EQ(player.text("m_stageStartLabel") + player.text("m_stageEndLabel"), "2 / 4");
  // 2 of 4 is half of the bar, which is 400 wide.
  EXPECT_EQ(player.find("m_stageMoveNode")->getPositionX(), 200);
  // Contents are shown only if this screen asked for them and the id is its own. Here nobody has
  // tapped yet; after the tap, 901 is still the wrong id.
  CCSafeNotificationCenter::postNotification("get.rt.reward.info", "900");
  EXPECT_EQ(game.popups.size(), 1u) << "somebody else has asked for that";
  player.tap("m_stageBtn");
  CCSafeNotificationCenter::postNotification("get.rt.reward.info", "901");
  EXPECT_EQ(game.popups.size(), 1u);
  EXPECT_TRUE(engine.defaults.getBoolForKey("ArchievementGuideFinish"));
  // The contents of 900 arrive during this tick, and the popup then tells that 14 - 12 = 2 are
  // missing.
  player.tick(0.2);
  EXPECT_EQ(player.text("m_msgLabel"), "2 more");
  // The chest isn't full, so confirming must not claim it.
  player.tap("confirm");
  EXPECT_EQ(game.callsOf("QuestController", "startGetStageRd").size(), 0u);
  game.data["quests"].set("m_stageNum", 13);
  CCSafeNotificationCenter::postNotification("questStateUpdate", true);
  EXPECT_EQ(player.text("m_stageStartLabel"), "3") << "also when no button of this screen has claimed it";

  // 14 reaches para1, so the popup now offers the claim. Stage 170602 has no row, which is why the
  // whole stage part disappears afterwards.
  game.data["quests"].set("m_stageNum", 14).set("nextStage", "170602");
  CCSafeNotificationCenter::postNotification("quest.stage.update");
  player.tap("m_stageBtn");
  EXPECT_TRUE(player.sees("m_congratuTTF"));
  player.tap("Claim");
  // Opening the chest again before the claim is answered must not lead to a second one.
  player.tap("m_stageBtn");
  player.tap("Claim");
  EXPECT_EQ(game.callsOf("QuestController", "startGetStageRd").size(), 1u);
  player.tick(0.2);
  EXPECT_FALSE(player.sees("m_stageNode")) << "there is no next stage";
}

TEST_F(QuestMainViewTest, TheGuideIsAnsweredWhereThereIsSomethingToShow) {
  open();
  // There is no reward to point at, so no node is returned and the step is reported as done
  // instead. Asking twice must not report it twice, or the guide would skip the next step as well.
  EXPECT_FALSE(getGuideNodeByKey("AC_reward"));
  EXPECT_FALSE(getGuideNodeByKey("AC_reward"));
  EXPECT_EQ(steps(), json(R"(["AC_reward"])")) << "the step is skipped once";

  // During this step a drag still scrolls. The first tap on a row is used up to finish the step,
  // and only the second opens the quest.
  EXPECT_EQ(getGuideNodeByKey("AC_normal"), player.find("m_listContainer"));
  player.drag("March", {0, 60});
  EXPECT_EQ(steps(), json(R"(["AC_reward"])")) << "the list may be scrolled first";
  player.tap("March");
  EXPECT_EQ(game.popups.size(), 1u) << "the tap is the guide's";
  EXPECT_EQ(steps(), json(R"(["AC_reward", "AC_normal"])"));
  player.tap("March");
  EXPECT_EQ(game.popups.size(), 2u);
  game.popups.removeLast();

  EXPECT_TRUE(getGuideNodeByKey("AC_stage"));
  player.tap("m_stageGuideNode");
  EXPECT_EQ(steps().size(), 3u);

  setRecommended("state", 2);
  setRecommended("curValue", 5);
  tellChange();
  EXPECT_EQ(getGuideNodeByKey("AC_reward"), player.find("m_btnReward"));
  // The first argument handed to the guide is a function that acts like the button itself: here it
  // claims, and for AC_back it closes the screen.
  asked("GuideController", "setCallback")[0]();
  EXPECT_EQ(game.callsOf("QuestController", "getReward").size(), 1u);
  EXPECT_TRUE(getGuideNodeByKey("AC_back"));
  asked("GuideController", "setCallback")[0]();
  EXPECT_EQ(game.popups.size(), 0u);
}

TEST_F(QuestMainViewTest, SpecialQuestsAreDoneByTheirButton) {
  // These ids run an operation of the game and report it with a type of their own. The row offers
  // the claim right after the tap.
  const struct {
    const char* id;
    const char* operation;
    const char* sent;
  } cases[] = {{"2900101", "updateVersion", R"({"type": 1})"}, {"2900102", "gotoFaceBookLike", R"({"type": 2})"}};
  for (const auto& row : cases) {
    game.data["quests"].set("currentAchList",
                            {{row.id, {{"itemId", row.id}, {"order2", 1}, {"state", 1}, {"maxValue", 1}}}});
    open();
    player.tap("Do it");
    EXPECT_EQ(game.callsOf("GameController", row.operation).size(), 1u);
    EXPECT_EQ(lastSent(), json(row.sent));
    EXPECT_TRUE(player.sees("Claim"));
  }
}

TEST_F(QuestMainViewTest, WhatAChestHoldsIsToldToWhoStillWaits) {
  open();
  player.tap("m_stageBtn");
  // Another screen covers the one that asked, so the contents arriving during the tick open
  // nothing. The request is forgotten too: the same id posted later is ignored.
  openPanel("game.quest.QuestMainView");
  player.tick(0.2);
  EXPECT_EQ(game.popups.size(), 2u);
  game.popups.removeLast();
  CCSafeNotificationCenter::postNotification("get.rt.reward.info", "900");
  EXPECT_EQ(game.popups.size(), 1u);
}

}  // namespace
}  // namespace kingdom
