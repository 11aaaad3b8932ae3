#pragma once

#include <string>
#include <vector>

#include "game/utility/gameConst.h"
#include "screen/portrait.h"

/// The rankings that the game keeps: of each kind the last that the server has told, until the next one comes.
namespace kingdom {

/// Somebody in a ranking of players.
struct PlayerRankInfo {
  Portrait head;
  std::string name;
  std::string abbr;  ///< of the alliance; "" for none, like the next
  std::string alliancename;
  std::string serverId;
  std::int64_t power = 0;
  std::int64_t armyKill = 0;
  std::int64_t level = 0;
  std::int64_t star = 0;
  std::int64_t armedPoint = 0;
  std::int64_t armedLevel = 0;
  std::int64_t flowerValue = 0;
  bool hideKing = false;  ///< does not want to be named
};

struct PlayerRanking {
  std::int64_t ownPlace = 0;
  std::vector<PlayerRankInfo> players;
};

struct AllianceRankInfo {
  std::string alliancename;
  std::string abbr;
  std::string icon;  ///< of its flag
  std::string leader;
  std::int64_t power = 0;
  std::int64_t armyKill = 0;
};

struct AllianceRanking {
  std::int64_t ownPlace = 0;
  std::vector<AllianceRankInfo> alliances;
};

namespace RankStore {

PlayerRanking players(RankState scope);
AllianceRanking alliances();
/// Whether the player has hidden his name from the players of all servers.
bool isNameHidden();
void setNameHidden(bool isHidden);

// Where replies go. What one does not tell stays as it was.
/// `refreshTime` is when the ranking is made anew, in seconds.
void takePlayers(const Value& list, const Value& ownPlace, std::int64_t refreshTime);
void takePlayersOfAll(const Value& list, const Value& ownPlace);
void takeAlliances(const Value& list, const Value& ownPlace);

}  // namespace RankStore

}  // namespace kingdom
