#include "GameFixture.h"

#include "CommonLib/LuaCmdController.h"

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
    // Both paths come from the compiler, one as the default argument at the declaration, the other
    // from the test macro, so they can be compared as text.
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

GameTest::GameTest() : layouts(dynamic_cast<DeclaredLayouts&>(*engine.layouts)), player(engine) {
  StandIn::exchange(testing::UnitTest::GetInstance()->current_test_info()->file());
  printSink = [this](const std::string& text) { printedText += text; };
  engine.onError = [this](const std::string& message) { errors.push_back(message); };
  layer = std::make_unique<FeatureLayer>(game);
  // Drops what building the layer printed, so a test finds only its own output.
  printedText.clear();
}

// Popups close while the layer and the sink still exist, since closing may run their code. The
// sink refers to this object and must be gone before it is. Errors are reported last, so that
// those raised on the way down count too.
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

void GameTest::reply(const std::string& command, Value params, const char* file, int line) {
  // Starts as true so that an answer whose handling ends in an error is reported as that error
  // alone, and not also as one that nobody waited for.
  bool isAwaited = true;
  engine.guarded([&] {
    isAwaited = LuaCmdController::getInstance().onGetCmdBack({{"cmd", command}, {"params", std::move(params)}});
  });
  if (!isAwaited) ADD_FAILURE_AT(file, line) << "nothing waits for an answer to " << command << "; sent was " << sent();
}

void GameTest::refuse(const std::string& command, const std::string& code, const char* file, int line) {
  // Passes the caller's file and line on, so a failure points at the test and not at this line.
  reply(command, {{"errorCode", code}}, file, line);
}

void GameTest::push(std::string_view name, const Value& data) { layer->onPushBaseEvent(name, data); }

std::string GameTest::sent() const {
  std::string names;
  for (const auto& command : game.server.sent) names += (names.empty() ? "" : " ") + command.name;
  return names;
}

Value GameTest::lastSent() const { return game.server.sent.empty() ? Value() : game.server.sent.back().params; }

std::string GameTest::question() const {
  const auto dialog = game.dialogs.waiting();
  return dialog ? dialog->content : "";
}

void GameTest::place(std::string_view layout, std::string_view node, Point position, Size size) {
  auto& place = layouts[layout].places[std::string(node)];
  place.position = position;
  place.size = size;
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
