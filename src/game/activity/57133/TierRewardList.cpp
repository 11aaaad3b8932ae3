/*
 * Builds a column of reward rows under a line of headings. show empties the node, writes the
 * headings and has fill lay out one row per reward, then returns the depth for whoever places
 * something below. Counts stand in the last column unless an increase needs it; then they move two
 * columns to the left, with an arrow between.
 */
#include "game/activity/57133/TierRewardList.h"

#include "CommonLib/externPlus.h"
#include "engine/Sprite.h"
#include "game/utility/numberTexts.h"

namespace kingdom {

namespace {

constexpr Size rowSize{640, 80};
constexpr double headingHeight = 30;
constexpr double iconSide = 70;
// The middles of the columns, from the last one
constexpr double lastColumn = rowSize.width - 90;
// The columns have their middles at 550 for the last, 480 for the arrow and 410 for the count.
constexpr double arrowColumn = rowSize.width - 160;
constexpr double countColumn = rowSize.width - 230;

Ref<Label> write(Node& row, const std::string& text, double fontSize, Point at) {
  const auto label = row.add(make<Label>(text, fontSize));
  label->setAnchorPoint({0.5, 0.5});
  label->setPosition(at);
  return label;
}

void fill(Node& row, const TierReward& reward) {
  constexpr double middle = rowSize.height / 2;
  const auto icon = row.add(make<Node>());
  icon->setPosition(50, middle);
  const auto name = write(row, "", 22, {100, middle});
  name->setAnchorPoint({0, 0.5});
  name->setAlignment(Align::Left);
  // The name starts at 100 and may be 250 wide, so it ends at 350, before the count column.
  name->setDimensions({250, 0});
  const auto count = write(row, "", 22, {reward.increase ? countColumn : lastColumn, middle});
  LibaoCommonFunc::createItemInfoShow(reward.item, {.icon = *icon, .side = iconSide, .name = name, .count = count});
  if (!reward.increase) return;
  // Without the picture only the arrow is left out; the increase still appears.
  if (const auto arrow = CCLoadSprite::createSprite("VIP_lvjiantou.png")) {
    arrow->setRotation(90);
    arrow->setPosition(arrowColumn, middle);
    row.addChild(arrow);
  }
  write(row, "+" + CC_CMDITOA(*reward.increase), 22, {lastColumn, middle})->setColor({90, 237, 0});
}

}  // namespace

// hasNext places the headings, while each row goes by its own increase. In a tier with a
// successor, a reward that the next tier lacks therefore has its count in the last column.
double TierRewardList::show(const std::vector<TierReward>& rewards, bool hasNext) {
  removeAllChildren();
  write(*this, getLang("9450195"), 20, {hasNext ? countColumn : lastColumn, -headingHeight});
  if (hasNext) write(*this, getLang("9450196"), 20, {lastColumn, -headingHeight});
  double depth = headingHeight;
  for (const TierReward& reward : rewards) {
    // The depth grows first because a row is placed by its lower edge: two rewards stand at -110
    // and -190, and the result is 190. Without rewards it is 30, the headings alone.
    depth += rowSize.height;
    const auto row = add(make<Node>());
    row->setContentSize(rowSize);
    row->setPositionY(-depth);
    fill(*row, reward);
  }
  return depth;
}

}  // namespace kingdom
