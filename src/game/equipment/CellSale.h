#pragma once

#include "game/equipment/workshop.h"
#include "screen/Layout.h"
#include "screen/WaitGuard.h"

namespace kingdom {

/// Sells the waiting cells of the workshop that are still locked.
class CellSale {
 public:
  explicit CellSale(const Outlet<Node>& queue) : queue(queue) {}

  /// Asks the player whether to open the first locked one, or tells why not.
  void ask(int cell);
  /// The game has answered.
  void end() { wait.end(); }

 private:
  void unlock(int cell, const ResourceAmount& price);

  const Outlet<Node>& queue;
  WaitGuard wait;
};

}  // namespace kingdom
