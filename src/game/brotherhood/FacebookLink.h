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

  /// Whether the account belongs to whoever is logged in.
  void check();
  void logIn();
  /// The account and the log-in belong together.
  std::function<void()> linked;
  /// Somebody else was logged in, and is no longer, or Facebook doesn't tell who it is.
  std::function<void()> refused;

 private:
  void hearOfLogIn();
  void bind(const std::string& id);
  void judge(const std::string& id);
  void reject();
  void accept();

  WaitGuard wait;
};

}  // namespace kingdom
