/*
 * Shows a store either as an icon or as a wider cell with a button. The icon cell can be reused:
 * build loads its layout once and must come before refresh, which writes a StoreEntry into it. The
 * wider cell is filled once, in its constructor.
 */
#include "game/shop/storeCells.h"

#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/utility/gameConst.h"
#include "screen/game.h"
#include "screen/icons.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// The stores that are open have screens of their own, in the game or here.
void enterStore(int type) {
  switch (static_cast<StoreType>(type)) {
    case StoreType::Bag: return openHostScreen("StoreView");
    case StoreType::Alliance: return openHostScreen("AllianceShopView");
    case StoreType::Svip: openPanel("game.Vip.VipStoreView"); break;
    case StoreType::MilitaryRank: openPanel("game.MilitaryRank.ArmedItemsShopEnterView"); break;
    case StoreType::Skins: openPanel("game.avatar.AvatarView"); break;
    case StoreType::Miracle: openPanel("game.NeutralLand.NeutralShop.NeutralShopView"); break;
    case StoreType::Dragons: openPanel("game.dragon.DragonShopView"); break;
    case StoreType::Prestige: openPanel("game.civilization.prestige.CivilizationShopView"); break;
    // A type without a case opens nothing.
    default: break;
  }
}

}  // namespace

void AllStoreIconCell::build() { CustomUtility::LoadUi(ui, *this); }

void AllStoreIconCell::refresh(const StoreEntry& store) {
  ui.m_objName->setString(getLang(store.dialog));
  ui.m_objName->setColor(store.beSelect ? Color{244, 221, 105} : Color{247, 231, 200});
  ui.m_beSelectSpr->setVisible(store.beSelect);
  // An entry without a picture gets the general one, so a reused cell doesn't keep the icon of the
  // entry before.
  showIcon(*ui.m_iconNode, {{store.icon.empty() ? "new_buttonAll1" : store.icon}});
}

AllStoreCell::AllStoreCell(const StoreEntry& store) {
  CustomUtility::LoadUi(ui, *this);
  // 0 counts as open. A closed store still has its cell, but the button is disabled.
  const bool isOpen = store.show >= 0;
  if (!store.dialog.empty()) ui.m_nameLabel->setString(getLang(store.dialog));
  if (!store.icon.empty() && changePicture(*ui.m_picSprite, store.icon)) ui.m_picSprite->setScale(1);
  ui.m_enterButton->setTitle(getLang(isOpen ? "105850" : "146337"));
  ui.m_enterButton->setEnabled(isOpen);
  // Takes only the type along, because the entry is a reference that may be gone when the button
  // is pressed.
  ui.m_enterButton.on([type = store.type] { enterStore(type); });
}

}  // namespace kingdom
