/*
 * Draws one piece of dragon jade on the winding way: its name, its picture and the lines to its
 * neighbour. The constructor loads the layout and turns the lines once, from the place number.
 * What depends on the player goes through refresh, which asks the jade for its state anew and can
 * therefore run again after a purchase or a change of dress. The mark for a new piece lives in the
 * engine's defaults under the equipId, where setNew writes it and refresh reads it.
 */
#include "game/longjing/EquipLongjingCell.h"

#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "engine/Engine.h"
#include "game/utility/gameConst.h"
#include "screen/icons.h"
#include "screen/names.h"
#include "screen/particles.h"

namespace kingdom {

EquipLongjingCell::EquipLongjingCell(DragonJade shown, std::size_t place, bool isLast)
    : jade(std::move(shown)), isLast(isLast) {
  CustomUtility::LoadUi(ui, *this);
  ui.m_nameLabel->setString(jade.name);
  layWay(place);
  refresh();
}

/// The way to the next piece leads to the right, unless the layout's lines are turned.
void EquipLongjingCell::layWay(std::size_t place) {
  // Must agree with path::row and path::column of the page: 1 to 2 leads down, 2 to 3 right, 3 to
  // 4 down, 4 to 5 back to the left.
  const bool leadsDown = place == 0 || place % 2 == 1;
  const bool leadsBack = place > 0 && place % 4 == 0;
  for (const auto* line : {&ui.m_lineNode, &ui.m_openLNode}) {
    if (leadsDown) (*line)->setRotation(90);
    if (leadsBack) (*line)->setRotation(180);
  }
  for (const auto* line : {&ui.m_subLineNode, &ui.m_openSubLNode}) {
    (*line)->setVisible(place % 2 == 0);
    if (place == 0) (*line)->setRotation(90);
  }
  ui.m_lineNode->setVisible(!isLast);
}

void EquipLongjingCell::refresh() {
  const auto state = jade.state();
  const bool isOwned = state == DragonJade::Worn || state == DragonJade::Owned;
  ui.m_openLNode->setVisible(isOwned && !isLast);
  ui.m_putMarkNode->setVisible(state == DragonJade::Worn);
  ui.m_newTipSpr->setVisible(isOwned && engine().defaults.getIntegerForKey(std::to_string(jade.equipId)) == 1);
  showPicture(isOwned);
  // Cleared before the state is tested, so that repeated calls don't pile up sparks and a piece
  // just bought loses them.
  ui.m_parNode->removeAllChildren();
  if (state != DragonJade::ForSale) return;
  const auto sparks =
      addParticle(*ui.m_parNode, "researching", {.start = ParticleSystem::Tint{jadeLook(jade.color).sparks}});
  if (sparks) sparks->setScale(0.75);
}

void EquipLongjingCell::showPicture(bool isOwned) {
  const std::string icon = iconById(jade.toolId);
  showIcon(*ui.m_picNode,
           {{"color_c_" + std::to_string(jade.color) + ".png"}, {Picture(icon, CCLoadSpriteType_EQUIP), 90}});
  for (const auto& picture : ui.m_picNode->getChildren()) CCCommonUtilsForLua::setSpriteGray(picture, !isOwned);
}

void EquipLongjingCell::setNew(bool isNew) {
  engine().defaults.setIntegerForKey(std::to_string(jade.equipId), isNew ? 1 : 0);
  ui.m_newTipSpr->setVisible(isNew);
}

}  // namespace kingdom
