/*
 * Turns rows of the skill table, the server's records and the hall's list entries into typed
 * values, and works out from them the amounts to give and the time left.
 */
#include "kingrights/KingSkill.h"

#include "game/utility/utilityFunc.h"
#include "screen/fields.h"

namespace kingdom {

KingSkill::KingSkill(std::string id, const Value& row)
    : id(std::move(id)),
      name(row["name"].text()),
      tip(row["tip"].text()),
      shotTip(row["shotTip"].text()),
      icon(row["icon"].text()),
      skillCategory(row["skillCategory"].integer()),
      privilige(row["privilige"].text()),
      costMaterial(row["costMaterial"].text()),
      needToRelease(row["needToRelease"].text()),
      effectType(row["effectType"].integer()),
      effectValue(row["effectValue"].text()),
      value(row["value"].text()),
      sucRatio(row["sucRatio"].text()),
      needEdition(row["needEdition"].text()),
      releaseTimes(row["releaseTimes"].integer()),
      cd(row["cd"].integer()),
      effectTime(row["effectTime"].integer()) {}

std::vector<std::int64_t> KingSkill::donations() const {
  std::vector<std::int64_t> amounts;
  for (const auto& amount : listOf(needToRelease)) amounts.push_back(wholeNumber(amount));
  // A lone "0" means that nothing is collected, so the list becomes empty; callers tell the two
  // sorts of skill apart by that.
  if (amounts.size() == 1 && amounts.front() <= 0) amounts.clear();
  return amounts;
}

KingSkillRecord::KingSkillRecord(const Value& record)
    : et(record["et"].integer()), cd(record["cd"].integer()), hdm(record["hdm"].integer()) {
  if (record.has("tut")) tut = record["tut"].integer();
}

double secondsLeft(std::int64_t end) {
  if (end <= 0) return 0;
  // An end of 90500 at second 60 leaves 30.5 seconds. An end that has passed would give a negative
  // number and becomes 0.
  return std::max(0.0, static_cast<double>(end) / 1000 - static_cast<double>(getTimeStamp()));
}

HallEntry::HallEntry(const std::string& text) {
  const auto mark = text.find('_');
  skillId = text.substr(0, mark);
  // "1503008_0" can't be used. An entry without "_" can, and its whole text is then the id.
  canUse = mark == std::string::npos || text.substr(mark + 1) != "0";
}

}  // namespace kingdom
