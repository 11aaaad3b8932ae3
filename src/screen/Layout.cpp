/*
 * Binds the nodes of a layout file to the parts that its screen declares, passes button presses on
 * to the screen's handlers, and makes nodes for declared parts that the file lacks. Parts are
 * declared first, setOutlet collects the nodes, and setRoot then judges whether the file can be
 * used. From there on, a handler whose button is lacking gets one at once, and other parts are
 * made when need asks for them. Their places are searched together in the root's space, carried
 * over into their groups and kept in `room` for makeNode.
 */
#include "screen/Layout.h"

#include <sstream>

#include "CommonLib/PopupBaseView.h"
#include "CommonLib/print.h"
#include "engine/Engine.h"
#include "engine/Label.h"
#include "engine/ScrollView.h"
#include "engine/Sprite.h"
#include "screen/Ticker.h"
#include "screen/layoutUses.h"
#include "screen/wordsOf.h"

namespace kingdom {

namespace {

/// Whether something else had better not stand there.
bool isTaken(const LayoutRequest::Part& part, const Node& node) {
  return dynamic_cast<const Control*>(&node) || dynamic_cast<const ScrollView*>(&node) ||
         (part.isPlace && isListName(part.name));
}

Rect boxIn(const Node& layout, const Node& node) {
  // Goes through world space, so the node may stand at any depth. Sorting the two corners keeps
  // the size positive for a mirrored node.
  const Transform way = node.toWorld().then(layout.toWorld().inverse());
  const Size size = node.getContentSize();
  const Point a = way.apply({}), b = way.apply({size.width, size.height});
  return {{std::min(a.x, b.x), std::min(a.y, b.y)}, {std::abs(a.x - b.x), std::abs(a.y - b.y)}};
}

/// Where there is room for more. A file may leave out its size: then a row is as large as its code says, and a screen
/// has what the file's own nodes cover.
Rect roomOf(const Node& root, const std::vector<Rect>& covered) {
  if (root.getContentSize() != Size{}) return {{}, root.getContentSize()};
  const Node* owner = root.getParent();
  const bool isScreen = dynamic_cast<const PopupBaseView*>(owner);
  if (owner && !isScreen && owner->getContentSize() != Size{}) return {{}, owner->getContentSize()};
  // Both start at the origin, so the area includes it even when all boxes lie to one side.
  Point low, high;
  for (const Rect& box : covered) {
    low = {std::min(low.x, box.left()), std::min(low.y, box.bottom())};
    high = {std::max(high.x, box.right()), std::max(high.y, box.top())};
  }
  if (high.x > low.x && high.y > low.y) return {low, {high.x - low.x, high.y - low.y}};
  constexpr double usualRow = 100;
  const Size screen = engine().getScreenSize();
  return {{}, {screen.width, isScreen ? screen.height : usualRow}};
}

/// What a button is for: "close" for "onCloseClick".
std::string purposeOf(const LayoutRequest::Part& part) {
  const std::string& name = part.callback.empty() ? part.name : part.callback;
  std::istringstream words(wordsOf(name));
  std::string purpose;
  for (std::string word; words >> word;) {
    if (word == "on" || word == "m" || word == "click" || word == "btn" || word == "button") continue;
    purpose += (purpose.empty() ? "" : " ") + word;
  }
  // A name made up only of such filler words is used whole, so the button still gets a title.
  return purpose.empty() ? name : purpose;
}

/// Says what a button is for until its screen gives it a title or a picture.
void showPurpose(const Ref<ControlButton>& button, const std::string& purpose) {
  button->setTitle(purpose);
  // Runs until the button has a picture, and clears the title only if it is still this one; a
  // title set by the screen stays. The bare pointer avoids a button that holds a reference to
  // itself.
  button->scheduleUpdate([itself = button.get(), purpose](double) {
    if (itself->getTitle() == purpose && itself->getBackgroundForState(ControlState::Normal)) itself->setTitle("");
  });
}

/// A text that gets longer than its place is wrapped, and written smaller if that isn't enough.
void keepWithin(const Ref<Label>& label, Size room) {
  constexpr double smallest = 12;
  room.width = std::max(room.width, 80.0);  // for a word
  // The ticker is a child of the label, so it follows later changes of the text, and the bare
  // pointer lasts as long as it is needed.
  label->add(make<Ticker>(0.1, [text = label.get(), room] {
    if (text->getContentSize().width * text->getScaleX() <= room.width) return;
    text->setDimensions({room.width, 0});
    // Goes down a point at a time and stops at the smallest size, even if the text is then still
    // too high.
    while (text->getContentSize().height > room.height && text->getFontSize() > smallest)
      text->setFontSize(text->getFontSize() - 1);
  }));
}

/// Whether a group is a part of the layout in which so many nodes may stand.
bool hasRoomFor(std::size_t count, Size group, Size layout) {
  const double room = group.width * group.height;
  // Two members need more than 80 * 28 * 2 = 4480, so a group of 100 by 50 will do. A group that
  // covers nine tenths of the layout or more counts as no real part of it.
  return room > 80.0 * 28 * static_cast<double>(count) && room < layout.width * layout.height * 0.9;
}

Rect boxAround(const std::vector<SparePlace*>& members) {
  // Needs at least one member.
  Point low = members.front()->at, high = low;
  for (const SparePlace* member : members) {
    const Point size{member->size.width, member->size.height};
    // A place with an order above 0 is given by its middle, others by their lower left corner: a
    // middle of (100, 50) with a size of 40 by 20 has its corner at (80, 40).
    const Point corner = member->order > 0 ? member->at - size * 0.5 : member->at;
    low = {std::min(low.x, corner.x), std::min(low.y, corner.y)};
    high = {std::max(high.x, corner.x + size.x), std::max(high.y, corner.y + size.y)};
  }
  return {low, {high.x - low.x, high.y - low.y}};
}

}  // namespace

std::map<std::string, std::map<std::string, LayoutUse>>& layoutUses() {
  // Shared by all layouts of the program, by file and then by part, so a later layout of the same
  // file sees what an earlier one noted.
  static std::map<std::string, std::map<std::string, LayoutUse>> uses;
  return uses;
}

template class Outlet<Node>;
template class Outlet<Label>;
template class Outlet<Sprite>;
template class Outlet<ControlButton>;

Layout::Layout(std::string file) : Layout(std::move(file), Options{}) {}

Layout::Layout(std::string file, Options options) : file(std::move(file)), options(std::move(options)) {}

Layout::~Layout() = default;

std::vector<LayoutRequest::Part> Layout::parts() const {
  auto parts = declared;
  for (auto& part : parts) part.isNeeded = options.needsAll;
  return parts;
}

void Layout::declare(LayoutRequest::Part part, std::function<void(const Ref<Node>&)> bind) {
  // Stored before the next line moves the part, name and all, into the list.
  binds[part.name] = std::move(bind);
  declared.push_back(std::move(part));
}

void Layout::lacks(const std::string& name) const { throw Error("the layout " + file + " has no " + name); }

void Layout::on(const std::string& callback, std::function<void()> handler) {
  on(callback, [handler = std::move(handler)](Node&, ControlEvent) { handler(); });
}

void Layout::on(const std::string& callback, Handler handler) {
  if (callback.empty()) throw Error("a button of " + file + " is to be heard and declares no callback");
  handlers[callback] = std::move(handler);
  // Handlers set before the file is read are seen to by setRoot; a later one has to get its button
  // here.
  if (isRead) needButton(callback);
}

void Layout::before(const std::string& callback, std::function<void()> action) {
  // Actions add up and run in this order before the handler, whereas a second handler for the same
  // callback replaces the first.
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

void Layout::setRoot(const Ref<Node>& root) {
  const auto isMissing = [this](const auto& part) { return !node(part.name); };
  // With needsAll, a single lacking part makes the whole file count as unread: its root is dropped
  // for an empty node, and no buttons are made for the handlers.
  isRead = root && !(options.needsAll && std::ranges::any_of(declared, isMissing));
  nodeccb = isRead ? root : make<Node>();
  if (!isRead) return;
  auto& uses = layoutUses()[file];
  for (const auto& part : declared) {
    LayoutUse& use = uses[part.name];
    use.callback = part.callback;
    use.isThere = !isMissing(part);
  }
  // A root without a size waits until makeNode needs a place, because by then it may have a parent
  // whose size can be used.
  if (root->getContentSize() != Size{} && std::ranges::any_of(declared, isMissing)) findRoom();
  // Goes through a copy, so that handlers set while a button is being made don't disturb the loop.
  for (const auto& [callback, handler] : std::map(handlers)) needButton(callback);
}

/// Finds it before the screen moves anything.
void Layout::findRoom() {
  std::vector<SparePart> lacking;
  std::vector<Rect> taken, texts, covered;
  for (const auto& part : declared) {
    if (const auto own = node(part.name)) {
      covered.push_back(boxIn(*nodeccb, *own));
      if (isTaken(part, *own))
        taken.push_back(covered.back());
      else if (!dynamic_cast<const Sprite*>(own.get()))
        texts.push_back(covered.back());
      // The bottom edge at this moment is what grownOver later measures against.
      if (part.isPlace && isListName(part.name)) lists.push_back({own, covered.back().bottom()});
    } else if (std::ranges::find(declared, part.name, &LayoutRequest::Part::group) == declared.end()) {
      // Only parts that aren't a group of others get a place of their own here; placeMembers works
      // out a lacking group from its members.
      lacking.push_back({part.name, part.isPlace});
    }
  }
  // The room may begin away from the origin, while spareRoom works from 0. Boxes are therefore
  // shifted by the origin and places shifted back: with an origin of (-50, -20), a box at (0, 0)
  // is handed over as (50, 20).
  const Rect whole = roomOf(*nodeccb, covered);
  for (auto* boxes : {&taken, &texts})
    for (Rect& box : *boxes) box.origin = box.origin - whole.origin;
  auto places = spareRoom(lacking, whole.size, taken, texts);
  for (std::size_t i = 0; i < lacking.size(); ++i) {
    places[i].at = places[i].at + whole.origin;
    room[std::string(lacking[i].name)] = places[i];
  }
  placeMembers(whole.size);
}

/// Members stand in their group's own space, and within it if it has room. A group that is lacking, too, covers them;
/// the inner ones come first.
void Layout::placeMembers(Size whole) {
  // Going backwards reaches inner groups first only if an outer group is declared before the
  // groups inside it.
  for (auto group = declared.rbegin(); group != declared.rend(); ++group) {
    std::vector<SparePart> parts;
    std::vector<SparePlace*> members;
    for (const auto& part : declared) {
      // `room` holds nothing but lacking parts, so members that the file has are passed over.
      const auto place = part.group == group->name ? room.find(part.name) : room.end();
      if (place == room.end()) continue;
      parts.push_back({part.name, part.isPlace});
      members.push_back(&place->second);
    }
    if (members.empty()) continue;
    const auto own = node(group->name);
    if (own && hasRoomFor(members.size(), own->getContentSize(), whole)) {
      std::vector<Rect> others;
      for (const auto& [name, other] : nodes) {
        if (other != own) others.push_back(boxIn(*own, *other));
      }
      // Searches anew in the group's own space, around all other nodes of the file, and overwrites
      // the places found in the root's space.
      const auto inside = spareRoom(parts, own->getContentSize(), others);
      for (std::size_t i = 0; i < members.size(); ++i) *members[i] = inside[i];
    } else if (own) {
      // Too little room inside: the places stay where they are on the screen and are only
      // expressed in the group's space.
      const Transform way = nodeccb->toWorld().then(own->toWorld().inverse());
      for (SparePlace* member : members) member->at = way.apply(member->at);
    } else {
      // Corners at (30, 40) and (80, 40) give a group at (30, 40) with members at (0, 0) and (50,
      // 0). The group's own entry in `room` lets an outer group treat it as a member in a later
      // round.
      const Rect box = boxAround(members);
      for (SparePlace* member : members) member->at = member->at - box.origin;
      room[group->name] = {box.origin, box.size};
    }
  }
}

/// How far the lists above it have come down since then.
double Layout::grownOver(const SparePlace& place) const {
  const double top = place.at.y + place.size.height * (place.order > 0 ? 0.5 : 1);
  double way = 0;
  for (const auto& [list, bottom] : lists) {
    // Counts only lists whose former bottom was at or above the top of the place, and which still
    // exist.
    const auto there = top <= bottom ? list.lock() : nullptr;
    // A bottom that went from 300 to 240 gives 60, by which makeNode lowers the part. Starting
    // from 0 means that a list that shrank lifts nothing.
    if (there) way = std::max(way, bottom - boxIn(*nodeccb, *there).bottom());
  }
  return way;
}

void Layout::needButton(const std::string& callback) {
  const LayoutRequest::Part* missing = nullptr;
  for (const auto& part : declared) {
    if (part.callback != callback) continue;
    // One button with this callback is enough; if there is none, only the first one declared is
    // made.
    if (node(part.name)) return;
    if (!missing) missing = &part;
  }
  if (missing) need(missing->name);
}

Ref<Node> Layout::need(const std::string& name) {
  if (const auto own = node(name)) return own;
  // Nodes made here are kept apart from those of the file, and a second request gets the same one.
  // An undeclared name gives null.
  if (const auto known = made.find(name); known != made.end()) return known->second;
  const auto part = std::ranges::find(declared, name, &LayoutRequest::Part::name);
  if (part == declared.end()) return nullptr;
  return made[name] = makeNode(*part);
}

Ref<Node> Layout::makeNode(const LayoutRequest::Part& part) {
  // A part may be asked for before any file is read, and then needs a root to stand in.
  if (!nodeccb) nodeccb = make<Node>();
  // The mark is shared through layoutUses, so the message comes once for each part of a file and
  // not for each layout.
  if (isRead && !std::exchange(layoutUses()[file][part.name].isMade, true)) {
    MyPrint("the layout " + file + " has no " + part.name + ", so its screen makes it");
  }
  if (isRead && room.empty()) findRoom();
  const auto node = part.make();
  node->setName(part.name);
  const auto found = room.find(part.name);
  // Without a place of its own the part gets the whole layout, from the origin.
  SparePlace place = found == room.end() ? SparePlace{{}, nodeccb->getContentSize()} : found->second;
  // Members of a group are left out, since their places are in the group's space and the group
  // itself is lowered when it is made.
  if (part.group.empty()) place.at.y -= grownOver(place);
  if (!part.isPlace) {
    node->setAnchorPoint({0.5, 0.5});
    // The node is anchored at its middle, so a corner is turned into one: (10, 20) with a size of
    // 100 by 40 becomes (60, 40).
    if (place.order <= 0) place.at = place.at + Point{place.size.width, place.size.height} * 0.5;
  }
  node->setPosition(place.at);
  // Only plain labels are fitted to their text; other kinds take the size of the place like any
  // other node.
  if (const auto text = std::dynamic_pointer_cast<Label>(node); text && text->kind() == "Label") {
    keepWithin(text, place.size);
  } else if (const auto button = std::dynamic_pointer_cast<ControlButton>(node)) {
    button->setContentSize({std::min(200.0, place.size.width), place.size.height});
    showPurpose(button, purposeOf(part));
  } else {
    node->setContentSize(place.size);
  }
  if (const auto control = std::dynamic_pointer_cast<Control>(node); control && !part.callback.empty()) {
    // The control may outlive the layout, so it holds only a weak link. Its press takes the same
    // way through callFunction as one from the file.
    control->addHandler(static_cast<int>(ControlEvent::TouchUpInside),
                        [owner = whileThere(), name = part.callback](Node& sender, ControlEvent event) {
                          if (const auto there = owner.lock()) there->callFunction(name, sender, event);
                        });
  }
  // May make the group first, and its outer groups in turn. Each group must therefore be declared,
  // as need gives null for an unknown name, and groups mustn't contain each other.
  Node& parent = part.group.empty() ? *nodeccb : *need(part.group);
  return parent.add(node, place.order);
}

bool Layout::hasFunction(const std::string& name) const {
  // Every declared callback is answered; without a handler of the owner only the layout's own actions run.
  return handlers.contains(name) || actions.contains(name) ||
         std::any_of(declared.begin(), declared.end(), [&](const auto& part) { return part.callback == name; });
}

void Layout::callFunction(const std::string& name, Node& sender, ControlEvent event) {
  if (const auto own = actions.find(name); own != actions.end()) {
    // Runs a copy, so an action can add another for the same callback; that one runs from the next
    // press on.
    for (const auto& action : std::vector(own->second)) action();
  }
  const auto found = handlers.find(name);
  if (found == handlers.end()) return;
  // Copied so that the handler can be replaced by `on` while it runs.
  const auto handler = found->second;
  handler(sender, event);
}

void Layout::play(std::string_view animation) const {
  if (animations) animations->runAnimationsForSequenceNamed(animation);
}

void Layout::setAnimations(const Ref<AnimationManager>& manager) { animations = manager; }

}  // namespace kingdom
