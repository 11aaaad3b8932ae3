#pragma once

#include <array>
#include <cstdint>
#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "screen/effects.h"
#include "value/Value.h"

namespace kingdom {

/// What a hero of the player is doing. One that the player doesn't have does nothing.
enum class HeroState { None, Free, Garrison, March, Captured, Dead, Office };

/// What can be done to a prisoner.
enum class HeroInsult { Lash = 1, Enslave, Abuse, ForcedConfession };

/// So many of an item. Without an item there is nothing to pay, or nothing more to reach.
struct HeroCost {
  std::string itemId;
  std::int64_t count = 0;
  explicit operator bool() const { return !itemId.empty(); }
};

/// A random attribute that refining gives and changes.
struct RefinedAttribute {
  std::int64_t index = 0;
  std::string id;
  double value = 0;
  double max = 0;
  bool isLocked = false;
};

/// A hero of the game, whether the player has it or not. HeroManager keeps one of each and writes what the server tells
/// into it, so whoever holds it sees the news. All times are in seconds of the server's time.
class Hero {
 public:
  /// From its row of the game's table.
  explicit Hero(const Value& row);

  std::string id;
  /// What its row says: field("need_pieces").
  std::string field(std::string_view name) const { return row[name].text(); }
  /// In the player's language.
  std::string name() const;
  std::string title() const;

  bool isOwned = false;
  std::int64_t level = 1;
  double exp = 0;  ///< within the level
  std::int64_t quality = 0;
  std::int64_t talentPoints = 0;       ///< still to be spent
  std::map<std::string, int> talents;  ///< learnt, by id, with their levels
  HeroState state = HeroState::None;
  std::string building;                     ///< uuid of the one where it is stationed
  std::vector<TimedEffect> effects;         ///< also those that have ended
  std::array<std::int64_t, 4> bought = {};  ///< how often its fragments were bought, for each of the four prices
  double revivedAt = 0;                     ///< when it comes back from the dead

  // While it sits in another player's prison
  double capturedAt = 0;
  double executedAt = 0;
  std::string captorUid;
  std::string captorName;
  std::string captorAlliance;
  std::int64_t tile = 0;  ///< of the world, by its index

  // Refining
  std::vector<RefinedAttribute> attributes;
  std::vector<RefinedAttribute> formerAttributes;  ///< before the last refining
  bool canTakeBack = false;                        ///< whether they can be had back
  bool hasGrown = false;                           ///< by the last refining

  // Stars, which unlock exclusive skills

  std::int64_t star() const { return givenStar != 0 ? givenStar : firstStar; }
  std::int64_t maxStar() const;
  HeroCost nextStarCost() const;
  /// The exclusive skills that come with a star.
  std::vector<std::string> skillsOfStar(std::int64_t star) const;
  /// Those of all stars.
  std::vector<std::string> exclusiveSkills() const;
  /// The level of an exclusive skill.
  std::int64_t skillLevel(const std::string& skillId) const;

  // Levels. At its cap a hero has to break through before it gains more.

  std::int64_t maxLevel() const;
  /// At which level it broke through last; 0 for never.
  std::int64_t lastBreakthrough() const;
  /// At which level it has to next, or its highest level.
  std::int64_t levelCap() const;
  /// Nothing when no breakthrough is left.
  HeroCost breakthroughCost() const;

  // What the server tells

  /// An entry of a list of the player's heroes.
  void update(const Value& entry);
  void setStar(std::int64_t star) { givenStar = star; }
  /// At which levels it broke through: "10;20".
  void setBreakthroughs(const std::string& levels);
  void setSkillLevel(const std::string& skillId, std::int64_t level) { skillLevels[skillId] = level; }
  void setAttributes(const Value& list);
  /// What came of the last refining and can be taken back.
  void setRefining(const Value& reply);
  /// An empty list changes nothing.
  void setEffects(const Value& list);

 private:
  Value row;
  std::int64_t firstStar = 0;
  std::int64_t givenStar = 0;  ///< 0 for the first
  std::int64_t brokenThrough = 0;
  std::map<std::string, std::int64_t> skillLevels;
};
using HeroRef = Ref<const Hero>;

}  // namespace kingdom
