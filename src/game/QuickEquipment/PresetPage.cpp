/*
 * Fits the layout of an editor page to the page's size and ties its unsaved changes to the save
 * button.
 */
#include "game/QuickEquipment/PresetPage.h"

#include "Editor/CustomUtility.h"
#include "game/hero/NewUI/NewHeroEquipPanel.h"
#include "screen/PopupView.h"

namespace kingdom {

bool PresetPage::Subject::isLord() const { return wearer == EquipChoice::lord; }

PresetPage::PresetPage(Subject edited) : subject(std::move(edited)) {}

void PresetPage::load(Layout& ui) {
  CustomUtility::LoadUi(ui, *this);
  ui.nodeccb->setPositionY(subject.size.height - ui.nodeccb->getContentSize().height);
  setContentSize(subject.size);
}

void PresetPage::reachDown(const Layout& ui, Node& area) const {
  const Rect box = area.getBoundingBox();
  // The foot of the page as the layout sees it: moved up by 148, the layout has it at -148. load()
  // must have placed the layout before.
  const double foot = -ui.nodeccb->getPositionY();
  area.setContentSize({box.size.width, box.top() - foot});
  area.setPositionY(foot + area.getAnchorPoint().y * area.getContentSize().height);
}

void PresetPage::setChanged(bool value) {
  isChanged = value;
  subject.save->setEnabled(value);
}

std::function<void()> PresetPage::whenRefused() {
  return whileAlive(*this, [this] {
    // A hidden page stays as it is, because setChanged() would also turn on the save button.
    if (isVisible()) setChanged(true);
  });
}

}  // namespace kingdom
