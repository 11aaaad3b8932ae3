#include "game/Vazad6/Vazad6NewArmyCureCell.h"

#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/Vazad6/weakSoldiers.h"
#include "game/soldier/soldierIcon.h"

namespace kingdom {

Vazad6NewArmyCureCell::Vazad6NewArmyCureCell() {
  CustomUtility::LoadUi(ui, *this);
  ui.m_numText->setVisible(false);
  ui.m_fireSprite->setVisible(false);
  count.showOnTrack(ui.m_sliderContainer, 354);
  count.showInField(ui.m_editBoxNode, {.ground = "frame_3.png"})->setMaxLength(12);
  ui.m_addBtn.on([this] { count.step(1); });
  ui.m_subBtn.on([this] { count.step(-1); });
}

void Vazad6NewArmyCureCell::refresh(const std::string& armyId) {
  const WeakArmy weak = Vazad6Manager::getWeakArmy(armyId);
  const auto army = findArmy(armyId);
  ui.m_nameText->setString(army ? army->record.call("getName").text() : "");
  showSoldier(*ui.m_armyIconContainer, armyId, 100);
  showSoldierRank(*ui.m_levelNode, armyId);
  ui.m_numMaxText->setString("/" + std::to_string(weak.weakNum));
  // What the row shows of another army is no choice of the player's.
  count.changed = nullptr;
  count.setRange(0, weak.weakNum);
  count.setValue(weak.prepareToCure);
  count.changed = [this, armyId] {
    // The server may have counted fewer since the row was shown.
    if (Vazad6Manager::chooseForCure(armyId, count.getValue()) != count.getValue()) refresh(armyId);
    CCSafeNotificationCenter::postNotification(CURE_NUM_CHANGE);
  };
}

}  // namespace kingdom
