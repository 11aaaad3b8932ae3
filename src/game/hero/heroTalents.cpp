/*
 * Builds a hero's talent tree from the places that the tables list for a group and from the levels
 * the hero has. talentTree walks those places once, parents first, and heroTalent searches the
 * tree it gives. spentPoints adds up levels over the whole group instead, so it also counts places
 * that the walk would have left out.
 */
#include "game/hero/heroTalents.h"

#include <set>

#include "CommonLib/externPlus.h"

namespace kingdom {

namespace {

using CCCommonUtilsForLua::getPropById;

std::int64_t number(const std::string& id, std::string_view field) { return Value(getPropById(id, field)).integer(); }

std::vector<TalentPlace> placesOf(const std::string& group) {
  return talentPlaces(getPropById(group, "skill"), getPropById(group, "position"), getPropById(group, "relation"));
}

int levelOf(const TalentLevels& levels, const std::string& id) {
  const auto found = levels.find(id);
  return found == levels.end() ? 0 : found->second;
}

}  // namespace

std::vector<HeroTalent> talentTree(const std::string& group, const TalentLevels& levels, std::int64_t highestLevel) {
  std::vector<HeroTalent> tree;
  std::set<std::string> open;
  const auto places = placesOf(group);
  for (const auto& place : places) {
    // The first talent is always kept. At the first later one that needs too high a level the walk
    // ends, so whatever follows it is left out as well.
    if (!tree.empty() && number(place.id, "learn_lv") > highestLevel) break;
    HeroTalent talent{place};
    talent.level = levelOf(levels, talent.id);
    talent.maxLevel = number(talent.id, "max_lv");
    // Only talents already walked have filled the set, so a parent has to come before those it
    // opens.
    talent.isOpen = tree.empty() || open.contains(talent.id);
    if (talent.isFull()) open.insert(talent.next.begin(), talent.next.end());
    if (place.next.size() == 1) {
      const auto next = std::ranges::find(places, place.next.front(), &TalentPlace::id);
      // From column 2 to column 1 gives -1, a turn to the left. With several next ones it stays 0.
      if (next != places.end()) talent.turn = next->column - place.column;
    }
    tree.push_back(std::move(talent));
  }
  return tree;
}

std::int64_t spentPoints(const std::string& group, const TalentLevels& levels) {
  std::int64_t sum = 0;
  for (const auto& place : placesOf(group)) sum += levelOf(levels, place.id);
  return sum;
}

std::optional<HeroTalent> heroTalent(const Hero& hero, const std::string& talentId) {
  for (auto& talent : talentTree(getPropById(talentId, "general_ab"), hero.talents, hero.maxLevel())) {
    if (talent.id == talentId) return std::move(talent);
  }
  return {};
}

}  // namespace kingdom
