#pragma once

#include <cstdint>
#include <optional>

#include "game/utility/gameConst.h"

/// The queues on which the forge and the workshop make things.
namespace kingdom {

/// A queue that makes an item, with its times in seconds of the world's time.
struct ItemQueue {
  std::int64_t id = 0;
  std::int64_t itemId = 0;
  std::int64_t start = 0;
  std::int64_t end = 0;

  std::int64_t duration() const;
  std::int64_t timeLeft(std::int64_t now) const;
};

/// The busy queue of a kind that ends first.
std::optional<ItemQueue> firstItemQueue(int type);
/// One that is known already; nothing once it has ended. A queue that has no start yet starts now.
std::optional<ItemQueue> findItemQueue(std::int64_t id);

}  // namespace kingdom
