#pragma once

#include <string>
#include <vector>

#include "engine/Label.h"
#include "game/CommonPopup/resBattleRules.h"
#include "value/Value.h"

/// What every page of the resource battle tells the player.
namespace kingdom {

ResBattle readResBattle(const Value& activity);

/// How many special fields the map still has, a line for each level.
std::vector<std::string> resBattleFieldsLeft();

/// Leads from the city to a tile of the battle. In the world the small map shows where the fields are.
void goToResBattle(std::int64_t tile);

/// Shows in two labels what the player waits for and how long. They stay as they are once the activity is gone.
class ResBattleCountdown : public Node {
 public:
  ResBattleCountdown(std::string activityId, Ref<Label> tip, Ref<Label> time);

 private:
  void show();

  std::string activityId;
  Ref<Label> tip;
  Ref<Label> time;
};

}  // namespace kingdom
