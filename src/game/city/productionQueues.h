#pragma once

#include <cstdint>
#include <optional>

/// The queues on which things are made: equipment and materials, soldiers, cures. All times are in seconds of the
/// world's time.
namespace kingdom {

/// A queue at work.
struct ProductionQueue {
  std::int64_t id = 0;
  std::int64_t product = 0;  ///< the item that it makes, or the army whose soldiers it trains
  std::int64_t start = 0;
  std::int64_t end = 0;

  std::int64_t duration() const;
  std::int64_t timeLeft(std::int64_t now) const;
};

/// The busy queue of a kind that ends first.
std::optional<ProductionQueue> firstProductionQueue(int type);
/// One that is known already; nothing once it has ended. A queue that has no start yet starts now.
std::optional<ProductionQueue> findProductionQueue(std::int64_t id);
/// Whether what was begun on a queue still takes time.
bool isQueueBusy(std::int64_t id);
/// Has the game end what a queue is at work on, for gold. To the game materials are of kind 5, soldiers of kind 2.
/// Until it has told that it is done, nobody pays for it again.
void hurryQueue(const ProductionQueue& queue, std::int64_t gold, int kind);
bool isBeingHurried(const ProductionQueue& queue);

}  // namespace kingdom
