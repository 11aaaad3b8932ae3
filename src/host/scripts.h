#pragma once

#include <string>
#include <string_view>

#include "host/ReferenceHost.h"

namespace kingdom {

/// The game unpacks a downloaded event module below "lua/" and remembers its digest.
void unpackScript(ReferenceHost& host, const std::string& file, std::string_view text);

}  // namespace kingdom
