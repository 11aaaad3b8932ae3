#include "Player.h"

#include "CommonLib/PopupBaseView.h"
#include "SceneText.h"
#include "engine/Control.h"
#include "engine/Label.h"

namespace kingdom {

namespace {

void visit(const Ref<Node>& node, const std::function<void(const Ref<Node>&)>& look) {
  if (!node->isVisible()) return;
  look(node);
  for (const auto& child : node->getChildren()) visit(child, look);
}

Point middleOf(const Node& node) {
  const Size size = node.getContentSize();
  return node.convertToWorldSpace({size.width / 2, size.height / 2});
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

}  // namespace

Ref<Node> Player::front() const {
  Ref<Node> last = refTo(engine.scene());
  visit(last, [&](const Ref<Node>& node) {
    if (dynamic_cast<const PopupBaseView*>(node.get())) last = node;
  });
  return last;
}

Ref<Node> Player::find(std::string_view name) const {
  int wanted = 1;
  std::string_view plain = name;
  if (const auto mark = name.rfind('#'); mark != std::string_view::npos && mark + 1 < name.size()) {
    wanted = static_cast<int>(Value(name.substr(mark + 1)).integer());
    plain = name.substr(0, mark);
  }
  Ref<Node> found;
  visit(front(), [&](const Ref<Node>& node) {
    if (!found && (node->getName() == plain || textOf(*node) == plain) && --wanted == 0) found = node;
  });
  if (!found) throw Error("nothing here is called \"" + std::string(name) + "\":\n" + sceneText(*front()));
  return found;
}

std::string Player::text(std::string_view name) const { return textOf(*find(name)); }

bool Player::tap(std::string_view name) {
  std::optional<Point> link;
  visit(front(), [&](const Ref<Node>& node) {
    if (!link) link = linkIn(*node, name);
  });
  return tapAt(link ? *link : middleOf(*find(name)));
}

bool Player::tapAt(Point point) {
  const bool claimed = engine.touch(TouchPhase::Began, point);
  engine.touch(TouchPhase::Ended, point);
  return claimed;
}

bool Player::hold(std::string_view name, double seconds) {
  const Point point = middleOf(*find(name));
  const bool claimed = engine.touch(TouchPhase::Began, point);
  engine.run(seconds);
  engine.touch(TouchPhase::Ended, point);
  return claimed;
}

bool Player::drag(std::string_view name, Point way) {
  const Point start = middleOf(*find(name));
  const bool claimed = engine.touch(TouchPhase::Began, start);
  for (int step = 1; step <= 4; ++step) engine.touch(TouchPhase::Moved, start + way * (step / 4.0));
  engine.touch(TouchPhase::Ended, start + way);
  return claimed;
}

void Player::type(std::string_view name, std::string text) {
  Ref<EditBox> field;
  visit(find(name), [&](const Ref<Node>& node) {
    if (!field) field = std::dynamic_pointer_cast<EditBox>(node);
  });
  if (!field) throw Error("\"" + std::string(name) + "\" is no field to type into");
  field->type(std::move(text));
}

}  // namespace kingdom
