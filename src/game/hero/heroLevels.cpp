/*
 * Works out how much experience a hero needs and which items of the player can supply it. The
 * needs are sums over the rows of general_level, and the items are picked by the hero's diet and
 * their own list of chosen heroes.
 */
#include "game/hero/heroLevels.h"

#include <algorithm>
#include <cmath>
#include <tuple>

#include "CommonLib/externPlus.h"
#include "screen/items.h"

namespace kingdom {

namespace {

/// From one level to another.
double experienceBetween(const Hero& hero, std::int64_t from, std::int64_t to) {
  // The row of a level holds what it takes to leave it, so the first level counts and the last
  // does not: from 3 to 5 adds rows 3 and 4. Equal levels give 0.
  const char* const column = hero.field("type") == "0" ? "exp1" : "exp";
  const Value rows = CCCommonUtilsForLua::getGroupByKey("general_level");
  double sum = 0;
  for (const auto& [id, row] : rows.entries()) {
    const std::int64_t level = row["level"].integer();
    if (level >= from && level < to) sum += row[column].number();
  }
  return sum;
}

/// Whether a list of ids has this one, whatever stands between them.
bool lists(const std::string& ids, const std::string& id) {
  // A hit counts only without digits on either side. In "1012;101" the id "101" is first found at
  // 0, where a 2 follows, and then at 5, where it stands alone.
  const auto isDigit = [&](std::size_t at) { return at < ids.size() && ids[at] >= '0' && ids[at] <= '9'; };
  for (auto at = ids.find(id); at != std::string::npos; at = ids.find(id, at + 1)) {
    if ((at == 0 || !isDigit(at - 1)) && !isDigit(at + id.size())) return true;
  }
  return false;
}

/// An item may be for chosen heroes only, and some heroes take no other.
bool takes(const Hero& hero, const std::string& chosen) {
  const std::string diet = CCCommonUtilsForLua::getPropById(hero.id, "lord_exp");
  // With "0" a hero takes only items that name it or are for all; "1" adds items without a list.
  // Any other value takes nothing.
  if (diet != "0" && diet != "1") return false;
  return chosen == "all" || lists(chosen, hero.id) || (diet == "1" && chosen.empty());
}

}  // namespace

double experienceForNextLevel(const Hero& hero) {
  constexpr double unknown = 1000;
  const double needed = experienceBetween(hero, hero.level, hero.level + 1);
  // A level without a row, or with a sum of 0, gets 1000, so the result is always above zero.
  return needed > 0 ? needed : unknown;
}

double experienceToCap(const Hero& hero) {
  // What the hero has already gained is taken off: 900 to the cap with 200 gained leaves 700. It
  // never falls below 0.
  return std::max(experienceBetween(hero, hero.level, hero.levelCap()) - hero.exp, 0.0);
}

std::vector<std::string> itemsToFeed(const Hero& hero) {
  constexpr const char* forUse = "3";
  constexpr int heroExperience = 14;
  struct Food {
    std::string id;
    bool isForChosen;
    double experience;
  };
  std::vector<Food> all;
  const Value ids = host("ToolController").call("getInstance").getProperty("m_typeTools")[forUse];
  for (const auto& id : ids.items()) {
    const auto item = getToolInfo(id.text());
    if (item && item->count > 0 && item->type2 == heroExperience && takes(hero, item->para3))
      all.push_back({id.text(), !item->para3.empty(), toNumber(item->para2)});
  }
  // Compares backwards to put the greatest first. An item with a list, even "all", comes before
  // one without, however much that brings; equal ones keep the order of the bag.
  std::ranges::stable_sort(all, [](const Food& a, const Food& b) {
    return std::tie(a.isForChosen, a.experience) > std::tie(b.isForChosen, b.experience);
  });
  std::vector<std::string> sorted;
  for (const auto& food : all) sorted.push_back(food.id);
  return sorted;
}

std::int64_t mostToFeed(const std::string& itemId, double experience) {
  const auto item = getToolInfo(itemId);
  if (!item) return 0;
  const double worth = toNumber(CCCommonUtilsForLua::getPropById(itemId, "para"));
  // Rounds up so that the last item may fill the rest: 250 experience at 100 each takes 3, if the
  // player has them. An item of no known worth is limited by its count alone.
  return worth > 0 ? std::min(item->count, toInteger(std::ceil(experience / worth))) : item->count;
}

}  // namespace kingdom
