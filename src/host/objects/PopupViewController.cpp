#include "host/objects/answers.h"

namespace kingdom {

namespace {

const HostOperations popupViewController{
    "PopupViewController",
    {
        {"addPopupInView",
         [](ReferenceHost& host, const HostCall& call) -> Value {
           host.popups.push(call[0].object<Node>(), true);
           return {};
         }},
        {"addPopupView",
         [](ReferenceHost& host, const HostCall& call) -> Value {
           host.popups.push(call[0].object<Node>(), false);
           return {};
         }},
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
