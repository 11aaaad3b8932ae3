#include "screen/Observer.h"

#include <algorithm>
#include <limits>

#include "CommonLib/externPlus.h"
#include "engine/Engine.h"

namespace kingdom {

namespace {

class Refresher;
Refresher* reading = nullptr;  ///< the refresh that is running

struct Reading {
  explicit Reading(Refresher* now) : former(std::exchange(reading, now)) {}
  ~Reading() { reading = former; }
  Refresher* const former;
};

class Refresher : public Node {
 public:
  explicit Refresher(std::function<void()> refresh = {}) : refresh(std::move(refresh)) {}

  /// Runs at that news. With `isSame` only when that answers false; each run forgets these checks and reads anew.
  void hear(std::string_view name, std::function<bool()> isSame = {}) {
    auto heard = news.find(name);
    if (heard == news.end()) {
      heard = news.emplace(name, Checks()).first;
      add(make<Observer>(heard->first, [this, &checks = heard->second](const Value&) {
        if (hasChanged(checks)) hasNews();
      }));
    }
    heard->second.push_back(std::move(isSame));
  }

  void run() {
    const auto alive = lineage();
    for (auto& [name, checks] : news) std::erase_if(checks, [](const auto& isSame) { return isSame != nullptr; });
    const Reading now(this);
    const auto current = refresh;  // a row that shows its list anew gets another one meanwhile
    current();
  }

 protected:
  void onEnter() override {
    runs = 0;
    run();
  }
  bool hasChanged() const {
    return std::ranges::any_of(news, [](const auto& heard) { return hasChanged(heard.second); });
  }

  std::function<void()> refresh;
  int runs = 0;  ///< in a frame with news

 private:
  using Checks = std::vector<std::function<bool()>>;

  static bool hasChanged(const Checks& checks) {
    const Reading nobody(nullptr);
    return std::ranges::any_of(checks, [](const auto& isSame) { return !isSame || !isSame(); });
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

  std::map<std::string, Checks, std::less<>> news;
  double frame = 0;  ///< the time of that frame
};

/// Below everything else, so that other nodes enter with what they show.
void addBelow(Node& node, Refresher& refresher) { node.addChild(refTo(refresher), std::numeric_limits<int>::min()); }

class RowRefresher : public Refresher {
 public:
  void fill(Node& row, std::function<void()> fill) {
    refresh = [this, &row, fill = std::move(fill)] {
      fill();
      if (!getParent()) addBelow(row, *this);  // at first, or when the row has emptied itself
    };
    run();
  }

 protected:
  /// It comes filled, unless something has changed since.
  void onEnter() override {
    if (reading == this) return;  // the row has emptied itself, and is still being filled
    runs = 0;
    if (hasChanged()) run();
  }
};

}  // namespace

void toldBy(std::string_view notification, std::function<bool()> isSame) {
  if (reading) reading->hear(notification, std::move(isSame));
}

void refreshOn(Node& node, const std::vector<std::string>& news, const std::function<void()>& refresh) {
  const auto refresher = make<Refresher>(refresh);
  for (const auto& name : news) refresher->hear(name);
  addBelow(node, *refresher);
}

void fillRow(Node& row, std::function<void()> fill) {
  Ref<RowRefresher> own;
  for (const auto& child : row.getChildren()) {
    if ((own = std::dynamic_pointer_cast<RowRefresher>(child))) break;
  }
  if (!own) own = make<RowRefresher>();
  own->fill(row, std::move(fill));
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
