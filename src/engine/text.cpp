/*
 * Splits UTF-8 into characters, estimates their width from the font size alone and wraps text by
 * that. The views that characters and pieces return point into the caller's text, which must
 * outlive them. wrapText cuts at newlines, then into pieces, and adds these character by
 * character, so that a piece too wide for one line is split.
 */
#include "engine/text.h"

namespace kingdom {

namespace {

// The text must not be empty. Stray and truncated bytes get length 1, never 0, so characters
// always moves on.
std::size_t lengthOf(std::string_view text) {
  const auto first = static_cast<unsigned char>(text[0]);
  const std::size_t length = first < 0x80 ? 1 : first >= 0xF0 ? 4 : first >= 0xE0 ? 3 : first >= 0xC0 ? 2 : 1;
  if (length > text.size()) return 1;
  for (std::size_t i = 1; i < length; ++i) {
    if ((static_cast<unsigned char>(text[i]) & 0xC0) != 0x80) return 1;
  }
  return length;
}

/// U+1100 to U+11FF, U+2E80 to U+D7FF, U+F900 to U+FAFF, U+FF00 to U+FF60 and everything of four bytes.
bool isWide(std::string_view c) {
  if (c.size() == 4) return true;
  if (c.size() != 3) return false;
  // U+4E2D is E4 B8 AD: 0x4000 + 0xE00 + 0x2D.
  const unsigned code = (static_cast<unsigned char>(c[0]) & 0x0Fu) << 12 |
                        (static_cast<unsigned char>(c[1]) & 0x3Fu) << 6 | (static_cast<unsigned char>(c[2]) & 0x3Fu);
  return (code >= 0x1100 && code < 0x1200) || (code >= 0x2E80 && code < 0xD800) || (code >= 0xF900 && code < 0xFB00) ||
         (code >= 0xFF00 && code <= 0xFF60);
}

double widthOf(std::string_view c, double fontSize) { return isWide(c) ? fontSize : fontSize / 2; }

/// The pieces between which a line may break; blanks stay at the end of the piece before them.
std::vector<std::string_view> pieces(std::string_view line) {
  std::vector<std::string_view> result;
  std::size_t start = 0;
  std::size_t at = 0;
  bool mayBreak = false;
  for (const auto c : characters(line)) {
    // "ab  cd" gives "ab  " and "cd"; beside a wide character a break is possible on both sides.
    if (at > start && ((mayBreak && c != " ") || isWide(c))) {
      result.push_back(line.substr(start, at - start));
      start = at;
    }
    mayBreak = c == " " || isWide(c);
    at += c.size();
  }
  if (at > start) result.push_back(line.substr(start));
  return result;
}

// For blanks only, npos + 1 wraps to 0 and the result is empty.
std::string_view withoutBlanksAtEnd(std::string_view text) { return text.substr(0, text.find_last_not_of(' ') + 1); }

}  // namespace

std::vector<std::string_view> characters(std::string_view text) {
  std::vector<std::string_view> result;
  while (!text.empty()) {
    result.push_back(text.substr(0, lengthOf(text)));
    text.remove_prefix(result.back().size());
  }
  return result;
}

std::string firstCharacters(std::string_view text, std::size_t count) {
  const auto all = characters(text);
  if (all.size() <= count) return std::string(text);
  // The first character left out points into `text`, so the difference is the number of bytes to
  // keep.
  return std::string(text.substr(0, static_cast<std::size_t>(all[count].data() - text.data())));
}

double textWidth(std::string_view text, double fontSize) {
  double width = 0;
  for (const auto c : characters(text)) width += widthOf(c, fontSize);
  return width;
}

double lineHeight(double fontSize) { return fontSize * 1.2; }

std::vector<std::string> wrapText(std::string_view text, double fontSize, double width) {
  std::vector<std::string> lines;
  while (true) {
    const auto end = text.find('\n');
    const auto given = text.substr(0, end);
    std::string line;
    double reached = 0;  // the width of the line
    const auto finish = [&] {
      lines.emplace_back(withoutBlanksAtEnd(line));
      line.clear();
      reached = 0;
    };
    if (width <= 0) {
      lines.emplace_back(given);
    } else {
      for (const auto piece : pieces(given)) {
        double whole = reached;
        for (const auto c : characters(withoutBlanksAtEnd(piece))) whole += widthOf(c, fontSize);
        // Blanks at the end of a piece don't count: at font size 10 and width 35, "ab cdef gh"
        // gives "ab cdef", exactly 35 wide, and "gh".
        if (!line.empty() && whole > width) finish();
        for (const auto c : characters(piece)) {
          const double wide = widthOf(c, fontSize);
          // An empty line takes any character, however wide; otherwise an empty line would come
          // before each one that is too wide.
          if (!line.empty() && c != " " && reached + wide > width) finish();
          line += c;
          reached += wide;
        }
      }
      // Also runs when nothing was added, so empty lines of the text are kept.
      finish();
    }
    if (end == std::string_view::npos) return lines;
    text.remove_prefix(end + 1);
  }
}

}  // namespace kingdom
