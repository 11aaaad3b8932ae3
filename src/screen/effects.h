#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "value/Value.h"

namespace kingdom {

/// How the value of an effect is written: format("12.5") is "+12.5%".
struct EffectFormat {
  std::string sign;
  std::string unit;
  std::string operator()(const std::string& number) const { return sign + number + unit; }
};
/// As the game writes an effect of that id.
EffectFormat effectFormat(const std::string& id);
/// From the row of an attribute: its "buff" is 1 for what goes down and 2 for what goes up, its "show" 0 for per cent.
EffectFormat attributeFormat(const Value& row);
/// From the lists of a bonus: a sign of 1 goes up, one of 2 down, and a percent of 1 is one.
EffectFormat bonusFormat(const Value& sign, const Value& percent);

/// What all effects of a number add up to for the player; with a building, also those of its own.
double playerEffect(std::int64_t number, const std::string& buildingUuid = {});

/// "12", and "12.5" for what is not whole.
std::string effectNumber(double value);

/// An effect that ends.
struct TimedEffect {
  std::string id;
  double value = 0;
  std::int64_t end = 0;  ///< in seconds of the server's time
};
/// What those that still run add up to. An id that is listed twice counts twice.
double runningSum(const std::vector<TimedEffect>& effects, const std::vector<std::string>& ids, std::int64_t now);

}  // namespace kingdom
