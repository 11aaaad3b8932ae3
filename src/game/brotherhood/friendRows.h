#pragma once

#include <functional>
#include <string>
#include <vector>

#include "game/brotherhood/friends.h"

namespace kingdom {

/// A row of the list of friends: the title of a group or, below an open title, somebody of that group.
struct FriendRow {
  FriendRelation group = FRIEND_NONE;
  std::string uid;  ///< "" for a title
  // Of a title
  bool isOpen = false;
  int online = 0;
  int total = 0;

  bool isTitle() const { return uid.empty(); }
  /// What the game calls the row: a uid, or "1;1;3;12" for the open group 1 with 3 of 12 members online.
  std::string key() const;
};

/// The groups that are shown, each with the members that it has while it is open. Those with whom nothing has been
/// agreed are left out.
std::vector<FriendRow> friendRows(const std::vector<Friend>& fromGame, const std::vector<Friend>& fromFacebook,
                                  const std::function<bool(FriendRelation group)>& isOpen);

/// The id of a group's name.
std::string friendGroupName(FriendRelation group);

/// Whether the player has folded a group stays on this device.
bool isFriendGroupOpen(FriendRelation group);
void toggleFriendGroup(FriendRelation group);

}  // namespace kingdom
