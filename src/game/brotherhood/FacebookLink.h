#pragma once

#include <functional>
#include <string>

#include "engine/Node.h"
#include "screen/WaitGuard.h"

namespace kingdom {

/// Links the player's account to Facebook. Once it is, only the person that it belongs to can log in there.
class FacebookLink : public Node {
 public:
  FacebookLink();

  /// Whether whoever is logged in belongs to the account.
  void check();
  void logIn();
  /// Whether somebody else was logged in, so that the player has to log in anew.
  bool isForeign() const { return mustMatch; }
  /// The account and the log-in belong together.
  std::function<void()> linked;

 private:
  void hearOfLogIn();
  void bind(const std::string& id);
  void reject();
  void accept();

  const std::string account;  ///< on Facebook, that the player's belonged to when the screen opened
  bool mustMatch = false;
  WaitGuard wait;
};

}  // namespace kingdom
