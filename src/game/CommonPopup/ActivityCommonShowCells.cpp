/*
 * Builds three kinds of cells for the activity column: each constructor fills its cell and adds a
 * tracker bound to the visible list, which shows a bubble, opens a puzzle or jumps to a target.
 */
#include "game/CommonPopup/ActivityCommonShowCells.h"

#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/utility/jumpToTarget.h"
#include "screen/PressTip.h"
#include "screen/TapTracker.h"
#include "screen/game.h"
#include "screen/items.h"
#include "screen/screens.h"

namespace kingdom {

ActivityCommonShowToolCell::ActivityCommonShowToolCell(const std::string& itemId, const Ref<Node>& list)
    : ActivityShowCellModel({.icon = itemPicture(itemId)}) {
  // Runs at the press rather than in the constructor, as the cell gets its place in the strip only
  // later and bubbleShift needs that place.
  const auto bubble = [this, itemId] {
    const auto made = createItemBubble(itemId);
    if (!made) return made;
    const Size size = made->getContentSize();
    made->setPosition(bubbleShift(getPositionX(), size.width), size.height / 2 + 50);
    return made;
  };
  add(make<PressTip>(ui.m_touchNode, bubble, list));
}

ActivityPintuEnterCell::ActivityPintuEnterCell(const std::string& puzzleId, const Ref<Node>& list)
    : ActivityShowCellModel({.icon = itemPicture(puzzleId)}) {
  setScale(2);
  const auto open = [puzzleId] {
    // The puzzle screen is made before the popup closes, so if it can't be made the player keeps
    // what was open.
    const auto puzzle = createScreen("game.ThreeYearsActivity.ActivityPintuView", {{"id", puzzleId}});
    if (!puzzle) return;
    closeTopPopup();
    PopupViewController::addPopupView(puzzle);
  };
  add(make<TapTracker>(TapLimit{tapSlip()}))->addArea(ui.m_touchNode, open, list);
}

ActivityCommonShowJumpCell::ActivityCommonShowJumpCell(const ActivityJump& jump, const Ref<Node>& list) {
  CustomUtility::LoadUi(ui, *this);
  ui.m_desLabel->setString(getLang(jump.description));
  ui.m_btnLabel->setString(getLang(jump.button));
  // Type and target are copied, because jump is a reference that need not outlive the constructor,
  // while the tap comes later.
  const auto go = [type = jump.goType, target = jump.target] {
    closeAllPopups();
    CCCommonUtilsForLua::jumpToTarget(type, target);
  };
  add(make<TapTracker>(TapLimit{tapSlip()}))->addArea(ui.m_btnTouchNode, go, list);
}

}  // namespace kingdom
