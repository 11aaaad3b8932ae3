/*
 * Builds talent trees from the rows of the game's tables. layOutTalents turns three texts into
 * talents that are matched by their place in the list; talentTree then adds levels and finds out
 * what is open, while spentPoints only adds levels up. Opening works in a single pass, so parents
 * have to come before the talents they open.
 */
#include "game/talents/talents.h"

#include <algorithm>
#include <set>

#include "CommonLib/externPlus.h"
#include "screen/fields.h"

namespace kingdom {

namespace {

using CCCommonUtilsForLua::getPropById;

std::int64_t number(const std::string& id, std::string_view field) { return wholeNumber(getPropById(id, field)); }

Talents talentsOf(const std::string& group) {
  return layOutTalents(getPropById(group, "skill"), getPropById(group, "position"), getPropById(group, "relation"));
}

int levelOf(const TalentLevels& levels, const std::string& id) {
  const auto found = levels.find(id);
  return found == levels.end() ? 0 : found->second;
}

bool doesMore(const std::string& id) {
  const std::string type = getPropById(id, "type");
  // A missing type counts as doing more; only one that reads as 0 doesn't.
  return type.empty() || toNumber(type) != 0;
}

}  // namespace

Talents layOutTalents(std::string_view skills, std::string_view positions, std::string_view relations) {
  const auto ids = fields(skills);
  const auto points = fields(positions);
  const auto links = fields(relations);
  Talents talents;
  for (std::size_t i = 0; i < ids.size(); ++i) {
    Talent talent{.id = ids[i][0]};
    if (i < points.size() && points[i].size() > 1) {
      talent.row = static_cast<int>(wholeNumber(points[i][0]));
      talent.column = static_cast<int>(wholeNumber(points[i][1]));
    }
    if (i < links.size()) talent.next = links[i];
    // A talent that leads nowhere has an empty entry, as the second one in "11|", and must end up
    // with no next talent instead of one without an id.
    std::erase(talent.next, "");
    talents.push_back(std::move(talent));
  }
  // Needs a pass of its own, since the next talent's column is known only once all are read. From
  // column 4 to column 5 the turn is 1; a next one that isn't in the tree leaves it at 0.
  for (auto& talent : talents) {
    if (talent.next.size() != 1) continue;
    const auto next = std::ranges::find(talents, talent.next.front(), &Talent::id);
    if (next != talents.end()) talent.turn = next->column - talent.column;
  }
  return talents;
}

Talents talentTree(const std::string& group, const TalentLevels& levels, std::int64_t highestLevel) {
  Talents tree;
  std::set<std::string> open;
  for (auto& talent : talentsOf(group)) {
    // Ends the tree at the first talent that is out of reach, whatever follows. With a highest
    // level of 30, learning levels of 1, 20 and 35 leave two talents. The first one stays in any
    // case.
    if (!tree.empty() && number(talent.id, "learn_lv") > highestLevel) break;
    talent.level = levelOf(levels, talent.id);
    talent.maxLevel = number(talent.id, "max_lv");
    talent.isOpen = tree.empty() || open.contains(talent.id);
    talent.glows = doesMore(talent.id);
    // Has to happen before the talent is moved into the tree, which takes its list of next ones
    // along.
    if (talent.isFull()) open.insert(talent.next.begin(), talent.next.end());
    tree.push_back(std::move(talent));
  }
  return tree;
}

std::int64_t spentPoints(const std::string& group, const TalentLevels& levels) {
  std::int64_t sum = 0;
  // Each level counts as one point, and the whole group is counted, without the cut that
  // talentTree makes.
  for (const auto& talent : talentsOf(group)) sum += levelOf(levels, talent.id);
  return sum;
}

}  // namespace kingdom
