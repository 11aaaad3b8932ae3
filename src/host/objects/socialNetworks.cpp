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

const HostOperations facebook{"FBUtiliesInLua",
                              {
                                  {"fbIsLogin", entry("isOnFacebook")},
                                  {"fbLogin",
                                   [](ReferenceHost& host, const HostCall&) -> Value {
                                     host.data.set("isOnFacebook", true);
                                     return {};
                                   }},
                                  {"fbPublishFeedDialog", posts("MFBFeedDialogResult")},
                                  {"getFBFriendList", listFriends},
                              }};
const HostOperations chinese{"SocialShareController",
                             {{"shareWeiBo", posts("WeiBoFeedDialogResult")}, {"shareWeiXin", heard}}};
const HostOperations platform{"GlobalData", {{"isChinaPlatForm", entry("isInChina")}}};
const HostOperations attribution{"AppLibHelper", {{"triggerEventPromotionForAdwords", heard}}};

}  // namespace

}  // namespace kingdom
