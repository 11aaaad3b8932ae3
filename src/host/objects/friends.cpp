// The friends of the player, and what their screens ask of objects that many features share.

#include "host/objects/answers.h"

namespace kingdom {

namespace {

/// "m_data" and "m_fbData" describe people by uid: {"m_data": {"12": {"name": "Bo", "relation": 1}}}.
Value service(ReferenceHost& host) {
  // The dictionary and both lists are made on first use, so callers can index them even if the
  // sample data has no friends.
  if (!host.data.has("friends")) host.data.set("friends", Value::dictionary());
  Value properties = host.data["friends"];
  for (const char* list : {"m_data", "m_fbData"}) {
    if (!properties[list]) properties.set(list, Value::dictionary());
    Value people = properties[list];
    // The loop walks a copy because it replaces entries of the list on the way.
    for (auto& [uid, person] : people.copy().entries()) {
      // People who are objects already stay as they are. Since nearly every operation here comes
      // through this function, wrapping them again would nest records in records.
      if (person.isObject()) continue;
      Value known = person;
      // The uid stands only in the key of the sample data, so it is written into the description
      // before that becomes a record: the entry "12" gets the uid "12".
      people.set(uid, make<HostRecord>("FriendInfo", known.set("uid", uid)));
    }
  }
  return properties;
}

/// The record of somebody; nothing of a stranger.
Value personOf(ReferenceHost& host, const Value& uid) {
  // Somebody who is in both lists is taken from "m_data"; the Facebook list is asked only if the
  // first has no entry. Going through service means that the result is a record whose properties
  // can be read and set.
  const Value known = service(host)["m_data"][uid.text()];
  return known ? known : service(host)["m_fbData"][uid.text()];
}

// Builds a test of somebody's relation. The numbers are copied into a vector because the array
// behind an initializer list doesn't live as long as the returned function.
HostOperation isOneOf(std::initializer_list<int> relations) {
  return [relations = std::vector<int>(relations)](ReferenceHost& host, const HostCall& call) -> Value {
    const Value person = personOf(host, call[0]);
    // A stranger gives false before any property is read. Somebody with the relation 5 passes {1,
    // 2, 5} of isMyFriend but not {2} of isMyStarFriend.
    return person && std::ranges::count(relations, person.getProperty("relation").integer()) > 0;
  };
}

/// The server agrees to everything.
HostOperation makes(int relation, const char* told) {
  // The capture copies the pointer told, not its characters, so it must point to text that lasts,
  // as the string literals in the table below do.
  return [=](ReferenceHost& host, const HostCall& call) -> Value {
    answerLater([&host, uid = call[0], relation, told] {
      // The person is looked up when the answer comes. Deleting or rejecting sets the relation 0,
      // which none of the tests in the table accepts, while the entry itself stays in its list.
      if (const Value person = personOf(host, uid)) person.setProperty("relation", relation);
      // Posted for strangers too, so a screen that waits for the answer gets one in either case.
      host.notifications.post(told, uid.text());
    });
    return {};
  };
}

/// Players behind ids of Facebook stand in "playersOnFacebook": {"f1": {"uid": "21", "name": "Cid"}}.
Value findOnFacebook(ReferenceHost& host, const HostCall& call) {
  // The ids are split at once and kept by the callback: "f1|f2" asks for two players.
  answerLater([&host, ids = CCCommonUtilsForLua::splitString(call[0].text(), "|")] {
    for (const auto& id : ids) {
      // A copy takes the two additions below, so "playersOnFacebook" stays as the sample data gave
      // it.
      Value player = host.data["playersOnFacebook"][id].copy();
      // An unknown id is passed over, and the others are still added.
      if (!player) continue;
      // 5 is the relation that isMyPutongFBFriend looks for and that isMyFriend accepts as well.
      player.set("relation", 5).set("fbUid", id);
      // The key is the uid in the game, not the id of Facebook: the player behind "f1" is stored
      // under "21". The entry is still a plain description here; the next call of service makes it
      // a FriendInfo.
      Value(service(host)["m_fbData"]).set(player["uid"].text(), player);
    }
    // Posted once after the whole list, even if no id was known.
    host.notifications.post("RECEIVE_MY_APPLY_ACCEPTED_PUSH");
  });
  return {};
}

const HostOperations friends{"FriendsController",
                             {
                                 {"checkHasNewApplyForMe", heard},
                                 {"getInstance",
                                  [](ReferenceHost& host, const HostCall&) -> Value {
                                    // Going through service first makes sure that both lists exist
                                    // and hold records before a script reads them.
                                    return make<HostRecord>("FriendsController", service(host));
                                  }},
                                 {"isApplyingMe", isOneOf({4})},
                                 {"isBeingAppliedByMe", isOneOf({3})},
                                 {"isFaceBookOpen", entry("facebookOpen")},
                                 {"isfbUidAddToFamily", heard},
                                 {"isMyFriend", isOneOf({1, 2, 5})},
                                 {"isMyPutongFBFriend", isOneOf({5})},
                                 {"isMyPutongFriend", isOneOf({1})},
                                 {"isMyStarFriend", isOneOf({2})},
                                 {"resetLocalSeenApply", heard},
                                 {"startAcceptApply", makes(1, "ACCEPT_FRIEND_APPLY_SUC")},
                                 {"startApplyFriend", makes(3, "APPLY_FRIEND_SEND_SUC")},
                                 {"startChangeDescription",
                                  [](ReferenceHost& host, const HostCall& call) -> Value {
                                    // Unlike in makes, the person is looked up right away and the
                                    // record is kept for the answer. For a stranger nothing is
                                    // stored, but the notification still goes out.
                                    answerLater([&host, person = personOf(host, call[0]), remark = call[1]] {
                                      if (person) person.setProperty("description", remark);
                                      host.notifications.post("FRIEND_DESC_CHANGE_SUC");
                                    });
                                    return {};
                                  }},
                                 {"startDeleteFriend", makes(0, "DELETE_FRIEND_SUC")},
                                 {"startDownToNormalFriend", makes(1, "DOWN_FRIEND_NORMAL_SUC")},
                                 {"startFBUpToStarFriend", makes(2, "UP_FRIEND_STAR_SUC")},
                                 {"startGetFbFriends", findOnFacebook},
                                 {"startGetFriendsData", heard},
                                 {"startRejectApply", makes(0, "REJECT_APPLY_SUC")},
                                 {"startUpToStarFriend", makes(2, "UP_FRIEND_STAR_SUC")},
                                 {"toTable",
                                  [](ReferenceHost&, const HostCall& call) -> Value {
                                    // Answers with the asked property under its own name: "m_data"
                                    // gives a dictionary whose one key is "m_data".
                                    return {{call[0].text(), call.self->getProperty(call[0].text())}};
                                  }},
                             }};

/// What was last written to whom: {"lastMails": {"12": "See you tomorrow"}}.
const HostOperations mails{"MailController",
                           {
                               {"getFriendMailByUids",
                                [](ReferenceHost& host, const HostCall&) -> Value {
                                  answerLater([&host] {
                                    // The mails are stored before the notification is posted, so
                                    // that those who hear it find them in "lastMailMap".
                                    service(host).set("lastMailMap", host.data["lastMails"]);
                                    host.notifications.post("FriendsLastMailInfoUpdeta");
                                  });
                                  return {};
                                }},
                               {"openMailDialogViewFirst", heard},
                           }};

const HostOperations preview{"ThreeDTouchController",
                             {{"getInstance", instance("ThreeDTouchController")}, {"sendGetUserInfoCommand", heard}}};

const HostOperations heads{"GeneralManager", {{"isSpeIcon", [](ReferenceHost& host, const HostCall& call) -> Value {
                                                 return host.data["specialHeads"][call[0].text()].flag();
                                               }}}};

}  // namespace

}  // namespace kingdom
