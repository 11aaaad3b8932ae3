#pragma once

#include <gtest/gtest.h>

#include "CommonLib/FeatureLayer.h"
#include "CommonLib/externPlus.h"
#include "CommonLib/print.h"
#include "Player.h"
#include "engine/Engine.h"
#include "host/ReferenceHost.h"

namespace kingdom {

/// The whole layer on the reference host, with a player in front of it. What the layer prints is kept.
class GameTest : public testing::Test {
 protected:
  GameTest() : player(engine) {
    printSink = [this](const std::string& text) { printedText += text; };
    engine.frames.assumeAll(Size{100, 100});
    engine.onError = [this](const std::string& message) { errors.push_back(message); };
    layer = std::make_unique<FeatureLayer>(game);
    printedText.clear();
  }
  ~GameTest() override {
    game.popups.removeAll();
    layer.reset();
    printSink = nullptr;
    for (const auto& error : errors) ADD_FAILURE() << error;
  }

  Value fire(std::string_view event, Value data = Value::dictionary(), const std::string& newKey = {}) {
    layer->onFireEvent(event, data, newKey);
    return data;
  }
  /// The server answers a command.
  void reply(const std::string& command, Value params = Value::dictionary()) {
    fire("lua_cmd_back", {{"cmd", command}, {"params", std::move(params)}});
  }
  void refuse(const std::string& command, const std::string& code) { reply(command, {{"errorCode", code}}); }
  /// The names of the commands sent so far, joined by blanks.
  std::string sent() const {
    std::string names;
    for (const auto& command : game.server.sent) names += (names.empty() ? "" : " ") + command.name;
    return names;
  }
  /// The object of each notification of that name, oldest first.
  Value posted(std::string_view name) const {
    Value objects = Value::list();
    for (const auto& post : game.notifications.posts) {
      if (post.name == name) objects.add(post.object);
    }
    return objects;
  }
  /// What the last call of an operation was given, as a list.
  Value asked(std::string_view object, std::string_view operation) const {
    const auto calls = game.callsOf(object, operation);
    return calls.empty() ? Value() : calls.back();
  }

  std::string printedText;
  std::vector<std::string> errors;  ///< that ended a call; a test that expects one clears them
  Engine engine;
  ReferenceHost game;
  Player player;
  std::unique_ptr<FeatureLayer> layer;
};

}  // namespace kingdom
