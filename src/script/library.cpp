/*
 * Builds the world of globals in which modules run. openLibrary opens chosen parts of Lua's
 * library, removes some functions, adds those written in C++ and then runs the prelude, which
 * returns a function that makes a set of globals. That function is kept in Lua's registry;
 * pushGlobals calls it once for each folder and keeps the result there too. So openLibrary has to
 * come first on a Lua state.
 */
#include "script/library.h"

#include "CommonLib/externPlus.h"
#include "CommonLib/print.h"
#include "engine/Engine.h"
#include "script/helpers.h"
#include "script/nodes.h"
#include "script/objects.h"
#include "script/patterns.h"
#include "script/values.h"

namespace kingdom {

namespace {

// A registry key. Those of the folders start with "globals of ", so none can collide with it.
constexpr char makeGlobals[] = "make globals";

void defineGlobal(lua_State* L, const char* name, Value function) {
  push(L, function);
  lua_setglobal(L, name);
}

Value printAll(const Arguments& arguments) {
  std::string line;
  for (const auto& argument : arguments) line += (line.empty() ? "" : "\t") + printed(argument);
  MyPrint(line);
  return {};
}

/// The module and the line from which a script asks.
int callerFile(lua_State* L) {
  lua_Debug caller;
  // Level 0 is this function itself, level 1 whoever called it. Without a caller the answer is an
  // empty text.
  lua_pushstring(L, lua_getstack(L, 1, &caller) && lua_getinfo(L, "S", &caller) ? caller.source : "");
  return 1;
}

int callerLine(lua_State* L) {
  lua_Debug caller;
  lua_pushinteger(L, lua_getstack(L, 1, &caller) && lua_getinfo(L, "l", &caller) ? caller.currentline : 0);
  return 1;
}

/// A global name that no script has defined is the debug flag or an object of the game, if the game binds one.
int findGlobal(lua_State* L) {
  return bridged(L, [L] {
    // The name is the second argument, where Lua hands an __index function its key.
    const Value name = Reader(L).read(2);
    if (name.textRef() == "LUA_DEBUG") {
      push(L, LUA_DEBUG);
      return 1;
    }
    push(L, name.isText() && theHost().provides(name.textRef()) ? Value(refTo(host(name.textRef()))) : Value());
    return 1;
  });
}

/// search(text, pattern, from, except, plain): where the match begins and ends, and its captures. One that the pattern
/// leaves open is false. A false "plain" still takes a pattern without magic characters as it stands.
int search(lua_State* L) {
  std::size_t size = 0;
  std::size_t patternSize = 0;
  // These checks leave by Lua's own error jump on a wrong type, so they come before any C++ object
  // that needs its destructor.
  const char* text = luaL_checklstring(L, 1, &size);
  const char* pattern = luaL_checklstring(L, 2, &patternSize);
  const lua_Integer length = static_cast<lua_Integer>(size);
  lua_Integer from = luaL_optinteger(L, 3, 1);
  // A negative start counts from the end: in a text of 5, -2 becomes 4. What is still below 1,
  // such as -9, becomes 1.
  if (from < 0) from += length + 1;
  from = std::max<lua_Integer>(from, 1);
  const lua_Integer except = luaL_optinteger(L, 4, -1);
  // Any boolean here, even false, allows the shortcut to a plain search; without one the pattern
  // is always run as a pattern.
  const bool isFind = lua_isboolean(L, 5);
  bool plain = lua_toboolean(L, 5);
  return bridged(L, [&] {
    const std::string_view wanted(pattern, patternSize);
    if (isFind && wanted.find_first_of("^$*+?.([%-") == std::string_view::npos) plain = true;
    Limits& limits = *stateOf(L).limits;
    PatternSearch found({text, size}, wanted, limits);
    const auto first = static_cast<std::size_t>(from - 1);
    // A start one past the end is allowed, since an empty match can stand there: in a text of 5, 6
    // is searched and 7 gives nil.
    if (from > length + 1 || !(plain ? found.findPlain(first) : found.find(first, static_cast<std::size_t>(except)))) {
      lua_pushnil(L);
      return 1;
    }
    if (!lua_checkstack(L, static_cast<int>(found.captures.size()) + 10)) throw Error("too many captures");
    // The search counts from 0 and its end is exclusive, while Lua counts from 1 and includes the
    // end: 2 and 5 become 3 and 5.
    lua_pushinteger(L, static_cast<lua_Integer>(found.begin) + 1);
    lua_pushinteger(L, static_cast<lua_Integer>(found.end));
    for (const auto& capture : found.captures) {
      if (capture.size == PatternSearch::open) {
        lua_pushboolean(L, false);
      } else if (capture.size == PatternSearch::position) {
        lua_pushinteger(L, static_cast<lua_Integer>(capture.begin) + 1);
      } else {
        // The limits are asked before Lua copies the capture.
        limits.makeRoom(capture.size);
        lua_pushlstring(L, text + capture.begin, capture.size);
      }
    }
    return static_cast<int>(found.captures.size()) + 2;
  });
}

void openLuasOwn(lua_State* L) {
  luaL_requiref(L, LUA_GNAME, luaopen_base, 1);
  luaL_requiref(L, LUA_TABLIBNAME, luaopen_table, 1);
  luaL_requiref(L, LUA_STRLIBNAME, luaopen_string, 1);
  luaL_requiref(L, LUA_MATHLIBNAME, luaopen_math, 1);
  luaL_requiref(L, LUA_UTF8LIBNAME, luaopen_utf8, 1);
  // Each luaL_requiref leaves its library on the stack. This clears the whole stack, so the caller
  // may keep nothing on it.
  lua_settop(L, 0);
  // The first three would compile or read code past the import, and the last would steer the
  // garbage collector.
  for (const char* name : {"load", "loadfile", "dofile", "collectgarbage"}) {
    lua_pushnil(L);
    lua_setglobal(L, name);
  }
  // string.dump gives out bytecode, and table.move loops in C over a range that the caller picks,
  // where no Lua steps are counted.
  for (const auto& [library, name] : {std::pair{"string", "dump"}, std::pair{"table", "move"}}) {
    lua_getglobal(L, library);
    lua_pushnil(L);
    lua_setfield(L, -2, name);
    lua_pop(L, 1);
  }
}

}  // namespace

void openLibrary(lua_State* L) {
  openLuasOwn(L);
  defineObjects(L);
  // Takes the place of Lua's own print, so it must come after openLuasOwn.
  defineGlobal(L, "print", printAll);
  defineGlobal(L, "MyPrint", printAll);
  defineGlobal(L, "Dprint", [](const Arguments& a) { return LUA_DEBUG == 1 ? printAll(a) : Value(); });
  defineGlobal(L, "print_dump", [](const Value& data) { print_dump(data); });
  defineGlobal(L, "getLang", [](const Arguments& a) -> Value {
    // Skips the key, but only if there is one: a call without arguments must not step past the
    // end.
    return langText(a[0], {a.begin() + (a.size() > 0), a.end()});
  });
  defineGlobal(L, "create", [](const Arguments& a) -> Value { return createForScript(a[0].text(), after(a, 1)); });
  defineGlobal(L, "xImport", [](const Value& module) {
    const auto value = ScriptRuntime::getInstance().import(module.text());
    if (!value) throw Error("there is no module \"" + module.text() + "\"");
    return *value;
  });
  defineGlobal(L, "luaRegisterHandler", [&state = stateOf(L)](const Value& function) -> Value {
    if (!function.isFunction()) return 0;  // nothing else would count as the scripts' memory
    // The number is noted in the state as well as returned to the script.
    return state.handlers.emplace_back(luaRegisterHandler(function));
  });
  defineHelpers(L);
  lua_register(L, "__FILE__", callerFile);
  lua_register(L, "__LINE__", callerLine);

  // The stack is built for one call: the prelude, then its five arguments, of which the compiled
  // helpers are the last. A failed load also leaves one value, its message, so the check can wait
  // until all are there. Mode "t" refuses bytecode.
  int failed = luaL_loadbufferx(L, prelude.data(), prelude.size(), "=prelude", "t");
  lua_pushcfunction(L, adopt);
  lua_pushcfunction(L, search);
  lua_pushcfunction(L, findGlobal);
  lua_pushinteger(L, engine().random.integer(0, 1 << 30));
  failed += luaL_loadbufferx(L, tableHelpers.data(), tableHelpers.size(), "=helpers", "t");
  if (failed || lua_pcall(L, 5, 1, 0)) throw Error("the scripts' own helpers fail");
  lua_setfield(L, LUA_REGISTRYINDEX, makeGlobals);
}

void pushGlobals(lua_State* L, std::string_view module) {
  // "events.spring.Main" gives "events.spring". Without a dot, rfind finds nothing and the whole
  // name is taken.
  const std::string folder = "globals of " + std::string(module.substr(0, module.rfind('.')));
  if (lua_getfield(L, LUA_REGISTRYINDEX, folder.c_str()) == LUA_TTABLE) return;
  lua_pop(L, 1);
  lua_getfield(L, LUA_REGISTRYINDEX, makeGlobals);
  if (lua_pcall(L, 0, 1, 0)) throw Error(lua_tostring(L, -1));
  // lua_setfield takes one copy off the stack; the other stays for the caller, as in the early
  // return above.
  lua_pushvalue(L, -1);
  lua_setfield(L, LUA_REGISTRYINDEX, folder.c_str());
}

}  // namespace kingdom
