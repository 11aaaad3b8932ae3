#pragma once

#include <cstdint>
#include <functional>
#include <string>

/// Battles between alliances that the player may watch.
namespace kingdom {

/// In seconds of the server's time; 0 where none is set.
struct MatchTimes {
  std::int64_t start = 0;
  std::int64_t end = 0;
};
enum class MatchState { Unset, Coming, Running, Over };
MatchState matchState(const MatchTimes& times, std::int64_t now);
/// At this moment.
MatchState matchState(const MatchTimes& times);
/// "00:01:30" until it starts.
std::string timeToStart(const MatchTimes& times);

/// Whether the player may come in now. Who is too early is told how long it takes. Of a match without times the server
/// knows more.
bool isMatchOpen(const MatchTimes& times);
/// Asks for a ticket, an item that the server takes when the player comes in. Who agrees when the match is over keeps
/// it.
void askForTicket(const std::string& itemId, const MatchTimes& times, std::function<void()> watch);

}  // namespace kingdom
