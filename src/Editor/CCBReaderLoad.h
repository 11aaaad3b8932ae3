#pragma once

#include <map>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "screen/LayoutOwner.h"

namespace kingdom {

/// Something that a layout names as the controller of one of its documents. A screen registers it in `ccb` before it
/// loads the layout and runs the layout's animations through it afterwards.
struct DocumentController : Object, LayoutOwner {
  using Function = std::function<void(Node& sender, ControlEvent event)>;

  std::string_view kind() const override { return "DocumentController"; }
  void setOutlet(const std::string& name, const Ref<Node>& node) override { nodes[name] = node; }
  bool hasFunction(const std::string& name) const override { return functions.contains(name); }
  void callFunction(const std::string& name, Node& sender, ControlEvent event) override;

  Ref<AnimationManager> mAnimationManager;
  std::map<std::string, Ref<Node>> nodes;
  std::map<std::string, Function> functions;
};

/// The registered document controllers by name, for as long as the layer runs.
std::map<std::string, Ref<DocumentController>, std::less<>>& ccb();

/// Under which name the build stores a layout. Layouts that keep their own name need no row.
std::map<std::string, std::string, std::less<>>& storedLayoutNames();
/// The file that the reader is asked for.
std::string storedLayoutName(const std::string& file);

/// Loads a layout, gives its nodes to one owner and its callbacks to the other; either may be missing. The extra events
/// are added to those that the layout binds the owner's callbacks to. Null when the layout cannot be read.
Ref<Node> CCBReaderLoad2(const std::string& file, const Ref<LayoutReader>& proxy, LayoutOwner* outlets,
                         LayoutOwner* callbacks, const std::vector<ControlEvent>& extraEvents = {},
                         std::optional<Size> container = {}, const std::string& controller = {});
Ref<Node> CCBReaderLoad(const std::string& file, const Ref<LayoutReader>& proxy, LayoutOwner* owner,
                        const std::vector<ControlEvent>& extraEvents = {}, std::optional<Size> container = {},
                        const std::string& controller = {});
/// The name that older screens use.
Ref<Node> CCBuilderReaderLoad(const std::string& file, const Ref<LayoutReader>& proxy, LayoutOwner* owner);
/// Loads a layout into a view of the same size; null, and no child added, when it cannot be read.
Ref<Node> CCBLoadFile(const std::string& file, Node& view, LayoutOwner* owner);

}  // namespace kingdom
