#pragma once

#include "CommonLib/LuaCommandBase.h"

namespace kingdom {

/// Something that the game gets for the player, such as using an item: a command that it answers by a notification.
///
///     askGame({.thing = id, .news = {MSG_TOOL_CHANGE}, .isOver = [=] { return itemCount(id) < held; }},
///             [=] { host("ToolController").call("useTool", id, 1); });
///
/// Until then `isAsked(thing)` is true, and nothing else is done for the same thing. What others ask the server when
/// they hear the news belongs to it, since only the answers tell what has changed. News that come later than anybody
/// waits count, too, until the same thing is asked for again or the player leaves.
struct GameRequest {
  std::string thing;
  std::vector<std::string> news;      ///< any of them may tell that it is done
  std::string about;                  ///< what they name, where they are told of other things, too
  std::function<bool()> isOver;       ///< whether what had to change has; without it the first news will do
  std::vector<std::string> failures;  ///< any of them ends it, unless the game has told about it by its name
  std::function<void()> succeeded;
  std::function<void()> lost;  ///< the game has told nothing
  double patience = LuaCommandBase::longestWait;
};

/// `call` asks the game. It may take a function for an operation that calls back when it is done: that belongs to this
/// request alone, ends it at once, and counts whatever else has been heard.
///
///     askGame({.thing = id, .succeeded = use}, [=](const Value& done) { tools.call("buyTool", id, 1, done); });
///
/// `ended` runs once when nobody waits for it any longer, whichever way it went.
void askGame(GameRequest request, Value call, std::function<void()> ended = {});

}  // namespace kingdom
