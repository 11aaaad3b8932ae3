#pragma once

#include "engine/Label.h"
#include "screen/Layout.h"

namespace kingdom {

/// The labels of a layout that tell how well a unit fights: each value beside its name.
class UnitValueLabels {
 public:
  explicit UnitValueLabels(Layout& ui);
  /// From the game's record of the unit.
  void show(const Value& unit) const;

 private:
  struct Line {
    Line(Layout& ui, const std::string& value) : name(ui, "m_" + value + "Txt"), value(ui, "m_" + value + "Value") {}
    Outlet<Label> name;
    Outlet<Label> value;
  };
  Line lines[8];
};

}  // namespace kingdom
