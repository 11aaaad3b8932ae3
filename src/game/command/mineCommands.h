#pragma once

#include <cstdint>
#include <functional>
#include <string>
#include <vector>

#include "value/Value.h"

/// What the server is asked for the mine that friends on Facebook help to dig.
namespace kingdom {

/// Tells who of these friends has helped: {"friendList": [{"fId", "gUid", "server", "help"}]}.
void askForMineFriends(const std::string& ids, std::function<void(const Value& reply)> told,
                       std::function<void()> ended);

/// A friend's game account.
struct MineAccount {
  std::int64_t server = 0;
  std::string uid;
};
void callForMineHelp(const std::vector<MineAccount>& friends, const std::string& ownName);
void helpInMine(const MineAccount& account, const std::string& ownName, std::function<void()> helped);
void askForMineHelps(std::function<void(const Value& reply)> told);

bool isDigging();
/// Digs the treasure. What was won belongs to the player with the reply, whatever is on the screen; `won` only shows
/// it. Who has helped has done so for this treasure only, which `mineDugNews` tells.
inline constexpr const char* mineDugNews = "msg_mine_dug";
void digMine(std::function<void(const Value& reply)> won, std::function<void()> ended);

}  // namespace kingdom
