#pragma once

#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "engine/geometry.h"
#include "game/utility/gameConst.h"
#include "screen/portrait.h"

namespace kingdom {

/// Where the player is in the war, as the server is told with most requests.
struct ThroneContext {
  CrossThroneBattle battleType = EMPIRE_BATTLE;
  std::int64_t serverId = 0;  ///< that the player is on now

  bool isDespot() const { return battleType == DESPOT_BATTLE; }
};

/// Who holds a castle or the throne.
struct ThroneHolder {
  std::string name;
  Portrait portrait;  ///< its "uid" is "" while nobody does
};
ThroneHolder readThroneHolder(const Value& record);

struct ColoredText {
  std::string text;
  Color color;
};

/// What a throne brings to those who fight for it.
struct ThroneBuff {
  std::string icon;
  std::string name;
  std::string desc;
};

/// The war between servers for their thrones. In the despot battle each server fights for the castle that rules it; in
/// the empire battle all fight for the one in the middle.
///
/// What is configured and how the castles stand is kept here. Other answers go on to whoever hears the news, with the
/// server's record.
namespace CrossThroneManager {

inline constexpr const char* dataNews = "crossThrone.data";  ///< the castles stand otherwise
inline constexpr const char* honorNews = "crossThrone.honor";
inline constexpr const char* kingListNews = "crossThrone.kingList";
inline constexpr const char* giftNews = "crossThrone.gift";
inline constexpr const char* sendGiftNews = "crossthrone.sendGift";  ///< a gift has been given
inline constexpr const char* defenseNews = "crossthrone.defense";

/// The battle of that number; the despot battle for an unknown one.
CrossThroneBattle battleOf(const Value& number);

// Where the player is
bool isDespotServer();
bool isEmpireServer();
/// On a server of either kind.
bool isInCrossThrone();
/// Whether the player's city stands where the throne is fought for.
bool isInBattleZone();
/// The type of the items that protect a city there in the stead of the usual ones; nothing elsewhere.
std::optional<std::int64_t> useCrossThroneProtect();
ThroneContext throneContext();

// The castles count from 1. One that isn't there has no name, nor anything else.
std::int64_t getDespotNum();
std::string getDespotCastleName(std::int64_t id);
std::string getDespotCastlePic(std::int64_t id);
/// From the middle of the map.
Point getDespotCoordinate(std::int64_t id);
bool isDespotEnable(std::int64_t id);
bool isUserDespot(std::int64_t id);
std::int64_t getDespotBattleServerId(std::int64_t id);
/// What it takes to enter: "type;value|type;value".
std::string getDespotCondition(std::int64_t id);
ThroneHolder getDespotHolder(std::int64_t id);
/// The player fights for the own castle only.
bool isDespotCanEnter(std::int64_t id);
std::string getDespotStatePic(std::int64_t id);
ColoredText getDespotStateText(std::int64_t id);
/// How long it takes until the battle begins or ends; nothing while none is near.
std::optional<ColoredText> getDespotStateTime(std::int64_t id);
/// When the next battle for any of them begins or ends, after which they stand otherwise than told; 0 for none.
std::int64_t getNextChange();

/// The player's own castle; 0 for none.
std::int64_t getDespotId();
std::string getMyDespotArea();
/// Of the server that the player is on.
std::string getDespotCastleNameByServerId();
/// What is configured for the despot of that castle, or of the player's own: "area", "reward_show" and the lists of
/// gifts, "award_reward" and the like.
std::string getDespotPropertyByKey(const std::string& key);

std::string getDespotItemId();
std::string getThroneTypePic(CrossThroneBattle battleType);
std::vector<ThroneBuff> getDespotBuffData();
std::vector<ThroneBuff> getEmpireBuffData();

// Questions to the server. `ended` runs whichever way one went.
using Ended = std::function<void()>;
void requestCrossThroneData();
void requestHororData(const ThroneContext& where, Ended ended);
void requestKingListData(const ThroneContext& where, Ended ended);
void requestGiftData(const ThroneContext& where, const std::string& kingUid);
void requestDefenseData();
/// The ranking opens with the answer.
void requestBattleRankData();

/// To the battle for the player's castle or for the empire, with the entry item.
void enterCrossThrone(CrossThroneBattle battleType, Ended ended = {});
/// To watch the battle on that server.
void obCrossThroneBattle(std::int64_t battleServerId);
void exitCrossThrone();

/// One of the despot's bags for a player of that server.
struct ThroneGift {
  int kind = PERSONLY_GIFT;
  std::int64_t rewardId = 0;
  std::int64_t serverId = 0;
  std::string name;
};
void giveGift2Someone(const ThroneContext& where, const ThroneGift& gift, Ended ended);
/// Whether one is on its way (`isAsked`).
inline constexpr const char* giftOnItsWay = "crossthrone.gift.send";

}  // namespace CrossThroneManager

}  // namespace kingdom
