#pragma once

#include <cstdint>
#include <functional>
#include <string>

#include "game/utility/gameConst.h"

/// The rankings of players and alliances: what they are called and how the server is asked for them.
namespace kingdom {

enum class AllianceRank { Power = 1, Kills = 2 };

struct RankingTexts {
  std::string title;
  std::string value;  ///< above what is compared
};
RankingTexts textsOf(PlayerRank ranking);
RankingTexts textsOf(AllianceRank ranking);
/// The player's own place, which is not told exactly when it is far down, and may be none.
std::string ownPlaceText(PlayerRank ranking, RankState scope, std::int64_t place);

// Posted when RankStore has a ranking that was asked for.
inline constexpr const char* playerRankNews = "server.rank";  ///< whichever ranking of players it is
inline constexpr const char* globalRankNews = "global.rank";  ///< and one of all servers besides
inline constexpr const char* allianceRankNews = "alliance.rank";
// These two come with the reply.
inline constexpr const char* eggRankNews = "MSG_GET_EGG_RANK_LIST";
inline constexpr const char* eggRankOfAllNews = "MSG_GET_EGG_RANK_LIST_ALL";

/// Whether the news that are being posted tell of another ranking than that one: they don't say so themselves.
bool isOfAnother(PlayerRank ranking);
bool isOfAnother(AllianceRank ranking);

/// `ended` runs in any case, also when the server refuses or never answers.
void askForRanking(PlayerRank ranking, std::function<void()> ended);
void askForRanking(AllianceRank ranking, std::function<void()> ended);

/// Hides the player's name in the flower ranking of all servers, or shows it again. Posted with the reply when it is
/// so.
inline constexpr const char* nameHidingNews = "flower_hideking";
void switchNameHiding();

}  // namespace kingdom
