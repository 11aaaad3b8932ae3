#include "host/PopupStack.h"

#include "engine/Engine.h"

namespace kingdom {

bool PopupStack::contains(const Ref<Node>& view) const {
  return std::any_of(views.begin(), views.end(), [&](const Entry& entry) { return entry.view == view; });
}

void PopupStack::push(const Ref<Node>& view, bool isPanel) {
  if (!view || contains(view)) return;
  views.push_back({view, isPanel});
  stage();
}

void PopupStack::remove(const Ref<Node>& view) {
  const auto alive = view;
  if (std::erase_if(views, [&](const Entry& entry) { return entry.view == alive; }) == 0) return;
  if (alive->getParent()) {
    alive->removeFromParent();
  }
  stage();
}

void PopupStack::removeLast() {
  if (const auto last = top()) remove(last);
}

void PopupStack::removeAll() {
  // A screen may open another one while it closes; that one stays.
  for (const auto& entry : std::vector(views)) remove(entry.view);
}

void PopupStack::stage() {
  std::size_t first = 0;
  for (std::size_t i = 0; i < views.size(); ++i) {
    if (views[i].isPanel) first = i;
  }
  const auto current = views;  // screens that enter or leave may change the stack
  for (std::size_t i = 0; i < current.size(); ++i) {
    const auto& view = current[i].view;
    if (!contains(view)) continue;
    if (i < first && view->getParent()) view->removeFromParent(false);
    if (i >= first && !view->getParent()) engine().scene().addChild(view, 1000 + static_cast<int>(i));
  }
}

}  // namespace kingdom
