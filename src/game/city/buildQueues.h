#pragma once

#include <cstdint>
#include <optional>

/// The queues on which buildings are built and raised. All times are in seconds of the world's time.
namespace kingdom {

/// The second one is rented.
inline constexpr std::int64_t BUILD_QUEUE_2ND = 1102;

/// A queue of any kind has begun, or is gone.
inline constexpr const char* MSG_QUEUE_ADD = "msg_queue_add";
inline constexpr const char* MSG_QUEUE_REMOVE = "msg_queue_remove";
/// Has the game show what a building is at work on: "439000001;0".
inline constexpr const char* MSG_QUICK_TROOPS = "msg_quick_troops";

struct BuildQueue {
  std::int64_t id = 0;
  std::int64_t building = 0;  ///< its key
  int type = 0;               ///< of QueueType
  std::int64_t finishTime = 0;
  std::int64_t rentEnd = 0;  ///< 0 when it isn't rented
};

std::optional<BuildQueue> findQueue(std::int64_t id);
/// One that is free, and stays the player's for so long. The game may know no more of it than its id.
std::optional<BuildQueue> freeBuildQueue(std::int64_t seconds);
/// Of those at work the one that ends first.
std::optional<BuildQueue> firstBusyBuildQueue();

/// Ends the work on a building at once; false when the game refuses.
bool finishBuildingNow(std::int64_t building, std::int64_t gold);

/// Whether the queue's rent still ends when it did then, and nobody is changing that.
bool isRentable(const BuildQueue& queue);
enum class Rent { Anew, Extended };
void rentQueue(const BuildQueue& queue, std::int64_t seconds, Rent rent);

}  // namespace kingdom
