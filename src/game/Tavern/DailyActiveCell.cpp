/*
 * Draws one item of the day's activity and answers taps on it. refresh() stores the item, resets
 * the parts that depend on its state, and then takes one way: an item being unlocked plays its
 * burst, a locked or unfinished one stays plain, and a complete one gets its mark, which drops in
 * if it is new. setLocked() does the greying for all of them.
 */
#include "game/Tavern/DailyActiveCell.h"

#include <algorithm>

#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "engine/Action.h"
#include "game/utility/nodeDecoration.h"
#include "game/utility/numberTexts.h"
#include "screen/PopupView.h"
#include "screen/fields.h"
#include "screen/icons.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

bool isTablet() { return CCCommonUtilsForLua::isIosAndroidPad(); }

// Goes down through all descendants, but leaves the given node itself unchanged.
void greyAll(const Node& place, bool isGrey) {
  for (const auto& node : place.getChildren()) {
    CCCommonUtilsForLua::setSpriteGray(node, isGrey);
    greyAll(*node, isGrey);
  }
}

}  // namespace

Size DailyActiveCell::size() { return isTablet() ? Size{484, 580} : Size{208, 309}; }

DailyActiveCell::DailyActiveCell() {
  CustomUtility::LoadUi(ui, *this);
  ui.m_comTTF->setString(getLang("133109"));
  const auto taps = add(make<TapTracker>(TapLimit{.distance = 10, .inside = true}));
  taps->addArea(ui.m_bgIcon, [this] { open(); });
  taps->held = [this](bool isDown) {
    // Kept from the moment of the press, so that open() and the shrinking follow the same answer
    // even if the guide moves on meanwhile.
    if (isDown) isGuided = DailyActive::isGuided(DailyActive::itemStep);
    ui.m_ownNode->setScale(isDown && !isGuided ? 0.9 : 1);
  };
}

void DailyActiveCell::refresh(const ActivityItem& shown) {
  item = shown;
  ui.m_titleTTF->setString(item.name);
  fitMarqueeStyle(ui.m_titleTTF);
  ui.m_levelTTF->setString("+" + std::to_string(item.point));
  // Three of four times give 0.75 and so "75%".
  ui.m_numTTF->setString(withDecimals(ratio(item.times, item.totalTimes) * 100, 0) + "%");
  if (changePicture(*ui.m_icon, item.icon)) {
    CCCommonUtilsForLua::setSpriteMaxSize(ui.m_icon, isTablet() ? 230 : 144, true);
  }
  // The cell may have shown another item or state before, so its mark and any burst still playing
  // go first.
  ui.m_completeNode->setVisible(false);
  ui.m_spineNode->removeAllChildren();
  // An item being unlocked starts out grey like a locked one, and its colour returns only when the
  // burst ends.
  setLocked(item.isLocked || item.isUnlocking);
  if (item.isUnlocking) return unlock();
  if (item.isLocked || !item.isComplete) return;
  ui.m_completeNode->setVisible(true);
  if (item.isNew) stamp();
}

void DailyActiveCell::setLocked(bool isLocked) {
  ui.m_lockNode->setVisible(isLocked);
  greyAll(*ui.m_lockNode, isLocked);
  for (const auto* picture : {&ui.m_bgIcon, &ui.m_icon, &ui.m_ttfBg}) {
    CCCommonUtilsForLua::setSpriteGray(picture->get(), isLocked);
  }
}

/// The lock bursts, once.
void DailyActiveCell::unlock() {
  ui.m_lockNode->setVisible(false);
  // Withdrawn before the lock is created, so the wish to play does not remain even if there is no
  // animation to show.
  item.record.setProperty("playAni", false);
  const auto lock = host("VEMODailyActiveNode").call("create").object<Node>();
  // Without the animation nothing would end it, so the item gets its colour back at once.
  if (!lock) return setLocked(false);
  lock->setScale(0.85);
  ui.m_spineNode->addChild(lock);
  const auto ended = whileAlive(*this, [this, burst = weakTo(*lock)] {
    // refresh() may have cleared this burst and begun another. The end of the old one must then
    // neither colour the cell nor remove the new lock.
    if (const auto there = burst.lock(); !there || there->getParent() != &*ui.m_spineNode) return;
    setLocked(false);
    ui.m_spineNode->removeAllChildren();
  });
  lock->call("setSpineState", Arguments::of("", 0, false, ended));
}

/// The mark of completion drops onto the picture.
void DailyActiveCell::stamp() {
  constexpr std::size_t place = 3;
  constexpr double height = 100;
  const auto& parts = ui.m_completeNode->getChildren();
  // The mark is the fourth child of the layout's node. With fewer children nothing drops, and the
  // node is simply visible.
  if (parts.size() <= place) return;
  Node& mark = *parts[place];
  mark.stopAllActions();
  mark.setOpacity(0);
  // Lifted by 100 and then moved down by the same, the mark lands where it stood: from 20 to 120
  // and back within a second, while it fades in.
  mark.setPositionY(mark.getPositionY() + height);
  mark.runAction(spawn({moveBy(1, {0, -height}), fadeIn(1)}));
}

void DailyActiveCell::open() const {
  if (isGuided) return;
  if (!item.isLocked) {
    openWindow("game.Tavern.DailyActiveItemInfoView", {{"id", item.id}});
  } else {
    // A locked item has no details to open, and the tip names the level that unlocks it.
    PopupViewController::addPopupView(
        host("TipsView").call("create", getLang("133108", item.unlockLevel)).object<Node>());
  }
}

}  // namespace kingdom
