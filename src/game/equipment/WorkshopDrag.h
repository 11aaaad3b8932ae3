#pragma once

#include <functional>
#include <string>

#include "engine/Label.h"
#include "engine/Sprite.h"
#include "game/equipment/workshop.h"
#include "screen/Layout.h"

namespace kingdom {

/// Hears every finger, and keeps it from nothing that lies behind.
class FingerLayer : public Node {
 public:
  FingerLayer() {
    setTouchEnabled(true);
    setSwallowsTouches(false);
  }
  std::function<bool(Point)> pressed;
  std::function<void(Point)> moved;
  std::function<void(Point)> lifted;
  /// The game has taken the touch away.
  std::function<void()> lost;

  bool onTouchBegan(Point point) override { return pressed(point); }
  void onTouchMoved(Point point) override { moved(point); }
  void onTouchEnded(Point point) override { lifted(point); }
  void onTouchCancelled(Point) override { lost(); }
};

/// The material that follows the player's finger, and the tip that names it beside its slot.
class WorkshopDrag {
 public:
  explicit WorkshopDrag(Layout& ui) : ui(ui) {}

  enum class TipSide { Right, Left };
  /// The slot is empty meanwhile.
  void start(const Ref<Node>& slot, const WorkshopMaterial& material, TipSide side);
  void moveTo(Point world);
  void end();
  void hide();

  bool isOn() const { return slot != nullptr; }
  const WorkshopMaterial& getMaterial() const { return material; }

 private:
  Layout& ui;
  Outlet<Node> icon{ui, "m_flyNode"};
  Outlet<Node> tip{ui, "m_tipNode"};
  Outlet<Node> tipGround{ui, "m_tipBg"};
  Outlet<Label> name{ui, "m_tipName"};
  Outlet<Label> time{ui, "m_tipTime"};
  Ref<Node> slot;
  WorkshopMaterial material;
};

}  // namespace kingdom
