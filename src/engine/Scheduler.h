#pragma once

#include <functional>
#include <map>
#include <vector>

#include "engine/Time.h"
#include "value/Object.h"

namespace kingdom {

class Node;

/// Calls functions again and again while the engine's frames pass. Entries may cancel themselves and each other.
class Scheduler {
 public:
  using EntryId = int;
  static constexpr EntryId none = 0;

  /// Called with the seconds since its last call, the first time after one interval; each frame when that is 0.
  EntryId every(double interval, std::function<void(double)> callback, bool paused = false);
  /// In the next frame.
  void once(std::function<void()> callback);
  void cancel(EntryId id);
  void pause(EntryId id, bool paused = true);
  std::size_t size() const { return entries.size(); }

 private:
  friend class Engine;
  friend class Node;

  struct Entry {
    Microseconds interval = 0;
    Microseconds waited = 0;
    std::shared_ptr<std::function<void(double)>> callback;
    bool paused = false;
  };
  struct Update {
    int priority = 0;
    WeakRef<Node> node;
    std::weak_ptr<std::function<void(double)>> callback;  ///< the node's own, which ends with it
  };

  void frame(Microseconds time);

  std::map<EntryId, Entry> entries;
  std::vector<Update> updates;
  EntryId lastId = none;
};

}  // namespace kingdom
