#include "script/nodes.h"

#include "engine/Control.h"
#include "engine/Engine.h"
#include "engine/Label.h"
#include "engine/Sprite.h"

namespace kingdom {

namespace {

template <class... A>
Value toScript(ScriptFields& node, Object& self, std::string_view method, A&&... arguments) {
  const auto fields = node.fields;
  if (!fields || !fields->defines(method)) return {};
  // The method's first argument is the node, which carries the fields.
  return fields->getProperty(method)(refTo(self), std::forward<A>(arguments)...);
}

/// A closed screen and the functions on its buttons hold each other. A frame later, when no handler of it runs any
/// more, they let go, unless it is shown again.
void release(const Ref<Node>& closed) {
  const auto timer = make<int>();
  *timer = engine().scheduler.every(0, [timer, node = WeakRef<Node>(closed)](double) {
    const auto left = node.lock();
    engine().scheduler.cancel(*timer);
    if (!left || left->isRunning()) return;
    left->removeAllChildren();
    dynamic_cast<ScriptFields&>(*left).fields = nullptr;
  });
}

template <class T>
T& as(Node& node, std::string_view operation) {
  auto* wanted = dynamic_cast<T*>(&node);
  if (!wanted) throw Error("a " + std::string(node.kind()) + " has no \"" + std::string(operation) + "\"");
  return *wanted;
}

Ref<Node> nodeIn(const Value& value) {
  auto node = value.object<Node>();
  if (!node) throw Error("a node is missing");
  return node;
}

/// How many levels a node and what lies in it take.
int levels(const Node& node) {
  int below = 0;
  for (const auto& child : node.getChildren()) below = std::max(below, levels(*child));
  return below + 1;
}

/// Whoever walks the scene goes down level by level, so there must not be endlessly many.
void addChild(Node& node, const Ref<Node>& child, int order) {
  constexpr int most = 200;
  int above = 0;
  for (const Node* parent = &node; parent; parent = parent->getParent()) ++above;
  if (above + levels(*child) > most) throw Error("nodes nest too deeply");
  node.addChild(child, order);
}

int small(const Value& value) { return static_cast<int>(std::clamp<std::int64_t>(value.integer(), -1 << 30, 1 << 30)); }

}  // namespace

void ScriptNode::onEnter() { toScript(*this, *this, "onEnter"); }
void ScriptNode::onExit() { toScript(*this, *this, "onExit"); }
void ScriptNode::onCleanup() {
  // A node that a script takes off by itself may be a page that it shows again later.
  if (!ScriptRuntime::exists() || !ScriptRuntime::getInstance().isRunning()) release(refTo<Node>(*this));
  toScript(*this, *this, "onCleanup");
}

void ScriptView::onEnter() { toScript(*this, *this, "onEnter"); }
void ScriptView::onExit() { toScript(*this, *this, "onExit"); }
void ScriptView::onCleanup() {
  release(refTo<Node>(*this));
  toScript(*this, *this, "onCleanup");
}
bool ScriptView::onTouchBegan(Point point) { return toScript(*this, *this, "onTouchBegan", point.x, point.y).flag(); }
void ScriptView::onTouchMoved(Point point) { toScript(*this, *this, "onTouchMoved", point.x, point.y); }
void ScriptView::onTouchEnded(Point point) { toScript(*this, *this, "onTouchEnded", point.x, point.y); }
void ScriptView::CMDCallbackForLua(const std::string& name, const Value& params) {
  toScript(*this, *this, "CMDCallbackForLua", name, params);
}
void ScriptView::NotificationCallbackForLua(const std::string& name) {
  toScript(*this, *this, "NotificationCallbackForLua", name);
}
void ScriptView::NotificationCallbackForLuaWithParams(const std::string& name, const Value& object) {
  toScript(*this, *this, "NotificationCallbackForLuaWithParams", name, object);
}

const std::map<std::string, NodeOperation>& nodeOperations() {
  static const std::map<std::string, NodeOperation> operations{
      {"addChild",
       [](Node& node, const Arguments& a) -> Value {
         addChild(node, nodeIn(a[0]), small(a[1]));
         return {};
       }},
      {"removeFromParent", [](Node& node, const Arguments&) -> Value { return node.removeFromParent(), Value(); }},
      {"removeAllChildren", [](Node& node, const Arguments&) -> Value { return node.removeAllChildren(), Value(); }},
      {"find", [](Node& node, const Arguments& a) -> Value { return node.find(a[0].text()); }},
      {"setName", [](Node& node, const Arguments& a) -> Value { return node.setName(a[0].text()), Value(); }},
      {"getName", [](Node& node, const Arguments&) -> Value { return node.getName(); }},
      {"setPosition",
       [](Node& node, const Arguments& a) -> Value {
         node.setPosition(a[0].number(), a[1].number());
         return {};
       }},
      {"getPositionX", [](Node& node, const Arguments&) -> Value { return node.getPositionX(); }},
      {"getPositionY", [](Node& node, const Arguments&) -> Value { return node.getPositionY(); }},
      {"setAnchorPoint",
       [](Node& node, const Arguments& a) -> Value {
         node.setAnchorPoint({a[0].number(), a[1].number()});
         return {};
       }},
      {"setContentSize",
       [](Node& node, const Arguments& a) -> Value {
         node.setContentSize({a[0].number(), a[1].number()});
         return {};
       }},
      {"getWidth", [](Node& node, const Arguments&) -> Value { return node.getContentSize().width; }},
      {"getHeight", [](Node& node, const Arguments&) -> Value { return node.getContentSize().height; }},
      {"setScale", [](Node& node, const Arguments& a) -> Value { return node.setScale(a[0].number()), Value(); }},
      {"setRotation", [](Node& node, const Arguments& a) -> Value { return node.setRotation(a[0].number()), Value(); }},
      {"setOpacity", [](Node& node, const Arguments& a) -> Value { return node.setOpacity(a[0].number()), Value(); }},
      {"setVisible", [](Node& node, const Arguments& a) -> Value { return node.setVisible(a[0].flag()), Value(); }},
      {"isVisible", [](Node& node, const Arguments&) -> Value { return node.isVisible(); }},
      {"setString",
       [](Node& node, const Arguments& a) -> Value {
         as<Label>(node, "setString").setString(a[0].text());
         return {};
       }},
      {"setEnabled",
       [](Node& node, const Arguments& a) -> Value {
         as<Control>(node, "setEnabled").setEnabled(a[0].flag());
         return {};
       }},
      {"onClick",
       [](Node& node, const Arguments& a) -> Value {
         as<Control>(node, "onClick").addHandler(ControlEvent::TouchUpInside, [pressed = a[0]](Node&, ControlEvent) {
           pressed();
         });
         return {};
       }},
  };
  return operations;
}

Ref<Node> createForScript(std::string_view kind, const Arguments& arguments) {
  if (kind == "Node") return make<ScriptNode>();
  if (kind == "PopupBaseView") {
    auto view = make<ScriptView>();
    return view->init(true, small(arguments[0])) ? view : nullptr;
  }
  if (kind == "Label") return make<Label>(arguments[0].text(), arguments[1] ? arguments[1].number() : 20);
  if (kind == "Sprite") return Sprite::create(arguments[0].text());
  if (kind == "Button") {
    auto button = make<ControlButton>();
    button->setTitle(arguments[0].text());
    button->setContentSize({arguments[1] ? arguments[1].number() : 160, arguments[2] ? arguments[2].number() : 60});
    return button;
  }
  throw Error("scripts make no \"" + std::string(kind) + "\"");
}

}  // namespace kingdom
