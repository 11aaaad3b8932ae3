#include "host/objects/answers.h"
#include "host/objects/highScreen.h"

namespace kingdom {

namespace {

/// Layouts are as high as a usual screen. On a higher one a panel hangs from the upper edge and a window stands in the
/// middle; what has taken the height of the screen itself fills it.
HostOperation open(bool isPanel) {
  return [isPanel](ReferenceHost& host, const HostCall& call) -> Value {
    const auto view = call[0].object<Node>();
    if (!view) return {};
    const double height = view->getContentSize().height * view->getScaleY();
    const double room = std::clamp(engine().getScreenSize().height - height, 0.0, extraHeight(host));
    view->setPositionY(isPanel ? room : room / 2);
    host.popups.push(view, isPanel);
    return {};
  };
}

const HostOperations popupViewController{
    "PopupViewController",
    {
        {"addPopupInView", open(true)},
        {"addPopupView", open(false)},
        {"forceClearAll",
         [](ReferenceHost& host, const HostCall&) -> Value {
           host.popups.removeAll();
           return {};
         }},
        {"getCurrentPopupView", [](ReferenceHost& host, const HostCall&) -> Value { return host.popups.top(); }},
        {"getCurrViewCount", [](ReferenceHost& host, const HostCall&) -> Value { return host.popups.size(); }},
        {"getInstance", instance("PopupViewController")},
        {"goBackPopupView",
         [](ReferenceHost& host, const HostCall&) -> Value {
           host.popups.removeLast();
           return {};
         }},
        {"removeAllPopupView",
         [](ReferenceHost& host, const HostCall&) -> Value {
           host.popups.removeAll();
           return {};
         }},
        {"removeLastPopupView",
         [](ReferenceHost& host, const HostCall&) -> Value {
           host.popups.removeLast();
           return {};
         }},
        {"removePopupView",
         [](ReferenceHost& host, const HostCall& call) -> Value {
           if (const auto view = call[0].object<Node>()) host.popups.remove(view);
           return {};
         }},
    }};

}  // namespace

}  // namespace kingdom
