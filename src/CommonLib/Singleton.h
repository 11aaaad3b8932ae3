#pragma once

#include <memory>

#include "engine/calls.h"

namespace kingdom {

/// Until when a manager keeps what it knows.
enum class Lasts { UntilLogOut, UntilEnd };

/// Ends every manager that lasts no longer than that, the last made first. The layer does it when a player logs out and
/// when it ends itself.
void dropManagers(Lasts lasts);
void noteManager(void (*drop)(), Lasts lasts);

/// A manager that is made when it is first asked for. When the player logs out, it is forgotten with all that it knows,
/// so that the next one begins anew. What has to outlast that says so: `Singleton<Rules, Lasts::UntilEnd>`. Where one
/// of its own functions has led to its end, it can end as usual.
template <class T, Lasts lasts = Lasts::UntilLogOut>
class Singleton {
 public:
  static T& getInstance() {
    auto& held = slot();
    if (!held) {
      held.reset(new T());
      noteManager(&T::purge, lasts);
    }
    return *held;
  }
  static bool exists() { return slot() != nullptr; }
  static void purge() { keepForCallers(std::shared_ptr<T>(std::move(slot()))); }

 protected:
  Singleton() = default;
  ~Singleton() = default;
  Singleton(const Singleton&) = delete;
  Singleton& operator=(const Singleton&) = delete;

 private:
  static std::unique_ptr<T>& slot() {
    static std::unique_ptr<T> held;
    return held;
  }
};

}  // namespace kingdom
