#pragma once

#include <initializer_list>

#include "engine/Label.h"
#include "screen/PopupView.h"

/// What the screens of the throne war share.
namespace kingdom {

struct ThroneHolder;

/// "#12(ABC)Name", from {"kingdom", "abbr", "name"}.
std::string nameWithOrigin(const Value& player);
/// At the head of a panel: who rules. On a despot's server that nobody rules, the label says so; elsewhere the layout
/// has a text of its own.
void showRuler(Node& head, Label& label, const ThroneHolder& ruler);

/// Tells taps on areas from drags. What the finger lifts from is tapped, also when it was put on another one. The area
/// that was added last lies in front.
class LiftTracker : public Node {
 public:
  LiftTracker();
  void addArea(const Ref<Node>& area, std::function<void()> tapped) { areas.emplace_back(area, std::move(tapped)); }

  bool onTouchBegan(Point point) override;
  void onTouchEnded(Point point) override;

 private:
  /// Nothing beside all of them.
  std::function<void()> answerAt(Point point) const;

  std::vector<std::pair<WeakRef<Node>, std::function<void()>>> areas;
  Point press;
};

/// A window that leaves bright what lies behind it.
class ThroneWindow : public PopupView {
 protected:
  void loadWindow(Layout& ui);
  /// A tap beside the frame closes the window.
  void closeBeside(const Ref<Node>& frame) { closeOnTouchOutside(frame, {.maxMove = 20}); }
};

}  // namespace kingdom
