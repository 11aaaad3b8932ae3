#pragma once

#include <cstdint>
#include <functional>

namespace kingdom {

/// Has the sciences of the player and the alliance sent. `arrived` runs once the game holds them.
void askForSciences(std::function<void()> arrived);

/// Marks a science as one that members should give to, or takes the mark away.
void recommendScience(std::int64_t id, bool isRecommended);

/// Gives to a science what its next donation takes. To `isAsked` it is known by its id.
void donateToScience(std::int64_t id);

}  // namespace kingdom
