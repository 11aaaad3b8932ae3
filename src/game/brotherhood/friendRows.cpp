/*
 * Turns two lists of friends, the game's and Facebook's, into the flat rows of a foldable list: a
 * title for each group, followed by its members while it is open. A fixed table gives the order of
 * the groups, their names and how they behave. Whether a group is open is asked through a function
 * when the rows are built; the stored answer lives in the device's settings, under a key from the
 * same table.
 */
#include "game/brotherhood/friendRows.h"

#include <algorithm>

#include "engine/Engine.h"

namespace kingdom {

namespace {

struct Group {
  FriendRelation relation;
  const char* name;
  const char* openKey;
  bool isOpenAtFirst;
  bool isShownEmpty;
};

// The order here is the order on screen. With no friends at all, the two groups that are shown
// empty still get a title with 0 of 0.
constexpr Group groups[] = {
    {FRIEND_FRIEND, "132106", "FriendsViewCellOpen2", true, true},
    {FRIEND_FAVO, "132105", "FriendsViewCellOpen3", true, false},
    {FRIEND_AUDITING, "132104", "FriendsViewCellOpen5", true, true},
    {FRIEND_FACEBOOK, "105786", "FriendsViewCellOpen1", false, false},
};

// Null for a relation without a group of its own, so each caller has to check.
const Group* groupOf(FriendRelation relation) {
  const auto* found = std::ranges::find(groups, relation, &Group::relation);
  return found == std::end(groups) ? nullptr : found;
}

/// Who can be met now stands first.
bool comesFirst(const Friend& a, const Friend& b) { return a.isOnline == b.isOnline ? a.name < b.name : a.isOnline; }

std::vector<Friend> membersOf(FriendRelation relation, const std::vector<Friend>& fromGame,
                              const std::vector<Friend>& fromFacebook) {
  std::vector<Friend> members;
  std::ranges::copy_if(fromGame, std::back_inserter(members),
                       [&](const Friend& known) { return known.relation == relation; });
  std::ranges::stable_sort(members, comesFirst);
  if (relation != FRIEND_FACEBOOK) return members;
  // Friends from Facebook are added after the sorting, so they keep their order and stand below
  // the game's, even when online. One whom the game knows in any relation is left out, or he would
  // appear in two groups.
  std::ranges::copy_if(fromFacebook, std::back_inserter(members), [&](const Friend& known) {
    return !known.fbUid.empty() && std::ranges::find(fromGame, known.uid, &Friend::uid) == fromGame.end();
  });
  return members;
}

}  // namespace

// A title's key changes when it is folded or its counts change, while a member's stays the same.
std::string FriendRow::key() const {
  if (!isTitle()) return uid;
  return std::to_string(group) + (isOpen ? ";1;" : ";0;") + std::to_string(online) + ";" + std::to_string(total);
}

std::vector<FriendRow> friendRows(const std::vector<Friend>& fromGame, const std::vector<Friend>& fromFacebook,
                                  const std::function<bool(FriendRelation group)>& isOpen) {
  std::vector<FriendRow> rows;
  for (const auto& group : groups) {
    const auto members = membersOf(group.relation, fromGame, fromFacebook);
    if (members.empty() && !group.isShownEmpty) continue;
    // Counted before the fold is looked at, so a closed title also tells its numbers.
    const auto online = std::ranges::count_if(members, &Friend::isOnline);
    rows.push_back({.group = group.relation,
                    .isOpen = isOpen(group.relation),
                    .online = static_cast<int>(online),
                    .total = static_cast<int>(members.size())});
    if (!rows.back().isOpen) continue;
    // The uid must not be empty, or the row would pass for a title.
    for (const auto& member : members) rows.push_back({.group = group.relation, .uid = member.uid});
  }
  return rows;
}

std::string friendGroupName(FriendRelation group) {
  const Group* known = groupOf(group);
  return known ? known->name : "";
}

bool isFriendGroupOpen(FriendRelation group) {
  const Group* known = groupOf(group);
  return known && engine().defaults.getBoolForKey(known->openKey, known->isOpenAtFirst);
}

void toggleFriendGroup(FriendRelation group) {
  const Group* known = groupOf(group);
  // Starts from the table's default while nothing is stored: the first toggle of the Facebook
  // group, closed at first, stores true.
  if (known) engine().defaults.setBoolForKey(known->openKey, !isFriendGroupOpen(group));
}

}  // namespace kingdom
