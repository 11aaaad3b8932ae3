#pragma once

#include <algorithm>
#include <concepts>
#include <cstdint>
#include <initializer_list>
#include <iosfwd>
#include <memory>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "value/Object.h"

namespace kingdom {

/// What can be stored in a Value and called from there: a function of the arguments, of the first argument, or of none.
template <class F>
concept ValueFunction =
    !std::same_as<F, Value> &&
    (
        requires(F & function, const Arguments& all) { function(all); } ||
        requires(F & function, const Value& first) { function(first); } || requires(F & function) { function(); });

/// The one dynamic type: what events, replies, notifications and the game's tables are made of.
///
/// Reading never fails: a missing key is nothing, and nothing reads as 0, "" and false. What is read is a value of its
/// own and stays whatever happens to the place it came from. Dictionaries and lists are shared, so a handler answers
/// the game by writing into the dictionary that it was given.
class Value {
 public:
  using Entry = std::pair<std::string, Value>;
  using Dictionary = std::vector<Entry>;
  using List = std::vector<Value>;
  struct Field;

  /// From Text on, copies of a value share what it holds.
  enum class Kind : std::uint8_t { Nothing, Flag, Integer, Number, Text, Dictionary, List, Object, Function };

  Value() = default;
  Value(std::nullptr_t) {}
  Value(std::same_as<bool> auto flag) : held(Kind::Flag), content{.integer = flag} {}
  template <std::integral T>
  requires(!std::same_as<T, bool>) Value(T integer)
      : held(Kind::Integer), content{.integer = static_cast<std::int64_t>(integer)} {}
  Value(std::floating_point auto number) : held(Kind::Number), content{.number = static_cast<double>(number)} {}
  Value(std::string text);
  Value(std::string_view text) : Value(std::string(text)) {}
  Value(const char* text);
  Value(std::initializer_list<Field> fields);
  template <std::derived_from<Object> T>
  Value(Ref<T> object) : Value(Ref<Object>(std::move(object))) {}
  Value(Ref<Object> object);
  /// The function's result may be left out.
  template <ValueFunction F>
  Value(F function);

  Value(const Value& other) noexcept : held(other.held), content(other.content) {
    if (isShared()) ++content.shared->users;
  }
  Value(Value&& other) noexcept : held(std::exchange(other.held, Kind::Nothing)), content(other.content) {}
  Value& operator=(Value other) noexcept {
    std::swap(held, other.held);
    std::swap(content, other.content);
    return *this;
  }
  ~Value() {
    if (isShared() && --content.shared->users == 0) delete content.shared;
  }

  /// Entries in any order; of those with the same key the last counts.
  static Value dictionary(Dictionary entries = {});
  static Value list(List items = {});

  Kind kind() const { return held; }
  bool isNothing() const { return held == Kind::Nothing; }
  bool isNumber() const { return held == Kind::Integer || held == Kind::Number; }
  bool isText() const { return held == Kind::Text; }
  bool isDictionary() const { return held == Kind::Dictionary; }
  bool isList() const { return held == Kind::List; }
  bool isObject() const { return held == Kind::Object; }
  bool isFunction() const { return held == Kind::Function; }
  explicit operator bool() const { return !isNothing(); }

  /// A text is false when it is "", "0" or "false"; a number when it is 0; a thing is true.
  bool flag() const;
  /// The whole part, held within what can be counted with: as far as the game's own numbers are exact. A text that
  /// spells no number is 0.
  std::int64_t integer() const {
    return std::clamp(held == Kind::Integer ? content.integer : wholePart(), -largestInteger, largestInteger);
  }
  static constexpr std::int64_t largestInteger = std::int64_t{1} << 53;
  double number() const;
  /// Numbers in decimal, flags as "true" and "false"; "" for whatever has no text.
  std::string text() const;
  /// The text itself, without a copy, or "" when this is no text.
  const std::string& textRef() const;
  Ref<Object> object() const;
  template <class T>
  Ref<T> object() const {
    return std::dynamic_pointer_cast<T>(object());
  }

  Value operator[](std::string_view key) const;
  Value operator[](std::size_t index) const;
  Value operator[](int index) const { return (*this)[static_cast<std::size_t>(index)]; }
  bool has(std::string_view key) const { return !(*this)[key].isNothing(); }
  std::size_t size() const;
  bool empty() const { return size() == 0; }

  /// What a loop runs over when the value itself is passing, such as the answer of a call.
  template <class T>
  class Kept;

  /// The entries of a dictionary in the order of their keys; none for anything else. A loop that adds or removes keys
  /// runs over a copy().
  const Dictionary& entries() const&;
  Kept<Dictionary> entries() &&;
  /// The items of a list; none for anything else.
  const List& items() const&;
  Kept<List> items() &&;

  /// Writes into the shared dictionary; nothing becomes a dictionary first. Storing nothing removes the key.
  Value& set(std::string_view key, Value value);
  /// Appends to the shared list; nothing becomes a list first.
  Value& add(Value item);
  void clear();
  /// A value of its own, all the way down; objects and functions stay shared.
  Value copy() const;

  /// Calls a function value.
  template <class... A>
  Value operator()(A&&... arguments) const;
  Value invoke(const Arguments& arguments) const;

  /// Calls an operation of the object held here; an Error when there is none.
  template <class... A>
  Value call(std::string_view operation, A&&... arguments) const;
  Value comFunc(std::string_view operation, const Value& arguments) const;
  Value getProperty(std::string_view name) const;
  void setProperty(std::string_view name, const Value& value) const;

  /// Equal content; an integer equals a number of the same size. Objects and functions equal only themselves.
  friend bool operator==(const Value& a, const Value& b);
  friend std::ostream& operator<<(std::ostream& out, const Value& value);

 private:
  /// A text, dictionary, list, object or function. All copies of a value point to the same one, and the last deletes
  /// it. Values belong to one thread, so a plain count will do.
  struct Shared {
    virtual ~Shared() = default;
    std::uint32_t users = 0;
  };
  template <class T>
  struct Box;
  struct Table;
  struct Function;
  template <class F>
  struct Bound;

  Value(Kind kind, Shared* shared) : held(kind), content{.shared = shared} { ++shared->users; }
  bool isShared() const { return held >= Kind::Text; }
  /// What the box holds; the kind tells its type.
  template <class T>
  T& boxed() const;
  Table& table() const;
  std::int64_t wholePart() const;
  Object& target(std::string_view operation) const;

  Kind held = Kind::Nothing;
  union {
    std::int64_t integer;
    double number;
    Shared* shared;
  } content{};
};

/// One line of a dictionary that is written down: Value reward{{"type", 7}, {"id", "200"}}.
struct Value::Field {
  Field(std::string_view key, Value value) : key(key), value(std::move(value)) {}
  std::string_view key;
  Value value;
};

template <class T>
class Value::Kept {
 public:
  Kept(Value owner, const T& content) : owner(std::move(owner)), content(content) {}
  operator const T&() const { return content; }
  auto begin() const { return content.begin(); }
  auto end() const { return content.end(); }
  std::size_t size() const { return content.size(); }
  bool empty() const { return content.empty(); }
  const auto& operator[](std::size_t index) const { return content[index]; }

 private:
  Value owner;
  const T& content;
};

/// The arguments of a call by name. A place that was not given reads as nothing.
class Arguments {
 public:
  Arguments() = default;
  explicit Arguments(Value::List values) : values(std::move(values)) {}
  template <class... A>
  static Arguments of(A&&... arguments) {
    return Arguments(Value::List{Value(std::forward<A>(arguments))...});
  }

  const Value& operator[](std::size_t index) const;
  std::size_t size() const { return values.size(); }
  auto begin() const { return values.begin(); }
  auto end() const { return values.end(); }

 private:
  Value::List values;
};

/// Single values, to be gathered into Arguments.
template <class... A>
concept SingleArguments = (!std::same_as<std::remove_cvref_t<A>, Arguments> && ...);

/// The arguments of an argument dictionary ("1", "2", ...); a missing position reads as nothing.
Arguments unpacked(const Value& dictionary);

/// The number that the whole text spells, blanks around it allowed, or the fallback.
double toNumber(std::string_view text, double fallback = 0);
/// The whole part of a number, held within the same bounds as `Value::integer()`.
std::int64_t toInteger(double number);
/// The ordinary text of a number: no decimal point when it is whole, else up to 14 digits.
std::string numberText(double number);

struct Value::Function : Shared {
  virtual Value run(const Arguments& arguments) = 0;
};

template <class F>
struct Value::Bound : Function {
  explicit Bound(F function) : function(std::move(function)) {}

  Value run(const Arguments& arguments) override {
    if constexpr (requires { function(arguments); }) {
      return answer(arguments);
    } else if constexpr (requires { function(arguments[0]); }) {
      return answer(arguments[0]);
    } else {
      return answer();
    }
  }
  Value answer(const auto&... given) {
    if constexpr (std::convertible_to<decltype(function(given...)), Value>) {
      return function(given...);
    } else {
      function(given...);
      return {};
    }
  }

  F function;
};

template <ValueFunction F>
Value::Value(F function) {
  if constexpr (requires { static_cast<bool>(function); }) {
    if (!static_cast<bool>(function)) return;
  }
  *this = Value(Kind::Function, new Bound<F>(std::move(function)));
}

template <class... A>
Value Value::operator()(A&&... arguments) const {
  return invoke(Arguments::of(std::forward<A>(arguments)...));
}

template <class... A>
Value Value::call(std::string_view operation, A&&... arguments) const {
  return target(operation).call(operation, Arguments::of(std::forward<A>(arguments)...));
}

}  // namespace kingdom
