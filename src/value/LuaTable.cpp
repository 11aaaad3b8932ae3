/*
 * Finds the assignment of a table to a name in Lua source and parses the table without running
 * anything. `assignedTo` scans for the name, then `value` and `table` call each other for nested
 * tables, all moving the one position `at` forward; only `key` moves it back. A missing optional
 * means that the text is no plain value and makes the tables around it fail too, whereas nil is an
 * empty `Value`.
 */
#include "value/LuaTable.h"

#include <cctype>
#include <cmath>
#include <optional>

namespace kingdom {

namespace {

// The cast keeps bytes above 127 within the range that `std::isalnum` accepts.
bool isWordPart(char c) { return c == '_' || std::isalnum(static_cast<unsigned char>(c)); }

/// Entries "1" to the count of them are a list.
Value listOrDictionary(Value::Dictionary entries) {
  // Looks up "1", "2" and so on until every entry is found or a number is missing, so the order in
  // the text doesn't matter. An empty table becomes an empty list.
  Value table = Value::dictionary(std::move(entries));
  Value list = Value::list();
  while (list.size() < table.size()) {
    const Value item = table[std::to_string(list.size() + 1)];
    if (!item) return table;
    list.add(item);
  }
  return list;
}

/// Reads from a place in the text on; what isn't there is no value, and the reader then stands anywhere.
class Reader {
 public:
  explicit Reader(std::string_view text) : text(text) {}

  Value assignedTo(std::string_view name) {
    // Words are taken whole and quoted texts skipped, so "cfg" is found neither inside "my_cfg"
    // nor inside a string.
    while (skipBlanks(), at < text.size()) {
      if (isWordPart(text[at])) {
        if (word() != name || !take('=')) continue;
        skipBlanks();
        return at < text.size() && text[at] == '{' ? value().value_or(Value()) : Value();
      }
      if (!quoted()) ++at;
    }
    return {};
  }

 private:
  void skipBlanks() {
    // The block comment is tested before the line comment, since it begins with the same two
    // dashes and would otherwise end at the first line break.
    while (at < text.size()) {
      if (std::isspace(static_cast<unsigned char>(text[at]))) {
        ++at;
      } else if (rest().starts_with("--[[")) {
        skipPast("]]");
      } else if (rest().starts_with("--")) {
        skipPast("\n");
      } else {
        return;
      }
    }
  }
  std::string_view rest() const { return text.substr(at); }
  void skipPast(std::string_view end) {
    const auto found = text.find(end, at);
    at = found == text.npos ? text.size() : found + end.size();
  }
  bool take(char c) {
    skipBlanks();
    const bool isThere = at < text.size() && text[at] == c;
    if (isThere) ++at;
    return isThere;
  }

  std::string_view word() {
    const auto begin = at;
    while (at < text.size() && isWordPart(text[at])) ++at;
    return text.substr(begin, at - begin);
  }

  std::optional<std::string> quoted() {
    const char quote = at < text.size() ? text[at] : '\0';
    if (quote != '"' && quote != '\'') return std::nullopt;
    std::string content;
    for (++at; at < text.size() && text[at] != quote; ++at) {
      const bool isEscape = text[at] == '\\';
      if (isEscape && ++at == text.size()) return std::nullopt;
      content += isEscape && text[at] == 'n' ? '\n' : text[at];
    }
    return at++ < text.size() ? std::optional(content) : std::nullopt;
  }

  std::optional<Value> value() {
    skipBlanks();
    if (take('{')) return table();
    if (auto content = quoted()) return Value(std::move(*content));
    const auto begin = at;
    while (at < text.size() && (isWordPart(text[at]) || text[at] == '.' || text[at] == '-' || text[at] == '+')) ++at;
    const std::string_view plain = text.substr(begin, at - begin);
    if (plain == "true" || plain == "false") return Value(plain == "true");
    if (plain == "nil") return Value();
    const double number = toNumber(plain, NAN);
    return std::isnan(number) ? std::nullopt : std::optional(Value(number));
  }

  std::optional<Value> table() {
    constexpr int deepest = 50;
    if (++depth > deepest) return std::nullopt;
    Value::Dictionary entries;
    int place = 0;
    while (!take('}')) {
      auto key = this->key();
      auto content = value();
      if (!content) return std::nullopt;
      // Only values without a key raise `place`: {a = 1, 5, 6} gives "a", "1" and "2".
      entries.emplace_back(key ? std::move(*key) : std::to_string(++place), std::move(*content));
      // After a separator the loop looks for the brace again, which allows {1, 2,}; without one
      // the brace must follow, so {1 2} is refused.
      if (take(',') || take(';')) continue;
      if (!take('}')) return std::nullopt;
      break;
    }
    --depth;
    return listOrDictionary(std::move(entries));
  }

  /// "key =", "[1] =" or '["key"] ='; without one the reader stays where it is.
  std::optional<std::string> key() {
    const auto begin = at;
    std::string found;
    if (take('[')) {
      found = value().value_or(Value()).text();
      take(']');
    } else {
      found = word();
    }
    if (!found.empty() && take('=')) return found;
    // In {true} the word is read as a possible key, but no "=" follows, so `value` has to read it
    // again from here.
    at = begin;
    return std::nullopt;
  }

  std::string_view text;
  std::size_t at = 0;
  int depth = 0;
};

}  // namespace

Value readLuaTable(std::string_view text, std::string_view name) { return Reader(text).assignedTo(name); }

}  // namespace kingdom
