#pragma once

#include <string>
#include <vector>

#include "engine/Node.h"
#include "game/utility/gameConst.h"
#include "screen/icons.h"

namespace kingdom {

/// One of the game's quests, as it stands at this moment.
struct Quest {
  Value record;  ///< by which the game knows it
  std::string id;
  QuestState state{};
  std::int64_t curValue = 0;
  std::int64_t maxValue = 0;
  bool isCounted = true;  ///< otherwise it shows only whether it is done
  std::string name;
  std::string description;
  std::int64_t type = 0;
  std::string icon;
  std::string rewardshow;  ///< the resource that it is known for: "wood"
  Value reward;            ///< the whole list, as the server writes it
  std::int64_t order2 = 0;

  bool isFull() const { return curValue >= maxValue; }
  /// Whether its reward waits, as far as the player can see.
  bool looksDone() const { return state == QuestState::COMPLETE || isFull(); }
};

Quest readQuest(const Value& record);
/// A property of the game's quest controller.
Value questProperty(const char* name);

/// How far a quest is: "3/10", and which part of its bar is filled.
struct QuestProgress {
  std::string text;
  double part = 0;
};
QuestProgress progressOf(const Quest& quest);

/// The resource that a quest is known for.
struct QuestResource {
  int type = -1;  ///< of RewardType, or -1 when there is none
  Picture picture;
};
QuestResource resourceOf(const Quest& quest);

/// The quest's picture, in the stead of what the place showed. Tablets have larger ones.
void showQuestPicture(Node& place, const Quest& quest);

/// The quests to be listed below the recommended one, at most four.
std::vector<Quest> listedQuests(const std::string& recommendedId);
/// Those of all that are running, in their order.
std::vector<Quest> sortQuestInfo(std::vector<Quest> running, const std::string& recommendedId);
/// One of each category in turn, those that are done first.
std::vector<Quest> newSortQuestInfo(const std::vector<std::vector<Quest>>& categories);

}  // namespace kingdom
