/*
 * Converts values between C++ and Lua in both directions and calls script functions. `push` builds
 * a Lua value from a `Value` and `Reader` turns one back; both recurse through tables under one
 * depth limit and charge the state's `Limits` on the way. Functions and objects cross as
 * references: one from C++ is held by a userdata, one from Lua by a `ScriptRef` in the registry.
 * `callScript` joins the two ways, with pushed arguments going in and a read result coming out.
 */
#include "script/values.h"

#include "script/objects.h"

namespace kingdom {

namespace {

constexpr int deepest = 100;

struct FunctionHolder : Object {
  explicit FunctionHolder(Value function) : function(std::move(function)) {}
  Value function;
};

// Upvalue 1 must be the `FunctionHolder` that `push` put there, as the cast is not checked. What
// the function throws becomes a Lua error in `bridged`; a result of nothing still counts as one,
// nil.
int callValue(lua_State* L) {
  return bridged(L, [L] {
    stateOf(L).limits->work(100);
    const auto holder = std::static_pointer_cast<FunctionHolder>(heldAt(L, lua_upvalueindex(1)));
    if (!holder) throw Error("the function has ended");
    Reader reader(L);
    push(L, holder->function.invoke(reader.arguments()));
    return 1;
  });
}

}  // namespace

void push(lua_State* L, const Value& value, int depth) {
  if (depth > deepest || !lua_checkstack(L, 10)) throw Error("a value for a script nests too deeply");
  Limits& limits = *stateOf(L).limits;
  limits.work(10);
  limits.makeRoom(0);
  switch (value.kind()) {
    case Value::Kind::Nothing: return lua_pushnil(L);
    case Value::Kind::Flag: return lua_pushboolean(L, value.flag());
    case Value::Kind::Integer: return lua_pushinteger(L, value.integer());
    case Value::Kind::Number: return lua_pushnumber(L, value.number());
    case Value::Kind::Text: {
      const std::string& text = value.textRef();
      if (text.size() > Limits::largestBlock) throw Error("a text for a script is too long");
      limits.makeRoom(text.size());
      lua_pushlstring(L, text.data(), text.size());
      return;
    }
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
      // A script's own table goes back as the very same table, but only into the state it came
      // from: `id` means nothing in another state's registry.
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

Value Reader::read(int index, int depth) {
  if (depth > deepest || !lua_checkstack(L, 10)) throw Error("a script's table nests too deeply");
  count(20);
  copies.grow(2 * sizeof(Value));
  // Nested reads push keys and entries, after which a relative index such as -1 would mean another
  // value.
  index = lua_absindex(L, index);
  switch (lua_type(L, index)) {
    case LUA_TBOOLEAN: return lua_toboolean(L, index) != 0;
    case LUA_TNUMBER:
      if (lua_isinteger(L, index)) return lua_tointeger(L, index);
      return lua_tonumber(L, index);
    case LUA_TSTRING: {
      std::size_t size = 0;
      const char* text = lua_tolstring(L, index, &size);
      count(size / 16);
      copies.grow(size);
      return std::string(text, size);
    }
    case LUA_TUSERDATA: return heldAt(L, index);
    case LUA_TFUNCTION:
      // The lambda keeps the registry entry but not `L`, which may belong to a coroutine that is
      // gone by the time of the call.
      return Value([function = refAt(L, index)](const Arguments& arguments) -> Value {
        const auto state = function->state.lock();
        if (!state) throw Error("the script has ended");
        return callScript(*state, [&] {
          lua_rawgeti(state->L, LUA_REGISTRYINDEX, function->id);
          for (const auto& argument : arguments) push(state->L, argument);
        });
      });
    case LUA_TTABLE: return readTable(index, depth);
    default: return {};
  }
}

Arguments Reader::arguments(int first) {
  Value::List values;
  for (int i = first; i <= lua_gettop(L); ++i) values.push_back(read(i));
  return Arguments(std::move(values));
}

Arguments after(const Arguments& all, std::size_t count) {
  return Arguments(Value::List(all.begin() + static_cast<std::ptrdiff_t>(std::min(count, all.size())), all.end()));
}

bool Reader::isObject(int index) {
  if (lua_getmetatable(L, index)) {
    lua_pop(L, 1);
    return true;
  }
  for (lua_pushnil(L); lua_next(L, index); lua_pop(L, 1)) {
    count(1);
    if (!lua_isfunction(L, -1)) continue;
    lua_pop(L, 2);
    return true;
  }
  return false;
}

Value Reader::readTable(int index, int depth) {
  const void* table = lua_topointer(L, index);
  // `around` holds only the tables on the way down to this one, so a table that occurs twice side
  // by side is copied twice.
  if (around.contains(table)) throw Error("a script's table holds itself");
  stateOf(L).limits->check();  // looking for entries where many have been takes long
  if (isObject(index)) return make<ScriptObject>(refAt(L, index));
  around.insert(table);
  std::size_t entries = 0;
  for (lua_pushnil(L); lua_next(L, index); lua_pop(L, 1)) ++entries;
  // {7, 8} has length 2 and 2 entries, so it becomes a list; {7, 8, x = 9} has 3 entries and
  // becomes a dictionary, as does an empty table.
  const std::size_t length = lua_rawlen(L, index);
  Value made = length > 0 && length == entries ? Value::list() : Value::dictionary();
  if (made.isList()) {
    for (std::size_t place = 1; place <= length; ++place) {
      lua_rawgeti(L, index, static_cast<lua_Integer>(place));
      made.add(read(-1, depth + 1));
      lua_pop(L, 1);
    }
  } else {
    // The key goes through `read` because `lua_tolstring` would turn a number key into a string in
    // place, which confuses `lua_next`.
    for (lua_pushnil(L); lua_next(L, index); lua_pop(L, 1)) made.set(read(-2).text(), read(-1, depth + 1));
  }
  around.erase(table);
  return made;
}

Value callScript(ScriptState& kept, const std::function<void()>& prepare, bool wantsObject) {
  // Declared first and so destroyed last: `call` and `mark` still use the state when they end,
  // even if its other owners have let go.
  const auto state = kept.shared_from_this();
  lua_State* L = state->L;
  Limits& limits = *state->limits;
  const ScriptCall call(*state);
  const StackMark mark(L);
  try {
    if (!lua_checkstack(L, 20)) throw Error("scripts nest too deeply");
    prepare();
    const bool strict = std::exchange(limits.strict, true);
    // With 3 values on the stack before, a function and two arguments raise the top to 6, and 6 -
    // 3 - 1 = 2 arguments.
    const int failed = lua_pcall(L, lua_gettop(L) - mark.top - 1, 1, 0);
    limits.strict = strict;
    if (failed) {
      // Who has no time left is refused memory, too.
      if (failed == LUA_ERRMEM && limits.isUsedUp()) throw Error(Limits::tooLong);
      const char* message = lua_tostring(L, -1);
      throw Error(message ? message : "a script failed");
    }
    return wantsObject && lua_istable(L, -1) ? Value(make<ScriptObject>(refAt(L, -1))) : Reader(L).read(-1);
  } catch (...) {
    // Only the outermost call tidies up, as calls further out would still be using the state. The
    // stack is cut back first so that the collector can free what the failed call left there; a
    // restart follows only if that was not enough.
    if (state->depth == 1 && limits.isNearlyFull()) {
      lua_settop(L, mark.top);
      lua_gc(L, LUA_GCCOLLECT);
      if (limits.isNearlyFull() && ScriptRuntime::exists()) ScriptRuntime::getInstance().restart();
    }
    throw;
  }
}

Ref<ScriptRef> refAt(lua_State* L, int index) {
  // The copy is for `luaL_ref` in the constructor, which pops it, so the value itself stays in its
  // place.
  lua_pushvalue(L, index);
  return make<ScriptRef>(stateOf(L));
}

/// A reference usually stands in a function or object of C++ that takes some memory, too.
ScriptRef::ScriptRef(ScriptState& owner)
    : state(owner.weak_from_this()), held(owner.limits, 300), id(luaL_ref(owner.L, LUA_REGISTRYINDEX)) {}

ScriptRef::~ScriptRef() {
  if (const auto owner = state.lock()) luaL_unref(owner->L, LUA_REGISTRYINDEX, id);
}

}  // namespace kingdom
