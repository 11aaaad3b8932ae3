#pragma once

#include <set>

#include "game/command/lordSkillCommands.h"

namespace kingdom {

/// The lines whose levels the player has changed since the server heard of them.
class UnsavedTalents {
 public:
  void add(const std::string& line, int page) { changed.emplace(line, page); }
  /// A line that the lord no longer has is left out.
  void save(const Lord& lord) {
    if (changed.empty()) return;
    for (const auto& [line, page] : std::exchange(changed, {})) {
      if (lord.hasLine(line, page)) saveLordLine(lord, line, page);
    }
    lordSkillManager().call("resetGeneralSkillEffectValue");
  }

 private:
  std::set<std::pair<std::string, int>> changed;
};

}  // namespace kingdom
