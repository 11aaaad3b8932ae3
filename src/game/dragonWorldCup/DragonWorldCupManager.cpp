/*
 * Keeps the server's latest word on the cup in one shared object and gives other code references
 * into it. Each kind of answer has a parse function that stores it and a get function that returns
 * the same stored part, so a change made through the reference is seen by other callers too. The
 * season also carries the round: its phase is worked out from the stored data and the present
 * time. Entering and leaving battles keeps nothing here and goes straight to the requests.
 */
#include "game/dragonWorldCup/DragonWorldCupManager.h"

#include <algorithm>

#include "CommonLib/Singleton.h"
#include "CommonLib/hostEvents.h"
#include "game/dragonWorldCup/battleRooms.h"
#include "game/dragonWorldCup/hallOfFame/famousAlliances.h"
#include "game/dragonWorldCup/matches.h"
#include "game/dragonWorldCup/members.h"
#include "game/dragonWorldCup/prizes.h"
#include "game/dragonWorldCup/ranking.h"
#include "game/dragonWorldCup/worldCupRequests.h"
#include "game/utility/gameConst.h"
#include "game/utility/utilityFunc.h"
#include "screen/fields.h"
#include "screen/game.h"
#include "screen/icons.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

struct Known : Singleton<Known> {
  WorldCupData season;
  WorldCupMembers members;
  std::vector<BattleRoom> rooms;
  GroupOpponent opponent;
  KnockoutMatch match;
  ChampionDetail champion;
  GroupPrizes groupPrizes;
  std::vector<WorldCupPrize> knockoutPrizes;
  std::vector<WorldCupPrize> playOffPrizes;
  std::vector<ZoneRanking> rankings;
  std::vector<FamousAlliance> famous;

  // Configured
  std::vector<std::string> zoneNames;
  std::string ticket = "211428";
  std::string playOffTicket = "211428";

  // Set by requestActivityData(true) and cleared by whichever comes first, the next season answer
  // or the callback of the request. One wish therefore opens the screen once at most.
  bool isAwaited = false;  ///< by a player who wants to see the cup
};

Known& known() { return Known::getInstance(); }

/// k1: the names of the zones, "5200201;5200202"; k2 and k3: the items that let the player watch.
void initConfig(const Value& login) {
  // A key the login lacks leaves its field as it was, so without "k2" the ticket keeps the id it
  // already has.
  const Value config = login["dataConfig"]["dragon_worldcup"];
  if (config.has("k1")) known().zoneNames = listOf(config["k1"].text());
  if (config.has("k2")) known().ticket = config["k2"].text();
  if (config.has("k3")) known().playOffTicket = config["k3"].text();
}

const HostFunction init{"DragonWorldCupManager.initConfig", initConfig};
const HostFunction purge{"DragonWorldCupManager.purge", [] { Known::purge(); }};

// Worked out anew at each call, so the phase moves on with the clock even when the server sends
// nothing.
RoundPhase phase() { return roundPhase(known().season, getTimeStamp()); }

}  // namespace

namespace DragonWorldCupManager {

void requestActivityData(bool open) {
  // The flag is left alone here, so a quiet request does not cancel an earlier wish to see the cup
  // that is still waiting.
  if (!open) return WorldCupRequests::season();
  known().isAwaited = true;
  // Takes the wish back, so that a season answer arriving much later does not open the screen
  // unasked.
  WorldCupRequests::season([] { known().isAwaited = false; });
}

WorldCupData& getWorldCupData() { return known().season; }
void parseWorldCupData(const Value& reply) {
  known().season = readWorldCupData(reply);
  // Reads and clears the flag in one step, after the season is stored: the screen opens on the new
  // data, and the next answer does not open it again.
  if (std::exchange(known().isAwaited, false)) openPanel("game.dragonWorldCup.DragonWorldCupView");
}
void applySuccess() { known().season.applyState = true; }
void chooseTimeSuccess(std::int64_t index) {
  known().season.chooseTimeState = true;
  // Looks for the room's own number, not its place in the list. With an unknown number the choice
  // still counts for the season, but no room changes.
  const auto room = std::ranges::find(known().rooms, index, &BattleRoom::index);
  if (room == known().rooms.end()) return;
  room->isChosen = true;
  ++room->num;
}

WorldCupMembers& getManagerData() { return known().members; }
void parseManagerData(const Value& reply) { known().members = readWorldCupMembers(reply); }

std::vector<BattleRoom>& getBattleRoomInfo() { return known().rooms; }
void parseBattleRoomData(const Value& reply) { known().rooms = readBattleRooms(reply); }

GroupOpponent& getMatchData() { return known().opponent; }
void parseMatchData(const Value& reply) { known().opponent = readGroupOpponent(reply); }

KnockoutMatch& getKpMatchData() { return known().match; }
void parseKpMatchData(const Value& reply) { known().match = readKnockoutMatch(reply); }

ChampionDetail& getChampionDetailData() { return known().champion; }
void parseChampionDetailData(const Value& reply) { known().champion = readChampionDetail(reply); }

GroupPrizes& getGroupRewardData() { return known().groupPrizes; }
void parseGroupRewardData(const Value& reply) {
  // A half that is missing from the reply keeps its earlier prizes.
  if (reply.has("win")) known().groupPrizes.win = readWorldCupPrizes(reply["win"]);
  if (reply.has("lose")) known().groupPrizes.lose = readWorldCupPrizes(reply["lose"]);
}

std::vector<WorldCupPrize>& getChampionRewardData() { return known().knockoutPrizes; }
void parseChampionRewardData(const Value& reply) {
  known().knockoutPrizes = readWorldCupPrizes(reply["award"]);
  // Highest round first; prizes of the same round keep the server's order. Rounds 1, 3, 2, 3
  // become 3, 3, 2, 1.
  std::ranges::stable_sort(known().knockoutPrizes, std::greater<>(), &WorldCupPrize::round);
}

std::vector<WorldCupPrize>& getPlayOffRewardData() { return known().playOffPrizes; }
void parsePlayOffRewardData(const Value& reply) { known().playOffPrizes = readWorldCupPrizes(reply["award"]); }

std::vector<ZoneRanking>& getRankData() { return known().rankings; }
void parseRankData(const Value& reply) { known().rankings = readZoneRankings(reply); }

std::vector<FamousAlliance>& getHallOfFame() { return known().famous; }
void parseHallOfFame(const Value& reply) { known().famous = readFamousAlliances(reply); }

void enterDragonBattle(const std::string& allianceId, bool isOb, std::function<void()> refused) {
  WorldCupRequests::enter(allianceId, isOb, std::move(refused));
}

void leaveBattle(std::function<void()> refused) { WorldCupRequests::leave(std::move(refused)); }

bool isDragonGlobalServer() { return serverType() == ServerType::DragonGlobal; }

bool isBeforeMatch() { return phase() == RoundPhase::BeforeMatch; }
bool isBeforeBattle() { return phase() == RoundPhase::BeforeBattle; }
bool isInBattle() { return phase() == RoundPhase::InBattle; }
bool isBattleOver() { return phase() == RoundPhase::Over; }
bool isGroupBattle() { return known().season.mainStage == DRAGON_WORLDCUP_GROUP_STAGE; }
bool canNotModifyBattleList() { return isInBattle(); }

std::string getZoneName(std::int64_t zone) {
  const auto& names = known().zoneNames;
  // Zones count from 1, the list from 0. With "5200201;5200202" zone 2 gives names[1], "5200202",
  // while 0 and 3 give "". Before the names are configured, any zone gives "".
  return zone < 1 || zone > std::ssize(names) ? "" : names[static_cast<std::size_t>(zone - 1)];
}

std::string getCountryIcon(const std::string& country) { return "country_" + chosenPicture(country, ""); }

std::string getNormalObItemId() { return known().ticket; }
std::string getPlayOffObItemId() { return known().playOffTicket; }

}  // namespace DragonWorldCupManager

}  // namespace kingdom
