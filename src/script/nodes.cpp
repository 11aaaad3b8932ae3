#include "script/nodes.h"

#include "engine/Action.h"
#include "engine/Control.h"
#include "engine/Engine.h"
#include "engine/Label.h"
#include "engine/Sprite.h"
#include "engine/TableView.h"

namespace kingdom {

namespace {

/// A closed screen and the functions on its buttons hold each other. A frame later, when no handler of it runs any
/// more, they let go, unless it is shown again.
void release(const Ref<Node>& closed) {
  engine().scheduler.once([node = WeakRef<Node>(closed)] {
    const auto left = node.lock();
    if (!left || left->isRunning()) return;
    left->removeAllChildren();
    if (auto* scripted = dynamic_cast<ScriptFields*>(left.get())) scripted->fields = nullptr;
  });
}

template <class T>
T& as(Node& node, std::string_view operation) {
  auto* wanted = dynamic_cast<T*>(&node);
  if (!wanted) throw Error("a " + std::string(node.kind()) + " has no \"" + std::string(operation) + "\"");
  return *wanted;
}

/// How many levels a node and what lies in it take.
int levels(const Node& node) {
  int below = 0;
  for (const auto& child : node.getChildren()) below = std::max(below, levels(*child));
  return below + 1;
}

std::size_t nodesIn(const Node& node) {
  std::size_t all = 1;
  for (const auto& child : node.getChildren()) all += nodesIn(*child);
  return all;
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

/// What a module answers for its list: how many rows there are, the node of one, its size; and what it does when one is
/// tapped or the list moves. A row is made anew when it comes into view.
void setRows(TableView& list, const Arguments& answers) {
  TableView::Source rows;
  rows.count = [count = answers[0]] { return std::min(small(count()), 10'000); };
  rows.cell = [&list, row = answers[1]](int index) {
    auto cell = list.dequeueCell();
    if (!cell) cell = make<TableViewCell>();
    if (const auto made = row(index).object<Node>()) addChild(*cell, made, 0);
    return cell;
  };
  rows.sizeAt = [sizeOf = answers[2]](int index) {
    const Value size = sizeOf(index);
    return Size{number(size[0]), number(size[1])};
  };
  rows.touched = [touched = answers[3]](TableViewCell& cell) {
    if (!cell.getChildren().empty()) touched(cell.getChildren().front());
  };
  rows.recycled = [](TableViewCell& cell) {
    for (const auto& row : cell.getChildren()) release(row);
    cell.removeAllChildren();
  };
  list.setSource(std::move(rows));
  if (answers[4]) list.setScrollHandler([moved = answers[4]] { moved(); });
}

}  // namespace

Ref<Node> nodeIn(const Value& value) {
  auto node = value.object<Node>();
  if (!node) throw Error("a node is missing");
  return node;
}

void weighAll(Node& made) {
  struct Weight : Weighed, Node {
    using Weighed::Weighed;
  };
  try {
    made.addChild(make<Weight>(2 * sizeof(Label) * nodesIn(made)));
  } catch (const Error&) {
    made.removeFromParent();
    throw;
  }
}

void ScriptNode::onCleanup() {
  // A node that a script takes off by itself may be a page that it shows again later.
  if (!ScriptRuntime::exists() || !ScriptRuntime::getInstance().isRunning()) release(refTo<Node>(*this));
  toScript("onCleanup");
}

void ScriptView::onCleanup() {
  release(refTo<Node>(*this));
  toScript("onCleanup");
}
Ref<Node> ScriptView::getGuideNode(const std::string& key) { return toScript("getGuideNode", key).object<Node>(); }
void ScriptView::CMDCallbackForLua(const std::string& name, const Value& params) {
  toScript("CMDCallbackForLua", name, params);
}
void ScriptView::NotificationCallbackForLua(const std::string& name) { toScript("NotificationCallbackForLua", name); }
void ScriptView::NotificationCallbackForLuaWithParams(const std::string& name, const Value& object) {
  toScript("NotificationCallbackForLuaWithParams", name, object);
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
      {"setTouchEnabled",
       [](Node& node, const Arguments& a) -> Value {
         auto* view = dynamic_cast<PopupBaseView*>(&node);
         view ? view->setTouchEnabled(a[0].flag()) : node.setTouchEnabled(a[0].flag());
         return {};
       }},
      {"stopAction",
       [](Node& node, const Arguments& a) -> Value {
         if (const auto action = a[0].object<Action>()) node.stopAction(action);
         return {};
       }},
      {"setRows",
       [](Node& node, const Arguments& a) -> Value {
         setRows(as<TableView>(node, "setRows"), a);
         return {};
       }},
      {"reloadData",
       [](Node& node, const Arguments&) -> Value { return as<TableView>(node, "reloadData").reloadData(), Value(); }},
      {"setContentOffset",
       [](Node& node, const Arguments& a) -> Value {
         as<ScrollView>(node, "setContentOffset").setContentOffset({number(a[0]), number(a[1])});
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
  if (kind == "TableView") {
    return make<Made<TableView>>(Size{number(arguments[0]), number(arguments[1])}, Direction::Vertical);
  }
  throw Error("scripts make no \"" + std::string(kind) + "\"");
}

}  // namespace kingdom
