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
  struct Columns {
    double width = 600;  ///< of a line
    double names = 50;   ///< where they begin between rules; without these they begin at 0
    double values = 450;
    bool areValuesBefore = false;  ///< they end where the others begin
  };

  explicit AttributeList(Size box) : AttributeList(box, {}) {}
  AttributeList(Size box, const Columns& columns) : ScrollView(box), columns(columns) {}
  void show(const std::vector<AttributeLine>& lines, bool isRuled, bool isRuledAbove = false);

 private:
  const Columns columns;
};

}  // namespace kingdom
