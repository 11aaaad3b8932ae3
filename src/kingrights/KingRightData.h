#pragma once

#include <map>

#include "kingrights/KingSkill.h"

namespace kingdom {

/// Something that has happened in a kingdom.
struct HallEvent {
  explicit HallEvent(const Value& event);
  bool operator==(const HallEvent&) const = default;

  std::int64_t time;                ///< in milliseconds
  std::string diaId;                ///< the text that tells of it
  std::vector<std::string> params;  ///< what fills its places
  std::string skillId;              ///< of the skill that it is about, or ""
};

/// The hall of one kingdom, as its server tells of it.
struct KingRightData {
  using Records = std::map<std::string, KingSkillRecord>;

  explicit KingRightData(const Value& state);
  /// What a use has changed; the rest stays.
  void update(const Value& reply);
  void updateHistory(const Value& reply);

  const KingSkillRecord* kingdomRecord(const std::string& skillId) const { return find(kssn, skillId); }
  const KingSkillRecord* personalRecord(const std::string& skillId) const { return find(ussn, skillId); }

  Records kssn;                        ///< the kingdom's skills, by their ids
  Records ussn;                        ///< the player's own
  std::vector<HallEvent> khisn;        ///< the latest last
  std::int64_t km = 0;                 ///< the kingdom's money
  std::int64_t pm = 0;                 ///< the player's silver
  std::optional<std::int64_t> conVal;  ///< the silver that the player has given
  std::string kmsg;                    ///< what the king says to all
  std::string kingName;
  std::string pic;   ///< the king's head
  std::string name;  ///< the kingdom's

 private:
  static const KingSkillRecord* find(const Records& records, const std::string& skillId);
};

}  // namespace kingdom
