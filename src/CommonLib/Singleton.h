#pragma once

#include <functional>
#include <memory>

#include "engine/calls.h"

namespace kingdom {

/// Ends every manager that exists, the last made first. The layer does it when it ends.
void dropManagers();
void onDropManagers(std::function<void()> drop);

/// A manager that is made when it is first asked for and forgets everything when it is purged. Where one of its own
/// functions has led to that, it can end as usual.
template <class T>
class Singleton {
 public:
  static T& getInstance() {
    auto& held = slot();
    if (!held) {
      held.reset(new T());
      onDropManagers(&T::purge);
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
