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

/// A place, size or angle that the scene can reckon with.
double number(const Value& value) {
  constexpr double most = 1e6;
  const double given = value.number();
  return std::isnan(given) ? 0 : std::clamp(given, -most, most);
}

/// What a node holds counts as the scripts' memory.
struct Weighed {
  explicit Weighed(std::size_t size) : size(size), held(ScriptRuntime::getInstance().hold(size)) {}
  std::size_t size;  ///< without the texts that can change
  Held held;
};

template <class T>
struct Made : Weighed, T {
  template <class... A>
  explicit Made(A&&... arguments) : Weighed(2 * sizeof(T)), T(std::forward<A>(arguments)...) {}
};

/// Counts the texts of a node, before one more is given to it and again afterwards.
void weigh(Node& node, std::size_t more = 0) {
  auto* weighed = dynamic_cast<Weighed*>(&node);
  if (!weighed) return;
  // A label may break after each character, and every line is a text of its own.
  constexpr std::size_t each = sizeof(std::string) + 2;
  const auto* label = dynamic_cast<Label*>(&node);
  const std::size_t text = label ? label->getString().size() : 0;
  weighed->held.resize(weighed->size + each * (node.getName().size() + text + more));
}

void write(Label& label, const std::string& text) {
  weigh(label, text.size());
  label.setString(text);
  weigh(label);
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
Ref<Node> ScriptView::getGuideNode(const std::string& key) {
  return toScript(*this, *this, "getGuideNode", key).object<Node>();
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
      {"setName",
       [](Node& node, const Arguments& a) -> Value {
         weigh(node, a[0].text().size());
         node.setName(a[0].text());
         weigh(node);
         return {};
       }},
      {"getName", [](Node& node, const Arguments&) -> Value { return node.getName(); }},
      {"setPosition",
       [](Node& node, const Arguments& a) -> Value {
         node.setPosition(number(a[0]), number(a[1]));
         return {};
       }},
      {"getPositionX", [](Node& node, const Arguments&) -> Value { return node.getPositionX(); }},
      {"getPositionY", [](Node& node, const Arguments&) -> Value { return node.getPositionY(); }},
      {"setAnchorPoint",
       [](Node& node, const Arguments& a) -> Value {
         node.setAnchorPoint({number(a[0]), number(a[1])});
         return {};
       }},
      {"setContentSize",
       [](Node& node, const Arguments& a) -> Value {
         node.setContentSize({number(a[0]), number(a[1])});
         return {};
       }},
      {"getWidth", [](Node& node, const Arguments&) -> Value { return node.getContentSize().width; }},
      {"getHeight", [](Node& node, const Arguments&) -> Value { return node.getContentSize().height; }},
      {"setScale", [](Node& node, const Arguments& a) -> Value { return node.setScale(number(a[0])), Value(); }},
      {"setRotation", [](Node& node, const Arguments& a) -> Value { return node.setRotation(number(a[0])), Value(); }},
      {"setOpacity", [](Node& node, const Arguments& a) -> Value { return node.setOpacity(number(a[0])), Value(); }},
      {"setVisible", [](Node& node, const Arguments& a) -> Value { return node.setVisible(a[0].flag()), Value(); }},
      {"isVisible", [](Node& node, const Arguments&) -> Value { return node.isVisible(); }},
      {"setString",
       [](Node& node, const Arguments& a) -> Value {
         write(as<Label>(node, "setString"), a[0].text());
         return {};
       }},
      {"setEnabled",
       [](Node& node, const Arguments& a) -> Value {
         as<Control>(node, "setEnabled").setEnabled(a[0].flag());
         return {};
       }},
      {"onClick",
       [](Node& node, const Arguments& a) -> Value {
         auto& button = as<Control>(node, "onClick");
         if (!a[0].isFunction()) return {};  // nothing else would count as the scripts' memory
         button.addHandler(ControlEvent::TouchUpInside, [pressed = a[0]](Node&, ControlEvent) { pressed(); });
         return {};
       }},
  };
  return operations;
}

Ref<Node> createForScript(std::string_view kind, const Arguments& arguments) {
  if (kind == "Node") return make<Made<ScriptNode>>();
  if (kind == "PopupBaseView") {
    auto view = make<Made<ScriptView>>();
    return view->init(true, small(arguments[0])) ? view : nullptr;
  }
  if (kind == "Label") {
    auto label = make<Made<Label>>("", arguments[1] ? number(arguments[1]) : 20);
    write(*label, arguments[0].text());
    return label;
  }
  if (kind == "Sprite") {
    auto sprite = make<Made<Sprite>>();
    return sprite->setFrame(arguments[0].text()) ? sprite : nullptr;
  }
  if (kind == "Button") {
    auto button = make<Made<ControlButton>>();
    const std::string title = arguments[0].text();
    button->size += 4 * title.size();
    weigh(*button);
    button->setTitle(title);
    button->setContentSize({arguments[1] ? number(arguments[1]) : 160, arguments[2] ? number(arguments[2]) : 60});
    return button;
  }
  throw Error("scripts make no \"" + std::string(kind) + "\"");
}

}  // namespace kingdom
