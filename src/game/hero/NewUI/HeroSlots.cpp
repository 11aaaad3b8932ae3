/*
 * Keeps the equipment slots of a hero page in step with the hero and with the one list that may be
 * open. A tap goes to choose, which asks obstacle, sets chosen and lets fillList build the panel;
 * close undoes this. Both draw the result through showChosen and then call toggled. No list can
 * open before show has supplied a hero.
 */
#include "game/hero/NewUI/HeroSlots.h"

#include "CommonLib/externPlus.h"
#include "game/hero/NewUI/HeroMainUi.h"
#include "game/hero/NewUI/NewHeroEquipPanel.h"
#include "screen/PopupView.h"
#include "screen/game.h"
#include "screen/icons.h"
#include "screen/particles.h"

namespace kingdom {

HeroSlots::HeroSlots(HeroMainUi& layout) : ui(layout) {
  for (int place = 0; place < EquipPlace::OfHero; ++place) {
    auto& slot = ui.slots[place];
    slot.takeOff->setTitle(getLang("119003"));
    slot.button.on([this, place] { choose(place); });
    slot.takeOff.on([this, place] {
      if (hero) takeOffEquipment(hero->id, place);
    });
  }
  ui.m_equipCloseBtn.on([this] { close(); });
  showChosen();
}

HeroSlots::~HeroSlots() = default;

void HeroSlots::show(const HeroRef& shown) {
  // Compared before hero is overwritten, as an open list belongs to the former hero.
  const bool isOther = hero != shown;
  hero = shown;
  for (int place = 0; place < EquipPlace::OfHero; ++place)
    ui.slots[place].show(hero->isOwned ? wornEquipment(hero->id, place) : std::nullopt);
  if (isOpen() && (isOther || !obstacle().empty())) return close();
  if (panel) panel->refresh();
  showChosen();
}

std::string HeroSlots::obstacle() const {
  if (hero->state == HeroState::Garrison && !isFunOpenByKey("general_station_equip")) return "169735";
  if (hero->state == HeroState::March) return "169706";
  if (hero->state == HeroState::Captured) return "169707";
  if (hero->state == HeroState::Dead) return "169708";
  return isFunOpenByKey("general_equipment") ? "" : "119023";
}

void HeroSlots::choose(int place) {
  if (!hero || !hero->isOwned) return;
  if (const std::string reason = obstacle(); !reason.empty()) return hint(getLang(reason));
  if (place == chosen) return;
  // Set first, since fillList and showChosen both read it. A change from place 0 to place 2
  // rebuilds the list without closing it, and toggled is called then too.
  chosen = place;
  fillList();
  showChosen();
  if (toggled) toggled();
}

void HeroSlots::close() {
  chosen = none;
  panel = nullptr;
  ui.m_equipListNode->removeAllChildren();
  showChosen();
  if (toggled) toggled();
}

void HeroSlots::fillList() {
  Node& place = *ui.m_equipListNode;
  const Size size = place.getContentSize();
  place.removeAllChildren();
  place.add(make<ColorLayer>(colors::black, 153, Size{size.width, size.height + 38}));
  // The callback holds its own copies of the hero id and the place, so it keeps naming those that
  // the list was made for.
  panel = NewHeroEquipPanel::create(
      size,
      {.heroId = hero->id, .place = chosen, .putOn = [heroId = hero->id, place = chosen](const std::string& uuid) {
         putOnEquipment(heroId, place, uuid);
       }});
  if (panel) place.addChild(panel);
}

void HeroSlots::showChosen() {
  ui.m_equipBagNode->setVisible(isOpen());
  for (int place = 0; place < EquipPlace::OfHero; ++place) {
    ui.slots[place].selection->setVisible(place == chosen);
    // Hidden in every slot first; the chosen one alone gets it back, if something is worn there.
    ui.slots[place].takeOff->setVisible(false);
  }
  const auto worn = isOpen() ? wornEquipment(hero->id, chosen) : std::nullopt;
  ui.content.show(worn);
  if (isOpen()) ui.m_labelEquipName->setString(EquipPlace::nameOf(chosen));
  if (worn) ui.slots[chosen].takeOff->setVisible(true);
}

}  // namespace kingdom
