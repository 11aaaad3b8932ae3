#pragma once

#include <string>

namespace kingdom {

/// A link of the game account with an account elsewhere: on Facebook, Google Play or another platform, with a device,
/// or with a mail address and its password. What does not matter stays "".
struct AccountLink {
  enum Operation { Bind = 1, Switch = 2, Cancel = 3 };

  int operation = Bind;
  std::string googlePlay = {};  ///< the player's id there
  std::string googlePlayName = {};
  std::string facebook = {};
  std::string facebookName = {};
  std::string device = {};
  std::string mail = {};
  std::string pass = {};
  std::string bindPf = {};  ///< the key of another platform, with the id and name there
  std::string bindId = {};
  std::string bindName = {};
  std::string inputCode = {};
  std::string accessToken = {};
};

/// Binds the game account to that one, lets this device play the game account that is already bound to it, or cancels
/// the link. The player is told what comes of it. The game's wait screen goes with the answer, and "userBindBack" is
/// posted; "UserBindOK" follows when the accounts have been linked, "UserBindCancel" when nothing came of it, with
/// "fb", "gp" or "cu" for Facebook, Google Play and mail.
void sendAccountLink(const AccountLink& link);

}  // namespace kingdom
