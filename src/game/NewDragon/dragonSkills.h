#pragma once

#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "game/NewDragon/DragonController.h"

/// The skills that dragons wear, and those that lie idle until they are fed to another or take its place.
namespace kingdom {

/// Whether a feature of dragons is switched on. The game is asked each time, since it may open while the player plays.
bool isOpenNow(std::string_view feature);

/// The name of a skill in the player's language, with its level: "Claws Lv.2".
std::string skillTitle(const std::string& skillId, std::int64_t level);
/// What a skill does at a level, with the one number that the game works out. "desc_long" says more than "desc". The
/// older screens tell all numbers of the row: `numberedSkillText`.
std::string skillText(const std::string& skillId, std::int64_t level, std::string_view field = "desc");
/// The experience that the level of a skill takes; 1 where the table has none.
double skillNeed(const std::string& skillId, std::int64_t level);

/// A slot opens with the dragon's level.
bool isSlotLocked(const Dragon& dragon, const DragonSkill& worn);

/// Those that can be fed to a skill: idle ones that no dragon was born with.
std::vector<DragonSkill> skillsToFeed(const std::vector<DragonSkill>& owned, const std::string& fedUuid);
/// Who can learn a skill, as its row says: "all", or kinds of dragons.
std::string learnersInTable(const DragonSkill& skill);
/// Those that a dragon can learn in the place of one that it wears. The older screens go by `DragonSkill::learners`.
std::vector<DragonSkill> skillsToLearn(
    const std::vector<DragonSkill>& owned, const Dragon& dragon, const DragonSkill& replaced,
    const std::function<std::string(const DragonSkill&)>& learners = learnersInTable);
/// The titles of skills that the player would have no copy left of as good as the best that can be fed now.
std::vector<std::string> bestSkillsLost(const std::vector<DragonSkill>& food, const std::vector<std::string>& chosen);

/// A skill in a list of all: one that the player has, or a kind to get.
struct ListedSkill {
  std::string skillId;  ///< its row
  std::int64_t quality = 0;
  std::int64_t level = 1;
  std::optional<DragonSkill> owned;

  bool isWorn() const { return owned && owned->index != -1; }
};
/// First those that the player has, idle ones before those that a dragon wears; the best come first. Some kinds to get
/// stand in the whole list only.
std::vector<ListedSkill> listedSkills(bool whole = false);

/// What the player has chosen to feed to a skill. One choice may pass what its level takes; then no more are taken.
class SkillMeal {
 public:
  /// `share` is the part of its experience that a consumed skill passes on.
  explicit SkillMeal(double share = DragonController::getDragonSkillFeedShare()) : share(share) {}

  /// Another skill gets the meal, or the same with another experience.
  void serve(double exp, double need);
  /// False when enough is chosen.
  bool add(const DragonSkill& skill);
  void remove(const std::string& uuid);
  void clear() { chosen.clear(); }

  bool has(const std::string& uuid) const;
  /// In the order in which they were chosen.
  std::vector<std::string> uuids() const;
  double getNeed() const { return need; }
  /// The experience after the meal.
  double total() const;

 private:
  struct Food {
    std::string uuid;
    double exp;
  };
  double share;
  double exp = 0;
  double need = 1;
  std::vector<Food> chosen;
};

}  // namespace kingdom
