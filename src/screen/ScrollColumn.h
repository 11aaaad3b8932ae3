#pragma once

#include <string>
#include <vector>

#include "engine/Label.h"
#include "engine/ScrollView.h"

namespace kingdom {

/// How a paragraph looks.
struct TextStyle {
  double fontSize = 18;
  Color color;
  Align align = Align::Center;
  double width = 0;  ///< where lines break; 0 for the width of the box
};

/// Texts and other nodes below each other in a box, from its top on. While they fit they may stand in its middle; a
/// column that is too tall can be scrolled to its end, not beyond.
class ScrollColumn : public ScrollView {
 public:
  enum WhileShort { AtTheTop, InTheMiddle };
  explicit ScrollColumn(Size box, WhileShort stands = AtTheTop);

  /// Puts a node below the others. Its anchor stands that far beside the middle of the box.
  template <std::derived_from<Node> T>
  Ref<T> hang(Ref<T> node, double besideMiddle = 0) {
    place(node, besideMiddle);
    return node;
  }
  /// Puts cells below the others that stand on their middle: in rows, each around the middle of the box. A null one
  /// leaves its place empty.
  void hangRows(const std::vector<Ref<Node>>& cells, std::size_t inRow, double pitch);
  Ref<Label> write(const std::string& text, const TextStyle& style = {});
  /// Leaves room below what is there.
  void skip(double height);

 private:
  void place(const Ref<Node>& node, double x);

  Ref<Node> column;
  WhileShort stands;
  double height = 0;
};

}  // namespace kingdom
