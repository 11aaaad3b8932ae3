#pragma once

#include <functional>
#include <string>

#include "value/Value.h"

namespace kingdom {

/// One of the player's game accounts, which may be on another server, as the server tells of it.
struct GameAccount {
  std::string uid;  ///< "" when the server told of none
  std::string name;
  std::string level;
  std::string serverId;
  // What the game logs in with
  std::string buildCode;
  std::string ip;
  std::int64_t port = 0;
  std::string zone;
  std::string uuid;

  bool hasServer() const { return !ip.empty() && port > 0; }
};
GameAccount readGameAccount(const Value& record);

/// Its server, player and level, a line each.
std::string accountLines(const GameAccount& account);

/// Asks twice whether this device shall play with that account from now on, the second time after a pause in seconds.
/// One whose server isn't known can't be played, since the game would not find it again.
void askToSwitch(const GameAccount& account, std::function<void()> agreed, const std::function<void()>& declined = {},
                 double pause = 0);

/// The game logs in with that account when it starts the next time.
void setNextLogIn(const GameAccount& account);
void restartGame();

}  // namespace kingdom
