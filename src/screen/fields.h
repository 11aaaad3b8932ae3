#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

namespace kingdom {

/// The places of a configured text: "a;b|c;;d" by "|;" gives {{a, b}, {c, "", d}}. Empty places are kept; an empty text
/// has no rows.
std::vector<std::vector<std::string>> fields(std::string_view text, std::string_view separators = "|;");

/// The entries of a configured list: "a;;b" gives {a, "", b}. None for an empty text, nor behind a separator at its
/// end.
std::vector<std::string> listOf(std::string_view text, std::string_view separator = ";");

/// Ids, levels and counts are texts in the game's tables: the whole number that one spells.
std::int64_t wholeNumber(std::string_view text, double otherwise = 0);

/// Part of a whole, from 0 to 1; 0 when there is no whole.
double ratio(double part, double whole);

}  // namespace kingdom
