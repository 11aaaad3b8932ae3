// What the throne war asks of the server. The server tells of past holders, gifts and the like in the form in which
// their screens read it.

#include "CommonLib/LuaCommand.h"
#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"
#include "game/crossThrone/CrossThroneManager.h"
#include "game/world/changeServer.h"
#include "screen/game.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

// The two fields that say which battle is meant. The requests that take a ThroneContext start from
// them and add what else they need.
Value paramsOf(const ThroneContext& where) {
  return {{"battleType", int{where.battleType}}, {"serverId", where.serverId}};
}

/// The game marks who only watches.
std::function<void(const Value& reply)> markWatching(bool isWatching) {
  // The value is fixed when the request is made but written only when it succeeds, so a journey
  // that fails leaves the mark as it was.
  return [isWatching](const Value&) { sharedData().setProperty("crossThroneObTag", isWatching); };
}

/// {"operation": "enter", "battleType"}, {"operation": "observe", "serverId"} or {"operation": "exit"}.
void operation(const Value& order) {
  // At most one of the comparisons holds, and an order with another name does nothing.
  const std::string name = order["operation"].text();
  if (name == "enter") CrossThroneManager::enterCrossThrone(CrossThroneManager::battleOf(order["battleType"]));
  if (name == "observe") CrossThroneManager::obCrossThroneBattle(order["serverId"].integer());
  if (name == "exit") CrossThroneManager::exitCrossThrone();
}

const HostEvent order{"crossThroneOperation", [](Value& data, const std::string&) { operation(data); }};
const HostEvent ranking{"reqCrossThroneBattleRank",
                        [](Value&, const std::string&) { CrossThroneManager::requestBattleRankData(); }};

}  // namespace

namespace CrossThroneManager {

void requestHororData(const ThroneContext& where, Ended ended) {
  // The reply goes out as honorNews and is not returned, so a screen has to listen for that news
  // to get the data.
  send({.name = "crossthrone.honor", .params = paramsOf(where), .succeeded = toldAs(honorNews)}, std::move(ended));
}

void requestKingListData(const ThroneContext& where, Ended ended) {
  send({.name = "crossthrone.king.list", .params = paramsOf(where), .succeeded = toldAs(kingListNews)},
       std::move(ended));
}

void requestGiftData(const ThroneContext& where, const std::string& kingUid) {
  // The uid is added to the two battle fields, so the request names one ruler.
  send({.name = "crossthrone.gift.list",
        .params = paramsOf(where).set("kingUid", kingUid),
        .succeeded = toldAs(giftNews)});
}

void requestDefenseData() { send({.name = "crossthrone.defense", .succeeded = toldAs(defenseNews)}); }

void requestBattleRankData() {
  // One constant serves as command and as paidFor, so the two cannot drift apart.
  constexpr const char* command = "crossthrone.rank";
  send({.name = command,
        .succeeded =
            [](const Value& reply) {
              // Here the reply is not told as news: it opens the window itself, so the ranking is
              // at hand when the window is built.
              openWindow("game.crossThrone.CrossThroneBattleRankView", {{"rankData", reply["rank"]}});
            },
        .paidFor = command});
}

// Clears the mark that an earlier observation may have set. When the request is lost, the throne
// data is asked for again, since the outcome is then unknown here.
void enterCrossThrone(CrossThroneBattle battleType, Ended ended) {
  travel({.name = "crossthrone.enter",
          .params = {{"battleType", int{battleType}}},
          .succeeded = markWatching(false),
          .lost = requestCrossThroneData},
         std::move(ended));
}

// Addressed by server and not by battle type. Of the three journeys this is the one that sets the
// mark; entering and leaving both clear it.
void obCrossThroneBattle(std::int64_t battleServerId) {
  travel({.name = "crossthrone.observe", .params = {{"serverId", battleServerId}}, .succeeded = markWatching(true)});
}

void exitCrossThrone() { travel({.name = "crossthrone.exit", .succeeded = markWatching(false)}); }

void giveGift2Someone(const ThroneContext& where, const ThroneGift& gift, Ended ended) {
  // Only the ruler gives, and the next gift waits until he sees who has got one.
  const auto lost = [where] { requestGiftData(where, playerRecord().getProperty("uid").text()); };
  // The callback in lost holds its own copy of the context, because it can run after the caller's
  // is gone. It reads the player's uid only when it runs, and passes it as that of the king.
  send({.name = giftOnItsWay,
        .params = paramsOf(where)
                      .set("type", gift.kind)
                      .set("rewardId", gift.rewardId)
                      .set("targetServerId", gift.serverId)
                      .set("name", gift.name),
        .succeeded = toldAs(sendGiftNews),
        .paidFor = giftOnItsWay,
        .lost = lost},
       std::move(ended));
}

}  // namespace CrossThroneManager

}  // namespace kingdom
