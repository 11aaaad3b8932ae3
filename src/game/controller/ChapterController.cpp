/*
 * Asks the server for the story tasks, keeps them sorted and reports changes by notification. A
 * reply goes through praseData, which replaces the list; a granted reward goes through
 * completeTask, which marks the task at once and leaves the list stale, so that the next opening
 * asks again. Whether the player takes part hangs on m_is_oldAccount, which an empty list or the
 * end of the last chapter sets.
 */
#include "game/controller/ChapterController.h"

#include <algorithm>

#include "CommonLib/LuaCommand.h"
#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"
#include "game/controller/UiCompoentControoller.h"
#include "screen/fields.h"
#include "screen/grantedRewards.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

ChapterController& chapters() { return ChapterController::getInstance(); }

Value configuredChapters() { return CCCommonUtilsForLua::getGroupByKey("story_group_setting"); }

Chapter readChapter(const Value& row) {
  const auto text = [&](const char* field) { return row[field].text(); };
  // The values are matched to Chapter's fields by position, so their order here must follow the
  // order of the declaration.
  return {row["group"].integer(), text("title"), text("pic_dialog"), text("rewards"),
          text("describe"),       text("pic"),   text("talk")};
}

/// What can be taken comes first, what has been taken last.
int placeOf(const ChapterTask& task) {
  // Tasks in the states Open, Claimed, Done get 1, 2, 0 and so end up as Done, Open, Claimed.
  return task.state == ChapterTask::Claimed ? 2 : (task.state == ChapterTask::Done ? 0 : 1);
}

}  // namespace

bool ChapterController::isChapterOpen() const { return isFunOpenByKey("story_guile_open") && !m_is_oldAccount; }

void ChapterController::openChapterView() {
  // An earlier question that came to nothing no longer counts, so the list may be stale again and
  // is asked for once more.
  isUnanswered = false;
  openWindow("game.chapter.ChapterView");
  CCSafeNotificationCenter::postNotification("onChapterBtnClick");
  // With a fresh list no request is needed, and the news that a reply would have posted goes out
  // at once.
  m_isNeedRefresh ? sendGetChapterList() : CCSafeNotificationCenter::postNotification(taskNews);
}

void ChapterController::sendGetChapterList() {
  if (!isFunOpenByKey("story_guile_open")) return;
  const auto ended = [] {
    // A list that is still stale here was not filled by a reply. Setting isUnanswered makes
    // isStale false, so a listener that asks while the list is stale does not ask again and again.
    if (!chapters().isStale()) return;
    chapters().isUnanswered = true;
    CCSafeNotificationCenter::postNotification(taskNews);
  };
  send({.name = "story.task.info",
        .succeeded = [](const Value& reply) { chapters().praseData(reply); },
        .showError = hideError},
       ended);
}

void ChapterController::claim(const std::string& taskId) {
  const auto succeeded = [taskId](const Value& reply) {
    grantRewards(reply["award"]);
    const Value claimed = reply["infoDic"]["id"];
    // The id in the reply takes precedence; the one that was asked for serves when the reply names
    // none.
    chapters().completeTask(claimed ? claimed.text() : taskId);
  };
  send({.name = "story.task.reward",
        .params = {{"id", wholeNumber(taskId)}},
        .succeeded = succeeded,
        .paidFor = taskId,
        .showError = flyShownError});
}

ChapterController::Progress ChapterController::getProgress() const {
  return {std::ranges::count(task_list, ChapterTask::Claimed, &ChapterTask::state), std::ssize(task_list)};
}

std::optional<Chapter> ChapterController::getCHapterData(std::int64_t number) {
  for (const auto& entry : configuredChapters().entries()) {
    if (entry.second["group"].integer() == number) return readChapter(entry.second);
  }
  // No row for the number means that there is no such chapter. completeTask relies on this to
  // notice the last one.
  return std::nullopt;
}

std::optional<Chapter> ChapterController::getChapterOfScene(std::int64_t number) {
  const Value first = number == 1 ? configuredChapters()["2906900"] : Value();
  return first ? readChapter(first) : getCHapterData(number);
}

void ChapterController::praseData(const Value& reply) {
  const std::int64_t section = reply["section"].integer();
  // The chapter's own task belongs to one section. It is forgotten when the section changes, but
  // kept when a reply for the same section leaves it out.
  if (section != index) m_base_taskid.clear();
  index = section;
  task_list.clear();
  const Value told = reply["storyTaskList"];
  // A reply without a list says nothing about the account. An empty list takes the player out, and
  // a filled one brings the player in.
  if (told) setIsOldAccount(told.empty());
  for (const auto& task : told.items()) {
    constexpr int wholeChapter = 1;
    const std::string id = task["id"].text();
    if (task["type"].integer() == wholeChapter) {
      m_base_taskid = id;
    } else {
      task_list.push_back({id, task["taskName"].text(), task["state"].integer()});
    }
  }
  // The sort is stable, so tasks of equal standing keep the server's order.
  std::ranges::stable_sort(task_list, {}, placeOf);
  if (!told.empty()) {
    // A section without a configured row leaves the former chapter in place. The list counts as
    // fresh only after a reply that held tasks.
    if (auto chapter = getCHapterData(index)) m_base = std::move(chapter);
    m_isNeedRefresh = false;
  }
  CCSafeNotificationCenter::postNotification(taskNews);
}

void ChapterController::completeTask(const std::string& taskId) {
  const auto task = std::ranges::find(task_list, taskId, &ChapterTask::id);
  if (task != task_list.end()) task->state = ChapterTask::Claimed;
  m_isNeedRefresh = true;
  // Without the first test, an empty id would match a chapter that has no task of its own, since
  // m_base_taskid is then empty too.
  const bool isChapter = !taskId.empty() && taskId == m_base_taskid;
  // If the task of chapter 5 is claimed and no chapter 6 is configured, the story is over for this
  // account.
  if (isChapter && !getCHapterData(index + 1)) setIsOldAccount(true);
  CCSafeNotificationCenter::postNotification(rewardNews, taskId);
}

void ChapterController::setIsOldAccount(bool isOld) {
  m_is_oldAccount = isOld;
  if (const auto icons = UiCompoentControoller::getInstance().getCompoentLayer()) icons->refreshChapgerNode(!isOld);
}

namespace {

const HostFunction list{"ChapterController.sendGetChapterList", [] { chapters().sendGetChapterList(); }};
const PushEvent taskDone{"push.story.task.complete", [](const Value&) {
                           // The list is marked stale before the news goes out, so that listeners
                           // find the mark already set.
                           chapters().setTaskStatus(true);
                           CCSafeNotificationCenter::postNotification(ChapterController::doneNews);
                         }};

void showStory() {
  if (!chapters().m_StoryIsOver) chapters().openChapterView();
}
const HostEvent storyEvent{"open_LuaChapterAni", [](Value&, const std::string&) { showStory(); }};
const HostFunction storyFunction{"openChapterAni", showStory};

}  // namespace

}  // namespace kingdom
