// What the game shares on social networks, for those of its players who have an account there.

#include "host/objects/answers.h"
#include "value/Json.h"

namespace kingdom {

namespace {

/// A post is made at once; a screen hears of it when the player is back.
HostOperation posts(const char* result) {
  return [result](ReferenceHost& host, const HostCall&) -> Value {
    answerLater([&host, result] { host.notifications.post(result); });
    return {};
  };
}

/// The player's friends who play come as the sample data's "facebookFriends": [{"id": "f1", "name": "Cid"}]. Where they
/// are left in a setting, the layer has to look.
Value listFriends(ReferenceHost& host, const HostCall&) {
  answerLater([&host] {
    if (!host.data.has("facebookFriends")) return;
    engine().defaults.setStringForKey("installFriendsInfo", toJson(host.data["facebookFriends"]));
    host.notifications.post("MFBFriendsList", host.data["facebookFriends"].copy());
  });
  return {};
}

/// Whoever the sample data's "facebookAccount" names logs in: {"id": "f7", "name": "Ann A."}.
Value logIn(ReferenceHost& host, const HostCall&) {
  if (host.data["facebookIsDown"].flag()) return false;
  host.data.set("isOnFacebook", true);
  engine().defaults.setStringForKey("tmpFaceBook_uid", host.data["facebookAccount"]["id"].text());
  engine().defaults.setStringForKey("tmpFaceBook_Name", host.data["facebookAccount"]["name"].text());
  answerLater([&host] { host.notifications.post("MFBLoginSucess"); });
  return true;
}

Value tellWho(ReferenceHost& host, const HostCall&) {
  answerLater([&host] {
    engine().defaults.setStringForKey("FB_request_user_id", host.data["facebookAccount"]["id"].text());
    host.notifications.post("FB_request_user_id");
  });
  return {};
}

const HostOperations facebook{"FBUtiliesInLua",
                              {
                                  {"fbIsLogin", entry("isOnFacebook")},
                                  {"fbLogin", logIn},
                                  {"fbLogout",
                                   [](ReferenceHost& host, const HostCall&) -> Value {
                                     host.data.set("isOnFacebook", false);
                                     return {};
                                   }},
                                  {"fbPublishFeedDialog", posts("MFBFeedDialogResult")},
                                  {"getFBFriendList", listFriends},
                                  {"inviteFriends", posts("MFBInviteFriends")},
                                  {"postFBSelectedFriendList", posts("MFBAskForHelpResult")},
                                  {"requestForMeInfo", tellWho},
                              }};
const HostOperations chinese{"SocialShareController",
                             {{"shareWeiBo", posts("WeiBoFeedDialogResult")}, {"shareWeiXin", heard}}};
const HostOperations platform{"GlobalData", {{"isChinaPlatForm", entry("isInChina")}}};
const HostOperations attribution{"AppLibHelper", {{"triggerEventPromotionForAdwords", heard}}};

}  // namespace

}  // namespace kingdom
