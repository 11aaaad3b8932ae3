#include "CommonLib/PopupBaseView.h"
#include "host/ReferenceHost.h"

namespace kingdom {

namespace {

const HostOperations stack{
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
        {"getCurrViewCount", [](ReferenceHost& host, const HostCall&) -> Value { return host.popups.size(); }},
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

Node& viewOf(const HostCall& call) {
  auto* view = dynamic_cast<Node*>(call.self);
  if (!view) throw Error("\"" + std::string(call.operation) + "\" needs a view");
  return *view;
}

const HostOperations view{
    "PopupBaseView",
    {
        {"changeBGHeight",
         [](ReferenceHost&, const HostCall& call) -> Value {
           const auto background = call[0].object<Node>();
           if (background)
             background->setContentSize({background->getContentSize().width, engine().getScreenSize().height});
           return {};
         }},
        {"closeSelf",
         [](ReferenceHost& host, const HostCall& call) -> Value {
           host.popups.remove(refTo(viewOf(call)));
           return {};
         }},
        {"create", [](ReferenceHost&, const HostCall&) -> Value { return make<PopupBaseView>(); }},
        {"getExtendHeight",
         [](ReferenceHost&, const HostCall&) -> Value { return std::max(0.0, engine().getScreenSize().height - 852); }},
        {"init",
         [](ReferenceHost& host, const HostCall& call) -> Value {
           viewOf(call).setContentSize(engine().getScreenSize());
           return !host.data["refuseViews"].flag();
         }},
        {"setHDPanelFlag", [](ReferenceHost&, const HostCall&) { return Value(); }},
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
