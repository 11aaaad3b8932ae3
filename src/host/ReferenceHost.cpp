/*
 * Answers the game from a table that HostOperations objects fill, grouped by object. handle checks
 * the form of a call, finds its operation, notes the call and then runs it, so what is refused
 * before that leaves no trace in `calls`. The notes hold node arguments weakly and put them back
 * when they are read.
 */
#include "host/ReferenceHost.h"

#include "engine/Engine.h"
#include "engine/Node.h"
#include "host/border.h"
#include "host/callForms.h"

namespace kingdom {

namespace {

struct Defined {
  HostOperation operation;
  std::string_view file;
};
using Operations = std::map<std::string, Defined, std::less<>>;

// Made on first use, so a HostOperations built during static initialisation finds it ready,
// whatever the order of the files.
std::map<std::string, Operations, std::less<>>& objects() {
  static std::map<std::string, Operations, std::less<>> all;
  return all;
}

}  // namespace

HostOperations::HostOperations(std::string object, std::map<std::string, HostOperation, std::less<>> operations,
                               const char* file) {
  Operations& known = objects()[object];
  for (auto& [name, operation] : operations) {
    const auto [other, isNew] = known.try_emplace(name, Defined{std::move(operation), file});
    // Which of the two answers must not depend on the linker.
    if (!isNew) {
      throw Error(object + " \"" + name + "\" is defined twice: in " + std::string(other->second.file) + " and " +
                  file);
    }
  }
}

ReferenceHost::Call::Call(const HostCall& call) : object(call.object), operation(call.operation) {
  for (const auto& value : call.arguments) {
    // A node is kept as a weak reference, with an empty value in its place.
    const auto node = value.object<Node>();
    given.push_back({node ? Value() : value, node});
  }
}

Value ReferenceHost::Call::arguments() const {
  Value all = Value::list();
  for (const auto& [value, node] : given) {
    const auto there = node.lock();
    all.add(there ? Value(there) : value);
  }
  return all;
}

ReferenceHost::ReferenceHost() { pictures.assumeAll(Size{100, 100}); }
ReferenceHost::~ReferenceHost() = default;

Value ReferenceHost::handle(const HostCall& call) {
  if (const std::string mistake = mistakeIn(call); !mistake.empty()) throw Error(mistake);
  const auto object = objects().find(call.object);
  if (object == objects().end()) throw Error("the host binds no object \"" + std::string(call.object) + "\"");
  const auto operation = object->second.find(call.operation);
  if (operation == object->second.end()) {
    throw Error(std::string(call.object) + " has no operation \"" + std::string(call.operation) + "\"");
  }
  // Noted before it runs: a call whose operation throws still counts, and calls made from inside
  // it come after it.
  calls.emplace_back(call);
  return operation->second.operation(*this, call);
}

Ref<SpriteFrame> ReferenceHost::findPicture(std::string_view name) {
  // What the engine has loaded wins over the game's own pictures.
  const auto loaded = engine().frames.find(name);
  return loaded ? loaded : pictures.find(name);
}

bool ReferenceHost::provides(std::string_view object, std::string_view operation) const {
  const auto found = objects().find(object);
  // Without an operation the question is whether the object is known at all.
  return found != objects().end() && (operation.empty() || found->second.contains(operation));
}

std::vector<Value> ReferenceHost::callsOf(std::string_view object, std::string_view operation) const {
  std::vector<Value> found;
  for (const auto& call : calls) {
    if (call.object == object && call.operation == operation) found.push_back(call.arguments());
  }
  return found;
}

}  // namespace kingdom
