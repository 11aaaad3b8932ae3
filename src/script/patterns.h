#pragma once

#include <string_view>
#include <vector>

#include "script/Limits.h"

namespace kingdom {

/// Looks for a pattern of the scripts in a text. Every character that is looked at counts as a step, since a pattern
/// can ask for more work than anyone would wait for.
class PatternSearch {
 public:
  static constexpr std::size_t none = std::string_view::npos;
  struct Capture {
    std::size_t begin;
    std::size_t size;  ///< or one of the marks below
  };
  static constexpr std::size_t open = none;
  static constexpr std::size_t position = none - 1;  ///< "()" captures where it stands

  PatternSearch(std::string_view text, std::string_view pattern, Limits& limits)
      : text(text), pattern(pattern), limits(limits) {}

  /// Finds the first match from a place on, but none that ends at `except`.
  bool find(std::size_t from, std::size_t except = none);
  bool findPlain(std::size_t from);

  std::size_t begin = 0;
  std::size_t end = 0;
  std::vector<Capture> captures;

 private:
  void count(std::size_t work = 1) { limits.work(work); }
  std::size_t match(std::size_t at, std::size_t p);
  std::size_t matchItem(std::size_t at, std::size_t p, std::size_t next);
  std::size_t balanced(std::size_t at, std::size_t p);
  std::size_t repeated(std::size_t at, char digit);
  std::size_t closeCapture(std::size_t at, std::size_t p);
  std::size_t itemEnd(std::size_t p);
  bool fits(std::size_t at, std::size_t p, std::size_t next);
  bool inSet(unsigned char c, std::size_t p, std::size_t last);

  std::string_view text;
  std::string_view pattern;
  Limits& limits;
  int depth = 0;
};

}  // namespace kingdom
