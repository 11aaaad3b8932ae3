#pragma once

#include <string>

namespace kingdom {

/// Closes all screens and opens the one where a skill is learnt: the lord's talents or science, the cave of its dragon,
/// the talents of its hero. Nothing happens for a skill that is learnt nowhere.
void goToLearnSkill(const std::string& id);

}  // namespace kingdom
