/*
 * Ties each ranking to its text ids, its request and the handler of its reply. askForRanking()
 * looks up the entry and sends a copy of its request; the handler puts the reply into RankStore
 * and then posts news, so that listeners read the new data. Several rankings share one place in
 * the store and one news name, so Arrival holds the entry being delivered, and isOfAnother()
 * compares its address with that of the ranking a listener wants.
 */
#include "game/rank/rankings.h"

#include <map>

#include "CommonLib/LuaCommand.h"
#include "CommonLib/externPlus.h"
#include "game/controller/GlobleDataControoller.h"
#include "game/rank/rankStore.h"
#include "screen/fields.h"

namespace kingdom {

namespace {

/// Several ids, with blanks between them and between their texts. Where a text has a place for a value, that is empty.
std::string joinedTexts(const std::string& ids) {
  std::string joined;
  // The blank is put in front of a text only when something is joined already, so the result has
  // none at its start from here.
  for (const auto& id : listOf(ids, " ")) joined += (joined.empty() ? "" : " ") + getLang(id, "");
  return joined;
}

void takePlayers(const Value& list, const Value& reply, std::int64_t refreshTime) {
  // Stored before posting, or a listener that reads RankStore on the news would get the previous
  // ranking.
  RankStore::takePlayers(list, reply["selfRanking"], refreshTime);
  CCSafeNotificationCenter::postNotification(playerRankNews);
}

// From milliseconds to whole seconds: 5999 gives 5.
std::int64_t refreshTime(const Value& reply) { return reply["refreshTime"].integer() / 1000; }

void takeLords(const Value& reply) { takePlayers(reply["serverRanking"], reply, refreshTime(reply)); }

void takeSoldiers(const Value& reply) { takePlayers(reply["playerArr"], reply, refreshTime(reply)); }

/// The ranking of all servers comes along where the server has one.
void takeFlowers(const Value& reply) {
  // Both lists have to be there for the global one to be taken. It is stored before takePlayers()
  // posts its news, and globalRankNews goes out last, so listeners of either find both rankings up
  // to date.
  const bool hasBoth = reply.has("rankGlobal") && reply.has("flowerRanking");
  if (hasBoth) {
    RankStore::takePlayersOfAll(reply["rankGlobal"], reply["myGRank"]);
    if (reply.has("myHide")) RankStore::setNameHidden(reply["myHide"].flag());
  }
  takePlayers(reply["flowerRanking"], reply, GlobalDataCtr::changeTime(refreshTime(reply)));
  if (hasBoth) CCSafeNotificationCenter::postNotification(globalRankNews);
}

void takeEggs(const Value& reply) {
  // Goes to RankStore directly, as takePlayers() above would post playerRankNews instead of the
  // egg news.
  RankStore::takePlayers(reply["serverRanking"], reply["selfRanking"], refreshTime(reply));
  CCSafeNotificationCenter::postNotification(eggRankNews, reply);
}

void takeEggsOfAll(const Value& reply) {
  RankStore::takePlayersOfAll(reply["allRank"], reply["myGRank"]);
  CCSafeNotificationCenter::postNotification(eggRankOfAllNews, reply);
}

void takeAlliances(const Value& reply) {
  RankStore::takeAlliances(reply["allianceRanking"], reply["selfRanking"]);
  CCSafeNotificationCenter::postNotification(allianceRankNews);
}

// Title and value are ids for joinedTexts(). The request's succeeded is the handler that ask()
// wraps.
struct Ranking {
  const char* title;
  const char* value;
  Request request;
};

// The entries are static because their addresses matter: the callback in ask() keeps a reference
// until the reply comes, and isOfAnother() tells rankings apart by address. Returning copies would
// break both.
const Ranking& find(PlayerRank ranking) {
  static const std::map<PlayerRank, Ranking> rankings{
      {PlayerRank::Power, {"108101 108103", "102163", {.name = "server.rank", .succeeded = takeLords}}},
      {PlayerRank::Kills, {"108101 108108", "108109", {.name = "kill.rank", .succeeded = takeLords}}},
      {PlayerRank::Buildings, {"108101 108110", "108634", {.name = "building.rank", .succeeded = takeLords}}},
      {PlayerRank::Level, {"108101 108112", "108634", {.name = "level.rank", .succeeded = takeLords}}},
      // By points or by levels, which the reply doesn't tell.
      {PlayerRank::MilitaryRank,
       {"108101 171028",
        "171032",
        {.name = "military.ranking", .params = {{"type", 0}}, .succeeded = takeSoldiers, .isSentInTurn = true}}},
      {PlayerRank::MilitaryRankOfAll,
       {"171034",
        "171015",
        {.name = "military.ranking", .params = {{"type", 1}}, .succeeded = takeSoldiers, .isSentInTurn = true}}},
      {PlayerRank::Flowers, {"164260", "164284", {.name = "flower.ranking", .succeeded = takeFlowers}}},
      {PlayerRank::GoldenEggs, {"", "", {.name = "goldeggs.rank", .succeeded = takeEggs}}},
      {PlayerRank::GoldenEggsOfAll, {"", "", {.name = "goldeggs.rankAll", .succeeded = takeEggsOfAll}}},
  };
  // Stands in for a ranking without an entry; its empty command makes ask() end at once.
  static const Ranking none{"", "", {}};
  const auto found = rankings.find(ranking);
  return found == rankings.end() ? none : found->second;
}

const Ranking& find(AllianceRank ranking) {
  static const Ranking power{"108102 102163 108100", "102163", {.name = "alliance.rank", .succeeded = takeAlliances}};
  static const Ranking kills{"108102 108108", "108109", {.name = "alliance.kill.rank", .succeeded = takeAlliances}};
  return ranking == AllianceRank::Power ? power : kills;
}

RankingTexts textsOf(const Ranking& ranking) { return {joinedTexts(ranking.title), joinedTexts(ranking.value)}; }

/// While its answer is told.
struct Arrival {
  // Set for the length of one handler and cleared by the destructor, also when the handler throws.
  // Arrivals must not nest, since the inner one would leave null and not the outer entry.
  explicit Arrival(const Ranking& ranking) { arriving = &ranking; }
  ~Arrival() { arriving = nullptr; }
  static inline const Ranking* arriving = nullptr;
};

void ask(const Ranking& ranking, std::function<void()> ended) {
  // Nothing is sent, but `ended` still runs, so a caller that waits for it goes on.
  if (ranking.request.name.empty()) return ended();
  Request request = ranking.request;
  // Only the copy's handler is replaced. The wrapper calls the one in the table, with the arrival
  // alive around it, so that isOfAnother() works inside the news it posts.
  request.succeeded = [&ranking](const Value& reply) {
    const Arrival arrival(ranking);
    ranking.request.succeeded(reply);
  };
  request.showError = flyShownError;
  send(std::move(request), std::move(ended));
}

}  // namespace

RankingTexts textsOf(PlayerRank ranking) { return textsOf(find(ranking)); }
RankingTexts textsOf(AllianceRank ranking) { return textsOf(find(ranking)); }

std::string ownPlaceText(PlayerRank ranking, RankState scope, std::int64_t place) {
  constexpr std::int64_t lastTold = 5000;
  const bool isOfFlowers = ranking == PlayerRank::Flowers;
  const bool isOfArmies = ranking == PlayerRank::MilitaryRank || ranking == PlayerRank::MilitaryRankOfAll;
  // For flowers 5000 is told exactly and 5001 becomes "5000+", as does a negative place among all
  // servers. For the army rankings 0 and below give a text instead of a number.
  if (isOfFlowers && (place > lastTold || (scope == RankState::Global && place < 0))) {
    return std::to_string(lastTold) + "+";
  }
  return isOfArmies && place <= 0 ? getLang("171172") : std::to_string(place);
}

// Outside a delivery nothing is arriving and the answer is false. During one, a ranking of
// alliances counts as another for each ranking of players, as their entries never share an
// address.
bool isOfAnother(PlayerRank ranking) { return Arrival::arriving && Arrival::arriving != &find(ranking); }
bool isOfAnother(AllianceRank ranking) { return Arrival::arriving && Arrival::arriving != &find(ranking); }

void askForRanking(PlayerRank ranking, std::function<void()> ended) { ask(find(ranking), std::move(ended)); }
void askForRanking(AllianceRank ranking, std::function<void()> ended) { ask(find(ranking), std::move(ended)); }

void switchNameHiding() {
  const std::string command = "flower.hideking";
  send({.name = command,
        .succeeded =
            [](const Value& reply) {
              // The state comes from the reply and is not flipped here, so a refused request
              // leaves it as it was.
              if (reply.has("myHide")) RankStore::setNameHidden(reply["myHide"].flag());
              CCSafeNotificationCenter::postNotification(nameHidingNews, reply);
            },
        .paidFor = command,
        .showError = flyShownError});
}

}  // namespace kingdom
