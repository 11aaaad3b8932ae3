#pragma once

#include "engine/Engine.h"
#include "host/ReferenceHost.h"

namespace kingdom {

/// What the screen has in height beyond a usual one, for which layouts are made.
inline double extraHeight(const ReferenceHost& host) {
  return std::max(0.0, engine().getScreenSize().height - (host.data["tablet"].flag() ? 2048 : 852));
}

}  // namespace kingdom
