/*
 * Reads a property list in one pass from tag to tag. Each call of next takes a tag off the rest
 * and leaves the text in front of it in before, while value, dictionary and list call each other
 * for what is nested. Anything unexpected returns nullopt through all levels, so a malformed list
 * gives an empty Value and never half a result.
 */
#include "engine/PropertyList.h"

#include <optional>

namespace kingdom {

namespace {

class Reader {
 public:
  explicit Reader(std::string_view xml) : rest(xml) {}

  Value read() {
    // Passes over the XML declaration, the document type and the opening plist tag; the first tag
    // after them is the root value.
    std::string_view tag = next();
    while (!tag.empty() && (tag[0] == '?' || tag[0] == '!' || tag.starts_with("plist"))) tag = next();
    return value(tag, 0).value_or(Value());
  }

 private:
  /// The next tag without its brackets; the text before it is kept in `before`.
  std::string_view next() {
    const auto open = rest.find('<');
    // Looks from the opening bracket on, so that a stray '>' in the text before it does not count.
    const auto close = rest.find('>', open == std::string_view::npos ? 0 : open);
    // An empty tag stands for the end of the input. No caller accepts it as a value or key, which
    // also ends the loops over an unclosed dict or array.
    if (open == std::string_view::npos || close == std::string_view::npos) return {};
    before = rest.substr(0, open);
    const auto tag = rest.substr(open + 1, close - open - 1);
    rest.remove_prefix(close + 1);
    return tag;
  }

  static std::string plain(std::string_view text) {
    static constexpr std::pair<std::string_view, char> signs[] = {
        {"&lt;", '<'}, {"&gt;", '>'}, {"&quot;", '"'}, {"&apos;", '\''}, {"&amp;", '&'}};
    std::string result;
    while (!text.empty()) {
      char sign = text[0];
      std::size_t length = 1;
      // A sign once decoded is not looked at again, so "&amp;lt;" becomes "&lt;" and not "<".
      // Codes that are not listed stay as they are.
      for (const auto& [code, meant] : signs) {
        if (text.starts_with(code)) {
          sign = meant;
          length = code.size();
        }
      }
      result += sign;
      text.remove_prefix(length);
    }
    return result;
  }

  std::optional<Value> value(std::string_view tag, int depth) {
    // Bounds the recursion, so that deep nesting cannot use up the stack. The root has depth 0.
    if (depth > 50) return std::nullopt;
    if (tag == "true/") return true;
    if (tag == "false/") return false;
    if (tag == "dict/") return Value::dictionary();
    if (tag == "array/") return Value::list();
    if (tag == "string/") return "";
    if (tag == "dict") return dictionary(depth);
    if (tag == "array") return list(depth);
    const std::string closing = "/" + std::string(tag);
    // A simple value must be followed by its own closing tag; reading that tag is what puts the
    // content into before.
    if (tag.empty() || next() != closing) return std::nullopt;
    if (tag == "integer") return Value(before).integer();
    if (tag == "real") return Value(before).number();
    return plain(before);
  }

  std::optional<Value> dictionary(int depth) {
    Value result = Value::dictionary();
    for (auto tag = next(); tag != "/dict"; tag = next()) {
      if (tag != "key" || next() != "/key") return std::nullopt;
      // Copied now, since reading the entry overwrites before.
      const std::string key = plain(before);
      auto entry = value(next(), depth + 1);
      if (!entry) return std::nullopt;
      result.set(key, *std::move(entry));
    }
    return result;
  }

  std::optional<Value> list(int depth) {
    Value result = Value::list();
    for (auto tag = next(); tag != "/array"; tag = next()) {
      auto item = value(tag, depth + 1);
      if (!item) return std::nullopt;
      result.add(*std::move(item));
    }
    return result;
  }

  std::string_view rest;
  std::string_view before;
};

}  // namespace

Value parsePropertyList(std::string_view xml) { return Reader(xml).read(); }

}  // namespace kingdom
