#pragma once

#include "engine/Label.h"
#include "screen/PopupView.h"

namespace kingdom {

/// What the two forms of the activity centre share: the events, their pictures and what the game wants to know.
class ActivityCenter : public PopupView {
 public:
  /// Gives the screen up when the game has no list of events.
  void build() override;

 protected:
  void onEnter() override;
  void onExit() override;

  Value ids;  ///< a list, as the game sorts them, from when the player looks
};

/// Shows an event's icon, with sparks around one that stands for a group; at its own size when `side` is 0.
void showEventIcon(Node& place, const Value& activity, double side = 0);
/// The time that is left, in the colour of the stage.
void showCountdown(Label& label, const Value& activity, Color unknownStage);

}  // namespace kingdom
