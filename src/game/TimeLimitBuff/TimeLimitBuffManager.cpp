/*
 * Picks from the rows of "server_buff" those whose effect has a value above 0 for the player, and
 * turns them into texts and picture names ready to show. Nothing is kept between calls, so the
 * answer is as fresh as the effects.
 */
#include "game/TimeLimitBuff/TimeLimitBuffManager.h"

#include <algorithm>

#include "CommonLib/externPlus.h"
#include "screen/effects.h"

namespace kingdom {

namespace {

bool isRunning(const Value& row) { return playerEffect(row["buff_effect"].integer()) > 0; }

/// "id|place": a text with one place to fill.
std::string filledText(const std::string& text) {
  // "12|30" becomes text 12 with "30" filled in. Only the first bar splits, and without one the
  // whole text is the id.
  const auto bar = text.find('|');
  return bar == std::string::npos ? getLang(text) : getLang(text.substr(0, bar), text.substr(bar + 1));
}

}  // namespace

bool TimeLimitBuffManager::checkEnableState() {
  const Value rows = CCCommonUtilsForLua::getGroupByKey("server_buff");
  return std::ranges::any_of(rows.entries(), [](const auto& entry) { return isRunning(entry.second); });
}

std::vector<TimeLimitBuff> TimeLimitBuffManager::getBuffData() {
  std::vector<TimeLimitBuff> buffs;
  for (const auto& [id, row] : CCCommonUtilsForLua::getGroupByKey("server_buff").entries()) {
    if (!isRunning(row)) continue;
    buffs.push_back({.effect = row["buff_effect"].integer(),
                     .icon = row["buff_icon"].text() + ".png",
                     .name = getLang(row["buff_name"]),
                     .description = filledText(row["buff_dec"].text())});
  }
  return buffs;
}

}  // namespace kingdom
