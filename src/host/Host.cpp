/*
 * Carries the layer's requests to the host that was set. A `HostObject` trims or unpacks its
 * arguments and passes them to `askHost`, which notes the request in `lastAsked` and wraps
 * functions among the arguments, so that the game's later calls into the layer run under the
 * engine's guard.
 */
#include "host/Host.h"

#include <map>

#include "engine/Engine.h"
#include "host/border.h"
#include "value/lastAsked.h"

namespace kingdom {

namespace {
Host* current = nullptr;
}

Host& theHost() {
  if (!current) throw Error("the layer has no host");
  return *current;
}

void setHost(Host* host) { current = host; }

Value answerHost(const std::function<Value()>& look) {
  Value answer;
  if (hasEngine()) engine().guarded([&] { answer = look(); });
  return answer;
}

Value guarded(const Value& function) {
  // The wrapper captures its own `Value`, so it can be called after the request has returned.
  if (!function.isFunction()) return function;
  return [function](const Arguments& arguments) { return answerHost([&] { return function.invoke(arguments); }); };
}

Value askHost(const HostCall& call) {
  lastAsked.assign(call.object).append(" ").append(call.operation);
  if (std::ranges::none_of(call.arguments, &Value::isFunction)) return theHost().handle(call);
  Value::List given;
  std::ranges::transform(call.arguments, std::back_inserter(given), guarded);
  const Arguments arguments(std::move(given));
  return theHost().handle({call.object, call.operation, arguments, call.self, call.packed});
}

// Only the end is trimmed, because a gap further forward holds the position of what follows: (5,
// nothing) is sent as (5), but (nothing, 5) stays.
Value HostObject::call(std::string_view operation, const Arguments& arguments) {
  if (arguments.size() == 0 || arguments[arguments.size() - 1]) return askHost({name, operation, arguments});
  // What holds nothing at the end is not given at all.
  Value::List given(arguments.begin(), arguments.end());
  while (!given.empty() && !given.back()) given.pop_back();
  return askHost({name, operation, Arguments(std::move(given))});
}

Value HostObject::comFunc(std::string_view operation, const Value& arguments) {
  return askHost({name, operation, unpacked(arguments), nullptr, true});
}

HostObject& host(std::string_view name) {
  static std::map<std::string, Ref<HostObject>, std::less<>> objects;
  auto found = objects.find(name);
  if (found == objects.end()) found = objects.emplace(name, make<HostObject>(std::string(name))).first;
  return *found->second;
}

}  // namespace kingdom
