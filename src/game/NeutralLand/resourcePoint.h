#pragma once

#include <cstdint>
#include <optional>
#include <string>

#include "value/Value.h"

namespace kingdom {

/// A place of the neutral land where players gather a resource, or items.
struct ResourcePoint {
  enum Kind { Items = 1, Resource = 2 };

  int kind = 0;
  std::string goods;  ///< id of the item, or number of the resource
  std::int64_t amount = 0;
  double load = 0;     ///< what all of it weighs
  double seconds = 0;  ///< that it takes to gather
  std::string level;
  std::string name;

  /// "Lv.3 Old mine"
  std::string title() const;
};

/// From what its tile tells; nothing where no point is known.
std::optional<ResourcePoint> findResourcePoint(const Value& tile);

}  // namespace kingdom
