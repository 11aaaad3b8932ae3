#include "script/nodes.h"

#include "engine/Action.h"
#include "engine/Control.h"
#include "engine/Engine.h"
#include "engine/Label.h"
#include "engine/Sprite.h"
#include "engine/TableView.h"

namespace kingdom {

namespace {

/// A function on a button or list may name what it stands on, which would then never be given back.
void dropFunctions(Node& node) {
  if (auto* control = dynamic_cast<Control*>(&node)) control->removeHandlers();
  if (auto* scroll = dynamic_cast<ScrollView*>(&node)) scroll->setScrollHandler(nullptr);
  if (auto* list = dynamic_cast<TableView*>(&node)) list->setSource({});
  for (const auto& child : node.getChildren()) dropFunctions(*child);
}

/// A closed screen and the functions on its buttons hold each other. A frame later, when no handler of it runs any
/// more, they let go, unless it is shown again. What goes only with a screen is spared once it lies there no longer.
void release(const Ref<Node>& closed, const Ref<Node>& screen = nullptr) {
  engine().scheduler.once([node = WeakRef<Node>(closed), screen] {
    const auto left = node.lock();
    if (!left || left->isRunning() || (screen && left->ancestor<PopupBaseView>() != screen.get())) return;
    dropFunctions(*left);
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

/// Whoever walks the scene goes down level by level, so there must not be endlessly many.
void checkDepth(const Node* parent, const Node& child) {
  constexpr int most = 200;
  int all = levels(child);
  for (; parent; parent = parent->getParent()) ++all;
  if (all > most) throw Error("nodes nest too deeply");
}

/// Marks what modules have made.
class MadeByModule {
 public:
  virtual ~MadeByModule() = default;
};
template <class T>
class Made : public T, public MadeByModule {
 public:
  using T::T;
};

/// The screens of the game and the layer rely on what stands in them, so a module takes nothing from there.
void checkOwn(const Node& node) {
  if (!isOfModules(node)) throw Error("a module takes only what modules have made, and what lies in that");
}

void addChild(Node& node, const Ref<Node>& child, int order) {
  checkNoPart(*child);
  // A covered screen hangs nowhere, nor does a row that is out of sight.
  if (dynamic_cast<const PopupBaseView*>(child.get()) || dynamic_cast<const TableViewCell*>(child.get()))
    checkOwn(*child);
  checkDepth(&node, *child);
  node.addChild(child, order);
}

/// A place, size or angle that the scene can reckon with.
double number(const Value& value) {
  constexpr double most = 1e6;
  const double given = value.number();
  return std::isnan(given) ? 0 : std::clamp(given, -most, most);
}

constexpr int mostRows = 10'000;

/// Counts a node with its texts, before one more is given to it and again afterwards.
void weigh(Node& node, std::size_t more = 0) {
  // A label may break after each character, and every line is a text of its own.
  constexpr std::size_t each = sizeof(std::string) + 2;
  std::size_t text = node.getName().size() + more;
  if (const auto* label = dynamic_cast<Label*>(&node)) text += label->getString().size();
  if (const auto* button = dynamic_cast<ControlButton*>(&node)) text += button->getTitle().size();
  // A list remembers where each row stands.
  const std::size_t rows = dynamic_cast<TableView*>(&node) ? mostRows * sizeof(double) : 0;
  ScriptRuntime::getInstance().weigh(refTo(node), 2 * sizeof(Label) + each * text + rows);
}

template <class T, class... A>
Ref<T> makeWeighed(A&&... arguments) {
  const auto node = make<Made<T>>(std::forward<A>(arguments)...);
  weigh(*node);
  return node;
}

void write(Label& label, const std::string& text) {
  weigh(label, text.size());
  label.setString(text);
  weigh(label);
}

int small(const Value& value) { return static_cast<int>(std::clamp<std::int64_t>(value.integer(), -1 << 30, 1 << 30)); }

/// What a module answers for its list: how many rows there are, the node of one, its size; and what it does when one is
/// tapped, the list moves or a row goes. A row is made anew when it comes into view.
void setRows(TableView& list, const Arguments& answers) {
  for (const auto& answer : answers) {
    if (answer) functionIn(answer);
  }
  TableView::Source rows;
  rows.count = [count = answers[0]] { return std::min(small(count()), mostRows); };
  rows.cell = [&list, row = answers[1]](int index) {
    auto cell = list.dequeueCell();
    if (!cell) cell = makeWeighed<TableViewCell>();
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
  rows.recycled = [goes = answers[5]](TableViewCell& cell) {
    const auto tell = goes;  // which may give the list other rows
    for (const auto& row : std::vector(cell.getChildren())) {
      if (tell) engine().guarded([&] { tell(row); });
      release(row);
    }
    cell.removeAllChildren();
  };
  list.setSource(std::move(rows));
  if (answers[4]) list.setScrollHandler([moved = answers[4]] { moved(); });
}

}  // namespace

bool isOfModules(const Node& node) {
  const Node* made = &node;
  while (made && !dynamic_cast<const MadeByModule*>(made)) made = made->getParent();
  return made;
}

void see(Node& node) {
  if (dynamic_cast<MadeByModule*>(&node) || dynamic_cast<PopupBaseView*>(&node)) return;
  auto& scripts = ScriptRuntime::getInstance();
  // Covered screens, rows out of sight and parts that have been taken off have parts, too.
  bool isPart = node.isRunning() || node.ancestor<PopupBaseView>() || node.ancestor<TableViewCell>();
  for (auto* outer = node.getParent(); outer && !isPart; outer = outer->getParent())
    isPart = scripts.isPart(refTo(*outer));
  scripts.see(refTo(node), isPart && !isOfModules(node));
}

void checkNoPart(Node& node) {
  if (ScriptRuntime::getInstance().isPart(refTo(node))) checkOwn(node);
}

Ref<Node> nodeIn(const Value& value) {
  auto node = value.object<Node>();
  if (!node) throw Error("a node is missing");
  return node;
}

const Value& functionIn(const Value& value) {
  if (!value.isFunction()) throw Error("a function is missing");
  return value;
}

void weighAll(Node& node) {
  weigh(node);
  for (const auto& child : node.getChildren()) weighAll(*child);
}

void weighAdded(Node& made) {
  try {
    checkDepth(made.getParent(), made);
    weighAll(made);
  } catch (const Error&) {
    made.removeFromParent();
    throw;
  }
}

bool concernsAccount(std::string_view name) {
  name = name.substr(0, name.find('\0'));  // the game may read no further
  return name.starts_with("user.bind") || name.starts_with("device.bind.") || name.starts_with("transfer.") ||
         name == "associate.request" || name == "device_userlist";
}

void checkNames(const Arguments& arguments) {
  for (const auto& argument : arguments) {
    const std::string& name = argument.textRef();
    if (concernsAccount(name)) throw Error("\"" + name + "\" is for the player alone");
  }
}

void ScriptNode::onCleanup() {
  const auto self = refTo<Node>(*this);
  if (!ScriptRuntime::exists() || !ScriptRuntime::getInstance().isRunning()) {
    release(self);
  } else if (auto* screen = ancestor<PopupBaseView>()) {
    // What a script takes out of a screen, also right after closing that, may be a page that it shows again later.
    release(self, refTo(*screen));
  }
  toScript("onCleanup");
}

void ScriptView::onCleanup() {
  release(refTo<Node>(*this));
  toScript("onCleanup");
}
Ref<Node> ScriptView::getGuideNode(const std::string& key) { return toScript("getGuideNode", key).object<Node>(); }
void ScriptView::CMDCallbackForLua(const std::string& name, const Value& params) {
  if (!concernsAccount(name)) toScript("CMDCallbackForLua", name, params);
}
void ScriptView::NotificationCallbackForLua(const std::string& name) { toScript("NotificationCallbackForLua", name); }
void ScriptView::NotificationCallbackForLuaWithParams(const std::string& name, const Value& object) {
  if (!concernsAccount(name)) toScript("NotificationCallbackForLuaWithParams", name, object);
}

const std::map<std::string, NodeOperation>& nodeOperations() {
  static const std::map<std::string, NodeOperation> operations{
      {"addChild",
       [](Node& node, const Arguments& a) -> Value {
         addChild(node, nodeIn(a[0]), small(a[1]));
         return {};
       }},
      {"removeFromParent",
       [](Node& node, const Arguments&) -> Value {
         if (node.getParent()) checkOwn(node);
         node.removeFromParent();
         return {};
       }},
      {"removeAllChildren",
       [](Node& node, const Arguments&) -> Value {
         for (const auto& child : node.getChildren()) checkOwn(*child);
         node.removeAllChildren();
         return {};
       }},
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
         checkOwn(node);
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
  if (kind == "Node") return makeWeighed<ScriptNode>();
  if (kind == "PopupBaseView") {
    auto view = makeWeighed<ScriptView>();
    return view->init(true, small(arguments[0])) ? view : nullptr;
  }
  if (kind == "Label") {
    auto label = makeWeighed<Label>("", arguments[1] ? number(arguments[1]) : 20);
    write(*label, arguments[0].text());
    return label;
  }
  if (kind == "Sprite") {
    auto sprite = makeWeighed<Sprite>();
    return sprite->setFrame(arguments[0].text()) ? sprite : nullptr;
  }
  if (kind == "Button") {
    auto button = makeWeighed<ControlButton>();
    const std::string title = arguments[0].text();
    weigh(*button, title.size());
    button->setTitle(title);
    button->setContentSize({arguments[1] ? number(arguments[1]) : 160, arguments[2] ? number(arguments[2]) : 60});
    return button;
  }
  if (kind == "TableView") {
    return makeWeighed<TableView>(Size{number(arguments[0]), number(arguments[1])}, Direction::Vertical);
  }
  throw Error("scripts make no \"" + std::string(kind) + "\"");
}

}  // namespace kingdom
