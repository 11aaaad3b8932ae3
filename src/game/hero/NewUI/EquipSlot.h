#pragma once

#include <optional>
#include <string>

#include "engine/Label.h"
#include "game/hero/heroEquipment.h"
#include "screen/Layout.h"

namespace kingdom {

/// What a layout shows of one place for equipment.
struct EquipSlot {
  EquipSlot(Layout& ui, const std::string& number);
  void show(const std::optional<Equipment>& piece) const;

  Outlet<Node> holder;
  Outlet<Node> cover;
  Outlet<Node> mark;
  Outlet<Node> levelGround;
  Outlet<Label> level;
  Outlet<Node> selection;
  Outlet<ControlButton> button;  ///< to change it
};

/// The box of a layout that tells what a piece does; it is hidden without one.
struct EquipContent {
  explicit EquipContent(Layout& ui);
  void show(const std::optional<Equipment>& piece) const;

  Outlet<Node> box;
  Outlet<Node> ground;
  Outlet<Label> title;
  Outlet<Node> lines;
};

}  // namespace kingdom
