#pragma once

#include <functional>
#include <limits>
#include <optional>
#include <vector>

#include "engine/Node.h"

namespace kingdom {

/// How far a finger may go between press and release for a tap.
struct TapLimit {
  enum Way { Straight, EachAxis, UpAndDown, Sideways };

  double distance = 18;
  Way way = Straight;     ///< what of the finger's way is measured
  bool below = false;     ///< a way of just that distance is too far
  bool wholeWay = false;  ///< also in between, so that a finger that comes back does not tap
  bool inside = false;    ///< and has to lift on the area that it pressed

  bool allows(Point press, Point release) const;
};
/// However far the finger goes, as long as it lifts on the area that it pressed and moves no list.
constexpr TapLimit liftInside() { return {.distance = std::numeric_limits<double>::infinity(), .inside = true}; }

/// Tells taps on chosen areas from drags. What was pressed is tapped, also when the finger slips over its edge, unless
/// the limit says otherwise. Put into a screen or cell, it hears touches without keeping them from lists.
class TapTracker : public Node {
 public:
  explicit TapTracker(TapLimit limit = {});

  /// The area that was added last lies in front. With a clip, only the part of the area inside it counts. An area that
  /// does nothing keeps fingers off what lies behind it. Layouts hide such areas, which take taps all the same unless
  /// they lie in something hidden.
  void addArea(const Ref<Node>& area, std::function<void()> tapped, const Ref<Node>& clip = nullptr);
  /// The same for what can be tapped only while it is seen.
  void addButton(const Ref<Node>& button, std::function<void()> tapped, const Ref<Node>& clip = nullptr);
  void clearAreas();
  /// Hears that a finger is put on an area and that it is gone again, tap or not.
  std::function<void(bool isDown)> held;

  bool onTouchBegan(Point point) override;
  void onTouchMoved(Point point) override;
  void onTouchEnded(Point point) override;
  void onTouchCancelled(Point) override { letGo(); }

 protected:
  void onExit() override;

 private:
  struct Area {
    WeakRef<Node> node;
    WeakRef<Node> clip;
    bool clipped;
    bool isButton;
    std::function<void()> tapped;

    bool isThere() const;
    bool contains(Point point) const;
  };
  const Area* areaAt(Point point) const;
  std::optional<Area> letGo();
  static bool isScrolled(const Node& area);

  TapLimit limit;
  std::vector<Area> areas;
  std::optional<Area> pressed;  ///< that a finger is on
  std::vector<int> rows;        ///< in which it stood
  Point press;
};

/// Answers touches that stay outside a body, as windows do that close when the player taps beside them.
class OutsideTouch : public Node {
 public:
  enum class When { Press, Release, Both };
  struct Rule {
    When outside = When::Release;  ///< which of the two has to lie outside
    double maxMove = 0;            ///< how far apart they may be; 0 for any distance
  };

  OutsideTouch(const Ref<Node>& body, Rule rule, std::function<void()> touched);

  bool onTouchBegan(Point point) override;
  void onTouchEnded(Point point) override;
  void onTouchCancelled(Point) override {}

 private:
  bool isOutside(Point point) const;

  WeakRef<Node> body;
  Rule rule;
  std::function<void()> touched;
  Point press;
};

}  // namespace kingdom
