/*
 * Sorts a moment against the start and end of a match, and from that decides who may enter and
 * whether a ticket is still worth asking for.
 */
#include "screen/liveMatch.h"

#include "CommonLib/externPlus.h"
#include "game/utility/numberTexts.h"
#include "game/utility/utilityFunc.h"
#include "screen/game.h"
#include "screen/items.h"

namespace kingdom {

MatchState matchState(const MatchTimes& times, std::int64_t now) {
  if (now < times.start) return MatchState::Coming;
  if (now < times.end) return MatchState::Running;
  // With no end set, a match whose start has passed is Unset and not Over, so `isMatchOpen` lets
  // the player in.
  return times.end > 0 ? MatchState::Over : MatchState::Unset;
}

MatchState matchState(const MatchTimes& times) { return matchState(times, getTimeStamp()); }

std::string timeToStart(const MatchTimes& times) {
  return format_time(static_cast<double>(times.start - getTimeStamp()));
}

bool isMatchOpen(const MatchTimes& times) {
  const MatchState state = matchState(times);
  if (state == MatchState::Coming) YesNoDialog::show(getLang("140365", timeToStart(times)));
  return state == MatchState::Running || state == MatchState::Unset;
}

void askForTicket(const std::string& itemId, const MatchTimes& times, std::function<void()> watch) {
  const ToolInfo ticket = getToolInfo(itemId).value_or(ToolInfo());
  YesNoDialog::show(getLang("140366", ticket.name, std::to_string(ticket.count)), [times, watch = std::move(watch)] {
    // The state is worked out anew on agreement, as the match may have ended while the dialog
    // stood open.
    matchState(times) == MatchState::Over ? hint(getLang("140367")) : watch();
  });
}

}  // namespace kingdom
