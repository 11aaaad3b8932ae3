/*
 * Builds timed callbacks as node actions, a delay followed by a call, which run once or are
 * repeated forever.
 */
#include "CommonLib/commonBaseFunc.h"

namespace kingdom {

Ref<Action> schedule(Node& node, std::function<void()> callback, double seconds) {
  return node.runAction(repeatForever(sequence({delay(seconds), callFunc(std::move(callback))})));
}

Ref<Action> performWithDelay(Node& node, std::function<void()> callback, double seconds) {
  return node.runAction(sequence({delay(seconds), callFunc(std::move(callback))}));
}

}  // namespace kingdom
