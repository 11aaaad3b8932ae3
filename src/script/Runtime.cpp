/*
 * Loads Lua modules and lets C++ reach their tables. import finds a module's file, asks the host
 * about its digest, compiles it with globals of its own and keeps the value it returns.
 * ScriptState owns the Lua state and what waits on it: handlers, timers and observers.
 * ScriptObject refers to its state weakly, so its properties are empty once that has gone. Each
 * state that the runtime makes draws on the same Limits.
 */
#include "script/Runtime.h"

#include <dlfcn.h>

#include "CommonLib/externPlus.h"
#include "CommonLib/modules.h"
#include "CommonLib/print.h"
#include "engine/Engine.h"
#include "script/library.h"
#include "script/values.h"
#include "value/Digest.h"

namespace kingdom {

namespace {

struct Source {
  std::string_view rest;
  const Limits& limits;
};

/// Gives a module to Lua's compiler piece by piece, since some texts keep it busy for long.
const char* readPiece(lua_State* L, void* data, std::size_t* size) {
  auto& source = *static_cast<Source*>(data);
  // Garbage is collected only when memory is short; when time has run out, a collection would just
  // take more of it.
  if (source.limits.isExceeded() && !source.limits.isUsedUp()) lua_gc(L, LUA_GCCOLLECT);
  if (source.limits.isExceeded()) luaL_error(L, "the module is too long");
  // After the last piece the size is zero, by which lua_load knows the end.
  const auto piece = source.rest.substr(0, 1000);
  source.rest.remove_prefix(piece.size());
  *size = piece.size();
  return piece.data();
}

}  // namespace

ScriptState::ScriptState(std::shared_ptr<Limits> given) : limits(std::move(given)), L(limits->open()) {
  if (!L) throw Error("there is no memory for scripts");
  *static_cast<ScriptState**>(lua_getextraspace(L)) = this;
  // Closed screens are given back soon: whenever the scripts' memory has grown by a fifth. Without that pause a small
  // heap would be collected anew at every allocation.
  lua_gc(L, LUA_GCINC, 120, 400, 0);
  openLibrary(L);
  lua_settop(L, 0);
}

ScriptState::~ScriptState() {
  endWaiting();
  limits->close(L);
}

// Each list is emptied before it is gone through, so a call that comes back here ends nothing
// twice.
void ScriptState::endWaiting() {
  for (const int handler : std::exchange(handlers, {})) luaUnregisterHandler(handler);
  for (const int timer : std::exchange(timers, {})) engine().scheduler.cancel(timer);
  endObservers();
}

// Without a node all observers go; with one, those of that node and name, and in passing those
// whose node has ended.
void ScriptState::endObservers(const Node* node, std::string_view name) {
  std::erase_if(observers, [&](const Observer& one) {
    const auto alive = one.node.lock();
    if (alive && node && (alive.get() != node || one.name != name)) return false;
    luaUnregisterHandler(one.handler);
    if (alive) engine().guarded([&] { CCSafeNotificationCenter::unregisterScriptObserver(*alive, one.name); });
    return true;
  });
}

Value ScriptObject::getProperty(std::string_view name) const {
  const auto state = table->state.lock();
  if (!state) return {};
  // Read by a function of the script, since looking into its classes may run it.
  const auto readField = [](lua_State* L) {
    lua_gettable(L, 1);
    return 1;
  };
  return callScript(
      *state,
      [&] {
        lua_pushcfunction(state->L, readField);
        lua_rawgeti(state->L, LUA_REGISTRYINDEX, table->id);
        lua_pushlstring(state->L, name.data(), name.size());
      },
      true);
}

void ScriptObject::setProperty(std::string_view name, const Value& value) {
  const auto state = table->state.lock();
  if (!state) return;
  const auto writeField = [](lua_State* L) {
    lua_settable(L, 1);
    return 0;
  };
  callScript(*state, [&] {
    lua_pushcfunction(state->L, writeField);
    lua_rawgeti(state->L, LUA_REGISTRYINDEX, table->id);
    lua_pushlstring(state->L, name.data(), name.size());
    push(state->L, value);
  });
}

bool ScriptObject::defines(std::string_view method) const { return getProperty(method).isFunction(); }

// The table goes first, as with Lua's colon: obj:method(a) passes obj and a.
Value ScriptObject::call(std::string_view operation, const Arguments& arguments) {
  const Value method = getProperty(operation);
  if (!method.isFunction()) throw Error("a script defines no \"" + std::string(operation) + "\"");
  Value::List all{refTo(*this)};
  all.insert(all.end(), arguments.begin(), arguments.end());
  return method.invoke(Arguments(std::move(all)));
}

void checkLua() {
  const auto library = [](auto* function) {
    Dl_info found{};
    dladdr(reinterpret_cast<void*>(function), &found);
    return found.dli_fbase;
  };
  // Every Lua has the first, only 5.4 the second.
  if (library(lua_newstate) == library(lua_newuserdatauv)) return;
  throw Error("the game's own Lua takes the place of the layer's: link the layer as a static library");
}

// "game.bank.BankView" gives "game/bank/BankView.lua". Empty parts are skipped; a part that is no
// plain name makes the whole result empty, which import takes for no module.
std::string scriptFile(std::string_view module) {
  std::string file;
  for (const auto& part : CCCommonUtilsForLua::splitString(module, ".")) {
    if (part.empty()) continue;
    if (!isPlainName(part)) return {};
    file += (file.empty() ? "" : "/") + part;
  }
  return file.empty() ? file : file + ".lua";
}

ScriptRuntime::ScriptRuntime() : state(std::make_shared<ScriptState>(limits)) {}

void ScriptRuntime::restart() {
  loaded.clear();
  // The new state opens before the old one closes, so Limits::close finds the new one noted and
  // leaves it alone.
  state = std::make_shared<ScriptState>(limits);
}

void ScriptRuntime::weigh(const Ref<Object>& object, std::size_t bytes) {
  const ScriptCall call(*state);
  limits->weigh(object, bytes);
}

void ScriptRuntime::see(const Ref<Object>& node, bool isPart) {
  // Sweeping only beyond a moving bound spreads the cost: with 300 left, the next sweep waits
  // until there are more than 1100.
  if (seen.size() > mostSeen) {
    std::erase_if(seen, [](const auto& one) { return one.first.expired(); });
    mostSeen = 2 * seen.size() + 500;
  }
  // A node that is already known keeps its first answer.
  seen.try_emplace(node, isPart);
}

bool ScriptRuntime::isPart(const Ref<Object>& node) const {
  const auto found = seen.find(node);
  return found != seen.end() && found->second;
}

void ScriptRuntime::logOut() { state->endWaiting(); }

bool ScriptRuntime::isRunning() const { return state->depth > 0; }

bool ScriptRuntime::isLoaded(std::string_view module) const {
  return isModuleLoaded(module) || loaded.find(module) != loaded.end();
}

std::optional<Value> ScriptRuntime::import(const std::string& module) {
  // Modules that import each other end here: the second request for one that still runs gets true
  // instead of starting it again.
  if (isModuleLoaded(module) || running.contains(module)) return Value(true);
  if (const auto known = loaded.find(module); known != loaded.end() && LUA_DEBUG != 1) return known->second;
  const std::string file = scriptFile(module);
  if (file.empty()) return {};
  const auto& files = engine().files;
  const auto text = files.read(files.getWritablePath() + "lua/" + file);
  if (!text) return {};
  // The digest is of the very text that is compiled below; the file isn't read a second time in
  // between.
  if (!host("ScriptFiles").call("isVouchedFor", file, sha256Hex(*text)).flag()) {
    MyPrint("the game doesn't vouch for " + file);
    return {};
  }

  struct Running {
    std::set<std::string>& all;
    std::string name;
    // Also runs when an error is thrown; otherwise a failed module would go on counting as
    // running, and import would answer true.
    ~Running() { all.erase(name); }
  } now{running, *running.insert(module).first};
  const auto compile = [&, L = state->L] {
    Source source{*text, *limits};
    // The mode "t" takes source text only and refuses precompiled chunks.
    if (lua_load(L, readPiece, &source, ("=" + module).c_str(), "t")) throw Error(lua_tostring(L, -1));
    pushGlobals(L, module);
    // The first upvalue of a loaded chunk is _ENV, so its globals land in the table pushed for the
    // module.
    lua_setupvalue(L, -2, 1);
  };
  const Value value = callScript(*state, compile, true);
  // An error in the call leaves loaded as it was, so the next import tries again.
  return loaded[module] = value ? value : Value(true);
}

Ref<ScriptObject> ScriptRuntime::global(const std::string& name, std::string_view module) {
  const ScriptCall call(*state);
  lua_State* L = state->L;
  const StackMark mark(L);
  pushGlobals(L, module);
  lua_pushlstring(L, name.data(), name.size());
  lua_rawget(L, -2);
  // Only nil leads on to the shared globals. Any other value of the module hides them, even one
  // that is no table and so gives null.
  if (lua_isnil(L, -1)) {
    lua_pushglobaltable(L);
    lua_pushlstring(L, name.data(), name.size());
    lua_rawget(L, -2);
  }
  return lua_istable(L, -1) ? make<ScriptObject>(refAt(L, -1)) : nullptr;
}

}  // namespace kingdom
