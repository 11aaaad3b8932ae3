/*
 * Asks for the tasks of the current story chapter, sorts them, claims their rewards and decides
 * whether the chapter is still open. The list comes with the answer to a request, and a push
 * merely marks it as stale. Claims change the kept tasks when their answers arrive, and claiming
 * the base task of the last chapter closes the story. The controller is shared by the whole
 * process, so the last test checks that purging leaves nothing for the next player.
 */
#include "game/controller/ChapterController.h"

#include "GameFixture.h"

namespace kingdom {
namespace {

class ChapterControllerTest : public GameTest {
 protected:
  ChapterControllerTest() {
    // The switch has to be on, or no request is sent and tell() has nothing to answer. The group
    // numbers are matched with the section of an answer.
    game.data = json(R"({"switches": {"story_guile_open": true}, "groups": {"story_group_setting": {
      "2906900": {"group": "1", "title": "Dawn"}, "2906901": {"group": "2", "title": "Noon"}}}})");
  }
  void tell(const char* reply) {
    chapters.sendGetChapterList();
    // The parameter hides the method of the same name, which is why this-> is needed.
    this->reply("story.task.info", json(reply));
  }
  std::string tasks() const {
    std::string all;
    for (const auto& task : chapters.getTasks()) all += task.id + ":" + std::to_string(task.state) + " ";
    return all;
  }
  // Taken before any purge. The last test asks for the instance anew after each step instead of
  // using this one.
  ChapterController& chapters = ChapterController::getInstance();
};

TEST_F(ChapterControllerTest, WhatCanBeTakenComesFirst) {
  EXPECT_FALSE(chapters.isChapterOpen());
  tell(R"({"section": 1, "storyTaskList": [{"id": "11", "state": "0"}, {"id": "12", "state": "2"},
          {"id": "10", "type": "1"}, {"id": "13", "state": "1"}, {"id": "14", "state": "0"}]})");
  // State 1 comes first, then 0, then 2. Tasks 11 and 14 are both 0 and keep the order of the
  // answer. Task 10 has type 1, so it becomes the base task and is missing here.
  EXPECT_EQ(tasks(), "13:1 11:0 14:0 12:2 ");
  EXPECT_EQ(chapters.getBaseTaskId(), "10");
  EXPECT_EQ(chapters.getChapterBase()->title, "Dawn");
  EXPECT_TRUE(chapters.isChapterOpen());
  EXPECT_FALSE(chapters.isStale());
  push("push.story.task.complete");
  EXPECT_TRUE(chapters.isStale());
}

TEST_F(ChapterControllerTest, AnAccountWithoutTasksTakesNoPart) {
  tell(R"({"section": 9, "storyTaskList": [{"id": "11"}]})");
  EXPECT_FALSE(chapters.getChapterBase()) << "no chapter of that number";
  tell(R"({"section": 1})");
  // A missing list and an empty one differ: the first leaves the chapter open, the second closes
  // it.
  EXPECT_TRUE(chapters.isChapterOpen()) << "nothing was said of it";
  EXPECT_EQ(tasks(), "");
  tell(R"({"section": 1, "storyTaskList": []})");
  EXPECT_FALSE(chapters.isChapterOpen());
  EXPECT_EQ(posted("MSG_GET_TASK_INFO").size(), 3u);

  game.data.set("switches", Value::dictionary());
  chapters.sendGetChapterList();
  // Three requests came from the calls to tell(). With the switch gone, the fourth is not sent.
  EXPECT_EQ(sent(), "story.task.info story.task.info story.task.info");
}

TEST_F(ChapterControllerTest, ARefusedQuestionLeavesTheTasksAlone) {
  tell(R"({"section": 1, "storyTaskList": [{"id": "11"}]})");
  chapters.sendGetChapterList();
  refuse("story.task.info", "E7");
  EXPECT_EQ(tasks(), "11:0 ");
  EXPECT_TRUE(game.hints.empty());
}

TEST_F(ChapterControllerTest, TheLastChapterEndsTheStory) {
  tell(R"({"section": 2, "storyTaskList": [{"id": "20", "type": 1}, {"id": "21", "state": 1}]})");
  chapters.claim("21");
  reply("story.task.reward", json(R"({"infoDic": {"id": "21"}})"));
  // The claimed task goes from 1 to 2 and stays in the list. The chapter is still open, because
  // task 20, its base task, has not been claimed.
  EXPECT_EQ(tasks(), "21:2 ");
  EXPECT_TRUE(chapters.isChapterOpen());
  game.data.set("silentErrors", {{"E8", true}});
  for (const char* code : {"E7", "E8"}) {
    chapters.claim("20");
    refuse("story.task.reward", code);
  }
  // Both claims fail, but E8 is on the silent list, so the player sees E7 alone.
  EXPECT_EQ(game.hints, std::vector<std::string>{"E7"});
  EXPECT_TRUE(chapters.isChapterOpen());
  chapters.claim("20");
  reply("story.task.reward", json(R"({"infoDic": {"id": "20"}, "award": [{"type": 5, "value": 30}]})"));
  // Section 2 is the last group in the table. After its base task there is no next chapter to wait
  // for, and the award is handed on to be shown.
  EXPECT_FALSE(chapters.isChapterOpen());
  EXPECT_EQ(game.callsOf("RewardController", "retReward").size(), 1u);
}

TEST_F(ChapterControllerTest, TheNextPlayerBeginsAnew) {
  // The event itself sends the request, so the reply below has something to answer.
  fire("data_init_end");
  reply("story.task.info", json(R"({"section": 1, "storyTaskList": [{"id": "11", "state": 1}]})"));
  EXPECT_TRUE(ChapterController::getInstance().isChapterOpen());
  ChapterController::getInstance().m_StoryIsOver = true;
  fire("purge_controller");
  fire("data_init_end");
  EXPECT_FALSE(ChapterController::getInstance().isChapterOpen());
  // The second start has asked again but has no answer yet. Anything found here would be left over
  // from the player before.
  EXPECT_TRUE(ChapterController::getInstance().getTasks().empty());
  EXPECT_FALSE(ChapterController::getInstance().m_StoryIsOver);
}

}  // namespace
}  // namespace kingdom
