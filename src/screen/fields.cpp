/*
 * Takes configured texts apart and reads numbers from them; fields cuts its rows with listOf and
 * then splits each row by the second separator.
 */
#include "screen/fields.h"

#include <algorithm>

#include "game/utility/tables.h"

namespace kingdom {

std::vector<std::vector<std::string>> fields(std::string_view text, std::string_view separators) {
  std::vector<std::vector<std::string>> rows;
  // Checked before any splitting, so a wrong count of separators throws even for an empty text.
  if (separators.size() != 2) throw Error("fields() takes two separators, listOf() one");
  for (const auto& row : listOf(text, separators.substr(0, 1))) rows.push_back(splitString(row, separators.substr(1)));
  return rows;
}

std::vector<std::string> listOf(std::string_view text, std::string_view separator) {
  return text.empty() ? std::vector<std::string>() : splitString(text, separator);
}

// The fallback goes through toInteger as well.
std::int64_t wholeNumber(std::string_view text, double otherwise) { return toInteger(toNumber(text, otherwise)); }

// A whole of zero or less never becomes a divisor; 15 of 10 gives 1, and -1 of 10 gives 0.
double ratio(double part, double whole) { return whole > 0 ? std::clamp(part / whole, 0.0, 1.0) : 0; }

}  // namespace kingdom
