/*
 * Answers what a hero can do and what it costs from two sources: its row of the game's table,
 * which stays as it was given, and what the server has told, which update() and the setters write
 * into the members. Stars and breakthroughs combine both: where the server has told nothing, the
 * table's first star or the hero's own level stands in. Prices are lists in the row, read by
 * costAt() at a place that the star or the breakthrough level decides.
 */
#include "game/hero/Hero.h"

#include <algorithm>
#include <cmath>

#include "CommonLib/externPlus.h"
#include "screen/fields.h"

namespace kingdom {

namespace {

/// An entry of "item;count|item;count", counted from 1.
HeroCost costAt(const std::string& text, std::int64_t place) {
  // A place outside the list, an entry without exactly two parts or an item id that reads as 0
  // gives an empty cost, which is false as a bool. From "71;5|72;9", place 2 gives 9 of item 72.
  const auto entries = fields(text);
  if (place < 1 || place > static_cast<std::int64_t>(entries.size())) return {};
  const auto& entry = entries[static_cast<std::size_t>(place - 1)];
  if (entry.size() != 2 || wholeNumber(entry[0]) == 0) return {};
  return {entry[0], wholeNumber(entry[1])};
}

std::vector<RefinedAttribute> readAttributes(const Value& list) {
  std::vector<RefinedAttribute> attributes;
  for (const auto& entry : list.items()) {
    attributes.push_back({.index = entry["index"].integer(),
                          .id = entry["id"].text(),
                          .value = entry["value"].number(),
                          .max = entry["maxvalue"].number(),
                          .isLocked = entry["lock"].flag()});
  }
  return attributes;
}

HeroState readState(const Value& value) {
  // The server's number is taken as the enum's own, so the order of HeroState must not change: 2
  // is Garrison, 6 is Office. Whatever lies outside 1 to 6 becomes None.
  const std::int64_t state = value.integer();
  return state >= 1 && state <= static_cast<int>(HeroState::Office) ? static_cast<HeroState>(state) : HeroState::None;
}

}  // namespace

// In the initializers `row` is the parameter, not the member. firstStar looks itself up by the
// member `id`, which works because `id` is declared before it in the class.
Hero::Hero(const Value& row)
    : id(row["id"].text()), row(row), firstStar(wholeNumber(CCCommonUtilsForLua::getPropById(id, "base_star"))) {}

std::string Hero::name() const { return getLang(row["name"]); }

std::string Hero::title() const { return getLang(row["title"]); }

// The limits keep at least one star and keep the loop in exclusiveSkills() short, whatever the
// table says.
std::int64_t Hero::maxStar() const { return std::clamp<std::int64_t>(wholeNumber(field("star_max_level")), 1, 99); }

// The entry at the present star pays for the step to the next: with 1 star it is the first entry,
// with 3 stars the third.
HeroCost Hero::nextStarCost() const { return star() < maxStar() ? costAt(field("star_goods"), star()) : HeroCost(); }

std::vector<std::string> Hero::skillsOfStar(std::int64_t star) const {
  // The first star's field has no number: star 1 reads "base_skill", star 3 reads "base_skill_3".
  return listOf(field(star == 1 ? "base_skill" : "base_skill_" + std::to_string(star)));
}

std::vector<std::string> Hero::exclusiveSkills() const {
  std::vector<std::string> all;
  for (std::int64_t star = 1; star <= maxStar(); ++star) {
    const auto skills = skillsOfStar(star);
    all.insert(all.end(), skills.begin(), skills.end());
  }
  return all;
}

std::int64_t Hero::skillLevel(const std::string& skillId) const {
  const auto found = skillLevels.find(skillId);
  // A skill of which no level was told counts as level 1.
  return found == skillLevels.end() ? 1 : found->second;
}

std::int64_t Hero::maxLevel() const { return wholeNumber(field("max_level")); }

std::int64_t Hero::lastBreakthrough() const {
  if (brokenThrough != 0) return brokenThrough;
  // Not told: a hero must have broken through wherever it has passed.
  std::int64_t last = 0;
  // Relies on rising levels. A hero that stands exactly at one has not passed it yet: with
  // "10;20;30", level 20 gives 10 and level 21 gives 20.
  for (const auto& at : listOf(field("breach_level"))) {
    if (wholeNumber(at) >= level) break;
    last = wholeNumber(at);
  }
  return last;
}

std::int64_t Hero::levelCap() const {
  if (!isFunOpenByKey("breach_up")) return maxLevel();
  const std::int64_t last = lastBreakthrough();
  // The first level above the last breakthrough is the cap. With "10;20;30" and a last
  // breakthrough at 10 it is 20; after 30 it is the highest level.
  for (const auto& at : listOf(field("breach_level"))) {
    if (wholeNumber(at) > last) return wholeNumber(at);
  }
  return maxLevel();
}

HeroCost Hero::breakthroughCost() const {
  const std::int64_t next = levelCap();
  // Also ends here while breakthroughs are not open, since levelCap() then gives the highest
  // level.
  if (next == maxLevel()) return {};
  const auto levels = listOf(field("breach_level"));
  std::int64_t place = 0;
  for (std::size_t i = 0; i < levels.size(); ++i) {
    // Prices stand in the same order as the levels, so the place of the cap in one list, counted
    // from 1, is its place in the other.
    if (wholeNumber(levels[i]) == next) place = static_cast<std::int64_t>(i) + 1;
  }
  return costAt(field("breach_goods"), place);
}

void Hero::update(const Value& entry) {
  isOwned = true;
  exp = entry["exp"].number();
  // Never below 1, even if the entry says less.
  level = std::max<std::int64_t>(entry["level"].integer(), 1);
  quality = entry["quality"].integer();
  talentPoints = entry["talentpoint"].integer();
  state = readState(entry["state"]);
  building = entry["buildinguuid"].text();
  givenStar = entry["star"].integer();

  // What is not told stays.
  const auto readTime = [&](const char* key, double& time) {
    // The server counts in milliseconds, the hero in seconds.
    if (entry.has(key)) time = entry[key].number() / 1000;
  };
  readTime("relivetime", revivedAt);
  readTime("killtime", executedAt);
  readTime("robtime", capturedAt);
  if (entry.has("breach")) setBreakthroughs(entry["breach"].text());
  // Taken only together, so that the uid of one captor never stands beside the name of another.
  if (entry.has("predatoruid") && entry.has("ownername")) {
    captorUid = entry["predatoruid"].text();
    captorName = entry["ownername"].text();
  }
  if (entry.has("alliancename")) captorAlliance = entry["alliancename"].text();
  if (entry.has("pointid")) tile = entry["pointid"].integer();
  for (const auto& skill : entry["baseskilllist"].items()) {
    if (skill.has("id") && skill.has("level")) setSkillLevel(skill["id"].text(), skill["level"].integer());
  }
  setEffects(entry["buff"]);

  setAttributes(entry["refinepropertylist"]);
  // The entry is read like the answer to a refining, so one without the former attributes also
  // ends the chance to take them back.
  setRefining(entry);
  // Talents are replaced as a whole; otherwise those that the entry no longer lists would remain.
  talents.clear();
  for (const auto& talent : entry["talent"].items())
    talents[talent["id"].text()] = static_cast<int>(talent["level"].integer());
}

void Hero::setBreakthroughs(const std::string& levels) {
  const auto all = listOf(levels);
  // Only the last level is kept: "10;20" gives 20. An empty text gives 0, which makes
  // lastBreakthrough() work it out from the level.
  brokenThrough = all.empty() ? 0 : wholeNumber(all.back());
}

void Hero::setAttributes(const Value& list) { attributes = readAttributes(list); }

void Hero::setRefining(const Value& reply) {
  const Value& former = reply["canbackrefinepropertylist"];
  // Whether the list is there decides, not whether it has entries.
  canTakeBack = !former.isNothing();
  formerAttributes = readAttributes(former);
  hasGrown = reply["growvalue"].number() > 0;
}

void Hero::setEffects(const Value& list) {
  if (list.items().empty()) return;
  effects.clear();
  for (const auto& effect : list.items()) {
    // Rounded up so that an effect does not end too early: 1500 milliseconds become 2 seconds.
    effects.push_back({.id = effect["effectid"].text(),
                       .value = effect["effectvalue"].number(),
                       .end = toInteger(std::ceil(effect["endtime"].number() / 1000))});
  }
}

}  // namespace kingdom
