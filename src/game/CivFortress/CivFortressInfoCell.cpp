/*
 * Draws one row of the garrison list: either the summary lines or one troop whose units fold out
 * below it. The row passed to refresh is copied first, since the drawing methods and the tap on
 * the arrow read that copy. One height function feeds sizeOf, refresh and showTroop, so the cell's
 * size, the raised upper part and the unit grid agree. A tap changes nothing here: it calls the
 * row's callback, and the new state comes back through refresh.
 */
#include "game/CivFortress/CivFortressInfoCell.h"

#include "Editor/CustomUtility.h"
#include "game/CivFortress/YuanJunSoldierCell.h"
#include "screen/TapTracker.h"
#include "screen/placing.h"

namespace kingdom {

namespace {

constexpr Size closedSize{640, 130};
constexpr Size unitSize{320, 100};

double unitsHeight(const FortressGarrisonRow& row) {
  return row.isOpen && row.troop ? TroopGrid::heightOf(row.troop->units.size(), unitSize.height) : 0;
}

}  // namespace

// Each troop whose uid is not the owner's adds one helper. With 300 soldiers of the owner and
// helping troops of 100 and 50, the counts are 2, 300, 150 and 450. Without a level the helpers
// stand without their limit.
std::vector<FortressGarrisonRow::Line> garrisonSummary(const CivFortress& fortress, const CivFortressLevel* level) {
  double own = 0;
  double aid = 0;
  std::int64_t helpers = 0;
  for (const auto& troop : fortress.army) {
    const bool isOwn = troop.uid == fortress.uid;
    (isOwn ? own : aid) += troop.troops;
    if (!isOwn) ++helpers;
  }
  const auto of = [](double count, std::int64_t most) { return numberText(count) + "/" + std::to_string(most); };
  return {{"310016", std::to_string(helpers) + (level ? "/" + std::to_string(level->garrison_quantity) : "")},
          {"310034", of(own, fortress.maxMarchSoldierCount)},
          {"310035", of(aid, fortress.maxAidSoldierCount)},
          {"310036", of(own + aid, fortress.maxMarchSoldierCount + fortress.maxAidSoldierCount)}};
}

Size CivFortressInfoCell::sizeOf(const FortressGarrisonRow& row) {
  return {closedSize.width, closedSize.height + unitsHeight(row)};
}

CivFortressInfoCell::CivFortressInfoCell() {
  CustomUtility::LoadUi(ui, *this);
  add(make<TapTracker>(TapLimit{.distance = 20, .wholeWay = true}))->addArea(ui.m_arrow, [this] {
    // The call can lead back to refresh, which overwrites row and the function in it while that
    // still runs. The copy keeps it alive.
    const auto fold = row.fold;
    if (row.troop) fold();
  });
}

void CivFortressInfoCell::refresh(const FortressGarrisonRow& shown) {
  row = shown;
  setContentSize(sizeOf(row));
  ui.m_baseNode->setVisible(row.troop.has_value());
  ui.m_tipsNode->setVisible(!row.troop);
  // What the row says stays above its units.
  const double units = unitsHeight(row);
  ui.m_bgNode->setPositionY(units);
  ui.m_baseNode->setPositionY(units);
  row.troop ? showTroop(*row.troop) : showSummary();
}

void CivFortressInfoCell::showSummary() {
  Label* const names[] = {&*ui.m_troopName1, &*ui.m_troopName2, &*ui.m_troopName3, &*ui.m_troopName4};
  Label* const numbers[] = {&*ui.m_troopNum1, &*ui.m_troopNum2, &*ui.m_troopNum3, &*ui.m_troopNum4};
  // There are four pairs of labels, so a summary must not hold more than four lines.
  for (std::size_t i = 0; i < row.summary.size(); ++i) {
    names[i]->setString(getLang(row.summary[i].title));
    numbers[i]->setString(row.summary[i].number);
    putBehind(*numbers[i], *names[i], 6);
  }
}

void CivFortressInfoCell::showTroop(const FortressTroop& troop) {
  showPortrait(*ui.m_headNode, troop.portrait, 95, 78);
  ui.m_nameLabel->setString(troop.name);
  ui.m_soldierLabel->setString(getLang("108557") + ":" + numberText(troop.troops));
  ui.m_statusTxt->setString(getLang("115346"));
  ui.m_arrow->setRotation(row.isOpen ? 270 : 180);
  ui.m_renderBg->setVisible(row.isOpen);
  ui.m_infoList->setVisible(row.isOpen);
  // A cell is filled again for other rows, so the former grid has to go even when this row is
  // closed.
  ui.m_infoList->removeAllChildren();
  if (!row.isOpen) return;
  const double height = unitsHeight(row);
  ui.m_renderBg->setContentSize({620, height});
  // m_baseNode was raised by this same height, so the negative offset takes the grid back down by
  // as much.
  ui.m_infoList
      ->add(make<TroopGrid>(
          troop.units, unitSize,
          [race = troop.raceType](const TroopUnit& unit) { return make<YuanJunSoldierCell>(unit, race); }))
      ->setPositionY(-height);
}

}  // namespace kingdom
