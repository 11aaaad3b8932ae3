/*
 * Finds and draws pictures by name for scripts. createSprite is strict: it first works out the
 * kind of the picture from the sample data and throws if the script asked for another. The loading
 * operations need do no work, as pictures are looked up when they are used.
 */
#include "engine/Sprite.h"
#include "game/utility/gameConst.h"
#include "host/objects/answers.h"

namespace kingdom {

namespace {

/// The kind of a picture. The game finds those of items, statuses and equipment only where they belong.
CCLoadSpriteType kindOf(ReferenceHost& host, const std::string& name) {
  // A picture has no kind of its own. It gets one by being the icon of a known id, so each id's
  // icon is compared with the name.
  const auto shows = [&](const std::string& id) { return iconOf(host, id) == name; };
  // Equipment is tried first, so a picture shared by a piece of equipment and an item counts as
  // equipment.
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
  // Only pictures with a special kind are checked; a default one may be asked for under any kind.
  if (kind != CCLoadSpriteType_DEFAULT && call[1].integer() != kind) {
    throw Error(name + " is a picture of kind " + std::to_string(kind) + ", not " + std::to_string(call[1].integer()));
  }
  return drawn(host, name);
}

const HostOperations loadSprite{
    "CCLoadSprite",
    {
        {"createScale9Sprite",
         [](ReferenceHost& host, const HostCall& call) -> Value { return drawn<Scale9Sprite>(host, call[0].text()); }},
        {"createSprite", createSprite},
        {"doLoadResource", heard},
        {"doResourceByCommonIndex", heard},
        {"doResourceByGeneralIndex", heard},
        {"doResourceByWorldIndex", heard},
        {"getSF", [](ReferenceHost& host, const HostCall& call) -> Value { return host.findPicture(call[0].text()); }},
        {"loadDynamicResourceByName", [](ReferenceHost&, const HostCall&) -> Value { return true; }},
        // What the game lacks it shows by a picture that says so.
        {"loadResource",
         [](ReferenceHost& host, const HostCall& call) -> Value {
           const auto frame = host.findPicture(call[0].text());
           return frame ? frame : host.findPicture("missing.png");
         }},
    }};

}  // namespace

}  // namespace kingdom
