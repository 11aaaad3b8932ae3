/*
 * Keeps a tree of nodes in drawing order and carries scene changes, transforms and timed work
 * through it. The tree changes by way of insert and detach, which keep the parent pointers and the
 * lists of children in agreement. Handlers run in the middle of enter, exit and cleanup and may
 * change the tree, so these walk over copies or by index, and enter and detach check the parent
 * again before they go on. Points take the other way, from a node up through its ancestors, one
 * toParent after the other.
 */
#include "engine/Node.h"

#include <numbers>

#include "engine/Action.h"
#include "engine/Engine.h"
#include "engine/calls.h"
#include "value/lastAsked.h"

namespace kingdom {

Node::Node() = default;

Node::~Node() {
  // A child that someone else still holds outlives this node, and its plain parent pointer would
  // dangle.
  for (const auto& child : children) child->parent = nullptr;
}

bool Node::isOnScreen() const {
  if (!running) return false;
  for (const Node* node = this; node; node = node->parent) {
    if (!node->visible) return false;
  }
  return true;
}

void Node::insert(const Ref<Node>& child) {
  // Searches from the back and stops behind the first child whose order is not higher, so equals
  // keep the order in which they came: a new 1 among 0, 1, 2 lands between 1 and 2.
  auto place = children.end();
  while (place != children.begin() && (*std::prev(place))->order > child->order) --place;
  children.insert(place, child);
}

void Node::addChild(const Ref<Node>& child, int childOrder, int childTag) {
  if (!child) throw Error("no child to add" + tellLastAsked());
  if (child->parent) throw Error("a " + std::string(child->kind()) + " \"" + child->name + "\" has a parent already");
  // Starts at this node itself, so adding a node to itself fails too. A ring would keep itself
  // alive by its Refs, and every walk up the parents would go on for ever.
  for (const Node* node = this; node; node = node->parent) {
    if (node == child.get()) throw Error("a node cannot lie inside itself");
  }
  child->parent = this;
  child->order = childOrder;
  if (childTag != noTag) child->tag = childTag;
  insert(child);
  // Comes last, so that the handlers of the child find it in its place. Under a parent that is not
  // running it waits for the parent's own enter.
  if (running) child->enter();
}

Ref<Node> Node::getChildByTag(int wanted) const {
  for (const auto& child : children) {
    if (child->tag == wanted) return child;
  }
  return nullptr;
}

Ref<Node> Node::find(std::string_view wanted) const {
  // Goes depth first: a match deep inside an earlier child wins over a later child of this node.
  for (const auto& child : children) {
    if (child->name == wanted) return child;
    if (auto found = child->find(wanted)) return found;
  }
  return nullptr;
}

void Node::detach(const Ref<Node>& child, bool cleanupToo) {
  // The argument may be the very element of children that is erased below, so a Ref of its own
  // keeps the node through exit and cleanup.
  const auto alive = child;
  if (alive->running) {
    // One of its own functions, or of a node in it, may have led to this, also as the only call under way.
    engine().guarded([&] { keepForCallers(alive); });
    alive->exit();
  }
  if (alive->parent != this) return;  // its own handler has moved it
  alive->parent = nullptr;
  std::erase(children, alive);
  if (cleanupToo) alive->cleanup();
}

void Node::removeChild(Node& child, bool cleanupToo) {
  if (child.parent == this) detach(refTo(child), cleanupToo);
}

void Node::removeChildByTag(int wanted) {
  if (const auto child = getChildByTag(wanted)) detach(child, true);
}

void Node::removeAllChildren(bool cleanupToo) {
  // The handlers of the children may drop the last Ref to this node while the loop still compares
  // with it.
  const auto alive = weak_from_this().lock();  // none while it is being made or ends
  // Emptying the list first leaves children that a handler adds meanwhile untouched. A child that
  // a handler has already moved or removed no longer has this parent and is passed over.
  for (const auto& child : std::exchange(children, {})) {
    if (child->parent == this) detach(child, cleanupToo);
  }
}

void Node::removeFromParent(bool cleanupToo) {
  if (parent) parent->removeChild(*this, cleanupToo);
}

std::vector<Ref<Node>> Node::lineage() {
  std::vector<Ref<Node>> nodes;
  for (Node* node = this; node; node = node->parent) nodes.push_back(refTo(*node));
  return nodes;
}

// Takes the node out and inserts it anew, so it comes to stand behind its equals even when the
// value is the old one.
void Node::setZOrder(int value) {
  order = value;
  if (!parent) return;
  const auto self = refTo(*this);
  std::erase(parent->children, self);
  parent->insert(self);
}

void Node::tell(NodeEvent event) {
  const auto self = refTo(*this);
  engine().guarded([&] {
    if (event == NodeEvent::Enter) onEnter();
    if (event == NodeEvent::Exit) onExit();
    if (event == NodeEvent::Cleanup) onCleanup();
    // Called through a copy, since the handler may set another one and would destroy itself while
    // it runs.
    if (const auto handler = eventHandler) handler(event);
  });
}

void Node::enter() {
  if (running) return;
  // Set before any handler runs: a nested enter returns at once, and a child added by a handler
  // enters straight away.
  running = true;
  for (std::size_t i = 0; i < children.size(); ++i) {
    if (!children[i]->entersFirst()) continue;
    // The loop goes by index and holds its own Ref, because entering may add to or remove from
    // children.
    const auto child = children[i];
    child->enter();
  }
  tell(NodeEvent::Enter);
  // Those that entered first return at once here. The check of running ends the round when a
  // handler has taken this node off the scene again.
  for (const auto& child : std::vector(children)) {
    if (running && child->parent == this) child->enter();
  }
}

void Node::exit() {
  if (!running) return;
  for (const auto& child : std::vector(children)) child->exit();
  // The children have left while this node still counted as running; its own handlers already see
  // it as off the scene.
  running = false;
  tell(NodeEvent::Exit);
}

// Works from the leaves up, and each node's handler hears of it after its actions and update
// function are gone.
void Node::cleanup() {
  for (const auto& child : std::vector(children)) child->cleanup();
  stopAllActions();
  unscheduleUpdate();
  tell(NodeEvent::Cleanup);
}

Transform Node::toParent() const {
  // Negative because rotation counts clockwise while y points upwards: at 90 degrees the x axis
  // turns to (0, -1), straight down.
  const double angle = -rotation * std::numbers::pi / 180;
  const double cosine = std::cos(angle);
  const double sine = std::sin(angle);
  Transform transform{cosine * scaleX, sine * scaleX, -sine * scaleY, cosine * scaleY, 0, 0};
  // Where the anchor lands without any shift. Subtracting it puts the anchor on the position: a
  // size of 100 by 50 with anchor (0.5, 0.5) and scale 2 gives (100, 50), so position (200, 200)
  // needs a shift of (100, 150).
  const Point fixed = transform.apply({anchor.x * contentSize.width, anchor.y * contentSize.height});
  transform.tx = position.x - fixed.x;
  transform.ty = position.y - fixed.y;
  return transform;
}

Transform Node::toWorld() const {
  Transform transform = toParent();
  for (const Node* node = parent; node; node = node->parent) transform = transform.then(node->toParent());
  return transform;
}

Point Node::convertToNodeSpace(Point world) const { return toWorld().inverse().apply(world); }

Rect Node::getBoundingBox() const {
  const Transform transform = toParent();
  const Size size = contentSize;
  const Point corners[] = {transform.apply({0, 0}), transform.apply({size.width, 0}), transform.apply({0, size.height}),
                           transform.apply({size.width, size.height})};
  Point low = corners[0];
  Point high = corners[0];
  // A turned node may have any corner as its outermost, so all four count: 100 by 50 turned by 90
  // degrees covers 50 by 100.
  for (const Point corner : corners) {
    low = {std::min(low.x, corner.x), std::min(low.y, corner.y)};
    high = {std::max(high.x, corner.x), std::max(high.y, corner.y)};
  }
  return {low, {high.x - low.x, high.y - low.y}};
}

bool Node::containsWorldPoint(Point world) const {
  if (!parent) return false;
  const Transform space = parent->toWorld();
  // The box is in the parent's space, so the point is brought there. An ancestor scaled to 0
  // leaves no inverse, and then nothing is hit.
  return space.determinant() != 0 && getBoundingBox().contains(space.inverse().apply(world));
}

Ref<Action> Node::runAction(Ref<Action> action) {
  if (!action) throw Error("no action to run");
  action->restart();
  // The flag keeps the node from being listed twice with the engine, however many actions it runs.
  if (!std::exchange(acting, true)) engine().acting.push_back(refTo(*this));
  actions.push_back(action);
  return action;
}

void Node::stopAction(const Ref<Action>& action) {
  if (action.get() == stepping) stepping = nullptr;
  std::erase(actions, action);
}

void Node::stopAllActions() {
  stepping = nullptr;
  actions.clear();
}

void Node::scheduleUpdate(std::function<void(double)> callback, int priority) {
  // Letting go of the old function is what ends it: the scheduler holds it weakly and drops the
  // expired entry in its next frame. The new one goes behind those of equal priority.
  update = std::make_shared<std::function<void(double)>>(std::move(callback));
  auto& all = engine().scheduler.updates;
  all.insert(std::ranges::upper_bound(all, priority, {}, &Scheduler::Update::priority),
             {priority, weakTo(*this), update});
}

void Node::unscheduleUpdate() { update = nullptr; }

}  // namespace kingdom
