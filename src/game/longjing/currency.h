#pragma once

#include <string>

#include "engine/Label.h"

namespace kingdom {

/// What something costs. The currency is a resource, an item by its id from WorldResource_Max on, or alliance points.
struct Price {
  static constexpr std::int64_t AlliancePoints = -1;

  std::int64_t currency;
  std::int64_t amount;

  bool isAffordable() const;
  void show(Node& icon, Label& label) const;
  /// Red for who has less.
  void showAmount(Label& label) const;
  /// Tells who has too little where to get more, for something of that name. False when there is nothing more to do but
  /// to leave.
  bool leadToMore(const std::string& wanted) const;
};

}  // namespace kingdom
