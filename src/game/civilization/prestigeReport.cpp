// What the server reports of the player's prestige.

#include "CommonLib/LuaCommand.h"
#include "CommonLib/externPlus.h"
#include "engine/Engine.h"
#include "game/civilization/CivilizationController.h"
#include "game/controller/GlobleDataControoller.h"
#include "screen/fields.h"
#include "screen/game.h"

namespace kingdom {

void CivilizationController::getPrestigeDonateInfo() {
  // Passes true for beInit: the numbers are taken over and the news is posted, but no hint about
  // changes appears.
  const auto take = [](const Value& report) { getInstance().setAllCivPrestige(report, true); };
  send({.name = "civilization.prestige.info", .succeeded = take, .showError = flyShownError});
}

void CivilizationController::setAllCivPrestige(const Value& report, bool beInit) {
  // Fields that the report lacks leave the stored values alone, so a partial report does not reset
  // them to 0.
  if (!report["civilization_score"].text().empty()) setCivilizationScore(report["civilization_score"].integer());
  if (report.has("civilizationValueLimit")) setCivilizationValueLimit(report["civilizationValueLimit"].integer());
  if (report.has("periodicLimit")) setNowDonate(report["periodicLimit"].integer());
  std::map<std::int64_t, std::int64_t> changes;
  const std::int64_t own = getCivilizationType();
  for (const auto& record : report["prestiges"].items()) {
    const std::int64_t type = record["civilization_type"].integer();
    const std::int64_t points = record["civilization_prestige"].integer();
    allBehaviorPrestigeLimit[type] = record["periodic_limit"].integer();
    const auto [known, isNew] = allCivPrestige.try_emplace(type, points);
    // A civilization seen for the first time is only stored and does not count as a change.
    // Otherwise exchange stores the new points and returns the old: from 120 to 150 gives 30.
    if (!isNew && known->second != points) changes[type] = points - std::exchange(known->second, points);
    // The rest concerns the player's own civilization, whose points also decide the level.
    if (type != own) continue;
    setCivilizationPrestige(points);
    if (const auto* level = getReputationLevelDatabyPoint(points)) announceLevel(level->level);
  }
  if (!beInit) showChanges(changes);
  // Posted last, so that listeners who ask the controller find the new numbers.
  for (const char* news : {infoNews, donateInfoNews}) CCSafeNotificationCenter::postNotification(news, report);
}

void CivilizationController::announceLevel(std::int64_t level) {
  // The key holds the player and the civilization, so after a change of civilization the highest
  // level is tracked separately.
  const std::string key = GlobalDataCtr::getUuid() + "_updateCivLevel_" + std::to_string(getCivilizationType());
  const std::string highest = engine().defaults.getStringForKey(key);
  // Only a rise above the stored level goes on. With 3 stored, 5 is stored and announced, and a
  // later 4 is ignored.
  if (!highest.empty() && wholeNumber(highest) >= level) return;
  engine().defaults.setStringForKey(key, std::to_string(level));
  // The first level stored under a key is a starting point and is not announced.
  if (!highest.empty()) CCSafeNotificationCenter::postNotification(levelNews, level);
}

void CivilizationController::showChanges(const std::map<std::int64_t, std::int64_t>& changes) {
  std::string lines;
  for (const auto& [type, change] : changes) {
    if (!findCivilization(type)) continue;
    if (!lines.empty()) lines += "\n";
    lines +=
        getCivilizationNameByType(type) + getLang("190405") + ":" + (change > 0 ? "+" : "") + std::to_string(change);
  }
  if (!lines.empty()) hint(lines);
}

}  // namespace kingdom
