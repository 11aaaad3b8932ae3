#pragma once

#include <functional>

#include "game/skill/Lord.h"

/// The lord's second page of skills.
namespace kingdom {

/// Whether this client knows of it. An older one shows the first page only.
bool isSecondPageKnown();
/// The SVIP level that it takes.
std::int64_t secondPageLevel();
/// Known, and the player has that level.
bool isSecondPageOpen();

/// Pages stay as they are while a skill holds the lord's army ready.
bool isArmyKeptReady();

/// Makes the lord's other page the active one, if the player agrees to pay for it. A page without a spent point stays
/// as it is. `asking` runs before the server is asked.
void askToSwitchPage(
    Object& screen, std::function<void(int page)> asking = [](int) {});

}  // namespace kingdom
