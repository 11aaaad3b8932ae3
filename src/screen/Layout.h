#pragma once

#include <functional>
#include <map>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/Control.h"
#include "engine/LayoutReader.h"
#include "screen/LayoutOwner.h"
#include "screen/spareRoom.h"

namespace kingdom {

class CellTable;
class Label;
class Sprite;

/// The nodes and buttons that a screen uses of its layout file, declared once in a struct that derives from this.
///
///     struct Ui : Layout {
///       Ui() : Layout("BankView.ccbi", {.viewType = 1, .groups = {11}}) {}
///       OUTLET(Label, m_titleLabel);
///       OUTLET(ControlButton, m_okBtn, "onOkClick");
///       OUTLET(Node, m_vipNode);
///       OUTLET(Label, m_vipLabel, m_vipNode);
///     } ui;
///     ui.m_okBtn.on([this] { confirm(); });
///
/// What the file lacks is made when the screen first uses it, in the room that the file's own buttons and lists leave:
/// here a missing `m_vipLabel` is made in `m_vipNode`, and is shown and hidden with it.
class Layout : public LayoutOwner {
 public:
  struct Options {
    int viewType = 0;
    std::vector<int> groups;       ///< the game's common resource groups to load first
    bool enlargeOnTablet = false;  ///< laid out for a tablet there, and enlarged
    std::optional<Size> viewSize;
    std::string controller;  ///< the document controller that the layout names, whose part the screen then takes
    bool needsAll = false;   ///< a file that lacks one of the nodes can't be used at all
  };
  using Handler = std::function<void(Node& sender, ControlEvent event)>;

  explicit Layout(std::string file);
  Layout(std::string file, Options options);
  ~Layout() override;

  /// Sets up what belongs to the layout as soon as it is there: texts, tables, effects.
  virtual void loaded() {}

  /// What happens at a callback that several buttons share, or that an animation calls. The latest handler counts.
  void on(const std::string& callback, std::function<void()> handler);
  void on(const std::string& callback, Handler handler);
  /// What the layout itself does first: shows nodes, starts groups.
  void before(const std::string& callback, std::function<void()> action);

  /// Whether its file could be read. Few have to ask: otherwise its nodes are made all the same, and nobody sees them.
  bool isThere() const { return isRead; }
  const std::string& getFile() const { return file; }
  const Options& getOptions() const { return options; }
  /// A node by its name, also one that the screen did not declare a member for; null when the file lacks it.
  Ref<Node> node(std::string_view name) const;
  /// The same for a declared node, which is made where the file lacks it.
  Ref<Node> need(const std::string& name);
  /// Starts an animation of the layout, if it has one of that name.
  void play(std::string_view animation) const;

  /// The size of a cell and the touch of one, for all tables of this layout.
  std::function<Size(CellTable& table, int idx)> cellSizeForTable;
  std::function<void(CellTable& table, Node& cell)> tableCellTouched;

  /// The root of the loaded layout, and the screen that it was loaded into. Other nodes load theirs in the constructor.
  Ref<Node> nodeccb;
  WeakRef<Node> owner;

  std::vector<LayoutRequest::Part> parts() const override;
  void setOutlet(const std::string& name, const Ref<Node>& node) override;
  void setRoot(const Ref<Node>& root) override;
  bool hasFunction(const std::string& name) const override;
  void callFunction(const std::string& name, Node& sender, ControlEvent event) override;
  void setAnimations(const Ref<AnimationManager>& manager) override;

  void declare(LayoutRequest::Part part, std::function<void(const Ref<Node>&)> bind);
  [[noreturn]] void lacks(const std::string& name) const;

 private:
  void findRoom();
  void placeMembers(Size whole);
  double grownOver(const SparePlace& place) const;
  void needButton(const std::string& callback);
  Ref<Node> makeNode(const LayoutRequest::Part& part);

  std::string file;
  Options options;
  std::vector<LayoutRequest::Part> declared;
  std::map<std::string, std::function<void(const Ref<Node>&)>> binds;
  std::map<std::string, Ref<Node>, std::less<>> nodes;
  std::map<std::string, Ref<Node>> made;   ///< what the file lacks
  std::map<std::string, SparePlace> room;  ///< for what it lacks
  /// The file's own lists, with their lower edges when the room was found.
  std::vector<std::pair<WeakRef<Node>, double>> lists;
  std::map<std::string, std::vector<std::function<void()>>> actions;
  std::map<std::string, Handler> handlers;
  Ref<AnimationManager> animations;
  bool isRead = false;
};

/// One declared node. It works like a pointer that is never null, since a node that the file lacks is made when it is
/// first used, and is taken wherever a node is. `if (ui.m_adNode)` asks whether the file has it.
template <class T>
class Outlet {
 public:
  Outlet(Layout& layout, std::string_view name, std::string_view callback = {})
      : Outlet(layout, {std::string(name), makeNode, std::string(callback)}) {}
  /// It belongs to a group.
  Outlet(Layout& layout, std::string_view name, const Outlet<Node>& group, std::string_view callback = {})
      : Outlet(layout, {std::string(name), makeNode, std::string(callback), group.getName()}) {}
  Outlet(const Outlet&) = delete;
  Outlet& operator=(const Outlet&) = delete;

  explicit operator bool() const { return layout.node(name) != nullptr; }
  /// Whether the file lacks it, so that it stands where there was room.
  bool isMade() const { return !*this; }
  T* operator->() const { return get().get(); }
  T& operator*() const { return *get(); }
  operator const Ref<T>&() const { return get(); }
  template <class U>
  requires(!std::same_as<T, U>) operator Ref<U>() const { return get(); }
  const Ref<T>& get() const;
  const std::string& getName() const { return name; }

  /// What happens when this button is pressed, or another one with the same callback. The latest handler counts.
  void on(std::function<void()> handler) const { layout.on(callback, std::move(handler)); }
  void on(Layout::Handler handler) const { layout.on(callback, std::move(handler)); }

 private:
  Outlet(Layout& layout, LayoutRequest::Part part);

  /// A table takes the place of a plain node later.
  static Ref<Node> makeNode();

  Layout& layout;
  std::string name;
  std::string callback;
  mutable Ref<T> held;
};

template <class T>
Outlet<T>::Outlet(Layout& layout, LayoutRequest::Part part) : layout(layout), name(part.name), callback(part.callback) {
  part.isPlace = std::same_as<T, Node> || !std::default_initializable<T>;
  layout.declare(std::move(part), [this](const Ref<Node>& node) { held = std::dynamic_pointer_cast<T>(node); });
}

template <class T>
const Ref<T>& Outlet<T>::get() const {
  if (!held) held = std::dynamic_pointer_cast<T>(layout.need(name));
  if (!held) layout.lacks(name);
  return held;
}

template <class T>
Ref<Node> Outlet<T>::makeNode() {
  if constexpr (std::default_initializable<T>) {
    return make<T>();
  } else {
    return make<Node>();
  }
}

// Nearly every screen has some of these, so they are compiled once, in Layout.cpp.
extern template class Outlet<Node>;
extern template class Outlet<Label>;
extern template class Outlet<Sprite>;
extern template class Outlet<ControlButton>;

/// The type and name, and, if there are, the outlet of the group that it belongs to and the callback. A button is known
/// by its name or by its callback, whichever the layout has.
#define OUTLET(Type, name, ...) \
  ::kingdom::Outlet<Type> name { *this, #name __VA_OPT__(, ) __VA_ARGS__ }

}  // namespace kingdom
