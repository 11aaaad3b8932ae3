/*
 * Builds a column of boxes, one for each content of a pack, and keeps one of them lit as the
 * choice. A derived window calls `loadOptions`, which makes the boxes and takes the former choice
 * again. The button of a box and a tap on it run the same function, which ends in `choose`. The
 * cost button leads to `confirm` of the derived window, which can store the choice with
 * `rememberChoice`.
 */
#include "game/LiBao/OptionWindow.h"

#include "CommonLib/externPlus.h"
#include "game/LiBao/LibaoGroupShowView.h"
#include "screen/ScrollColumn.h"
#include "screen/gameNodes.h"
#include "screen/placing.h"

namespace kingdom {

namespace {

void addGround(Node& node) { fill(node, createFrame("bg_grey.png"), -1); }

}  // namespace

/// One option of a pack: its items, and below the top edge the button that takes it.
class OptionBox : public Node {
 public:
  // Lines are stacked from the bottom up, so the items are walked backwards to have the first on
  // top. Two lines of 50 stand at 6 and 56 and end at 106; the box is then 186 high with its
  // button at 141.
  OptionBox(int number, const std::vector<ItemData>& items, double width, std::function<void()> chosen)
      : button(LibaoGroupShowView::createGetMoreGroupBtn(LibaoGroupShowView::GroupButton::Choose)) {
    constexpr double margin = 6;
    double top = margin;
    for (auto item = items.rbegin(); item != items.rend(); ++item) {
      const auto line = add(make<LuaGoldExchangeCommonCell>(LuaGoldExchangeCommonCell::Details));
      const Size size = line->getContentSize();
      line->setPosition((width - size.width) / 2, top);
      line->refresh(*item);
      top += size.height;
    }
    setContentSize({width, top + 80});
    setAnchorPoint({0.5, 0});
    addGround(*this);
    button->setAnchorPoint({0.5, 0.5});
    button->setPosition(width / 2, top + 35);
    CCCommonUtilsForLua::setButtonTitle(button, getLang("9450000", "#" + std::to_string(number)));
    button->addHandler(ControlEvent::TouchUpInside, [chosen = std::move(chosen)](Node&, ControlEvent) { chosen(); });
    button->setEnabled(false);
    add(button);
    light = fill(*this, makeGlow(getContentSize(), {54, 235, 255}));
    if (light) light->setVisible(false);
  }

  void setChosen(bool isChosen) {
    if (light) light->setVisible(isChosen);
    button->setEnabled(!isChosen);
  }

 private:
  Ref<ControlButton> button;
  Ref<Node> light;
};

// Without a pack the former choice is 0, which stands for none, as options count from 1.
OptionWindow::OptionWindow(const Value& arguments)
    : PackWindow(arguments), former(pack ? LibaoCommonFunc::getGroupIndexById(pack->id) : 0) {}

// Defined here because the header only declares OptionBox, and destroying the boxes needs the
// complete type.
OptionWindow::~OptionWindow() = default;

void OptionWindow::loadOptions(const std::string& title, const std::string& hint,
                               const std::vector<std::vector<ItemData>>& options) {
  loadPack(ui);
  ui.m_titleLabel->setString(title);
  ui.m_costBtn.on([this] { confirm(); });
  const double width = ui.m_infoList->getContentSize().width;
  const auto column = ui.m_infoList->add(make<ScrollColumn>(ui.m_infoList->getContentSize()));
  column->setBounceable(true);
  addGround(*column->write(hint, {.fontSize = 20, .width = width - 20}));
  const auto taps = add(make<TapTracker>(TapLimit{.distance = std::sqrt(200.0), .wholeWay = true}));
  for (const auto& items : options) {
    // Taken before the box is added, so the first one gets 1. The function keeps its own copy of
    // the number.
    const int number = static_cast<int>(boxes.size()) + 1;
    const auto take = [this, number] { choose(number); };
    column->skip(10);
    boxes.push_back(column->hang(make<OptionBox>(number, items, width, take)));
    taps->addArea(boxes.back(), take, column);
  }
  // A former choice of 0, or of 3 when two options are left, chooses nothing. `showButton` is
  // therefore called once more, so that the button is set in that case, too.
  choose(former);
  showButton();
}

// `former` stays as it was when the window was made, so calling this again with the same new
// choice stores it again. The pack must be there when the choice differs.
bool OptionWindow::rememberChoice() const {
  if (chosen == former) return false;
  LibaoCommonFunc::setGroupIndexById(pack->id, chosen);
  return true;
}

/// Null when the pack has fewer options than it had when the player chose one.
Ref<OptionBox> OptionWindow::box(int number) const {
  // For 0 the subtraction wraps round to the highest index, which fails the check below and gives
  // null, like a number that is too high.
  const auto index = static_cast<std::size_t>(number) - 1;
  return index < boxes.size() ? boxes[index] : nullptr;
}

// At the first choice `chosen` is 0 and there is no box to put out. `chosen` changes before
// `showButton`, which reads it.
void OptionWindow::choose(int number) {
  if (number == chosen || !box(number)) return;
  if (const auto left = box(chosen)) left->setChosen(false);
  chosen = number;
  box(chosen)->setChosen(true);
  showButton();
}

}  // namespace kingdom
