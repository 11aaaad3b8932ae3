/*
 * Turns a tree of nodes into indented lines of text, one for each visible node that has something
 * to tell. sceneText and placedText start the same recursive write at depth 0 and differ only in
 * whether positions are added. write asks textOf and stateOf about a node, then appends to one
 * string that is handed down the whole walk, so a parent stands before its children.
 */
#include "SceneText.h"

#include "engine/Control.h"
#include "engine/Engine.h"
#include "engine/Label.h"
#include "engine/Sprite.h"

namespace kingdom {

namespace {

/// What matters about a node beyond its text, or "" when nothing does.
std::string stateOf(const Node& node) {
  if (const auto* control = dynamic_cast<const Control*>(&node)) {
    // Being disabled comes before all else, so a disabled slider shows no value.
    if (!control->isEnabled()) return "(disabled)";
    if (const auto* slider = dynamic_cast<const Slider*>(&node)) return numberText(slider->getValue());
    return control->isSelected() ? "[selected]" : "[press]";
  }
  if (const auto* bar = dynamic_cast<const ProgressTimer*>(&node)) return numberText(bar->getPercentage()) + "%";
  if (const auto* sprite = dynamic_cast<const Sprite*>(&node)) return sprite->getFrameName();
  return {};
}

/// Without the folder of this run, which is another each time.
std::string_view nameOf(const Node& node) {
  const std::string& folder = engine().files.getWritablePath();
  std::string_view name = node.getName();
  if (!folder.empty() && name.starts_with(folder)) name.remove_prefix(folder.size());
  return name;
}

std::string placeOf(const Node& node) {
  const Point at = node.convertToWorldSpace({0, 0});
  return " at " + std::to_string(std::lround(at.x)) + ", " + std::to_string(std::lround(at.y));
}

void write(const Node& node, int depth, bool isPlaced, std::string& out) {
  // This ends the walk for the whole branch: children of a hidden node are not written even if
  // they are visible themselves.
  if (!node.isVisible()) return;
  const std::string text = textOf(node);
  const std::string state = stateOf(node);
  // A plain "Node" without text or state gets no line, even when it has a name. Other kinds need a
  // name or a wanted position.
  const bool matters =
      !text.empty() || !state.empty() || (node.kind() != "Node" && (isPlaced || !node.getName().empty()));
  if (matters) {
    out.append(static_cast<std::size_t>(depth) * 2, ' ').append(node.kind());
    if (!node.getName().empty()) out.append(" ").append(nameOf(node));
    if (!text.empty()) out += " \"" + text + "\"";
    if (!state.empty()) out += " " + state;
    if (isPlaced) out += placeOf(node);
    out += '\n';
  }
  // Children of a node without a line take over its depth, so nothing shows where it was left out:
  // at depth 1 they go to 2 below a written node and stay at 1 below an omitted one.
  for (const auto& child : node.getChildren()) write(*child, depth + (matters ? 1 : 0), isPlaced, out);
}

}  // namespace

std::string textOf(const Node& node) {
  if (const auto* label = dynamic_cast<const Label*>(&node)) return label->getString();
  if (const auto* rich = dynamic_cast<const RichText*>(&node)) return rich->getString();
  if (const auto* button = dynamic_cast<const ControlButton*>(&node)) return button->getTitle();
  if (const auto* field = dynamic_cast<const EditBox*>(&node)) return field->getText();
  return {};
}

std::string sceneText(const Node& top) {
  std::string out;
  write(top, 0, false, out);
  return out;
}

std::string placedText(const Node& top) {
  std::string out;
  write(top, 0, true, out);
  return out;
}

}  // namespace kingdom
