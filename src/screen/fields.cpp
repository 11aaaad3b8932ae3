#include "screen/fields.h"

#include <algorithm>

#include "game/utility/tables.h"

namespace kingdom {

namespace {

std::vector<std::string_view> places(std::string_view text, char separator) {
  std::vector<std::string_view> result;
  while (true) {
    const auto end = text.find(separator);
    result.push_back(text.substr(0, end));
    if (end == std::string_view::npos) return result;
    text.remove_prefix(end + 1);
  }
}

}  // namespace

std::vector<std::vector<std::string>> fields(std::string_view text, std::string_view separators) {
  std::vector<std::vector<std::string>> rows;
  if (separators.size() != 2) throw Error("fields() takes two separators, listOf() one");
  if (text.empty()) return rows;
  for (const auto row : places(text, separators[0])) {
    const auto entries = places(row, separators[1]);
    rows.emplace_back(entries.begin(), entries.end());
  }
  return rows;
}

std::vector<std::string> listOf(std::string_view text, std::string_view separator) {
  return text.empty() ? std::vector<std::string>() : splitString(text, separator);
}

std::int64_t wholeNumber(std::string_view text, double otherwise) { return toInteger(toNumber(text, otherwise)); }

double ratio(double part, double whole) { return whole > 0 ? std::clamp(part / whole, 0.0, 1.0) : 0; }

}  // namespace kingdom
