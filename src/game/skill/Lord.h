#pragma once

#include <array>
#include <map>
#include <string>
#include <vector>

#include "host/Host.h"

namespace kingdom {

/// A skill of the lord as it stands on one of his pages.
struct LordSkill {
  std::string id;
  std::int64_t level = 0;
  std::int64_t maxLevel = 0;
  // Its place in the tree of its line, from 1; rows go down.
  int column = 0;
  int row = 0;
  std::vector<std::string> next;  ///< the skills that it opens
  Value record;                   ///< the game's

  explicit LordSkill(const Value& record);
  bool isLocked(int page) const { return record.call("isLocked", page).flag(); }
  void setLevel(std::int64_t value);
};

/// The lord: the general that the player himself is. He has two pages of skills, of which one is active; on each he
/// spends his points in three lines.
///
/// The game keeps his record. Nothing is remembered here, every call reads it afresh.
class Lord {
 public:
  static constexpr std::array<const char*, 3> lines{"50000", "50001", "50002"};
  using Points = std::array<std::int64_t, 3>;  ///< by line

  explicit Lord(Value record) : record(std::move(record)) {}
  /// The player's own, who is not there before the log-in.
  static Lord own();
  explicit operator bool() const { return !record.isNothing(); }
  const Value& getRecord() const { return record; }

  std::string uuid() const;
  /// The active page, 0 or 1.
  int page() const;
  void setPage(int page) const;

  bool hasLine(const std::string& line, int page) const;
  /// None of a line that he has not learnt.
  std::vector<LordSkill> skills(const std::string& line, int page) const;
  /// On the active page; 0 for a skill that he has not learnt.
  std::int64_t level(const std::string& line, const std::string& skillId) const;
  /// Takes back all points of a page.
  void clear(int page) const;
  /// Has the levels of those talents on a page from now on, by line and talent; others stay as they are.
  void learn(const std::map<std::string, std::map<std::string, int>>& levels, int page) const;

  Points spentPoints(int page) const;
  std::int64_t freePoints(int page) const;
  bool hasSpentPoints(int page) const { return spentPoints(page) != Points{}; }

 private:
  Value record;
};

/// What the game knows of all skills of the lord: how long they rest, what they add.
HostObject& lordSkillManager();
/// The skills that count have changed: the game works out anew what they add and how long they rest.
void countLordSkills();

}  // namespace kingdom
