#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/Label.h"
#include "screen/Reward.h"

namespace kingdom {

/// So many of an item, a resource or a piece of equipment, as packs, stores and rewards list them.
struct ItemData {
  enum Type : int {
    Goods = 0,  ///< an item, or a resource by its number below 10
    Equipment = 1,
    Group = 10  ///< what the player has chosen of a pack with options
  };

  Type type = Goods;
  std::string itemId;
  std::int64_t num = 0;
  std::optional<int> shine = {};             ///< the quality whose colour marks it in a list
  std::vector<ItemData> groupItemList = {};  ///< of a group
};

/// Where an item is shown, and how. Labels that are left out stay as they are.
struct ItemPlace {
  Node& icon;
  double side;  ///< of the icon
  Ref<Label> name = nullptr;
  Ref<Label> count = nullptr;
  bool isCountInName = false;
  bool hasTip = false;       ///< a finger that rests on an item or resource brings a bubble about it
  Ref<Node> clip = nullptr;  ///< the list in which the finger has to be
};

/// How items and rewards look everywhere.
///
///     LibaoCommonFunc::createRewardItemInfo(reward, {.icon = *ui.m_iconNode, .side = 58, .name = ui.m_nameLabel});
namespace LibaoCommonFunc {

/// Shows an item in the stead of what its place showed. Of a piece of equipment that the game does not know nothing is
/// left, name and count included.
void createItemInfoShow(const ItemData& item, const ItemPlace& place);
void createRewardItemInfo(const Reward& reward, const ItemPlace& place);
/// A line with frame, icon and name, and at its end the count, which otherwise stands behind the name.
void createItemInfoNode(Node& line, const ItemData& item, double width, double iconSide, bool hasCount = false);

/// How long an item lasts once the player has it, as it stands behind its name: "" for ever. Up to a day it is told in
/// hours.
std::string lifetimeText(const std::string& itemId);

ItemData setRewardToItemData(const Reward& reward);

/// Which option the player has chosen of a pack or card, counted from 1, and remembered on this device.
int getGroupIndexById(const std::string& packId);
void setGroupIndexById(const std::string& packId, int index);

}  // namespace LibaoCommonFunc

}  // namespace kingdom
