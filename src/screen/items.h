#pragma once

#include <optional>
#include <string>

#include "screen/PopupView.h"
#include "screen/icons.h"

/// What screens ask of the game about items.
namespace kingdom {

/// An item as the game describes it, with what the player owns of it at this moment.
struct ToolInfo {
  std::string name;
  std::int64_t count = 0;
  std::int64_t price = 0;    ///< in gold; 0 when the shop does not sell it
  std::int64_t limitLv = 0;  ///< the main city level from which the shop does
  std::int64_t type = 0;
  std::int64_t type2 = 0;  ///< the resource that it gives, or the status
  std::int64_t color = 0;
  std::string des;    ///< id of the description
  std::string uuid;   ///< what commands call it
  std::string para1;  ///< what its use depends on
  std::string para2;  ///< of items that heroes are fed with, the experience
  std::string para3;  ///< and the heroes that may have them: "" or "all", or ids
  // In seconds of the server's time, or 0
  std::int64_t limitTime = 0;  ///< when those that the player has expire
  std::int64_t readyTime = 0;  ///< from when on it can be used again
};
/// Nothing for an item that the game does not know.
std::optional<ToolInfo> getToolInfo(const std::string& itemId);
/// How many the player has; 0 of an item that the game does not know.
std::int64_t itemCount(const std::string& itemId);
/// How many the player has now, as the server says. False for an item that the game does not know.
bool setItemCount(const std::string& itemId, std::int64_t count);

/// The text whose id stands in a field of the item's row: "name" or "description".
std::string itemText(const std::string& itemId, std::string_view field);

/// A piece of equipment as the game describes it.
struct EquipInfo {
  std::string name;
  std::int64_t color = 0;
};
std::optional<EquipInfo> getEquipInfo(const std::string& equipId);

/// The game's own records, for what the two above don't tell. The id is a number or its text.
Value toolRecord(const Value& itemId);
Value equipRecord(const Value& equipId);

// Where items are listed, an id below 10 is the number of a resource.

bool isResource(const std::string& itemId);
/// The name of an item or a resource.
std::string itemName(const std::string& itemId);

/// The picture of an item alone, and the frame that tells its quality.
Picture itemPicture(const std::string& itemId);
std::string itemFrame(const std::string& itemId);
/// An item or a resource with its frame, in the stead of what the place showed.
void showItem(Node& place, const std::string& itemId, double side);
/// The same for a piece of equipment. Answers what the game knows of it; when that is nothing, the place stays empty.
std::optional<EquipInfo> showEquipment(Node& place, const std::string& equipId, double side);
/// A finger that rests on an icon brings a bubble that says what the item or resource is; with a clip, only inside
/// that. It ends when the place shows another icon.
void addItemTip(Node& place, const std::string& itemId, double side, const Ref<Node>& clip = nullptr);
/// The game's bubble that says what an item or a resource is.
Ref<Node> createItemBubble(const std::string& itemId);

/// Opens the window that tells where an item can be got; null when no way is known. `param` goes to the screen that a
/// way leads to: the hero whose fragments are short. `fromView` names a screen that stays when the player goes there.
Ref<PopupView> openItemSource(const std::string& itemId, const Value& param = {}, const std::string& fromView = {});

/// Lets the game ask how many of an item to use.
void askHowManyToUse(const std::string& itemId);

}  // namespace kingdom
