#include "engine/Sprite.h"
#include "game/utility/gameConst.h"
#include "host/objects/answers.h"

namespace kingdom {

namespace {

/// The kind of a picture. The game finds those of items, statuses and equipment only where they belong.
CCLoadSpriteType kindOf(ReferenceHost& host, const std::string& name) {
  const auto shows = [&](const std::string& id) { return iconOf(host, id) == name; };
  for (const auto& entry : host.data["equipments"].entries()) {
    if (shows(entry.first)) return CCLoadSpriteType_EQUIP;
  }
  for (const auto& entry : host.data["items"].entries()) {
    if (shows(entry.first)) return CCLoadSpriteType_GOODS;
  }
  for (const auto& id : host.data["cityStatuses"].items()) {
    if (shows(id.text())) return CCLoadSpriteType_GOODS;
  }
  return CCLoadSpriteType_DEFAULT;
}

Value createSprite(ReferenceHost& host, const HostCall& call) {
  const std::string name = call[0].text();
  const CCLoadSpriteType kind = kindOf(host, name);
  if (kind != CCLoadSpriteType_DEFAULT && call[1].integer() != kind) {
    throw Error(name + " is a picture of kind " + std::to_string(kind) + ", not " + std::to_string(call[1].integer()));
  }
  return Sprite::create(name);
}

const HostOperations loadSprite{
    "CCLoadSprite",
    {
        {"createScale9Sprite",
         [](ReferenceHost&, const HostCall& call) -> Value { return Scale9Sprite::create(call[0].text()); }},
        {"createSprite", createSprite},
        {"doLoadResource", heard},
        {"doResourceByCommonIndex", heard},
        {"doResourceByGeneralIndex", heard},
        {"doResourceByWorldIndex", heard},
        {"getSF", [](ReferenceHost&, const HostCall& call) -> Value { return engine().frames.find(call[0].text()); }},
        {"loadDynamicResourceByName", [](ReferenceHost&, const HostCall&) -> Value { return true; }},
        {"loadResource",
         [](ReferenceHost&, const HostCall& call) -> Value { return engine().frames.find(call[0].text()); }},
    }};

}  // namespace

}  // namespace kingdom
