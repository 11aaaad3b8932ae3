/*
 * Gives check boxes, tabs, radio buttons and combo boxes their behaviour, and answers questions
 * about the view on top. Widgets find their partners among the children of their own parent: pages
 * and lists by target name, competing buttons by check group. No state is kept here; the nodes'
 * own enabled, selected and visible flags hold it. The `HostFunction` rows at the end make the
 * functions callable by name, with thin wrappers that unpack the arguments.
 */
#include "CommonLib/global_func.h"

#include "CommonLib/hostEvents.h"
#include "host/Host.h"
#include "screen/PopupView.h"
#include "script/nodes.h"

namespace kingdom {

namespace {

// Whatever is not a Control counts as a layer. This keeps buttons that bear the target name from
// being taken for pages or lists.
bool isLayer(const Node& node) { return dynamic_cast<const Control*>(&node) == nullptr; }

// The widget itself is among them. A widget without a parent has none, so the functions built on
// this find nothing instead of failing.
std::vector<Ref<Node>> siblings(const Node& widget) {
  return widget.getParent() ? widget.getParent()->getChildren() : std::vector<Ref<Node>>();
}

/// The siblings that a widget controls. One without a target controls none, though other nodes may have no name either.
std::vector<Ref<Node>> targetsOf(const Control& widget) {
  std::vector<Ref<Node>> targets;
  if (widget.getTargetName().empty()) return targets;
  for (const auto& node : siblings(widget)) {
    if (node->getName() == widget.getTargetName()) targets.push_back(node);
  }
  return targets;
}

std::vector<Ref<Node>> layersOf(const Control& widget) {
  auto layers = targetsOf(widget);
  std::erase_if(layers, [](const Ref<Node>& node) { return !isLayer(*node); });
  return layers;
}

// The first matching layer in the order of the children, or null when there is none.
Ref<Node> listOf(const Control& widget) {
  const auto layers = layersOf(widget);
  return layers.empty() ? nullptr : layers.front();
}

/// The other buttons of the widget's group.
std::vector<Ref<Control>> rivals(const Control& widget) {
  std::vector<Ref<Control>> others;
  for (const auto& node : siblings(widget)) {
    const auto button = std::dynamic_pointer_cast<Control>(node);
    // The test for an empty group keeps buttons without one from forming a group together.
    if (button && button.get() != &widget && !button->getCheckGroup().empty() &&
        button->getCheckGroup() == widget.getCheckGroup()) {
      others.push_back(button);
    }
  }
  return others;
}

Value currentView() { return host("PopupViewController").call("getCurrentPopupView"); }

}  // namespace

void global_checkBoxPress(Control& widget) {
  const bool selected = !widget.isSelected();
  widget.setSelected(selected);
  widget.setHighlighted(selected);
}

// The chosen tab is the disabled one, so pressing it again does nothing. Its rivals become enabled
// and their targets are hidden.
void global_tabButtonPress(Control& widget) {
  if (!widget.isEnabled()) return;
  widget.setEnabled(false);
  for (const auto& rival : rivals(widget)) {
    rival->setEnabled(true);
    for (const auto& node : targetsOf(*rival)) node->setVisible(false);
  }
  // Last, for tabs that share a page.
  for (const auto& page : layersOf(widget)) page->setVisible(true);
}

// Like a tab without pages: the disabled button is the chosen one, and enabling the rivals
// releases the former choice.
void global_radioButtonPress(Control& widget) {
  if (!widget.isEnabled()) return;
  widget.setEnabled(false);
  for (const auto& rival : rivals(widget)) rival->setEnabled(true);
}

void global_comboboxPress(Control& widget) {
  const auto list = listOf(widget);
  if (!list) return;
  // Items may have been added since the last time, so the list is laid out before it is shown.
  // This runs on closing too.
  comboboxUpdate(widget);
  list->setVisible(!list->isVisible());
}

// The list becomes as wide as its widest item and as high as all items together. In both
// directions the first item ends up next to the box.
void comboboxUpdate(Control& widget) {
  const auto list = listOf(widget);
  if (!list) return;
  Size size;
  for (const auto& item : list->getChildren()) {
    size.width = std::max(size.width, item->getContentSize().width);
    size.height += item->getContentSize().height;
  }
  list->setContentSize(size);
  const Point at = widget.getPosition();
  // The list goes above when its lower edge would fall under 0 in the parent. With the box at 100
  // and three items of 40, 100 - 120 is -20, so it goes above; at 120 the result is 0 and it still
  // fits below.
  const bool above = at.y - size.height < 0;
  list->setPosition(at.x, above ? at.y + widget.getContentSize().height : at.y - size.height);
  // Items are placed by their lower edge. For three items of 40 they stand at 80, 40, 0 below the
  // box, and at 0, 40, 80 above it; hence the step comes before placing in one case and after it
  // in the other.
  double y = above ? 0 : size.height;
  for (const auto& item : list->getChildren()) {
    const double height = item->getContentSize().height;
    if (!above) y -= height;
    item->setPosition(0, y);
    if (above) y += height;
  }
}

// Adds the item to every layer with the target name, in the size of the box. It gets no place yet:
// that is left to `comboboxUpdate`, which counts on the anchor in the lower left corner.
void global_comboboxAddItem(Control& widget, const std::string& text) {
  for (const auto& list : layersOf(widget)) {
    const auto item = list->add(make<ControlButton>());
    item->setContentSize(widget.getContentSize());
    item->setAnchorPoint({0, 0});
    item->setTitle(text);
  }
}

Ref<Node> getGuideNodeByKey(const std::string& key) {
  const auto view = currentView().object<PopupBaseView>();
  // While the view is still moving the answer is null, the same as for no view, so a caller that
  // needs the node has to ask again.
  if (!view || !view->call("isAniComplete", Arguments()).flag()) return nullptr;
  if (auto* screen = dynamic_cast<PopupView*>(view.get())) return screen->getGuideNode(key);
  auto* downloaded = dynamic_cast<ScriptView*>(view.get());
  return downloaded ? downloaded->getGuideNode(key) : nullptr;
}

// Compares module paths, not class names. A key that is missing from the table gives false,
// whatever is on top.
bool isCurrentViewIsSpecified(const std::string& key) {
  static const std::map<std::string, std::string> paths{
      {"QuestMainView", "game.quest.QuestMainView"},
      {"ToolCreateView", "game.equipment.ToolCreateView"},
      {"BedgeComposeView", "game.CommonPopup.Knight.BedgeComposeView"},
  };
  const auto path = paths.find(key);
  const auto screen = currentView().object<PopupView>();
  return path != paths.end() && screen && screen->getModulePath() == path->second;
}

namespace {

// Makes a callable Value from a press function that is fixed at compile time. An argument that is
// no Control is ignored, so `press` can rely on its reference.
template <void (*press)(Control&)>
Value widgetCallback() {
  return [](const Value& widget) {
    if (const auto control = widget.object<Control>()) press(*control);
  };
}

const HostFunction checkBox{"global_checkBoxPress", widgetCallback<global_checkBoxPress>()};
const HostFunction tabButton{"global_tabButtonPress", widgetCallback<global_tabButtonPress>()};
const HostFunction radioButton{"global_radioButtonPress", widgetCallback<global_radioButtonPress>()};
const HostFunction combobox{"global_comboboxPress", widgetCallback<global_comboboxPress>()};
const HostFunction comboboxLayout{"comboboxUpdate", widgetCallback<comboboxUpdate>()};
// Has its own wrapper because it takes two arguments, the box and the item's text.
const HostFunction comboboxItem{"global_comboboxAddItem", [](const Arguments& given) {
                                  if (const auto box = given[0].object<Control>()) {
                                    global_comboboxAddItem(*box, given[1].text());
                                  }
                                }};
const HostFunction guideNode{"getGuideNodeByKey",
                             [](const Value& key) -> Value { return getGuideNodeByKey(key.text()); }};
const HostFunction currentScreen{"isCurrentViewIsSpecified",
                                 [](const Value& key) -> Value { return isCurrentViewIsSpecified(key.text()); }};

}  // namespace

}  // namespace kingdom
