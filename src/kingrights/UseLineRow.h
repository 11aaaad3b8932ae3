#pragma once

#include "engine/Label.h"
#include "kingrights/useCondition.h"

namespace kingdom {

/// A line of a skill's window, in a node of the layout that holds a caption and a value.
class UseLineRow {
 public:
  explicit UseLineRow(Node& place);

  void show(const UseLine& value);
  UseFact getFact() const { return line ? line->fact : UseFact::None; }
  /// Lets the value blink, since it keeps the player from using the skill.
  void flash();

 private:
  std::optional<UseLine> line;
  Ref<Label> caption;
  Ref<Label> value;
};

}  // namespace kingdom
