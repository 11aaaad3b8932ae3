#pragma once

#include <vector>

#include "screen/portrait.h"

/// Whom an alliance sends into the battles of the dragon world cup.
namespace kingdom {

struct WorldCupMember {
  enum FightState { NOT_JOIN_BATTLE = 0, JOIN_BATTLE = 1, BATTLEING = 2 };

  std::string uid;
  std::string name;
  std::int64_t power = 0;
  std::int64_t rank = 0;  ///< in the alliance, from 1 to 5
  Portrait portrait;
  bool isSelected = false;  ///< for the battle
  bool isFirst = false;     ///< and to be on the field from its beginning
  std::int64_t fight = NOT_JOIN_BATTLE;
};

struct WorldCupMembers {
  std::vector<WorldCupMember> members;  ///< the highest rank first, then the strongest
  std::int64_t selectNum = 0;
  std::int64_t firstOnNum = 0;
  std::int64_t maxSelectNum = 0;
  std::int64_t maxFirstOnNum = 0;

  bool canSelect() const { return selectNum < maxSelectNum; }
  bool canFirstOn() const { return firstOnNum < maxFirstOnNum; }

  // False when there is no room for one more, and nothing has changed.

  /// Who is no longer selected isn't first on the field either.
  bool toggleSelected(const std::string& uid);
  /// Only of somebody who is selected.
  bool toggleFirst(const std::string& uid);
  /// The server has sent a member onto the field, or off it.
  void setFirst(const std::string& uid, bool isFirst);

  std::vector<WorldCupMember> selected() const;
  /// The uids of those who are selected, or first on the field, joined by ";".
  std::string uids(bool WorldCupMember::*mark) const;

 private:
  WorldCupMember* find(const std::string& uid);
  void recount();
};
WorldCupMembers readWorldCupMembers(const Value& told);

}  // namespace kingdom
