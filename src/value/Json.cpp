#include "value/Json.h"

#include <rapidjson/error/en.h>
#include <rapidjson/memorystream.h>
#include <rapidjson/prettywriter.h>
#include <rapidjson/reader.h>

#include <algorithm>
#include <charconv>
#include <cmath>
#include <iterator>

namespace kingdom {

namespace {

constexpr std::size_t deepest = 200;

/// Builds Values from the parser's events, without a document in between. The keys and values of every object and list
/// that is still open wait in two stacks.
class Builder {
 public:
  Value result() { return std::move(values.back()); }

  bool Null() { return put({}); }
  bool Bool(bool flag) { return put(flag); }
  // Numbers arrive as they are spelt: the parser's own reading of them fails for some.
  bool Int(int) { return false; }
  bool Uint(unsigned) { return false; }
  bool Int64(std::int64_t) { return false; }
  bool Uint64(std::uint64_t) { return false; }
  bool Double(double) { return false; }
  bool RawNumber(const char* text, unsigned length, bool) {
    const std::string_view spelt(text, length);
    const auto read = [&](auto& number) { return std::from_chars(text, text + length, number).ec == std::errc(); };
    const auto exponent = spelt.find_first_of("eE");
    const bool isWhole = exponent == spelt.npos && spelt.find('.') == spelt.npos;
    if (std::int64_t whole = 0; isWhole && read(whole)) return put(whole);
    if (double number = 0; read(number)) return put(number);
    // One that is too small for any double is 0; one that is too large is refused.
    const bool isTiny = exponent == spelt.npos ? !isWhole : spelt[exponent + 1] == '-';
    return isTiny && put(0.0);
  }
  bool String(const char* text, unsigned length, bool) {
    return isWhole({text, length}) && put(std::string(text, length));
  }
  bool Key(const char* text, unsigned length, bool) {
    keys.emplace_back(text, length);
    return isWhole(keys.back());
  }
  bool StartObject() { return ++depth <= deepest; }
  bool StartArray() { return ++depth <= deepest; }
  bool EndObject(unsigned count) {
    Value::Dictionary entries;
    entries.reserve(count);
    auto key = keys.end() - count;
    for (auto value = values.end() - count; value != values.end(); ++value, ++key) {
      entries.emplace_back(std::move(*key), std::move(*value));
    }
    keys.resize(keys.size() - count);
    return close(count, Value::dictionary(std::move(entries)));
  }
  bool EndArray(unsigned count) {
    return close(count, Value::list({std::move_iterator(values.end() - count), std::move_iterator(values.end())}));
  }

 private:
  /// An escape can spell the second half of a character alone, and the parser lets it through.
  static bool isWhole(std::string_view text) {
    for (auto at = text.find('\xED'); at != text.npos; at = text.find('\xED', at + 1)) {
      if (static_cast<unsigned char>(text[at + 1]) >= 0xA0) return false;
    }
    return true;
  }
  bool put(Value value) {
    values.push_back(std::move(value));
    return true;
  }
  bool close(unsigned count, Value made) {
    --depth;
    values.resize(values.size() - count);
    return put(std::move(made));
  }

  std::size_t depth = 0;
  std::vector<std::string> keys;
  std::vector<Value> values;
};

/// Reads a text, or tells what is wrong with it.
Value parse(std::string_view text, std::string& problem) {
  constexpr unsigned checks = rapidjson::kParseValidateEncodingFlag | rapidjson::kParseNumbersAsStringsFlag;
  if (text.starts_with("\uFEFF")) text.remove_prefix(3);
  std::string buffer(text);
  buffer.append(3, '\0');  // as far as the parser looks past a character that is cut off at the end
  rapidjson::InsituStringStream stream(buffer.data());
  rapidjson::Reader reader;
  Builder builder;
  const auto done = reader.Parse<rapidjson::kParseInsituFlag | checks>(stream, builder);
  if (!done.IsError()) return builder.result();
  const bool isRefused = done.Code() == rapidjson::kParseErrorTermination;
  problem =
      isRefused ? "nested too deep, half a character or a number too large" : rapidjson::GetParseError_En(done.Code());
  problem += " at " + std::to_string(stream.Tell());
  return {};
}

/// The text with a mark in the place of every damaged character.
std::string repaired(const std::string& text) {
  std::string whole;
  for (std::size_t at = 0; at < text.size();) {
    rapidjson::MemoryStream next(text.data() + at, text.size() - at);
    unsigned character = 0;
    if (rapidjson::UTF8<>::Decode(next, &character)) {
      whole.append(text, at, next.Tell());
      at += next.Tell();
    } else {
      whole += "\uFFFD";
      do ++at;
      while (at < text.size() && (text[at] & 0xC0) == 0x80);
    }
  }
  return whole;
}

/// Writes a value; a dictionary or list that lies inside itself is null there.
template <class Writer>
void write(Writer& out, const Value& value, std::vector<const void*>& around) {
  using Kind = Value::Kind;
  const auto inside = [&](const void* table, auto fill) {
    if (around.size() >= deepest || std::ranges::find(around, table) != around.end()) return void(out.Null());
    around.push_back(table);
    fill();
    around.pop_back();
  };
  const auto text = [&](const std::string& given) {
    const std::string whole = repaired(given);
    out.String(whole.data(), static_cast<unsigned>(whole.size()));
  };
  switch (value.kind()) {
    case Kind::Flag: out.Bool(value.flag()); return;
    case Kind::Integer: {
      const std::string digits = value.text();
      out.RawValue(digits.data(), digits.size(), rapidjson::kNumberType);
      return;
    }
    case Kind::Number:
      if (std::isfinite(value.number())) {
        out.Double(value.number());
      } else {
        out.Null();
      }
      return;
    case Kind::Text: text(value.textRef()); return;
    case Kind::Dictionary:
      return inside(&value.entries(), [&] {
        out.StartObject();
        for (const auto& [key, entry] : value.entries()) {
          text(key);
          write(out, entry, around);
        }
        out.EndObject();
      });
    case Kind::List:
      return inside(&value.items(), [&] {
        out.StartArray();
        for (const auto& item : value.items()) write(out, item, around);
        out.EndArray();
      });
    default: out.Null();
  }
}

template <class Writer>
std::string written(const Value& value) {
  rapidjson::StringBuffer buffer;
  Writer out(buffer);
  if constexpr (requires { out.SetIndent(' ', 2); }) out.SetIndent(' ', 2);
  std::vector<const void*> around;
  write(out, value, around);
  return {buffer.GetString(), buffer.GetSize()};
}

}  // namespace

Value parseJson(std::string_view text) {
  std::string problem;
  return parse(text, problem);
}

Value json(std::string_view text) {
  std::string problem;
  Value value = parse(text, problem);
  if (!problem.empty()) throw Error("malformed JSON: " + problem);
  return value;
}

std::string toJson(const Value& value, bool indented) {
  using Buffer = rapidjson::StringBuffer;
  return indented ? written<rapidjson::PrettyWriter<Buffer>>(value) : written<rapidjson::Writer<Buffer>>(value);
}

}  // namespace kingdom
