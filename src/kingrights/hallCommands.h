#pragma once

#include "CommonLib/LuaCommand.h"

namespace kingdom {

/// Asks the hall of a kingdom for something: of the one with that number, or of the player's own for 0. The game itself
/// tells the player of a refusal.
void askHall(std::int64_t kingdom, Request request, std::function<void()> ended = {});
/// The game brings an answer. One that nothing waits for is ignored.
void answerHall(const std::string& command, const Value& params, bool isRefusal = false);

}  // namespace kingdom
