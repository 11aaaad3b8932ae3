#pragma once

#include <string>

#include "host/Host.h"

namespace kingdom {

/// Starts a lesson of the game's guide; "" ends the one that runs.
inline void setGuide(const std::string& lesson) { host("GuideController").call("share").call("setGuide", lesson); }

}  // namespace kingdom
