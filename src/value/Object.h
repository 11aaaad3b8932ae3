#pragma once

#include <memory>
#include <stdexcept>
#include <string_view>
#include <utility>

namespace kingdom {

class Value;
class Arguments;

template <class T>
using Ref = std::shared_ptr<T>;
template <class T>
using WeakRef = std::weak_ptr<T>;

template <class T, class... A>
Ref<T> make(A&&... arguments) {
  return std::make_shared<T>(std::forward<A>(arguments)...);
}

/// Ends the running host call; the layer stays usable.
class Error : public std::runtime_error {
 public:
  using std::runtime_error::runtime_error;
};

/// Whatever crosses the border as itself and not as a copy: nodes, views, records of the game.
class Object : public std::enable_shared_from_this<Object> {
 public:
  Object() = default;
  Object(const Object&) = delete;
  Object& operator=(const Object&) = delete;
  virtual ~Object() = default;

  /// Runs an operation by name with plain arguments; an unknown one is an Error that names it.
  virtual Value call(std::string_view operation, const Arguments& arguments);
  /// The same with the argument dictionary "1", "2", ... or the number 0 for no argument.
  virtual Value comFunc(std::string_view operation, const Value& arguments);

  /// Whether it knows an operation, for those that may be missing.
  virtual bool can(std::string_view operation) const {
    (void)operation;
    return false;
  }

  virtual Value getProperty(std::string_view name) const;
  virtual void setProperty(std::string_view name, const Value& value);

  /// What error messages and dumps call this object.
  virtual std::string_view kind() const { return "object"; }
};

/// A counted reference to an object that somebody owns already.
template <class T>
Ref<T> refTo(T& object) {
  const auto owned = object.weak_from_this().lock();
  if (!owned) throw Error("refTo, weakTo and whileAlive don't work in a constructor; a screen uses them in build()");
  return std::static_pointer_cast<T>(owned);
}

/// A weak reference, also from a constructor's lambda that runs later.
template <class T>
WeakRef<T> weakTo(T& object) {
  return refTo(object);
}

}  // namespace kingdom
