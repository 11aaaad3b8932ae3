/*
 * Hangs everything a screen starts onto the view itself as child nodes or actions. Title and bar
 * are set by small nodes that fire on each entry, notifications are heard by nodes kept in a map
 * by name, and times are actions run on the view. `load` may give the screen up, yet the code
 * after it still runs.
 */
#include "screen/PopupView.h"

#include "CommonLib/externPlus.h"
#include "CommonLib/print.h"
#include "Editor/CustomUtility.h"
#include "engine/Action.h"
#include "engine/Engine.h"
#include "screen/placing.h"

namespace kingdom {

namespace {

/// Runs each time that the screen comes on the stage, before its own `onEnter`, which may change what this has set.
class Opening : public Node {
 public:
  explicit Opening(std::function<void()> open) : open(std::move(open)) {}

 protected:
  bool entersFirst() const override { return true; }
  void onEnter() override { open(); }

 private:
  std::function<void()> open;
};

}  // namespace

PopupView::PopupView() = default;
PopupView::~PopupView() = default;

void PopupView::load(Layout& ui) {
  if (CustomUtility::LoadUi(ui, *this)) return;
  // The log gets the layout's file name without its ending, so "A.ccbi" becomes "A"; a name
  // without a dot stays whole.
  const std::string name = ui.getFile().substr(0, ui.getFile().rfind('.'));
  MyPrint(name + (ui.isThere() ? " init error" : " loadccb error"));
  giveUp();
}

void PopupView::beginPanel(const std::string& title, MainBar bar) {
  setHDPanelFlag(true);
  setMainBar(bar);
  if (!title.empty()) add(make<Opening>([this, title] { setTitleName(title); }));
}

void PopupView::setMainBar(MainBar bar) {
  if (bar == MainBar::Unchanged) return;
  add(make<Opening>([bar] { host("UIComponent").call("getInstance").call("showPopupView", static_cast<int>(bar)); }));
}

void PopupView::coverScreen(const Ref<Node>& body) {
  setHDPanelFlag(true);
  setContentSize(engine().getScreenSize());
  // Climbs from the body to its outermost node below this view, so that the whole layout moves up
  // by half of the extra height and not the body alone.
  Node* layout = &*body;
  while (layout->getParent() && layout->getParent() != this) layout = layout->getParent();
  layout->setPositionY(layout->getPositionY() + getExtendHeight() / 2);
  if (CCCommonUtilsForLua::isIosAndroidPad()) body->setScale(2);
}

// Extra height is in screen points, so it is divided by the vertical scale of the parent: 200
// points in a parent scaled by 2 make the list 100 longer.
void PopupView::growDown(Node& list) { growDown(list, getExtendHeight() / list.getParent()->toWorld().d); }

void PopupView::growDown(Node& list, double by) { kingdom::growDown(list, by); }

void PopupView::observe(const std::string& name, std::function<void(const Value&)> heard) {
  // The former node must leave the view, since replacing its map entry alone would leave it there
  // as a child that still hears.
  stopObserving(name);
  observers[name] = add(make<Observer>(name, std::move(heard)));
}

void PopupView::stopObserving(const std::string& name) {
  if (const auto found = observers.extract(name)) found.mapped()->removeFromParent();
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
  // Holds the view until `next` has returned, even if closing lets go of the last other reference.
  const auto alive = refTo(*this);
  closeSelf();
  next();
}

}  // namespace kingdom
