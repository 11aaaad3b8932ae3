#pragma once

#include <functional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/Node.h"

namespace kingdom {

/// Hears of a notification for as long as the node that it stands in is on the stage, and of an answer that comes while
/// the node asks in `onEnter`:
/// add(make<Observer>("msg_hero_changed", [this](const Value& object) { refresh(object); }));
class Observer : public Node {
 public:
  Observer(std::string notification, std::function<void(const Value& object)> heard)
      : notification(std::move(notification)), heard(std::move(heard)) {}

 protected:
  bool entersFirst() const override { return true; }
  void onEnter() override;
  void onExit() override;

 private:
  std::string notification;
  std::function<void(const Value&)> heard;
  int handler = 0;
};

/// Shows what may have changed: each time that the node comes on the stage, after its `onEnter`, and while it is there
/// at these notifications and at those of what the refresh has read (`toldBy`). A refresh keeps the place of lists and
/// what the player is typing.
void refreshOn(Node& node, const std::vector<std::string>& news, const std::function<void()>& refresh);

/// For functions that refreshes read from, such as `itemCount`: which notification tells that the answer has changed. A
/// refresh that is running hears it from now on.
void toldBy(std::string_view notification);

}  // namespace kingdom
