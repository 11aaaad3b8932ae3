/*
 * Runs the timers of a frame and then the update functions of the nodes. Timers run in the order
 * of their ids, which is that of their creation, and updates in the order of their priorities.
 * Each function is held by a Ref-like copy and called through the engine's guarded, so it may
 * cancel itself or others while it runs.
 */
#include "engine/Scheduler.h"

#include <algorithm>

#include "engine/Engine.h"

namespace kingdom {

Scheduler::EntryId Scheduler::every(double interval, std::function<void(double)> callback, bool paused) {
  if (!callback) throw Error("no function to schedule");
  ++lastId;
  entries[lastId] = {std::max<Microseconds>(toMicroseconds(interval), 0), 0,
                     std::make_shared<std::function<void(double)>>(std::move(callback)), paused};
  return lastId;
}

void Scheduler::once(std::function<void()> callback) {
  // The id that every is about to give out, needed inside the function so that it can cancel
  // itself. It does so before the call, so a function that throws is not called again.
  const EntryId next = lastId + 1;
  every(0, [this, next, callback = std::move(callback)](double) {
    const auto alive = callback;
    cancel(next);
    alive();
  });
}

void Scheduler::cancel(EntryId id) { entries.erase(id); }

void Scheduler::pause(EntryId id, bool paused) {
  if (const auto found = entries.find(id); found != entries.end()) found->second.paused = paused;
}

void Scheduler::frame(Microseconds time) {
  // What is added during the frame starts with the next one.
  const EntryId newest = lastId;
  for (auto entry = entries.begin(); entry != entries.end() && entry->first <= newest;) {
    const EntryId id = entry->first;
    // A paused entry gathers no time. With an interval of 1 s and frames of 0.4 s the call comes
    // in the third frame and is told 1.2 s; the surplus is not carried over.
    if (!entry->second.paused && (entry->second.waited += time) >= entry->second.interval) {
      const double waited = toSeconds(std::exchange(entry->second.waited, 0));
      const auto callback = entry->second.callback;
      engine().guarded([&] { (*callback)(waited); });
    }
    // Looked up by id, because the callback may have erased this entry or its neighbours and left
    // the iterator invalid.
    entry = entries.upper_bound(id);
  }
  std::erase_if(updates, [](const Update& update) { return update.callback.expired(); });
  // Goes over a copy, since a callback may schedule another update. Locking just before each call
  // passes over what an earlier callback has ended; a node off the scene keeps its entry but is
  // not called.
  for (const auto& update : std::vector(updates)) {
    const auto node = update.node.lock();
    const auto callback = update.callback.lock();
    if (node && callback && node->isRunning()) engine().guarded([&] { (*callback)(toSeconds(time)); });
  }
}

}  // namespace kingdom
