/*
 * Draws the time left as a scaled bar; show needs a parent, whose visibility it sets.
 */
#include "game/CommonPopup/StatusBar.h"

#include "CommonLib/externPlus.h"
#include "screen/particles.h"

namespace kingdom {

StatusBar::StatusBar(Ref<Node> bar, Ref<Node> rightEnd, Ref<Label> text)
    : bar(std::move(bar)), rightEnd(std::move(rightEnd)), text(std::move(text)) {
  addParticles(*this, "Loading_", 1, 3);
}

void StatusBar::show(const TimeLeft& time) {
  getParent()->setVisible(static_cast<bool>(time));
  text->setString(getLang("105805", time.text()));
  bar->setScaleX(time.part());
  rightEnd->setVisible(time.part() > 0.99);
  // The bar is scaled first, as its right edge gives the place of the sparks.
  setPosition(bar->getBoundingBox().right(), bar->getPositionY());
}

}  // namespace kingdom
