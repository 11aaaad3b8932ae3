/*
 * Matches Lua patterns against a text by backtracking, and charges the work to the script's limits
 * as it goes. find tries one start after another and hands each to match, which walks the pattern
 * and calls itself for the rest wherever it may have to take a choice back: at captures, after
 * "?", and in matchItem for "*", "+" and "-". A failed attempt gives none and puts the shared
 * captures back as they were; a malformed pattern throws instead. After a success, begin, end and
 * captures hold the result, counted from zero.
 */
#include "script/patterns.h"

#include <cctype>

#include "value/Object.h"

namespace kingdom {

namespace {

// Bounds the recursion of match, so that a pattern from a script can't exhaust the native stack.
// Plain items are taken in match's loop and add no depth.
constexpr int deepest = 200;
constexpr std::size_t mostCaptures = 32;

// A capital letter turns its class round: for "%D" and '7', isdigit holds and so does isupper, so
// the two are equal and the result is false.
bool inClass(unsigned char c, unsigned char name) {
  const auto is = [&]() -> int {
    switch (std::tolower(name)) {
      case 'a': return std::isalpha(c);
      case 'c': return std::iscntrl(c);
      case 'd': return std::isdigit(c);
      case 'g': return std::isgraph(c);
      case 'l': return std::islower(c);
      case 'p': return std::ispunct(c);
      case 's': return std::isspace(c);
      case 'u': return std::isupper(c);
      case 'w': return std::isalnum(c);
      case 'x': return std::isxdigit(c);
      case 'z': return c == 0;
      default: return -1;
    }
  }();
  // Without a class of that name the character stands for itself, which is how "%." finds a dot.
  if (is < 0) return c == name;
  return (is != 0) != (std::isupper(name) != 0);
}

}  // namespace

// The end of the text is a start too, since an empty match may lie there; a start beyond it finds
// nothing. With "%w*" on "abc" the first match ends at 3. A second search from 3 with except 3
// refuses the empty match there, so a caller that repeats the search gets on.
bool PatternSearch::find(std::size_t from, std::size_t except) {
  const bool anchored = pattern.starts_with('^');
  for (begin = from; begin <= text.size(); ++begin) {
    captures.clear();
    end = match(begin, anchored ? 1 : 0);
    if (end != none && end != except) return true;
    if (anchored) break;
  }
  return false;
}

// An empty pattern is found at once at any start up to the end of the text. The captures are not
// touched here.
bool PatternSearch::findPlain(std::size_t from) {
  for (begin = from; begin + pattern.size() <= text.size(); ++begin) {
    std::size_t same = 0;
    while (same < pattern.size() && text[begin + same] == pattern[same]) ++same;
    // The character that differs is paid for as well, so even a start that fails at once costs a
    // step.
    count(same + 1);
    end = begin + same;
    if (same == pattern.size()) return true;
  }
  return false;
}

/// Where a match of the pattern's rest from `p` on ends.
std::size_t PatternSearch::match(std::size_t at, std::size_t p) {
  // Lowers the depth on each way out, also when an Error passes through, so it equals the number
  // of calls of match that are under way.
  struct Level {
    int& depth;
    ~Level() { --depth; }
  } level{++depth};
  if (depth > deepest) throw Error("pattern too complex");
  while (p < pattern.size()) {
    count();
    const char c = pattern[p];
    const char after = p + 1 < pattern.size() ? pattern[p + 1] : '\0';
    // The capture is entered before the rest is matched, because the rest closes it and may refer
    // back to it. If the rest fails it must go again, or later captures would get wrong numbers.
    if (c == '(') {
      if (captures.size() == mostCaptures) throw Error("too many captures");
      captures.push_back({at, after == ')' ? position : open});
      const std::size_t found = match(at, p + (after == ')' ? 2 : 1));
      if (found == none) captures.pop_back();
      return found;
    }
    if (c == ')') return closeCapture(at, p + 1);
    // Only a "$" at the very end of the pattern is an anchor; elsewhere it goes on as a plain
    // character.
    if (c == '$' && p + 1 == pattern.size()) return at == text.size() ? at : none;
    if (c == '%' && after == 'b') {
      at = balanced(at, p + 2);
      if (at == none) return none;
      p += 4;
      continue;
    }
    // A frontier takes no text: it holds where the character before is outside the set and the one
    // here is inside. Both edges of the text count as '\0', so "%f[%w]" holds at 0 in "ab".
    if (c == '%' && after == 'f') {
      if (p + 2 >= pattern.size() || pattern[p + 2] != '[') throw Error("missing '[' after '%f' in pattern");
      const std::size_t next = itemEnd(p + 2);
      const char before = at > 0 ? text[at - 1] : '\0';
      const char here = at < text.size() ? text[at] : '\0';
      if (inSet(before, p + 2, next - 1) || !inSet(here, p + 2, next - 1)) return none;
      p = next;
      continue;
    }
    if (c == '%' && std::isdigit(static_cast<unsigned char>(after))) {
      at = repeated(at, after);
      if (at == none) return none;
      p += 2;
      continue;
    }
    const std::size_t next = itemEnd(p);
    const char times = next < pattern.size() ? pattern[next] : '\0';
    if (times == '*' || times == '+' || times == '-') return matchItem(at, p, next);
    const bool here = fits(at, p, next);
    // Tries the rest with the item taken first. If that fails, the loop goes on behind the "?"
    // from the same place in the text.
    if (times == '?') {
      if (here) {
        if (const std::size_t found = match(at + 1, next + 1); found != none) return found;
      }
      p = next + 1;
      continue;
    }
    if (!here) return none;
    ++at;
    p = next;
  }
  return at;
}

/// An item that may stand several times: as often as possible, or with "-" as seldom.
std::size_t PatternSearch::matchItem(std::size_t at, std::size_t p, std::size_t next) {
  // Tries the rest before taking each further character, so the shortest run that lets the rest
  // match wins.
  if (pattern[next] == '-') {
    while (true) {
      if (const std::size_t found = match(at, next + 1); found != none) return found;
      if (!fits(at, p, next)) return none;
      ++at;
    }
  }
  // Takes the longest run first, then gives back one character at a time until the rest matches.
  // For "+" the run may not shrink below one; if nothing fitted, last is already below first and
  // the loop doesn't start.
  std::size_t last = at;
  while (fits(last, p, next)) ++last;
  const std::size_t first = pattern[next] == '+' ? at + 1 : at;
  for (; last >= first; --last) {
    if (const std::size_t found = match(last, next + 1); found != none) return found;
    // The index is unsigned: going below 0 would wrap to a huge value that still passes the loop's
    // condition.
    if (last == 0) break;
  }
  return none;
}

// A ")" belongs to the capture opened last that is still open: in "((a)b)" the first one closes
// the second capture. When the rest fails the capture is marked open again, so that another
// attempt can close it elsewhere.
std::size_t PatternSearch::closeCapture(std::size_t at, std::size_t p) {
  for (std::size_t i = captures.size(); i-- > 0;) {
    if (captures[i].size != open) continue;
    captures[i].size = at - captures[i].begin;
    const std::size_t found = match(at, p);
    if (found == none) captures[i].size = open;
    return found;
  }
  throw Error("invalid pattern capture");
}

// The closing character is tested first, so a pair of equal characters, as in "%b''", ends at the
// second one. For "%b()" on "(a(b))" the level goes 1, 2, 1, 0 and the result is 6, just behind
// the last bracket.
std::size_t PatternSearch::balanced(std::size_t at, std::size_t p) {
  if (p + 1 >= pattern.size()) throw Error("missing arguments to '%b'");
  if (at >= text.size() || text[at] != pattern[p]) return none;
  for (std::size_t level = 1; ++at < text.size();) {
    count();
    if (text[at] == pattern[p + 1]) {
      if (--level == 0) return at + 1;
    } else if (text[at] == pattern[p]) {
      ++level;
    }
  }
  return none;
}

/// The text of an earlier capture once more. The place that "()" captures is no text, and never there again.
std::size_t PatternSearch::repeated(std::size_t at, char digit) {
  const auto index = static_cast<std::size_t>(digit - '1');
  if (digit == '0' || index >= captures.size() || captures[index].size == open) {
    throw Error(std::string("invalid capture index %") + digit);
  }
  if (captures[index].size == position) return none;
  const auto earlier = text.substr(captures[index].begin, captures[index].size);
  // Paid before the comparison, by the length of the capture, since one reference can stand for a
  // long text.
  count(earlier.size() + 1);
  return text.substr(at).starts_with(earlier) ? at + earlier.size() : none;
}

// Gives the place behind one item, where a repeat mark may stand: 2 for "%a+". In "[%]]" the
// escaped bracket is skipped with its "%", so the set ends at the second one and the result is 4.
std::size_t PatternSearch::itemEnd(std::size_t p) {
  const std::size_t first = p;
  const char c = pattern[p++];
  if (c == '%') {
    if (p >= pattern.size()) throw Error("malformed pattern (ends with '%')");
    return p + 1;
  }
  if (c != '[') return p;
  if (p < pattern.size() && pattern[p] == '^') ++p;
  // A "]" that comes first belongs to the set.
  do {
    if (p < pattern.size() && pattern[p] == '%') ++p;
    if (++p >= pattern.size()) throw Error("malformed pattern (missing ']')");
  } while (pattern[p] != ']');
  count(p - first);
  return p + 1;
}

// No item fits at the end of the text, which also ends the runs in matchItem.
bool PatternSearch::fits(std::size_t at, std::size_t p, std::size_t next) {
  count();
  if (at >= text.size()) return false;
  const auto c = static_cast<unsigned char>(text[at]);
  switch (pattern[p]) {
    case '.': return true;
    case '%': return inClass(c, static_cast<unsigned char>(pattern[p + 1]));
    case '[': return inSet(c, p, next - 1);
    default: return text[at] == pattern[p];
  }
}

/// Whether a set that begins at `p` and whose "]" is at `last` names the character.
bool PatternSearch::inSet(unsigned char c, std::size_t p, std::size_t last) {
  // Relies on itemEnd having found the "]" at last, so looking one character ahead stays within
  // the pattern. The whole set is charged, even if an early entry decides.
  count(last - p);
  const auto at = [&](std::size_t i) { return static_cast<unsigned char>(pattern[i]); };
  const bool named = at(p + 1) != '^';
  if (!named) ++p;
  while (++p < last) {
    if (at(p) == '%') {
      if (inClass(c, at(++p))) return named;
    } else if (at(p + 1) == '-' && p + 2 < last) {
      // A range needs a character behind its dash. In "[a-]" that place is the closing bracket, so
      // "a" and "-" each stand for themselves.
      if (at(p) <= c && c <= at(p + 2)) return named;
      p += 2;
    } else if (at(p) == c) {
      return named;
    }
  }
  return !named;
}

}  // namespace kingdom
