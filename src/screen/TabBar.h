/*
 * Joins buttons into a single choice. A tap and a call from code both go through choose, and
 * enable then sets every button from the choice and the block together.
 */
#pragma once

#include <functional>
#include <vector>

#include "engine/Control.h"

namespace kingdom {

/// Buttons of which one is chosen: that one is disabled.
class TabBar {
 public:
  void add(const Ref<ControlButton>& button) {
    const int index = static_cast<int>(buttons.size());
    buttons.push_back(button);
    // The handler keeps a bare `this`, so the bar must not be moved or destroyed while its buttons
    // can still be tapped.
    button->addHandler(ControlEvent::TouchUpInside, [this, index](Node&, ControlEvent) { choose(index); });
  }

  int getChosen() const { return chosen; }
  void choose(int index) {
    if (index == chosen || index < 0 || index >= static_cast<int>(buttons.size())) return;
    chosen = index;
    enable();
    const auto tell = changed;
    if (tell) tell(index);
  }

  /// Until the screen is ready for another one.
  void setBlocked(bool value) {
    // This stops taps only; choose still works from code.
    isBlocked = value;
    enable();
  }

  std::function<void(int index)> changed;

 private:
  void enable() const {
    for (int i = 0; i < static_cast<int>(buttons.size()); ++i)
      buttons[static_cast<std::size_t>(i)]->setEnabled(i != chosen && !isBlocked);
  }

  std::vector<Ref<ControlButton>> buttons;
  int chosen = -1;
  bool isBlocked = false;
};

}  // namespace kingdom
