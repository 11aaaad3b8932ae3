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
///     } ui;
class Layout : public LayoutOwner {
 public:
  struct Options {
    int viewType = 0;
    std::vector<int> groups;       ///< the game's common resource groups to load first
    bool enlargeOnTablet = false;  ///< laid out for a tablet there, and enlarged
    std::optional<Size> viewSize;
    std::string controller;  ///< the document controller that the layout names, whose part the screen then takes
  };
  using Handler = std::function<void(Node& sender, ControlEvent event)>;

  explicit Layout(std::string file);
  Layout(std::string file, Options options);
  ~Layout() override;

  /// Sets up what belongs to the layout as soon as it is there: texts, tables, effects.
  virtual void loaded() {}

  /// What the owner does when a button of that callback is pressed. The latest handler counts.
  void on(const std::string& callback, std::function<void()> handler);
  void on(const std::string& callback, Handler handler);
  /// What the layout itself does first: shows nodes, starts groups.
  void before(const std::string& callback, std::function<void()> action);

  const std::string& getFile() const { return file; }
  const Options& getOptions() const { return options; }
  /// A node by its name, also one that the screen did not declare a member for; null when it is missing.
  Ref<Node> node(std::string_view name) const;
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
  bool hasFunction(const std::string& name) const override;
  void callFunction(const std::string& name, Node& sender, ControlEvent event) override;
  void setAnimations(const Ref<AnimationManager>& manager) override;

  void declare(LayoutRequest::Part part, std::function<void(const Ref<Node>&)> bind);
  [[noreturn]] void lacks(const std::string& name) const;

 private:
  std::string file;
  Options options;
  std::vector<LayoutRequest::Part> declared;
  std::map<std::string, std::function<void(const Ref<Node>&)>> binds;
  std::map<std::string, Ref<Node>, std::less<>> nodes;
  std::map<std::string, std::vector<std::function<void()>>> actions;
  std::map<std::string, Handler> handlers;
  Ref<AnimationManager> animations;
};

/// Marks a node that layouts may lack.
struct Spare {};

/// One declared node. It works like a pointer; using one that the layout lacks is an Error that names both.
template <class T>
class Outlet {
 public:
  Outlet(Layout& layout, std::string_view name, std::string_view callback = {});
  Outlet(Layout& layout, std::string_view name, Spare, std::string_view callback = {});
  Outlet(const Outlet&) = delete;
  Outlet& operator=(const Outlet&) = delete;

  explicit operator bool() const { return held != nullptr; }
  T* operator->() const { return &**this; }
  T& operator*() const {
    if (!held) layout.lacks(name);
    return *held;
  }
  const Ref<T>& get() const { return held; }
  operator const Ref<T>&() const { return held; }

 private:
  Outlet(Layout& layout, LayoutRequest::Part part);

  /// A table takes the place of a plain node later.
  static Ref<Node> makeNode();

  Layout& layout;
  std::string name;
  Ref<T> held;
};

template <class T>
Outlet<T>::Outlet(Layout& layout, std::string_view name, std::string_view callback)
    : Outlet(layout, LayoutRequest::Part{std::string(name), makeNode, std::string(callback)}) {}

template <class T>
Outlet<T>::Outlet(Layout& layout, std::string_view name, Spare, std::string_view callback)
    : Outlet(layout, LayoutRequest::Part{std::string(name), makeNode, std::string(callback), true}) {}

template <class T>
Outlet<T>::Outlet(Layout& layout, LayoutRequest::Part part) : layout(layout), name(part.name) {
  layout.declare(std::move(part), [this](const Ref<Node>& node) { held = std::dynamic_pointer_cast<T>(node); });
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

/// A button is known by its name or by its callback, whichever the layout has.
#define OUTLET(Type, name, ...) \
  ::kingdom::Outlet<Type> name { *this, #name __VA_OPT__(, ) __VA_ARGS__ }

/// The same for a node that the screen makes itself where the layout has none.
#define SPARE_OUTLET(Type, name, ...) \
  ::kingdom::Outlet<Type> name {      \
    *this, #name, ::kingdom::Spare {} \
    __VA_OPT__(, ) __VA_ARGS__        \
  }

}  // namespace kingdom
