/*
 * Checks the quest screen and the manager that fetches its data. An event opens the screen, the
 * reply to expedition.task.show brings score and progress, and the manager passes the news on to
 * the open screen. Rewards come from a cache that can be filled later by a notification.
 */
#include "GameFixture.h"
#include "game/kingdomThrone/KingdomThroneQuestManager.h"

namespace kingdom {
namespace {

class KingdomThroneQuestViewTest : public GameTest {
 protected:
  KingdomThroneQuestViewTest() {
    place("KingdomThroneQuestView", "m_listNode", {0, 0}, {640, 700});
    layouts["KingdomThroneQuestCell"].size = Size{640, 120};
    // Quests 1 and 2 share type 3 and therefore one progress entry. Quest 4 has neither name nor
    // reward, and version is no quest at all.
    game.data = json(R"({"cachedRewards": {"chest": [{"type": 5, "value": 20}]}, "groups": {"wk_quest": {
      "1": {"type": "3", "reward": "chest", "name": "Hunt"}, "2": {"type": "3", "reward": "chest", "name": "Hunt more"},
      "3": {"type": "4", "reward": "chest", "name": "Rest"}, "4": {"type": "3"}, "version": 5}}})");
  }
};

TEST_F(KingdomThroneQuestViewTest, ShowsHowFarThePlayerIs) {
  fire("onOpen_KingdomThroneQuestView");
  EXPECT_EQ(player.text("m_numLabel"), "");
  reply("expedition.task.show",
        json(R"({"otherScore": 1200, "taskArray": [{"type": "3", "currentCount": "2", "maxCount": 5}]})"));
  EXPECT_EQ(player.text("m_scoreLabel"), "133105 1,200");
  EXPECT_EQ(player.text("m_numLabel"), "2/5");
  EXPECT_EQ(player.text("m_numLabel#2"), "2/5");
  EXPECT_EQ(player.text("m_numLabel#3"), "");
  EXPECT_FALSE(player.sees("m_numLabel#4")) << "no quest";
  KingdomThroneQuestManager::getQuestInfo();
  // A reply without taskArray still updates the score.
  reply("expedition.task.show", {{"otherScore", 1300}});
  EXPECT_EQ(player.text("m_scoreLabel"), "133105 1,300");
  player.tap("m_rwdBtn#3");
  // The screen itself counts as the first popup.
  EXPECT_EQ(game.popups.size(), 2u);
}

TEST_F(KingdomThroneQuestViewTest, ARewardIsShownWhenItArrivesWhateverIsToldMeanwhile) {
  const Value rewards = game.data["cachedRewards"]["chest"];
  game.data.set("cachedRewards", Value::dictionary());
  fire("onOpen_KingdomThroneQuestView");
  // The reward is not in the cache yet, so the tap only leaves a wish. The reply that follows
  // refreshes the screen and must not lose it.
  player.tap("m_rwdBtn");
  reply("expedition.task.show", json(R"({"taskArray": [{"type": "3", "currentCount": "2", "maxCount": 5}]})"));
  game.data.set("cachedRewards", {{"chest", rewards}});
  game.notifications.post("MSG_GET_REWARD_DETAIL_BACK", "chest");
  EXPECT_EQ(game.popups.size(), 2u);
}

TEST_F(KingdomThroneQuestViewTest, ARefusalChangesNothing) {
  KingdomThroneQuestManager::getQuestInfo();
  refuse("expedition.task.show", "E5");
  EXPECT_EQ(game.hints, std::vector<std::string>{"E5"});
  // The refusal must not block later requests, so this one has to go out and be answered.
  KingdomThroneQuestManager::getQuestInfo();
  reply("expedition.task.show", json(R"({"otherScore": 7, "taskArray": [{"type": 3}]})"));
  EXPECT_EQ(KingdomThroneQuestManager::getInstance().getQuestOtherScore(), 7);
  EXPECT_TRUE(posted(KingdomThroneQuestManager::refreshNews).empty()) << "nobody has looked at the quests yet";
}

}  // namespace
}  // namespace kingdom
