#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "value/Value.h"

/// The skills of the buildings around the miracle. Players fill them with resources; officers of the kingdom use them.
namespace kingdom {

struct ResourceAmount {
  std::int64_t type = 0;
  double count = 0;
};

struct BuildingSkill {
  struct Collected {
    ResourceAmount given;
    double needed = 0;
  };

  std::string id;
  std::vector<Collected> collected;  ///< of two resources; none for a skill that takes nothing
  bool isReady = true;
  double coolsUntil = 0;  ///< in seconds of the server's time

  // As it is configured
  std::string icon;
  std::string name;
  std::string description;
  std::vector<std::int64_t> offices;  ///< whose holders may use it; none for everybody
  std::vector<ResourceAmount> donation;

  bool isFor(std::int64_t office) const;
};
std::vector<BuildingSkill> readBuildingSkills(const Value& list);

/// Without its fraction and short above 1000: "1K", "1000K", "1M".
std::string shortAmount(double amount);

}  // namespace kingdom
