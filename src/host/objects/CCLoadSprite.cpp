#include "engine/Sprite.h"
#include "host/objects/answers.h"

namespace kingdom {

namespace {

const HostOperations loadSprite{
    "CCLoadSprite",
    {
        {"createScale9Sprite",
         [](ReferenceHost&, const HostCall& call) -> Value { return Scale9Sprite::create(call[0].text()); }},
        {"createSprite", [](ReferenceHost&, const HostCall& call) -> Value { return Sprite::create(call[0].text()); }},
        {"doLoadResource", heard},
        {"doResourceByCommonIndex", heard},
        {"doResourceByWorldIndex", heard},
        {"getSF", [](ReferenceHost&, const HostCall& call) -> Value { return engine().frames.find(call[0].text()); }},
        {"loadDynamicResourceByName", [](ReferenceHost&, const HostCall&) -> Value { return true; }},
        {"loadResource",
         [](ReferenceHost&, const HostCall& call) -> Value { return engine().frames.find(call[0].text()); }},
    }};

}  // namespace

}  // namespace kingdom
