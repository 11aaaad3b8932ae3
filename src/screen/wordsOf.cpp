/*
 * Splits a name at underscores and capitals and makes its letters small.
 */
#include "screen/wordsOf.h"

#include <cctype>

namespace kingdom {

std::string wordsOf(std::string_view name) {
  const auto isUpper = [&](std::size_t i) {
    return i < name.size() && std::isupper(static_cast<unsigned char>(name[i]));
  };
  std::string words = " ";
  for (std::size_t i = 0; i < name.size(); ++i) {
    // The last capital of a run starts a word if a small letter follows: "heroIDText" gives " hero
    // id text".
    if (i > 0 && isUpper(i) && (!isUpper(i - 1) || (i + 1 < name.size() && !isUpper(i + 1)))) words += ' ';
    words += name[i] == '_' ? ' ' : static_cast<char>(std::tolower(static_cast<unsigned char>(name[i])));
  }
  return words;
}

}  // namespace kingdom
