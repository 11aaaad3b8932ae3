/*
 * Shows one line of the expedition's history, be it a title, a heading, a kingdom or a lord. Each
 * refresh keeps a copy of its row and fills the node for that kind; a later tap reads this copy,
 * finds the reward id of the lord's place and stage through FortressController, and lets
 * RewardDetails open the window.
 */
#include "game/fortress/FortressHistoryCell.h"

#include "Editor/CustomUtility.h"
#include "game/fortress/FortressController.h"
#include "screen/TapTracker.h"
#include "screen/game.h"
#include "screen/icons.h"
#include "screen/names.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

std::string dateText(std::int64_t seconds) {
  return host("CCCommonUtilsForLua").call("timeStampToUTCDate", seconds).text();
}

}  // namespace

FortressHistoryCell::FortressHistoryCell() {
  CustomUtility::LoadUi(ui, *this);
  details = add(make<RewardDetails>([](const Value& rewards) {
    openWindow("game.CommonPopup.RewardShowView", {{"data", rewards}, {"title", getLang("140041")}});
  }));
  add(make<TapTracker>(TapLimit{tapSlip()}))->addArea(ui.m_rankNode, [this] {
    if (row.kind == HistoryRow::Lord)
      details->ask(FortressController::getRwdIdByRankAndStage(row.lord.ranking, row.stage));
  });
}

// The same cell is filled again and again, so whatever an earlier row may have left is hidden or
// removed first. Without that, icons would pile up.
void FortressHistoryCell::refresh(const HistoryRow& shown) {
  row = shown;
  details->ask("");
  ui.m_titleNode->setVisible(row.kind == HistoryRow::Title);
  ui.m_topNode->setVisible(row.kind == HistoryRow::Heading);
  ui.m_rankNode->setVisible(row.kind == HistoryRow::Kingdom || row.kind == HistoryRow::Lord);
  for (const auto& ground : {ui.m_bgRed.get(), ui.m_bgGreen.get()}) ground->setVisible(false);
  ui.m_iconNode->removeAllChildren();
  switch (row.kind) {
    case HistoryRow::Title: return ui.m_titleLabel->setString(getLang("170973", dateText(row.time)));
    case HistoryRow::Heading: return ui.m_topLabel->setString(getLang(row.heading));
    case HistoryRow::Kingdom: return showKingdom(row.kingdom);
    case HistoryRow::Lord: return showLord(row.lord);
  }
}

void FortressHistoryCell::showKingdom(const ExpeditionResult::Kingdom& kingdom) {
  // A kingdom has no ranking, so the winner is written as 1 and the other as 2. Both get the red
  // ground.
  write(kingdom.hasWon ? 1 : 2, kingdom.name, std::to_string(kingdom.server), true);
  showIcon(*ui.m_iconNode, {{kingdom.banner + ".png", 60}});
}

void FortressHistoryCell::showLord(const ExpeditionLord& lord) {
  constexpr std::int64_t lastOfBest = 3;
  // Places 1 to 3 stand on red, 4 and beyond on green.
  write(lord.ranking, allianceTag(lord.abbr) + lord.name, lord.server, lord.ranking <= lastOfBest);
  showPortrait(*ui.m_iconNode, lord.head, 45);
}

void FortressHistoryCell::write(std::int64_t place, const std::string& name, const std::string& server, bool isRed) {
  ui.m_rankLabel->setString(std::to_string(place));
  ui.m_playerLabel->setString(name);
  ui.m_serverLabel->setString("#" + server);
  ui.m_bgRed->setVisible(isRed);
  ui.m_bgGreen->setVisible(!isRed);
}

}  // namespace kingdom
