#pragma once

#include <functional>
#include <vector>

#include "game/dragonWorldCup/season.h"

/// What the server has told of the dragon world cup, and the way into its battles and back. WorldCupNews tell screens
/// that something has changed. All of it is empty before the first answer.
namespace kingdom {

struct BattleRoom;
struct ChampionDetail;
struct FamousAlliance;
struct GroupOpponent;
struct GroupPrizes;
struct KnockoutMatch;
struct WorldCupMembers;
struct WorldCupPrize;
struct ZoneRanking;

namespace DragonWorldCupManager {

/// Asks how the season stands. For a player who wants to see the cup, its screen opens with the answer.
void requestActivityData(bool open = false);

WorldCupData& getWorldCupData();
void parseWorldCupData(const Value& reply);
/// The alliance has signed up.
void applySuccess();
/// It has chosen when to fight: the room of that number.
void chooseTimeSuccess(std::int64_t index);

WorldCupMembers& getManagerData();
void parseManagerData(const Value& reply);
std::vector<BattleRoom>& getBattleRoomInfo();
void parseBattleRoomData(const Value& reply);
GroupOpponent& getMatchData();
void parseMatchData(const Value& reply);
KnockoutMatch& getKpMatchData();
void parseKpMatchData(const Value& reply);
ChampionDetail& getChampionDetailData();
void parseChampionDetailData(const Value& reply);
GroupPrizes& getGroupRewardData();
void parseGroupRewardData(const Value& reply);
std::vector<WorldCupPrize>& getChampionRewardData();
void parseChampionRewardData(const Value& reply);
std::vector<WorldCupPrize>& getPlayOffRewardData();
void parsePlayOffRewardData(const Value& reply);
std::vector<ZoneRanking>& getRankData();
void parseRankData(const Value& reply);

std::vector<FamousAlliance>& getHallOfFame();
void parseHallOfFame(const Value& reply);

/// Leads into the battle of an alliance: to fight for one's own, or to watch. `refused` runs when the player stays.
void enterDragonBattle(const std::string& allianceId, bool isOb = false, std::function<void()> refused = {});
/// Leads home.
void leaveBattle(std::function<void()> refused = {});
/// Whether the player is on the server where the battles are fought.
bool isDragonGlobalServer();

// The round at this moment
bool isBeforeMatch();
bool isBeforeBattle();
bool isInBattle();
bool isBattleOver();
bool isGroupBattle();
/// While the alliance fights, its members are sent onto the field one by one, and the list of them stands.
bool canNotModifyBattleList();

/// The id of the text that names a zone; "" for an unknown one.
std::string getZoneName(std::int64_t zone);
/// The picture of a country's flag among those of the cup.
std::string getCountryIcon(const std::string& country);
/// The items that let the player watch a battle: one of the list, or of the knockout rounds.
std::string getNormalObItemId();
std::string getPlayOffObItemId();

}  // namespace DragonWorldCupManager

}  // namespace kingdom
