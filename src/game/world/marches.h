#pragma once

#include <cstdint>
#include <functional>
#include <optional>
#include <string>
#include <vector>

/// Troops on the world map. A tile is given by its index.
namespace kingdom {

/// The game's MarchStateType, of which the others do not matter here, and PlayerType.
enum class MarchState { OnTheWay, AtTheTile };
enum class MarchOwner { None = -1, Self, Alliance, Other };

struct March {
  std::string uuid;
  MarchOwner owner = MarchOwner::None;
};

/// The first march of anybody that heads for a tile or stands there.
std::optional<March> findMarch(std::int64_t tile, MarchState state);

/// The player's own, or "".
std::string ownMarchAt(std::int64_t tile);
std::string ownMarchTo(std::int64_t tile);

/// Only one troop of a player may stand at a tile. Once one is there or on its way, the player is told and this is
/// false.
bool mayMarchTo(std::int64_t tile);
/// The uuids of all marches that the player has on the map.
std::vector<std::string> ownMarches();

/// What troops march to a tile for: to hold it, or to attack a miracle, a tower or a fortress.
enum class Deploy { Join = 0, Attack = 1 };
/// Opens the game's screen that sends troops to a tile.
void deployMarch(std::int64_t tile, Deploy aim = Deploy::Join);
/// The same for troops that join others in a building; its kind is a WorldCityType.
void stationTroops(std::int64_t tile, int kind);
/// Opens the game's screen that sends a scout to a tile.
void sendScoutTo(std::int64_t tile);
/// Opens the game's screen that gathers others for a common attack: the alliance, or the whole kingdom.
enum class Rally { Alliance, Kingdom };
void callToRally(std::int64_t tile, Rally whom = Rally::Alliance);

/// Calls a march home; nothing while the player sees another scene. One that is still on its way takes an item.
void recallMarch(const std::string& uuid, const std::string& itemId = {});

/// Attacks and scouts end the player's protection: if there is one, the player is asked first.
void afterProtectWarning(std::function<void()> attack);

}  // namespace kingdom
