#pragma once

#include <concepts>
#include <cstdint>
#include <functional>
#include <initializer_list>
#include <iosfwd>
#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <type_traits>
#include <utility>
#include <variant>
#include <vector>

#include "value/Object.h"

namespace kingdom {

/// The one dynamic type: what events, replies, notifications and the game's tables are made of.
///
/// Reading never fails: a missing key is nothing, and nothing reads as 0, "" and false. Dictionaries and lists
/// are shared, so a handler answers the game by writing into the dictionary that it was given.
class Value {
 public:
  using Dictionary = std::map<std::string, Value, std::less<>>;
  using List = std::vector<Value>;
  using Function = std::function<Value(const Arguments&)>;

  enum class Kind { Nothing, Flag, Integer, Number, Text, Dictionary, List, Object, Function };

  Value() = default;
  Value(std::nullptr_t) {}
  Value(std::same_as<bool> auto flag) : data(flag) {}
  template <std::integral T>
    requires(!std::same_as<T, bool>)
  Value(T integer) : data(static_cast<std::int64_t>(integer)) {}
  Value(std::floating_point auto number) : data(static_cast<double>(number)) {}
  Value(std::string text) : data(std::move(text)) {}
  Value(std::string_view text) : data(std::string(text)) {}
  Value(const char* text) {
    if (text) data = std::string(text);
  }
  Value(std::initializer_list<std::pair<const std::string, Value>> entries);
  Value(Dictionary entries);
  template <std::derived_from<Object> T>
  Value(Ref<T> object) {
    if (object) data = Ref<Object>(std::move(object));
  }
  /// A function of the arguments, of the first argument, or of none; its result may be left out.
  template <class F>
    requires(!std::same_as<std::remove_cvref_t<F>, Value> &&
             (std::invocable<F&, const Arguments&> || std::invocable<F&, const Value&> || std::invocable<F&>))
  Value(F function);

  static Value dictionary() { return Dictionary{}; }
  static Value list(List items = {});

  Kind kind() const { return static_cast<Kind>(data.index()); }
  bool isNothing() const { return kind() == Kind::Nothing; }
  bool isNumber() const { return kind() == Kind::Integer || kind() == Kind::Number; }
  bool isText() const { return kind() == Kind::Text; }
  bool isDictionary() const { return kind() == Kind::Dictionary; }
  bool isList() const { return kind() == Kind::List; }
  bool isObject() const { return kind() == Kind::Object; }
  bool isFunction() const { return kind() == Kind::Function; }
  explicit operator bool() const { return !isNothing(); }

  /// A text is false when it is "", "0" or "false"; a number when it is 0; a thing is true.
  bool flag() const;
  /// The whole part; a text that spells no number is 0.
  std::int64_t integer() const;
  double number() const;
  /// Numbers in decimal, flags as "true" and "false"; "" for whatever has no text.
  std::string text() const;
  /// The text itself, without a copy, or "" when this is no text.
  const std::string& textRef() const;
  template <class T = Object>
  Ref<T> object() const {
    const auto* held = std::get_if<Ref<Object>>(&data);
    return held ? std::dynamic_pointer_cast<T>(*held) : nullptr;
  }

  const Value& operator[](std::string_view key) const;
  const Value& operator[](std::size_t index) const;
  const Value& operator[](int index) const { return (*this)[static_cast<std::size_t>(index)]; }
  bool has(std::string_view key) const { return !(*this)[key].isNothing(); }
  std::size_t size() const;
  bool empty() const { return size() == 0; }

  /// The entries of a dictionary in the order of their keys; none for anything else.
  const Dictionary& entries() const&;
  Dictionary entries() && { return std::as_const(*this).entries(); }
  /// The items of a list; none for anything else.
  const List& items() const&;
  /// A list of its own, so that a loop may run over the answer of a call.
  List items() && { return std::as_const(*this).items(); }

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
  Object& target(std::string_view operation) const;

  std::variant<std::monostate, bool, std::int64_t, double, std::string, std::shared_ptr<Dictionary>,
               std::shared_ptr<List>, Ref<Object>, std::shared_ptr<Function>>
      data;
};

/// The arguments of a call by name. A place that was not given reads as nothing.
class Arguments {
 public:
  Arguments() = default;
  explicit Arguments(Value::List values) : values(std::move(values)) {}
  template <class... A>
  static Arguments of(A&&... arguments) {
    Value::List values;
    values.reserve(sizeof...(A));
    (values.emplace_back(std::forward<A>(arguments)), ...);
    return Arguments(std::move(values));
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
/// The whole part of a number, held within what an integer can hold.
std::int64_t toInteger(double number);
/// The ordinary text of a number: no decimal point when it is whole, else up to 14 digits.
std::string numberText(double number);

template <class F>
  requires(!std::same_as<std::remove_cvref_t<F>, Value> &&
           (std::invocable<F&, const Arguments&> || std::invocable<F&, const Value&> || std::invocable<F&>))
Value::Value(F function) {
  if constexpr (requires { static_cast<bool>(function); }) {
    if (!static_cast<bool>(function)) return;
  }
  auto run = [function = std::move(function)](const Arguments& arguments) mutable -> Value {
    auto answer = [](auto&& result) -> Value {
      if constexpr (std::convertible_to<decltype(result), Value>) {
        return result;
      } else {
        return {};
      }
    };
    if constexpr (std::invocable<F&, const Arguments&>) {
      if constexpr (std::is_void_v<std::invoke_result_t<F&, const Arguments&>>) {
        function(arguments);
      } else {
        return answer(function(arguments));
      }
    } else if constexpr (std::invocable<F&, const Value&>) {
      if constexpr (std::is_void_v<std::invoke_result_t<F&, const Value&>>) {
        function(arguments[0]);
      } else {
        return answer(function(arguments[0]));
      }
    } else {
      if constexpr (std::is_void_v<std::invoke_result_t<F&>>) {
        function();
      } else {
        return answer(function());
      }
    }
    return {};
  };
  data = std::make_shared<Function>(std::move(run));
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
