/*
 * Keeps what the server last told of the accounts on this device and of the transfer code. The
 * requests go through ask, which stores the reply in the singleton before it calls back, so a
 * callback can read the new state at once. Listing and importing replace the whole list, while
 * hiding takes out one account.
 */
#include "game/deviceAccount/DeviceAccountManager.h"

#include "CommonLib/LuaCommand.h"
#include "CommonLib/hostEvents.h"
#include "engine/Engine.h"

namespace kingdom {

namespace {

const HostFunction purge{"DeviceAccountManager.purge", DeviceAccountManager::purge};

/// One of its kind after the other, since no answer says what was asked.
void ask(const char* command, Value params, std::function<void(const Value& reply)> store, std::function<void()> done) {
  send({.name = command,
        .params = std::move(params),
        .succeeded =
            [store = std::move(store), done = std::move(done)](const Value& reply) {
              store(reply);
              if (done) done();
            },
        .isSentInTurn = true,
        .isStrict = true});
}

}  // namespace

void DeviceAccountManager::readAccounts(const Value& reply) {
  // Accounts that the reply leaves out disappear. References to elements of getAccounts() do not
  // survive this.
  accounts.clear();
  for (const auto& record : reply["accounts"].items()) accounts.push_back(readGameAccount(record));
}

void DeviceAccountManager::requestAccounts(std::function<void()> told) {
  ask(
      "device.bind.info", Value::dictionary(), [](const Value& reply) { getInstance().readAccounts(reply); },
      std::move(told));
}

void DeviceAccountManager::importAccount(const std::string& code, std::function<void()> imported) {
  ask(
      "device.bind.import", {{"code", code}}, [](const Value& reply) { getInstance().readAccounts(reply); },
      std::move(imported));
}

void DeviceAccountManager::makeCode(const std::string& uid, std::function<void()> made) {
  ask(
      "device.bind.export", {{"opUid", uid}},
      [](const Value& reply) {
        // The reply counts in milliseconds and end in seconds: 1500000 becomes 1500, and 0 stays
        // 0.
        getInstance().code = {reply["code"].text(), reply["expireTime"].integer() / 1000};
      },
      std::move(made));
}

void DeviceAccountManager::hideAccount(const std::string& uid, std::function<void()> hidden) {
  ask(
      "device.bind.hide", {{"opUid", uid}},
      [uid](const Value&) {
        // Runs only after the server has agreed. The uid is captured as a copy, since the caller's
        // text may be gone by then.
        std::erase_if(getInstance().accounts, [&](const GameAccount& each) { return each.uid == uid; });
      },
      std::move(hidden));
}

void DeviceAccountManager::switchTo(const GameAccount& account) {
  // Who owns the former account on Facebook and Google Play
  for (const char* key : {"facebookUserID", "FaceBook_Name", "googlePlayID", "googlePlayName"})
    engine().defaults.setStringForKey(key, "");
  // Has to come before the restart, which is to start with this account.
  setNextLogIn(account);
  restartGame();
}

}  // namespace kingdom
