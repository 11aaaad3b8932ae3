/*
 * Turns the answer about a march into a flat list of troop members and draws each of them as one
 * cell. readTroop() puts the hero first, then the dragon, then the soldiers. The constructor of
 * the cell picks one of three methods by the member's kind, and all three write to the same
 * outlets.
 */
#include "game/protector/ProtectorDetailSoldierCell.h"

#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/soldier/armies.h"
#include "game/soldier/soldierIcon.h"
#include "game/utility/numberTexts.h"
#include "screen/icons.h"

namespace kingdom {

namespace {
constexpr double iconSide = 88;

std::string property(const std::string& id, const char* field) { return CCCommonUtilsForLua::getPropById(id, field); }
}  // namespace

std::vector<TroopMember> readTroop(const Value& march) {
  std::vector<TroopMember> troop;
  const Value& hero = march["newGeneral"];
  const std::string heroId = hero["generalId"].text();
  // An empty id means that no hero marches, so no member is added for it.
  if (!heroId.empty()) troop.push_back({TroopMember::Hero, heroId, hero["level"].integer()});
  const Value& dragon = march["petDragon"];
  const std::string dragonId = dragon["itemId"].text();
  if (!dragonId.empty()) troop.push_back({TroopMember::Dragon, dragonId, dragon["friendShip"].integer()});
  for (const auto& army : march["soldiers"].items())
    troop.push_back({TroopMember::Soldiers, army["armyId"].text(), army["count"].integer()});
  return troop;
}

ProtectorDetailSoldierCell::ProtectorDetailSoldierCell(const TroopMember& member) {
  // The layout has to be loaded first, since the methods below write into its outlets.
  CustomUtility::LoadUi(ui, *this);
  switch (member.kind) {
    case TroopMember::Soldiers: showSoldiers(member); break;
    case TroopMember::Dragon: showDragon(member); break;
    case TroopMember::Hero: showHero(member); break;
  }
}

void ProtectorDetailSoldierCell::showSoldiers(const TroopMember& army) {
  // Returns before any outlet is written, so the cell of an unknown army keeps what the layout
  // holds.
  if (!findArmy(army.id)) return;
  ui.m_nameLabel->setString(getLang(property(army.id, "name")));
  ui.m_numLabel->setString(CC_CMDITOA(army.number));
  showSoldier(*ui.m_iconNode, army.id, iconSide);
  showSoldierRank(*ui.m_levelNode, army.id);
}

void ProtectorDetailSoldierCell::showDragon(const TroopMember& dragon) {
  // The dragon's own row has its level and full friendship, while name and picture are in the row
  // that "base_id" names.
  const std::string base = property(dragon.id, "base_id");
  const double whole = toNumber(property(dragon.id, "friendship"));
  // An intimacy of 150 out of 600 gives 25 percent; a missing or zero maximum gives 0 instead of a
  // division by zero.
  const double percent = whole > 0 ? static_cast<double>(dragon.number) * 100 / whole : 0;
  ui.m_nameLabel->setString(getLang(property(base, "name")));
  ui.m_numLabel->setString(getLang("164330", numberText(percent) + "%"));
  showIcon(*ui.m_iconNode, {{property(base, "head_icon") + ".png", iconSide}});
  writeLevel(property(dragon.id, "level"));
}

void ProtectorDetailSoldierCell::showHero(const TroopMember& hero) {
  ui.m_nameLabel->setString(getLang(property(hero.id, "name")));
  // The member's number is the hero's level, which goes to the level node instead.
  ui.m_numLabel->setString("1");
  showIcon(*ui.m_iconNode, {{property(hero.id, "pic") + ".png", iconSide}});
  writeLevel(std::to_string(hero.number));
}

void ProtectorDetailSoldierCell::writeLevel(const std::string& level) {
  ui.m_levelNode->add(make<Label>("Lv." + level, 18));
}

}  // namespace kingdom
