/*
 * Stands behind the views that scripts derive their popups from: it creates them, sizes them,
 * closes them and passes notifications on to them. Closing goes through the host's list of popups.
 * Calls on the view itself need a node, and those that deliver notifications need a view that
 * listens.
 */
#include "CommonLib/PopupBaseView.h"
#include "host/objects/answers.h"
#include "host/objects/highScreen.h"
#include "script/nodes.h"

namespace kingdom {

namespace {

// Turns the object of a call into a node, or ends in an error that names the operation.
Node& viewOf(const HostCall& call) {
  auto* view = dynamic_cast<Node*>(call.self);
  if (!view) throw Error("\"" + std::string(call.operation) + "\" needs a view");
  return *view;
}

// Not every node can take notifications, so this asks for the listener's type and not for a node.
LegacyListener& listener(const HostCall& call) {
  auto* view = dynamic_cast<LegacyListener*>(call.self);
  if (!view) throw Error("\"" + std::string(call.operation) + "\" needs a script view");
  return *view;
}

/// Makes a background as high as the screen, around the point that stays where it is: 1 is its upper edge.
HostOperation fitToScreen(double fixed) {
  // The fixed point is captured by value, as one function serves both the upper edge (1) and the
  // middle (0.5).
  return [fixed](ReferenceHost&, const HostCall& call) -> Value {
    const auto background = call[0].object<Node>();
    if (!background) return {};
    // The old size is kept by value, because both the difference and the new size are reckoned
    // from it.
    const Size size = background->getContentSize();
    // Negative for a background higher than the screen, which then shrinks around the same point.
    const double more = engine().getScreenSize().height - size.height;
    // Growth spreads around the anchor, so the node moves by the part that would shift the fixed
    // point. A background 800 high, anchored at 0.5 with scale 1, on a screen of 1000 grows by 200
    // and moves down by (1 - 0.5) * 200 = 100: its upper edge stays 400 above the old position.
    // With 0.5 as the fixed point it does not move.
    const double down = (fixed - background->getAnchorPoint().y) * more * background->getScaleY();
    background->setContentSize({size.width, size.height + more});
    background->setPositionY(background->getPositionY() - down);
    return {};
  };
}

const HostOperations popupBaseView{
    "PopupBaseView",
    {
        {"changeBGHeight", fitToScreen(1)},
        {"changeBGMaxHeight", fitToScreen(0.5)},
        {"closeSelf",
         [](ReferenceHost& host, const HostCall& call) -> Value {
           host.popups.remove(refTo(viewOf(call)));
           return {};
         }},
        {"create", [](ReferenceHost&, const HostCall&) -> Value { return make<PopupBaseView>(); }},
        {"getExtendHeight", [](ReferenceHost& host, const HostCall&) -> Value { return extraHeight(host); }},
        {"getIsLua", heard},
        {"init",
         [](ReferenceHost& host, const HostCall& call) -> Value {
           // The view takes the size of the screen even when "refuseViews" makes the answer false.
           viewOf(call).setContentSize(engine().getScreenSize());
           return !host.data["refuseViews"].flag();
         }},
        {"isAniComplete",
         [](ReferenceHost& host, const HostCall&) -> Value { return !host.data["screensOpening"].flag(); }},
        {"NotificationCallbackForLua",
         [](ReferenceHost&, const HostCall& call) -> Value {
           listener(call).NotificationCallbackForLua(call[0].text());
           return {};
         }},
        {"NotificationCallbackForLuaWithParams",
         [](ReferenceHost& host, const HostCall& call) -> Value {
           // The object sent along is read from the sample data at the time of the call, as the
           // script gives only the notification's name.
           listener(call).NotificationCallbackForLuaWithParams(call[0].text(), host.data["notificationObject"]);
           return {};
         }},
        {"setCallbackNative", heard},
        {"setCallbackViewName", heard},
        {"setExcluded", heard},
        {"setHDPanelFlag", heard},
        {"setModelLayerOpacity", heard},
        {"setTitleName",
         [](ReferenceHost&, const HostCall& call) -> Value {
           viewOf(call).setName(call[0].text());
           return {};
         }},
        {"setTouchEnabled",
         [](ReferenceHost&, const HostCall& call) -> Value {
           viewOf(call).setTouchEnabled(call[0].flag());
           return {};
         }},
    }};

}  // namespace

}  // namespace kingdom
