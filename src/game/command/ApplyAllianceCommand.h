#pragma once

#include <functional>
#include <string>

#include "value/Value.h"

namespace kingdom {

/// Asks to join an alliance. `accepted` gets the answer: with an "alliance" in it the player is a member at once,
/// otherwise the alliance has yet to decide. However it ends, the game's wait screen goes and `ended` runs.
void applyToAlliance(const std::string& allianceId, std::function<void(const Value& answer)> accepted = {},
                     std::function<void()> ended = {});

/// Takes such a wish back.
void withdrawApplication(const std::string& allianceId, std::function<void()> withdrawn,
                         std::function<void()> ended = {});

}  // namespace kingdom
