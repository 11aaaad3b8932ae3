#pragma once

#include <string>
#include <string_view>

namespace kingdom {

/// Lower-case hexadecimal digests of a text.
std::string md5Hex(std::string_view text);
std::string sha256Hex(std::string_view text);

}  // namespace kingdom
