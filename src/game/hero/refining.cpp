/*
 * Works out what refining a hero can change, what it costs and how the result is shown. The rules
 * stand in the hero's table fields as lists of entries, which numberAt reads by place and
 * numberFor by key. RefineOffer and rowNeed combine them with the hero's attributes and the
 * player's items. refineKindsOf describes the possible attributes, and unrefinedEffects uses it to
 * take the refined part out of a hero's effects.
 */
#include "game/hero/refining.h"

#include <algorithm>

#include "CommonLib/externPlus.h"
#include "game/hero/HeroManager.h"
#include "game/utility/numberTexts.h"
#include "game/utility/tables.h"
#include "screen/fields.h"
#include "screen/items.h"

namespace kingdom {

namespace {

/// The second field of the entry at a place: "1;10|2;20".
std::optional<std::int64_t> numberAt(const std::string& text, std::size_t place) {
  // Place 1 of "1;10|2;20" gives 20. A missing or too short entry gives nothing, which callers can
  // tell from a 0.
  const auto entries = fields(text);
  if (place >= entries.size() || entries[place].size() < 2) return std::nullopt;
  return wholeNumber(entries[place][1]);
}

/// The second field of the entry whose first is that number; 0 without one.
std::int64_t numberFor(const std::string& text, std::int64_t key) {
  // The first entry with the key wins: key 2 in "1;10|2;20" gives 20.
  for (const auto& entry : fields(text)) {
    if (entry.size() >= 2 && wholeNumber(entry[0]) == key) return wholeNumber(entry[1]);
  }
  return 0;
}

// A hero without attributes is not full, though all_of alone would say so of an empty list.
bool isFull(const std::vector<RefinedAttribute>& attributes) {
  const auto isHighest = [](const RefinedAttribute& attribute) { return attribute.value == attribute.max; };
  return !attributes.empty() && std::ranges::all_of(attributes, isHighest);
}

const char* gradeColor(double part) {
  constexpr const char* colors[] = {"<c 159ff6ff>", "<c b138f6ff>", "<c f5720cff>", "<c fff600ff>"};
  const auto grades = splitString(HeroManager::getInstance().refineGrades(), "|");
  // Three grades part four colours. With any other count the index below could run past the
  // colours, so the first one is used.
  if (grades.size() != 3) return colors[0];
  const auto isBelow = [&](const std::string& grade) { return part > toNumber(grade) / 100; };
  // The grades are percentages and must rise. With "25|50|75" a part of 0.6 passes two and gets
  // the third colour, while exactly 0.25 passes none and gets the first. Past all three the index
  // is 3, the last colour.
  return colors[std::ranges::find_if_not(grades, isBelow) - grades.begin()];
}

}  // namespace

std::map<std::string, RefineKind> refineKindsOf(const std::string& heroId) {
  std::map<std::string, RefineKind> kinds;
  const Value rows = CCCommonUtilsForLua::getGroupByKey("general_random_effect");
  for (const auto& [id, row] : rows.entries()) {
    if (row["general_id"].text() != heroId) continue;
    kinds[id] = {.id = id,
                 .nameId = row["name"].text(),
                 .name = getLang(row["name"]),
                 .max = row["max"].number(),
                 .format = attributeFormat(row),
                 .isPrecious = row["good"].text() == "1"};
  }
  return kinds;
}

RefineOffer::RefineOffer(const Hero& hero)
    : isFull(kingdom::isFull(hero.attributes)), wasFull(kingdom::isFull(hero.formerAttributes)) {
  const auto pieces = fields(hero.field("need_pieces"));
  // Without pieces the fragment stays empty and all counts stay 0, which marks a hero that cannot
  // be refined. Only isFull and wasFull are set by then.
  if (pieces.empty()) return;
  fragment = pieces[0][0];
  rows = static_cast<std::size_t>(
      std::ranges::count_if(fields(hero.field("refine_num")), [](const auto& entry) { return entry.size() >= 2; }));
  locked = std::ranges::count_if(hero.attributes, &RefinedAttribute::isLocked);
  unlocked = std::ssize(hero.attributes) - locked;
  const auto canGrow = [](const RefinedAttribute& attribute) { return attribute.value < attribute.max; };
  // If the former attributes were already full, changing values costs no fragments. Otherwise each
  // attribute below its highest value counts, locked or not: two of them at 5 each take 10.
  const auto growing = wasFull ? 0 : std::ranges::count_if(hero.attributes, canGrow);
  fragments = wholeNumber(hero.field("refine_card")) * growing;
  // The two prices are looked up apart and added. With three unlocked and one locked, key 3 is
  // read in the first list and key 1 in the second. A count without an entry adds 0.
  gold = numberFor(hero.field("refine_effect"), unlocked) + numberFor(hero.field("refine_effect_lock"), locked);
}

bool hasLooseTwins(const Hero& hero) {
  const auto& all = hero.attributes;
  // Each pair is looked at once, as the search starts behind the current one. Two equal attributes
  // that are both locked don't count, but one lock alone is not enough.
  for (auto one = all.begin(); one != all.end(); ++one) {
    const auto isTwin = [&](const RefinedAttribute& other) {
      return other.id == one->id && !(other.isLocked && one->isLocked);
    };
    if (std::any_of(one + 1, all.end(), isTwin)) return true;
  }
  return false;
}

RowNeed rowNeed(const Hero& hero, std::size_t place) {
  RowNeed need;
  const auto level = numberAt(hero.field("unlock_level"), place);
  // While "star_up" is closed, stars are no condition, whatever the table says.
  const auto star = isFunOpenByKey("star_up") ? numberAt(hero.field("unlock_star"), place) : std::nullopt;
  const bool needsStar = star && *star >= hero.star();
  if (!level && !needsStar) return need;
  need.item = {hero.field("goods_id"), numberAt(hero.field("unlock_goods_num"), place).value_or(0)};
  need.held = itemCount(need.item.itemId);
  need.level = level.value_or(0);
  // A row without a level entry is not met, even with enough of the item.
  need.isMet = level && *level <= hero.level && need.held >= need.item.count;
  // Reading the level is sound here: if no star is needed, the return above has already dealt with
  // a missing level.
  need.text = needsStar ? getLang("169868", *star) : getLang("169777", *level);
  return need;
}

std::string refinedValueText(const RefinedAttribute& now, const RefinedAttribute* former, const EffectFormat& format,
                             RefineNews news) {
  const std::string text = gradeColor(ratio(now.value, now.max)) + format(withDecimals(now.value, 2));
  if (news == RefineNews::Opened) return text;
  const bool isCompared = former && news != RefineNews::TakenBack;
  if (isCompared && former->value != now.value) {
    // The difference is what taking the former value back would bring. From 12.5 now to 13.75
    // before it is +1.25 in green; a lower former value gives a negative one in red.
    const bool isMore = former->value > now.value;
    return text + (isMore ? "<c 00ff00ff>(+" : "<c ff0000ff>(") + withDecimals(former->value - now.value, 2) +
           format.unit + ")";
  }
  // Reached only when there is no difference to show, so the note for the highest value never
  // stands beside one.
  if (now.value == now.max) return text + getLang("169814");
  return isCompared ? text + "<c 00ff00ff>+0.00" + format.unit : text;
}

std::vector<HeroEffectKind> unrefinedEffects(const Hero& hero) {
  auto effects = heroEffectKinds(hero);
  const auto kinds = refineKindsOf(hero.id);
  for (const auto& attribute : hero.attributes) {
    const auto kind = kinds.find(attribute.id);
    if (kind == kinds.end()) continue;
    for (auto& effect : effects) {
      const double rest = without(effect.sum, attribute.value);
      // Attributes and effects are matched by the id of their name. An effect of 30 with 12.5
      // refined keeps 17.5; one that would fall below 0 is left as it was.
      if (effect.nameId == kind->second.nameId && rest >= 0) effect.sum = rest;
    }
  }
  return effects;
}

}  // namespace kingdom
