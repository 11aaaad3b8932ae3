#include "value/Json.h"

#include <algorithm>
#include <nlohmann/json.hpp>

namespace kingdom {

namespace {

constexpr std::size_t deepest = 200;

/// Builds Values straight from the parser's events, without a document in between.
class Builder : public nlohmann::json_sax<nlohmann::json> {
 public:
  Value result;
  std::string problem;

  bool null() override { return put({}); }
  bool boolean(bool value) override { return put(value); }
  bool number_integer(number_integer_t value) override { return put(value); }
  bool number_unsigned(number_unsigned_t value) override {
    if (value > static_cast<number_unsigned_t>(INT64_MAX)) return put(static_cast<double>(value));
    return put(static_cast<std::int64_t>(value));
  }
  bool number_float(number_float_t value, const string_t&) override { return put(value); }
  bool string(string_t& value) override { return put(std::move(value)); }
  bool binary(binary_t&) override { return false; }
  bool start_object(std::size_t) override { return open(Value::dictionary()); }
  bool start_array(std::size_t) override { return open(Value::list()); }
  bool end_object() override { return close(); }
  bool end_array() override { return close(); }
  bool key(string_t& name) override {
    levels.back().key = std::move(name);
    return true;
  }
  bool parse_error(std::size_t, const std::string&, const nlohmann::detail::exception& error) override {
    problem = error.what();
    return false;
  }

 private:
  struct Level {
    Value container;
    std::string key;
  };

  bool put(Value value) {
    if (levels.empty()) {
      result = std::move(value);
    } else if (auto& level = levels.back(); level.container.isList()) {
      level.container.add(std::move(value));
    } else {
      level.container.set(level.key, std::move(value));
    }
    return true;
  }
  bool open(Value container) {
    if (levels.size() >= deepest) {
      problem = "nested too deep";
      return false;
    }
    levels.push_back({std::move(container), {}});
    return true;
  }
  bool close() {
    Value done = std::move(levels.back().container);
    levels.pop_back();
    return put(std::move(done));
  }

  std::vector<Level> levels;
};

/// Copies a value into a document; a container that lies inside itself is null there.
nlohmann::ordered_json document(const Value& value, std::vector<const void*>& around) {
  using Kind = Value::Kind;
  const auto inside = [&](const void* container, auto fill) -> nlohmann::ordered_json {
    if (around.size() >= deepest || std::find(around.begin(), around.end(), container) != around.end()) return nullptr;
    around.push_back(container);
    auto filled = fill();
    around.pop_back();
    return filled;
  };
  switch (value.kind()) {
    case Kind::Flag: return value.flag();
    case Kind::Integer: return value.integer();
    case Kind::Number: return value.number();
    case Kind::Text: return value.textRef();
    case Kind::Dictionary:
      return inside(&value.entries(), [&] {
        auto object = nlohmann::ordered_json::object();
        for (const auto& [key, entry] : value.entries()) object.emplace(key, document(entry, around));
        return object;
      });
    case Kind::List:
      return inside(&value.items(), [&] {
        auto array = nlohmann::ordered_json::array();
        for (const auto& item : value.items()) array.push_back(document(item, around));
        return array;
      });
    default: return nullptr;
  }
}

bool parse(std::string_view text, Builder& builder) {
  return nlohmann::json::sax_parse(text.begin(), text.end(), &builder);
}

}  // namespace

Value parseJson(std::string_view text) {
  Builder builder;
  return parse(text, builder) ? builder.result : Value();
}

Value json(std::string_view text) {
  Builder builder;
  if (!parse(text, builder)) throw Error("malformed JSON: " + builder.problem);
  return builder.result;
}

std::string toJson(const Value& value, bool indented) {
  std::vector<const void*> around;
  return document(value, around).dump(indented ? 2 : -1, ' ', false, nlohmann::ordered_json::error_handler_t::replace);
}

}  // namespace kingdom
