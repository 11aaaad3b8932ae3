/*
 * Measures text and keeps the size of its node in step with it. Label wraps and measures anew when
 * its text, font size or dimensions change. RichText parses its markup into runs, each with one
 * style and one rectangle, and finds the link under a finger by searching them. Every change of
 * markup rebuilds the runs from the start, so a pointer to one doesn't outlast it.
 */
#include "engine/Label.h"

#include <charconv>

#include "engine/Engine.h"
#include "engine/pictures.h"
#include "engine/text.h"

namespace kingdom {

Label::Label(std::string value, double size) : text(std::move(value)), fontSize(size) {
  setAnchorPoint({0.5, 0.5});
  measure();
}

Label::~Label() = default;

void Label::setString(std::string value) {
  if (value == text) return;
  text = std::move(value);
  measure();
}

void Label::setFontSize(double value) {
  fontSize = value;
  measure();
}

void Label::setDimensions(Size value) {
  dimensions = value;
  measure();
}

void Label::measure() {
  lines = wrapText(text, fontSize, dimensions.width);
  double widest = 0;
  for (const auto& line : lines) widest = std::max(widest, textWidth(line, fontSize));
  const double height = text.empty() ? 0 : static_cast<double>(lines.size()) * lineHeight(fontSize);
  // Calls the base directly: Label's own setContentSize leads to setDimensions, which would call
  // measure again without end.
  Node::setContentSize({dimensions.width > 0 ? dimensions.width : widest,  //
                        dimensions.height > 0 ? dimensions.height : height});
}

RichText::RichText(std::string value, double width, double fontSize)
    : markup(std::move(value)), width(width), fontSize(fontSize) {
  arrange();
}

RichText::~RichText() = default;

void RichText::setMarkup(std::string value) {
  markup = std::move(value);
  arrange();
}

std::string RichText::getString() const {
  std::string text;
  double line = runs.empty() ? 0 : runs.front().place.bottom();
  for (const auto& run : runs) {
    if (run.place.bottom() < line) text += '\n';
    line = run.place.bottom();
    if (!run.isPicture) text += run.text;
  }
  return text;
}

void RichText::setLinkHandler(std::function<void(const std::string&)> handler) {
  linkHandler = std::move(handler);
  setTouchEnabled(linkHandler != nullptr);
}

// The result points into `runs` and holds only until the next arrange.
const RichText::Run* RichText::linkAt(Point world) const {
  if (!containsWorldPoint(world)) return nullptr;
  const Point inside = convertToNodeSpace(world);
  for (const auto& run : runs) {
    if (run.isLink && run.place.contains(inside)) return &run;
  }
  return nullptr;
}

// The link under the lifted finger counts, not the one where the touch began. The handler and the
// parameter are both copied, since the handler may set new markup, which clears the runs, or
// replace itself.
void RichText::onTouchEnded(Point point) {
  const Run* run = linkAt(point);
  const auto handler = linkHandler;
  if (run && handler) handler(std::string(run->link));
}

std::string RichText::escaped(std::string_view text) {
  std::string plain;
  for (const char c : text) {
    if (c != '<' && c != '>') plain += c;
  }
  return plain;
}

// Only "<" needs replacing: arrange reads "<<>" as the tag "<", while a ">" outside a tag is
// ordinary text. Within a link the first ">" would end the tag.
std::string RichText::literal(std::string_view text) {
  std::string markup;
  for (const char c : text) c == '<' ? markup += "<<>" : markup += c;
  return markup;
}

void RichText::arrange() {
  runs.clear();
  Run style;
  style.fontSize = fontSize;
  double x = 0;
  double top = 0;  // grows downwards; turned over at the end
  double high = lineHeight(fontSize);
  // The next line starts at the height of the current font, so a line without any runs still takes
  // up space.
  const auto newLine = [&] {
    top += high;
    x = 0;
    high = lineHeight(style.fontSize);
  };
  const auto place = [&](Run run, double wide, double tall) {
    // With width 100 and x at 70, a run 40 wide would reach 110 and moves down. At x 0 it stays
    // even if too wide, as a new line would give it no more room.
    if (width > 0 && x > 0 && x + wide > width) newLine();
    high = std::max(high, tall);
    run.place = {{x, -top - tall}, {wide, tall}};
    x += wide;
    runs.push_back(std::move(run));
  };
  // Cuts text into words that keep their blank: "a bc" becomes "a " and "bc". `link` is a pointer
  // so that an empty parameter still makes a link.
  const auto write = [&](std::string_view text, const std::string* link) {
    while (!text.empty()) {
      const auto blank = text.find(' ');
      // Without a blank the whole rest is taken. Adding 1 to npos would give 0, an empty word and
      // a loop without end.
      const auto word = width > 0 ? text.substr(0, blank == std::string_view::npos ? blank : blank + 1) : text;
      Run run = style;
      run.text = word;
      if (link) {
        run.isLink = true;
        run.link = *link;
      }
      place(std::move(run), textWidth(word, style.fontSize), lineHeight(style.fontSize));
      text.remove_prefix(word.size());
    }
  };

  std::string_view rest = markup;
  while (!rest.empty()) {
    const auto open = rest.find('<');
    const auto close = open == std::string_view::npos ? open : rest.find('>', open);
    // A "<" that is never closed is shown as text, with all that follows.
    if (close == std::string_view::npos) {
      write(rest, nullptr);
      break;
    }
    write(rest.substr(0, open), nullptr);
    const auto tag = rest.substr(open + 1, close - open - 1);
    const auto value = tag.size() > 2 ? tag.substr(2) : std::string_view();
    if (tag == "<") {
      write(tag, nullptr);
    } else if (tag == "n") {
      newLine();
    } else if (tag == "c" || tag.starts_with("c ")) {
      // from_chars leaves this white in place when there are no digits, as in "<c>". "FF8000FF"
      // gives 255, 128, 0; the last pair is not used. Shorter codes fill from the right, so all
      // eight digits are needed.
      unsigned code = 0xFFFFFFFF;
      std::from_chars(value.data(), value.data() + value.size(), code, 16);
      style.color = {static_cast<std::uint8_t>(code >> 24), static_cast<std::uint8_t>(code >> 16),
                     static_cast<std::uint8_t>(code >> 8)};
    } else if (tag == "s" || tag.starts_with("s ")) {
      style.fontSize = std::clamp(toNumber(value, fontSize), 1.0, 200.0);
    } else if (tag.starts_with("h ")) {
      // The last "@" divides, so "a@b@7" shows "a@b" and reports "7". Without one, the whole value
      // is shown and the parameter is empty.
      const auto at = value.rfind('@');
      const std::string param(at == std::string_view::npos ? std::string_view() : value.substr(at + 1));
      write(value.substr(0, at), &param);
    } else if (tag.starts_with("$ ")) {
      write(engine().textById ? engine().textById(std::string(value)) : std::string(value), nullptr);
    } else if (tag.starts_with("p ")) {
      Run run = style;
      run.text = value;
      run.isPicture = true;
      const auto frame = findPicture(value);
      const Size size = frame ? frame->rect.size : Size{};
      place(std::move(run), size.width, size.height);
    } else {
      write(rest.substr(open, close - open + 1), nullptr);
    }
    rest.remove_prefix(close + 1);
  }

  // No wider than its lines, so that it stands where its anchor says.
  Size size{0, runs.empty() ? 0 : top + high};
  for (auto& run : runs) {
    // Turns the downward layout into node space, where y grows upwards from 0. With two lines of
    // 24 the height is 48: the first line moves from -24 to 24, the second from -48 to 0.
    run.place.origin.y += size.height;
    size.width = std::max(size.width, run.place.right());
  }
  setContentSize(size);
}

}  // namespace kingdom
