#pragma once

#include <string>

#include "screen/items.h"

namespace kingdom {

/// An entry of the items that set a status: an item, or the way to take off the city's custom skin.
struct StatusItem {
  std::string id;  ///< "" for the skin
  ToolInfo info;
  bool isCityBuff = false;  ///< stays on sale in a list that is made anew

  bool isSkin() const { return id.empty(); }
};

/// On some servers another protection takes the place of the ordinary one.
struct CrossProtection {
  bool isInForce = false;
  std::int64_t itemType = 0;  ///< of the items that give it
};

/// Whether the list has an item. When it opens it offers more than once it is made anew.
bool isStatusItemShown(const StatusItem& item, const CrossProtection& cross, bool isOpening);

/// What the player can do with an item.
enum class StatusItemAction {
  Use,
  Find,  ///< it is not sold here, but the player can look where it can be got
  Buy,
  None,  ///< neither owned nor ever sold
};
StatusItemAction actionOf(const StatusItem& item);

/// Items of the city's state. The game may ask in its own words before one is bought.
bool isStateItem(const ToolInfo& item);
/// Items that are got elsewhere once the player has none left.
bool isFoundElsewhere(const ToolInfo& item);
/// The type of items whose effect lasts for a time. The player is asked before one is used.
inline constexpr std::int64_t timedEffect = 42;

}  // namespace kingdom
