#include "screen/WaitGuard.h"

#include "engine/Action.h"
#include "host/Host.h"

namespace kingdom {

namespace {

/// Stands in the node that waits, and takes the indicator along when it leaves the stage.
class WaitSign : public Node {
 public:
  explicit WaitSign(Value indicator) : indicator(std::move(indicator)) {}

 protected:
  void onExit() override {
    if (const Value shown = std::exchange(indicator, {})) shown.call("remove");
    removeFromParent();
  }

 private:
  Value indicator;
};

}  // namespace

void WaitGuard::begin(Node& over, double longest) {
  end();
  if (!over.isRunning()) return;
  sign = over.add(make<WaitSign>(host("GameController").call("showWaitInterface1", refTo(over), first, second)));
  sign->runAction(sequence({delay(longest), removeSelf()}));
}

void WaitGuard::end() {
  if (const auto shown = std::exchange(sign, nullptr)) shown->removeFromParent();
}

}  // namespace kingdom
