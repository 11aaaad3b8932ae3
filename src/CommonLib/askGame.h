#pragma once

#include "CommonLib/LuaCommandBase.h"

namespace kingdom {

/// Something that the game gets for the player, such as using an item: a command that it answers by a notification.
///
///     askGame({.thing = id, .news = {MSG_TOOL_CHANGE}, .isOver = [=] { return itemCount(id) < held; }},
///             [=] { host("ToolController").call("useTool", id, 1); });
///
/// Until then `isAsked(thing)` is true, and nothing else is done for the same thing. What others ask the server when
/// they hear the news belongs to it, since only the answers tell what has changed.
struct GameRequest {
  std::string thing;
  std::vector<std::string> news;      ///< any of them may tell that it is done
  std::string about;                  ///< what they name, where they are told of other things, too
  std::function<bool()> isOver;       ///< whether what had to change has; without it the first news will do
  std::vector<std::string> failures;  ///< any of them ends it, too
  std::function<void()> succeeded;
  std::function<void()> lost;  ///< the game has told nothing
  double patience = LuaCommandBase::longestWait;
};

/// `ended` runs once when it is over, whichever way it went.
void askGame(GameRequest request, std::function<void()> call, std::function<void()> ended = {});

}  // namespace kingdom
