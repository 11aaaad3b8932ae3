#pragma once

#include <chrono>
#include <cstddef>
#include <cstdint>
#include <map>
#include <memory>

#include "value/Object.h"

struct lua_State;
struct lua_Debug;

namespace kingdom {

/// What bounds the modules, whatever they start.
///
/// A call from the layer may take as many steps and seconds as the user defaults "script.steps" and "script.seconds"
/// say. Lua's own steps and all loops in C++ that a module can start draw from that one count. All calls of a frame
/// together have ten times the steps of one, and no more time. "script.memory" is what all modules may hold together at
/// any time: in Lua, and outside of it in nodes, handlers and what they hand over.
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
  /// It has ended.
  void rest();
  /// Whether the frame's earlier calls have left the next one at least half of what a call may take.
  bool hasTurn() const;
  /// The layer's own code runs in Lua.
  void lift();
  /// Whether the running call has taken all its steps or time.
  bool isUsedUp() const { return steps <= lastStep || std::chrono::steady_clock::now() >= end; }
  bool isExceeded() const { return used > limit || isUsedUp(); }
  /// An Error when the running call has taken all of either.
  void check() const;
  /// Takes steps for work outside of Lua's; an Error when none are left.
  void work(std::size_t count);

  /// An Error unless so many bytes more have a place, after the scripts' garbage has gone if need be.
  void makeRoom(std::size_t bytes);
  /// Memory of an object outside of Lua, which counts until the object has ended. An Error, and no change, when there
  /// is no room.
  void weigh(const Ref<Object>& object, std::size_t bytes);
  bool isWeighed(const Ref<Object>& object) const { return weights.contains(object); }
  /// Whether what the modules hold leaves little for the next call.
  bool isNearlyFull();

  /// Whether Lua is refused memory beyond the bound. That ends the function that runs, so it is so only while no C++
  /// object stands in the way.
  bool strict = false;

 private:
  friend class Held;
  static void* allocate(void* owner, void* block, std::size_t before, std::size_t size);
  static void look(lua_State* state, lua_Debug* event);
  bool fits(std::size_t bytes) const { return used <= limit && bytes <= limit - used; }
  /// Objects that have ended no longer count.
  void forgetEnded();

  lua_State* lua = nullptr;
  std::size_t used = 0;
  std::size_t limit = 0;
  std::map<WeakRef<Object>, std::size_t, std::owner_less<>> weights;
  std::size_t mostWeights = 0;  ///< before those that have ended are looked for

  double frame = -1;          ///< when the last call began, by the engine's time
  std::int64_t most = 0;      ///< steps of one call
  std::int64_t steps = 0;     ///< that the frame has left
  std::int64_t lastStep = 0;  ///< of the running call
  /// This is the only place where the machine's own clock counts, and only for calls that would stop the game.
  std::chrono::steady_clock::time_point begin;
  std::chrono::steady_clock::time_point end;
  std::chrono::steady_clock::duration time{};   ///< of one call, and of all in a frame
  std::chrono::steady_clock::duration spent{};  ///< by the frame's earlier calls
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
