/*
 * Fills one unit's cell in a fold-out garrison troop with a name, a second text and a picture. The
 * constructor picks one of three methods by the unit's kind, and each reads its own fields from
 * the record. Dragons and heroes also get a level; soldiers take name and icon from the host, and
 * only they need the race.
 */
#include "game/CivFortress/YuanJunSoldierCell.h"

#include "Editor/CustomUtility.h"
#include "game/hero/heroFigures.h"
#include "game/soldier/soldierIcon.h"
#include "game/utility/numberTexts.h"

namespace kingdom {

namespace {
std::string property(const std::string& id, const char* field) { return CCCommonUtilsForLua::getPropById(id, field); }
}  // namespace

YuanJunSoldierCell::YuanJunSoldierCell(const TroopUnit& unit, std::int64_t raceType) {
  CustomUtility::LoadUi(ui, *this);
  switch (unit.kind) {
    case TroopUnit::Dragon: showDragon(unit.record); break;
    case TroopUnit::Hero: showHero(unit.record); break;
    case TroopUnit::Soldiers: showSoldiers(unit.record, raceType); break;
  }
}

void YuanJunSoldierCell::showDragon(const Value& dragon) {
  const std::string id = dragon["itemId"].text();
  // Name and picture come from the base entry, level and full friendship from the dragon's own.
  const std::string base = property(id, "base_id");
  const double whole = toNumber(property(id, "friendship"));
  // A friendship of 50 out of 200 gives 25 percent. A whole of 0 or less gives 0 instead of a
  // division by it.
  const double percent = whole > 0 ? dragon["friendShip"].number() * 100 / whole : 0;
  ui.m_nameTxt->setString(getLang(property(base, "name")));
  ui.m_numTxt->setString(getLang("164330", numberText(percent) + "%"));
  ui.m_levelTxt->setString("Lv." + property(id, "level"));
  if (const auto head = CCLoadSprite::createSprite(property(base, "head_icon") + ".png"))
    ui.m_icon->add(head)->setScale(0.7);
}

void YuanJunSoldierCell::showHero(const Value& hero) {
  const std::string id = hero["generalId"].text();
  ui.m_nameTxt->setString(getLang(property(id, "title")));
  ui.m_numTxt->setString(getLang(property(id, "name")));
  ui.m_levelTxt->setString("Lv." + hero["level"].text());
  const auto head = createHeroHead(id);
  // Without a head the cell keeps its texts and just has no picture.
  if (!head) return;
  head->setScale(0.6);
  head->setPositionY(-40);
  ui.m_icon->addChild(head);
}

void YuanJunSoldierCell::showSoldiers(const Value& soldiers, std::int64_t raceType) {
  const std::string id = soldiers["armyId"].text();
  auto& armies = host("ArmyController");
  ui.m_nameTxt->setString(armies.call("getArmyNameById", id, raceType).text());
  ui.m_numTxt->setString(CC_CMDITOA(soldiers["count"]));
  const Value icon = host("SoldierIconCell")
                         .call("create", armies.call("getArmyIconById", id), 88, id, true, soldiers["star"].integer());
  if (const auto shown = icon.object<Node>()) ui.m_icon->addChild(shown);
  // The rank has a node of its own, so it appears even when no icon came back.
  showSoldierRank(*ui.m_icon->add(make<Node>()), id);
}

}  // namespace kingdom
