/*
 * Works out whether the player can use a skill now and what its window says about that. One part
 * tests money, running times, uses and office in a fixed order and gives the first obstacle; the
 * other builds the lines of the window from the same price, record and clock. factOf ties the two
 * together by naming the line that an obstacle belongs to. The record may be null here, which
 * counts as a skill not yet used and with no time running.
 */
#include "kingrights/useCondition.h"

#include "CommonLib/externPlus.h"
#include "kingrights/skillTexts.h"
#include "screen/fields.h"

namespace kingdom {

namespace {

using namespace UseColor;

std::int64_t usesLeft(const KingSkill& skill, const KingSkillRecord* record) {
  // Uses beyond the limit count as the limit, so the result stays between 0 and releaseTimes: with
  // a limit of 3, a count of 5 leaves 0. Clamping needs a limit that isn't negative; both callers
  // ask only when it is above 0.
  return skill.releaseTimes - std::clamp<std::int64_t>(record ? record->tut.value_or(0) : 0, 0, skill.releaseTimes);
}

/// A time that runs, or how long it will be; nothing when there is none.
std::optional<UseLine> timeLine(UseFact fact, const char* caption, std::int64_t end, std::int64_t minutes) {
  if (const double left = secondsLeft(end); left > 0)
    return UseLine{fact, getLang(caption), LuaController::getSECLang(toInteger(left)),
                   fact == UseFact::Cooldown ? Red : Green};
  if (minutes <= 0) return std::nullopt;
  // A mere length carries no fact, so a search for Cooldown or Effect finds only a line that
  // counts down. A length of 90 minutes is passed on as 5400 seconds.
  return UseLine{UseFact::None, getLang(caption), LuaController::getSECLang(minutes * 60), Gold};
}

std::string officeNames(const KingSkill& skill) {
  if (skill.privilige == "0") return {};
  std::string names;
  for (const auto& office : listOf(skill.privilige)) names += (names.empty() ? "" : " , ") + officeName(office);
  return names;
}

UseLine costLine(const KingSkill& skill, const KingSkillRecord* record) {
  const auto given = getKingrightsNeedToRelease(skill, record);
  const SkillPrice price = checkKingrightsPrivilige(skill, record, 0);
  // A given need takes the place of the price, and is gold even when the price can't be paid.
  return {UseFact::Cost, getLang("146330"), std::to_string(given ? given.need : price.cost),
          given || price.isAffordable() ? Gold : Red};
}

}  // namespace

UseCondition useCondition(const KingSkill& skill, const KingSkillRecord* record) {
  const SkillPrice price = checkKingrightsPrivilige(skill, record, 0);
  if (!skill.canUse.value_or(true)) return UseCondition::Forbidden;
  if (!price.isAffordable()) return UseCondition::Money;
  // Only a decree is held back by its own running effect; with other skills the effect isn't asked
  // about.
  if (skill.effectType == KingSkill::Decree && record && secondsLeft(record->et) > 0) return UseCondition::EffectRuns;
  if (record && secondsLeft(record->cd) > 0) return UseCondition::Cooldown;
  // A limit of 0 means that uses aren't counted.
  if (skill.releaseTimes > 0 && usesLeft(skill, record) == 0) return UseCondition::NoUsesLeft;
  return price.check == SkillPrice::Held ? UseCondition::Usable : UseCondition::Office;
}

UseFact factOf(UseCondition condition) {
  switch (condition) {
    case UseCondition::Money: return UseFact::Cost;
    case UseCondition::EffectRuns: return UseFact::Effect;
    case UseCondition::Cooldown: return UseFact::Cooldown;
    case UseCondition::NoUsesLeft: return UseFact::Uses;
    case UseCondition::Office: return UseFact::Office;
    default: return UseFact::None;
  }
}

std::vector<UseLine> useLines(const KingSkill& skill, const KingSkillRecord* record) {
  const bool isDecree = skill.effectType == KingSkill::Decree;
  std::vector<UseLine> lines;
  const auto add = [&](std::optional<UseLine> line) {
    if (line) lines.push_back(*std::move(line));
  };
  add(isDecree ? UseLine{UseFact::Cost, getLang("146397"), getLang("146398"), Gold} : costLine(skill, record));
  if (!isDecree) add(timeLine(UseFact::Cooldown, "146331", record ? record->cd : 0, skill.cd));
  add(timeLine(UseFact::Effect, "146332", record ? record->et : 0, skill.effectTime));
  if (!isDecree && skill.releaseTimes > 0) {
    const std::int64_t left = usesLeft(skill, record);
    add(UseLine{UseFact::Uses, getLang("146333"), std::to_string(left) + "/" + std::to_string(skill.releaseTimes),
                left > 0 ? Gold : Red});
  }
  if (const std::string names = officeNames(skill); !names.empty())
    add(UseLine{UseFact::Office, getLang("146329"), names, Gold});
  return lines;
}

}  // namespace kingdom
