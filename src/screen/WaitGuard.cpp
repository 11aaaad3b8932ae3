#include "screen/WaitGuard.h"

#include "engine/Action.h"
#include "host/Host.h"

namespace kingdom {

namespace {

/// Stands in the node that waits, and takes the indicator along when it leaves the stage.
class WaitSign : public Node {
 public:
  WaitSign(Value first, Value second) : first(std::move(first)), second(std::move(second)) {}

 protected:
  void onEnter() override {
    indicator = host("GameController").call("showWaitInterface1", refTo(*getParent()), first, second);
  }
  void onExit() override {
    if (const Value shown = std::exchange(indicator, {})) shown.call("remove");
    removeFromParent();
  }

 private:
  Value first;
  Value second;
  Value indicator;
};

/// A screen that asks in `onEnter` is there before the nodes inside it.
bool isEntering(const Node& node) {
  const Node* parent = node.getParent();
  return parent && (parent->isRunning() || isEntering(*parent));
}

}  // namespace

void WaitGuard::begin(Node& over, double longest) {
  end();
  if (!over.isRunning() && !isEntering(over)) return;
  sign = over.add(make<WaitSign>(first, second));
  sign->runAction(sequence({delay(longest), removeSelf()}));
}

void WaitGuard::end() {
  if (const auto shown = std::exchange(sign, nullptr)) shown->removeFromParent();
}

}  // namespace kingdom
