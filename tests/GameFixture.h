#pragma once

#include <gtest/gtest.h>

#include "CommonLib/externPlus.h"
#include "Player.h"
#include "engine/Engine.h"
#include "host/ReferenceHost.h"

namespace kingdom {

/// An engine with the reference host behind it and a player in front.
class HostTest : public testing::Test {
 protected:
  HostTest() : player(engine) {
    setHost(&game);
    engine.frames.assumeAll(Size{100, 100});
    engine.onError = [](const std::string& message) { ADD_FAILURE() << message; };
  }
  ~HostTest() override {
    game.popups.removeAll();
    setHost(nullptr);
    setFunctionKeysCached(false);
    functionOpenKeyInit();
  }

  /// What the last call of an operation was given, as a list.
  Value asked(std::string_view object, std::string_view operation) const {
    const auto calls = game.callsOf(object, operation);
    return calls.empty() ? Value() : calls.back();
  }

  Engine engine;
  ReferenceHost game;
  Player player;
};

}  // namespace kingdom
