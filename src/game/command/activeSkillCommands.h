#pragma once

#include <string>

/// What the lord's active skills ask of the server. What a use brings belongs to the player with the reply, whatever is
/// on the screen; showing it is left to the screens that hear of it. To `isAsked` a skill is known by its id.
namespace kingdom {

/// Tells the reply, with the skill as "cacheSkillId".
inline constexpr const char* lordSkillUsed = "msg_useskillcmd_success";
inline constexpr const char* lordSkillRefused = "msg_useskillcmd_fail";
/// Tells the skill.
inline constexpr const char* lordSkillEnded = "msg_cancelskillcmd_back";

/// With an item, if the player has it.
void useLordSkill(const std::string& skillId, const std::string& itemId);
/// Ends a skill that goes on.
void endLordSkill(const std::string& skillId);

}  // namespace kingdom
