/*
 * Shows the price of a breakthrough beside what the player owns, and carries it out on
 * confirmation. The constructor notes the hero's level cap and price compares it at each call, so
 * a cap raised meanwhile ends the offer instead of buying a further step. Opening, confirming and
 * the button for more items all ask price afresh rather than rely on an earlier answer.
 */
#include "CommonLib/externPlus.h"
#include "engine/Label.h"
#include "game/hero/HeroManager.h"
#include "game/hero/heroOperations.h"
#include "game/utility/numberTexts.h"
#include "screen/items.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// Asks whether a hero shall break through its level cap, for the price of some items.
class HeroTupoConfirmView : public PopupView {
 public:
  explicit HeroTupoConfirmView(const Value& arguments) : heroId(arguments["heroId"].text()) {
    if (const HeroRef hero = HeroManager::getInstance().hero(heroId)) levelCap = hero->levelCap();
  }

  void build() override {
    const HeroCost cost = price();
    if (!cost) return giveUp();
    load(ui);
    coverScreen(ui.m_mainNode);
    ui.m_label->setString(getLang("169831"));
    ui.m_ownLabel->setString(getLang("169832"));
    ui.m_btnText->setString(getLang("169830"));
    showIcon(*ui.m_btnIcon, {{itemPicture(cost.itemId), 35}});
    showIcon(*ui.m_icon, {{itemPicture(cost.itemId), 50}});
    ui.m_nowNum->setString(CC_CMDITOA(itemCount(cost.itemId)));
    ui.m_costNum->setString(CC_CMDITOA(cost.count));
    // The button stands behind the number, however long that is.
    const double behind = ui.m_nowNum->getBoundingBox().right() + 31;
    // The number had to be written before it was measured, since its width decides the place: a
    // right edge at 80 puts both parts of the button at 111.
    ui.m_addBtn->setPositionX(behind);
    ui.m_addSpr->setPositionX(behind);
    ui.m_okBtn.on([this] { confirm(); });
    ui.m_addBtn.on([this] {
      if (const HeroCost now = price()) getMore(now);
    });
    closeOnTouchOutside(ui.m_touchNode, {OutsideTouch::When::Both});
  }

 private:
  /// Nothing when the hero has gone, has broken through meanwhile or has no breakthrough left.
  HeroCost price() const {
    const HeroRef hero = HeroManager::getInstance().hero(heroId);
    // If the dialog was opened at a cap of 40 and the hero now has 50, the cost is empty although
    // a further breakthrough may exist.
    return hero && hero->isOwned && hero->levelCap() == levelCap ? hero->breakthroughCost() : HeroCost();
  }

  void confirm() {
    const HeroCost cost = price();
    if (!cost) return closeSelf();
    // Too few items lead to their source and breakThrough is not called; exactly enough will do.
    if (itemCount(cost.itemId) < cost.count) return getMore(cost);
    breakThrough(heroId);
    closeSelf();
  }

  void getMore(const HeroCost& cost) {
    // The callback is meant for when this view closes, so it takes copies of the cost and the id
    // and does not hold the view.
    closeThen([cost, heroId = heroId] { openItemSource(cost.itemId, heroId); });
  }

  struct Ui : Layout {
    Ui() : Layout("HeroTupoConfirmView") {}
    OUTLET(Node, m_mainNode);
    OUTLET(Node, m_touchNode);
    OUTLET(Label, m_label);
    OUTLET(Label, m_ownLabel);
    OUTLET(Label, m_nowNum);
    OUTLET(Label, m_costNum);
    OUTLET(Node, m_icon);
    OUTLET(Node, m_btnIcon);
    OUTLET(Label, m_btnText);
    OUTLET(Node, m_addSpr);
    OUTLET(ControlButton, m_addBtn, "onAddClick");
    OUTLET(ControlButton, m_okBtn, "onOkClick");
  } ui;
  std::string heroId;
  std::int64_t levelCap = 0;  ///< that the player wants to raise
};

const RegisterScreen<HeroTupoConfirmView> screen{"game.hero.NewUI.HeroTupoConfirmView"};

}  // namespace

}  // namespace kingdom
