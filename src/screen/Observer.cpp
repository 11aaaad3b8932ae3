#include "screen/Observer.h"

#include "CommonLib/externPlus.h"

namespace kingdom {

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
