#pragma once

#include <gtest/gtest.h>

#include "CommonLib/FeatureLayer.h"
#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"
#include "CommonLib/print.h"
#include "Player.h"
#include "engine/Engine.h"
#include "host/ReferenceHost.h"
#include "screen/screens.h"

namespace kingdom {

/// Something that stands for another feature while the tests of one file run, whether that feature exists or not.
///
///     const StandInFunction stage{"FortressController.getCurStage", [] { return 8; }};
///     const StandInScreen<Noted> shop{"game.fortress.FortressSellView"};
class StandIn {
 public:
  /// Changes places with the real thing; a second time changes back.
  static void exchange(std::string_view file) {
    for (const auto& entry : all()) {
      if (entry.file == file) entry.swap();
    }
  }

 protected:
  StandIn(std::string file, std::function<void()> swap) { all().push_back({std::move(file), std::move(swap)}); }

 private:
  struct Entry {
    std::string file;
    std::function<void()> swap;
  };
  static std::vector<Entry>& all() {
    static std::vector<Entry> entries;
    return entries;
  }
};

struct StandInFunction : StandIn {
  StandInFunction(std::string name, Value function, const char* file = __builtin_FILE())
      : StandIn(file, [name = std::move(name), function = std::move(function)]() mutable {
          function = exchangeGlobal(name, function);
        }) {}
};

template <class T>
struct StandInScreen : StandIn {
  explicit StandInScreen(std::string path, const char* file = __builtin_FILE())
      : StandIn(file, [path = std::move(path), factory = screenFactory<T>()]() mutable {
          factory = exchangeScreen(path, factory);
        }) {}
};

/// The whole layer on the reference host, with a player in front of it. What the layer prints is kept.
class GameTest : public testing::Test {
 protected:
  GameTest() : player(engine) {
    StandIn::exchange(testing::UnitTest::GetInstance()->current_test_info()->file());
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
    StandIn::exchange(testing::UnitTest::GetInstance()->current_test_info()->file());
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
