#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "game/city/buildQueues.h"
#include "game/city/buildings.h"
#include "screen/resourceBill.h"

/// What the next step towards a star takes: resources, items, time, and other buildings.
namespace kingdom {

/// One thing that a step needs.
struct StarNeed {
  enum Kind { Resource, Item, Level, Stars, Queue };

  Kind kind = Resource;
  std::int64_t id = 0;     ///< a WorldResourceType, an item, a type of buildings, or the queue that is at work
  std::int64_t grade = 0;  ///< the level or the stars that a building must have
  double needed = 0;       ///< of the resource or item, or how many buildings
  double owned = 0;
  double fullPrice = 0;  ///< of a resource that is cheaper on a lucky day
  bool isMet = false;

  bool operator==(const StarNeed&) const = default;
};

/// A step as it is offered at one moment. It is computed once for what is shown, asked and sent.
struct StarOffer {
  Building building;
  double seconds = 0;
  std::vector<StarNeed> needs;      ///< from the bottom of the list
  ResourceBill bill;                ///< what gold has to replace
  std::int64_t gold = 0;            ///< finishes the step at once
  std::optional<BuildQueue> queue;  ///< a free one, or the one that is free first

  /// Gold can't replace another building, nor items that the game doesn't sell.
  bool isBarred() const;
  /// The same step as it is offered now; nothing once the building has taken it.
  std::optional<StarOffer> lookAgain() const;
};
/// Nothing for a building that the city doesn't have.
std::optional<StarOffer> offerStarStep(std::int64_t building);

/// What an amount was before so many per cent were taken off; 0 when nothing was.
double beforeReduction(double amount, double percent);
/// With the effects in per cent that speed it up, and the hours that are taken off. It is never shorter than 3 seconds.
double stepSeconds(double base, double faster, double hoursOff);

/// How long a queue is rented for a step, in whole units.
struct QueueRent {
  std::int64_t seconds = 0;
  std::int64_t gold = 0;
  std::int64_t days() const;
};
/// Nothing when the game lets none.
std::optional<QueueRent> rentFor(double missingSeconds, std::int64_t unitSeconds, std::int64_t unitGold);

}  // namespace kingdom
