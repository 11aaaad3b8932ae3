/*
 * Answers "createTotemBounder" by putting a node into the event's own data: a border around the
 * range and, behind it, a faint ground scaled to the same range. If the border cannot be added the
 * node stays empty, and without the ground's picture it has the border alone.
 */
#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"
#include "engine/Sprite.h"
#include "game/world/rangeBorder.h"

namespace kingdom {

namespace {

/// What a totem reaches, shown under it while the player looks for its place.
Ref<Node> createTotemRange(std::int64_t range) {
  const auto node = make<Node>();
  if (!addRangeBorder(*node, "allianceLine_blue.png", range)) return node;
  const auto ground = CCLoadSprite::createSprite("blue_block_spiculate.png");
  if (!ground) return node;
  const auto reach = static_cast<double>(range);
  ground->setOpacity(80);
  ground->setScale(reach);
  // Grows with the range, 50 for every 9: a range of 9 lifts the ground by 50, one of 18 by 100.
  ground->setPosition(0, 50.0 / 9 * reach);
  node->addChild(ground, -1);
  return node;
}

const HostEvent border{"createTotemBounder", [](Value& data, const std::string&) {
                         if (data.has("range")) data.set("rangeNode", createTotemRange(data["range"].integer()));
                       }};

}  // namespace

}  // namespace kingdom
