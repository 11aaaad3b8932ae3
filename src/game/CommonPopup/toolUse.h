#pragma once

#include <functional>
#include <string>

namespace kingdom {

// What the lists of items do with one. Until the game has told what came of it `isAsked(itemId)` is true, and nothing
// else is done with that item.

/// `call` asks the game to use some of those that the player has.
void useTool(const std::string& itemId, std::function<void()> call, std::function<void()> ended = {});

/// Some to buy for use.
struct ToolPurchase {
  std::string itemId;
  std::int64_t count = 1;
  const char* screen = "";    ///< where they are bought
  bool hasOwnUse = false;     ///< so that the game can't use them with the purchase
  std::function<void()> use;  ///< when they are there and the game hasn't used them
};
void buyTool(const ToolPurchase& purchase);

}  // namespace kingdom
