#include "RandomPlayer.h"

#include "CommonLib/hostEvents.h"
#include "CommonLib/print.h"
#include "engine/Control.h"
#include "screen/screens.h"
#include "value/Json.h"

namespace kingdom {

RandomPlayer::RandomPlayer(std::uint64_t seed) {
  random.seed(seed);
  engine.frames.assumeAll(Size{100, 100});
  engine.onError = [this](const std::string& message) {
    // Nonsense may well be refused. What the game does not know is a mistake of ours.
    if (message.find("has no operation") != std::string::npos || message.find("binds no object") != std::string::npos) {
      faults.push_back(message);
    }
  };
  // The one mail that is found without a uid.
  game.data.set("mails", {{"", json(R"({"isReadContent": true, "version": "1.0.0", "rewardId": "gold,0,1",
    "contents": "<a href=\"a\">b</a>", "detectReport": {"user": {"pointId": 5}, "defence": {"arms": [{}]}}})")}});
  layer = std::make_unique<FeatureLayer>(game);
  timersAtRest = engine.scheduler.size();
}

RandomPlayer::~RandomPlayer() { game.popups.removeAll(); }

void RandomPlayer::play(int steps) {
  for (int i = 0; i < steps; ++i) engine.guarded([this] { step(); });
}

std::string RandomPlayer::name() {
  static const std::vector<std::string> names{"id",   "itemId", "uuid",  "type", "count", "maxNum", "endTime",
                                              "list", "params", "level", "name", "gold",  "cmd",    "errorCode"};
  return one(names);
}

Value RandomPlayer::nonsense(int depth) {
  switch (random.integer(0, depth < 3 ? 8 : 5)) {
    case 0: return {};
    case 1: return random.integer(-2, 3);
    case 2: return random.integer(INT64_MIN, INT64_MAX);
    case 3: return random.real() * 1e18 - 5e17;
    case 4: return random.chance(0.5);
    case 5:
      return one(
          std::vector<std::string>{"", "1", "-7", "57159", "a;b|c", "../../etc", "<n>", "\xff\xfe", "9999999999"});
    case 6: {
      Value list = Value::list();
      for (auto left = random.integer(0, 4); left > 0; --left) list.add(nonsense(depth + 1));
      return list;
    }
    default: {
      Value dictionary = Value::dictionary();
      for (auto left = random.integer(0, 6); left > 0; --left) dictionary.set(name(), nonsense(depth + 1));
      return dictionary;
    }
  }
}

Point RandomPlayer::point() {
  const Size screen = engine.getScreenSize();
  return {random.real() * screen.width, random.real() * screen.height};
}

void RandomPlayer::touch() {
  std::vector<Ref<Node>> reachable;
  const std::function<void(const Ref<Node>&)> gather = [&](const Ref<Node>& node) {
    if (!node->isVisible()) return;
    if (node->isTouchEnabled()) reachable.push_back(node);
    for (const auto& child : node->getChildren()) gather(child);
  };
  gather(refTo(engine.scene()));
  Point at = point();
  if (!reachable.empty() && random.chance(0.8)) {
    const auto node = one(reachable);
    if (const auto field = std::dynamic_pointer_cast<EditBox>(node)) return field->type(nonsense(9).text());
    const Size size = node->getContentSize();
    at = node->convertToWorldSpace({size.width * random.real(), size.height * random.real()});
  }
  engine.touch(TouchPhase::Began, at);
  if (random.chance(0.3)) engine.touch(TouchPhase::Moved, at = point());
  engine.touch(random.chance(0.9) ? TouchPhase::Ended : TouchPhase::Cancelled, at);
}

void RandomPlayer::answerServer() {
  if (game.server.sent.empty()) return;
  const auto& command = random.chance(0.7) ? game.server.sent.back() : one(game.server.sent);
  Value params = nonsense();
  if (params.isDictionary() && random.chance(0.3)) params.set("errorCode", "E100");
  layer->onFireEvent("lua_cmd_back", {{"cmd", command.name}, {"params", params}});
}

void RandomPlayer::step() {
  static const auto events = eventNames();
  static const auto pushes = pushNames();
  static const auto screens = screenPaths();
  const double kind = random.real();
  if (kind < 0.5) {
    touch();
  } else if (kind < 0.6) {
    engine.run(random.real() * 3);
  } else if (kind < 0.7) {
    if (!events.empty()) layer->onFireEvent(one(events), nonsense());
  } else if (kind < 0.75) {
    if (!pushes.empty()) layer->onPushBaseEvent(one(pushes), nonsense());
  } else if (kind < 0.82) {
    if (screens.empty()) return;
    if (random.chance(0.5)) {
      openWindow(one(screens), nonsense());
    } else {
      openPanel(one(screens), nonsense());
    }
  } else if (kind < 0.92) {
    answerServer();
  } else if (kind < 0.95) {
    game.dialogs.answer(random.chance(0.5));
  } else if (kind < 0.99) {
    game.popups.removeLast();
  } else {
    layer->onFireEvent("purge_controller");
  }
  // A long game must not fill the memory with what has been.
  if (game.calls.size() > 10'000) {
    game.calls.clear();
    game.notifications.posts.clear();
    game.hints.clear();
  }
  // Enough open screens for anybody.
  while (game.popups.size() > 8) game.popups.removeLast();
}

std::vector<std::string> RandomPlayer::finish() {
  while (game.dialogs.answer(false)) {
  }
  game.popups.removeAll();
  layer->onFireEvent("purge_controller");
  if (!engine.scene().getChildren().empty()) faults.emplace_back("a node stayed on the stage");
  if (game.notifications.size() > 0) faults.emplace_back("an observer stayed registered");
  if (engine.scheduler.size() > timersAtRest) faults.emplace_back("a timer kept running");
  return faults;
}

}  // namespace kingdom
