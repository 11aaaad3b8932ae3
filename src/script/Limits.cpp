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
  constexpr std::int64_t callsInFrame = 10;
  const auto& settings = engine().defaults;
  most = std::clamp<std::int64_t>(settings.getIntegerForKey("script.steps", 20'000'000), 0, 1LL << 50);
  const double seconds = std::clamp(settings.getDoubleForKey("script.seconds", 5), 0.0, 3600.0);
  time = std::chrono::milliseconds(static_cast<int>(seconds * 1000));
  const double now = engine().elapsed();
  if (std::exchange(frame, now) != now) {
    steps = callsInFrame * most;
    spent = {};
  }
  lastStep = std::max<std::int64_t>(steps - most, 0);
  begin = std::chrono::steady_clock::now();
  end = begin + time - spent;
  limit = static_cast<std::size_t>(settings.getIntegerForKey("script.memory", 32 << 20));
}

void Limits::rest() { spent += std::chrono::steady_clock::now() - begin; }

bool Limits::hasTurn() const { return frame != engine().elapsed() || (steps >= most / 2 && spent <= time / 2); }

void Limits::lift() {
  lastStep = std::numeric_limits<std::int64_t>::min();
  end = std::chrono::steady_clock::time_point::max();
  limit = std::numeric_limits<std::size_t>::max();
}

void Limits::check() const {
  if (isUsedUp()) throw Error(tooLong);
}

void Limits::work(std::size_t count) {
  steps -= static_cast<std::int64_t>(count);
  if (steps <= lastStep) throw Error(tooLong);
}

void Limits::makeRoom(std::size_t bytes) {
  if (fits(bytes)) return;
  check();  // a collection takes long, and the next one may be asked for at once
  forgetEnded();
  if (!fits(bytes) && lua) {
    lua_gc(lua, LUA_GCCOLLECT);
    forgetEnded();
  }
  if (!fits(bytes)) throw Error("not enough memory for scripts");
}

bool Limits::isNearlyFull() {
  const std::size_t most = limit / 4 * 3;
  if (used > most) forgetEnded();
  return used > most;
}

void Limits::weigh(const Ref<Object>& object, std::size_t bytes) {
  if (weights.size() > mostWeights) {
    forgetEnded();
    mostWeights = 2 * weights.size() + 500;
  }
  const auto known = weights.find(object);
  const std::size_t before = known == weights.end() ? 0 : known->second;
  if (bytes > before) makeRoom(bytes - before);
  weights[object] = bytes;
  used = used - before + bytes;
}

void Limits::forgetEnded() {
  std::erase_if(weights, [this](const auto& weight) {
    const bool hasEnded = weight.first.expired();
    if (hasEnded) used -= weight.second;
    return hasEnded;
  });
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
    const bool isShort = !limits.fits(size - before);
    // What fills a large block may take long, too.
    if (limits.steps <= limits.lastStep || ((isShort || size > 10'000) && limits.isUsedUp())) return nullptr;
    if (isShort) limits.forgetEnded();
    if (size > largestBlock || !limits.fits(size - before)) return nullptr;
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
