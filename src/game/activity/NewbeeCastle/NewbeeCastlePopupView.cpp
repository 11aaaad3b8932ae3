/*
 * Shows what one castle level gives, as a popup that displays items but claims nothing. The level
 * arrives in the window's arguments, and build looks it up in the controller's ladder before it
 * loads any layout. A list then shows one cell for each item, with its icon, name, count and a
 * bubble on press.
 */
#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/activity/NewbeeCastle/NewbeeCastleController.h"
#include "screen/ListView.h"
#include "screen/PressTip.h"
#include "screen/cellSize.h"
#include "screen/items.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

class NewbeeCastlePopupCell : public TableViewCell {
 public:
  NewbeeCastlePopupCell() {
    CustomUtility::LoadUi(ui, *this);
    ui.nodeccb->setPositionY(ui.nodeccb->getPositionY() - 10);
    // The id is read when the bubble is built, not here, so this single tip fits whichever item
    // refresh showed last.
    const auto bubble = [this] { return createItemBubble(itemId); };
    add(make<PressTip>(ui.m_contentNode, bubble, nullptr, PressTip::Place::AboveFinger));
  }
  void refresh(const ItemData& item) {
    // Must be updated together with the icon, or a reused cell would show the bubble of its former
    // item.
    itemId = item.itemId;
    LibaoCommonFunc::createItemInfoShow(
        item, {.icon = *ui.m_iconNode, .side = 58, .name = ui.m_nameLabel, .count = ui.m_numLabel});
  }

 private:
  struct Ui : Layout {
    Ui() : Layout("NewbeeCastlePopupCell.ccbi") {}
    OUTLET(Node, m_contentNode);
    OUTLET(Node, m_iconNode);
    OUTLET(Label, m_nameLabel);
    OUTLET(Label, m_numLabel);
  } ui;
  std::string itemId;
};

/// What a level of the castle gives: {"castleLevelUp": level}. The game shows it when it wants to.
class NewbeeCastlePopupView : public PopupView {
 public:
  explicit NewbeeCastlePopupView(const Value& arguments) : level(arguments["castleLevelUp"].integer()) {}

  void build() override {
    const auto& levels = NewbeeCastleController::getInstance().getXMLData();
    // Only an exact match counts: with rewards at 5 and 10, asking for 7 finds nothing.
    const auto row = std::ranges::find(levels, level, &NewbeeCastleController::Level::level);
    // Gives up before the layout is loaded, so no half-filled popup appears for a level without a
    // reward.
    if (row == levels.end()) return giveUp();
    load(ui);
    ui.m_lvLabel->setString(std::to_string(level));
    ui.m_titleLabel->setString(getLang("9401199"));
    ui.m_tipsLbl->setString(getLang("9401349"));
    ui.m_okBtn->setTitle(getLang("110031"));
    // The list is filled once and not kept in a member, because nothing changes while the popup is
    // open.
    ui.m_pTableView8
        ->add(make<ListView<NewbeeCastlePopupCell, ItemData>>(ui.m_pTableView8->getContentSize(),
                                                              cellSize<NewbeeCastlePopupCell>()))
        ->show(row->items);
    ui.m_okBtn.on([this] { closeSelf(); });
    closeOnTouchOutside(ui.m_touchNode, {OutsideTouch::When::Both});
    ui.play("enterAni");
  }

 private:
  struct Ui : Layout {
    Ui() : Layout("NewbeeCastlePopupView.ccbi", {.groups = {505}, .enlargeOnTablet = true}) {}
    OUTLET(Label, m_lvLabel);
    OUTLET(Label, m_titleLabel);
    OUTLET(Label, m_tipsLbl);
    OUTLET(Node, m_pTableView8);
    OUTLET(Node, m_touchNode);
    OUTLET(ControlButton, m_okBtn, "onOkBtnClick");
  } ui;
  // Fixed for the popup's lifetime; another level needs a new window.
  const std::int64_t level;
};

const RegisterScreen<NewbeeCastlePopupView> screen{"game.activity.NewbeeCastle.NewbeeCastlePopupView"};

}  // namespace

}  // namespace kingdom
