/*
 * Fills a scroll list with boxes, each a heading bar above its reward lines on a shared
 * background. A box works out its height from the number of its rewards, and the list adds up the
 * heights of the boxes to get its own. Positions grow upwards, so boxes are placed from the last
 * to the first and the first one ends on top.
 */
#include "game/LiBao/prizeBoxes.h"

#include "CommonLib/externPlus.h"
#include "game/LiBao/LibaoCommonFunc.h"
#include "screen/gameNodes.h"

namespace kingdom {

namespace {

constexpr double boxWidth = 600;
constexpr double betweenBoxes = 8;
constexpr Color ink{120, 97, 67};

void addPicture(Node& place, const char* name, Size size, Point middle) {
  const auto picture = createFrame(name);
  if (!picture) return;
  picture->setContentSize(size);
  picture->setAnchorPoint({0.5, 0.5});
  picture->setPosition(middle);
  place.addChild(picture);
}

/// A line with icon, name and count.
Ref<Node> makeRewardLine(const Reward& reward) {
  // A line is scaled by 1.2 in its box, so 475 becomes 570 wide and fits the 600 of the box.
  constexpr double width = 475;
  constexpr double iconSide = 80;
  const auto line = make<Node>();
  LibaoCommonFunc::createItemInfoNode(*line, LibaoCommonFunc::setRewardToItemData(reward), width, iconSide, true);
  for (const auto& part : line->getChildren()) {
    if (const auto text = std::dynamic_pointer_cast<Label>(part)) text->setColor(ink);
  }
  return line;
}

void addHeading(Node& box, const std::string& text, double middle) {
  addPicture(box, "jlzy_xx_bg_1.png", {598, 36}, {boxWidth / 2, middle});
  if (const auto bullet = CCLoadSprite::createSprite("jlzy_xx_dian.png")) box.add(bullet)->setPosition(10, middle);
  const auto label = box.add(make<Label>(text, 20));
  label->setColor({203, 139, 116});
  label->setAnchorPoint({0, 0.5});
  label->setPosition(30, middle);
}

Ref<Node> makeBox(const PrizeBox& prize) {
  constexpr double scale = 1.2;
  constexpr double lineHeight = 90 * scale;
  // Two rewards give 216, so the box is 272 tall with its heading at 249. The lines then stand at
  // 128 and 20.
  const double rewardsHeight = lineHeight * static_cast<double>(prize.reward.size());
  const Size size{boxWidth, rewardsHeight + 56};
  const auto box = make<Node>();
  box->setContentSize(size);
  addPicture(*box, "jlzy_xx_bg.png", size, {size.width / 2, size.height / 2});
  addHeading(*box, prize.heading, rewardsHeight + 33);
  double y = 20 + rewardsHeight;
  for (const auto& reward : prize.reward) {
    const auto line = box->add(makeRewardLine(reward));
    line->setScale(scale);
    line->setPosition(15, y -= lineHeight);
  }
  return box;
}

}  // namespace

void showPrizeBoxes(ScrollView& list, const std::vector<PrizeBox>& boxes) {
  Node& column = *list.getContainer();
  column.removeAllChildren();
  double y = betweenBoxes;
  for (auto prize = boxes.rbegin(); prize != boxes.rend(); ++prize) {
    const auto box = column.add(makeBox(*prize));
    box->setPosition(23, y);
    y += box->getContentSize().height + betweenBoxes;
  }
  // Without boxes the height is 0, since y still holds the lower margin then.
  list.setScrollSize({598, boxes.empty() ? 0 : y + 2});
  list.setContentOffset(list.minContainerOffset());
}

}  // namespace kingdom
