#include "host/PopupStack.h"

#include <algorithm>
#include <limits>

#include "engine/Action.h"
#include "engine/Engine.h"

namespace kingdom {

namespace {

constexpr int lowest = 1000;  // in front of everything else on the scene

/// Lies behind what a screen shows: keeps taps from what lies behind the screen, and tells when that is given up.
class Ground : public Node {
 public:
  explicit Ground(std::function<void()> left) : left(std::move(left)) { setTouchEnabled(true); }
  std::string_view kind() const override { return "Ground"; }
  bool onTouchBegan(Point) override { return true; }
  /// The screen itself may hear them.
  bool keepsTouchFrom(const Node& other) const override { return &other != getParent(); }

 protected:
  void onCleanup() override {
    const auto alive = refTo(*this);
    removeFromParent(false);
    left();
  }

 private:
  std::function<void()> left;
};

}  // namespace

bool PopupStack::contains(const Ref<Node>& view) const {
  return std::any_of(views.begin(), views.end(), [&](const Entry& entry) { return entry.view == view; });
}

void PopupStack::push(const Ref<Node>& view, bool isPanel) {
  if (!view || contains(view)) return;
  // One that leaves by itself uncovers the others with the next frame.
  const auto left = [this, screen = WeakRef<Node>(view)] {
    if (contains(screen.lock())) engine().scene().runAction(callFunc([this] { stage(); }));
  };
  view->addChild(make<Ground>(left), std::numeric_limits<int>::min());
  views.push_back({view, isPanel});
  stage();
}

void PopupStack::remove(const Ref<Node>& view) {
  const auto found = std::ranges::find(views, view, &Entry::view);
  if (found == views.end()) return;
  const Entry closed = *found;
  views.erase(found);
  // A covered screen has left the stage already, but not for good.
  const auto lastParent = make<Node>();
  if (!closed.view->getParent() && !closed.isStaged) lastParent->addChild(closed.view);
  closed.view->removeFromParent();
  stage();
}

void PopupStack::removeLast() {
  if (const auto last = top()) remove(last);
}

void PopupStack::removeAll() {
  // The lowest first: one that came into view would ask the server again. What a screen opens while it closes stays.
  for (const auto& entry : std::vector(views)) remove(entry.view);
}

void PopupStack::stage() {
  // A screen that enters or leaves may change the stack, so each change starts over with what is open by then.
  while (stageOne()) {
  }
}

bool PopupStack::stageOne() {
  const auto hasLeft = [](const Entry& entry) { return entry.isStaged && !entry.view->getParent(); };
  if (const auto gone = std::ranges::find_if(views, hasLeft); gone != views.end()) {
    const auto alive = gone->view;
    views.erase(gone);
    return true;
  }
  std::size_t first = 0;
  for (std::size_t i = 0; i < views.size(); ++i) {
    if (views[i].isPanel) first = i;
  }
  for (std::size_t i = 0; i < views.size(); ++i) {
    const auto view = views[i].view;
    const int order = lowest + static_cast<int>(i);
    if (i < first) {
      views[i].isStaged = false;
      if (!view->getParent()) continue;
      view->removeFromParent(false);
      return true;
    }
    if (!std::exchange(views[i].isStaged, true)) {
      if (!view->getParent()) engine().scene().addChild(view, order);
      return true;
    }
    if (view->getZOrder() != order) view->setZOrder(order);
  }
  return false;
}

}  // namespace kingdom
