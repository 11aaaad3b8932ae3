#pragma once

#include <string>
#include <string_view>

#include "value/Value.h"

/// The player's record that the game keeps, by name. Nothing is remembered here; every call reads it afresh.
namespace kingdom::GlobalDataCtr {

/// Month-card id to the game's record of that card.
Value getMonthCardInfoList();
/// Whether a gift pack is a card that the player has not bought yet.
bool canBuyMonthCard(const std::string& packId);
std::string getPlayerName();
/// 0 without a player record.
std::int64_t getPlayerGold();
/// Sets the amount, or adds to it, and lets every display of resources refresh.
void setPlayerGold(const Value& nowGold, bool isAbsolute = true);
/// Books what is left after something was paid, if a reply tells it, and shows it on the main screen.
void bookGold(const Value& reply, std::string_view key = "gold");
std::string getAnalyticID();
std::string getUuid();
/// Hours from the server's time, in some countries with half of one.
double getTimeZone();
/// A server time in seconds on the client's clock.
std::int64_t changeTime(std::int64_t time);
/// The next daily reset, by which the device remembers what it has done today. It stands still in a game that stays
/// open for two days: what counts down or waits for a new day goes by getNextReset.
std::int64_t getTomorrowTime();
/// The next daily reset ahead of now, or of another clock's time.
std::int64_t getNextReset();
std::int64_t getNextReset(std::int64_t now);
std::int64_t getCurServerId();

}  // namespace kingdom::GlobalDataCtr
