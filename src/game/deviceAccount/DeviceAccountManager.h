#pragma once

#include <functional>
#include <vector>

#include "CommonLib/Singleton.h"
#include "game/deviceAccount/GameAccount.h"

namespace kingdom {

/// The game accounts that are bound to this device. A transfer code takes one of them to another device.
///
/// What is asked of the server calls back when all is stored; a refusal is shown and does not.
class DeviceAccountManager : public Singleton<DeviceAccountManager> {
 public:
  struct TransferCode {
    std::string code;
    std::int64_t end = 0;  ///< in seconds of the server's time; 0 when it does not expire
  };

  const std::vector<GameAccount>& getAccounts() const { return accounts; }
  /// The one that was made last.
  const TransferCode& getCode() const { return code; }

  static void requestAccounts(std::function<void()> told);
  /// Binds the account of another device to this one, too.
  static void importAccount(const std::string& code, std::function<void()> imported);
  static void makeCode(const std::string& uid, std::function<void()> made);
  /// The account is no longer listed on this device.
  static void hideAccount(const std::string& uid, std::function<void()> hidden);

  /// Restarts the game with that account. Whoever calls it has asked the player.
  static void switchTo(const GameAccount& account);

 private:
  void readAccounts(const Value& reply);

  std::vector<GameAccount> accounts;
  TransferCode code;
};

}  // namespace kingdom
