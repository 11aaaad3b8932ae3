/*
 * Plays the screen in front as a finger would: it finds a node by its name or the text it shows,
 * works out a point in it and sends touches there through the engine. Searches begin at front(),
 * so what lies outside the popup in front isn't found. Each gesture starts with press(), which
 * tells whether something took the finger, and ends the touch itself.
 */
#include "Player.h"

#include "CommonLib/PopupBaseView.h"
#include "SceneText.h"
#include "engine/Control.h"
#include "engine/Label.h"
#include "engine/touched.h"

namespace kingdom {

namespace {

// Goes from a node to its children in their order and leaves out all that is below an invisible
// node. The order matters: front() and buttonOf() keep the last node that fits, linkIn()'s caller
// and type() the first.
void visit(const Ref<Node>& node, const std::function<void(const Ref<Node>&)>& look) {
  if (!node->isVisible()) return;
  look(node);
  for (const auto& child : node->getChildren()) visit(child, look);
}

Point middleOf(const Node& node) {
  const Size size = node.getContentSize();
  return node.convertToWorldSpace({size.width / 2, size.height / 2});
}

bool holds(const Node& node, Point world) {
  const Point inside = node.convertToNodeSpace(world);
  const Size size = node.getContentSize();
  return inside.x >= 0 && inside.y >= 0 && inside.x <= size.width && inside.y <= size.height;
}

/// "m_buyBtn" and "btn_buy" without what differs from layout to layout.
std::string plainName(const Node& node) {
  std::string_view name = node.getName();
  if (name.starts_with("m_")) name.remove_prefix(2);
  std::string plain;
  for (const char letter : name) {
    if (letter != '_') plain += static_cast<char>(std::tolower(static_cast<unsigned char>(letter)));
  }
  return plain;
}

/// The button beside a text that is named after it; the only one there, when the text is named after buttons as such.
Ref<Control> buttonBeside(const Node& text) {
  // The text buybtntext contains the plain name buybtn and so belongs to that button. Buttons with
  // a title are passed over. If no name fits, a single untitled button is taken; with two or more
  // the choice stays open and the result is null.
  const std::string name = plainName(text);
  if (!text.getParent() || name.find("btn") == std::string::npos) return nullptr;
  std::vector<Ref<Control>> untitled;
  for (const auto& node : text.getParent()->getChildren()) {
    const auto button = std::dynamic_pointer_cast<ControlButton>(node);
    if (!button || !button->isVisible() || !button->getTitle().empty()) continue;
    if (name.find(plainName(*button)) != std::string::npos) return button;
    untitled.push_back(button);
  }
  return untitled.size() == 1 ? untitled.front() : nullptr;
}

/// Where a link of one word stands in a text.
std::optional<Point> linkIn(const Node& node, std::string_view word) {
  const auto* text = dynamic_cast<const RichText*>(&node);
  if (!text) return {};
  for (const auto& run : text->getRuns()) {
    if (run.isLink && run.text == word) return node.convertToWorldSpace(run.place.center());
  }
  return {};
}

/// Puts a finger on a point; false when nothing there takes it.
bool press(Engine& engine, Point point) {
  if (!Rect{{}, engine.getScreenSize()}.contains(point)) {
    throw Error(std::to_string(std::lround(point.x)) + ", " + std::to_string(std::lround(point.y)) +
                " lies outside the screen");
  }
  engine.touch(TouchPhase::Began, point);
  // A node of the kind Ground doesn't count as taking the touch. The finger is still down here, so
  // the caller has to end or cancel it.
  return std::ranges::any_of(touchedNodes(), [](const auto& node) { return node->kind() != "Ground"; });
}

bool isWithin(const Ref<Node>& node, const Ref<Node>& outer) {
  const auto lineage = node->lineage();
  return std::ranges::find(lineage, outer) != lineage.end();
}

/// Whether another button has taken the finger that was meant for this node.
bool isCovered(const Ref<Node>& node) {
  return std::ranges::any_of(touchedNodes(), [&](const auto& taker) {
    return dynamic_cast<const Control*>(taker.get()) && !isWithin(taker, node) && !isWithin(node, taker);
  });
}

}  // namespace

Ref<Node> Player::front() const {
  Ref<Node> last = refTo(engine.scene());
  visit(last, [&](const Ref<Node>& node) {
    if (dynamic_cast<const PopupBaseView*>(node.get())) last = node;
  });
  return last;
}

std::vector<Ref<Node>> Player::findAll(std::string_view name) const {
  std::vector<Ref<Node>> found;
  visit(front(), [&](const Ref<Node>& node) {
    if (node->getName() == name || textOf(*node) == name) found.push_back(node);
  });
  // The whole name is tried first, so a text with # in it is found as it is. Otherwise buy#2 is
  // cut into buy and 2, and all[1] is returned; 0 or a number beyond the matches gives nothing.
  if (!found.empty()) return found;
  const auto mark = name.rfind('#');
  const auto number = mark == std::string_view::npos ? 0 : Value(name.substr(mark + 1)).integer();
  if (number < 1) return {};
  const auto all = findAll(name.substr(0, mark));
  if (std::cmp_greater(number, all.size())) return {};
  return {all[static_cast<std::size_t>(number - 1)]};
}

Ref<Node> Player::find(std::string_view name) const {
  const auto found = findAll(name);
  if (found.empty()) throw Error("nothing here is called \"" + std::string(name) + "\":\n" + sceneText(*front()));
  return found.front();
}

bool Player::sees(std::string_view name) const { return !findAll(name).empty(); }

bool Player::isEnabled(std::string_view name) const {
  const auto button = buttonOf(toPress(name));
  if (!button) throw Error("\"" + std::string(name) + "\" is no button");
  return button->isEnabled();
}

// A text belongs to the control that its middle lies on; only when there is none do the names
// decide.
Ref<Control> Player::buttonOf(const Ref<Node>& node) const {
  if (const auto itself = std::dynamic_pointer_cast<Control>(node)) return itself;
  if (textOf(*node).empty()) return nullptr;
  const Point middle = middleOf(*node);
  Ref<Control> button;
  visit(front(), [&](const Ref<Node>& other) {
    const auto control = std::dynamic_pointer_cast<Control>(other);
    if (control && holds(*control, middle)) button = control;
  });
  return button ? button : buttonBeside(*node);
}

Ref<Node> Player::toPress(std::string_view name) const {
  const auto first = find(name);
  // A match by name is taken as it is. Among matches by text the first that has a button is
  // preferred, so a heading with the same words doesn't get the tap.
  if (first->getName() == name) return first;
  const auto all = findAll(name);
  const auto button = std::ranges::find_if(all, [&](const auto& node) { return buttonOf(node) != nullptr; });
  return button == all.end() ? first : *button;
}

std::string Player::text(std::string_view name) const { return textOf(*find(name)); }

bool Player::tap(std::string_view name) {
  std::optional<Point> link;
  visit(front(), [&](const Ref<Node>& node) {
    if (!link) link = linkIn(*node, name);
  });
  if (link) return tapAt(*link);
  const auto target = toPress(name);
  const auto button = buttonOf(target);
  // When the button lies beside its text, the text's middle would miss it, so the button's own
  // middle is pressed.
  const Point point = middleOf(button && !holds(*button, middleOf(*target)) ? *button : *target);
  const bool isOff = button && !(button->isEnabled() && button->isTouchEnabled());
  const bool claimed = press(engine, point);
  // A button that is switched off isn't held to this, since the finger may go to something else
  // there. Cancelling before the error keeps the touch from staying open.
  if (!isOff && isCovered(button ? button : target)) {
    engine.touch(TouchPhase::Cancelled, point);
    throw Error("\"" + std::string(name) + "\" lies behind something");
  }
  pressing();
  engine.touch(TouchPhase::Ended, point);
  return claimed;
}

bool Player::tapAt(Point point) {
  const bool claimed = press(engine, point);
  engine.touch(TouchPhase::Ended, point);
  return claimed;
}

bool Player::hold(std::string_view name, double seconds) {
  const Point point = middleOf(*find(name));
  const bool claimed = press(engine, point);
  engine.run(seconds);
  engine.touch(TouchPhase::Ended, point);
  return claimed;
}

bool Player::drag(std::string_view name, Point way) {
  const Point start = middleOf(*find(name));
  const bool claimed = press(engine, start);
  // Moves in quarters: a way of 100 passes 25, 50 and 75 before it reaches 100.
  for (int step = 1; step <= 4; ++step) engine.touch(TouchPhase::Moved, start + way * (step / 4.0));
  engine.touch(TouchPhase::Ended, start + way);
  return claimed;
}

void Player::type(std::string_view name, std::string text) {
  Ref<EditBox> field;
  // The name may belong to a node around the field; the first field found in it is used.
  visit(find(name), [&](const Ref<Node>& node) {
    if (!field) field = std::dynamic_pointer_cast<EditBox>(node);
  });
  if (!field) throw Error("\"" + std::string(name) + "\" is no field to type into");
  field->type(std::move(text));
}

}  // namespace kingdom
