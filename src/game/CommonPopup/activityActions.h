#pragma once

#include <functional>
#include <optional>
#include <string>

#include "value/Value.h"

namespace kingdom {

// What an activity leads to by its "exchange" kind. The first three are the game's own screens.
void openExchange(const Value& activity);
void openNewExchange(const Value& activity);
void openVote(const Value& activity);
/// A hint tells when the song has not been downloaded yet.
void openSong(const Value& activity);
/// The song is for one language only.
bool isSongOffered();

/// What the button below a common activity says and does. Most close the popup first.
struct ActivityAction {
  std::string title;
  std::function<void(const Value& activity)> run;
};

/// By the activity's "exchange" kind; nothing where it has no button.
std::optional<ActivityAction> activityAction(const std::string& exchange);

}  // namespace kingdom
