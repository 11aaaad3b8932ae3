#pragma once

#include <numbers>
#include <vector>

#include "engine/Node.h"

namespace kingdom {

/// Plates on a ring around the node that turns a wheel: the first at the top, the next ones to its left. They stay
/// upright while it turns.
///
///     ring.build(ui.m_turnCenterNode, 12);
///     ring.turnTo(wheel.getPlace());
template <std::derived_from<Node> Plate>
class PlateRing {
 public:
  static constexpr double radius = 260;

  void build(const Ref<Node>& turningCentre, std::size_t count) {
    centre = turningCentre;
    while (plates.size() < count) plates.push_back(centre->add(make<Plate>()));
    use(count);
  }

  /// How many of them there are now; they share the ring evenly, and the others are hidden.
  void use(std::size_t count) {
    used = std::min(count, plates.size());
    for (std::size_t i = 0; i < plates.size(); ++i) {
      plates[i]->setVisible(i < used);
      const double angle = -angleOf(i) * std::numbers::pi / 180;
      plates[i]->setPosition(radius * std::sin(angle), radius * std::cos(angle));
    }
  }

  std::size_t size() const { return used; }
  Plate& operator[](std::size_t plate) const { return *plates[plate]; }
  /// Turned so far, the wheel has that plate at the top.
  double angleOf(std::size_t plate) const { return used > 0 ? 360.0 / double(used) * double(plate) : 0; }

  void turnTo(double angle) {
    if (centre) centre->setRotation(angle);
    for (const auto& plate : plates) plate->setRotation(-angle);
  }

 private:
  Ref<Node> centre;
  std::vector<Ref<Plate>> plates;
  std::size_t used = 0;
};

}  // namespace kingdom
