#pragma once

#include <functional>
#include <optional>

#include "engine/Label.h"
#include "game/city/productionQueues.h"
#include "game/equipment/workshop.h"
#include "screen/Layout.h"
#include "screen/WaitGuard.h"

namespace kingdom {

/// The making place of the workshop: the material that is being made, and what is left of its time.
class WorkshopPlace {
 public:
  explicit WorkshopPlace(Layout& ui) : ui(ui) {}

  /// Two arrows point at it again and again.
  void invite();

  bool isBusy() const { return making.has_value(); }
  /// The queue has changed.
  void refresh();
  /// To be called every second. Takes the material out when its time has come.
  void tick();
  /// Begins a material where nothing is being made. `ended` runs once when that is over.
  void begin(const WorkshopMaterial& material, std::function<void()> ended);
  /// Shows what a drop would begin; null for nothing.
  void preview(const WorkshopMaterial* material);
  /// The building's glow on the map, too, ends with each touch.
  static void stopShadow();
  const Ref<Node>& getArea() const { return area; }
  /// Offers to end the material for gold.
  void askToHurry();

 private:
  std::optional<WorkshopMaterial> material() const;
  void hurry(const ProductionQueue& asked);

  Layout& ui;
  Outlet<Node> area{ui, "m_touchNode"};
  Outlet<Node> icon{ui, "m_curIconNode"};
  Outlet<Node> arrows{ui, "m_loopNode"};
  Outlet<Node> hurryMark{ui, "m_spdIcon"};
  Outlet<Label> time{ui, "m_lastTime"};
  std::optional<ProductionQueue> making;
  WaitGuard wait;
};

}  // namespace kingdom
