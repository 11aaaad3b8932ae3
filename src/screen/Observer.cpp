#include "screen/Observer.h"

#include <limits>

#include "CommonLib/externPlus.h"

namespace kingdom {

namespace {

class Refresher : public Node {
 public:
  explicit Refresher(std::function<void()> refresh) : refresh(std::move(refresh)) {}

 protected:
  void onEnter() override {
    const auto alive = lineage();
    refresh();
  }

 private:
  std::function<void()> refresh;
};

}  // namespace

void refreshOn(Node& node, const std::vector<std::string>& news, const std::function<void()>& refresh) {
  for (const auto& name : news) node.addChild(make<Observer>(name, [refresh](const Value&) { refresh(); }));
  // Below everything else, so that other nodes enter with what they show.
  node.addChild(make<Refresher>(refresh), std::numeric_limits<int>::min());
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
