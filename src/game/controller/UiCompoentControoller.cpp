#include "game/controller/UiCompoentControoller.h"

#include "CommonLib/externPlus.h"

namespace kingdom {

Ref<UiCompoentLuaLayer> UiCompoentControoller::create(const Value& dict) {
  if (const auto old = layer.lock()) old->removeFromParent();
  const auto made = UiCompoentLuaLayer::create(dict);
  if (made) layer = made;
  return made;
}

void UiCompoentControoller::exit(const UiCompoentLuaLayer& left) {
  if (layer.lock().get() == &left) layer.reset();
}

void UiCompoentControoller::setInitData() {
  hasInitData = true;
  setFunctionKeysCached(true);
  if (const auto live = layer.lock()) live->initData();
}

void UiCompoentControoller::purge() {
  setFunctionKeysCached(false);
  Singleton::purge();
}

}  // namespace kingdom
