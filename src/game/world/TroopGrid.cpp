/*
 * Splits an army record into its units, lays them out in two columns and draws each one as an icon
 * with texts. readUnits fixes the order, TroopGrid gives each unit its place, and the create
 * function passed to it makes the node. createGarrisonUnit is one such maker: it builds a
 * GarrisonUnit, which draws a dragon, a hero or soldiers by the unit's kind. All its measures come
 * from one of two sets, for phones or for tablets.
 */
#include "game/world/TroopGrid.h"

#include <cmath>

#include "CommonLib/externPlus.h"
#include "engine/Label.h"
#include "engine/Sprite.h"
#include "game/utility/numberTexts.h"
#include "screen/fields.h"
#include "screen/gameNodes.h"
#include "screen/icons.h"
#include "screen/names.h"

namespace kingdom {

std::vector<TroopUnit> readUnits(const Value& army) {
  std::vector<TroopUnit> units;
  if (army["petDragon"]) units.push_back({TroopUnit::Dragon, army["petDragon"]});
  if (army["newGeneral"]) units.push_back({TroopUnit::Hero, army["newGeneral"]});
  for (const auto& soldiers : army["soldiers"].items()) units.push_back({TroopUnit::Soldiers, soldiers});
  return units;
}

TroopGrid::TroopGrid(const std::vector<TroopUnit>& units, Size unitSize,
                     const std::function<Ref<Node>(const TroopUnit& unit)>& create) {
  // An odd unit still takes a full line: three units of height 120 need 240.
  const double height = heightOf(units.size(), unitSize.height);
  setContentSize({2 * unitSize.width, height});
  for (std::size_t i = 0; i < units.size(); ++i) {
    const auto unit = create(units[i]);
    // A unit that create declines leaves its place empty; the others do not move up.
    if (!unit) continue;
    // Places count from the bottom left, so the first line gets the largest y. With three units of
    // height 120, the first two stand at y 120 and the third at 0.
    unit->setPosition(i % 2 == 0 ? 0 : unitSize.width, height - unitSize.height * static_cast<double>(i / 2 + 1));
    addChild(unit);
  }
}

namespace {

using CCCommonUtilsForLua::getPropById;

struct Metrics {
  double height, textSize, levelSize, iconSide, soldierSide, rankSide, starSide, starScale;
};

// Both sets are static, so the reference that each GarrisonUnit keeps stays valid.
const Metrics& metrics() {
  static constexpr Metrics phone{120, 22, 18, 90, 120, 40, 30, 0.3};
  static constexpr Metrics tablet{220, 48, 32, 180, 220, 80, 60, 0.5};
  return CCCommonUtilsForLua::isIosAndroidPad() ? tablet : phone;
}

class GarrisonUnit : public Node {
 public:
  // The members below are initialised before this body runs, so the icon already exists as a child
  // and only needs its position and picture.
  GarrisonUnit(const TroopUnit& unit, bool isOwn) {
    setContentSize(garrisonUnitSize());
    icon->setPosition(column, size.height * 0.55);
    switch (unit.kind) {
      case TroopUnit::Dragon: showDragon(unit.record); break;
      case TroopUnit::Hero: showHero(unit.record); break;
      case TroopUnit::Soldiers: showSoldiers(unit.record, isOwn); break;
    }
  }

 private:
  void showDragon(const Value& dragon) {
    // Without its item or its friendship a dragon shows neither icon nor text.
    if (!dragon.has("itemId") || !dragon.has("friendShip")) return;
    // Picture and name belong to the base entry that the item refers to; level and highest
    // friendship belong to the item itself.
    const std::string id = dragon["itemId"].text(), base = getPropById(id, "base_id");
    const double most = toNumber(getPropById(id, "friendship"));
    // Rounded down, so 100% appears only once the maximum is reached: 50 of 120 gives 41. An
    // unknown maximum gives 0 instead of a division by zero.
    const double percent = most > 0 ? std::floor(dragon["friendShip"].number() * 100 / most) : 0;
    showIcon(*icon, {{getPropById(base, "head_icon") + ".png", size.iconSide}});
    write(getLang(getPropById(base, "name")), getLang("164330", numberText(percent) + "%"));
    writeLevel(getPropById(id, "level"));
  }

  void showHero(const Value& hero) {
    const std::string id = hero["generalId"].text();
    // The icon is drawn even without an id, while the texts need one and the level is written only
    // when the record has it.
    showIcon(*icon, {{knownPicture(getPropById(id, "pic") + ".png", "hero_head_1.png"), size.iconSide}});
    if (!id.empty()) write(getLang(getPropById(id, "title")), getLang(getPropById(id, "name")));
    if (hero.has("level")) writeLevel(hero["level"].text());
  }

  // The rank is cut from the end of the id; an id shorter than two characters is used whole, which
  // keeps the start of the cut from falling below 0.
  void showSoldiers(const Value& soldiers, bool isOwn) {
    const std::string id = soldiers["armyId"].text();
    auto& armies = host("ArmyController");
    showIcon(*icon, {{armies.call("getArmyIconById", id).text(), size.soldierSide}});
    write(nameById(id), CC_CMDITOA(soldiers["count"]));
    // The last two digits of an army count its ranks from 0.
    const std::string rank = id.substr(id.size() - std::min<std::size_t>(id.size(), 2));
    const auto numeral = add(make<Node>());
    numeral->setPosition(column, low);
    // Ranks count from 0 but the pictures from 1, so an id that ends in 03 shows "Roman_4.png".
    showIcon(*numeral, {{"Roman_" + std::to_string(wholeNumber(rank) + 1) + ".png", size.rankSide}});
    // For the player's own soldiers the army controller is asked for the present stars; for others
    // the record has to do.
    showStars(isOwn ? armies.call("getInstance").call("getStarlvById", id) : soldiers["star"]);
  }

  void showStars(const Value& stars) {
    if (stars.integer() < 1) return;
    const auto badge = add(make<Node>());
    // Up and to the right of the icon's centre by a third of the soldier picture: on a phone from
    // (60, 66) to (100, 106).
    badge->setPosition(icon->getPosition() + Point{size.soldierSide / 3, size.soldierSide / 3});
    showIcon(*badge, {{"soldier_star_lv.png", size.starSide}});
    const auto number = createGoldenText(stars.text());
    if (number) badge->add(number)->setScale(size.starScale);
  }

  void write(const std::string& upper, const std::string& lower) {
    // Both lines start 5 right of the icon's square and are centred on their heights: on a phone
    // at x 125, with y 78 and 36.
    for (const auto& [text, y] : {std::pair(upper, size.height * 0.65), std::pair(lower, low)}) {
      const auto label = add(make<Label>(text, size.textSize));
      label->setAnchorPoint({0, 0.5});
      label->setPosition(2 * column + 5, y);
    }
  }

  void writeLevel(const std::string& level) {
    const auto label = add(make<Label>("Lv." + level, size.levelSize));
    label->setAnchorPoint({0.5, 0});
    label->setPosition(column, 0);
  }

  // The order of these members matters: column and low are calculated from size, and members are
  // initialised in the order of their declaration.
  const Metrics& size = metrics();
  const double column = size.height / 2;  ///< of the icon
  const double low = size.height * 0.3;   ///< the lower text
  const Ref<Node> icon = add(make<Node>());
};

}  // namespace

// Two units side by side fill the screen's width, which suits the two columns of TroopGrid.
Size garrisonUnitSize() { return {engine().getScreenSize().width / 2, metrics().height}; }

Ref<Node> createGarrisonUnit(const TroopUnit& unit, bool isOwn) { return make<GarrisonUnit>(unit, isOwn); }

}  // namespace kingdom
