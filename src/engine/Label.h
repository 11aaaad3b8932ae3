#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/Node.h"

namespace kingdom {

enum class Align { Left, Center, Right };

/// A text. Its size follows from the text and the font size; a width of its own makes it wrap.
class Label : public Node {
 public:
  explicit Label(std::string text = {}, double fontSize = 20);
  ~Label() override;
  std::string_view kind() const override { return "Label"; }

  const std::string& getString() const { return text; }
  void setString(std::string value);
  double getFontSize() const { return fontSize; }
  void setFontSize(double value);
  /// A width or height of 0 follows from the text.
  void setDimensions(Size value);
  Size getDimensions() const { return dimensions; }
  void setContentSize(Size value) override { setDimensions(value); }
  Align getAlignment() const { return alignment; }
  void setAlignment(Align value) { alignment = value; }
  const std::vector<std::string>& getLines() const { return lines; }
  /// Degrees by which its upright lines lean to the right, and its level ones rise that way, when it is drawn.
  Point getSkew() const { return skew; }
  void setSkew(Point degrees) { skew = degrees; }

 private:
  void measure();

  std::string text;
  double fontSize;
  Size dimensions;
  Align alignment = Align::Center;
  Point skew;
  std::vector<std::string> lines;
};

/// One line of text that scrolls through its place when it is wider.
class Marquee : public Label {
 public:
  enum class Style { Left, Right };

  using Label::Label;
  std::string_view kind() const override { return "Marquee"; }
  Style getStyle() const { return style; }
  void setStyle(Style value) { style = value; }

 private:
  Style style = Style::Left;
};

/// A text with the game's markup: <c RRGGBBAA> colour, <s N> size, <h text@param> link, <n> new line, <$ id> text of
/// the game, <p image> picture, <<> the bracket itself. The end of the text, or a tag alone ("<c>", "<s>"), ends a
/// colour or size.
class RichText : public Node {
 public:
  struct Run {
    std::string text;  ///< without markup; the name of the picture when it is one
    Color color;
    double fontSize = 20;
    std::string link;  ///< the parameter that a touch reports
    bool isLink = false;
    bool isPicture = false;
    Rect place;  ///< in the node's space
  };

  explicit RichText(std::string markup = {}, double width = 0, double fontSize = 20);
  ~RichText() override;
  std::string_view kind() const override { return "RichText"; }

  const std::string& getMarkup() const { return markup; }
  void setMarkup(std::string value);
  /// What a player reads, without markup and pictures.
  std::string getString() const;
  const std::vector<Run>& getRuns() const { return runs; }
  /// Called with the parameter of the link that was touched.
  void setLinkHandler(std::function<void(const std::string& param)> handler);

  bool onTouchBegan(Point point) override { return linkAt(point) != nullptr; }
  void onTouchEnded(Point point) override;

  /// Another person's text, with what would read as markup taken out.
  static std::string escaped(std::string_view text);
  /// The same with its brackets, which are shown as they are. Not for the text of a link.
  static std::string literal(std::string_view text);

 private:
  void arrange();
  const Run* linkAt(Point world) const;

  std::string markup;
  double width;
  double fontSize;
  std::vector<Run> runs;
  std::function<void(const std::string&)> linkHandler;
};

}  // namespace kingdom
