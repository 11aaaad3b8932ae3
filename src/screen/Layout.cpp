#include "screen/Layout.h"

#include "engine/Label.h"
#include "engine/Sprite.h"

namespace kingdom {

template class Outlet<Node>;
template class Outlet<Label>;
template class Outlet<Sprite>;
template class Outlet<ControlButton>;

Layout::Layout(std::string file) : Layout(std::move(file), Options{}) {}

Layout::Layout(std::string file, Options options) : file(std::move(file)), options(std::move(options)) {}

Layout::~Layout() = default;

std::vector<LayoutRequest::Part> Layout::parts() const { return declared; }

void Layout::declare(LayoutRequest::Part part, std::function<void(const Ref<Node>&)> bind) {
  binds[part.name] = std::move(bind);
  declared.push_back(std::move(part));
}

void Layout::lacks(const std::string& name) const { throw Error("the layout " + file + " has no " + name); }

void Layout::on(const std::string& callback, std::function<void()> handler) {
  handlers[callback] = [handler = std::move(handler)](Node&, ControlEvent) { handler(); };
}

void Layout::on(const std::string& callback, Handler handler) { handlers[callback] = std::move(handler); }

void Layout::before(const std::string& callback, std::function<void()> action) {
  actions[callback].push_back(std::move(action));
}

Ref<Node> Layout::node(std::string_view name) const {
  const auto found = nodes.find(name);
  return found == nodes.end() ? nullptr : found->second;
}

void Layout::setOutlet(const std::string& name, const Ref<Node>& node) {
  nodes[name] = node;
  if (const auto bind = binds.find(name); bind != binds.end()) bind->second(node);
}

bool Layout::hasFunction(const std::string& name) const {
  // Every declared callback is answered; without a handler of the owner only the layout's own actions run.
  return handlers.contains(name) || actions.contains(name) ||
         std::any_of(declared.begin(), declared.end(), [&](const auto& part) { return part.callback == name; });
}

void Layout::callFunction(const std::string& name, Node& sender, ControlEvent event) {
  if (const auto own = actions.find(name); own != actions.end()) {
    for (const auto& action : std::vector(own->second)) action();
  }
  const auto found = handlers.find(name);
  if (found == handlers.end()) return;
  const auto handler = found->second;
  handler(sender, event);
}

void Layout::play(std::string_view animation) const {
  if (animations) animations->runAnimationsForSequenceNamed(animation);
}

void Layout::setAnimations(const Ref<AnimationManager>& manager) { animations = manager; }

}  // namespace kingdom
