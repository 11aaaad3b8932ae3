#pragma once

#include "game/hero/Hero.h"

/// Views of a skill: they hold its id and read everything else when they are asked, so they never go stale.
namespace kingdom {

struct HeroSkill {
  std::string id;

  std::string name() const;
  std::string description() const;
  std::string icon() const;
  std::int64_t type() const;
  std::int64_t maxLevel() const;
  std::string heroId() const;
  /// The hero whose skill it is; null for one that is not in the game's table.
  HeroRef hero() const;

 protected:
  std::string field(std::string_view name) const;
  double number(std::string_view name) const { return toNumber(field(name)); }
  std::string unit() const { return field("type_value") == "0" ? "%" : ""; }
};

/// One that only its hero has. It comes with a star and is raised in level with items.
struct HeroExclusiveSkill : HeroSkill {
  static constexpr std::int64_t never = 10000;
  /// The star that unlocks it; `never` when none does.
  std::int64_t unlockStar() const;
  bool isUnlocked() const;

  std::int64_t level() const;
  double value(std::int64_t level) const;
  /// "+12%"
  std::string valueText(std::int64_t level) const;
  /// What the value is about.
  std::string effectName() const;
  /// From this level to the next; nothing at the highest.
  HeroCost cost(std::int64_t level) const;
};

/// One that the player uses. It runs for a time and then cools down.
struct HeroActiveSkill : HeroSkill {
  bool isOwned() const;
  bool isActive() const;
  bool isCoolingDown() const;
  enum class State { Unlearnt, Ready, Active, CoolingDown };
  /// What it does at this moment. One that the server says isn't in use is ready, whatever its times say.
  State state() const;
  /// How long it stays active, or cools down, in seconds; 0 in any other state.
  double timeLeft() const;
  // In seconds of the server's time; 0 for none
  double activeUntil() const;
  double coolUntil() const;

  // What using it now would give
  double value() const;
  double coolDown() const;  ///< in seconds
  /// What it does, for how long, and how long it cools down.
  std::string effectText() const;

 private:
  double bonusOf(std::string_view effectField) const;
};

/// Whether the player uses skills of that type. Others are always at work.
bool isUsedSkill(std::int64_t type);

/// The active skills that the player has or can still get, those that the player has first. Of a skill and its upgrade
/// one is left: the upgrade once it is owned.
std::vector<std::string> shownHeroSkills();

}  // namespace kingdom
