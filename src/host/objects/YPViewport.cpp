// What lets the player drag a scene. The sample game has one finger, so it zooms nothing.

#include "host/border.h"
#include "host/objects/answers.h"

namespace kingdom {

namespace {

/// Moves its target under the finger, as far as the scene reaches.
class Viewport : public Node {
 public:
  Viewport() {
    setContentSize(engine().getScreenSize());
    setTouchEnabled(true);
  }
  std::string_view kind() const override { return "YPViewport"; }
  Value call(std::string_view operation, const Arguments& arguments) override {
    return askHost({kind(), operation, arguments, this});
  }

  bool onTouchBegan(Point point) override {
    last = point;
    return !target.expired() && containsWorldPoint(point);
  }
  void onTouchMoved(Point point) override {
    const auto scene = target.lock();
    if (!scene) return;
    const Size screen = engine().getScreenSize();
    const Point to = scene->getPosition() + point - std::exchange(last, point);
    const double scale = scene->getScale();
    scene->setPosition(held(to.x, screen.width, bound.left() * scale, bound.right() * scale),
                       held(to.y, screen.height, bound.bottom() * scale, bound.top() * scale));
  }

  WeakRef<Node> target;
  Rect bound;  ///< of the scene, around its own origin

 private:
  /// So that the scene fills the screen from 0 to its length.
  static double held(double place, double length, double low, double high) {
    return std::max(std::min(place, -low), length - high);
  }

  Point last;
};

Value setTarget(ReferenceHost&, const HostCall& call) {
  if (auto* viewport = dynamic_cast<Viewport*>(call.self)) viewport->target = call[0].object<Node>();
  return {};
}

Value setBound(ReferenceHost&, const HostCall& call) {
  const Value area = call[0];
  if (auto* viewport = dynamic_cast<Viewport*>(call.self))
    viewport->bound = {{area[0].number(), area[1].number()}, {area[2].number(), area[3].number()}};
  return {};
}

const HostOperations viewport{"YPViewport",
                              {
                                  {"create", [](ReferenceHost&, const HostCall&) -> Value { return make<Viewport>(); }},
                                  {"setAllowZoom", heard},
                                  {"setTouchEnabled", heard},
                                  {"setViewPortTarget", setTarget},
                                  {"setWorldBound", setBound},
                                  {"setZoomLimitationMax", heard},
                                  {"setZoomLimitationMin", heard},
                              }};

}  // namespace

}  // namespace kingdom
