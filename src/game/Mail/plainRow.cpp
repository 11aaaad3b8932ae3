#include "game/Mail/plainRow.h"

#include "engine/Label.h"
#include "host/Host.h"

namespace kingdom {

namespace {

constexpr double middle = 25;
constexpr double fontSize = 22;

void write(Node& row, const std::string& text, double x, Point anchor) {
  const auto label = row.add(make<Label>(text, fontSize));
  label->setAnchorPoint(anchor);
  label->setPosition(x, middle);
}

}  // namespace

Ref<Node> plainRow(const Picture& picture, const std::string& name, const std::string& count) {
  const auto row = make<Node>();
  row->setContentSize({640, 2 * middle});
  const auto place = row->add(make<Node>());
  place->setPosition(75, middle);
  showIcon(*place, {{picture, 40}});
  write(*row, name, 150, {0, 0.5});
  // Anchored by its right edge, so short and long counts both end at 600.
  write(*row, count, 600, {1, 0.5});
  return row;
}

}  // namespace kingdom
