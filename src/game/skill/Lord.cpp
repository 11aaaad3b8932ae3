/*
 * Gives access to the lord's record, which stays with the game. Skills are found by page, then
 * line, then skill id, and the page number serves as a text key, "0" or "1". Methods that change
 * something are const all the same, because they change the game's record and not the Lord object.
 * Sums of points and the resetting of lines are left to the game.
 */
#include "game/skill/Lord.h"

#include "host/Host.h"
#include "screen/game.h"

namespace kingdom {

LordSkill::LordSkill(const Value& record)
    : id(record.getProperty("skillId").text()),
      level(record.getProperty("level").integer()),
      maxLevel(record.getProperty("maxLevel").integer()),
      column(static_cast<int>(record.getProperty("x").integer())),
      row(static_cast<int>(record.getProperty("y").integer())),
      record(record) {
  const Value opened = record.getProperty("next");
  for (const Value& skill : opened.items()) next.push_back(skill.text());
}

// Changes the field and the game's record together; otherwise this object and the next reading of
// the skill would disagree.
void LordSkill::setLevel(std::int64_t value) {
  level = value;
  record.setProperty("level", value);
}

Lord Lord::own() {
  const Value generals = sharedData().getProperty("generals");
  // The first of the generals is taken as the player's. With none there the Lord holds nothing and
  // tests as false.
  return Lord(generals.entries().empty() ? Value() : generals.entries().begin()->second);
}

std::string Lord::uuid() const { return record.getProperty("uuid").text(); }

// Whatever is not 1, a missing value included, counts as page 0.
int Lord::page() const { return record.getProperty("curMapIdx").integer() == 1 ? 1 : 0; }

void Lord::setPage(int page) const { record.setProperty("curMapIdx", page); }

bool Lord::hasLine(const std::string& line, int page) const {
  return record.getProperty("generalSkillMaps")[std::to_string(page)].has(line);
}

std::vector<LordSkill> Lord::skills(const std::string& line, int page) const {
  std::vector<LordSkill> all;
  const Value learnt = record.getProperty("generalSkillMaps")[std::to_string(page)][line];
  for (const auto& skill : learnt.entries()) all.emplace_back(skill.second);
  return all;
}

std::int64_t Lord::level(const std::string& line, const std::string& skillId) const {
  // Answers 0 without a record, so this may be asked before the log-in.
  if (!record) return 0;
  const Value skill = record.getProperty("generalSkillMaps")[std::to_string(page())][line][skillId];
  return skill ? skill.getProperty("level").integer() : 0;
}

void Lord::clear(int page) const {
  for (const char* line : lines) record.call("resetGsmLevel", page, line);
}

void Lord::learn(const std::map<std::string, std::map<std::string, int>>& levels, int page) const {
  Value lines = Value::list();
  for (const auto& [line, talents] : levels) {
    Value record{{"id", line}};
    for (const auto& [talent, level] : talents) record.set(talent, std::to_string(level));
    lines.add(record);
  }
  record.call("setAbilityByIdx", lines, page);
}

Lord::Points Lord::spentPoints(int page) const {
  Points points{};
  // Points stand at the same index as their line in the constant.
  for (std::size_t i = 0; i < lines.size(); ++i) points[i] = record.call("getUsePoint", lines[i], page).integer();
  return points;
}

std::int64_t Lord::freePoints(int page) const {
  return lordSkillManager().call("getTotalFreeSkillPoint", record, page).integer();
}

HostObject& lordSkillManager() { return host("GeneralManager"); }

void countLordSkills() {
  lordSkillManager().call("resetGeneralSkillEffectValue");
  lordSkillManager().call("resetSkillCDMap");
}

}  // namespace kingdom
