#pragma once

#include <cstdint>
#include <functional>
#include <optional>
#include <string>

#include "CommonLib/LuaCommand.h"

/// Military ranks as the game keeps them: replies are handed over to it and read back from it.
namespace kingdom {

/// How the player stands.
struct ArmedRankInfo {
  std::int64_t level = 0;  ///< 0 for who has no rank yet
  std::int64_t armedPoint = 0;
  std::int64_t armedHonor = 0;  ///< what the exchange takes
  std::int64_t armedPointLastWeek = 0;
  std::int64_t armedRankLastWeek = 0;  ///< 0 or less for who had no place
  bool prizeReceived = false;          ///< this week's
  double armedExpPercent = 0;          ///< of the way to the next level, from 0 to 1
};
ArmedRankInfo getArmedRankInfo();

std::string armedLevelName(std::int64_t level);
std::string armedLevelIcon(std::int64_t level);

/// A skill that ranks bring.
struct ArmedSkillInfo {
  std::int64_t level = 0;
  std::string name;
  std::string desc;
  std::string pic;
  std::int64_t needLevel = 0;  ///< of the player's rank
  std::int64_t costValue = 0;  ///< in honour
};
/// Nothing for a skill that the game does not know.
std::optional<ArmedSkillInfo> findArmedSkill(const std::string& skillId);

/// What a status that a rank brings does; nothing for one that the game does not know.
std::optional<std::string> armedEffectText(const std::string& statusId);

/// Asks the server about military ranks. What the reply tells of the player's rank is with the game before `succeeded`
/// runs.
void sendArmedCommand(Request request, std::function<void()> ended = {});
/// What the places of a week earn, as the server lists it; nothing until it has been asked for.
Value getArmedPrizeArr();
void askForArmedPrizes(std::function<void()> arrived, std::function<void()> ended);
/// Posted when the player's honour may have changed.
inline constexpr const char* armedPointsNews = "msg_refresh_armed_pts";

}  // namespace kingdom
