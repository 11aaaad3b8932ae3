/*
 * Turns seconds, counts and fractions into the texts that labels show, and reads values back as
 * plain numbers. No function keeps any state. Fractions are floored before they are shown as a
 * time or with commas, and the short form borrows the one-decimal text from the header.
 */
#include "game/utility/numberTexts.h"

#include <cmath>
#include <cstdio>

namespace kingdom {

std::string format_time(double seconds) {
  const std::int64_t total = toInteger(std::floor(seconds));
  // The remainder of a negative total is negative, so it is shifted into 0 to 3599; the hours are
  // lowered by one to match.
  const std::int64_t second = (total % SEC_OF_HOUR + SEC_OF_HOUR) % SEC_OF_HOUR;
  const std::int64_t hours = total / SEC_OF_HOUR - (total % SEC_OF_HOUR < 0 ? 1 : 0);
  // The whole 25th hour still counts in hours: 86400 seconds give "24:00:00", 90000 give "1d
  // 01:00:00".
  const bool showsDays = hours > 24;
  char text[64];
  std::snprintf(text, sizeof text, "%02lld:%02d:%02d", static_cast<long long>(showsDays ? hours % 24 : hours),
                static_cast<int>(second / SEC_OF_MIN), static_cast<int>(second % SEC_OF_MIN));
  return showsDays ? std::to_string(hours / 24) + "d " + text : text;
}

std::string withDecimals(double value, int decimals) {
  char text[400];
  std::snprintf(text, sizeof text, "%.*f", decimals, value);
  return text;
}

std::string CC_CMDITOA(const Value& value) {
  const bool isWhole = value.kind() == Value::Kind::Integer;
  std::string text = std::to_string(isWhole ? value.integer() : toInteger(std::floor(value.number())));
  const std::size_t firstDigit = text.front() == '-' ? 1 : 0;
  // Goes leftwards in threes, so a comma never moves a place that is still to come. The minus sign
  // is not counted: "-123456" becomes "-123,456", not "-,123,456".
  for (std::size_t place = text.size(); place > firstDigit + 3;) text.insert(place -= 3, ",");
  return text;
}

std::string CC_ITOA_K(double value) {
  constexpr std::string_view suffixes = "KMGTPE";
  // Exactly 1000, anything below it and a NaN keep their ordinary text. Whatever passes is divided
  // at least once, so the suffix index below never drops under 0.
  if (!(value > 1000)) return numberText(value);
  std::size_t divisions = 0;
  while (divisions < suffixes.size() && value / 1000 >= 1) {
    value /= 1000;
    ++divisions;
  }
  // Printing rounds to the nearest tenth; taking off almost half a tenth first turns that into
  // cutting off. 1999 becomes 1.999, then about 1.949, and shows as "1.9K".
  return CC_ITOA_1(value - 0.0499999) + suffixes[divisions - 1];
}

std::int64_t math::round(double value) { return toInteger(std::floor(value + 0.5)); }

double math::tonumber(const Value& value) { return value.isNumber() || value.isText() ? value.number() : 0; }

}  // namespace kingdom
