#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "CommonLib/Singleton.h"
#include "value/Value.h"

namespace kingdom {

/// Something to do during the expedition, a row of "wk_quest".
struct KingdomThroneQuest {
  std::string id;
  std::string name;         ///< ids of texts
  std::string description;  ///< "" for none
  std::string reward;       ///< id of the list behind it
  std::int64_t type = 0;
  std::optional<std::int64_t> currentCount;  ///< how far the player is, once the server has told it
  std::optional<std::int64_t> maxCount;
};

/// The quests of the expedition. The server tells how far the player is with each type of them.
class KingdomThroneQuestManager : public Singleton<KingdomThroneQuestManager> {
 public:
  static constexpr const char* refreshNews = "kingdom_quest_refresh";

  /// Reads them once.
  void initQuestInfoFromXML();
  const std::vector<KingdomThroneQuest>& getQuests() const { return QuestInfo; }
  std::int64_t getQuestOtherScore() const { return QuestOtherScore; }

  /// Asks the server how far the player is.
  static void getQuestInfo();

 private:
  void refreshQuestInfo(const Value& taskArray);
  bool isRead = false;
  std::vector<KingdomThroneQuest> QuestInfo;
  std::int64_t QuestOtherScore = 0;
};

}  // namespace kingdom
