#pragma once

#include <functional>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/geometry.h"
#include "value/Value.h"

namespace kingdom {

class Action;

enum class NodeEvent { Enter, Exit, Cleanup };

/// A place in the scene. Everything that is drawn, touched or animated is one.
///
/// Positions are in the parent's space, y upwards. Touches and "world" points are in the space of the scene.
/// A node keeps its children alive; whoever else needs it holds a Ref.
class Node : public Object {
 public:
  static constexpr int noTag = -1;

  Node();
  ~Node() override;

  // Where and how it is drawn
  Point getPosition() const { return position; }
  void setPosition(Point value) { position = value; }
  void setPosition(double x, double y) { position = {x, y}; }
  double getPositionX() const { return position.x; }
  double getPositionY() const { return position.y; }
  void setPositionX(double x) { position.x = x; }
  void setPositionY(double y) { position.y = y; }
  /// The point of the content that stands on the position: (0, 0) is the lower left corner, (1, 1) the upper right.
  Point getAnchorPoint() const { return anchor; }
  void setAnchorPoint(Point value) { anchor = value; }
  double getScaleX() const { return scaleX; }
  double getScaleY() const { return scaleY; }
  double getScale() const { return scaleX; }
  void setScale(double value) { scaleX = scaleY = value; }
  void setScaleX(double value) { scaleX = value; }
  void setScaleY(double value) { scaleY = value; }
  /// Degrees, clockwise.
  double getRotation() const { return rotation; }
  void setRotation(double degrees) { rotation = degrees; }
  Size getContentSize() const { return contentSize; }
  virtual void setContentSize(Size value) { contentSize = value; }
  /// 0 to 255. The children are drawn through it, too.
  int getOpacity() const { return opacity; }
  void setOpacity(double value) { opacity = static_cast<int>(std::clamp(value, 0.0, 255.0)); }
  Color getColor() const { return color; }
  void setColor(Color value) { color = value; }
  bool isVisible() const { return visible; }
  void setVisible(bool value) { visible = value; }
  /// Visible, with every ancestor visible and on the running scene.
  bool isOnScreen() const;

  // Who it is
  int getTag() const { return tag; }
  void setTag(int value) { tag = value; }
  const std::string& getName() const { return name; }
  void setName(std::string value) { name = std::move(value); }
  std::string_view kind() const override { return "Node"; }

  // The tree
  /// Drawn after the children of a lower order and after earlier ones of the same order. A child of another node is
  /// an Error.
  void addChild(const Ref<Node>& child, int order = 0, int tag = noTag);
  template <std::derived_from<Node> T>
  Ref<T> add(Ref<T> child, int order = 0, int tag = noTag) {
    addChild(child, order, tag);
    return child;
  }
  /// Back to front.
  const std::vector<Ref<Node>>& getChildren() const { return children; }
  Ref<Node> getChildByTag(int tag) const;
  /// The first node of that name below this one, or null.
  Ref<Node> find(std::string_view name) const;
  /// Ends the child's actions and timers too, unless told to keep them for another parent.
  void removeChild(Node& child, bool cleanup = true);
  void removeChildByTag(int tag);
  void removeAllChildren(bool cleanup = true);
  void removeFromParent(bool cleanup = true);
  Node* getParent() const { return parent; }
  template <class T>
  T* ancestor() const {
    for (Node* node = parent; node; node = node->parent) {
      if (auto* found = dynamic_cast<T*>(node)) return found;
    }
    return nullptr;
  }
  /// This node and everything around it, to hold while a handler runs that may remove them.
  std::vector<Ref<Node>> lineage();
  int getZOrder() const { return order; }
  void setZOrder(int value);
  /// Whether it is part of the running scene.
  bool isRunning() const { return running; }

  // Spaces
  Transform toParent() const;
  Transform toWorld() const;
  Point convertToWorldSpace(Point inside) const { return toWorld().apply(inside); }
  Point convertToNodeSpace(Point world) const;
  /// The rectangle that the content covers in the parent's space.
  Rect getBoundingBox() const;
  /// Whether a world point lies on the bounding box, edges included. Without a parent nothing does.
  bool containsWorldPoint(Point world) const;

  // Time
  /// Runs while the node is on the scene, pauses while it is off, and ends with its cleanup.
  Ref<Action> runAction(Ref<Action> action);
  void stopAction(const Ref<Action>& action);
  void stopAllActions();
  std::size_t getActionCount() const { return actions.size(); }
  /// False as soon as the action that is being stepped has been stopped, so that none of its later parts runs.
  bool isActing() const { return stepping != nullptr; }
  /// Called once a frame with the seconds since the last, in the order of the priorities; replaces an earlier one.
  void scheduleUpdate(std::function<void(double)> update, int priority = 0);
  void unscheduleUpdate();

  // Touches: only enabled nodes on screen are asked, front to back
  void setTouchEnabled(bool enabled) { touchEnabled = enabled; }
  bool isTouchEnabled() const { return touchEnabled; }
  /// Whether a touch that this node claimed is kept from the nodes behind it; it is, unless set otherwise.
  void setSwallowsTouches(bool swallows) { swallowsTouches = swallows; }
  bool getSwallowsTouches() const { return swallowsTouches; }
  /// True claims the touch: only then do the later events of this touch arrive.
  virtual bool onTouchBegan(Point) { return false; }
  virtual void onTouchMoved(Point) {}
  virtual void onTouchEnded(Point) {}
  virtual void onTouchCancelled(Point point) { onTouchEnded(point); }
  /// Whether a touch that this node has swallowed stays unheard by one that lies behind it.
  virtual bool keepsTouchFrom(const Node&) const { return true; }
  /// Whether it hears fingers on the lists inside it, too, as a carousel does.
  virtual bool followsLists() const { return false; }
  /// Whether what lies below this node is out of sight, and out of reach, at a world point.
  virtual bool clipsAt(Point) const { return false; }

  /// Hears of "enter", "exit" and "cleanup" after the node itself.
  void setEventHandler(std::function<void(NodeEvent)> handler) { eventHandler = std::move(handler); }

 protected:
  /// Whether it joins the running scene before the node that it stands in, so that it misses nothing of what that does.
  virtual bool entersFirst() const { return false; }
  /// The node has joined the running scene, left it, or been given up for good.
  virtual void onEnter() {}
  virtual void onExit() {}
  virtual void onCleanup() {}

 private:
  friend class Engine;

  void enter();
  void exit();
  void cleanup();
  void tell(NodeEvent event);
  void detach(const Ref<Node>& child, bool cleanup);
  void insert(const Ref<Node>& child);

  Node* parent = nullptr;
  std::vector<Ref<Node>> children;
  std::vector<Ref<Action>> actions;
  const Action* stepping = nullptr;
  std::function<void(NodeEvent)> eventHandler;
  std::shared_ptr<std::function<void(double)>> update;
  Point position;
  Point anchor;
  Size contentSize;
  double scaleX = 1;
  double scaleY = 1;
  double rotation = 0;
  int order = 0;
  int tag = noTag;
  int opacity = 255;
  Color color;
  bool visible = true;
  bool running = false;
  bool touchEnabled = false;
  bool swallowsTouches = true;
  bool acting = false;  ///< listed by the engine for its actions
  std::string name;
};

}  // namespace kingdom
