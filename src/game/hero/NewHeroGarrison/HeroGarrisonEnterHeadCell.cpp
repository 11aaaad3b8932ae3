/*
 * Shows a hero who may be given a post, with picture, level and present occupation. A tap posts
 * the hero and the place of the cell; each cell listens to that same news and shows its particles
 * only if the place is its own. That way a new choice also clears the mark of the old one.
 */
#include "game/hero/NewHeroGarrison/HeroGarrisonEnterHeadCell.h"

#include <algorithm>

#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/hero/HeroManager.h"
#include "screen/Observer.h"
#include "screen/TapTracker.h"
#include "screen/fields.h"
#include "screen/icons.h"
#include "screen/particles.h"

namespace kingdom {

namespace {

/// The office where a hero holds a post; "" without one.
std::string officeOf(const std::string& heroId) {
  const auto& offices = HeroManager::getInstance().offices.all();
  // An office matches if the hero is among its holders; the first match gives the name.
  const auto holds = [&](const HeroOffice& office) { return std::ranges::count(office.holders, heroId) > 0; };
  const auto office = std::ranges::find_if(offices, holds);
  return office == offices.end() ? "" : getLang(office->field("name"));
}

}  // namespace

void HeroGarrisonEnterHeadCell::build() {
  CustomUtility::LoadUi(ui, *this);
  // Added once here and afterwards only shown or hidden.
  addParticles(*ui.node_heroSelectParticle, "HeroSelect_", 0, 2);
  // The limit on distance keeps a drag through the list from counting as a choice.
  add(make<TapTracker>(TapLimit{.distance = 10, .wholeWay = true}))->addArea(ui.spr_bg, [this] {
    CCSafeNotificationCenter::postNotification(
        chosen, {{"cellId", candidate.place}, {"heroId", wholeNumber(candidate.hero->id)}});
  });
  add(make<Observer>(chosen, [this](const Value& choice) {
    // News without content leaves the marks as they are.
    if (choice) ui.node_heroSelectParticle->setVisible(choice["cellId"].integer() == candidate.place);
  }));
}

void HeroGarrisonEnterHeadCell::refresh(const OfficeCandidate& shown) {
  // Stored first, since `showState` and the handlers set in `build` read it.
  candidate = shown;
  showIcon(*ui.m_headNode, {{knownPicture(candidate.hero->field("pic") + ".png", ""), 110}});
  ui.m_busyLabel->setString("Lv." + std::to_string(candidate.hero->level));
  // Set on each refresh, because a reused cell may still carry the mark of another hero.
  ui.node_heroSelectParticle->setVisible(candidate.isChosen);
  showState();
}

void HeroGarrisonEnterHeadCell::showState() {
  const HeroState state = candidate.hero->state;
  const bool isFree = state == HeroState::Free;
  // A free hero gets a fixed text, a holder of a post the name of the office, and a hero in any
  // other state no text at all.
  ui.m_nameLabel->setString(isFree                       ? getLang("169922")
                            : state == HeroState::Office ? officeOf(candidate.hero->id)
                                                         : "");
  ui.m_nameLabel->setColor(isFree ? Color{86, 166, 40} : Color{238, 182, 13});
}

}  // namespace kingdom
