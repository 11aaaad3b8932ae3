#pragma once

#include <string>
#include <vector>

#include "engine/Label.h"
#include "game/controller/activityStage.h"
#include "screen/PopupView.h"

namespace kingdom {

/// What the two forms of the activity centre share: the events, their pictures and what the game wants to know.
class ActivityCenter : public PopupView {
 public:
  /// False when the game has no list of events.
  bool build() override;

 protected:
  void onEnter() override;
  void onExit() override;

  Value ids;  ///< a list, as the game sorts them, from when the player looks
};

/// Shows an event's icon, with sparks around one that stands for a group; at its own size when `side` is 0.
void showEventIcon(Node& place, const Value& activity, double side = 0);
/// The time that is left, in the colour of the stage.
void showCountdown(Label& label, const Value& activity, Color unknownStage);

/// Opens the event's screen, unless the event has gone since the player saw it.
void visitActivity(const std::string& id);

/// An event as it stands when the player looks.
struct ListedActivity {
  std::string id;
  ActivityStage stage = ActivityStage::Running;
  bool recommended = false;
  std::int64_t endTime = 0;
};
struct ActivityTabs {
  std::vector<std::string> running;  ///< the recommended ones first, and of each kind those that end first
  std::vector<std::string> others;
};
ActivityTabs sortIntoTabs(std::vector<ListedActivity> activities);
/// The events of which there is something to show.
std::vector<ListedActivity> readActivities(const Value& ids);

/// The screen of the dragon playoffs that fits what the server says of them.
std::string playoffScreen(std::int64_t state, std::int64_t turns);

}  // namespace kingdom
