/*
 * Carries a picture of the material under the finger: start() hides the slot and puts the icon in
 * its place, moveTo() follows the finger, and end() shows the slot again. The held slot is also
 * what isOn() goes by, so a drag has to end before the next one starts.
 */
#include "game/equipment/WorkshopDrag.h"

#include "game/utility/numberTexts.h"
#include "host/Host.h"
#include "screen/icons.h"
#include "screen/items.h"
#include "screen/names.h"

namespace kingdom {

void WorkshopDrag::start(const Ref<Node>& from, const WorkshopMaterial& dragged, TipSide side) {
  constexpr double beside = 160;
  slot = from;
  material = dragged;
  slot->setVisible(false);
  showIcon(*icon, {{itemPicture(material.id), 160}});
  icon->setVisible(true);
  const Point at = slot->getParent()->convertToWorldSpace(slot->getPosition());
  moveTo(at);

  name->setString(nameById(material.id));
  time->setString(format_time(makingTime(material)));
  const bool isLeft = side == TipSide::Left;
  tipGround->setScaleX(isLeft ? -1 : 1);
  tip->setPosition(tip->getParent()->convertToNodeSpace(at) + Point{isLeft ? -beside : beside, 0});
  tip->setVisible(true);
}

// Fingers are given in world coordinates, a node's position in those of its parent.
void WorkshopDrag::moveTo(Point world) { icon->setPosition(icon->getParent()->convertToNodeSpace(world)); }

void WorkshopDrag::end() {
  if (slot) slot->setVisible(true);
  slot = nullptr;
  hide();
}

void WorkshopDrag::hide() {
  icon->setVisible(false);
  tip->setVisible(false);
}

}  // namespace kingdom
