/*
 * Gathers the player's Facebook friends, shows them in a row and lets him ask them for help or
 * invite others. Friends arrive as a notification or as text in the settings, which look() polls;
 * both ways end in take(), which rebuilds the row and may ask the server who has helped. Later
 * news changes the marks of single friends or clears them after a dig. Invitations join two lists,
 * those who play and those who don't yet.
 */
#include "game/brotherhood/TreasureFriends.h"

#include <algorithm>

#include "CommonLib/externPlus.h"
#include "game/brotherhood/mine.h"
#include "game/command/DataRecordCmd.h"
#include "game/utility/gameConst.h"
#include "game/utility/utilityFunc.h"
#include "screen/PopupView.h"
#include "screen/game.h"
#include "value/Json.h"

namespace kingdom {

namespace {

/// Who has helped. The game keeps it, also for the next opening.
Value knownHelps() { return host("ActivityController").call("getInstance").getProperty("baozangHelpArr"); }

// A friend without a uid has no account in the game to help, so a touch does nothing.
void help(const MineFriend& chosen) {
  if (!chosen.account.uid.empty())
    helpInMine(chosen.account, facebookNote("FaceBook_Name"), [] { hint(getLang("107081")); });
}

void thankForShare() {
  hint(getLang("107081"));
  make<DataRecordCmd>(OpenPanelType::FB_SHARE_FEED, Value(), Value())->send();
}

}  // namespace

TreasureFriends::TreasureFriends(TreasureUi& ui) {
  list = ui.m_friendNode->add(
      make<Friends>(ui.m_friendNode->getContentSize(), FacebookFriendCell::size(), Direction::Horizontal));
  list->touched = [this](const MineFriend& touched) { touched.isFree ? invite() : help(touched); };
  show();
}

/// From the first time on, also while a panel covers the screen, as the game's own for invitations does.
void TreasureFriends::onEnter() {
  // A node can enter more than once. The names already observed show that it is registered, and a
  // second round would make each notification count twice.
  if (!observed.empty()) return;
  observe("MFBFriendsList", [this](const Value& known) {
    if (known.isList()) take(known);
  });
  observe("MFBInviteFriends", [this](const Value& known) { takeInvitable(known); });
  observe("FB_open_invite_view", [this](const Value&) { invite(); });
  observe("msg_facebook_help_change", [this](const Value& helper) { hearOfHelp(helper); });
  observe(mineDugNews, [this](const Value&) {
    for (auto& helper : friends) helper.hasHelped = false;
    show();
  });
  for (const char* result : {"MFBFeedDialogResult", "MFBAskForHelpResult"})
    observe(result, [](const Value&) { thankForShare(); });
}

void TreasureFriends::observe(std::string name, std::function<void(const Value&)> heard) {
  observeWith(*this, name, std::move(heard));
  observed.push_back(std::move(name));
}

void TreasureFriends::onCleanup() {
  // Emptying the list also lets a later onEnter() register anew.
  for (const auto& name : std::exchange(observed, {})) unregisterScriptObserver(*this, name);
}

void TreasureFriends::ask() {
  // look() fills this property, so ask() has to run before it; otherwise a text found there would
  // count as an answer. When it does, hasAsked stays false.
  const bool isKnown = !sharedData().getProperty("installFriendsInfo").text().empty();
  if (isKnown || std::exchange(hasAsked, true)) return;
  for (const char* question : {"getFBFriendList", "inviteFriends"}) host("FBUtiliesInLua").call(question);
}

void TreasureFriends::look() {
  const std::string told = facebookNote("installFriendsInfo");
  sharedData().setProperty("installFriendsInfo", told);
  // Called each second, so an unchanged text must not rebuild the row. The text is remembered
  // before it is parsed, which also keeps an unreadable one from being parsed again and again.
  if (told == knownText) return;
  knownText = told;
  if (const Value known = parseJson(told); !known.items().empty()) take(known);
}

void TreasureFriends::take(const Value& known) {
  friends = readMineFriends(known);
  // A copy, as the loop below writes into the entries. Flag "1" marks those who play, "0" in
  // readInvitable() those who don't.
  players = known.copy();
  std::string ids;
  for (Value player : players.items()) {
    const std::string id = player["id"].text();
    player.set("flag", "1");
    if (!player.has("picture")) player.set("picture", facebookPicture(id));
    ids += (ids.empty() ? "" : ",") + id;
  }
  if (!ids.empty()) askForHelps(ids);
  noteHelps(friends, knownHelps());
  show();
}

void TreasureFriends::askForHelps(const std::string& ids) {
  const Value known = knownHelps();
  // Asks just while the kept list is there but empty. The flag is set last in the condition, so a
  // skipped call doesn't use it up. A failure clears it for another try; after a success it stays
  // set.
  if (!known.isList() || !known.empty() || std::exchange(isAskingForHelps, true)) return;
  askForMineFriends(ids, whileAlive(*this, [this](const Value& reply) { takeHelps(reply["friendList"]); }),
                    whileAlive(*this, [this] { isAskingForHelps = false; }));
}

void TreasureFriends::takeHelps(const Value& told) {
  Value known = knownHelps();
  for (const auto& one : told.items()) known.add(one);
  noteHelps(friends, known);
  show();
}

void TreasureFriends::hearOfHelp(const Value& helper) {
  // Somebody who isn't in the row is ignored, and the row is not drawn again.
  const auto known = std::ranges::find(friends, helper["fId"].text(), &MineFriend::id);
  if (known == friends.end()) return;
  known->hasHelped = true;
  show();
}

void TreasureFriends::takeInvitable(const Value& told) {
  invitable = told.isList() ? told.copy() : Value::list();
  // Anything but a list means that the names have to be read from the settings, a moment later.
  // Until then the list is empty.
  if (told.isList()) return;
  performWithDelay(
      *this, [this] { readInvitable(); }, 0.2);
}

void TreasureFriends::readInvitable() {
  const std::string told = facebookNote("inviteFriends");
  sharedData().setProperty("inviteFriendsInfo", told);
  for (const auto& one : parseJson(told).items())
    invitable.add({{"id", one["id"].text()},
                   {"name", one["name"].text()},
                   {"picture", one["picture"]["data"]["url"].text()},
                   {"flag", "0"}});
}

void TreasureFriends::invite() {
  sharedData().setProperty("isBind", true);
  // Works on a copy, or each opening would add the players to the invitable ones once more.
  Value all = invitable.copy();
  for (const auto& player : players.items()) all.add(player);
  if (all.empty()) {
    host("FBUtiliesInLua").call("postFBSelectedFriendList", all, getLang("107077"));
  } else {
    openHostScreen("FacebookInviteView", {{"param", all}});
  }
  noteHelpCall();
  // The view opens at each call, but the friends who play are called for help once in the life of
  // this node.
  if (!std::exchange(hasCalled, true)) callForHelp();
}

void TreasureFriends::callForHelp() const {
  std::vector<MineAccount> accounts;
  for (const auto& known : friends) {
    if (!known.account.uid.empty()) accounts.push_back(known.account);
  }
  callForMineHelp(accounts, facebookNote("FaceBook_Name"));
}

}  // namespace kingdom
