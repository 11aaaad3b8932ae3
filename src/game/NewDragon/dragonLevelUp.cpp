/*
 * Reads from the row of a dragon's present level what the next one costs and what experience can
 * be bought, and finds the worn skill whose slot opens next. The functions change nothing and keep
 * no state, so their results go stale when items, experience or bonuses change.
 */
#include "game/NewDragon/dragonLevelUp.h"

#include <cmath>

#include "CommonLib/externPlus.h"
#include "game/utility/gameConst.h"
#include "screen/effects.h"
#include "screen/fields.h"
#include "screen/items.h"

namespace kingdom {

namespace {

using CCCommonUtilsForLua::getPropById;

std::int64_t levelNumber(const Dragon& dragon, const char* field) {
  return wholeNumber(getPropById(dragon.itemId, field));
}

}  // namespace

// 15 pieces with a relief of 10 make 13.5, rounded down to 13. A relief above 100 gives 0, not a
// negative need; without relief the usual number is not rounded.
double LevelUpNeed::needed() const {
  return relief > 0 ? std::floor(usual * std::max(100 - relief, 0.0) / 100) : usual;
}

std::vector<LevelUpNeed> levelUpNeeds(const Dragon& dragon) {
  constexpr int fewerItems = 2381;
  const double relief = playerEffect(fewerItems);
  std::vector<LevelUpNeed> needs;
  for (const auto& entry : fields(getPropById(dragon.itemId, "level_item"))) {
    if (entry.size() != 2 || entry[0].empty()) continue;
    LevelUpNeed need{.itemId = entry[0], .usual = toNumber(entry[1]), .relief = relief};
    const auto item = getToolInfo(need.itemId);
    // An unknown item stays in the list, and isMet is then false even if a full relief brings the
    // need down to 0.
    need.isKnown = item.has_value();
    if (item) {
      need.name = item->name;
      need.held = static_cast<double>(item->count);
    }
    needs.push_back(std::move(need));
  }
  // It has no itemId, which is how isExp knows it, and its relief stays 0: the bonus is for items
  // only.
  needs.push_back({.name = "EXP",
                   .held = static_cast<double>(dragon.exp),
                   .usual = static_cast<double>(levelNumber(dragon, "exp"))});
  return needs;
}

ExpOffer expOffer(const Dragon& dragon) {
  ExpOffer offer{.exp = levelNumber(dragon, "exp_once"),
                 .gold = levelNumber(dragon, "exp_gold"),
                 .resource = WorldResourceType::Wood};
  const auto price = fields(getPropById(dragon.itemId, "exp_resource"));
  // Unless there is exactly one pair of resource and price, the offer keeps wood at a price of 0.
  if (price.size() == 1 && price[0].size() == 2) {
    offer.resource = static_cast<int>(wholeNumber(price[0][0]));
    offer.resourcePrice = wholeNumber(price[0][1]);
  }
  return offer;
}

std::optional<ComingSkill> comingSkill(const Dragon& dragon) {
  std::optional<ComingSkill> next;
  for (const auto& uuid : dragon.skills) {
    auto skill = DragonController::getDragonSkillInfoByUuid(uuid);
    if (!skill) continue;
    const std::int64_t levels = DragonController::getDragonSkillUnlockLevel(dragon.uuid, skill->index) - dragon.level;
    // On level 12, slots that open at 10, 15 and 20 give -2, 3 and 8: the first is open already
    // and 3 wins. On a tie the earlier skill stays.
    if (levels > 0 && (!next || levels < next->levels)) next = {std::move(*skill), levels};
  }
  return next;
}

}  // namespace kingdom
