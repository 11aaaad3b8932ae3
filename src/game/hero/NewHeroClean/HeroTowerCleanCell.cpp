/*
 * Turns a swept floor from the server into a `SweptFloor` and draws it as a title with up to four
 * rewards.
 */
#include "game/hero/NewHeroClean/HeroTowerCleanCell.h"

#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/utility/gameConst.h"
#include "screen/items.h"

namespace kingdom {

SweptFloor readSweptFloor(const Value& entry) {
  SweptFloor floor{.id = entry["id"].text()};
  for (const auto& reward : entry["reward"].items()) {
    const Value& value = reward["value"];
    // Any type other than `R_GOODS` is treated as equipment.
    floor.rewards.push_back({.isItem = reward["type"].integer() == R_GOODS,
                             .id = value["itemId"].text(),
                             .count = value["rewardAdd"].integer()});
  }
  return floor;
}

void HeroTowerCleanCell::build() { CustomUtility::LoadUi(ui, *this); }

void HeroTowerCleanCell::refresh(const SweptFloor& floor) {
  ui.txt_title->setString(getLang(CCCommonUtilsForLua::getPropById(floor.id, "name")));
  auto reward = floor.rewards.begin();
  // Rewards fill the slots in order. With two of them the last two slots are hidden; with six only
  // the first four are shown. The iterator moves on only for a used slot, so it never passes the
  // end.
  for (auto& slot : ui.slots) {
    const bool isUsed = reward != floor.rewards.end();
    slot.group->setVisible(isUsed);
    if (isUsed) slot.show(*reward++);
  }
}

void HeroTowerCleanCell::Slot::show(const TowerReward& reward) {
  constexpr double side = 80;
  if (reward.isItem) {
    showItem(*icon, reward.id, side);
  } else {
    showEquipment(*icon, reward.id, side);
  }
  // A count of 3 reads "x3"; 0 leaves the label empty, so that text from an earlier floor doesn't
  // stay in a reused cell.
  count->setString(reward.count > 0 ? "x" + std::to_string(reward.count) : "");
}

}  // namespace kingdom
