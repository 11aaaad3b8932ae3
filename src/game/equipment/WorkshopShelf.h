#pragma once

#include <optional>
#include <vector>

#include "engine/Sprite.h"
#include "game/equipment/workshop.h"
#include "screen/Layout.h"

namespace kingdom {

/// The slots of the workshop, with the materials of one quality.
class WorkshopShelf {
 public:
  explicit WorkshopShelf(Layout& ui) : ui(ui) {}

  /// Shows the quality that this player has chosen last on this device.
  void open();
  void show(std::int64_t wantedColor);
  /// The next quality, and after the best one the first.
  void turn();

  struct Place {
    Ref<Node> slot;
    const WorkshopMaterial& material;
    bool isInFirstHalf;
  };
  /// What lies there on the screen.
  std::optional<Place> at(Point world) const;
  /// The sign that is tinted like the quality.
  const Ref<Sprite>& getSign() const { return sign; }

 private:
  Layout& ui;
  Outlet<Node> slots[12] = {{ui, "m_tool1Node"}, {ui, "m_tool2Node"},  {ui, "m_tool3Node"},  {ui, "m_tool4Node"},
                            {ui, "m_tool5Node"}, {ui, "m_tool6Node"},  {ui, "m_tool7Node"},  {ui, "m_tool8Node"},
                            {ui, "m_tool9Node"}, {ui, "m_tool10Node"}, {ui, "m_tool11Node"}, {ui, "m_tool12Node"}};
  Outlet<Sprite> sign{ui, "m_changeSpr"};
  std::int64_t color = 0;
  std::vector<WorkshopMaterial> materials;
};

}  // namespace kingdom
