/*
 * Builds BuildingSkill values by joining two sources under one skill id: the record tells the
 * state and the resources given, the configuration the texts, offices and costs. The list is read
 * in its own order, one skill for each record. The configured half is filled first; the changing
 * half follows for skills that take resources. The shortening of amounts stands apart from this
 * and needs none of it.
 */
#include "game/KingdomMiracle/buildingSkills.h"

#include <algorithm>

#include "CommonLib/externPlus.h"
#include "screen/fields.h"

namespace kingdom {

namespace {

using CCCommonUtilsForLua::getPropById;

/// "21;1500|22;300"
std::vector<ResourceAmount> readAmounts(const std::string& configured) {
  std::vector<ResourceAmount> amounts;
  for (const auto& entry : fields(configured)) {
    // An entry that isn't a pair is dropped: "21;1500|22" gives just 1500 of type 21.
    if (entry.size() == 2) amounts.push_back({wholeNumber(entry[0]), toNumber(entry[1])});
  }
  return amounts;
}

double amountOf(const std::vector<ResourceAmount>& amounts, std::int64_t type) {
  const auto found = std::ranges::find(amounts, type, &ResourceAmount::type);
  return found == amounts.end() ? 0 : found->count;
}

std::vector<std::int64_t> readOffices(const std::string& configured) {
  std::vector<std::int64_t> offices;
  // Must stay empty, as isFor takes an empty list to mean everybody.
  if (configured == "0") return offices;
  for (const auto& office : listOf(configured)) offices.push_back(wholeNumber(office));
  return offices;
}

/// A text has four places at the most.
std::string describe(const std::string& id) {
  const std::string text = getPropById(id, "description");
  std::vector<Value> places;
  for (const auto& place : listOf(getPropById(id, "base"))) places.emplace_back(place);
  // With five places or more the text gets none of them, not the first four.
  return langText(text, places.size() <= 4 ? places : std::vector<Value>()).text();
}

BuildingSkill readSkill(const Value& record) {
  const std::string id = record["skillid"].text();
  BuildingSkill skill{.id = id,
                      .icon = getPropById(id, "icon"),
                      .name = getLang(getPropById(id, "title")),
                      .description = describe(id),
                      .offices = readOffices(getPropById(id, "right")),
                      .donation = readAmounts(getPropById(id, "donate_once"))};
  constexpr std::int64_t takesResources = 1;
  // Other types keep the defaults: ready, no cooling time, nothing collected.
  if (record["type"].integer() != takesResources) return skill;
  const Value& state = record["attachment"];
  if (state.has("skillstate")) skill.isReady = state["skillstate"].integer() == 1;
  skill.coolsUntil = state["cdtime"].number();
  const Value& given = state["resourcelist"];
  // Leaves collected with either no entry or two.
  if (given.size() < 2) return skill;
  const auto needed = readAmounts(getPropById(id, "cost"));
  for (std::size_t i = 0; i < 2; ++i) {
    const std::int64_t type = given[i]["type"].integer();
    // The cost is matched by type, not by position; a type without a configured cost needs 0.
    skill.collected.push_back({{type, given[i]["count"].number()}, amountOf(needed, type)});
  }
  return skill;
}

}  // namespace

bool BuildingSkill::isFor(std::int64_t office) const {
  return offices.empty() || std::ranges::count(offices, office) > 0;
}

std::vector<BuildingSkill> readBuildingSkills(const Value& list) {
  std::vector<BuildingSkill> skills;
  for (const auto& record : list.items()) skills.push_back(readSkill(record));
  return skills;
}

std::string shortAmount(double amount) {
  constexpr const char* letters[] = {"", "K", "M", "G", "T", "P", "E"};
  std::size_t thousands = 0;
  // Exactly 1000 isn't divided: 1500 becomes 1.5 and "1K", but 1000000 stops at 1000 with one
  // division and gives "1000K".
  for (; amount > 1000; ++thousands) amount /= 1000;
  return std::to_string(toInteger(amount)) + (thousands < std::size(letters) ? letters[thousands] : "");
}

}  // namespace kingdom
