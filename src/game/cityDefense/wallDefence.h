#pragma once

#include <cstdint>
#include <optional>
#include <string>

/// What the wall of the player's city withstands, and the fire that eats it. Times are in milliseconds of the server's
/// time.
namespace kingdom {

/// What feeds the fire, in points of defence an hour.
struct CityFire {
  std::optional<double> battle;   ///< on a server that is one battlefield
  std::optional<double> neutral;  ///< where the city stands on neutral ground
  double boss = 0;                ///< a world boss that the city is too close to
  double home = 0;                ///< otherwise
  double change = 0;              ///< the part by which effects change the last
  double lossSeconds = 0;         ///< in which an ordinary fire is said to take its points

  double perHour() const;
};

struct CityWall {
  double stored = 0;  ///< its defence when the fire began
  double most = 0;
  std::int64_t burningSince = 0;
  std::int64_t fireEnd = 0;
  std::int64_t repairedAt = 0;
  std::int64_t repairPause = 0;

  bool operator==(const CityWall&) const = default;
  bool burns(std::int64_t now) const { return now < fireEnd; }
  double defence(std::int64_t now, double lossPerHour) const;
  /// Until it can be repaired again; below 0 when it can.
  std::int64_t untilRepair(std::int64_t now) const { return repairedAt + repairPause - now; }
};

/// How fast the wall burns, as players read it: so many points in so many seconds.
struct FireLoss {
  std::string points;
  std::string seconds;
};
/// Nothing when no loss is known. The throne's fire has a rate of its own, once that has arrived.
std::optional<FireLoss> fireLoss(const CityFire& fire, bool isThrone, std::optional<double> throneRate);

/// "3" with the word for days, hours or minutes; the last minute counts as a whole one.
std::string fireTimeText(std::int64_t left);

CityFire readFire();
CityWall readWall();

}  // namespace kingdom
