#pragma once

#include <functional>

#include "kingrights/KingRightsDataPlus.h"

/// What the use of a skill of the hall takes, and the use itself.
namespace kingdom {

/// Whether the player may use a skill, and what it costs this time.
struct SkillPrice {
  enum Right { Held = 1, OtherOffice = 2, NoneOfTheOffices = 3 };

  Right check;
  std::int64_t cost;
  std::int64_t have;  ///< the player's silver or the kingdom's money, whichever it is paid with

  bool isAffordable() const { return have >= cost; }
};
/// `option` counts the amounts that players may give for the skill from 1; with 0 they give nothing.
SkillPrice checkKingrightsPrivilige(const KingSkill& skill, const KingSkillRecord* record, int option);

/// What players have given for a skill.
struct Donations {
  std::int64_t need;
  std::int64_t has;
  std::vector<std::int64_t> amounts;  ///< that they may give; none for a skill that isn't collected for
  bool isReleased;                    ///< its effect runs

  explicit operator bool() const { return !amounts.empty(); }
};
Donations getKingrightsNeedToRelease(const KingSkill& skill, const KingSkillRecord* record);

/// False, and the player learns why, in the hall of another kingdom, where only a king may act.
bool mayUseSkillsHere();

/// False, and the player learns why, while a skill can't be used again yet.
bool kingRightsBeforeSendUseSkillCMDCheck(const std::string& skillId);

/// Uses a skill. `value` tells on whom, or what else the server has to know. False when the player has been told why it
/// can't be; true also where another use of the kingdom's skills still runs or the player lacks the office for it, and
/// nothing is sent. `succeeded` gets the server's answer, however late it comes. `hallNews` tells of it, too, and of
/// how the hall stands after a refusal.
bool kingRightsSendUseSkillCMD(const std::string& skillId, int option, const std::string& value,
                               std::function<void(const Value& reply)> succeeded = {});
/// Whether such a use waits for its answer. Of the kingdom's skills only one can be used at a time.
bool isUseAsked(const KingSkill& skill);
/// Posted when a skill of the kingdom has been asked for while another one's use runs, and when that has ended.
inline constexpr const char* kingdomUseRuns = "kingrights.data.sending";
inline constexpr const char* kingdomUseEnded = "kingrights.data.sended";

/// Whether the harvest of all fields can be called for now; money isn't looked at.
bool canHarvest();

}  // namespace kingdom
