/*
 * Turns the game's quest records into Quest values and works out what is shown of them: progress,
 * resource, picture and the short list. A Quest is a snapshot, but it keeps its record, from which
 * it can be read again. The list is made in one of two ways, chosen by a feature switch: sorted
 * from a single list, or dealt in turn from five categories. Both stop at `mostListed`.
 */
#include "game/quest/quests.h"

#include <algorithm>
#include <map>

#include "CommonLib/externPlus.h"
#include "screen/fields.h"
#include "screen/game.h"

namespace kingdom {

namespace {

constexpr std::size_t mostListed = 4;

/// "pic.png" is "pic_hd.png" where the game has it.
std::string largePicture(const std::string& name) {
  // The name is split at its first dot. Without one there is no large name to build, and the empty
  // result makes the caller use the ordinary picture.
  const auto dot = name.find('.');
  if (dot == std::string::npos) return {};
  return knownPicture(name.substr(0, dot) + "_hd" + name.substr(dot), "");
}

std::vector<Quest> questsOf(const Value& records) {
  std::vector<Quest> quests;
  // The records may come keyed or as a plain list, so both forms are walked.
  for (const auto& entry : records.entries()) quests.push_back(readQuest(entry.second));
  for (const auto& record : records.items()) quests.push_back(readQuest(record));
  return quests;
}

}  // namespace

Quest readQuest(const Value& record) {
  const auto text = [&](const char* property) { return record.getProperty(property).text(); };
  const auto number = [&](const char* property) { return record.getProperty(property).integer(); };
  return {.record = record,
          .id = text("itemId"),
          .state = static_cast<QuestState>(number("state")),
          .curValue = number("curValue"),
          .maxValue = number("maxValue"),
          .isCounted = number("num_show") != 1,
          .name = text("name"),
          .description = text("description"),
          .type = number("type"),
          .icon = text("icon1"),
          .rewardshow = text("rewardshow"),
          .reward = record.getProperty("reward"),
          .order2 = number("order2")};
}

Value questProperty(const char* name) { return host("QuestController").call("getInstance").getProperty(name); }

QuestProgress progressOf(const Quest& quest) {
  // Such a quest has no steps to show, so its real numbers are replaced by "0/1" or "1/1".
  if (!quest.isCounted) return {quest.isFull() ? "1/1" : "0/1", quest.isFull() ? 1.0 : 0.0};
  const double part = ratio(static_cast<double>(quest.curValue), static_cast<double>(quest.maxValue));
  // The count is capped for display: 12 of 10 reads "10/10", and the bar is full.
  return {std::to_string(std::min(quest.curValue, quest.maxValue)) + "/" + std::to_string(quest.maxValue),
          quest.isFull() ? 1 : part};
}

QuestResource resourceOf(const Quest& quest) {
  static const std::map<std::string, QuestResource> resources{{"wood", {R_WOOD, "item400.png"}},
                                                              {"stone", {R_STONE, "item401.png"}},
                                                              {"iron", {R_IRON, "item402.png"}},
                                                              {"food", {R_FOOD, "item403.png"}},
                                                              {"gold", {R_GOLD, "item406.png"}}};
  const auto found = resources.find(quest.rewardshow);
  // A name that is not in the table, the empty one included, gives the default with type -1, which
  // callers test for.
  return found == resources.end() ? QuestResource() : found->second;
}

void showQuestPicture(Node& place, const Quest& quest) {
  const std::string large = CCCommonUtilsForLua::isIosAndroidPad() ? largePicture(quest.icon) : "";
  showIcon(place, {{Picture(large.empty() ? quest.icon : large, CCLoadSpriteType_QUEST)}});
  // A large picture is halved to take the place of the ordinary one.
  place.setScale(large.empty() ? 1 : 0.5);
  // Must follow setScale(), which sets both axes and would undo the flip. In a mirrored layout 0.5
  // becomes -0.5, so the picture itself is turned back.
  if (isMirrored()) place.setScaleX(-place.getScaleX());
}

std::vector<Quest> listedQuests(const std::string& recommendedId) {
  if (!isTestPlatformAndServer("Quest_sort")) {
    return sortQuestInfo(questsOf(questProperty("currentAchList")), recommendedId);
  }
  std::vector<std::vector<Quest>> categories;
  for (const char* name : {"speAchArray", "castleAchArray", "worldAchArray", "monsterAchArray", "otherAchArray"}) {
    categories.push_back(questsOf(questProperty(name)));
  }
  return newSortQuestInfo(categories);
}

std::vector<Quest> sortQuestInfo(std::vector<Quest> running, const std::string& recommendedId) {
  // The recommended quest has its own panel, and a number of 0 or less keeps a quest off the list.
  std::erase_if(running, [&](const Quest& quest) { return quest.id == recommendedId || quest.order2 <= 0; });
  // Where a finished quest has a higher number than one under way, both wishes pull against each other. So this is no
  // order to sort by: what comes out depends on how the passes go.
  const auto isWrong = [](const Quest& first, const Quest& second) {
    // Take A, complete with number 5, and B, accepted with number 3. A before B is wrong by
    // number, and B before A is wrong by state, so this pair is swapped whichever way it stands.
    // std::sort needs a consistent order and must not be given this test.
    return first.order2 > second.order2 || (first.state == QuestState::ACCEPT && second.state != QuestState::ACCEPT);
  };
  // Each pass settles the last place of the part still open, so the next one is shorter by one.
  // With no quest or a single one the loop does not run. The number and direction of the passes
  // shape the result, so they must stay as they are.
  for (std::size_t end = running.size(); end > 1; --end) {
    for (std::size_t i = 0; i + 1 < end; ++i) {
      if (isWrong(running[i], running[i + 1])) std::swap(running[i], running[i + 1]);
    }
  }
  // Cut only after sorting, so that the places go to the quests that come first.
  if (running.size() > mostListed) running.resize(mostListed);
  return running;
}

std::vector<Quest> newSortQuestInfo(const std::vector<std::vector<Quest>>& categories) {
  std::vector<Quest> listed;
  std::size_t longest = 0;
  for (const auto& category : categories) longest = std::max(longest, category.size());
  // Takes the first of each category, then the second, and so on. From sizes 3, 1 and 2 come a1,
  // b1, c1 and a2, and then the list is full. A category that has run out is passed over.
  for (std::size_t turn = 0; turn < longest && listed.size() < mostListed; ++turn) {
    for (const auto& category : categories) {
      if (turn < category.size() && listed.size() < mostListed) listed.push_back(category[turn]);
    }
  }
  // Moves finished quests to the front and keeps the order within both groups: if only a2 is
  // complete, the result is a2, a1, b1, c1. It works on the chosen quests alone, so a finished one
  // that was not dealt stays out.
  std::stable_partition(listed.begin(), listed.end(),
                        [](const Quest& quest) { return quest.state == QuestState::COMPLETE; });
  return listed;
}

}  // namespace kingdom
