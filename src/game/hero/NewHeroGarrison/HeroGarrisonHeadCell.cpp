/*
 * Draws a post of an office as a head, and sets the heads of an office out in a row. The
 * constructor does the drawing: it hides the optional parts, then shows those that fit the state
 * of the post. Whether a marked post was given decides if level and experience appear, which news
 * a tap sends and if the mark follows later taps. Apart from the mark a head is not redrawn, so a
 * change of holder needs new heads, which showPosts makes.
 */
#include "game/hero/NewHeroGarrison/HeroGarrisonHeadCell.h"

#include <algorithm>

#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/hero/HeroManager.h"
#include "game/hero/NewHeroGarrison/officeLocks.h"
#include "screen/Observer.h"
#include "screen/TapTracker.h"
#include "screen/centred.h"
#include "screen/fields.h"
#include "screen/particles.h"

namespace kingdom {

namespace {

/// What a hero learns in a post.
std::string experience(const HeroOffice& office, HeroOffice::Post post) {
  // An entry holds a post counted from 1 and then its figure. Shorter entries are passed over, so
  // that entry[1] can be read.
  for (const auto& entry : fields(office.field("pos_exp"))) {
    if (entry.size() > 1 && wholeNumber(entry[0]) == post + 1) return entry[1];
  }
  return "0";
}

Ref<Sprite> portraitOf(const std::string& heroId) {
  const std::string picture = CCCommonUtilsForLua::getPropById(heroId, "pic") + ".png";
  // The picture is looked up by name before a sprite is made from it. If either step fails the
  // result is null, and showHolder leaves the head without a portrait.
  if (host("CCLoadSprite").call("getSF", picture).isNothing()) return nullptr;
  auto portrait = CCLoadSprite::createSprite(picture);
  if (!portrait) return nullptr;
  portrait->setAnchorPoint({0.5, 0});
  CCCommonUtilsForLua::setSpriteMaxSize(portrait, 120, true);
  return portrait;
}

}  // namespace

HeroGarrisonHeadCell::HeroGarrisonHeadCell(const HeroOffice& office, HeroOffice::Post post,
                                           std::optional<HeroOffice::Post> marked)
    : post(post) {
  CustomUtility::LoadUi(ui, *this);
  const char* const titles[] = {"169907", "169908", "169909"};
  ui.m_nameLabel->setString(getLang(titles[post]));
  for (Node* part : std::initializer_list<Node*>{&*ui.m_lockLabel, &*ui.m_addSprite, &*ui.m_lvNode, &*ui.m_headNode,
                                                 &*ui.m_expLabel})
    part->setVisible(false);
  // An empty marked equals no post, so heads in the list of offices start without the mark.
  addMark(marked == post);
  if (marked) showService(office);

  const std::string lock = postLock(office, post);
  // Only an open post gets a tap tracker; a locked one shows what is missing and sends no news.
  if (lock.empty()) {
    showHolder(office);
    listen(office, marked ? chosen : opened);
  } else {
    ui.m_lockLabel->setVisible(true);
    ui.m_lockLabel->setColor(colors::white);
    ui.m_lockLabel->setString(lock);
    ui.m_nameLabel->setColor({126, 126, 126});
    CCCommonUtilsForLua::setSpriteGray(ui.m_heroHeadBg, true);
  }
  if (!marked) return;
  add(make<Observer>(chosen, [this](const Value& touch) {
    // Each head compares the news with its own post, so one tap clears the old mark and sets the
    // new one. The constructor's parameter hides the field and is not captured, hence this->post.
    if (touch.has("officeLevel")) ui.node_particle->setVisible(touch["officeLevel"].integer() == this->post + 1);
  }));
}

void HeroGarrisonHeadCell::showHolder(const HeroOffice& office) {
  const std::string& holder = office.holders[post];
  ui.m_addSprite->setVisible(holder.empty());
  ui.m_headNode->setVisible(!holder.empty());
  if (holder.empty()) return;
  ui.m_nameLabel->setColor({238, 182, 13});
  if (const auto portrait = portraitOf(holder)) ui.m_headNode->addChild(portrait);
}

void HeroGarrisonHeadCell::showService(const HeroOffice& office) {
  const HeroRef hero = HeroManager::getInstance().hero(office.holders[post]);
  if (!hero || hero->level <= 0) return;
  ui.m_lvNode->setVisible(true);
  ui.m_expLabel->setVisible(true);
  ui.m_lvLabel->setString("Lv." + std::to_string(hero->level));
  ui.m_expLabel->setString(getLang("169913", experience(office, post)));
}

void HeroGarrisonHeadCell::addMark(bool isMarked) {
  ui.node_particle->setScale(0.8);
  ui.node_particle->setVisible(isMarked);
  addParticles(*ui.node_particle, "NDayPackage_", 0, 2);
}

void HeroGarrisonHeadCell::listen(const HeroOffice& office, const char* news) {
  // The handler keeps its own copy of the news, since it runs long after the reference to the
  // office has served. The holder in it is the one from when the head was made.
  const Value touch{{"id", wholeNumber(office.id)}, {"officeLevel", post + 1}, {"heroId", office.holders[post]}};
  const double slip = CCCommonUtilsForLua::isIosAndroidPad() ? 24 : 10;
  add(make<TapTracker>(TapLimit{.distance = slip}))->addArea(ui.m_heroHeadBg, [news, touch] {
    CCSafeNotificationCenter::postNotification(news, touch);
  });
}

void showPosts(const Outlet<Node>& place, const HeroOffice& office, std::optional<HeroOffice::Post> marked) {
  constexpr double pitch = 190;
  place->removeAllChildren();
  const auto middle = middleOf(place);
  // The count is held to the size of holders, because each head uses its post as an index there.
  const int count = static_cast<int>(std::clamp<std::int64_t>(office.postCount, 0, std::ssize(office.holders)));
  for (int post = 0; post < count; ++post) {
    const auto head = middle->add(make<HeroGarrisonHeadCell>(office, static_cast<HeroOffice::Post>(post), marked));
    // Centres the row on 0: three heads stand at -190, 0 and 190, two at -95 and 95. The division
    // by 2.0 keeps the half that an even count needs.
    head->setPositionX((post - (count - 1) / 2.0) * pitch);
  }
}

}  // namespace kingdom
