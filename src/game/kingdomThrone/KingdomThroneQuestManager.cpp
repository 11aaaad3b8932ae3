/*
 * Keeps the expedition's quests, read once from the table, and fills in the progress that the
 * server reports by type. Each reply that is taken in ends with refreshNews, on which screens draw
 * anew.
 */
#include "game/kingdomThrone/KingdomThroneQuestManager.h"

#include "CommonLib/LuaCommand.h"

namespace kingdom {

void KingdomThroneQuestManager::initQuestInfoFromXML() {
  // The mark is set by the check itself, so a second call cannot add the rows again.
  if (std::exchange(isRead, true)) return;
  const Value rows = CCCommonUtilsForLua::getGroupByKey("wk_quest");
  for (const auto& [id, row] : rows.entries()) {
    // Some entries are no quests.
    if (!row.has("reward")) continue;
    QuestInfo.push_back({.id = id,
                         .name = row["name"].text(),
                         .description = row["description"].text(),
                         .reward = row["reward"].text(),
                         .type = row["type"].integer()});
  }
}

void KingdomThroneQuestManager::getQuestInfo() {
  send({.name = "expedition.task.show", .succeeded = [](const Value& reply) {
          getInstance().QuestOtherScore = reply["otherScore"].integer();
          getInstance().refreshQuestInfo(reply["taskArray"]);
        }});
}

void KingdomThroneQuestManager::refreshQuestInfo(const Value& taskArray) {
  // Without the rows there is nothing to fill in, so the task list is dropped and no news goes
  // out.
  if (!isRead) return;
  for (const auto& task : taskArray.items()) {
    for (auto& quest : QuestInfo) {
      // Quests of one type share their progress. A type that no quest has is ignored.
      if (quest.type != task["type"].integer()) continue;
      quest.currentCount = task["currentCount"].integer();
      quest.maxCount = task["maxCount"].integer();
    }
  }
  CCSafeNotificationCenter::postNotification(refreshNews);
}

}  // namespace kingdom
