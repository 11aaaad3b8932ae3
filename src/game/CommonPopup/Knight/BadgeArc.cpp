/*
 * Lays out badges in an arc and animates them in and out. show() builds the nodes, fly() sends
 * copies from the slots to them and reveals them on landing, and fadeAway() blends them out. All
 * three keep areSeen up to date, by which show() tells whether it has to rebuild.
 */
#include "game/CommonPopup/Knight/BadgeArc.h"

#include <cmath>

#include "engine/Action.h"
#include "engine/easing.h"
#include "game/CommonPopup/Knight/BadgeSlots.h"
#include "game/CommonPopup/Knight/titleParts.h"
#include "screen/particles.h"
#include "screen/placing.h"

namespace kingdom {

namespace {

// Takes a maker and not an action, since an action can run on one node at a time.
void fade(const Node& badge, const std::function<Ref<Action>()>& action) {
  for (const auto& picture : badge.getChildren()) picture->runAction(action());
}

}  // namespace

void BadgeArc::show(const std::vector<std::string>& badgeIds, bool isWorn) {
  if (ids == badgeIds && areSeen == isWorn) return;
  removeAllChildren();
  badges.clear();
  ids = badgeIds;
  areSeen = isWorn;
  const double middle = (static_cast<double>(ids.size()) - 1) / 2;
  for (std::size_t i = 0; i < ids.size(); ++i) {
    const double beside = static_cast<double>(i) - middle;
    const auto badge = add(make<Node>());
    // Five badges stand at x -200 to 200 and y 60, 30, 0, 30, 60. With four, the middle is 1.5,
    // and rounding down gives 30, 0, 0, 30.
    badge->setPosition(100 * beside, 30 * std::floor(std::abs(beside)));
    showShiningBadge(*badge, ids[i]);
    badge->setVisible(isWorn);
    badges.push_back(badge);
  }
}

void BadgeArc::fadeAway() {
  areSeen = false;
  for (const auto& badge : badges) {
    fade(*badge, [] { return fadeOut(0.5); });
    addParticles(*badge, "DragLanCancel_", 0, 2);
  }
}

void BadgeArc::fly(Node& layer, const BadgeSlots& slots) {
  // Set before the flight ends, so that a show() of the same worn badges in the meantime returns
  // early and does not remove the nodes flown to.
  areSeen = true;
  layer.removeAllChildren();
  for (std::size_t i = 0; i < badges.size() && i < slots.count(); ++i) {
    const Point goal = placeIn(layer, *badges[i]);
    const auto flying = layer.add(make<Node>());
    flying->setPosition(placeIn(layer, *slots.getIcon(i)));
    showShiningBadge(*flying, ids[i]);
    addParticle(*flying, "DragLanAct_tails");
    const auto land = callFunc([badge = badges[i]] { addParticles(*badge, "DragLanAct_", 0, 2); });
    const auto appear = callFunc([badge = badges[i]] {
      badge->setVisible(true);
      fade(*badge, [] { return sequence({fadeTo(0, 0), fadeIn(0.4)}); });
    });
    const auto rise = spawn(
        {ease(scaleTo(0.5, 1.5), easeExponentialOut), ease(moveTo(0.5, goal + Point{0, 100}), easeExponentialOut)});
    // The real badge appears 1.5 seconds after the start, when its flying copy has faded, and the
    // copy removes itself last.
    flying->runAction(
        sequence({rise, delay(0.5), ease(moveTo(0.2, goal), easeBackIn), land, fadeOut(0.3), appear, removeSelf()}));
  }
}

}  // namespace kingdom
