#pragma once

#include <string>

#include "engine/Node.h"

namespace kingdom {

/// A screen that a common activity leads to.
struct ActivityScreen {
  /// Null when it cannot be opened.
  Ref<Node> (*create)(const Value& activity);
  bool isWindow = false;
  const char* ownTitle = nullptr;     ///< of the button that leads to it
  const char* dataRequest = nullptr;  ///< lets the game fetch early what the screen will show

  /// What the button says in a popup that usually has another title.
  std::string title(const char* usual) const;
  /// Over the popup in front or in its place.
  void open(const Value& activity, bool inPlace = false) const;
};

/// By the activity's "exchange" kind; null where there is none for this player.
const ActivityScreen* activityScreen(const std::string& exchange);

}  // namespace kingdom
