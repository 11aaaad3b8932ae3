/*
 * Draws one prize as a square of ground, frame and picture, with its count at the lower right. The
 * reward's usual face supplies the frame, while currencies and resources get pictures chosen here.
 * Goods also answer a tap by showing their description in the shared bubble.
 */
#include "game/MilitaryRank/ArmedPrizeNode.h"

#include "engine/Label.h"
#include "game/utility/gameConst.h"
#include "host/Host.h"
#include "screen/TapTracker.h"
#include "screen/gameNodes.h"
#include "screen/resources.h"

namespace kingdom {

namespace {

/// Some prizes have a picture of their own here.
Picture pictureOf(const Reward& prize, const Picture& usual) {
  switch (prize.type) {
    case R_GOLD: return {"ui_gold.png"};
    case R_EXP: return {"icon_exp.png"};
    case R_POWER: return {"icon_combat.png"};
    case R_CRYSTAL: return {"shuijing.png"};
    case R_WOOD:
    case R_STONE:
    case R_IRON:
    case R_FOOD:
    case R_SILVER:
    case R_YINBI:
    case R_SANDSTONE:
    case R_CARBITE:
    case R_MARBLE:
    case R_GRANITE:
    case R_LIMESTONE: return {resourceIcon(prize.type)};
    default: return usual;
  }
}

}  // namespace

ArmedPrizeNode::ArmedPrizeNode(const Reward& prize, const Ref<PrizeTips>& tips, bool hasStrip) {
  setContentSize({side, side});
  const auto icon = add(make<Node>());
  icon->setPosition(side / 2, side / 2);
  // With a strip, frame and picture shrink from 110 to 85 to make room for it, while the ground
  // keeps its full size.
  const double room = hasStrip ? side - 25 : side;
  const RewardFace face = faceOf(prize);
  showIcon(*icon, {{"icon_kuang.png", side}, {face.frame, room}, {pictureOf(prize, face.picture), room}});
  if (prize.amount) showCount(*prize.amount, hasStrip);
  // The bubble is looked up by item id, so only goods get an area to tap.
  if (prize.type != R_GOODS) return;
  const auto area = add(make<Node>());
  area->setContentSize({side, side});
  // Held weakly, so the cell does not keep the bubble alive, and a tap after it has gone does
  // nothing.
  add(make<TapTracker>())->addArea(area, [this, tips = WeakRef<PrizeTips>(tips), id = prize.id] {
    const Point corner = convertToWorldSpace({});
    // Place and width are worked out at the tap, as the cell may have been scrolled since. Taking
    // the difference of two corners includes any scale: at half size the width is 55.
    if (const auto bubbles = tips.lock()) bubbles->show(id, corner, convertToWorldSpace({side, 0}).x - corner.x);
  });
}

void ArmedPrizeNode::showCount(std::int64_t count, bool hasStrip) {
  const auto strip = hasStrip ? createFrame("frame_03.png") : nullptr;
  // If the frame could not be made, the count is still drawn, in the same small size. The strip
  // goes in before the label so that it lies behind it.
  if (strip) {
    strip->setAnchorPoint({0.5, 0});
    strip->setContentSize({side - 15, strip->getContentSize().height});
    strip->setPosition(side / 2, 0);
    addChild(strip);
  }
  const auto label = add(make<Label>(std::to_string(count), hasStrip ? 20 : 35));
  label->setAnchorPoint({1, 0});
  // Anchored at its right edge, the number grows to the left: it ends at 105, or at 100 on a
  // strip.
  label->setPosition(side - (hasStrip ? 10 : 5), 5);
}

}  // namespace kingdom
