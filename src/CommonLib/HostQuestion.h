#pragma once

#include "CommonLib/hostEvents.h"

namespace kingdom {

/// An event by which the game asks for something. The answer goes into the event's data as a text, unless it is
/// nothing:
///
///     const HostQuestion level{"on_getOpenLevel", "ret", [](const Value&) { return config().openLevel; }};
struct HostQuestion {
  HostQuestion(std::string event, std::string key, std::function<Value(const Value& data)> look);
};

}  // namespace kingdom
