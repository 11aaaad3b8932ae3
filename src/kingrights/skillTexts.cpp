/*
 * Builds the texts that the hall shows. For a tip, describe() chooses by the skill's effect type
 * which of its fields fill the gaps of the text, and nextUse() also looks up the kingdom's record
 * to find the step that comes next. For the history, the number of parameters and a few text ids
 * decide how an event's parameters are put in.
 */
#include "kingrights/skillTexts.h"

#include "CommonLib/externPlus.h"
#include "game/world/tiles.h"
#include "kingrights/KingRightsDataPlus.h"
#include "screen/fields.h"

namespace kingdom {

namespace {

/// What grows with each use: the price and the effect of the next one.
std::string nextUse(const KingSkill& skill, const std::string& text) {
  const auto prices = listOf(skill.costMaterial);
  const auto effects = listOf(skill.effectValue);
  // Price and effect are read at the same index, so the shorter list sets the limit.
  const std::size_t most = std::min(prices.size(), effects.size());
  if (most == 0) return getLang(text, "", "");
  const KingRightData* hall = KingRights::getInstance().data();
  const auto* record = hall ? hall->kingdomRecord(skill.id) : nullptr;
  const std::int64_t used = record ? record->tut.value_or(0) : 0;
  // With three steps, a skill that hasn't been used shows index 0, and one used five times stays
  // at index 2. A negative count is taken as 0, since the cast would make it huge.
  const std::size_t next = std::min(static_cast<std::size_t>(std::max<std::int64_t>(used, 0)), most - 1);
  return getLang(text, prices[next], effects[next]);
}

std::string describe(const KingSkill& skill, const std::string& text) {
  enum { Amount = 1, TwoAmounts = 2, Chance = 3, GrowsWithUse = 4 };
  const std::string& values = skill.effectValue;
  // For "a;b" Amount shows "b" and Chance shows "a". Without a ";" both show the whole value,
  // because substr(0, npos) takes everything.
  const auto mark = values.find(';');
  switch (skill.effectType) {
    case Amount: return getLang(text, mark == std::string::npos ? values : values.substr(mark + 1));
    case TwoAmounts: return getLang(text, values, skill.value);
    case Chance: return getLang(text, skill.sucRatio, values.substr(0, mark));
    case GrowsWithUse: return nextUse(skill, text);
    case KingSkill::Decree: {
      auto parts = listOf(values);
      // Makes sure that parts[0] and parts[1] exist; missing ones are empty.
      parts.resize(2);
      return getLang("146396", parts[0], parts[1]);
    }
    default: return getLang(text);
  }
}

}  // namespace

std::string officeName(const std::string& office) { return getLang(CCCommonUtilsForLua::getPropById(office, "name")); }

SkillTip getKingRightsSkillTip(const std::string& skillId, bool isLong) {
  const KingSkill* skill = KingRights::getInstance().skill(skillId);
  if (!skill) return {};
  // The name stays the id of a text for the caller to look up, while the description is already
  // the finished text.
  return {skill->name, describe(*skill, isLong ? skill->tip : skill->shotTip)};
}

std::string getKingRightsHistory(const HallEvent& event) {
  const std::string& text = event.diaId;
  const auto& params = event.params;
  switch (params.size()) {
    case 0: return getLang(text);
    // Offices come as ids and have to be turned into names; in the other texts with one parameter
    // it goes in as it is.
    case 1: return text == "146367" ? getLang(text, officeName(params[0]), "") : getLang(text, params[0]);
    case 2: return getLang(text, params[0], params[1]);
    case 3: {
      if (text == "146019") return getLang(text, officeName(params[0]), params[1], params[2]);
      if (text != "146366") return getLang(text, params[0], params[1], params[2]);
      // The third parameter of this text is the number of a tile, which players are shown as
      // coordinates.
      const TilePoint place = pointOf(wholeNumber(params[2]));
      const std::string point = " ( " + std::to_string(place.x) + "," + std::to_string(place.y) + " ) ";
      return getLang(text, officeName(params[0]), params[1], point);
    }
    // With more than three parameters the event gives an empty text.
    default: return {};
  }
}

}  // namespace kingdom
