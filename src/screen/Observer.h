#pragma once

#include <functional>
#include <string>

#include "engine/Node.h"

namespace kingdom {

/// Hears of a notification for as long as the node that it stands in is on the stage:
/// add(make<Observer>("msg_hero_changed", [this](const Value& object) { refresh(object); }));
class Observer : public Node {
 public:
  Observer(std::string notification, std::function<void(const Value& object)> heard)
      : notification(std::move(notification)), heard(std::move(heard)) {}

 protected:
  void onEnter() override;
  void onExit() override;

 private:
  std::string notification;
  std::function<void(const Value&)> heard;
  int handler = 0;
};

}  // namespace kingdom
