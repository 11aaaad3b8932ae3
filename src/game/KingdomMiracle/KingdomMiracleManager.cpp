/*
 * Sends the players' requests about the miracle to the server and hands the answers on, either to
 * a callback or as a notification. It also reads the player's own miracle out of the stored data
 * of the neutral land, without asking the server.
 */
#include "game/KingdomMiracle/KingdomMiracleManager.h"

#include <cmath>

#include "CommonLib/LuaCommand.h"
#include "CommonLib/externPlus.h"
#include "game/KingdomMiracle/miracleValue.h"
#include "game/NeutralLand/NeutralLandManager.h"
#include "game/command/WorldDetailCommand.h"
#include "game/controller/GlobleDataControoller.h"
#include "screen/PeriodEnd.h"

namespace kingdom {

void KingdomMiracleManager::getMiracleDetail(std::int64_t worldId, std::function<void(const Value& detail)> told) {
  send({.name = "miracle.detail", .params = {{"worldid", worldId}}, .succeeded = std::move(told)});
}

Ref<Node> KingdomMiracleManager::askAtNextState(std::int64_t tile) {
  // The tile is looked up anew on each call, so a new state or end on the map is followed without
  // making another node.
  const auto end = [tile]() -> std::int64_t {
    const auto miracle = findTile(tile);
    const auto value = readMiracleValue(miracle ? miracle->data : Value());
    // 0 stands for nothing to wait for, which is how a defending miracle is left out. Rounding up
    // keeps the request from going out early: an end at 100.2 is awaited until 101.
    return value.state == KingdomMiracleState::Defending ? 0 : toInteger(std::ceil(value.end));
  };
  return make<PeriodEnd>(end, [tile] {
    // By then the tile may be gone from the map, and then nothing is sent.
    if (const auto miracle = findTile(tile)) make<WorldDetailCommand>(*miracle)->send();
  });
}

void KingdomMiracleManager::retreatMiracleMember(const std::string& uuid) {
  send({.name = "kingdom.member.retreat.building", .params = {{"uuid", uuid}}, .paidFor = uuid});
}

void KingdomMiracleManager::checkMiracleName(const std::string& name, std::int64_t worldId) {
  send({.name = "pvp.kingdom.miracle.name.check",
        .params = {{"nickName", name}, {"worldid", worldId}},
        .succeeded = toldAs("msg_nickname_checked")});
}

void KingdomMiracleManager::changeMiraclName(const std::string& name, std::int64_t worldId) {
  send({.name = "pvp.kingdom.miracle.name.set",
        .params = {{"nickName", name}, {"worldid", worldId}},
        .succeeded =
            [](const Value& answer) {
              // The gold is booked before the notice, so that listeners already find the new
              // amount.
              GlobalDataCtr::bookGold(answer);
              CCSafeNotificationCenter::postNotification("msg_nickname_changed", answer);
            },
        .paidFor = std::to_string(worldId)});
}

std::optional<KingdomMiracleManager::OwnMiracle> KingdomMiracleManager::getKingdomMiracleInfo() {
  const Value& miracle = NeutralLandManager::land().miracle;
  if (!miracle) return std::nullopt;
  OwnMiracle own{.state = static_cast<KingdomMiracleState>(miracle["state"].integer())};
  // A missing owner stays empty instead of becoming server 0, so callers can tell the two apart.
  if (miracle.has("owner")) own.owner = miracle["owner"].integer();
  return own;
}

}  // namespace kingdom
