#pragma once

#include <cstdint>
#include <string>

#include "value/Value.h"

namespace kingdom {

/// A player whom a search has found.
struct PlayerSearchInfo {
  explicit PlayerSearchInfo(const Value& told)
      : lang(told["lang"].text()),
        name(told["name"].text()),
        pic(told["pic"].text()),
        power(told["power"].integer()),
        uid(told["uid"].text()),
        alliancename(told["alliancename"].text()),
        level(told["level"].integer()),
        serverId(told["serverId"] ? told["serverId"].integer() : -1),
        abbr(told["abbr"].text()) {}

  std::string lang;
  std::string name;
  std::string pic;  ///< the head, without ".png"
  std::int64_t power;
  std::string uid;
  std::string alliancename;
  std::int64_t level;
  std::int64_t serverId;  ///< the player's kingdom; -1 when the server doesn't tell it
  std::string abbr;       ///< of the alliance
};

}  // namespace kingdom
