#include "host/Host.h"

#include <map>

namespace kingdom {

namespace {
Host* current = nullptr;
}

Host& theHost() {
  if (!current) throw Error("the layer has no host");
  return *current;
}

void setHost(Host* host) { current = host; }

Value HostObject::call(std::string_view operation, const Arguments& arguments) {
  if (arguments.size() == 0 || arguments[arguments.size() - 1]) return theHost().handle({name, operation, arguments});
  // What holds nothing at the end is not given at all.
  Value::List given(arguments.begin(), arguments.end());
  while (!given.empty() && !given.back()) given.pop_back();
  return theHost().handle({name, operation, Arguments(std::move(given))});
}

Value HostObject::comFunc(std::string_view operation, const Value& arguments) {
  return theHost().handle({name, operation, unpacked(arguments), nullptr, true});
}

HostObject& host(std::string_view name) {
  static std::map<std::string, Ref<HostObject>, std::less<>> objects;
  auto found = objects.find(name);
  if (found == objects.end()) found = objects.emplace(name, make<HostObject>(std::string(name))).first;
  return *found->second;
}

}  // namespace kingdom
