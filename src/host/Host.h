#pragma once

#include <string>
#include <string_view>

#include "value/Value.h"

namespace kingdom {

/// One request to the game: an operation of an object that it binds by name, or of a view that the layer made itself.
struct HostCall {
  std::string_view object;
  std::string_view operation;
  const Arguments& arguments;
  Object* self = nullptr;  ///< the view, for an operation of a view
  bool packed = false;     ///< sent as an argument dictionary

  const Value& operator[](std::size_t index) const { return arguments[index]; }
};

/// The game behind the layer. This is the one interface that a game implements to carry it.
class Host {
 public:
  virtual ~Host() = default;
  /// Answers a request. An object or operation that the game does not know is an Error that names it.
  virtual Value handle(const HostCall& call) = 0;
  /// Whether the game binds an object under that name and, when one is given, an operation of it.
  virtual bool provides(std::string_view object, std::string_view operation = {}) const = 0;
};

/// The game that the layer runs in; an Error before `setHost`.
Host& theHost();
void setHost(Host* host);

/// An object of the game by its name: host("ToolController").call("getToolInfoForLua", id).
class HostObject : public Object {
 public:
  explicit HostObject(std::string name) : name(std::move(name)) {}

  std::string_view kind() const override { return name; }
  bool can(std::string_view operation) const override { return theHost().provides(name, operation); }
  using Object::call;
  template <class... A>
  requires SingleArguments<A...> Value call(std::string_view operation, A&&... arguments) {
    return call(operation, Arguments::of(std::forward<A>(arguments)...));
  }
  Value call(std::string_view operation, const Arguments& arguments) override;
  Value comFunc(std::string_view operation, const Value& arguments) override;

 private:
  std::string name;
};

/// The object bound under a name. Nothing is asked of the game until an operation is called.
HostObject& host(std::string_view name);

}  // namespace kingdom
