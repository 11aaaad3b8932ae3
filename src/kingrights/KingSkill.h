#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "value/Value.h"

namespace kingdom {

/// A skill that a kingdom's hall lists, as the game's table "kingdomskill" has it.
struct KingSkill {
  /// What it does, where the hall goes by that.
  enum Effect {
    RestrictSkill = 8,     ///< while it lasts another skill can't be used, or none of a category
    RestrictCategory = 9,  ///< the same for the category that is there for that
    MoveCity = 12,         ///< this and the next three act on a player
    BanTroops = 14,
    Shield = 15,
    Locate = 16,
    Harvest = 17,
    RedPacket = 19,
    Decree = 25,  ///< can't be used again while it lasts
  };
  enum Category { Personal = 1, Exclusive = 2, Restricted = 4 };

  KingSkill(std::string id, const Value& row);

  /// Paid with the player's silver; all others with the kingdom's money.
  bool isPersonal() const { return skillCategory == Personal; }
  bool isAimed() const { return effectType == MoveCity || (effectType >= BanTroops && effectType <= Locate); }
  /// The amounts that players may give for a skill which the kingdom collects for; none for all others.
  std::vector<std::int64_t> donations() const;

  std::string id;
  std::string name;  ///< like the next two the id of a text
  std::string tip;
  std::string shotTip;  ///< a short one
  std::string icon;     ///< without ".png"
  std::int64_t skillCategory;
  std::string privilige;      ///< the office that may use it, several, or "0" for everybody
  std::string costMaterial;   ///< its price, or one for each use; what is collected when players give for it
  std::string needToRelease;  ///< the amounts that they may give
  std::int64_t effectType;
  std::string effectValue;
  std::string value;
  std::string sucRatio;
  std::string needEdition;    ///< the client that can use it
  std::int64_t releaseTimes;  ///< how often it can be used; 0 for any number
  std::int64_t cd;            ///< minutes until it can be used again
  std::int64_t effectTime;    ///< minutes that it lasts
  /// Whether the hall lets it be used, by the entry that was read last; unknown until then.
  std::optional<bool> canUse;
};

/// How a skill stands. Times are the server's, in milliseconds.
struct KingSkillRecord {
  explicit KingSkillRecord(const Value& record);

  std::int64_t et;                  ///< when its effect ends
  std::int64_t cd;                  ///< when it can be used again
  std::optional<std::int64_t> tut;  ///< how often it has been used
  std::int64_t hdm;                 ///< what players have given for it
};

/// Seconds until such a time; 0 when it has passed or there is none.
double secondsLeft(std::int64_t end);

/// An entry of the hall's lists, such as "1503008_1".
struct HallEntry {
  explicit HallEntry(const std::string& text);

  std::string skillId;
  bool canUse;
};

}  // namespace kingdom
