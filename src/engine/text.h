#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/geometry.h"

namespace kingdom {

/// The characters of a UTF-8 text. A byte that belongs to none stands alone.
std::vector<std::string_view> characters(std::string_view text);
std::string firstCharacters(std::string_view text, std::size_t count);

/// How texts are measured, on every machine alike: a character is half as wide as the font size, one of the wide
/// scripts (Chinese, Japanese, Korean) as wide as it, and a line is 1.2 times as high.
double textWidth(std::string_view text, double fontSize);
double lineHeight(double fontSize);
/// The lines of a text that may be that wide: broken at line ends, then at blanks or beside wide characters, and inside
/// a word only when the word alone is too wide. A width of 0 breaks at line ends only.
std::vector<std::string> wrapText(std::string_view text, double fontSize, double width);

}  // namespace kingdom
