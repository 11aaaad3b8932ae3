#include "screen/WaitGuard.h"

#include "engine/Action.h"
#include "host/Host.h"

namespace kingdom {

namespace {

/// Stands in the node that waits, and takes the indicator along when it leaves the stage.
class WaitSign : public Node {
 public:
  explicit WaitSign(WaitGuard::Indicator indicator) : indicator(std::move(indicator)) {}

 protected:
  void onEnter() override { shown = indicator.show(*getParent()); }
  void onExit() override {
    if (const Value former = std::exchange(shown, {})) indicator.remove(former);
    removeFromParent();
  }

 private:
  WaitGuard::Indicator indicator;
  Value shown;
};

/// A screen that asks in `onEnter` is there before the nodes inside it.
bool isEntering(const Node& node) {
  const Node* parent = node.getParent();
  return parent && (parent->isRunning() || isEntering(*parent));
}

}  // namespace

WaitGuard::WaitGuard(Value first, Value second)
    : WaitGuard({.show = [first, second](Node& over) -> Value {
                   return host("GameController").call("showWaitInterface1", refTo(over), first, second);
                 },
                 .remove = [](const Value& shown) { shown.call("remove"); }}) {}

void WaitGuard::begin(Node& over, double longest) {
  end();
  if (!over.isRunning() && !isEntering(over)) return;
  sign = over.add(make<WaitSign>(indicator));
  sign->runAction(sequence({delay(longest), removeSelf()}));
}

void WaitGuard::end() {
  if (const auto shown = std::exchange(sign, nullptr)) shown->removeFromParent();
}

}  // namespace kingdom
