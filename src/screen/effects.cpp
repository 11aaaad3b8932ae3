/*
 * Writes effect values as texts and adds them up. Sign and unit come either from the game, by the
 * id of the effect, or from codes in configured rows. Attributes and bonuses number up and down
 * the opposite way round, so signOf is told which code means which.
 */
#include "screen/effects.h"

#include <cmath>

#include "game/utility/numberTexts.h"
#include "host/Host.h"

namespace kingdom {

namespace {

// A code that is neither of the two gives no sign at all, so the value then stands bare.
std::string signOf(const Value& code, int up, int down) {
  if (code.integer() == up) return "+";
  return code.integer() == down ? "-" : "";
}

}  // namespace

EffectFormat effectFormat(const std::string& id) {
  auto& game = host("CCCommonUtilsForLua");
  return {.sign = game.call("getEffPM", id).text(), .unit = game.call("getEffFormat", id).text()};
}

EffectFormat attributeFormat(const Value& row) {
  return {.sign = signOf(row["buff"], 2, 1), .unit = row["show"].text() == "0" ? "%" : ""};
}

EffectFormat bonusFormat(const Value& sign, const Value& percent) {
  return {.sign = signOf(sign, 1, 2), .unit = percent.integer() == 1 ? "%" : ""};
}

double playerEffect(std::int64_t number, const std::string& buildingUuid) {
  auto& game = host("CCCommonUtilsForLua");
  return (buildingUuid.empty() ? game.call("getEffectValueByNum", number)
                               : game.call("getEffectValueByNum", number, true, buildingUuid))
      .number();
}

std::string effectNumber(double value) { return value == std::trunc(value) ? numberText(value) : CC_ITOA_1(value); }

double runningSum(const std::vector<TimedEffect>& effects, const std::vector<std::string>& ids, std::int64_t now) {
  double sum = 0;
  for (const auto& id : ids) {
    for (const auto& effect : effects) {
      // An effect has ended once its end equals now: with a value of 5 and an end of 100, an id
      // listed twice adds 10 at 99 and nothing at 100. Several effects of one id all count.
      if (effect.id == id && effect.end > now) sum += effect.value;
    }
  }
  return sum;
}

}  // namespace kingdom
