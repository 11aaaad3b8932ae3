/*
 * Ties a Facebook log-in to the account by way of notifications. check asks who is logged in and
 * logIn starts a new log-in; the answers come back as news to the observers set up in the
 * constructor. An account without an owner is bound to the new id, otherwise the id is compared
 * with the owner's. The outcome reaches the user of this node through linked or refused, which
 * must be set before either can be called.
 */
#include "game/brotherhood/FacebookLink.h"

#include "CommonLib/askGame.h"
#include "CommonLib/externPlus.h"
#include "game/brotherhood/mine.h"
#include "game/command/UserBindCmd.h"
#include "game/utility/utilityFunc.h"
#include "screen/Observer.h"
#include "screen/game.h"

namespace kingdom {

namespace {

HostObject& facebook() { return host("FBUtiliesInLua"); }
/// To whom on Facebook the account belongs; "" for nobody yet.
std::string owner() { return facebookNote("facebookUserID"); }

}  // namespace

FacebookLink::FacebookLink() {
  const auto hear = [this](const char* news, std::function<void()> heard) {
    add(make<Observer>(news, [heard = std::move(heard)](const Value&) { heard(); }));
  };
  hear("FB_request_user_id", [this] {
    performWithDelay(
        *this, [this] { judge(facebookNote("FB_request_user_id")); }, 0.4);
  });
  hear("MFBLoginSucess", [this] {
    performWithDelay(
        *this, [this] { hearOfLogIn(); }, 0.2);
  });
  // This news ends the waiting but says nothing of success; only UserBindOK leads to linked.
  hear("userBindBack", [this] { wait.end(); });
  hear("UserBindOK", [this] {
    wait.end();
    linked();
  });
}

void FacebookLink::check() {
  wait.begin(*getParent());
  askGame(
      {.news = {"FB_request_user_id"}, .lost = whileAlive(*this, [this] { refused(); })},
      [] { facebook().call("requestForMeInfo"); }, whileAlive(*this, [this] { wait.end(); }));
}

void FacebookLink::logIn() {
  if (facebook().call("fbIsLogin").flag()) facebook().call("fbLogout");
  // Set before fbLogin runs, and taken back if the log-in can't even start.
  sharedData().setProperty("isBind", true);
  if (facebook().call("fbLogin").flag()) return;
  sharedData().setProperty("isBind", false);
  hint(getLang("107080"));
}

void FacebookLink::hearOfLogIn() {
  const std::string id = facebookNote("tmpFaceBook_uid");
  if (id.empty()) return;
  // The first log-in claims the account; later ones must match it.
  owner().empty() ? bind(id) : judge(id);
}

void FacebookLink::bind(const std::string& id) {
  wait.begin(*getParent());
  sendAccountLink({.facebook = id,
                   .facebookName = facebookNote("tmpFaceBook_Name"),
                   .accessToken = facebookNote("tmpFaceBook_token")});
}

void FacebookLink::judge(const std::string& id) { id == owner() ? accept() : reject(); }

void FacebookLink::reject() {
  hint(getLang("107078"));
  // The stranger is logged out before refused is called, so the listener finds nobody logged in.
  facebook().call("fbLogout");
  refused();
}

void FacebookLink::accept() {
  sharedData().setProperty("installFriendsInfo", "");
  linked();
}

}  // namespace kingdom
