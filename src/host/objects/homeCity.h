#pragma once

#include "host/ReferenceHost.h"

namespace kingdom {

/// The sample game's scene of the home city: a map that moves under the camera.
class HomeCity : public Node {
 public:
  HomeCity();

  std::string_view kind() const override { return "ImperialScene"; }
  bool can(std::string_view operation) const override { return theHost().provides(kind(), operation); }
  Value call(std::string_view operation, const Arguments& arguments) override;

  const Ref<Node>& getMap() const { return map; }
  /// Brings a point of the map to the middle of the screen.
  void look(Point target, double seconds, double zoom);

 private:
  Ref<Node> map = make<Node>();
};

/// The city on the stage. Without one a plain record answers, unless the sample data's "scene" names the world map.
Value shownCity(const ReferenceHost& host);

}  // namespace kingdom
