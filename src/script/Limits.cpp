#include "script/Limits.h"

#include <algorithm>
#include <cstdlib>
#include <limits>
#include <lua.hpp>

#include "engine/Engine.h"

namespace kingdom {

namespace {
constexpr int stepsAtOnce = 100;
}  // namespace

lua_State* Limits::open() {
  lift();
  lua = lua_newstate(allocate, this);
  // Every call is looked at, too: a single one can take long.
  if (lua) lua_sethook(lua, look, LUA_MASKCOUNT | LUA_MASKCALL, stepsAtOnce);
  return lua;
}

void Limits::close(lua_State* state) {
  if (lua == state) lua = nullptr;
  lua_close(state);
}

void Limits::renew() {
  const auto& settings = engine().defaults;
  steps = settings.getIntegerForKey("script.steps", 20'000'000);
  const double seconds = std::clamp(settings.getDoubleForKey("script.seconds", 5), 0.0, 3600.0);
  end = std::chrono::steady_clock::now() + std::chrono::milliseconds(static_cast<int>(seconds * 1000));
  limit = static_cast<std::size_t>(settings.getIntegerForKey("script.memory", 32 << 20));
}

void Limits::lift() {
  steps = std::numeric_limits<std::int64_t>::max();
  end = std::chrono::steady_clock::time_point::max();
  limit = std::numeric_limits<std::size_t>::max();
}

void Limits::check() const {
  if (isUsedUp()) throw Error(tooLong);
}

void Limits::work(std::size_t count) {
  steps -= static_cast<std::int64_t>(count);
  if (steps <= 0) throw Error(tooLong);
}

void Limits::makeRoom(std::size_t bytes) {
  const auto fits = [&] { return used <= limit && bytes <= limit - used; };
  if (fits()) return;
  if (lua) lua_gc(lua, LUA_GCCOLLECT);
  if (!fits()) throw Error("not enough memory for scripts");
  check();  // a collection takes long, and the next one may be asked for at once
}

/// Lua takes all its memory here. When it is refused some, it collects its garbage and asks once more.
void* Limits::allocate(void* owner, void* block, std::size_t before, std::size_t size) {
  auto& limits = *static_cast<Limits*>(owner);
  if (!block) before = 0;
  if (size == 0) {
    std::free(block);
    limits.used -= before;
    return nullptr;
  }
  if (limits.strict && size > before) {
    const bool fits = size <= largestBlock && limits.used + (size - before) <= limits.limit;
    // What fills a large block may take long, too.
    if (!fits || limits.steps <= 0 || (size > 10'000 && limits.isUsedUp())) return nullptr;
  }
  void* moved = std::realloc(block, size);
  if (moved) limits.used = limits.used - before + size;
  limits.steps -= static_cast<std::int64_t>(size / 64);
  return moved;
}

/// Fails again at the next call or the next hundred steps, so a script cannot catch the error and carry on.
void Limits::look(lua_State* state, lua_Debug* event) {
  void* owner = nullptr;
  lua_getallocf(state, &owner);
  auto& limits = *static_cast<Limits*>(owner);
  if (event->event == LUA_HOOKCOUNT) limits.steps -= stepsAtOnce;
  if (limits.isUsedUp()) luaL_error(state, tooLong);
}

void Held::resize(std::size_t bytes) {
  if (bytes > size) limits->makeRoom(bytes - size);
  limits->used = limits->used - size + bytes;
  size = bytes;
}

}  // namespace kingdom
