#pragma once

#include <functional>
#include <optional>
#include <string>

#include "value/Value.h"

/// What the screens of the dragon world cup ask of the server. A good answer goes to DragonWorldCupManager, then the
/// screens hear of it (WorldCupNews). Until then the manager has none of what is asked for, since it may have changed.
/// A refusal rises as a text. `ended` runs whichever way a request went.
namespace kingdom::WorldCupRequests {

using Ended = std::function<void()>;

void season(Ended ended = {});
void signUp();
void ranking(Ended ended);

void members(Ended ended);
/// The uids of the chosen ones, each list joined by ";". `confirmed` runs when the server has agreed.
void confirmMembers(const std::string& selected, const std::string& firstOn, std::function<void()> confirmed);
/// Sends a member onto the battlefield, or takes him off it. It is asked for by his uid (`isAsked`).
void sendMember(const std::string& uid, bool isFighting);

void rooms();
/// What a choice is asked for by.
inline constexpr const char* roomChoice = "worldcup.battleTimeConfirm";
/// `timeIndex` is the number of the battle in a knockout round, which has three; nothing in the group stage. `chosen`
/// runs when the server has agreed.
void chooseRoom(std::int64_t index, std::optional<std::int64_t> timeIndex, std::function<void()> chosen);

void groupMatch();
void knockoutMatch(Ended ended);
void championDetail(const std::string& allianceId, Ended ended);

/// Battles that the player may watch; with a keyword, those that it finds.
void battles(const std::optional<std::string>& keyword, Ended ended);

void support(const std::string& allianceId);
void supportReward(Ended ended);
/// The player has shared the cup with friends.
void share();
void shareReward(Ended ended);

void groupPrizes();
void knockoutPrizes(Ended ended);
void playOffPrizes(Ended ended);

/// The best alliances of the season.
void hallOfFame();
/// What the player's alliance says in the hall, or the player alone.
void declare(bool isOfAlliance, const std::string& text, Ended ended);

/// What a journey to a battle is asked for by.
inline constexpr const char* entry = "worldcup.enter";
/// On the way to another server the player waits until the game takes over. `stays` runs when he is refused.
void enter(const std::string& allianceId, bool isOb, Ended stays);
void leave(Ended stays);

}  // namespace kingdom::WorldCupRequests
