/*
 * Sends an account link and carries its answer to an end. handleReceive first clears the wait
 * screen and posts "userBindBack"; the base class then leads on to `refused` or `succeeded`.
 * `succeeded` weighs the owner, the operation and the status, and goes on to `meet`, `finish` or
 * `giveUp`. Names from the latest platform log-in sit under "tmp" keys and are copied to the
 * lasting ones only by `finish` or `switchTo`.
 */
#include "game/command/UserBindCmd.h"

#include "CommonLib/LuaCommand.h"
#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"
#include "CommonLib/print.h"
#include "engine/Engine.h"
#include "engine/UserDefault.h"
#include "game/controller/GlobleDataControoller.h"
#include "game/deviceAccount/GameAccount.h"
#include "screen/game.h"

namespace kingdom {

namespace {

void set(const char* key, const std::string& value) { engine().defaults.setStringForKey(key, value); }
/// What the latest log-in to a platform has left.
std::string latest(const char* key) { return engine().defaults.getStringForKey(key); }

/// One after the other, since no answer says what it is about.
class UserBindCmd : public LuaCommandBase {
 public:
  explicit UserBindCmd(const AccountLink& link)
      : LuaCommandBase("user.bind"),
        operation(link.operation),
        facebook(link.facebook),
        googlePlay(link.googlePlay),
        isMail(!link.mail.empty()),
        bindPf(link.bindPf),
        bindId(link.bindId),
        bindName(link.bindName) {
    putParam("googlePlay", link.googlePlay);
    putParam("facebook", link.facebook);
    putParam("deviceId", link.device);
    putParam("mail", link.mail);
    putParam("pass", link.pass);
    putParam("optType", link.operation);
    putParam("googleAccountName", link.googlePlayName);
    putParam("facebookAccountName", link.facebookName);
    putParam("bindId", link.bindId);
    putParam("bindPf", link.bindPf);
    putParam("accessToken", link.accessToken);
    putParam("inputCode", link.inputCode);
    if (isIOS()) putParam("pf", "AppStore");
  }

  bool isSentInTurn() const override { return true; }

  bool handleReceive(const Value& reply) override {
    // Must come before the side effects, or another command's reply would take the wait screen
    // away.
    if (reply["cmd"].text() != getName()) return false;
    host("CCCommonUtilsForLua").call("addEventToFaceBook", "BindingAccountHandler");
    endWaitScreen();
    // Posted for refusals as well as successes, before it is settled which one this is.
    CCSafeNotificationCenter::postNotification("userBindBack", "1");
    return LuaCommandBase::handleReceive(reply);
  }

 private:
  /// Before anybody hears of the answer, who may then wait for something else.
  static void endWaitScreen() { host("GameController").call("getInstance").call("removeWaitInterface"); }

  // The wait screen goes here too, but unlike handleReceive this posts no "userBindBack".
  void lost() override { endWaitScreen(); }
  // Left empty because `refused` picks the texts by operation and code.
  void showError(const std::string&) override {}

  // E100186 is hinted at for every operation and returns at once; a refused Cancel stays silent.
  // Neither reaches giveUp, so neither posts "UserBindCancel". A refused Bind or Switch does,
  // whatever its code.
  void refused(const Value& params) override {
    const std::string code = params["errorCode"].text();
    if (code == "E100186") return flyErrorHint(code);
    if (operation == AccountLink::Cancel) return;
    if (operation == AccountLink::Bind) flyText(getLang("105291"));
    if (operation == AccountLink::Switch && code == "105275") flyText(getLang(code, storeName()));
    if (operation == AccountLink::Switch && code == "E000000") flyText(getLang(code));
    giveUp();
  }

  void succeeded(const Value& params) override {
    constexpr int done = 0, unconfirmed = 1, wrongPassword = 2;
    const GameAccount owner = readGameAccount(params);
    // Binding to an account whose owner is this very player counts as linked, so the status
    // decides. Any other owner goes to `meet`, and when switching even the player's own uid does.
    const bool isLinked = operation == AccountLink::Bind && owner.uid == GlobalDataCtr::getUuid();
    if (!owner.uid.empty() && !isLinked) return meet(owner);
    const std::int64_t status = params["status"].integer();
    if (status > done) {
      set("custom_uid", "");
      if (status == unconfirmed) flyText("email not confirm!");
      if (status == wrongPassword) flyText("passsword error!");
      // Statuses 1 and 2 have a text and give up. A higher one, such as 3, only clears
      // "custom_uid".
      if (status <= wrongPassword) giveUp();
    } else if (operation == AccountLink::Bind) {
      finish();
    } else {
      // Reached by Switch and Cancel when the answer names no owner and reports no problem.
      YesNoDialog::show(getLang("105299"));
      giveUp();
    }
  }

  // The names of the platforms

  static const char* googlePlayText(const char* usual) { return isIOS() ? "113900" : usual; }

  // Facebook goes before Google Play if both ids are given; with neither the name is "".
  std::string storeName() const {
    if (!facebook.empty()) return getLang("105269");
    return googlePlay.empty() ? "" : getLang(googlePlayText("105270"));
  }

  std::string platformName() const {
    if (!facebook.empty()) return getLang("4100015");
    if (!googlePlay.empty()) return getLang(googlePlayText("4100016"));
    return bindPf == "weibo" ? getLang("4100017") : bindPf == "vk" ? getLang("4100018") : "";
  }

  // What becomes of it

  /// That account is bound to a game account already.
  void meet(const GameAccount& owner) {
    if (operation == AccountLink::Bind) {
      flyText(getLang("4100012", platformName()) + "\n" + accountLines(owner));
      giveUp();
    } else if (operation == AccountLink::Switch) {
      // The callbacks run when the player has chosen, perhaps long after the answer, so they hold
      // a reference that keeps this command alive.
      const auto self = refTo(*this);
      askToSwitch(
          owner, [self, owner] { self->switchTo(owner); }, [self] { self->giveUp(); }, 1);
    }
  }

  // Stores the other account's log-in, then restarts the game with it. Both platform ids are
  // written even when empty: a switch through Facebook sets "googlePlayID" to "", so no id of the
  // former account is left behind.
  void switchTo(const GameAccount& account) const {
    set("FaceBook_Name", latest("tmpFaceBook_Name"));
    set("facebookUserID", facebook);
    set("googlePlayName", latest("tmpGooglePlayName"));
    set("googlePlayID", googlePlay);
    setNextLogIn(account);
    constexpr int allNotices = -1;
    host("CCDeviceForLua").call("cancelNotice", allNotices);
    // The qualifier is needed, as the command's own `send` would hide the free function.
    kingdom::send(
        {.name = "user.clean.post", .isStrict = true, .showError = [](const std::string& code) { Dprint(code); }});
    host("ChatController").call("leaveAccount");
    // Has to stay last, since the steps above belong to the running session.
    restartGame();
  }

  // Stores a platform's id only when it is the single one of the two; with both given, neither is
  // stored here. An empty latest name leaves the stored name alone.
  void finish() const {
    if (!facebook.empty() && googlePlay.empty()) {
      set("facebookUserID", facebook);
      if (const std::string name = latest("tmpFaceBook_Name"); !name.empty()) set("FaceBook_Name", name);
    }
    if (!googlePlay.empty() && facebook.empty()) {
      set("googlePlayID", googlePlay);
      if (const std::string name = latest("tmpGooglePlayName"); !name.empty()) set("googlePlayName", name);
    }
    engine().defaults.save();
    if (!bindPf.empty()) noteOtherPlatform();
    playerRecord().setProperty("bindFlag", true);
    hint(getLang("105290"));
    CCSafeNotificationCenter::postNotification("UserBindOK");
    constexpr int completedRegistration = 5;
    host("AppLibHelper").call("triggerEventPromotionForAdwords", completedRegistration);
  }

  void noteOtherPlatform() const {
    constexpr const char* member = "m_platFormBindInfo";
    // The host translates the platform's key into the name of its entry in the player's record.
    // Without such an entry nothing is noted, and `finish` goes on.
    const std::string place = host("CCCommonUtilsForLua").call("getBindType", bindPf).text();
    const Value record = playerRecord().call("toTable", member)[member][place];
    if (!record) return;
    record.setProperty("bindPf", bindPf);
    record.setProperty("bindId", bindId);
    record.call("setBindName", bindName);
  }

  // The first match decides: a link with both a Google Play id and a mail address counts as "gp"
  // and keeps "custom_uid". A device or another platform has no kind, so no "UserBindCancel" is
  // posted.
  void giveUp() const {
    const std::string kind = !facebook.empty() ? "fb" : !googlePlay.empty() ? "gp" : isMail ? "cu" : "";
    if (kind == "cu") set("custom_uid", "");
    engine().defaults.save();
    if (!kind.empty()) CCSafeNotificationCenter::postNotification("UserBindCancel", kind);
  }

  // Nothing of the password and the token is kept.
  const int operation;
  const std::string facebook;
  const std::string googlePlay;
  const bool isMail;
  const std::string bindPf;
  const std::string bindId;
  const std::string bindName;
};

/// For the game's own screens, with the names that it uses.
const HostFunction byName{"UserBindCmd.send", [](const Value& link) {
                            // These keys are not those of the request: "googlePlayName" is sent on
                            // as "googleAccountName", "device" as "deviceId".
                            sendAccountLink({.operation = static_cast<int>(link["optType"].integer()),
                                             .googlePlay = link["googlePlay"].text(),
                                             .googlePlayName = link["googlePlayName"].text(),
                                             .facebook = link["facebook"].text(),
                                             .facebookName = link["facebookName"].text(),
                                             .device = link["device"].text(),
                                             .mail = link["mail"].text(),
                                             .pass = link["pass"].text(),
                                             .bindPf = link["bindPf"].text(),
                                             .bindId = link["bindId"].text(),
                                             .bindName = link["bindName"].text(),
                                             .inputCode = link["inputCode"].text(),
                                             .accessToken = link["accessToken"].text()});
                          }};

}  // namespace

void sendAccountLink(const AccountLink& link) {
  const auto command = make<UserBindCmd>(link);
  // The callback belongs to the command, so a strong reference in it would make the command keep
  // itself alive. It is set before sending so that no end is missed.
  command->ended = [sent = weakTo(*command)] {
    // What is secret in it does not wait for an answer that may never come.
    if (const auto lost = sent.lock()) lost->releaseData();
  };
  command->send();
}

}  // namespace kingdom
