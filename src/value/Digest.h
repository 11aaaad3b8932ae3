#pragma once

#include <string>
#include <string_view>

namespace kingdom {

/// Lower-case and hexadecimal.
std::string sha256Hex(std::string_view text);

}  // namespace kingdom
