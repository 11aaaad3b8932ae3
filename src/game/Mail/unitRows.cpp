/*
 * Turns what a report tells of troops, dragons, heroes and losses into nodes for its lines. The
 * row structs hold plain data, partly read from report entries, and calling one builds its node.
 * Troops, dragons and heroes share one cell layout, filled from the host's army controller or from
 * property rows found by id. Losses use the low plain row instead.
 */
#include "game/Mail/unitRows.h"

#include <cctype>

#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "engine/Label.h"
#include "game/Mail/plainRow.h"
#include "game/utility/numberTexts.h"
#include "screen/Layout.h"
#include "screen/icons.h"
#include "screen/names.h"

namespace kingdom {

namespace {

using CCCommonUtilsForLua::getPropById;

/// What all units are shown in.
class UnitCell : public Node {
 public:
  UnitCell() { CustomUtility::LoadUi(ui, *this); }

  void show(const std::string& name, const std::string& count) {
    ui.m_nameText->setString(name);
    ui.m_numText->setString(count);
  }
  void showLevel(const std::string& level) {
    constexpr double fontSize = 18;
    ui.m_levelNode->add(make<Label>("Lv." + level, fontSize));
  }

  struct Ui : Layout {
    Ui() : Layout("NEW_MailArmyInfoCell.ccbi") {}
    OUTLET(Label, m_nameText);
    OUTLET(Label, m_numText);
    OUTLET(Node, m_headPicNode);
    OUTLET(Node, m_levelNode);
  } ui;
};

/// A number on a star, to the upper right of the picture's middle.
void addStars(Node& picture, double side, double stars) {
  constexpr int fontSize = 8;
  const auto badge = CCLoadSprite::createSprite("soldier_star_lv.png");
  if (!badge) return;
  badge->setScale(0.8);
  // The offsets are shares of the picture's side: for 110 the badge stands 34.375 to the right and
  // 41.25 up.
  badge->setPosition(side * 5 / 16, side * 3 / 8);
  picture.addChild(badge);
  const Value number = host("CCLabelQZBMFont").call("create3", Value(stars).text(), "pve_fnt_boss.fnt");
  number.call("setFontSize", fontSize);
  const Size size = badge->getContentSize();
  badge->add(number.object<Node>())->setPosition(size.width / 2, size.height / 2);
}

// The share of the dragon's "friendship" property that its intimacy has reached, so 50 of 200
// gives 25 percent. A dragon without that property, or with 0 there, gets "0%" rather than a
// division by zero.
std::string intimacyText(const DragonRow& dragon) {
  const double most = Value(getPropById(dragon.id, "friendship")).number();
  if (dragon.intimacy <= 0 || most <= 0) return "0%";
  return withDecimals(dragon.intimacy * 100 / most, 2) + "%";
}

}  // namespace

// Reads only the last two characters and adds 1, as ids count from 00: "107003" gives 4 and
// "107009" gives 10. An id that is shorter or ends otherwise gives nothing, and the cell then
// shows no level.
std::optional<int> TroopRow::level() const {
  if (id.size() < 2) return {};
  const char tens = id[id.size() - 2];
  const char ones = id.back();
  const auto isDigit = [](char c) { return c >= '0' && c <= '9'; };
  return isDigit(tens) && isDigit(ones) ? std::optional((tens - '0') * 10 + ones - '0' + 1) : std::nullopt;
}

Ref<Node> TroopRow::operator()() const {
  constexpr double side = 110;
  const auto cell = make<UnitCell>();
  auto& army = host("ArmyController");
  const Value owner = race ? Value(*race) : Value();
  cell->show(army.call("getArmyNameById", id, owner).text(), count >= 0 ? countText(count, isRough) : "");
  if (const auto shown = level()) showIcon(*cell->ui.m_levelNode, {{"Roman_" + std::to_string(*shown) + ".png"}});
  // Name, count and level are set by now, so a troop the host has no data for still gets its line,
  // just without picture and stars.
  if (!host("GlobalData").call("getArmyInfoById", id)) return cell;
  for (int group = 200; group <= 204; ++group) CCLoadSprite::doResourceByCommonIndex(group, true);
  showIcon(*cell->ui.m_headPicNode, {{army.call("getArmyIconById", id, owner).text(), side}});
  if (stars >= 1) addStars(*cell->ui.m_headPicNode, side, stars);
  return cell;
}

// Level and friendship belong to the dragon's own row, while name and head picture come from the
// row that its "base_id" points to.
Ref<Node> DragonRow::operator()() const {
  const auto cell = make<UnitCell>();
  const std::string base = getPropById(id, "base_id");
  cell->show(nameById(base), getLang("164330", intimacyText(*this)));
  cell->showLevel(getPropById(id, "level"));
  showIcon(*cell->ui.m_headPicNode, {{getPropById(base, "head_icon") + ".png", 90}});
  return cell;
}

Ref<Node> HeroRow::operator()() const {
  const auto cell = make<UnitCell>();
  // Sets the name alone instead of calling show, because a hero has no count to put beside it.
  cell->ui.m_nameText->setString(getLang(getPropById(id, "title")) + " " + nameById(id));
  cell->showLevel(level);
  showIcon(*cell->ui.m_headPicNode, {{knownPicture(getPropById(id, "pic") + ".png", "hero_head_1.png"), 80}});
  return cell;
}

// Ids from 107900 on are fortifications, whose picture is named after the id: "107901" gives
// "ico107901.png". For lower ids the army controller names the picture.
Ref<Node> LossRow::operator()() const {
  constexpr double firstFortification = 107900;
  const bool isFortification = Value(id).number() >= firstFortification;
  const std::string picture =
      isFortification ? "ico" + id + ".png" : host("ArmyController").call("getArmyIconById", id).text();
  return plainRow(picture, nameById(id), countText(count));
}

DragonRow readDragonRow(const Value& entry) {
  return {.id = entry["dragonId"].text(), .intimacy = entry["friendly"].number()};
}

HeroRow readHeroRow(const Value& entry) {
  // A hero listed without a level is shown with level 1.
  return {.id = entry["generalId"].text(), .level = entry.has("level") ? entry["level"].text() : "1"};
}

}  // namespace kingdom
