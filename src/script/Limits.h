#pragma once

#include <chrono>
#include <cstddef>
#include <cstdint>
#include <memory>

struct lua_State;
struct lua_Debug;

namespace kingdom {

/// What bounds the modules, whatever they start.
///
/// A call from the layer may take as many steps and seconds as the user defaults "script.steps" and "script.seconds"
/// say. Lua's own steps and all loops in C++ that a module can start draw from that one count. "script.memory" is what
/// all modules may hold together at any time: in Lua, and outside of it in nodes, handlers and what they hand over.
class Limits {
 public:
  /// No text, list or dictionary of a module takes more bytes. Lua handles one in a single step that nothing can stop,
  /// and some of these steps take the square of its size.
  static constexpr std::size_t largestBlock = (1 << 20) + 100;

  static constexpr char tooLong[] = "the script ran for too long";

  Limits() = default;
  Limits(const Limits&) = delete;
  Limits& operator=(const Limits&) = delete;

  /// A state whose steps and memory count here; null when there is no memory.
  lua_State* open();
  void close(lua_State* state);

  /// A call from the layer begins.
  void renew();
  /// The layer's own code runs in Lua.
  void lift();
  /// Whether the running call has taken all its steps or time.
  bool isUsedUp() const { return steps <= 0 || std::chrono::steady_clock::now() >= end; }
  bool isExceeded() const { return used > limit || isUsedUp(); }
  /// An Error when the running call has taken all of either.
  void check() const;
  /// Takes steps for work outside of Lua's; an Error when none are left.
  void work(std::size_t count);

  /// An Error unless so many bytes more have a place, after the scripts' garbage has gone if need be.
  void makeRoom(std::size_t bytes);
  /// Whether what the modules hold leaves little for the next call.
  bool isNearlyFull() const { return used > limit / 4 * 3; }

  /// Whether Lua is refused memory beyond the bound. That ends the function that runs, so it is so only while no C++
  /// object stands in the way.
  bool strict = false;

 private:
  friend class Held;
  static void* allocate(void* owner, void* block, std::size_t before, std::size_t size);
  static void look(lua_State* state, lua_Debug* event);

  lua_State* lua = nullptr;
  std::size_t used = 0;
  std::size_t limit = 0;
  std::int64_t steps = 0;
  /// This is the only place where the machine's own clock counts, and only for a call that would stop the game.
  std::chrono::steady_clock::time_point end;
};

/// Memory outside of Lua that counts as the modules' while this lives.
class Held {
 public:
  explicit Held(std::shared_ptr<Limits> limits, std::size_t bytes = 0) : limits(std::move(limits)) { resize(bytes); }
  ~Held() { limits->used -= size; }
  Held(const Held&) = delete;
  Held& operator=(const Held&) = delete;

  /// An Error, and no change, when there is no room.
  void resize(std::size_t bytes);
  void grow(std::size_t bytes) { resize(size + bytes); }

 private:
  std::shared_ptr<Limits> limits;
  std::size_t size = 0;
};

}  // namespace kingdom
