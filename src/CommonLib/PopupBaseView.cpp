/*
 * Passes the view's operations on to the game; nothing of the window's state is kept here.
 */
#include "CommonLib/PopupBaseView.h"

#include "CommonLib/externPlus.h"
#include "host/border.h"

namespace kingdom {

namespace {
constexpr std::string_view bound = "PopupBaseView";
}

Value PopupBaseView::call(std::string_view operation, const Arguments& arguments) {
  return askHost({bound, operation, arguments, this});
}

Value PopupBaseView::comFunc(std::string_view operation, const Value& arguments) {
  // The arguments arrive packed in one value and are unpacked first; the last flag tells this way
  // of calling from call().
  return askHost({bound, operation, unpacked(arguments), this, true});
}

bool PopupBaseView::init(bool isLua, int luaInViewType) {
  const Value done = callItSelfCallFunc(*this, "init", isLua, luaInViewType);
  // An operation that returns nothing counts as success; otherwise its flag decides.
  return done.isNothing() || done.flag();
}

void PopupBaseView::setTitleName(const std::string& title) { call("setTitleName", Arguments::of(title)); }

void PopupBaseView::setHDPanelFlag(bool flag) { callItSelfCallFunc(*this, "setHDPanelFlag", flag); }

void PopupBaseView::changeBGHeight(const Ref<Node>& background) {
  callItSelfCallFunc(*this, "changeBGHeight", background);
}

double PopupBaseView::getExtendHeight() { return call("getExtendHeight", Arguments()).number(); }

void PopupBaseView::closeSelf() {
  // Closing may release the last other reference, so this one keeps the view until the call
  // returns.
  const auto alive = refTo(*this);
  call("closeSelf", Arguments());
}

void PopupBaseView::setTouchEnabled(bool flag) { call("setTouchEnabled", Arguments::of(flag)); }

void PopupBaseView::registerTouchFuncs() { setTouchEnabled(true); }

}  // namespace kingdom
