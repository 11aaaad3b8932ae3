#pragma once

#include <functional>
#include <optional>
#include <string>

#include "value/Value.h"

namespace kingdom {

/// What the button below a generic activity says and does. Most close the popup first.
struct ActivityAction {
  std::string title;
  std::function<void(const Value& activity)> run;
};

/// By the activity's "exchange" kind; nothing where it has no button.
std::optional<ActivityAction> activityAction(const std::string& exchange);

}  // namespace kingdom
