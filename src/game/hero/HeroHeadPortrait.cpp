/*
 * Turns a hero or a prisoner into a HeroFace, and draws such a face as a portrait. faceOfHero and
 * faceOfPrisoner look the hero up in HeroManager at the time of the call, and show puts that state
 * on the screen, so a later change needs a new face. Selection is kept apart from the face and
 * survives show.
 */
#include "game/hero/HeroHeadPortrait.h"

#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/hero/HeroManager.h"
#include "game/hero/heroFigures.h"
#include "screen/particles.h"

namespace kingdom {

namespace {

constexpr Color away{161, 161, 161};
constexpr Color busy{234, 211, 148};
constexpr Color ready{53, 195, 46};

/// A face without its head.
HeroFace faceOf(const Hero& hero) {
  // Ownership comes first: a hero the player lacks is locked, whatever its state says.
  if (!hero.isOwned) return {HeroFace::Locked, nullptr, getLang("164886"), away};
  switch (hero.state) {
    case HeroState::Dead: return {HeroFace::Dead, nullptr, getLang("164884"), away};
    case HeroState::Captured: return {HeroFace::Captured, nullptr, getLang("164885"), away};
    case HeroState::March: return {HeroFace::Marching, nullptr, getLang("164883"), busy};
    case HeroState::Garrison: return {HeroFace::Stationed, nullptr, getLang("164882"), busy};
    default: return {HeroFace::Nothing, nullptr, getLang("164881"), ready};
  }
}

}  // namespace

HeroFace faceOfHero(const std::string& heroId) {
  const HeroRef hero = HeroManager::getInstance().hero(heroId);
  if (!hero) return {};
  HeroFace face = faceOf(*hero);
  face.head = createHeroHead(heroId);
  if (face.head) CCCommonUtilsForLua::setSpriteGray(face.head, hero->state == HeroState::Dead);
  return face;
}

HeroFace faceOfPrisoner(const std::string& key) {
  const Prisoner* prisoner = HeroManager::getInstance().prisoner(key);
  if (!prisoner) return {};
  return {HeroFace::Captured, createHeroHead(prisoner->heroId), getLang("164885"), away};
}

HeroHeadPortrait::HeroHeadPortrait() {
  loadHeroPictures();
  CustomUtility::LoadUi(ui, *this);
  addParticles(*ui.m_selectEffect, "particle/HeroSelect_", 0, 2);
  setSelected(false);
}

// One sign at most is visible, none for Nothing. An empty face clears the old head and caption,
// which makes a free place.
void HeroHeadPortrait::show(const HeroFace& face) {
  ui.m_lockNode->setVisible(face.sign == HeroFace::Locked);
  ui.m_marchNode->setVisible(face.sign == HeroFace::Marching);
  ui.m_garrisonNode->setVisible(face.sign == HeroFace::Stationed);
  ui.m_capturedNode->setVisible(face.sign == HeroFace::Captured);
  ui.m_deadNode->setVisible(face.sign == HeroFace::Dead);
  ui.m_heroHeadNode->removeAllChildren();
  if (face.head) addHead(face.head);
  ui.m_lableHeroName->setString(face.caption);
  ui.m_lableHeroName->setColor(face.color);
}

/// As wide as its place.
void HeroHeadPortrait::addHead(const Ref<Sprite>& head) {
  const double room = ui.m_heroHeadNode->getContentSize().width;
  const double width = head->getContentSize().width;
  // A head 125 wide in a place of 100 gets the scale 0.8. Without a width on either side the scale
  // stays as it is, which also avoids a division by zero.
  if (room > 0 && width > 0) head->setScale(room / width);
  ui.m_heroHeadNode->add(head)->setPositionX(room / 2);
}

void HeroHeadPortrait::setSelected(bool isSelected) {
  ui.m_selectEffect->setVisible(isSelected);
  ui.m_blackLayer->setVisible(isSelected);
}

}  // namespace kingdom
