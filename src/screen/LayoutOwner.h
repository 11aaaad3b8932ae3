#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/Control.h"
#include "engine/LayoutReader.h"

namespace kingdom {

/// Takes the named nodes of a layout and answers its callbacks.
class LayoutOwner {
 public:
  LayoutOwner() = default;
  LayoutOwner(const LayoutOwner&) = delete;
  LayoutOwner& operator=(const LayoutOwner&) = delete;
  virtual ~LayoutOwner() = default;

  /// Empty once the owner is gone: a node of its layout may outlive it. It keeps nothing alive.
  std::weak_ptr<LayoutOwner> whileThere() const { return self; }

  /// The nodes that the owner expects.
  virtual std::vector<LayoutRequest::Part> parts() const { return {}; }
  virtual void setOutlet(const std::string& name, const Ref<Node>& node) = 0;
  /// All that the layout has is bound. The root is null when its file can't be read.
  virtual void setRoot(const Ref<Node>&) {}
  virtual bool hasFunction(const std::string& name) const = 0;
  virtual void callFunction(const std::string& name, Node& sender, ControlEvent event) = 0;
  virtual void setAnimations(const Ref<AnimationManager>&) {}

 private:
  std::shared_ptr<LayoutOwner> self{this, [](LayoutOwner*) {}};
};

}  // namespace kingdom
