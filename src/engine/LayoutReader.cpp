/*
 * Builds layouts from settings and from the parts a screen requests, and plays their named
 * sequences. DeclaredLayouts keeps the settings by file name; load makes the nodes, gives them
 * sizes and places, hangs them into each other and returns them with one AnimationManager. The
 * manager plays a sequence as a single action on the root, made of its timed calls and an ending,
 * side by side. It holds the root weakly, and the action's callbacks hold the manager weakly, so
 * each can go before the other.
 */
#include "engine/LayoutReader.h"

#include "engine/Action.h"
#include "engine/Control.h"
#include "engine/Engine.h"

namespace kingdom {

namespace {

constexpr Size phone{640, 852};
constexpr Size tile{150, 40};

std::string_view withoutSuffix(std::string_view file) {
  if (file.ends_with(".ccbi")) file.remove_suffix(5);
  return file;
}

std::optional<Size> sizeFrom(const Value& pair, double factor) {
  if (!pair.isList()) return std::nullopt;
  return Size{pair[0].number() * factor, pair[1].number() * factor};
}

/// Hands out tiles from the lower left, row by row.
class Tiles {
 public:
  // At least one column, or next would divide by zero in a narrow area. A width of 640 gives 4
  // columns: index 0 is centred at 75,20 and index 4 starts the second row at 75,60.
  explicit Tiles(Size area) : columns(std::max(1, static_cast<int>(area.width / tile.width))) {}
  Point next() {
    const int index = used++;
    return {(index % columns + 0.5) * tile.width, (index / columns + 0.5) * tile.height};
  }

 private:
  int columns;
  int used = 0;
};

}  // namespace

AnimationManager::AnimationManager(const Ref<Node>& root, std::string controllerName, std::vector<Sequence> sequences)
    : root(root), controllerName(std::move(controllerName)), sequences(std::move(sequences)) {}

bool AnimationManager::runAnimationsForSequenceNamed(std::string_view name, double tween) {
  for (std::size_t id = 0; id < sequences.size(); ++id) {
    if (sequences[id].name == name) return runAnimationsForSequenceId(static_cast<int>(id), tween);
  }
  return false;
}

bool AnimationManager::runAnimationsForSequenceId(int id, double tween) {
  const auto node = root.lock();
  if (!node || id < 0 || static_cast<std::size_t>(id) >= sequences.size()) return false;
  // Otherwise the remaining calls and the ending of the old sequence would mix with those of the
  // new one.
  if (action) node->stopAction(action);
  const Sequence& sequence = sequences[static_cast<std::size_t>(id)];
  running = sequence.name;
  const auto self = weakTo(*this);
  // `sequence.calls` is ordered by text, this by time: with "a" at 0.8 and "b" at 0.2, "b" comes
  // first. Calls may share a time, hence a multimap.
  std::multimap<double, std::string> calls;  // as they come, however long a frame takes
  for (const auto& [text, time] : sequence.calls) calls.emplace(time, text);
  ActionList all;
  for (const auto& [time, text] : calls) {
    // The tween shifts every call: one at 0.5 with a tween of 0.2 comes after 0.7 seconds. The
    // callback is looked up only then, so it may be set after the start. It is copied before the
    // call because it may replace itself in the map.
    all.push_back(kingdom::sequence({delay(tween + time), callFunc([self, text = text] {
                                       const auto manager = self.lock();
                                       if (!manager) return;
                                       const auto found = manager->timelineCallbacks.find(text);
                                       if (found == manager->timelineCallbacks.end()) return;
                                       const auto callback = found->second;
                                       callback();
                                     })}));
  }
  // Last, since whoever hears of the end may start the next sequence.
  all.push_back(kingdom::sequence({delay(tween + sequence.seconds), callFunc([self, name = sequence.name] {
                                     if (const auto manager = self.lock()) manager->finish(name);
                                   })}));
  action = node->runAction(spawn(std::move(all)));
  return true;
}

// The state changes before the callback runs, since that may start another sequence, whose name in
// `running` must not be cleared afterwards.
void AnimationManager::finish(const std::string& name) {
  running.clear();
  completed = name;
  const auto callback = whenCompleted;
  if (callback) callback(name);
}

std::vector<std::string> AnimationManager::getTimelineCallbacks() const {
  std::vector<std::string> texts;
  for (const auto& sequence : sequences) {
    for (const auto& [text, time] : sequence.calls) texts.push_back(text);
  }
  return texts;
}

// "Main.ccbi" and "Main" share one entry. An unknown name gets default settings, so load works for
// it too.
DeclaredLayouts::Settings& DeclaredLayouts::operator[](std::string_view file) {
  return settings[std::string(withoutSuffix(file))];
}

void DeclaredLayouts::configure(const Value& layouts) {
  for (const auto& [file, layout] : layouts.entries()) {
    Settings& set = (*this)[file];
    const bool grows = layout["growsOnTablet"].flag();
    // A screen 768 wide gives 1.2, which scales the layout's size and the positions and sizes of
    // its nodes. The screen is measured here, so a later change of its size needs another
    // configure.
    const double factor = grows ? engine().getScreenSize().width / phone.width : 1;
    set.fails = layout["fails"].flag();
    set.size = sizeFrom(layout["size"], factor);
    if (grows && !set.size) set.size = Size{phone.width * factor, phone.height * factor};
    set.autoPlay = layout["autoPlay"].text();
    set.sequences.clear();
    for (const auto& [name, seconds] : layout["sequences"].entries()) {
      set.sequences.push_back({name, seconds.number(), {}});
    }
    for (const auto& [name, node] : layout["nodes"].entries()) {
      Place& place = set.places[name];
      // Without "at", a position from earlier settings stays, whereas the other fields are
      // overwritten. Nodes that the data doesn't name keep their places.
      if (const auto at = sizeFrom(node["at"], factor)) place.position = Point{at->width, at->height};
      place.size = sizeFrom(node["size"], factor);
      place.parent = node["in"].text();
      place.missing = node["missing"].flag();
      place.hidden = node["hidden"].flag();
    }
  }
}

LoadedLayout DeclaredLayouts::load(const LayoutRequest& request) {
  const Settings& set = (*this)[request.file];
  if (set.fails) return {};

  LoadedLayout layout;
  layout.root = make<Node>();
  // The size from the settings goes first, then the container of the request, then the phone size.
  layout.root->setContentSize(set.size.value_or(request.container.value_or(phone)));
  Tiles tiles(layout.root->getContentSize());
  std::map<std::string, Ref<Node>, std::less<>> made;
  std::vector<std::tuple<Ref<Node>, std::string, int>> hanging;  ///< with the parent's name and the order in it
  for (const auto& part : request.parts) {
    const auto found = set.places.find(part.name);
    const Place place = found == set.places.end() ? Place{} : found->second;
    // Skipped before it is made, so it appears in neither outlets nor callbacks. Nodes that name
    // it as parent go to the root.
    if (place.missing) continue;
    const auto node = part.make();
    node->setName(part.name);
    node->setVisible(!place.hidden);
    const bool plain = node->kind() == "Node";
    if (place.size) {
      node->setContentSize(*place.size);
    } else if (node->getContentSize() == Size{}) {
      node->setContentSize(plain ? layout.root->getContentSize() : tile);
    }
    if (place.position) {
      node->setPosition(*place.position);
    } else if (!plain) {
      // A part that the sparing test below drops has already used its tile, so the others stand in
      // the same places either way.
      node->setPosition(tiles.next());
    }
    const auto isInside = [&](const auto& other) { return other.second.parent == part.name; };
    // Settings that only repeat the group the screen already knows don't count as a place of its
    // own.
    const bool isMember = !place.parent.empty() && place.parent == part.group && !place.position && !place.size;
    // A node also counts as placed when another one's settings name it as parent, since that one
    // needs it to stand in.
    const bool isPlaced = (found != set.places.end() && !isMember) || std::ranges::any_of(set.places, isInside);
    if (isSparing && !isPlaced && !part.isNeeded && !std::dynamic_pointer_cast<Control>(node)) continue;
    made[part.name] = node;
    // Controls lie in front, so that a node that covers the layout leaves them within reach.
    hanging.push_back({node, place.parent, plain ? 0 : 1});
    const auto isTwin = [&](const auto& other) { return other.callback == part.callback; };
    // A callback that just one part uses identifies its node, so no outlet is added. When two
    // parts share a callback, both are also listed by name to tell them apart.
    const bool isNameless = !part.callback.empty() && std::ranges::count_if(request.parts, isTwin) == 1;
    if (!isNameless) layout.outlets.push_back({part.name, node});
    if (!part.callback.empty()) {
      layout.callbacks.push_back({part.callback, node, static_cast<int>(ControlEvent::TouchUpInside)});
    }
  }

  // A second pass, because a parent may come later in the request than its child.
  for (const auto& [node, name, order] : hanging) {
    const auto parent = made.find(name);
    (parent == made.end() ? *layout.root : *parent->second).addChild(node, order);
  }

  auto sequences = set.sequences;
  // There is always a sequence with id 0 to run. This stand-by is never chosen for autoplay, as
  // the loop below goes through the configured ones.
  if (sequences.empty()) sequences = {{"Default Timeline", 1, {}}};
  auto manager = make<AnimationManager>(layout.root, request.controller, std::move(sequences));
  for (std::size_t id = 0; id < set.sequences.size(); ++id) {
    if (set.sequences[id].name == set.autoPlay) manager->setAutoPlaySequenceId(static_cast<int>(id));
  }
  layout.animated.push_back({std::move(manager), {}, {}});
  return layout;
}

}  // namespace kingdom
