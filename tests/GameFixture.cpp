#include "GameFixture.h"

namespace kingdom {

namespace {

struct Entry {
  std::string file;
  std::function<void()> swap;
};

std::vector<Entry>& standIns() {
  static std::vector<Entry> entries;
  return entries;
}

}  // namespace

void StandIn::exchange(std::string_view file) {
  for (const auto& entry : standIns()) {
    if (entry.file == file) entry.swap();
  }
}

StandIn::StandIn(std::string file, std::function<void()> swap) {
  standIns().push_back({std::move(file), std::move(swap)});
}

StandInFunction::StandInFunction(std::string name, Value function, const char* file)
    : StandIn(file, [name = std::move(name), function = std::move(function)]() mutable {
        function = exchangeGlobal(name, function);
      }) {}

GameTest::GameTest() : player(engine) {
  StandIn::exchange(testing::UnitTest::GetInstance()->current_test_info()->file());
  printSink = [this](const std::string& text) { printedText += text; };
  engine.frames.assumeAll(Size{100, 100});
  engine.onError = [this](const std::string& message) { errors.push_back(message); };
  layer = std::make_unique<FeatureLayer>(game);
  printedText.clear();
}

GameTest::~GameTest() {
  game.popups.removeAll();
  layer.reset();
  printSink = nullptr;
  StandIn::exchange(testing::UnitTest::GetInstance()->current_test_info()->file());
  for (const auto& error : errors) ADD_FAILURE() << error;
}

Value GameTest::fire(std::string_view event, Value data, const std::string& newKey) {
  layer->onFireEvent(event, data, newKey);
  return data;
}

void GameTest::reply(const std::string& command, Value params) {
  fire("lua_cmd_back", {{"cmd", command}, {"params", std::move(params)}});
}

void GameTest::refuse(const std::string& command, const std::string& code) { reply(command, {{"errorCode", code}}); }

std::string GameTest::sent() const {
  std::string names;
  for (const auto& command : game.server.sent) names += (names.empty() ? "" : " ") + command.name;
  return names;
}

Value GameTest::posted(std::string_view name) const {
  Value objects = Value::list();
  for (const auto& post : game.notifications.posts) {
    if (post.name == name) objects.add(post.object);
  }
  return objects;
}

Value GameTest::asked(std::string_view object, std::string_view operation) const {
  const auto calls = game.callsOf(object, operation);
  return calls.empty() ? Value() : calls.back();
}

}  // namespace kingdom
