/*
 * Draws one place of the hero hall as a head with its state, its need or a lock, and answers taps
 * on it. The constructor hides the optional parts first and then shows what fits: nothing more for
 * a free place, a prisoner, a hero the player owns or can recruit, or a lock. An owned hero goes
 * on to showState(), another one to showNeed(). Taps are heard after whenTapped() has set an
 * answer and an area.
 */
#include "game/hero/NewUI/HeroHeadCell.h"

#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/hero/HeroManager.h"
#include "game/hero/NewUI/HeroStars.h"
#include "game/hero/heroFigures.h"
#include "screen/PopupView.h"
#include "screen/items.h"

namespace kingdom {

namespace {

struct Caption {
  std::string text;
  Color color;
};

Caption captionOf(HeroState state) {
  switch (state) {
    case HeroState::March: return {getLang("164883"), {35, 185, 255}};
    case HeroState::Garrison: return {getLang("169607"), {250, 243, 131}};
    case HeroState::Captured: return {getLang("164885"), {179, 179, 179}};
    case HeroState::Dead: return {getLang("164884"), {179, 179, 179}};
    case HeroState::Office: return {getLang("169931"), {250, 243, 131}};
    default: return {getLang("164881"), {24, 204, 0}};
  }
}

/// What a need is about and how much of it is there.
struct NeedTexts {
  std::string caption;
  std::string value;
  std::string whole;
};

// With 12 of 30 fragments held, value is "12" and whole is "/30", kept apart so that the cell can
// color the first alone.
NeedTexts textsOf(const RecruitNeed& need) {
  switch (need.kind) {
    case RecruitNeed::Prestige: return {getLang("169869"), need.prestige, ""};
    case RecruitNeed::OtherCivilization: return {getLang("169871"), need.civilization, ""};
    default:
      return {getLang(need.isMet ? "169615" : "105086"), std::to_string(need.held),
              "/" + std::to_string(need.fragments.count)};
  }
}

}  // namespace

HeroHeadCell::HeroHeadCell(HeroHall hall, const std::string& place) {
  CustomUtility::LoadUi(ui, *this);
  for (const Ref<Node>& part : {ui.m_lvNode.get(), ui.m_capture.get(), ui.m_lock.get(), ui.m_starNode.get(),
                                ui.m_getNode.get(), ui.m_stateBlack.get()})
    part->setVisible(false);
  ui.m_stateLabel->setString("");
  ui.m_nameLabel->setString("");
  if (place == freePlace) return;

  // A place is a key into the prisoners in the prison and a hero's id elsewhere; a key without a
  // match leads to the lock.
  const Prisoner* prisoner = hall == HeroHall::Prison ? HeroManager::getInstance().prisoner(place) : nullptr;
  const HeroRef hero = hall == HeroHall::Prison ? nullptr : HeroManager::getInstance().hero(place);
  if (prisoner) {
    showHeroHead(ui.m_picNode, prisoner->heroId);
    showState(HeroState::Captured);
  } else if (hero) {
    showHero(*hero);
  } else {
    ui.m_lock->setVisible(true);
    ui.m_lockLabel->setString(getLang("103073"));
  }
}

void HeroHeadCell::whenTapped(std::function<void()> answer, const Ref<Node>& inside) {
  tapped = std::move(answer);
  area = inside;
  setTouchEnabled(true);
  // Touches go on to what lies beneath, so that a list can still scroll from a finger on the head.
  setSwallowsTouches(false);
}

bool HeroHeadCell::isHead(Point point) const {
  // The area is held weakly: once it is gone, or when the finger is outside it, the head takes no
  // taps, such as where a list cuts the cell off.
  const auto inside = area.lock();
  if (!ui.isThere() || !inside || !inside->containsWorldPoint(point)) return false;
  const bool isButton = ui.m_getBtn->isOnScreen() && ui.m_getBtn->containsWorldPoint(point);
  return !isButton && ui.m_touchNode->containsWorldPoint(point);
}

void HeroHeadCell::onTouchEnded(Point point) {
  // A copy, because the answer may remove this cell and with it the function that is running.
  const auto answer = tapped;
  if (answer && isHead(point)) answer();
}

void HeroHeadCell::showHero(const Hero& hero) {
  const auto portrait = showHeroHead(ui.m_picNode, hero.id);
  if (portrait && !hero.isOwned) portrait->setOpacity(127);
  if (portrait && hero.state == HeroState::Dead) CCCommonUtilsForLua::setSpriteGray(portrait, true);
  // Qualities 1 to 7 use pictures 0 to 6, so 5 gives hero_quality_4.png; others fall back to 0.
  const std::int64_t frame = hero.quality >= 1 && hero.quality <= 7 ? hero.quality - 1 : 0;
  changePicture(*ui.m_heroHeadBg, "hero_quality_" + std::to_string(frame) + ".png");
  ui.m_nameLabel->setString(hero.name());
  ui.m_lvNode->setVisible(hero.isOwned);
  ui.m_lvLabel->setString("Lv" + std::to_string(hero.level));
  ui.m_starNode->setVisible(true);
  ui.m_starMountNode->add(make<HeroStars>(hero))->setScale(0.8);
  if (hero.isOwned) return showState(hero.state);
  showNeed(hero);
}

void HeroHeadCell::showNeed(const Hero& hero) {
  const RecruitNeed need = recruitNeed(hero);
  if (need.kind == RecruitNeed::Nothing) return;
  // The need takes the place of the stars that showHero() has just shown.
  ui.m_starNode->setVisible(false);
  ui.m_getNode->setVisible(true);
  if (need.fragments) showIcon(*ui.m_pieceNode, {{itemPicture(need.fragments.itemId)}});
  for (const auto& icon : ui.m_pieceNode->getChildren()) icon->setScale(0.5);
  const auto texts = textsOf(need);
  ui.m_descLabel->setString(texts.caption);
  ui.m_nowLabel->setString(texts.value);
  ui.m_nowLabel->setColor(need.isMet ? colors::white : colors::red);
  ui.m_totalLabel->setString(texts.whole);
  // Keeps the id and looks the hero up at the tap, as the reference passed in may not last as long
  // as the button.
  ui.m_getBtn.on([id = hero.id] {
    if (const HeroRef wanted = HeroManager::getInstance().hero(id)) recruitOrSeek(*wanted);
  });
}

void HeroHeadCell::showState(HeroState state) {
  const Caption caption = captionOf(state);
  ui.m_capture->setVisible(state == HeroState::Captured);
  ui.m_stateBlack->setVisible(true);
  ui.m_stateLabel->setString(caption.text);
  ui.m_stateLabel->setColor(caption.color);
}

}  // namespace kingdom
