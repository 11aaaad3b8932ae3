/*
 * Loads a layout through a reader and connects what comes back to the screen that asked for it.
 * Nodes go to one owner and control callbacks to another, which may be the same; documents inside
 * the layout that name a registered controller are bound to that controller as well. Controllers
 * and their control functions must therefore be registered before the load, while an owner's
 * functions are looked up when they are called. Owners are held weakly by the bindings, and a
 * document's automatic animation starts only after its callbacks are in place.
 */
#include "Editor/CCBReaderLoad.h"

#include "CommonLib/print.h"
#include "engine/Engine.h"

namespace kingdom {

void DocumentController::callFunction(const std::string& name, Node& sender, ControlEvent event) {
  const auto found = functions.find(name);
  if (found == functions.end()) return;
  // Works on a copy, because the function may replace or remove its own row while it runs.
  const auto function = found->second;
  function(sender, event);
}

std::map<std::string, Ref<DocumentController>, std::less<>>& ccb() {
  static std::map<std::string, Ref<DocumentController>, std::less<>> controllers;
  return controllers;
}

std::map<std::string, std::string, std::less<>>& storedLayoutNames() {
  static std::map<std::string, std::string, std::less<>> names;
  return names;
}

namespace {

// "Shop" becomes "Shop.ccbi", and "Shop.ccbi" stays as it is. The search starts at the second
// character, so "ccbi" at the very beginning does not count as an ending.
std::string canonicalName(const std::string& file) {
  const auto suffix = file.find("ccbi", 1);
  return suffix == std::string::npos ? file + ".ccbi" : file;
}

}  // namespace

std::string storedLayoutName(const std::string& file) {
  // Rows are keyed by the name with its ending, so "Shop" and "Shop.ccbi" find the same row.
  // Without a row the name goes on just as it was given, with no ending added.
  const auto row = storedLayoutNames().find(canonicalName(file));
  return row == storedLayoutNames().end() ? file : row->second;
}

namespace {

void bindCallback(const LoadedLayout::Callback& callback, int events, Control::Handler handler) {
  // Callbacks on nodes that are not controls are passed over without a warning.
  if (const auto control = std::dynamic_pointer_cast<Control>(callback.node)) {
    control->addHandler(events, std::move(handler));
  }
}

void bindController(const LoadedLayout::Animated& animated) {
  const std::string& name = animated.manager->getControllerName();
  const auto found = ccb().find(name);
  if (name.empty() || found == ccb().end() || !found->second) return;
  const auto controller = found->second;
  controller->mAnimationManager = animated.manager;
  for (const auto& callback : animated.callbacks) {
    const auto function = controller->functions.find(callback.name);
    if (function == controller->functions.end()) {
      MyPrint("warning: " + name + " has no function " + callback.name);
    } else {
      // The control gets a copy of the function, so replacing it in the controller after the load
      // does not change what the control calls.
      bindCallback(callback, callback.events, function->second);
    }
  }
  for (const auto& outlet : animated.outlets) controller->setOutlet(outlet.name, outlet.node);
}

/// Screens name what a callback does after they have loaded the layout, so it is looked up when it is called.
void callBack(LayoutOwner& owner, const std::string& name, Node& sender, ControlEvent event) {
  // The warning does not stop the call; the owner decides what an unknown name does.
  if (!owner.hasFunction(name)) MyPrint("warning: no function " + name);
  owner.callFunction(name, sender, event);
}

/// Texts of the form "1:name" address the document controller, "2:name" the owner, who may be that controller, too.
void bindTimeline(const LoadedLayout::Animated& animated, const Ref<Node>& root, LayoutOwner* owner,
                  bool isOwnerController) {
  for (const auto& text : animated.manager->getTimelineCallbacks()) {
    const auto colon = text.find(':');
    if (colon == std::string::npos) continue;
    const std::string function = text.substr(colon + 1);
    // The root is held weakly, so that a timeline callback does not keep it alive; once the root
    // is gone the callback does nothing.
    const auto call = [root = WeakRef<Node>(root), function](LayoutOwner& answering) {
      if (const auto node = root.lock()) callBack(answering, function, *node, ControlEvent::ValueChanged);
    };
    const auto controller = ccb().find(animated.manager->getControllerName());
    // A registered controller takes the "1:" texts first. Only if none is registered under that
    // name can the owner get them, and then only when it acts as this document's controller. A
    // text "2:close" calls the owner's function "close".
    if (text.starts_with("1:") && controller != ccb().end()) {
      animated.manager->setTimelineCallback(text, [call, target = WeakRef<DocumentController>(controller->second)] {
        if (const auto alive = target.lock()) call(*alive);
      });
    } else if (owner && (text.starts_with("2:") || (isOwnerController && text.starts_with("1:")))) {
      animated.manager->setTimelineCallback(text, [call, owner = owner->whileThere()] {
        if (const auto there = owner.lock()) call(*there);
      });
    }
  }
}

/// Gives the owner what the layout does not call as the owner does: a button is known by its callback.
void findNameless(LayoutOwner& owner, const LayoutRequest& request, const std::vector<LoadedLayout::Outlet>& outlets,
                  std::vector<LoadedLayout::Callback> buttons) {
  std::vector<LayoutRequest::Part> nameless;
  for (const auto& part : request.parts) {
    const auto outlet = std::ranges::find(outlets, part.name, &LoadedLayout::Outlet::name);
    if (outlet == outlets.end()) {
      if (!part.callback.empty()) nameless.push_back(part);
    } else {
      // A button that one part already gets by its own name must not go to another part as well.
      std::erase_if(buttons, [&](const auto& button) { return button.node == outlet->node; });
    }
  }
  for (const auto& part : nameless) {
    const auto button = std::ranges::find(buttons, part.callback, &LoadedLayout::Callback::name);
    if (button == buttons.end()) continue;
    owner.setOutlet(part.name, button->node);
    // Each button is given out once: two parts with the same callback get the first and the second
    // such button, in the order of the list.
    buttons.erase(button);
  }
}

}  // namespace

Ref<Node> CCBReaderLoad2(const std::string& file, const Ref<LayoutReader>& proxy, LayoutOwner* outlets,
                         LayoutOwner* callbacks, const std::vector<ControlEvent>& extraEvents,
                         std::optional<Size> container, const std::string& controller) {
  if (!proxy) return nullptr;
  LayoutRequest request{storedLayoutName(file), controller, {}, container};
  if (outlets) request.parts = outlets->parts();
  const LoadedLayout layout = proxy->load(request);

  int extra = 0;
  // The events are combined as bit flags and later added to those of each callback.
  for (const auto event : extraEvents) extra |= static_cast<int>(event);
  const auto isOwners = [&](const LoadedLayout::Animated& animated) {
    return !controller.empty() && animated.manager->getControllerName() == controller;
  };
  // When the caller acts as a document's controller, that document's nodes and callbacks are its
  // own too, so they join the layout's lists before anything is bound.
  auto named = layout.outlets;
  auto called = layout.callbacks;
  for (const auto& animated : layout.animated) {
    if (!isOwners(animated)) continue;
    std::ranges::copy(animated.outlets, std::back_inserter(named));
    std::ranges::copy(animated.callbacks, std::back_inserter(called));
  }
  for (const auto& callback : called) {
    if (!callbacks) break;
    // The handler holds the owner weakly and looks the function up by name at each call, so the
    // owner may go away first or define the function later.
    bindCallback(callback, callback.events | extra,
                 [owner = callbacks->whileThere(), name = callback.name](Node& sender, ControlEvent event) {
                   if (const auto there = owner.lock()) callBack(*there, name, sender, event);
                 });
  }
  if (outlets) {
    for (const auto& outlet : named) outlets->setOutlet(outlet.name, outlet.node);
    findNameless(*outlets, request, named, called);
    outlets->setRoot(layout.root);
  }

  // A layout inside this one has animations of its own.
  const auto own = std::ranges::find(layout.animated, controller,
                                     [](const auto& animated) { return animated.manager->getControllerName(); });
  // If no document has the wanted controller name, the first one provides the animations.
  if (outlets && !layout.animated.empty()) {
    outlets->setAnimations((own == layout.animated.end() ? layout.animated.front() : *own).manager);
  }
  for (const auto& animated : layout.animated) {
    bindController(animated);
    bindTimeline(animated, layout.root, callbacks, isOwners(animated));
    // Comes after the binding above, so that a callback at the very start of the timeline already
    // has its target.
    if (const int id = animated.manager->getAutoPlaySequenceId(); id != AnimationManager::noSequence) {
      animated.manager->runAnimationsForSequenceId(id, 0);
    }
  }
  MyPrint("[layout]", canonicalName(file));
  return layout.root;
}

Ref<Node> CCBReaderLoad(const std::string& file, const Ref<LayoutReader>& proxy, LayoutOwner* owner,
                        const std::vector<ControlEvent>& extraEvents, std::optional<Size> container,
                        const std::string& controller) {
  return CCBReaderLoad2(file, proxy, owner, owner, extraEvents, container, controller);
}

Ref<Node> CCBuilderReaderLoad(const std::string& file, const Ref<LayoutReader>& proxy, LayoutOwner* owner) {
  return CCBReaderLoad(file, proxy, owner);
}

Ref<Node> CCBLoadFile(const std::string& file, Node& view, LayoutOwner* owner) {
  const auto root = CCBReaderLoad(file, engine().layouts, owner);
  if (!root) {
    Dprint("loadccb error!! path=" + file);
    return nullptr;
  }
  Dprint("loadccb done~~ path=" + file);
  view.addChild(root);
  view.setContentSize(root->getContentSize());
  return root;
}

}  // namespace kingdom
