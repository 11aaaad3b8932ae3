#pragma once

#include <map>
#include <memory>
#include <optional>
#include <set>
#include <string>
#include <string_view>

#include "CommonLib/Singleton.h"
#include "script/Limits.h"
#include "value/Value.h"

namespace kingdom {

struct ScriptState;

/// Something that a script made and the layer holds.
class ScriptRef {
 public:
  /// Takes the topmost value of the script's stack.
  explicit ScriptRef(ScriptState& state);
  ~ScriptRef();
  ScriptRef(const ScriptRef&) = delete;
  ScriptRef& operator=(const ScriptRef&) = delete;

  const std::weak_ptr<ScriptState> state;
  const Held held;
  const int id;
};

/// A class or object of a script. A call runs its method with the object itself as first argument.
class ScriptObject : public Object {
 public:
  explicit ScriptObject(Ref<ScriptRef> table) : table(std::move(table)) {}
  std::string_view kind() const override { return "script object"; }
  Value call(std::string_view operation, const Arguments& arguments) override;
  bool defines(std::string_view method) const;
  /// A field; a table among them is an object again.
  Value getProperty(std::string_view name) const override;
  void setProperty(std::string_view name, const Value& value) override;

  const Ref<ScriptRef> table;
};

/// Runs the event modules that the game downloads.
///
/// A module sees no files, processes or loaders, and runs only while the game vouches for the digest of its file.
/// `Limits` says how much it may take. Whatever goes wrong in a script is an Error, after which the next call works.
class ScriptRuntime : public Singleton<ScriptRuntime, Lasts::UntilEnd> {
 public:
  ScriptRuntime();

  /// What the module of a dotted path returned when it first ran; nothing at all when there is no such module.
  std::optional<Value> import(const std::string& module);
  bool isLoaded(std::string_view module) const;
  /// Whether the layer has called a script that has not come back yet.
  bool isRunning() const;
  /// Whether the frame has time left for a timer of the modules.
  bool hasTurn() const { return limits->hasTurn(); }
  /// Counts what an object holds as the scripts' memory, as `Limits` does.
  void weigh(const Ref<Object>& object, std::size_t bytes);
  /// Remembers whether a node that modules see for the first time is part of somebody else's screen.
  void see(const Ref<Object>& node, bool isPart);
  bool isPart(const Ref<Object>& node) const;
  /// Ends all modules, when they hold so much that none could go on. Each starts again when it is next imported.
  void restart();
  /// The player leaves, and what modules wait for with him. They stay loaded for the next one.
  void logOut();
  /// The next import runs the file again.
  void forget(const std::string& module) { loaded.erase(module); }
  /// A table that scripts have defined under a global name, or null. Where several events define a class of that name,
  /// it is the one of the module's own folder.
  Ref<ScriptObject> global(const std::string& name, std::string_view module = {});

 private:
  const std::shared_ptr<Limits> limits = std::make_shared<Limits>();
  std::shared_ptr<ScriptState> state;
  std::map<std::string, Value, std::less<>> loaded;
  std::set<std::string> running;
  std::map<WeakRef<Object>, bool, std::owner_less<>> seen;  ///< whether each was a part
  std::size_t mostSeen = 0;                                 ///< before those that have ended are forgotten
};

/// An Error when functions of another Lua that the game links have taken the place of the layer's.
void checkLua();

/// "a.b" as "a/b.lua"; "" when a part is no plain name.
std::string scriptFile(std::string_view module);

}  // namespace kingdom
