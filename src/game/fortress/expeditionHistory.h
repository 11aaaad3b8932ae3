#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "screen/portrait.h"
#include "value/Value.h"

/// How the past stages of the expedition ended.
namespace kingdom {

/// A kingdom that takes part.
struct ExpeditionKingdom {
  std::int64_t server = 0;
  std::string name;
  std::string banner;  ///< the key of its flag
  std::int64_t score = 0;
};
/// "serverid" or "serverId", as the server tells it in different places. One without a flag has that of "UN".
ExpeditionKingdom readKingdom(const Value& record);

/// One of the best players of a stage.
struct ExpeditionLord {
  Portrait head;
  std::string name;
  std::string abbr;  ///< of the alliance; "" for none
  std::string server;
  std::int64_t ranking = 0;
};

struct ExpeditionResult {
  std::int64_t stage = 0;
  std::int64_t begintime = 0;  ///< in seconds
  struct Kingdom : ExpeditionKingdom {
    bool hasWon = false;
  };
  std::vector<Kingdom> kingdoms;      ///< the winner first
  std::vector<ExpeditionLord> lords;  ///< the best first
};
/// The newest first.
std::vector<ExpeditionResult> readHistory(const Value& ranklist);

}  // namespace kingdom
