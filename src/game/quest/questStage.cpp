/*
 * Puts together the current stage from two sources: the controller gives the stage's id and the
 * player's count, and the property table gives the limits and the reward for that id.
 */
#include "game/quest/questStage.h"

#include <algorithm>

#include "CommonLib/externPlus.h"
#include "game/quest/quests.h"
#include "screen/fields.h"
#include "screen/game.h"

namespace kingdom {

double QuestStage::part() const {
  // A full stage gives exactly 1 without dividing, which QuestStageBox relies on when it compares
  // with 1 to show the bar's end.
  return isFull() ? 1 : ratio(static_cast<double>(count - start), static_cast<double>(end - start));
}

QuestStage currentStage() {
  const std::string id = questProperty("m_stageRdId").text();
  const auto field = [&](const char* name) { return CCCommonUtilsForLua::getPropById(id, name); };
  const auto number = [&](const char* name) { return wholeNumber(field(name)); };
  // The stage is shown only if its entry has an icon and the feature is switched on.
  return {.count = questProperty("m_stageNum").integer(),
          .start = number("para0"),
          .end = number("para1"),
          .reward = number("reward"),
          .isShown = !field("icon").empty() && isTestPlatformAndServer("quest_stage")};
}

}  // namespace kingdom
