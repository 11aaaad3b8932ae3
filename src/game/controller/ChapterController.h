#pragma once

#include <optional>
#include <string>
#include <vector>

#include "CommonLib/Singleton.h"
#include "value/Value.h"

namespace kingdom {

/// A task of the story.
struct ChapterTask {
  enum State { Open = 0, Done = 1, Claimed = 2 };

  std::string id;
  std::string taskName;  ///< id of the text
  std::int64_t state = Open;
};

/// A chapter of the story as it is configured. Its texts are given by their ids.
struct Chapter {
  std::int64_t group = 0;  ///< its number
  std::string title;
  std::string pic_dialog;  ///< what its tasks are about
  std::string rewards;     ///< id of what it pays
  std::string describe;    ///< the story
  std::string pic;
  std::string talk;  ///< id of the first line of its dialogue
};

/// The tasks that lead a new player from chapter to chapter. An account that has them behind it, or never had any,
/// takes no part.
class ChapterController : public Singleton<ChapterController> {
 public:
  /// Posted when the list has been answered, and with a task's id when its reward has been granted.
  static constexpr const char* taskNews = "MSG_GET_TASK_INFO";
  static constexpr const char* rewardNews = "MSG_GET_TASK_REWARD";
  /// Posted when a task is done, of which only a new list tells more.
  static constexpr const char* doneNews = "msg_story_task_done";

  /// Whether the player takes part.
  bool isChapterOpen() const;
  /// Shows the tasks of the current chapter, and asks for them anew where they may have changed.
  void openChapterView();
  void sendGetChapterList();
  /// Takes the reward of a task. That of the chapter belongs to a task of its own; the next chapter follows, if any.
  void claim(const std::string& taskId);

  /// Those whose reward waits, then those that are still to be done, then the rest.
  const std::vector<ChapterTask>& getTasks() const { return task_list; }
  /// Whether they may have changed, and the server can tell.
  bool isStale() const { return m_isNeedRefresh && !isUnanswered; }
  void setTaskStatus(bool isStale) { m_isNeedRefresh = isStale; }
  /// How many tasks have been paid, and how many there are.
  struct Progress {
    std::int64_t claimed = 0;
    std::int64_t all = 0;
  };
  Progress getProgress() const;
  /// The task that stands for the whole chapter; "" when there is none.
  const std::string& getBaseTaskId() const { return m_base_taskid; }
  const std::optional<Chapter>& getChapterBase() const { return m_base; }
  static std::optional<Chapter> getCHapterData(std::int64_t number);
  /// The same for a scene of the story, since the first chapter has a row of its own.
  static std::optional<Chapter> getChapterOfScene(std::int64_t number);

  /// Once the opening scene has been shown, the game's wish for the story is passed over.
  bool m_StoryIsOver = false;

 private:
  void praseData(const Value& reply);
  void completeTask(const std::string& taskId);
  void setIsOldAccount(bool isOld);

  std::vector<ChapterTask> task_list;
  std::string m_base_taskid;
  std::optional<Chapter> m_base;
  std::int64_t index = 0;  ///< of the current chapter
  bool m_isNeedRefresh = true;
  bool isUnanswered = false;  ///< the last question came to nothing
  bool m_is_oldAccount = true;
};

}  // namespace kingdom
