#pragma once

#include <string>
#include <vector>

#include "engine/ScrollView.h"

namespace kingdom {

/// An attribute and its value.
struct AttributeLine {
  std::string name;
  std::string value;
  Color nameColor = colors::white;
  Color valueColor = colors::white;
};

/// Attributes below each other, from the top of a box on.
class AttributeList : public ScrollView {
 public:
  static constexpr Size line{600, 35};

  explicit AttributeList(Size box) : ScrollView(box) {}
  /// Lines ruled between each other stand further in.
  void show(const std::vector<AttributeLine>& lines, bool isRuled, bool isRuledAbove = false);
};

}  // namespace kingdom
