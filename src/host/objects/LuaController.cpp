#include <cstdio>

#include "engine/Label.h"
#include "engine/Sprite.h"
#include "host/ReferenceHost.h"

namespace kingdom {

namespace {

/// The text of an id with its places {0}, {1}, ... filled; an unknown id shows as itself with what was to fill it.
Value languageText(ReferenceHost& host, const HostCall& call) {
  const std::string id = call[0].text();
  const Value& known = host.data["texts"][id];
  std::string shown;
  if (!known) {
    for (std::size_t i = 1; i < call.arguments.size(); ++i) shown += (i == 1 ? "" : ", ") + call[i].text();
    return shown.empty() ? id : id + "(" + shown + ")";
  }
  // In one pass: a player's name that reads "{1}" is no place.
  const std::string text = known.text();
  for (std::size_t i = 0; i < text.size(); ++i) {
    const bool isPlace = text[i] == '{' && i + 2 < text.size() && text[i + 2] == '}' && text[i + 1] >= '0' &&
                         static_cast<std::size_t>(text[i + 1] - '0') + 1 < call.arguments.size();
    if (isPlace) {
      shown += call[static_cast<std::size_t>(text[i + 1] - '0') + 1].text();
      i += 2;
    } else {
      shown += text[i];
    }
  }
  return shown;
}

Value durationText(ReferenceHost&, const HostCall& call) {
  const auto seconds = std::max<std::int64_t>(call[0].integer(), 0);
  char text[40];
  std::snprintf(text, sizeof text, "%02d:%02d:%02d", static_cast<int>(seconds / 3600 % 100000),
                static_cast<int>(seconds / 60 % 60), static_cast<int>(seconds % 60));
  return text;
}

const HostOperations operations{
    "LuaController",
    {
        {"addSkeletonAnimation",
         [](ReferenceHost&, const HostCall& call) -> Value {
           const auto node = call[0].object<Node>();
           if (!node) return {};
           const auto figure = node->add(make<SkeletonAnimation>(call[1].text(), call[2].text()));
           if (call[3]) figure->setAnimation(0, call[3].text(), true);
           if (call[4]) figure->setScale(call[4].number());
           return {};
         }},
        {"createParticleForLua",
         [](ReferenceHost&, const HostCall& call) -> Value { return make<ParticleSystem>(call[0].text()); }},
        {"doResourceByCommonIndex", [](ReferenceHost&, const HostCall&) { return Value(); }},
        {"flyHint",
         [](ReferenceHost& host, const HostCall& call) -> Value {
           host.hints.push_back(call[2].text());
           return {};
         }},
        {"getImperialTouchLayer", [](ReferenceHost&, const HostCall&) -> Value { return refTo(engine().scene()); }},
        {"getLang", languageText},
        {"getLang1", languageText},
        {"getLang2", languageText},
        {"getLang3", languageText},
        {"getLang4", languageText},
        {"getLang5", languageText},
        {"getSECLang", durationText},
        {"getWorldTime", [](ReferenceHost& host, const HostCall&) -> Value { return host.clocks.worldSeconds(); }},
        {"sendCMD",
         [](ReferenceHost& host, const HostCall& call) -> Value {
           host.server.receive(call[0].text(), call[1]);
           return {};
         }},
        {"showFAQ", [](ReferenceHost&, const HostCall&) { return Value(); }},
    }};

const HostOperations particles{
    "ParticleController",
    {
        {"createParticle",
         [](ReferenceHost&, const HostCall& call) -> Value { return make<ParticleSystem>(call[0].text()); }},
        {"createParticleForLua",
         [](ReferenceHost&, const HostCall& call) -> Value { return make<ParticleSystem>(call[0].text()); }},
    }};

const HostOperations skeletons{"QZSkeletonAnimation", {{"create", [](ReferenceHost&, const HostCall& call) -> Value {
                                                          return make<SkeletonAnimation>(call[0].text(),
                                                                                         call[1].text());
                                                        }}}};

}  // namespace

}  // namespace kingdom
