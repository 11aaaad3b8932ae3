#include "script/Runtime.h"

#include <chrono>
#include <cstdlib>
#include <lua.hpp>

#include "CommonLib/externPlus.h"
#include "CommonLib/modules.h"
#include "CommonLib/print.h"
#include "engine/Engine.h"
#include "script/nodes.h"
#include "script/patterns.h"
#include "script/prelude.h"
#include "value/Digest.h"

namespace kingdom {

// Lua ends a failed function by a long jump, C++ by an exception, and neither may pass through the other's frames.
// So everything that needs C++ objects runs inside `bridged`, where the scripts' memory bound is lifted and no call
// that can fail in Lua is made.

struct ScriptState : std::enable_shared_from_this<ScriptState> {
  ScriptState();
  ~ScriptState() { lua_close(L); }

  lua_State* L = nullptr;
  std::size_t used = 0;
  std::size_t limit = 0;
  std::int64_t steps = 0;
  /// One step can be long, such as comparing two huge texts. This is the only place where the machine's own clock
  /// counts, and only for a call that would stop the game.
  std::chrono::steady_clock::time_point end;
  int depth = 0;         ///< calls from the layer into scripts that are running
  bool bounded = false;  ///< while the script itself runs
};

namespace {

constexpr int stepsAtOnce = 1000;
constexpr int deepest = 100;

ScriptState& stateOf(lua_State* L) { return **static_cast<ScriptState**>(lua_getextraspace(L)); }

void* allocate(void* owner, void* block, std::size_t before, std::size_t size) {
  auto& state = *static_cast<ScriptState*>(owner);
  if (!block) before = 0;
  if (size == 0) {
    std::free(block);
    state.used -= before;
    return nullptr;
  }
  if (size > before && state.bounded && state.used + (size - before) > state.limit) return nullptr;
  void* moved = std::realloc(block, size);
  if (moved) state.used = state.used - before + size;
  state.steps -= static_cast<std::int64_t>(size / 64);
  return moved;
}

void countSteps(lua_State* L, lua_Debug*) {
  auto& state = stateOf(L);
  state.steps -= stepsAtOnce;
  if (state.steps > 0 && std::chrono::steady_clock::now() < state.end) return;
  // From here on every step fails, so that a script cannot catch the error and carry on.
  lua_sethook(L, countSteps, LUA_MASKCOUNT, 1);
  luaL_error(L, "the script ran for too long");
}

template <class F>
int bridged(lua_State* L, F body) {
  auto& state = stateOf(L);
  const bool bounded = state.bounded;
  state.bounded = false;
  int results = -1;
  try {
    if (!lua_checkstack(L, 20)) throw Error("the script nests too deeply");
    results = body();
  } catch (const std::exception& error) {
    lua_pushstring(L, error.what());
  }
  state.bounded = bounded;
  return results < 0 ? lua_error(L) : results;
}

/// What crosses between a script and the layer is work, too, and takes memory that Lua does not see.
void charge(ScriptState& state, std::size_t work) {
  state.steps -= static_cast<std::int64_t>(work);
  if (state.steps <= 0 && state.depth > 0) throw Error("the script ran for too long");
}

Ref<Object>* heldAt(lua_State* L, int index) { return static_cast<Ref<Object>*>(lua_touserdata(L, index)); }

void push(lua_State* L, const Value& value, int depth = 0);

int callValue(lua_State* L);

void pushObject(lua_State* L, Ref<Object> object) {
  new (lua_newuserdatauv(L, sizeof(Ref<Object>), 0)) Ref<Object>(std::move(object));
  luaL_setmetatable(L, "object");
}

/// Leaves the stack as it was.
struct StackMark {
  lua_State* L;
  int top = lua_gettop(L);
  ~StackMark() { lua_settop(L, top); }
};

struct FunctionHolder : Object {
  explicit FunctionHolder(Value function) : function(std::move(function)) {}
  Value function;
};

void push(lua_State* L, const Value& value, int depth) {
  if (depth > deepest || !lua_checkstack(L, 10)) throw Error("a value for a script nests too deeply");
  charge(stateOf(L), 10);
  switch (value.kind()) {
    case Value::Kind::Nothing: return lua_pushnil(L);
    case Value::Kind::Flag: return lua_pushboolean(L, value.flag());
    case Value::Kind::Integer: return lua_pushinteger(L, value.integer());
    case Value::Kind::Number: return lua_pushnumber(L, value.number());
    case Value::Kind::Text: lua_pushlstring(L, value.textRef().data(), value.textRef().size()); return;
    case Value::Kind::Dictionary:
      lua_newtable(L);
      for (const auto& [key, entry] : value.entries()) {
        lua_pushlstring(L, key.data(), key.size());
        push(L, entry, depth + 1);
        lua_rawset(L, -3);
      }
      return;
    case Value::Kind::List: {
      lua_newtable(L);
      lua_Integer place = 0;
      for (const auto& item : value.items()) {
        push(L, item, depth + 1);
        lua_rawseti(L, -2, ++place);
      }
      return;
    }
    case Value::Kind::Object:
      if (const auto own = value.object<ScriptObject>(); own && own->table->state.lock().get() == &stateOf(L)) {
        lua_rawgeti(L, LUA_REGISTRYINDEX, own->table->id);
      } else {
        pushObject(L, value.object());
      }
      return;
    case Value::Kind::Function:
      pushObject(L, make<FunctionHolder>(value));
      lua_pushcclosure(L, callValue, 1);
      return;
  }
}

Value callTop(ScriptState& state, int arguments, bool wantsObject = false);

Ref<ScriptRef> refAt(lua_State* L, int index) {
  lua_pushvalue(L, index);
  return make<ScriptRef>(stateOf(L));
}

/// Reads what scripts hand over. A table with a metatable or a function in it is an object, any other is copied.
class Reader {
 public:
  explicit Reader(lua_State* L) : L(L) {}

  Value read(int index, int depth = 0) {
    if (depth > deepest || !lua_checkstack(L, 10)) throw Error("a script's table nests too deeply");
    charge(stateOf(L), 20);
    index = lua_absindex(L, index);
    switch (lua_type(L, index)) {
      case LUA_TBOOLEAN: return lua_toboolean(L, index) != 0;
      case LUA_TNUMBER:
        if (lua_isinteger(L, index)) return lua_tointeger(L, index);
        return lua_tonumber(L, index);
      case LUA_TSTRING: {
        std::size_t size = 0;
        const char* text = lua_tolstring(L, index, &size);
        charge(stateOf(L), size / 16);
        return std::string(text, size);
      }
      case LUA_TUSERDATA: return *heldAt(L, index);
      case LUA_TFUNCTION:
        return Value([function = refAt(L, index)](const Arguments& arguments) -> Value {
          const auto state = function->state.lock();
          if (!state) throw Error("the script has ended");
          const StackMark mark{state->L};
          lua_rawgeti(state->L, LUA_REGISTRYINDEX, function->id);
          for (const auto& argument : arguments) push(state->L, argument);
          return callTop(*state, static_cast<int>(arguments.size()));
        });
      case LUA_TTABLE: return readTable(index, depth);
      default: return {};
    }
  }

 private:
  bool isObject(int index) {
    if (lua_getmetatable(L, index)) {
      lua_pop(L, 1);
      return true;
    }
    for (lua_pushnil(L); lua_next(L, index); lua_pop(L, 1)) {
      if (!lua_isfunction(L, -1)) continue;
      lua_pop(L, 2);
      return true;
    }
    return false;
  }

  Value readTable(int index, int depth) {
    const void* table = lua_topointer(L, index);
    if (around.contains(table)) throw Error("a script's table holds itself");
    if (isObject(index)) return make<ScriptObject>(refAt(L, index));
    around.insert(table);
    std::size_t count = 0;
    for (lua_pushnil(L); lua_next(L, index); lua_pop(L, 1)) ++count;
    const std::size_t length = lua_rawlen(L, index);
    Value made = length > 0 && length == count ? Value::list() : Value::dictionary();
    if (made.isList()) {
      for (std::size_t place = 1; place <= length; ++place) {
        lua_rawgeti(L, index, static_cast<lua_Integer>(place));
        made.add(read(-1, depth + 1));
        lua_pop(L, 1);
      }
    } else {
      for (lua_pushnil(L); lua_next(L, index); lua_pop(L, 1)) made.set(read(-2).text(), read(-1, depth + 1));
    }
    around.erase(table);
    return made;
  }

  lua_State* L;
  std::set<const void*> around;  ///< the tables that hold the one being read
};

Arguments argumentsFrom(lua_State* L, int first) {
  Value::List values;
  for (int i = first; i <= lua_gettop(L); ++i) values.push_back(Reader(L).read(i));
  return Arguments(std::move(values));
}

int callValue(lua_State* L) {
  return bridged(L, [L] {
    charge(stateOf(L), 100);
    const auto holder = std::static_pointer_cast<FunctionHolder>(*heldAt(L, lua_upvalueindex(1)));
    push(L, holder->function.invoke(argumentsFrom(L, 1)));
    return 1;
  });
}

/// Calls the function below the arguments on top of the stack, within the bounds of one call.
Value callTop(ScriptState& kept, int arguments, bool wantsObject) {
  const auto state = kept.shared_from_this();
  lua_State* L = state->L;
  const int base = lua_gettop(L) - arguments - 1;
  if (state->depth == 0) {
    const auto& settings = engine().defaults;
    state->steps = settings.getIntegerForKey("script.steps", 20'000'000);
    state->end =
        std::chrono::steady_clock::now() + std::chrono::seconds(settings.getIntegerForKey("script.seconds", 5));
    state->limit = state->used + static_cast<std::size_t>(settings.getIntegerForKey("script.memory", 32 << 20));
    lua_sethook(L, countSteps, LUA_MASKCOUNT, stepsAtOnce);
  }
  struct Running {
    int& depth;
    ~Running() { --depth; }
  } running{++state->depth};
  const StackMark mark{L, base};
  const bool bounded = std::exchange(state->bounded, true);
  const int failed = lua_pcall(L, arguments, 1, 0);
  state->bounded = bounded;
  if (failed) {
    const char* message = lua_tostring(L, -1);
    const std::string text = message ? message : "a script failed";
    lua_settop(L, base);
    if (state->depth == 1) lua_gc(L, LUA_GCCOLLECT);
    throw Error(text);
  }
  return wantsObject && lua_istable(L, -1) ? Value(make<ScriptObject>(refAt(L, -1))) : Reader(L).read(-1);
}

int readField(lua_State* L) {
  lua_gettable(L, 1);
  return 1;
}

ScriptFields* fieldsOf(lua_State* L, int index) { return dynamic_cast<ScriptFields*>(heldAt(L, index)->get()); }

/// The table with the fields of a node of these scripts, if it has one.
bool pushFields(lua_State* L, int index) {
  const auto* node = fieldsOf(L, index);
  if (!node || !node->fields || node->fields->table->state.lock().get() != &stateOf(L)) return false;
  lua_rawgeti(L, LUA_REGISTRYINDEX, node->fields->table->id);
  return true;
}

int indexObject(lua_State* L) {
  if (pushFields(L, 1)) {
    lua_pushvalue(L, 2);
    lua_gettable(L, -2);
    if (!lua_isnil(L, -1)) return 1;
  }
  lua_pushvalue(L, 2);
  lua_rawget(L, lua_upvalueindex(1));
  return 1;
}

int writeObject(lua_State* L) {
  if (!pushFields(L, 1)) return luaL_error(L, "an object of the game takes no fields");
  lua_pushvalue(L, 2);
  lua_pushvalue(L, 3);
  lua_rawset(L, -3);
  return 0;
}

int sameObject(lua_State* L) {
  const bool both = lua_isuserdata(L, 1) && lua_isuserdata(L, 2);
  lua_pushboolean(L, both && *heldAt(L, 1) == *heldAt(L, 2));
  return 1;
}

int dropObject(lua_State* L) {
  std::destroy_at(heldAt(L, 1));
  return 0;
}

/// A method of every object: object:name(arguments).
void defineMethod(lua_State* L, const std::string& name, std::function<Value(Object&, const Arguments&)> method) {
  push(L, Value([method = std::move(method), name](const Arguments& all) -> Value {
         const auto self = all[0].object();
         if (!self) throw Error("\"" + name + "\" needs its object: write object:" + name + "(...)");
         return method(*self, Arguments(Value::List(all.begin() + 1, all.end())));
       }));
  lua_setfield(L, -2, name.c_str());
}

Arguments after(const Arguments& all, std::size_t count) {
  return Arguments(Value::List(all.begin() + static_cast<std::ptrdiff_t>(std::min(count, all.size())), all.end()));
}

void defineObjects(lua_State* L) {
  luaL_newmetatable(L, "object");
  // First of all: only objects that are made after it are given back.
  lua_pushcfunction(L, dropObject);
  lua_setfield(L, -2, "__gc");
  lua_newtable(L);
  defineMethod(L, "call", [](Object& self, const Arguments& a) { return self.call(a[0].text(), after(a, 1)); });
  defineMethod(L, "comFunc", [](Object& self, const Arguments& a) { return self.comFunc(a[0].text(), a[1]); });
  defineMethod(L, "getProperty", [](Object& self, const Arguments& a) { return self.getProperty(a[0].text()); });
  defineMethod(L, "setProperty", [](Object& self, const Arguments& a) -> Value {
    self.setProperty(a[0].text(), a[1]);
    return {};
  });
  for (const auto& [name, operation] : nodeOperations()) {
    defineMethod(L, name, [&operation = operation](Object& self, const Arguments& a) {
      auto* node = dynamic_cast<Node*>(&self);
      if (!node) throw Error("a " + std::string(self.kind()) + " is no node");
      return operation(*node, a);
    });
  }
  lua_pushcclosure(L, indexObject, 1);
  lua_setfield(L, -2, "__index");
  lua_pushcfunction(L, writeObject);
  lua_setfield(L, -2, "__newindex");
  lua_pushcfunction(L, sameObject);
  lua_setfield(L, -2, "__eq");
  lua_pushliteral(L, "object");
  lua_setfield(L, -2, "__metatable");
  lua_pop(L, 1);
}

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
    const Value name = Reader(L).read(2);
    if (name.textRef() == "LUA_DEBUG") {
      push(L, LUA_DEBUG);
      return 1;
    }
    push(L, name.isText() && theHost().provides(name.textRef()) ? Value(refTo(host(name.textRef()))) : Value());
    return 1;
  });
}

int adopt(lua_State* L) {
  return bridged(L, [L] {
    auto* node = lua_isuserdata(L, 1) ? fieldsOf(L, 1) : nullptr;
    if (!node) throw Error("a class extends create(\"Node\") or create(\"PopupBaseView\")");
    node->fields = make<ScriptObject>(refAt(L, 2));
    return 0;
  });
}

/// search(text, pattern, from, except, plain): where the match begins and ends, and its captures.
int search(lua_State* L) {
  std::size_t size = 0;
  std::size_t patternSize = 0;
  const char* text = luaL_checklstring(L, 1, &size);
  const char* pattern = luaL_checklstring(L, 2, &patternSize);
  const lua_Integer length = static_cast<lua_Integer>(size);
  lua_Integer from = luaL_optinteger(L, 3, 1);
  if (from < 0) from += length + 1;
  from = std::max<lua_Integer>(from, 1);
  const lua_Integer except = luaL_optinteger(L, 4, -1);
  const bool plain = lua_toboolean(L, 5);
  return bridged(L, [&] {
    PatternSearch found({text, size}, {pattern, patternSize}, stateOf(L).steps);
    const auto first = static_cast<std::size_t>(from - 1);
    if (from > length + 1 || !(plain ? found.findPlain(first) : found.find(first, static_cast<std::size_t>(except)))) {
      lua_pushnil(L);
      return 1;
    }
    if (!lua_checkstack(L, static_cast<int>(found.captures.size()) + 10)) throw Error("too many captures");
    lua_pushinteger(L, static_cast<lua_Integer>(found.begin) + 1);
    lua_pushinteger(L, static_cast<lua_Integer>(found.end));
    for (const auto& capture : found.captures) {
      if (capture.size == PatternSearch::open) throw Error("unfinished capture");
      if (capture.size == PatternSearch::position) {
        lua_pushinteger(L, static_cast<lua_Integer>(capture.begin) + 1);
      } else {
        lua_pushlstring(L, text + capture.begin, capture.size);
      }
    }
    return static_cast<int>(found.captures.size()) + 2;
  });
}

/// Classes of which each event brings its own under the same name.
constexpr std::string_view ownClasses[]{"ActivityView", "ActivityAdCellPlus", "ActivityListCellSpritePlus",
                                        "loadingui"};

/// Writes a global of a module. A folder keeps its own classes beside those of the others.
int writeGlobal(lua_State* L) {
  const char* name = lua_type(L, 2) == LUA_TSTRING ? lua_tostring(L, 2) : "";
  lua_pushglobaltable(L);
  lua_pushvalue(L, 2);
  lua_pushvalue(L, 3);
  lua_rawset(L, -3);
  if (std::find(std::begin(ownClasses), std::end(ownClasses), name) == std::end(ownClasses)) return 0;
  lua_settop(L, 3);
  lua_rawset(L, 1);
  return 0;
}

/// The globals as the modules of a folder see them.
void pushFolder(lua_State* L, std::string_view module) {
  const std::string folder = "folder " + std::string(module.substr(0, module.rfind('.') + 1));
  if (lua_getfield(L, LUA_REGISTRYINDEX, folder.c_str()) == LUA_TTABLE) return;
  lua_pop(L, 1);
  lua_newtable(L);
  lua_newtable(L);
  lua_pushglobaltable(L);
  lua_setfield(L, -2, "__index");
  lua_pushcfunction(L, writeGlobal);
  lua_setfield(L, -2, "__newindex");
  lua_pushliteral(L, "globals");
  lua_setfield(L, -2, "__metatable");
  lua_setmetatable(L, -2);
  lua_pushvalue(L, -1);
  lua_setfield(L, LUA_REGISTRYINDEX, folder.c_str());
}

void openLibraries(lua_State* L) {
  luaL_requiref(L, LUA_GNAME, luaopen_base, 1);
  luaL_requiref(L, LUA_TABLIBNAME, luaopen_table, 1);
  luaL_requiref(L, LUA_STRLIBNAME, luaopen_string, 1);
  luaL_requiref(L, LUA_MATHLIBNAME, luaopen_math, 1);
  luaL_requiref(L, LUA_UTF8LIBNAME, luaopen_utf8, 1);
  lua_settop(L, 0);
  for (const char* name : {"load", "loadfile", "dofile", "collectgarbage"}) {
    lua_pushnil(L);
    lua_setglobal(L, name);
  }
  for (const auto& [library, name] : {std::pair{"string", "dump"}, std::pair{"table", "move"}}) {
    lua_getglobal(L, library);
    lua_pushnil(L);
    lua_setfield(L, -2, name);
    lua_pop(L, 1);
  }
}

}  // namespace

ScriptState::ScriptState() {
  L = lua_newstate(allocate, this);
  if (!L) throw Error("there is no memory for scripts");
  *static_cast<ScriptState**>(lua_getextraspace(L)) = this;
  // Closed screens are given back soon: whenever the scripts' memory has grown by a fifth. Without that pause a small
  // heap would be collected anew at every allocation.
  lua_gc(L, LUA_GCINC, 120, 400, 0);
  openLibraries(L);
  defineObjects(L);
  defineGlobal(L, "print", printAll);
  defineGlobal(L, "MyPrint", printAll);
  defineGlobal(L, "Dprint", [](const Arguments& a) { return LUA_DEBUG == 1 ? printAll(a) : Value(); });
  defineGlobal(L, "print_dump", [](const Value& data) { print_dump(data); });
  defineGlobal(L, "getLang", [](const Arguments& a) -> Value {
    return langText(a[0], {a.begin() + (a.size() > 0), a.end()});
  });
  defineGlobal(L, "create", [](const Arguments& a) -> Value { return createForScript(a[0].text(), after(a, 1)); });
  defineGlobal(L, "xImport", [](const Value& module) {
    const auto value = ScriptRuntime::getInstance().import(module.text());
    if (!value) throw Error("there is no module \"" + module.text() + "\"");
    return *value;
  });
  defineGlobal(L, "luaRegisterHandler", [](const Value& function) -> Value { return luaRegisterHandler(function); });
  lua_register(L, "__FILE__", callerFile);
  lua_register(L, "__LINE__", callerLine);
  const int failed = luaL_loadbufferx(L, prelude.data(), prelude.size(), "=prelude", "t");
  lua_pushcfunction(L, adopt);
  lua_pushcfunction(L, search);
  if (failed || lua_pcall(L, 2, 0, 0)) throw Error("the scripts' own helpers fail");
  lua_pushglobaltable(L);
  lua_newtable(L);
  lua_pushcfunction(L, findGlobal);
  lua_setfield(L, -2, "__index");
  lua_pushliteral(L, "globals");
  lua_setfield(L, -2, "__metatable");
  lua_setmetatable(L, -2);
  lua_settop(L, 0);
}

ScriptRef::ScriptRef(ScriptState& owner) : state(owner.weak_from_this()), id(luaL_ref(owner.L, LUA_REGISTRYINDEX)) {}

ScriptRef::~ScriptRef() {
  if (const auto owner = state.lock()) luaL_unref(owner->L, LUA_REGISTRYINDEX, id);
}

Value ScriptObject::getProperty(std::string_view name) const {
  const auto state = table->state.lock();
  if (!state) return {};
  // Read by a function of the script, since looking into its classes may run it.
  lua_pushcfunction(state->L, readField);
  lua_rawgeti(state->L, LUA_REGISTRYINDEX, table->id);
  lua_pushlstring(state->L, name.data(), name.size());
  return callTop(*state, 2, true);
}

bool ScriptObject::defines(std::string_view method) const { return getProperty(method).isFunction(); }

Value ScriptObject::call(std::string_view operation, const Arguments& arguments) {
  const Value method = getProperty(operation);
  if (!method.isFunction()) throw Error("a script defines no \"" + std::string(operation) + "\"");
  Value::List all{refTo(*this)};
  all.insert(all.end(), arguments.begin(), arguments.end());
  return method.invoke(Arguments(std::move(all)));
}

std::string scriptFile(std::string_view module) {
  std::string file;
  for (const auto& part : CCCommonUtilsForLua::splitString(module, ".")) {
    if (part.empty()) continue;
    if (!isPlainName(part)) return {};
    file += (file.empty() ? "" : "/") + part;
  }
  return file.empty() ? file : file + ".lua";
}

ScriptRuntime::ScriptRuntime() : state(std::make_shared<ScriptState>()) {}

bool ScriptRuntime::isRunning() const { return state->depth > 0; }

bool ScriptRuntime::isLoaded(std::string_view module) const {
  return isModuleLoaded(module) || loaded.find(module) != loaded.end();
}

std::optional<Value> ScriptRuntime::import(const std::string& module) {
  if (isModuleLoaded(module) || running.contains(module)) return Value(true);
  if (const auto known = loaded.find(module); known != loaded.end() && LUA_DEBUG != 1) return known->second;
  const std::string file = scriptFile(module);
  if (file.empty()) return {};
  const auto& files = engine().files;
  const auto text = files.read(files.getWritablePath() + "lua/" + file);
  if (!text || !host("ScriptFiles").call("isVouchedFor", file, sha256Hex(*text)).flag()) return {};

  lua_State* L = state->L;
  if (luaL_loadbufferx(L, text->data(), text->size(), ("=" + module).c_str(), "t")) {
    const std::string message = lua_tostring(L, -1);
    lua_pop(L, 1);
    throw Error(message);
  }
  pushFolder(L, module);
  lua_setupvalue(L, -2, 1);
  struct Running {
    std::set<std::string>& all;
    std::string name;
    ~Running() { all.erase(name); }
  } now{running, *running.insert(module).first};
  const Value value = callTop(*state, 0, true);
  return loaded[module] = value ? value : Value(true);
}

Ref<ScriptObject> ScriptRuntime::global(const std::string& name, std::string_view module) {
  lua_State* L = state->L;
  const StackMark mark{L};
  pushFolder(L, module);
  lua_pushlstring(L, name.data(), name.size());
  lua_rawget(L, -2);
  if (lua_isnil(L, -1)) {
    lua_pushglobaltable(L);
    lua_pushlstring(L, name.data(), name.size());
    lua_rawget(L, -2);
  }
  return lua_istable(L, -1) ? make<ScriptObject>(refAt(L, -1)) : nullptr;
}

}  // namespace kingdom
