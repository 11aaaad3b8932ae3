/*
 * Turns the records that the game's FriendsController keeps into Friend values, and hands it the
 * player's friends on Facebook. The reading functions ask the service anew at each call and store
 * nothing here, so a Friend is as old as the call that made it. findPlayersOnFacebook fills the
 * service's "fbInfo" table, from which facebookName later reads.
 */
#include "game/brotherhood/friends.h"

#include "host/Host.h"
#include "screen/names.h"

namespace kingdom {

namespace {

Friend readFriend(const Value& record) {
  const auto text = [&](const char* name) { return record.getProperty(name).text(); };
  return {.uid = text("uid"),
          .relation = static_cast<FriendRelation>(record.getProperty("relation").integer()),
          .isOnline = record.getProperty("online").integer() > 0,
          .name = text("name"),
          .abbr = text("abbr"),
          .allianceId = text("allianceId"),
          .serverId = text("serverId"),
          .description = text("description"),
          .fbUid = text("fbUid"),
          .mainBuildingLevel = record.getProperty("mainBuildingLevel").integer(),
          .pic = text("pic"),
          .picVer = record.getProperty("picVer").integer(),
          .record = record};
}

}  // namespace

std::string Friend::gameName() const { return allianceTag(abbr) + name + serverTag(serverId, " "); }

Value friendsService() { return host("FriendsController").call("getInstance"); }

std::vector<Friend> readFriends(const char* list) {
  std::vector<Friend> friends;
  for (const auto& [uid, record] : friendsService().getProperty(list).entries()) {
    Friend known = readFriend(record);
    // A record whose uid reads as empty is left out of the list.
    if (!known.uid.empty()) friends.push_back(std::move(known));
  }
  return friends;
}

std::optional<Friend> findFriend(const std::string& uid) {
  // The order matters for a uid that is in both lists: the record in "m_data" wins.
  for (const char* list : {"m_data", "m_fbData"}) {
    if (const Value record = friendsService().getProperty(list)[uid]) return readFriend(record);
  }
  return std::nullopt;
}

std::string facebookName(const std::string& fbUid) {
  return fbUid.empty() ? "" : friendsService().call("toTable", "fbInfo")["fbInfo"][fbUid].text();
}

void findPlayersOnFacebook(const Value& friends) {
  const Value service = friendsService();
  Value names = Value::dictionary();
  std::string ids;
  for (const auto& known : friends.items()) {
    const std::string id = known["id"].text();
    names.set(id, known["name"].text());
    // Every friend's name is kept, but an id for which isfbUidAddToFamily holds is not searched
    // for: of a, b and c with b added, ids becomes "a|c".
    if (!service.call("isfbUidAddToFamily", id).flag()) ids += (ids.empty() ? "" : "|") + id;
  }
  service.setProperty("fbInfo", names);
  service.call("startGetFbFriends", ids);
}

}  // namespace kingdom
