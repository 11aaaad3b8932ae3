#include "game/CommonPopup/StatusBar.h"

#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"

namespace kingdom {

StatusBar::StatusBar(Ref<Node> bar, Ref<Node> rightEnd, Ref<Label> text)
    : bar(std::move(bar)), rightEnd(std::move(rightEnd)), text(std::move(text)) {
  for (const char* sparks : {"Loading_1", "Loading_2", "Loading_3"}) CustomUtility::createParticle(*this, sparks);
}

void StatusBar::show(const TimeLeft& time) {
  getParent()->setVisible(static_cast<bool>(time));
  text->setString(getLang("105805", time.text()));
  bar->setScaleX(time.part());
  rightEnd->setVisible(time.part() > 0.99);
  setPosition(bar->getBoundingBox().right(), bar->getPositionY());
}

}  // namespace kingdom
