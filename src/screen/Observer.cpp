#include "screen/Observer.h"

#include <algorithm>
#include <limits>

#include "CommonLib/externPlus.h"
#include "engine/Engine.h"

namespace kingdom {

namespace {

class Refresher;
Refresher* reading = nullptr;  ///< the refresh that is running

class Refresher : public Node {
 public:
  explicit Refresher(std::function<void()> refresh) : refresh(std::move(refresh)) {}

  void hear(std::string_view notification) {
    if (std::ranges::find(news, notification) != news.end()) return;
    news.emplace_back(notification);
    add(make<Observer>(news.back(), [this](const Value&) { hasNews(); }));
  }

 protected:
  void onEnter() override { run(); }

 private:
  void run() {
    const auto alive = lineage();
    const struct Reading {
      explicit Reading(Refresher* now) : former(std::exchange(reading, now)) {}
      ~Reading() { reading = former; }
      Refresher* const former;
    } now(this);
    refresh();
  }

  /// A storm of news is answered once more in the next frame.
  void hasNews() {
    constexpr int mostInFrame = 10;
    if (const double now = engine().elapsed(); std::exchange(frame, now) != now) runs = 0;
    if (++runs <= mostInFrame) return run();
    if (runs > mostInFrame + 1) return;
    scheduleUpdate([this](double) {
      unscheduleUpdate();
      runs = 0;  // it may still be the same frame, with more news to come
      run();
    });
  }

  std::function<void()> refresh;
  std::vector<std::string> news;
  double frame = 0;  ///< the time of the last one with news
  int runs = 0;      ///< in that frame
};

}  // namespace

void toldBy(std::string_view notification) {
  if (reading) reading->hear(notification);
}

void refreshOn(Node& node, const std::vector<std::string>& news, const std::function<void()>& refresh) {
  const auto refresher = make<Refresher>(refresh);
  for (const auto& name : news) refresher->hear(name);
  // Below everything else, so that other nodes enter with what they show.
  node.addChild(refresher, std::numeric_limits<int>::min());
}

void Observer::onEnter() {
  handler = luaRegisterHandler([this](const Value& object) {
    const auto alive = lineage();
    heard(object);
  });
  CCSafeNotificationCenter::registerScriptObserver(*this, handler, notification);
}

void Observer::onExit() {
  CCSafeNotificationCenter::unregisterScriptObserver(*this, notification);
  luaUnregisterHandler(handler);
}

}  // namespace kingdom
