/*
 * Rebuilds script values in the form that the game takes, and offers helpers that order a table's
 * entries and cut texts. Both conversions start a recursion at depth 0: boxedEntry passes nested
 * tables on to boxedList or boxedDictionary, one level deeper each time. The two containers deal
 * with numbers themselves, because a list keeps whole ones as integers while a dictionary stores
 * them with a fraction. An entry that comes back as nothing is skipped by the container around it.
 */
#include "game/utility/tables.h"

#include <algorithm>
#include <cmath>

#include "CommonLib/print.h"

namespace kingdom {

namespace {

/// A table that contains itself ends here.
constexpr int deepest = 200;

Value boxedList(const Value& list, int depth);
Value boxedDictionary(const Value& table, int depth);

/// An entry that is no number; nothing when it has to be left out.
Value boxedEntry(const Value& entry, int depth) {
  switch (entry.kind()) {
    case Value::Kind::Text:
    case Value::Kind::Flag: return entry;
    case Value::Kind::List:
      if (depth < deepest) return boxedList(entry, depth + 1);
      break;
    case Value::Kind::Dictionary:
      if (depth < deepest) return boxedDictionary(entry, depth + 1);
      break;
    default: break;
  }
  // Reached by kinds without a case of their own and by tables nested too deeply; both are logged
  // and dropped.
  Dprint(" their is something wrong [" + printed(entry) + "]");
  return {};
}

Value boxedList(const Value& list, int depth) {
  // Stays nothing until something is added, so a list whose items are all dropped disappears from
  // its parent as well.
  Value array;
  for (const Value& item : list.items()) {
    if (item.isNumber()) {
      const double number = item.number();
      // The bound lies just under the largest 64-bit integer, about 9.22e18, so the conversion
      // cannot overflow. 3.0 becomes 3, while 2.5 and infinity stay as they are.
      const bool isWhole = number == std::trunc(number) && std::abs(number) < 9e18;
      array.add(isWhole ? Value(item.integer()) : item);
    } else if (Value boxed = boxedEntry(item, depth)) {
      array.add(std::move(boxed));
    }
  }
  return array;
}

Value boxedDictionary(const Value& table, int depth) {
  Value dictionary;
  for (const auto& [key, entry] : table.entries()) {
    if (Value boxed = entry.isNumber() ? Value(entry.number()) : boxedEntry(entry, depth)) dictionary.set(key, boxed);
  }
  return dictionary;
}

// With NaN as the fallback, a key "0" can be told from a key that spells no number.
bool isNumberText(const std::string& text) { return !std::isnan(toNumber(text, std::nan(""))); }

}  // namespace

Value luaToDict(const Value& table) {
  if (!table.isList()) return boxedDictionary(table, 0);
  // A list becomes a dictionary with its positions from 1 as keys: {a, b} turns into {"1": a, "2":
  // b}.
  Value byPosition;
  for (const auto& [key, item] : ipairs4ScatteredT(table)) byPosition.set(key, item);
  return boxedDictionary(byPosition, 0);
}

Value luaToArray(const Value& list) { return boxedList(list, 0); }

std::vector<std::pair<std::string, Value>> ipairs4ScatteredT(const Value& table) {
  std::vector<std::pair<std::string, Value>> sorted(table.entries().begin(), table.entries().end());
  // Numeric keys compare by value, so "9" comes before "10". Other keys count as equal among
  // themselves, and the stable sort leaves them in the order of the entries.
  std::stable_sort(sorted.begin(), sorted.end(), [](const auto& a, const auto& b) {
    const bool isNumber = isNumberText(a.first);
    if (isNumber != isNumberText(b.first)) return isNumber;
    return isNumber && toNumber(a.first) < toNumber(b.first);
  });
  // List items follow behind the sorted entries. Gaps are skipped without renumbering: with the
  // second item missing, the keys are "1" and "3".
  for (std::size_t i = 0; i < table.items().size(); ++i) {
    if (table[i]) sorted.emplace_back(std::to_string(i + 1), table[i]);
  }
  return sorted;
}

std::vector<std::string> splitString(std::string_view text, std::string_view delimiter) {
  // An empty delimiter would be found at the start again and again without shortening the text, so
  // the loop would never end.
  if (text.empty() || delimiter.empty()) return {std::string(text)};
  std::vector<std::string> pieces;
  for (auto end = text.find(delimiter); end != std::string_view::npos; end = text.find(delimiter)) {
    pieces.emplace_back(text.substr(0, end));
    text.remove_prefix(end + delimiter.size());
  }
  // "a,,b," gives "a", "" and "b": the rest behind the last delimiter counts only when it holds
  // something.
  if (!text.empty()) pieces.emplace_back(text);
  return pieces;
}

}  // namespace kingdom
