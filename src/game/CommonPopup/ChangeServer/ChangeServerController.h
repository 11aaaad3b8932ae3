#pragma once

#include <functional>
#include <string>
#include <vector>

#include "value/Value.h"

/// Players may take their account to another server, for items.
namespace kingdom::ChangeServerController {

inline constexpr const char* transferItem = "211094";
/// What a transfer that waits for its answer is asked as.
inline constexpr const char* transferCommand = "transfer.go";

struct Server {
  std::int64_t id = 0;
  std::string name;
};

/// How the server lets this player go.
struct Terms {
  std::int64_t cooldownEnd = 0;  ///< after the last transfer, in seconds of the world's time
  bool isLimited = false;        ///< nobody may leave before that
  std::int64_t transfers = 0;    ///< that the player has made
  std::int64_t cost = 0;         ///< in items
  std::vector<Server> servers;   ///< where the player may go
};

void getInfo(std::function<void(const Terms& terms)> told);
/// Spends the items. All screens close, and the game goes on on the other server.
void transfer(std::int64_t serverId, const std::string& itemUuid);

}  // namespace kingdom::ChangeServerController
