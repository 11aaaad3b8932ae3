/*
 * Shows rewards as small icons or as rows with a name, both filled through one shared layout. Only
 * a row with an item listens to touches: it opens a bubble about the item, and the next touch
 * removes it.
 */
#include "game/chapter/ChapterRewardCell.h"

#include "Editor/CustomUtility.h"
#include "screen/items.h"

namespace kingdom {

void ChapterRewardLayout::show(const Reward& reward, const RewardFace& face) const {
  showIcon(*m_picNode, {{face.picture}});
  m_numLabel->setString(reward.amount ? std::to_string(*reward.amount) : "");
  // Only items bring a frame of their own; other rewards get the one of quality 0.
  changePicture(*m_colourSprite, reward.isItem() ? face.frame.name : qualityFrame(0));
}

ChapterRewardCell::ChapterRewardCell(const Reward& reward) {
  CustomUtility::LoadUi(ui, *this);
  ui.show(reward, faceOf(reward));
}

// An empty itemId means that there is nothing to tell, and the row then takes no touches.
ChapterRewardCellV2::ChapterRewardCellV2(const Reward& reward) : itemId(reward.isItem() ? reward.id : "") {
  CustomUtility::LoadUi(ui, *this);
  const RewardFace face = faceOf(reward);
  ui.show(reward, face);
  ui.m_picNode->setScale(0.65);
  ui.m_nameLabel->setString(face.name);
  setTouchEnabled(!itemId.empty());
  // Lets touches pass on, so that a list around the rows can still be dragged.
  setSwallowsTouches(false);
}

bool ChapterRewardCellV2::onTouchBegan(Point point) {
  // Done before the hit test, so a touch beside the icon closes the bubble as well.
  if (const auto shown = std::exchange(bubble, nullptr)) shown->removeFromParent();
  return ui.m_colourSprite->containsWorldPoint(point);
}

void ChapterRewardCellV2::onTouchEnded(Point) {
  bubble = createItemBubble(itemId);
  if (!bubble) return;
  const Rect icon = ui.m_colourSprite->getBoundingBox();
  // Half the bubble's width is added to the icon's right edge: an icon from 10 to 90 puts a bubble
  // 200 wide at 190.
  bubble->setPosition(icon.left() + icon.size.width + bubble->getContentSize().width / 2, icon.center().y);
  ui.m_colourSprite->getParent()->addChild(bubble, 1);
}

void showChapterRewards(Node& place, const Value& rewards, double scale) {
  place.removeAllChildren();
  // The step is a quarter of the width however few rewards there are: in a place 400 wide they
  // stand at 0, 100, 200 and 300.
  const double quarter = place.getContentSize().width / mostChapterRewards;
  const Value::List all = rewards.items();
  for (std::size_t i = 0; i < std::min(all.size(), mostChapterRewards); ++i) {
    const auto icon = place.add(make<ChapterRewardCell>(readReward(all[i])));
    icon->setScale(scale);
    icon->setPositionX(quarter * static_cast<double>(i));
  }
}

}  // namespace kingdom
