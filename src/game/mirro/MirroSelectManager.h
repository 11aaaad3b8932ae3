#pragma once

#include <cstdint>
#include <functional>
#include <string>
#include <vector>

#include "value/Value.h"

/// The magic mirror shows another player who is found by a resource.
namespace kingdom::MirroSelectManager {

inline constexpr const char* mirrorItem = "211146";

struct Resource {
  int type = 0;  ///< of WorldResourceType
  std::string name;
  std::string picture;
  std::int64_t unlockLevel = 0;  ///< of the main city, from which it can be chosen
};
/// All that can be asked for, in the order in which players see them.
std::vector<Resource> resources();

/// Has the player looked into the mirror as often as the server allows?
bool isUsedUp();

/// Spends a mirror.
void search(const Resource& resource, const std::string& itemUuid, std::function<void(const Value& player)> found);

}  // namespace kingdom::MirroSelectManager
