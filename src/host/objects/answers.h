#pragma once

#include <cstdio>

#include "CommonLib/PopupBaseView.h"
#include "CommonLib/externPlus.h"
#include "engine/Action.h"
#include "engine/Engine.h"
#include "engine/Label.h"
#include "engine/Sprite.h"
#include "host/ReferenceHost.h"

/// Answers that many operations share.
namespace kingdom {

/// For what only has to be asked for: it stands in the host's record of calls.
inline Value heard(ReferenceHost&, const HostCall&) { return {}; }

/// The one object of a class.
inline HostOperation instance(const char* kind) {
  return [kind](ReferenceHost&, const HostCall&) -> Value { return make<HostRecord>(kind); };
}

/// The server takes a moment for each request.
inline void answerLater(std::function<void()> answer) {
  engine().scene().runAction(sequence({delay(0.1), callFunc(std::move(answer))}));
}

/// Calls back what goes as the number of a handler.
inline Value runHandler(const Value& number, const Value& argument = {}) {
  return callHandler(static_cast<int>(number.integer()), argument);
}

/// A new screen of the game, which bears the name of its class.
inline HostOperation screen(const char* name) {
  return [name](ReferenceHost&, const HostCall&) -> Value {
    const auto view = make<PopupBaseView>();
    view->setName(name);
    return view;
  };
}

/// The row of a configured thing: among the sample data's "rows", or in any of the "groups".
inline Value rowOf(const ReferenceHost& host, const std::string& id) {
  Value row = host.data["rows"][id];
  if (row) return row;
  for (const auto& group : host.data["groups"].entries()) {
    if (group.second.has(id)) return group.second[id];
  }
  return row;
}

/// The picture of a configured thing, whose row names it without its ending.
inline std::string iconOf(const ReferenceHost& host, const std::string& id) {
  const std::string icon = rowOf(host, id)["icon"].text();
  return icon.empty() || icon.ends_with(".png") ? icon : icon + ".png";
}

/// Its name in the player's language; the id where it has none.
inline std::string nameOf(const ReferenceHost& host, const std::string& id) {
  const Value& row = rowOf(host, id);
  if (!row.has("name")) return id;
  const std::string name = row["name"].text();
  return host.data["texts"].has(name) ? host.data["texts"][name].text() : name;
}

/// Writes into a label that was handed over, if it is one.
inline void write(const Value& label, const std::string& text) {
  if (const auto shown = label.object<Label>()) shown->setString(text);
}

/// A new sprite with a picture of the game; null when it has none of that name.
template <class T = Sprite>
Ref<T> drawn(ReferenceHost& host, std::string_view name) {
  const auto frame = host.findPicture(name);
  const auto sprite = frame ? make<T>() : nullptr;
  if (sprite) sprite->setFrame(frame);
  return sprite;
}

/// Puts the middle of a thing's picture at a point of a node, no larger than the room there.
inline void showIcon(ReferenceHost& host, const std::string& icon, const Value& parent, Size room, Point at) {
  const auto node = parent.object<Node>();
  const auto picture = drawn(host, icon);
  if (!node || !picture) return;
  const double longest = std::max(picture->getContentSize().width, picture->getContentSize().height);
  const double most = std::min(room.width, room.height);
  if (longest > 0 && most > 0) picture->setScale(most / longest);
  picture->setPosition(at);
  node->addChild(picture);
}

/// Seconds as "01:02:03".
inline Value durationText(ReferenceHost&, const HostCall& call) {
  const auto seconds = std::max<std::int64_t>(call[0].integer(), 0);
  char text[40];
  std::snprintf(text, sizeof text, "%02d:%02d:%02d", static_cast<int>(seconds / 3600 % 100000),
                static_cast<int>(seconds / 60 % 60), static_cast<int>(seconds % 60));
  return text;
}

/// An entry of the sample data.
inline HostOperation entry(const char* name) {
  return [name](ReferenceHost& host, const HostCall&) { return host.data[name]; };
}

/// One field of such an entry.
inline HostOperation entry(const char* name, const char* field) {
  return [name, field](ReferenceHost& host, const HostCall&) { return host.data[name][field]; };
}

/// A property of the record that is asked.
inline HostOperation property(const char* name) {
  return [name](ReferenceHost&, const HostCall& call) { return call.self->getProperty(name); };
}

}  // namespace kingdom
