#pragma once

#include <functional>
#include <initializer_list>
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
/// at these notifications and when something else that the refresh has read (`readBy`) is another one. A refresh keeps
/// the place of lists and what the player is typing.
void refreshOn(Node& node, const std::vector<std::string>& news, const std::function<void()>& refresh);

/// Fills a row of a list, and fills it again where it stands when what it has read is another one. The refresh of the
/// screen, which shows the list, hears nothing of that.
void fillRow(Node& row, std::function<void()> fill);

/// Until the next run, the refresh that is running hears this notification, and runs again unless all is the same.
void toldBy(std::string_view notification, std::function<bool()> isSame);

/// For functions that refreshes read from, such as `itemCount`: what `read` answers now. The notifications tell that it
/// may have changed.
template <class F>
auto readBy(std::initializer_list<std::string_view> news, const F& read) {
  const auto value = read();
  for (const auto notification : news) toldBy(notification, [read, value] { return read() == value; });
  return value;
}

}  // namespace kingdom
