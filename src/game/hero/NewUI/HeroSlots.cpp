#include "game/hero/NewUI/HeroSlots.h"

#include "CommonLib/externPlus.h"
#include "game/hero/NewUI/HeroMainUi.h"
#include "game/hero/NewUI/NewHeroEquipPanel.h"
#include "screen/PopupView.h"
#include "screen/game.h"
#include "screen/icons.h"
#include "screen/particles.h"

namespace kingdom {

namespace {

constexpr int golden = 5;

/// The frame that marks the quality of a piece.
const char* frameOf(std::int64_t color) {
  constexpr const char* frames[] = {"icon_kuang_bai.png", "icon_kuang_lv.png",    "icon_kuang_lan.png",
                                    "icon_kuang_zi.png",  "icon_kuang_cheng.png", "icon_kuang_jin.png"};
  return color >= 0 && color < std::ssize(frames) ? frames[color] : "";
}

}  // namespace

HeroSlots::HeroSlots(HeroMainUi& layout) : ui(layout) {
  for (int place = 0; place < EquipPlace::OfHero; ++place) {
    auto& slot = ui.slots[place];
    const std::string number = std::to_string(place + 1);
    const std::string chooses = "onClickEquip" + number;
    const std::string takesOff = "onTakeOffClick" + number;
    slot.takeOff->setTitle(getLang("119003"));
    ui.on(chooses, [this, place] { choose(place); });
    ui.on(takesOff, [this, place] {
      if (hero) takeOffEquipment(hero->id, place);
    });
  }
  ui.on("onEquipClick", [this] { close(); });
  showChosen();
}

HeroSlots::~HeroSlots() = default;

void HeroSlots::show(const HeroRef& shown) {
  const bool isOther = hero != shown;
  hero = shown;
  for (int place = 0; place < EquipPlace::OfHero; ++place) drawSlot(place);
  if (isOpen() && (isOther || !obstacle().empty())) return close();
  if (panel) panel->refresh();
  showChosen();
}

void HeroSlots::drawSlot(int place) {
  auto& slot = ui.slots[place];
  const auto piece = hero->isOwned ? wornEquipment(hero->id, place) : std::nullopt;
  slot.cover->setVisible(!piece);
  slot.mark->setVisible(!piece);
  slot.levelGround->setVisible(piece.has_value());
  slot.level->setString(piece ? "Lv." + std::to_string(piece->level) : "");
  slot.holder->removeAllChildren();
  if (!piece) return;
  showEquipmentIcon(*slot.holder, *piece, 90);
  if (const auto frame = CCLoadSprite::createSprite(frameOf(piece->color))) slot.holder->addChild(frame);
  if (!piece->isSuit || !isFunOpenByKey("suit")) return;
  const auto sparks = addParticles(*slot.holder, piece->color == golden ? "LordSuitY_" : "LordSuitO_", 0, 2);
  sparks->setScale(1.2);
  sparks->setZOrder(-1);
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
    ui.slots[place].takeOff->setVisible(false);
  }
  const auto worn = isOpen() ? wornEquipment(hero->id, chosen) : std::nullopt;
  ui.node_equipContent->setVisible(worn.has_value());
  if (isOpen()) ui.m_labelEquipName->setString(EquipPlace::nameOf(chosen));
  if (!worn) return;
  ui.slots[chosen].takeOff->setVisible(true);
  ui.txt_equipContentTitle->setString(worn->name);
  ui.node_equipContentCell->removeAllChildren();
  const double height = writeAttributes(*ui.node_equipContentCell, worn->attributes, {.names = -190, .values = 100});
  const double whole = ui.img_equipContentBg->getContentSize().height;
  if (whole > 0) ui.img_equipContentBg->setScaleY(height / whole);
}

}  // namespace kingdom
