/*
 * Draws one row of a garrison, either an army or the free place, and folds its units out below it.
 * build() makes the parts once and refresh() fills them for each new row, so what an earlier row
 * left behind has to be cleared. The height comes from the static sizeOf(), which a list can ask
 * without having a cell. A countdown drives the status line and reports when the army arrives.
 */
#include "game/KingdomMiracle/MiracleDetailCell.h"

#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/utility/utilityFunc.h"

namespace kingdom {

namespace {

bool isTablet() { return CCCommonUtilsForLua::isIosAndroidPad(); }
double closedHeight() { return isTablet() ? 270 : 140; }

/// The room for the button below the units.
double buttonHeight(const GarrisonArmy& army) { return !army.isAtMercy() ? 0 : isTablet() ? 160 : 80; }

double openHeight(const GarrisonRow& row) {
  if (!row.isOpen || !row.army) return 0;
  // On a phone, a grid 200 high and the button's 80 make 280; with the closed row of 140 the cell
  // is 420 high.
  return TroopGrid::heightOf(row.army->units.size(), garrisonUnitSize().height) + buttonHeight(*row.army);
}

}  // namespace

Size MiracleDetailCell::sizeOf(const GarrisonRow& row) { return {row.width, closedHeight() + openHeight(row)}; }

void MiracleDetailCell::build() {
  CustomUtility::LoadUi(ui, *this);
  units = add(make<Node>());
  ui.m_BtnRepatriate->setTitle(getLang("115157"));
  ui.m_BtnRepatriate.on([this] {
    // The callback is copied before the call, because it may lead to a refresh() that replaces the
    // row and with it the function still running.
    const auto answer = row.sentHome;
    answer();
  });
  arrival =
      add(make<Countdown>([this] { return static_cast<double>(row.army ? row.army->arrival - getTimeStamp() : 0); },
                          [this](const TimeLeft& arrives) { showStatus(arrives); }));
  arrival->ended = [this] {
    const auto answer = row.arrived;
    if (answer) answer();
  };
}

void MiracleDetailCell::refresh(const GarrisonRow& shown) {
  row = shown;
  // This has to come before showArmy(), since the button is placed by the width of the cell.
  setContentSize(sizeOf(row));
  units->removeAllChildren();
  ui.m_moveNode->setVisible(row.army.has_value());
  ui.m_unUseNode->setVisible(!row.army);
  ui.m_tipTxt->setString(row.texts->freePlace);
  // showStatus() may leave the line as it is, so the text of the row shown before is wiped here.
  ui.m_statusTxt->setString("");
  // What the row says about the army stays above its units.
  const double open = openHeight(row);
  ui.nodeccb->setPositionY(open);
  ui.m_renderBg->setVisible(row.isOpen);
  ui.m_renderBg->setContentSize({ui.m_renderBg->getContentSize().width, open});
  ui.m_arrow->setRotation(row.isOpen ? -90 : -180);
  ui.m_BtnRepatriate->setVisible(row.isOpen && row.army && row.army->isAtMercy());
  if (row.army) showArmy(*row.army);
  // Comes last, because the countdown reads the arrival from the row and writes over the emptied
  // line.
  arrival->refresh();
}

void MiracleDetailCell::showArmy(const GarrisonArmy& army) {
  showPortrait(*ui.m_icon, army.portrait, 100);
  ui.m_nameTxt->setString(row.texts->title(army));
  ui.m_armyNum->setString(getLang("108557") + ":" + numberText(army.troops));
  if (row.isOpen) showUnits(army);
}

void MiracleDetailCell::showUnits(const GarrisonArmy& army) {
  const auto draw = [isOwn = army.isOwn()](const TroopUnit& unit) { return createGarrisonUnit(unit, isOwn); };
  const double below = buttonHeight(army);
  // The units begin above the strip kept for the button, which is 0 high when there is no button.
  units->add(make<TroopGrid>(army.units, garrisonUnitSize(), draw))->setPositionY(below);
  // The button hangs at the lower edge, wherever the layout has it.
  Node& button = *ui.m_BtnRepatriate;
  // The middle of that strip, for example (300, 40) in a cell 600 wide with a strip of 80. It goes
  // through world space because the button's parent has coordinates of its own.
  const Point middle = convertToWorldSpace({getContentSize().width / 2, below / 2});
  button.setAnchorPoint({0.5, 0.5});
  if (const auto* holder = button.getParent()) button.setPosition(holder->convertToNodeSpace(middle));
}

void MiracleDetailCell::showStatus(const TimeLeft& arrives) {
  if (!row.army) return;
  const auto line = row.texts->status(*row.army, arrives);
  if (!line) return;
  ui.m_statusTxt->setString(line->text);
  if (line->color) ui.m_statusTxt->setColor(*line->color);
}

}  // namespace kingdom
