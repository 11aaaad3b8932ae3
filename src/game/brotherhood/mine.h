#pragma once

#include <cstdint>
#include <string>

#include "value/Value.h"

namespace kingdom {

/// The mine that friends on Facebook help to dig: its treasure opens when enough of them have helped, and rests after
/// it was dug.
struct Mine {
  std::int64_t helps = 0;
  std::int64_t needed = 0;
  std::int64_t restsUntil = 0;  ///< in seconds of the world's time
  std::int64_t exp = 0;
  std::int64_t nextExp = 0;  ///< that its next level needs
  std::int64_t level = 1;
  std::int64_t shownItem = 0;  ///< whose row lists what can be won

  bool isFull() const { return helps != 0 && helps >= needed; }
  std::string levelText() const;
};
/// A treasure that is being dug has no helps any more, unless the server refuses.
Mine readMine();
/// The player has asked for help.
void noteHelpCall();

/// What the game's Facebook layer has noted on the device, such as "facebookUserID".
std::string facebookNote(const char* key);
/// Whether the player's account is linked to Facebook, and the player logged in there.
bool isOnFacebook();

}  // namespace kingdom
