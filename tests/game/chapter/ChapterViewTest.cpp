/*
 * Checks the story chapters: the list of tasks with their rewards, the dialogs that introduce a
 * chapter, and how the list keeps up with the server. ChapterController asks for the tasks with
 * story.task.info, and the tests answer in the server's place. What it has learnt is kept between
 * openings until a push announces a change. A task's state runs from open through claimable (1) to
 * claimed (2), and an entry of type 1 stands for the chapter itself.
 */
#include "GameFixture.h"
#include "game/controller/ChapterController.h"

namespace kingdom {
namespace {

class ChapterViewTest : public GameTest {
 protected:
  ChapterViewTest() {
    layouts["ChapterCell"].size = Size{600, 120};
    // Both buttons of a row lie in the same place, so tests tell them apart by name or text and
    // not by position.
    place("ChapterCell", "m_awardButton", {450, 10}, {120, 60});
    place("ChapterCell", "m_enterButton", {450, 10}, {120, 60});
    place("ChapterView", "m_pTableView26", {20, 200}, {600, 500});
    place("ChapterRewardView", "m_listNode", {100, 300}, {400, 400});
    layouts["ChapterRewardCell_v2"].size = Size{400, 95};
    game.data = json(R"({"switches": {"story_guile_open": true},
      "texts": {"168522": "Claim", "168523": "Go", "168526": "Claim all"},
      "groups": {"story_group_setting": {"2906900": {"group": 1, "title": "Dawn", "rewards": "900", "talk": "501"},
                                         "2906901": {"group": 2, "title": "Noon"}}},
      "rows": {"11": {"name": "Build {0}", "reward": "901", "gotype": "7", "go": "4"},
               "12": {"guide": "3300100"},
               "501": {"dialog": "Hello", "pos": "1", "pic": "a.png", "next": "502"},
               "502": {"dialog": "Bye", "pos": "2", "flip": "1", "pic": "b.png", "next": "-1"}},
      "cachedRewards": {"900": [{"type": 0, "value": 1}, {"type": 1, "value": 2}, {"type": 2, "value": 3},
                                {"type": 3, "value": 4}, {"type": 5, "value": 5}]}})");
  }
  void open(const char* tasks) {
    ChapterController::getInstance().openChapterView();
    reply("story.task.info", {{"section", 1}, {"storyTaskList", json(tasks)}});
  }
};

TEST_F(ChapterViewTest, ClaimedTasksFinishTheChapter) {
  open(R"([{"id": "10", "type": 1}, {"id": "11", "state": 1}, {"id": "12", "state": 2}])");
  // The chapter's own entry isn't counted, which leaves two tasks, one of them claimed.
  EXPECT_EQ(player.text("m_planLabel"), "1/2");
  EXPECT_FALSE(player.isEnabled("Claim all"));
  player.tap("Claim");
  // The button is disabled while the request is under way, and the refusal has to enable it again,
  // or the reward could not be claimed any more.
  EXPECT_FALSE(player.isEnabled("Claim"));
  refuse("story.task.reward", "E7");
  player.tap("Claim");
  reply("story.task.reward", json(R"({"infoDic": {"id": "11"}})"));
  EXPECT_FALSE(player.sees("Claim"));
  EXPECT_EQ(player.text("m_planLabel"), "2/2");

  // The first tap only shows the rewards of the chapter. The chapter is claimed from there, and
  // the double tap must send a single request, as the list of requests at the end confirms.
  player.tap("Claim all");
  EXPECT_TRUE(player.sees("m_numLabel#4"));
  EXPECT_FALSE(player.sees("m_numLabel#5"));
  player.tap("Claim all");
  player.tap("Claim all");
  EXPECT_EQ(lastSent(), json(R"({"id": 10})"));
  reply("story.task.reward", json(R"({"infoDic": {"id": "10"}})"));
  EXPECT_FALSE(player.isEnabled("Claim all"));
  // After about a second the list is back, and the tasks have been asked for anew because the
  // chapter is finished.
  player.tick(1.1);
  EXPECT_TRUE(player.sees("m_planLabel"));
  EXPECT_EQ(sent(), "story.task.info story.task.reward story.task.reward story.task.reward story.task.info");
}

TEST_F(ChapterViewTest, TasksLeadToWhereTheyAreDone) {
  open(R"([{"id": "11"}, {"id": "12"}])");
  // Only reward 901 is requested: 900 is already among the cached rewards, and task 12 has none.
  EXPECT_EQ(game.callsOf("GlobalData", "checkAndRequestRewardData"), (std::vector<Value>{json(R"(["901"])")}));
  player.tap("m_enterButton");
  EXPECT_EQ(asked("LuaController", "openPopViewInLua"), json(R"([{"name": "Training1View"}])"));
  EXPECT_EQ(game.popups.size(), 0u);
  // Opens without an answer from the server, because the tasks are still known from the first
  // time. The second row has a guide and starts that instead of opening a view.
  ChapterController::getInstance().openChapterView();
  player.tap("m_enterButton#2");
  EXPECT_EQ(asked("GuideController", "setGuide"), json(R"(["3300100"])"));
  EXPECT_EQ(game.popups.size(), 0u);
}

TEST_F(ChapterViewTest, WhatMayHaveChangedIsShownOnceItHasArrived) {
  open(R"([{"id": "11"}])");
  game.popups.removeLast();
  ChapterController::getInstance().openChapterView();
  EXPECT_TRUE(player.sees("Go")) << "nothing has changed";
  game.popups.removeLast();
  // The push makes the known tasks doubtful. They are held back until the server answers, but
  // shown after all if it refuses.
  push("push.story.task.complete");
  ChapterController::getInstance().openChapterView();
  EXPECT_FALSE(player.sees("Go"));
  refuse("story.task.info", "E7");
  EXPECT_TRUE(player.sees("Go")) << "what was known is better than nothing";
}

TEST_F(ChapterViewTest, TheStoryIsToldBeforeItsTasks) {
  // Group 1 names 501 as its talk. Each tap follows "next" to the following line, and -1 ends the
  // dialog and leads to the list of tasks.
  fire("open_ChapterDialogView", {{"index", 1}});
  EXPECT_EQ(player.text("m_detailLabel"), "Hello");
  EXPECT_FALSE(player.sees("m_rightSprite"));
  player.tapAt({300, 300});
  // The second line has "pos" 2, which puts its speaker on the right.
  EXPECT_EQ(player.text("m_detailLabel"), "Bye");
  EXPECT_TRUE(player.sees("m_rightSprite"));
  player.tapAt({300, 300});
  EXPECT_TRUE(player.sees("m_planLabel"));
  game.popups.removeAll();

  fire("open_ChapterStoryView", {{"index", 1}});
  EXPECT_EQ(player.text("m_chapterLabel"), "Dawn");
  player.tapAt({300, 300});
  EXPECT_TRUE(player.sees("m_planLabel"));
  game.popups.removeAll();
  fire("open_LuaChapterAni");
  EXPECT_EQ(game.popups.size(), 0u) << "the player knows the story";
}

TEST_F(ChapterViewTest, AnOpenListFollowsTheTasks) {
  open(R"([{"id": "11"}])");
  // The list is open this time, so the push alone makes it ask again, and the answer redraws it.
  push("push.story.task.complete");
  reply("story.task.info",
        json(R"({"section": 2, "storyTaskList": [{"id": "10", "type": 1}, {"id": "11", "state": 2}]})"));
  EXPECT_FALSE(player.sees("Go"));
  EXPECT_TRUE(player.isEnabled("Claim all")) << "a chapter that pays nothing can be finished, too";
}

}  // namespace
}  // namespace kingdom
