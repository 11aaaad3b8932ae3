/*
 * Stacks the items of a chosen group as lines from top to bottom and lays a glow around them.
 * getCellHeight gives the height without building anything, and the constructor uses the same sum,
 * so a caller's row and the frame agree.
 */
#include "game/LiBao/LibaoGroupShowView.h"

#include "CommonLib/externPlus.h"
#include "screen/gameNodes.h"

namespace kingdom {

namespace {
constexpr double margin = 8;
}

LibaoGroupShowView::LibaoGroupShowView(const ItemData& group, double pitch, ShowType showType, double width) {
  const double height = getCellHeight(group, pitch);
  // Three items at a pitch of 100 make a height of 316. The lines then stand at 208, 108 and 8,
  // which leaves the margin of 8 at both ends.
  double y = height - margin;
  for (const auto& item : group.groupItemList) {
    y -= pitch;
    const auto line = add(make<LuaGoldExchangeCommonCell>(showType));
    const double lineWidth = line->getContentSize().width;
    // The first line settles a width that was not given; it is used only for the glow.
    if (width <= 0) width = lineWidth;
    line->setPosition(-lineWidth / 2, y);
    line->refresh(item);
    line->addGroupIconParticle();
  }
  const auto glow = makeGlow({width, height}, {54, 235, 255});
  if (!glow) return;
  glow->setAnchorPoint({0.5, 0});
  add(glow);
}

double LibaoGroupShowView::getCellHeight(const ItemData& group, double pitch) {
  return static_cast<double>(group.groupItemList.size()) * pitch + 2 * margin;
}

Ref<ControlButton> LibaoGroupShowView::createGetMoreGroupBtn(GroupButton purpose) {
  constexpr const char* blue = "btn_dark_blue.png";
  constexpr const char* gray = "btn_dark_blue_grey.png";
  const bool isMore = purpose == GroupButton::More;
  const auto button = make<ControlButton>();
  button->setContentSize({300, 62});
  button->setTitleFontSize(24);
  const auto draw = [&](ControlState state, const char* name) {
    button->setBackgroundForState(createFrame(name), state);
  };
  // The two purposes swap the colours for normal and pressed.
  draw(ControlState::Normal, isMore ? blue : gray);
  draw(ControlState::Highlighted, isMore ? gray : blue);
  draw(ControlState::Disabled, blue);
  return button;
}

}  // namespace kingdom
