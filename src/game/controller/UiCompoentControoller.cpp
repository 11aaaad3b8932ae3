/*
 * Ties host events and functions to the one live icon layer. A push event of type 1 makes a layer
 * that takes the place of the old one and hangs it under the node sent with it, while type 2
 * passes a scene change on. The controller holds the layer weakly, so each use locks it first and
 * does nothing when it has gone.
 */
#include "game/controller/UiCompoentControoller.h"

#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"

namespace kingdom {

namespace {

UiCompoentControoller& icons() { return UiCompoentControoller::getInstance(); }

const HostFunction ready{"UiCompoentControoller.setInitData", [] { icons().setInitData(); }};
const HostFunction purgeIcons{"UiCompoentControoller.purge", [] { UiCompoentControoller::purge(); }};

const HostEvent component{"onPush_ComponentEvent", [](Value& data, const std::string&) {
                            enum { create = 1, sceneChanged = 2 };
                            if (!data) return;
                            if (data["type"].integer() == create) {
                              const auto layer = icons().create(data);
                              if (const auto node = data["node"].object<Node>(); node && layer) node->addChild(layer);
                            } else if (const auto layer = icons().getCompoentLayer();
                                       layer && data["type"].integer() == sceneChanged) {
                              layer->onSceneChanged(static_cast<int>(data["sceneId"].integer()));
                            }
                          }};

const HostEvent mainScreen{"on_int_UIComponent_in_lua", [](Value& component, const std::string&) {
                             if (const auto object = component.object(); object && object->can("initInLua"))
                               object->call("initInLua", Arguments());
                           }};

}  // namespace

Ref<UiCompoentLuaLayer> UiCompoentControoller::create(const Value& dict) {
  // The old layer leaves its parent before its successor is made, so the two do not hang in the
  // scene together.
  if (const auto old = layer.lock()) old->removeFromParent();
  const auto made = UiCompoentLuaLayer::create(dict);
  // A failed creation leaves the member as it was, and the caller gets null.
  if (made) layer = made;
  return made;
}

void UiCompoentControoller::exit(const UiCompoentLuaLayer& left) {
  // A layer that was already replaced may report late. Comparing addresses keeps its call from
  // clearing the new one.
  if (layer.lock().get() == &left) layer.reset();
}

void UiCompoentControoller::setInitData() {
  // Set before initData runs, so a layer that asks checkHasInitData from there gets true.
  hasInitData = true;
  setFunctionKeysCached(true);
  if (const auto live = layer.lock()) live->initData();
}

void UiCompoentControoller::purge() {
  // Asking exists() first avoids fetching an instance only to throw it away.
  const auto live = exists() ? getInstance().getCompoentLayer() : nullptr;
  if (live) live->removeFromParent();  // they are the icons of a player who has gone
  setFunctionKeysCached(false);
  Singleton::purge();
}

}  // namespace kingdom
