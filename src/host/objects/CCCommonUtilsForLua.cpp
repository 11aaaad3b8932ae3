#include "engine/Control.h"
#include "engine/Label.h"
#include "engine/Sprite.h"
#include "host/ReferenceHost.h"

namespace kingdom {

namespace {

const HostOperations operations{
    "CCCommonUtilsForLua",
    {
        {"fixFuncCorrelationEffNum", [](ReferenceHost&, const HostCall&) { return Value(); }},
        {"flyHint",
         [](ReferenceHost& host, const HostCall& call) -> Value {
           host.hints.push_back(call[2].text());
           return {};
         }},
        {"flyText",
         [](ReferenceHost& host, const HostCall& call) -> Value {
           host.hints.push_back(call[0].text());
           return {};
         }},
        {"getLanguage",
         [](ReferenceHost& host, const HostCall&) -> Value {
           return host.data.has("language") ? host.data["language"] : Value("en");
         }},
        {"getPropById",
         [](ReferenceHost& host, const HostCall& call) -> Value {
           return host.data["rows"][call[0].text()][call[1].textRef()].text();
         }},
        {"isAllowShowHandleRecieveErrorDialog",
         [](ReferenceHost& host, const HostCall& call) -> Value {
           return !host.data["silentErrors"][call[0].text()].flag();
         }},
        {"isFunOpenByKey",
         [](ReferenceHost& host, const HostCall& call) -> Value {
           return host.data["switches"][call[0].text()].flag();
         }},
        {"isIosAndroidPad", [](ReferenceHost& host, const HostCall&) -> Value { return host.data["tablet"].flag(); }},
        {"isNewIcon",
         [](ReferenceHost& host, const HostCall& call) -> Value {
           return host.data["newIcons"][call[0].text()].flag();
         }},
        {"setButtonTitle",
         [](ReferenceHost&, const HostCall& call) -> Value {
           if (const auto button = call[0].object<ControlButton>()) button->setTitle(call[1].text());
           return {};
         }},
        {"setSpriteGray",
         [](ReferenceHost&, const HostCall& call) -> Value {
           if (const auto sprite = call[0].object<Sprite>()) sprite->setGray(call[1].flag());
           return {};
         }},
        {"setSpriteMaxSize",
         [](ReferenceHost&, const HostCall& call) -> Value {
           const auto sprite = call[0].object<Node>();
           if (!sprite) return {};
           const Size size = sprite->getContentSize();
           const double longest = std::max(size.width, size.height);
           const double limit = call[1].number();
           if (longest > limit || (call[2].flag() && longest > 0)) sprite->setScale(limit / longest);
           return {};
         }},
    }};

const HostOperations resources{
    "CCLoadSprite",
    {
        {"createScale9Sprite",
         [](ReferenceHost&, const HostCall& call) -> Value { return Scale9Sprite::create(call[0].text()); }},
        {"createSprite", [](ReferenceHost&, const HostCall& call) -> Value { return Sprite::create(call[0].text()); }},
        {"doResourceByCommonIndex", [](ReferenceHost&, const HostCall&) { return Value(); }},
        {"loadResource",
         [](ReferenceHost&, const HostCall& call) -> Value { return engine().frames.find(call[0].text()); }},
    }};

}  // namespace

}  // namespace kingdom
