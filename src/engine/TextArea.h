#pragma once

#include "engine/Control.h"

namespace kingdom {

/// A field for so many lines; the keyboard's return key begins another one.
class TextArea : public EditBox {
 public:
  TextArea(Size size, int lines) : EditBox(size), lines(lines) {}
  std::string_view kind() const override { return "TextArea"; }

  int getLines() const { return lines; }

 private:
  int lines;
};

}  // namespace kingdom
