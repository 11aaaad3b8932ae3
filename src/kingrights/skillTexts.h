#pragma once

#include <string>

/// What the hall says about its skills and about what has happened.
namespace kingdom {

struct HallEvent;

struct SkillTip {
  std::string name;  ///< the id of its text
  std::string description;
};
/// Both are "" for a skill that the game doesn't know.
SkillTip getKingRightsSkillTip(const std::string& skillId, bool isLong);

std::string getKingRightsHistory(const HallEvent& event);

/// What an office of the kingdom is called.
std::string officeName(const std::string& office);

}  // namespace kingdom
