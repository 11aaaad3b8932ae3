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

/// Asks whether a page is to become the active one, for gold. One without a spent point can't.
void askToActivatePage(const Lord& lord, int page, std::function<void()> agreed);

}  // namespace kingdom
