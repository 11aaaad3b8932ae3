#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

namespace kingdom {

/// Whose skill it is, which its id tells.
enum class SkillOwner { None, Lord, Dragon, Hero };
SkillOwner ownerOfSkill(const std::string& id);

/// A skill of the lord, a dragon or a hero that the player uses, as it is at the moment of asking.
struct ActiveSkill {
  std::string id;
  SkillOwner owner = SkillOwner::None;
  std::string name;
  std::string description;
  std::string icon;  ///< its picture
  bool isLearnt = false;
  /// It goes on until the player ends it.
  bool isOn = false;
  // In seconds; 0 when nothing is left
  double effectLeft = 0;
  double coolDownLeft = 0;

  bool isResting() const { return effectLeft > 0 || coolDownLeft > 0; }
};
/// Nothing for an id that no skill has, and for the lord's before the log-in.
std::optional<ActiveSkill> readActiveSkill(const std::string& id);

/// Skills of the lord that need a rule of their own.
namespace LordSkills {
inline constexpr const char* guard = "602700";      ///< goes on until it is ended
inline constexpr const char* warCry = "603100";     ///< the same; never together with the former
inline constexpr const char* resources = "612400";  ///< brings them to a tile of the world that the player chooses
inline constexpr const char* stamina = "622300";    ///< gives 30
inline constexpr const char* support = "622700";    ///< takes 5 of stamina
inline constexpr const char* intimacy = "622900";   ///< of the active dragon
}  // namespace LordSkills

/// What the use of a skill of the lord brings, by the "type" of its row. Those below are always at work.
namespace LordSkillType {
enum : std::int64_t {
  March = 10,
  Once = 11,
  Harvest = 12,
  Buff = 13,
  TwoBuffs = 14,
  Traps = 15,
  Tool = 18,
  Tools = 19,
  Stamina = 20,
  Support = 21,
  Rewards = 23
};
}  // namespace LordSkillType
std::int64_t lordSkillType(const std::string& id);
/// The lord's active skills in the order in which they are listed.
std::vector<std::string> lordActiveSkills();
/// Whether it is on and nothing else holds it back.
bool isLordSkillActivated(const std::string& id);

}  // namespace kingdom
