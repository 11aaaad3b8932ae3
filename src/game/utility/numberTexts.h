#pragma once

#include <cstdint>
#include <string>

#include "value/Value.h"

namespace kingdom {

inline constexpr int SEC_OF_MIN = 60;
inline constexpr int SEC_OF_HOUR = 3600;
inline constexpr int SEC_OF_DAY = 86400;

/// "01:02:03", and from 25 hours on "1d 01:00:00".
std::string format_time(double seconds);
inline std::string format_Daytime(double seconds) { return format_time(seconds); }
inline std::string CC_SECTOA(double seconds) { return format_time(seconds); }

/// The ordinary text: "12", "2.5"; a text stays as it is.
inline std::string CC_ITOA(const Value& value) { return value.text(); }
/// As many decimals as that, also zeros: "2.50".
std::string withDecimals(double value, int decimals);
inline std::string CC_ITOA_1(double value) { return withDecimals(value, 1); }
/// The whole part with its thousands apart: "1,234,567". Takes a number or a text that holds one.
std::string CC_CMDITOA(const Value& value);
/// Short above 1000, never rounded up: "1.9K", "25.0M".
std::string CC_ITOA_K(double value);
/// The number that a text spells, or 0.
inline double atoi(std::string_view text) { return toNumber(text); }

namespace math {
/// The nearest whole number, halves upwards: -2.5 gives -2.
std::int64_t round(double value);
/// A number or the number that a text spells; 0 for anything else, flags included.
double tonumber(const Value& value);
}  // namespace math

}  // namespace kingdom
