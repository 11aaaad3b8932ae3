/*
 * Lays out and draws the lines that tell what a pack holds. linesOf() makes one line for each item
 * and leaves optionsOf empty, so a line leading to the options has to be added by its caller.
 * sizeOf() and refresh() test optionsOf first, then the group type, and must keep the same order,
 * or a cell's size would not fit what is drawn in it.
 */
#include "game/LiBao/packLines.h"

#include "CommonLib/externPlus.h"
#include "game/LiBao/LibaoGroupShowView.h"
#include "game/LiBao/openPack.h"
#include "screen/gameNodes.h"

namespace kingdom {

namespace {

/// On cards lines are as wide as the card, in the window with a pack's details they are higher.
Size lineSize(LuaGoldExchangeCommonCell::ShowType place) {
  return place == LuaGoldExchangeCommonCell::Card ? Size{640, 70} : Size{520, 80};
}

constexpr double optionsHeight = 80;

void press(const Ref<ControlButton>& button, std::function<void()> pressed) {
  button->addHandler(ControlEvent::TouchUpInside, [pressed = std::move(pressed)](Node&, ControlEvent) { pressed(); });
}

}  // namespace

std::vector<PackLine> linesOf(const Pack& pack, LuaGoldExchangeCommonCell::ShowType place) {
  std::vector<PackLine> lines;
  // Bound by reference so that the items can be moved out of the returned list, which lives until
  // the loop ends.
  for (auto& item : LibaoCommonFunc::getGoldItemList(pack, true)) lines.push_back({place, std::move(item)});
  return lines;
}

Size PackLineCell::sizeOf(const PackLine& line) {
  const Size size = lineSize(line.place);
  if (!line.optionsOf.empty()) return {size.width, optionsHeight};
  if (line.item.type != ItemData::Group) return size;
  // The extra 10 makes room for the offset of 5 at which refresh() places the group.
  return {size.width, LibaoGroupShowView::getCellHeight(line.item, size.height) + 10};
}

void PackLineCell::refresh(const PackLine& line) {
  // A cell can be refreshed with a line of another kind, so what it showed before has to go first.
  removeAllChildren();
  const Size size = sizeOf(line);
  setContentSize(size);
  const Point middle{size.width / 2, size.height / 2};
  if (!line.optionsOf.empty()) {
    add(createOptionsButton(line.optionsOf))->setPosition(middle);
    const auto help =
        add(createPictureButton("btn_Lord_information.png", {70, 70}, [] { LuaController::showFAQ("45257"); }));
    help->setScale(0.75);
    help->setPosition(size.width - 40, middle.y);
  } else if (line.item.type == ItemData::Group) {
    // On a card of 640 this leaves 60 of the width free.
    const double width = line.place == LuaGoldExchangeCommonCell::Card ? 580 : 0;
    add(make<LibaoGroupShowView>(line.item, lineSize(line.place).height, line.place, width))->setPosition(middle.x, 5);
  } else {
    const auto item = add(make<LuaGoldExchangeCommonCell>(line.place));
    item->setAnchorPoint({0.5, 0.5});
    item->setPosition(middle);
    item->refresh(line.item);
  }
}

Ref<ControlButton> createOptionsButton(const std::string& packId) {
  const auto button = LibaoGroupShowView::createGetMoreGroupBtn(LibaoGroupShowView::GroupButton::More);
  button->setAnchorPoint({0.5, 0.5});
  CCCommonUtilsForLua::setButtonTitle(button, getLang("9450001"));
  // The id is copied into the handler, because the button outlives the reference passed in.
  press(button, [packId] { openPackOptions(packId); });
  return button;
}

Ref<ControlButton> createPictureButton(const std::string& picture, Size size, std::function<void()> pressed) {
  const auto button = make<ControlButton>();
  button->setContentSize(size);
  button->setAnchorPoint({0.5, 0.5});
  button->setBackgroundForState(createFrame(picture), ControlState::Normal);
  press(button, std::move(pressed));
  return button;
}

}  // namespace kingdom
