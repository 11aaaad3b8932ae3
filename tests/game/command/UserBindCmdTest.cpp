/*
 * Links a player's account to an outside one, switches to another account or cancels a link, and
 * checks what the player is told, which news is posted and what is stored on the device. Answers
 * that end in a refusal or a cancel run as a table of cases through one parameterised test. The
 * longer paths, a successful link and a switch with its two questions, have tests of their own.
 * Both kinds share the fixture's player, uid 7, and the names left under the tmp keys before a
 * link is made.
 */
#include "game/command/UserBindCmd.h"

#include "GameFixture.h"
#include "engine/UserDefault.h"
#include "screen/Observer.h"

namespace kingdom {
namespace {

// An answer that names an account other than the fixture's player 7. A bind treats it as a
// conflict, a switch as the account to move to.
constexpr const char* owner = R"({"gameUid": "9", "gameUserName": "Cy", "gameUserLevel": "30", "serverId": "5",
  "buildcode": "b9", "ip": "10.0.0.5", "port": 8088, "zone": "COK5", "uuid": "u9"})";
// How that account is listed to the player: server, name and level, each indented by ten spaces
// and ended by a line break. The conflict hint and the first question of a switch both contain it.
constexpr const char* ownerLines = "          108755  5\n          105297  Cy\n          105298  30\n";

class UserBindCmdTest : public GameTest {
 protected:
  UserBindCmdTest() {
    // The slot table turns the name vk into 3, the key under which the player's bind info is kept.
    game.data = json(R"({"player": {"uid": "7", "m_platFormBindInfo": {"3": {}}}, "bindingSlots": {"vk": "3"}})");
    // This id differs from the f1 that the tests send, so a check for f1 proves that the id came
    // from the request and not from here.
    engine.defaults.setStringForKey("tmpFaceBook_uid", "f0");
    engine.defaults.setStringForKey("tmpFaceBook_Name", "Ann F");
    engine.defaults.setStringForKey("tmpGooglePlayName", "Ann G");
    engine.defaults.setStringForKey("custom_uid", "m0");
  }
  std::string stored(const char* key) const { return engine.defaults.getStringForKey(key); }
  /// What was posted, with its object: "userBindBack 1 UserBindCancel fb".
  std::string news() const {
    std::string told;
    for (const auto& post : game.notifications.posts) {
      // Searching without the first letter catches both userBindBack and UserBindOK or
      // UserBindCancel, which differ in its case. Other news is left out.
      if (post.name.find("serBind") == std::string::npos) continue;
      told += (told.empty() ? "" : " ") + post.name + (post.object ? " " + post.object.text() : "");
    }
    return told;
  }
};

// One answer to one request, with all that should follow from it.
struct Case {
  const char* what;
  AccountLink link;
  const char* answer;
  // The hints in their order. An empty list means that the player must be told nothing.
  std::vector<std::string> told;
  // What follows "userBindBack 1", which comes with each case. Empty means that no more news is
  // posted.
  std::string news;
  // The text of the dialog that is left open, empty if there is none.
  std::string question = "";
  Platform platform = Platform::Android;
};

class UserBindAnswerTest : public UserBindCmdTest, public testing::WithParamInterface<Case> {};

TEST_P(UserBindAnswerTest, IsToldToThePlayerAndTheScreens) {
  const Case& now = GetParam();
  engine.platform = now.platform;
  // The platform has to be set before this, since the outcome may depend on it.
  sendAccountLink(now.link);
  reply("user.bind", json(now.answer));
  EXPECT_EQ(game.hints, now.told);
  EXPECT_EQ(news(), now.news.empty() ? "userBindBack 1" : "userBindBack 1 " + now.news);
  EXPECT_EQ(question(), now.question);
  EXPECT_EQ(game.callsOf("GameController", "removeWaitInterface").size(), 1u);
  // None of these answers completes a link or a switch, so nothing may be stored.
  EXPECT_EQ(stored("facebookUserID") + stored("googlePlayID") + stored("game_uid"), "");
}

constexpr auto Bind = AccountLink::Bind, Switch = AccountLink::Switch, Cancel = AccountLink::Cancel;
// The object of UserBindCancel follows the kind of account: fb, gp, or cu for mail. A link through
// bindPf posts no cancel, nor does a bind refused with E100186. The same code may be told
// differently by operation: a refused bind shows 105291 for E1, while a refused cancel shows
// nothing.
const std::vector<Case> cases{
    {"BoundElsewhere",
     {.operation = Bind, .facebook = "f1"},
     owner,
     {"4100012(4100015)\n" + std::string(ownerLines)},
     "UserBindCancel fb"},
    {"BoundElsewhereOnVk",
     {.operation = Bind, .bindPf = "vk"},
     owner,
     {"4100012(4100018)\n" + std::string(ownerLines)},
     ""},
    {"Refused", {.operation = Bind, .googlePlay = "g1"}, R"({"errorCode": "E1"})", {"105291"}, "UserBindCancel gp"},
    {"RefusedQuietly", {.operation = Bind, .facebook = "f1"}, R"({"errorCode": "E100186"})", {"E100186"}, ""},
    {"SwitchRefused",
     {.operation = Switch, .googlePlay = "g1"},
     R"({"errorCode": "105275"})",
     {"105275(113900)"},
     "UserBindCancel gp",
     "",
     Platform::IOS},
    {"SwitchFails",
     {.operation = Switch, .facebook = "f1"},
     R"({"errorCode": "E000000"})",
     {"E000000"},
     "UserBindCancel fb"},
    {"SwitchFailsOtherwise",
     {.operation = Switch, .facebook = "f1"},
     R"({"errorCode": "E2"})",
     {},
     "UserBindCancel fb"},
    {"NobodyToSwitchTo",
     {.operation = Switch, .facebook = "f1"},
     R"({"status": 0})",
     {},
     "UserBindCancel fb",
     "105299"},
    {"CancelRefused", {.operation = Cancel, .facebook = "f1"}, R"({"errorCode": "E1"})", {}, ""},
    {"MailNotConfirmed",
     {.operation = Bind, .mail = "a@b.c", .pass = "p"},
     R"({"status": 1})",
     {"email not confirm!"},
     "UserBindCancel cu"},
    {"WrongPassword",
     {.operation = Bind, .mail = "a@b.c", .pass = "p"},
     R"({"status": 2})",
     {"passsword error!"},
     "UserBindCancel cu"},
};
// The case's name becomes part of the test's name, so it has to be unique and made of letters,
// digits or underscores.
INSTANTIATE_TEST_SUITE_P(All, UserBindAnswerTest, testing::ValuesIn(cases),
                         [](const auto& info) { return info.param.what; });

TEST_F(UserBindCmdTest, WhatWasBoundIsRemembered) {
  layer->call("UserBindCmd.send", json(R"({"optType": 1, "facebook": "f1", "accessToken": "t", "pass": ""})"));
  // Fields that were not given are sent as empty text rather than left out.
  EXPECT_EQ(lastSent(),
            json(R"({"googlePlay": "", "facebook": "f1", "deviceId": "", "mail": "", "pass": "", "optType": 1,
    "googleAccountName": "", "facebookAccountName": "", "bindId": "", "bindPf": "", "accessToken": "t", "inputCode": ""})"));
  reply("user.bind");
  EXPECT_EQ(news(), "userBindBack 1 UserBindOK");
  // The id is the one from the request, the name the one kept under tmpFaceBook_Name.
  EXPECT_EQ(stored("facebookUserID") + " " + stored("FaceBook_Name"), "f1 Ann F");
  EXPECT_TRUE(game.data["player"]["bindFlag"].flag());

  sendAccountLink({.operation = Bind, .googlePlay = "g1"});
  reply("user.bind");
  EXPECT_EQ(stored("googlePlayID") + " " + stored("googlePlayName"), "g1 Ann G");

  // Cleared first, so that the f1 found below can only have been stored by the next answer.
  engine.defaults.setStringForKey("facebookUserID", "");
  sendAccountLink({.operation = Bind, .facebook = "f1"});
  // 7 is the fixture's own player. An answer that names an account is a conflict only if it is a
  // different one, such as the 9 of owner.
  reply("user.bind", {{"gameUid", "7"}});
  EXPECT_EQ(stored("facebookUserID"), "f1") << "the player's own account is linked there already";

  // Makes a stray copy visible: if linking vk also stored the Facebook id, f1 would be replaced.
  engine.defaults.setStringForKey("tmpFaceBook_uid", "of somebody else");
  sendAccountLink({.operation = Bind, .bindPf = "vk", .bindId = "v1", .bindName = "Ann V"});
  reply("user.bind");
  EXPECT_EQ(stored("facebookUserID"), "f1") << "nothing was bound there this time";
  EXPECT_EQ(game.data["player"]["m_platFormBindInfo"]["3"],
            json(R"({"bindPf": "vk", "bindId": "v1", "bindName": "Ann V"})"));
}

TEST_F(UserBindCmdTest, WhoHearsOfTheAnswerMayWaitForSomethingElse) {
  std::vector<std::size_t> removed;
  const auto listener = engine.scene().add(make<Node>());
  // Each listener notes how often the wait had been removed by the time its news arrived. It must
  // be once already, because a listener may start a wait of its own, and a later removal would end
  // that one.
  for (const char* news : {"userBindBack", "UserBindOK"})
    listener->add(make<Observer>(
        news, [&](const Value&) { removed.push_back(game.callsOf("GameController", "removeWaitInterface").size()); }));
  sendAccountLink({.operation = Bind, .facebook = "f1"});
  reply("user.bind");
  EXPECT_EQ(removed, (std::vector<std::size_t>{1, 1}));
  EXPECT_EQ(game.callsOf("GameController", "removeWaitInterface").size(), 1u);
}

TEST_F(UserBindCmdTest, ASwitchTakesTwoAnswersWithAPauseBetween) {
  const auto ask = [&] {
    sendAccountLink({.operation = Switch, .facebook = "f1"});
    reply("user.bind", json(owner));
    EXPECT_EQ(question(), "105296\n" + std::string(ownerLines) + "105286\n");
    game.dialogs.answer(true);
    // The first question is gone before the second is put. The second appears after the tick, so a
    // test that answered at once would find no dialog.
    EXPECT_EQ(question(), "");
    player.tick(1);
    EXPECT_EQ(question(), "105294");
  };
  ask();
  game.dialogs.answer(false);
  // Saying no to the second question cancels the switch and leaves the device as it was, so the
  // whole path can be taken again.
  EXPECT_EQ(news(), "userBindBack 1 UserBindCancel fb");
  EXPECT_EQ(stored("game_uid"), "");
  ask();
  game.dialogs.answer(true);
  // The port comes as the number 8088 and is stored as text.
  EXPECT_EQ(stored("game_uid") + " " + stored("account_port") + " " + stored("facebookUserID"), "9 8088 f1");
  // One bind for each round. The cleaning request belongs to the round that was confirmed twice.
  EXPECT_EQ(sent(), "user.bind user.bind user.clean.post");
  EXPECT_EQ(asked("CCDeviceForLua", "cancelNotice"), json("[-1]"));
  EXPECT_EQ(game.callsOf("GameController", "ResetGame").size(), 1u);
  EXPECT_EQ(game.callsOf("DESUserDefault", "setValueForKey").size(), 0u);
}

}  // namespace
}  // namespace kingdom
