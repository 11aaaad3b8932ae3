#include "value/Value.h"

#include <charconv>
#include <cmath>
#include <cstdio>
#include <limits>
#include <ostream>

#include "value/Json.h"

namespace kingdom {

namespace {

const Value nothing;
const std::string noText;

std::string_view trimmed(std::string_view text) {
  const auto first = text.find_first_not_of(" \t\r\n");
  if (first == std::string_view::npos) return {};
  return text.substr(first, text.find_last_not_of(" \t\r\n") - first + 1);
}

template <class T>
bool spells(std::string_view text, T& number) {
  text = trimmed(text);
  if (text.starts_with('+')) text.remove_prefix(1);
  if (text.empty()) return false;
  const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
  return error == std::errc() && end == text.data() + text.size();
}

}  // namespace

Value::Value(std::initializer_list<std::pair<const std::string, Value>> entries)
    : data(std::make_shared<Dictionary>(entries)) {
  std::erase_if(*std::get<std::shared_ptr<Dictionary>>(data), [](const auto& entry) { return !entry.second; });
}

Value::Value(Dictionary entries) : data(std::make_shared<Dictionary>(std::move(entries))) {}

Value Value::list(List items) {
  Value value;
  value.data = std::make_shared<List>(std::move(items));
  return value;
}

bool Value::flag() const {
  switch (kind()) {
    case Kind::Nothing: return false;
    case Kind::Flag: return std::get<bool>(data);
    case Kind::Integer: return std::get<std::int64_t>(data) != 0;
    case Kind::Number: return std::get<double>(data) != 0;
    case Kind::Text: {
      const auto& text = std::get<std::string>(data);
      return !text.empty() && text != "0" && text != "false";
    }
    default: return true;
  }
}

std::int64_t Value::integer() const {
  if (const auto* integer = std::get_if<std::int64_t>(&data)) return *integer;
  if (const auto* text = std::get_if<std::string>(&data)) {
    std::int64_t whole = 0;
    if (spells(*text, whole)) return whole;
  }
  return toInteger(number());
}

double Value::number() const {
  switch (kind()) {
    case Kind::Flag: return std::get<bool>(data) ? 1 : 0;
    case Kind::Integer: return static_cast<double>(std::get<std::int64_t>(data));
    case Kind::Number: return std::get<double>(data);
    case Kind::Text: return toNumber(std::get<std::string>(data));
    default: return 0;
  }
}

std::string Value::text() const {
  switch (kind()) {
    case Kind::Flag: return std::get<bool>(data) ? "true" : "false";
    case Kind::Integer: return std::to_string(std::get<std::int64_t>(data));
    case Kind::Number: return numberText(std::get<double>(data));
    case Kind::Text: return std::get<std::string>(data);
    default: return {};
  }
}

const std::string& Value::textRef() const {
  const auto* text = std::get_if<std::string>(&data);
  return text ? *text : noText;
}

const Value& Value::operator[](std::string_view key) const {
  const auto& dictionary = entries();
  const auto found = dictionary.find(key);
  return found == dictionary.end() ? nothing : found->second;
}

const Value& Value::operator[](std::size_t index) const {
  const auto& list = items();
  return index < list.size() ? list[index] : nothing;
}

std::size_t Value::size() const { return isDictionary() ? entries().size() : items().size(); }

const Value::Dictionary& Value::entries() const& {
  static const Dictionary none;
  const auto* held = std::get_if<std::shared_ptr<Dictionary>>(&data);
  return held ? **held : none;
}

const Value::List& Value::items() const& {
  static const List none;
  const auto* held = std::get_if<std::shared_ptr<List>>(&data);
  return held ? **held : none;
}

Value& Value::set(std::string_view key, Value value) {
  if (isNothing()) data = std::make_shared<Dictionary>();
  const auto* held = std::get_if<std::shared_ptr<Dictionary>>(&data);
  if (!held) throw Error("no dictionary to write \"" + std::string(key) + "\" into");
  auto& dictionary = **held;
  const auto found = dictionary.find(key);
  if (value.isNothing()) {
    if (found != dictionary.end()) dictionary.erase(found);
  } else if (found != dictionary.end()) {
    found->second = std::move(value);
  } else {
    dictionary.emplace(key, std::move(value));
  }
  return *this;
}

Value& Value::add(Value item) {
  if (isNothing()) data = std::make_shared<List>();
  const auto* held = std::get_if<std::shared_ptr<List>>(&data);
  if (!held) throw Error("no list to add to");
  (*held)->push_back(std::move(item));
  return *this;
}

void Value::clear() {
  if (const auto* dictionary = std::get_if<std::shared_ptr<Dictionary>>(&data)) (*dictionary)->clear();
  if (const auto* list = std::get_if<std::shared_ptr<List>>(&data)) (*list)->clear();
}

Value Value::copy() const {
  if (isDictionary()) {
    Dictionary copies;
    for (const auto& [key, value] : entries()) copies.emplace_hint(copies.end(), key, value.copy());
    return copies;
  }
  if (isList()) {
    List copies;
    copies.reserve(size());
    for (const auto& item : items()) copies.push_back(item.copy());
    return list(std::move(copies));
  }
  return *this;
}

Value Value::invoke(const Arguments& arguments) const {
  const auto* held = std::get_if<std::shared_ptr<Function>>(&data);
  if (!held) return {};
  const auto alive = *held;
  return (*alive)(arguments);
}

Object& Value::target(std::string_view operation) const {
  const auto* held = std::get_if<Ref<Object>>(&data);
  if (!held) throw Error("\"" + std::string(operation) + "\" called on no object");
  return **held;
}

Value Value::comFunc(std::string_view operation, const Value& arguments) const {
  return target(operation).comFunc(operation, arguments);
}

Value Value::getProperty(std::string_view name) const {
  const auto* held = std::get_if<Ref<Object>>(&data);
  return held ? (*held)->getProperty(name) : Value();
}

void Value::setProperty(std::string_view name, const Value& value) const { target(name).setProperty(name, value); }

bool operator==(const Value& a, const Value& b) {
  if (a.isNumber() && b.isNumber() && a.kind() != b.kind()) return a.number() == b.number();
  if (a.kind() != b.kind()) return false;
  if (a.isDictionary()) return &a.entries() == &b.entries() || a.entries() == b.entries();
  if (a.isList()) return &a.items() == &b.items() || a.items() == b.items();
  return a.data == b.data;
}

std::ostream& operator<<(std::ostream& out, const Value& value) { return out << toJson(value); }

const Value& Arguments::operator[](std::size_t index) const { return index < values.size() ? values[index] : nothing; }

double toNumber(std::string_view text, double fallback) {
  double number = 0;
  return spells(text, number) && std::isfinite(number) ? number : fallback;
}

std::int64_t toInteger(double number) {
  using Limits = std::numeric_limits<std::int64_t>;
  if (std::isnan(number)) return 0;
  if (number >= static_cast<double>(Limits::max())) return Limits::max();
  if (number <= static_cast<double>(Limits::min())) return Limits::min();
  return static_cast<std::int64_t>(number);
}

std::string numberText(double number) {
  if (number == std::trunc(number) && std::abs(number) < 1e15) return std::to_string(static_cast<std::int64_t>(number));
  char text[40];
  std::snprintf(text, sizeof text, "%.14g", number);
  return text;
}

Value Object::call(std::string_view operation, const Arguments&) {
  throw Error(std::string(kind()) + " has no operation \"" + std::string(operation) + "\"");
}

Value Object::comFunc(std::string_view operation, const Value& arguments) {
  return call(operation, unpacked(arguments));
}

Value Object::getProperty(std::string_view) const { return {}; }

void Object::setProperty(std::string_view name, const Value&) {
  throw Error(std::string(kind()) + " has no property \"" + std::string(name) + "\" to write");
}

Arguments unpacked(const Value& dictionary) {
  Value::List values;
  for (const auto& [key, value] : dictionary.entries()) {
    const auto place = static_cast<std::size_t>(std::max(toNumber(key), 0.0));
    if (place == 0 || place > 99) throw Error("\"" + key + "\" is no argument position");
    if (values.size() < place) values.resize(place);
    values[place - 1] = value;
  }
  return Arguments(std::move(values));
}

}  // namespace kingdom
