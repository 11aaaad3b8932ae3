/*
 * Draws the moving parts of the badge panel: slots that show, blink and celebrate a badge, and a
 * frame that can be stretched. stretch() moves the anchors of the slots and then lays the lines
 * between them anew, as connect() works from their current places.
 */
#include "game/CommonPopup/Knight/BadgePanelUi.h"

#include <cmath>
#include <numbers>

#include "CommonLib/externPlus.h"
#include "engine/Action.h"
#include "screen/icons.h"
#include "screen/items.h"
#include "screen/placing.h"

namespace kingdom {

namespace {

void blink(Node& picture) { picture.runAction(repeatForever(sequence({fadeTo(0.5, 0), fadeTo(0.5, 180)}))); }

/// Lets a line run from one node to another.
void connect(Node& line, const Node& from, const Node& to) {
  // Both ends are converted to the space of the line's parent, in which its position is set.
  const Point start = placeIn(*line.getParent(), from);
  const Point way = placeIn(*line.getParent(), to) - start;
  const double width = line.getContentSize().width;
  if (width > 0) line.setScaleX(std::hypot(way.x, way.y) / width);
  line.setRotation(-std::atan2(way.y, way.x) * 180 / std::numbers::pi);
  line.setAnchorPoint({0, 0.5});
  line.setPosition(start);
}

}  // namespace

void BadgeSlot::clear() const {
  place->removeAllChildren();
  title->setString("");
}

void BadgeSlot::show(const Badge& badge, Look look) const {
  showIcon(*place, {{itemPicture(badge.id), 75, false}});
  title->setString(badge.label);
  if (look != Blinking) return;
  for (const auto& picture : place->getChildren()) blink(*picture);
}

void BadgeSlot::celebrate(const std::string& text) const {
  host("CCCommonUtilsForLua")
      .call("flyUiResText", text, anchor.get(), Value::list({0, 0}), Value{{"r", 235}, {"g", 146}, {"b", 0}}, 2, 23);
  for (const auto& picture : place->getChildren()) {
    // Ends the blinking, so that the badge is clearly seen while it swells. It starts again after
    // 0.6 seconds, if the place still exists.
    picture->stopAllActions();
    picture->setOpacity(225);
  }
  place->stopAllActions();
  place->runAction(sequence({scaleTo(0.3, 2), scaleTo(0.3, 1), callFunc([place = weakTo(*place)] {
                               if (const auto alive = place.lock())
                                 for (const auto& picture : alive->getChildren()) blink(*picture);
                             })}));
}

void BadgePanelUi::loaded() {
  m_tab1->setTitle(getLang("160303"));
  m_tab2->setTitle(getLang("160304"));
}

void BadgePanelUi::stretch(double by) const {
  // Works on the present positions, so calls add up. By 100, the middle sinks by 100, the pillars
  // grow by 100, and the side anchors sink by 50.
  m_midNode->setPositionY(m_midNode->getPositionY() - by);
  for (const auto& pillar : {m_lzhu.get(), m_rzhu.get()}) {
    const Size size = pillar->getContentSize();
    pillar->setContentSize({size.width, size.height + by});
  }
  for (const auto* slot : {&left, &right}) slot->anchor->setPositionY(slot->anchor->getPositionY() - by / 2);
  // Last, because the lines would otherwise end where the anchors stood before.
  connect(*m_lLine, *left.anchor, *whole.anchor);
  connect(*m_rLine, *right.anchor, *whole.anchor);
}

void BadgePanelUi::showDecoration(bool isShown) const {
  for (const auto& part : {m_cr1Spr.get(), m_cr2Spr.get(), m_cr3Spr.get(), m_cr4Spr.get()})
    part->setOpacity(isShown ? 225 : 0);
}

}  // namespace kingdom
