#pragma once

#include <cstdint>
#include <functional>
#include <optional>
#include <string>

#include "engine/Node.h"
#include "game/utility/gameConst.h"
#include "value/Value.h"

/// What players ask of the server about the miracle that kingdoms fight for, and about the garrisons around it.
namespace kingdom::KingdomMiracleManager {

/// "army", "maxSoldiers", "buf" and "owner" of the miracle of a world.
void getMiracleDetail(std::int64_t worldId, std::function<void(const Value& detail)> told);
/// Asks how the miracle on a tile stands when it has been built, fixed or destroyed, or is protected no longer. It
/// belongs into what shows the miracle.
Ref<Node> askAtNextState(std::int64_t tile);
/// Sends another player's army home.
void retreatMiracleMember(const std::string& uuid);

/// Asks whether a name is free. "msg_nickname_checked" brings the answer.
void checkMiracleName(const std::string& name, std::int64_t worldId);
/// Gives the miracle a name, for gold. "msg_nickname_changed" tells of it.
void changeMiraclName(const std::string& name, std::int64_t worldId);

/// The miracle of the kingdom that the player fights for.
struct OwnMiracle {
  KingdomMiracleState state = KingdomMiracleState::Initing;
  std::optional<std::int64_t> owner;  ///< the server that holds it
};
/// Nothing while the server has told of none.
std::optional<OwnMiracle> getKingdomMiracleInfo();

}  // namespace kingdom::KingdomMiracleManager
