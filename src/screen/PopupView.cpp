#include "screen/PopupView.h"

#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "engine/Action.h"

namespace kingdom {

PopupView::PopupView() {
  setEventHandler([this](NodeEvent event) {
    for (const auto& [name, heard] : std::map(observers)) {
      if (event == NodeEvent::Enter) listen(name);
      if (event == NodeEvent::Exit) deafen(name);
    }
  });
}

bool PopupView::load(Layout& ui) { return CustomUtility::LoadUi(ui, *this) != nullptr; }

void PopupView::observe(const std::string& name, std::function<void(const Value&)> heard) {
  observers[name] = std::move(heard);
  if (isRunning()) listen(name);
}

void PopupView::stopObserving(const std::string& name) {
  deafen(name);
  observers.erase(name);
}

void PopupView::listen(const std::string& name) {
  if (handlers.contains(name)) return;
  const int handler = luaRegisterHandler([this, name](const Value& object) {
    const auto alive = refTo(*this);
    const auto found = observers.find(name);
    if (found == observers.end()) return;
    const auto heard = found->second;
    heard(object);
  });
  handlers[name] = handler;
  CCSafeNotificationCenter::registerScriptObserver(*this, handler, name);
}

void PopupView::deafen(const std::string& name) {
  const auto found = handlers.find(name);
  if (found == handlers.end()) return;
  CCSafeNotificationCenter::unregisterScriptObserver(*this, name);
  luaUnregisterHandler(found->second);
  handlers.erase(found);
}

Ref<Action> PopupView::every(double seconds, std::function<void()> callback) {
  return runAction(repeatForever(sequence({delay(seconds), callFunc(std::move(callback))})));
}

Ref<Action> PopupView::after(double seconds, std::function<void()> callback) {
  return runAction(sequence({delay(seconds), callFunc(std::move(callback))}));
}

void PopupView::closeOnTouchOutside(const Ref<Node>& body, OutsideTouch::Rule rule) {
  // Behind everything else, so that the screen's own buttons come first.
  addChild(make<OutsideTouch>(body, rule, [this] { closeSelf(); }), -1);
}

void PopupView::closeThen(std::function<void()> next) {
  const auto alive = refTo(*this);
  closeSelf();
  next();
}

}  // namespace kingdom
