#pragma once

#include <functional>
#include <list>
#include <lua.hpp>
#include <set>

#include "script/Limits.h"
#include "script/Runtime.h"

namespace kingdom {

class Node;

/// Lua with what modules find in it.
struct ScriptState : std::enable_shared_from_this<ScriptState> {
  explicit ScriptState(std::shared_ptr<Limits> limits);
  ~ScriptState();

  const std::shared_ptr<Limits> limits;
  lua_State* const L;
  /// What scripts hold of the game and the layer. Lua fails to give some back when it runs out of stack meanwhile;
  /// those end here.
  std::list<Ref<Object>> objects;
  int depth = 0;  ///< calls from the layer into scripts that are running

  /// What modules wait for. It ends with them, and with the player.
  struct Observer {
    WeakRef<Node> node;
    std::string name;
    int handler;
  };
  std::vector<int> handlers;
  std::set<int> timers;  ///< entries of the engine's scheduler
  std::vector<Observer> observers;
  void endWaiting();
  /// Those of a node for a notification, or all; and those whose node has gone.
  void endObservers(const Node* node = nullptr, std::string_view name = {});
};

/// The layer needs the scripts, within the limits.
struct ScriptCall {
  explicit ScriptCall(ScriptState& state) : state(state) {
    if (state.depth == 0) state.limits->renew();
    ++state.depth;
  }
  ~ScriptCall() {
    if (--state.depth == 0) state.limits->rest();
  }
  ScriptCall(const ScriptCall&) = delete;
  ScriptCall& operator=(const ScriptCall&) = delete;
  ScriptState& state;
};

inline ScriptState& stateOf(lua_State* L) { return **static_cast<ScriptState**>(lua_getextraspace(L)); }

/// Runs what needs C++ objects inside a function of Lua.
///
/// Lua ends a failed function by a long jump, C++ by an exception, and neither may pass through the other's frames. So
/// nothing in the body may fail in Lua: memory is not refused there, and what needs much asks `Limits::makeRoom` first.
template <class F>
int bridged(lua_State* L, F body) {
  Limits& limits = *stateOf(L).limits;
  const bool strict = std::exchange(limits.strict, false);
  int results = -1;
  try {
    if (!lua_checkstack(L, 20)) throw Error("the script nests too deeply");
    results = body();
  } catch (const std::exception& error) {
    luaL_where(L, 1);
    lua_pushstring(L, error.what());
    lua_concat(L, 2);
  } catch (...) {
    lua_pushstring(L, "something that is no std::exception was thrown");
  }
  limits.strict = strict;
  return results < 0 ? lua_error(L) : results;
}

/// Leaves the stack as it was.
struct StackMark {
  explicit StackMark(lua_State* L) : L(L), top(lua_gettop(L)) {}
  ~StackMark() { lua_settop(L, top); }
  lua_State* L;
  int top;
};

/// Hands a value to scripts: dictionaries and lists as tables of their own.
void push(lua_State* L, const Value& value, int depth = 0);

/// Reads what scripts hand over. A table with a metatable or a function in it is an object, any other is copied, and
/// the copy counts as the scripts' memory as long as its reader lives.
class Reader {
 public:
  explicit Reader(lua_State* L) : L(L), copies(stateOf(L).limits) {}
  Value read(int index, int depth = 0);
  /// The arguments of the running function, from a place on.
  Arguments arguments(int first = 1);

 private:
  bool isObject(int index);
  Value readTable(int index, int depth);
  void count(std::size_t work) { stateOf(L).limits->work(work); }

  lua_State* L;
  Held copies;
  std::set<const void*> around;  ///< the tables that hold the one being read
};

/// The arguments behind the first ones.
Arguments after(const Arguments& all, std::size_t count);

/// Holds the value at a place of the stack.
Ref<ScriptRef> refAt(lua_State* L, int index);

/// Calls a function within the limits: `prepare` pushes it and its arguments.
Value callScript(ScriptState& state, const std::function<void()>& prepare, bool wantsObject = false);

}  // namespace kingdom
