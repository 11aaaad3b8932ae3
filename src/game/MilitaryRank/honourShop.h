#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/ScrollView.h"
#include "screen/Layout.h"
#include "value/Value.h"

/// What honour buys: items, and the levels of skills.
namespace kingdom {

/// An item of the exchange.
struct HonourItem {
  std::string shopId;
  std::string itemId;
  std::int64_t left = 0;   ///< purchases; below 0 for any number
  std::int64_t price = 0;  ///< in honour
  std::int64_t needRank = 0;
};
/// From the server's list; without those that the game does not know.
std::vector<HonourItem> readHonourItems(const Value& list);

/// `listed` hears of the whole list, which comes with some answers to purchases, too.
void askForHonourItems(std::function<void(const Value& list)> listed);
void buyHonourItem(const std::string& shopId, std::function<void(const Value& list)> listed);
void askForArmedSkills(std::function<void(const Value& ids)> listed);
void learnArmedSkill(const std::string& skillId, std::function<void(const Value& ids)> listed);

/// The place of a page's cards: as high as the screen allows.
struct HonourPage : Layout {
  HonourPage() : Layout("ArmedItemShop_Lua.ccbi", {.groups = {513, 4, 518}}) {}
  void loaded() override;
  OUTLET(Node, m_listNode);
  Ref<ScrollView> list;
};

}  // namespace kingdom
