#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "game/command/mineCommands.h"

namespace kingdom {

/// A friend on Facebook who plays, or a free place in the list, where the player can invite one.
struct MineFriend {
  std::string id;  ///< on Facebook
  std::string name;
  bool isFree = false;
  bool hasHelped = false;
  MineAccount account;  ///< without a uid until the server tells it

  std::string picture() const;
};

/// From what the game's Facebook layer lists.
std::vector<MineFriend> readMineFriends(const Value& list);
/// Takes over who has helped, as far as that was not known.
void noteHelps(std::vector<MineFriend>& friends, const Value& helps);
/// As they are shown: who has helped moves forward, and places stay free behind them.
std::vector<MineFriend> shownFriends(std::vector<MineFriend> friends);

/// The address of the picture that somebody has on Facebook.
std::string facebookPicture(const std::string& id);

}  // namespace kingdom
