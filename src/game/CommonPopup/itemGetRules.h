#pragma once

#include <optional>
#include <string>
#include <vector>

#include "value/Value.h"

namespace kingdom {

/// Where a way of getting an item leads.
enum class ItemGetType {
  UseItem = 0,
  GoldExchange = 1,
  DragonTower = 2,
  Activity = 3,
  Merchant = 4,
  Store = 5,
  DragonExplore = 6,
  HeroBuyFragment = 7,
  JumpToBuild = 8,
  OpenDailyActivity = 9,
  JumpToWorld = 10,
  OpenHeroTowerHomeView = 11,
  DragonBag = 12,
  AllianceTreasure = 13,
  AllianceQuest = 14,
  StoreBagView = 15,
  ActivityView = 16,
  AllianceShop = 17,
  KingdomLiBao = 18,
  HeroGetRolate = 19,
  CivPrestage = 20,
  CivShop = 21,
};

/// One way of getting an item.
struct ItemWay {
  ItemGetType type = ItemGetType::UseItem;
  std::string icon;
  std::string desc;   ///< the id of its text and what fills its places: "164953;5"
  std::string para1;  ///< the item, building or activity that it leads to
  std::string para2;  ///< "1" for a special building
};

/// Where an item can be got.
struct ItemSources {
  std::string desc;  ///< id of the text about all of them
  std::vector<ItemWay> ways;
  std::string packs;  ///< the show type of the gift packs that hold the item, or ""
};

/// Reads the sources of an item from the tables "staff_get" and "staff_get_method"; nothing when no row lists it.
std::optional<ItemSources> findItemSources(const std::string& itemId, const Value& staffGet, const Value& methods,
                                           bool hasHeroWheel);

}  // namespace kingdom
