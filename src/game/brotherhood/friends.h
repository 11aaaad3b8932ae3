#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

#include "value/Value.h"

namespace kingdom {

/// How another player stands to this one.
enum FriendRelation : int {
  FRIEND_NONE = 0,
  FRIEND_FRIEND = 1,
  FRIEND_FAVO = 2,      ///< a friend whom the player has starred
  FRIEND_APPLYING = 3,  ///< whom the player has asked
  FRIEND_AUDITING = 4,  ///< who has asked the player
  FRIEND_FACEBOOK = 5,
};

/// Somebody whom the player knows.
struct Friend {
  std::string uid;
  FriendRelation relation = FRIEND_NONE;
  bool isOnline = false;
  std::string name;
  std::string abbr;  ///< of the alliance
  std::string allianceId;
  std::string serverId;
  std::string description;  ///< the remark that the player made
  std::string fbUid;        ///< on Facebook
  std::int64_t mainBuildingLevel = 0;
  std::string pic;
  std::int64_t picVer = 0;
  Value record;  ///< the game's

  /// "(ABC)Name #12"
  std::string gameName() const;
};

/// The game's service that keeps them and carries out what the player wants. It tells the outcome by notifications.
Value friendsService();
/// Those of one of its lists: "m_data" are known from the game, "m_fbData" from Facebook.
std::vector<Friend> readFriends(const char* list);
std::optional<Friend> findFriend(const std::string& uid);

/// What somebody is called on Facebook, as far as that is known.
std::string facebookName(const std::string& fbUid);
/// Lets the game find those of the player's friends on Facebook who play: a list with "id" and "name".
void findPlayersOnFacebook(const Value& friends);

}  // namespace kingdom
