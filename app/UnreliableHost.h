#pragma once

#include <functional>

#include "host/ReferenceHost.h"

namespace kingdom {

/// A game that at times refuses what it is asked, answers nothing or something senseless.
class UnreliableHost : public ReferenceHost {
 public:
  enum class Mood { Honest, Refuses, Lies };

  Value handle(const HostCall& call) override;

  /// How the game takes the next call.
  std::function<Mood()> mood = [] { return Mood::Honest; };
  std::function<Value()> nonsense = [] { return Value(); };
  /// Whether a switch that the account does not mention is on.
  std::function<bool()> isSwitchedOn = [] { return false; };
  /// What else happens once a command has been sent or a notification posted.
  std::function<void()> meanwhile = [] {};
};

}  // namespace kingdom
