/*
 * Reckons how fast the city's fire burns and what it has left of the wall. readFire and readWall
 * gather the figures from the shared data, the world's rules, the controllers and the player's
 * effects. CityFire::perHour reduces the possible sources to one rate, and CityWall::defence
 * applies a rate to the time since the fire began. The stored defence is not changed by this; the
 * present one is worked out anew at each call.
 */
#include "game/cityDefense/wallDefence.h"

#include <algorithm>
#include <cmath>

#include "CommonLib/externPlus.h"
#include "game/city/buildings.h"
#include "game/utility/gameConst.h"
#include "game/utility/numberTexts.h"
#include "screen/Observer.h"
#include "screen/effects.h"
#include "screen/game.h"

namespace kingdom {

namespace {

std::optional<double> battleRate(ServerType server) {
  const auto rate = [](const char* name) {
    return host("ActivityController").call("getInstance").getProperty(name).number();
  };
  switch (server) {
    case ServerType::DragonBattle:
    case ServerType::DragonGlobal: return rate("wa_fire_k1");
    case ServerType::BattleField: return rate("wb_fire_k1");
    // Empty, not 0, so that perHour and fireLoss go on to the other sources.
    default: return std::nullopt;
  }
}

double bossRate() {
  const Value city = host("WorldController").call("getInstance").call("getSelfCityIndex");
  return host("WorldBossController").call("getInstance").call("getCityFireRate", city).number();
}

}  // namespace

double CityFire::perHour() const {
  if (battle) return std::floor(*battle);
  if (neutral) return std::floor(*neutral);
  // A boss replaces the home fire rather than adding to it. A home rate of 60 with a change of
  // -0.25 gives 45; a change below -1 gives 0, so effects cannot make the wall grow.
  return std::floor(boss != 0 ? boss : std::max(0.0, home * (1 + change)));
}

double CityWall::defence(std::int64_t now, double lossPerHour) const {
  if (!burns(now)) return std::floor(stored);
  // A start that lies ahead of now counts as no time burnt. With 1000 stored, 90 minutes at 100 an
  // hour burn 150 and leave 850.
  const auto burnt = static_cast<double>(std::max<std::int64_t>(now - burningSince, 0));
  return std::max(0.0, std::floor(stored - std::floor(burnt * lossPerHour / (SEC_OF_HOUR * 1000.0))));
}

std::optional<FireLoss> fireLoss(const CityFire& fire, bool isThrone, std::optional<double> throneRate) {
  const auto eachSecond = [](double perHour) {
    // Whole points a second: 7300 an hour is shown as 2.
    return FireLoss{numberText(std::floor(std::floor(perHour) / SEC_OF_HOUR)), "1"};
  };
  if (fire.battle) return eachSecond(*fire.battle);
  if (fire.neutral) return FireLoss{numberText(fire.lossSeconds > 0 ? *fire.neutral / fire.lossSeconds : 0), "1"};
  const bool hasEffects = std::abs(fire.change) > 0.001;
  // Effects beyond the small tolerance pass over the throne's rate and lead to the sources below.
  if (isThrone && !hasEffects) return throneRate ? std::optional(FireLoss{numberText(*throneRate), "1"}) : std::nullopt;
  if (fire.boss >= 1) return eachSecond(fire.boss);
  // Told the other way round, as the seconds that one point takes: 240 loss seconds, home 2 and
  // change 0.5 give a rate of 3 and so 80 seconds. A rate of 0 or less gives nothing, which also
  // keeps it from being a divisor.
  const double rate = fire.home * (1 + fire.change);
  return rate > 0 ? std::optional(FireLoss{"1", CC_ITOA_1(fire.lossSeconds / rate)}) : std::nullopt;
}

std::string fireTimeText(std::int64_t left) {
  // Units are cut, not rounded: 25 hours read as 1 day, and 30 seconds as 1 minute.
  const std::int64_t seconds = left / 1000;
  if (seconds >= SEC_OF_DAY) return std::to_string(seconds / SEC_OF_DAY) + getLang("105592");
  if (seconds >= SEC_OF_HOUR) return std::to_string(seconds / SEC_OF_HOUR) + getLang("105591");
  return std::to_string(std::max<std::int64_t>(seconds / SEC_OF_MIN, 1)) + getLang("105590");
}

CityFire readFire() {
  const Value record = sharedData();
  const Value rules = record.getProperty("worldConfig");
  CityFire fire{.battle = battleRate(serverType()),
                .boss = bossRate(),
                .home = rules.getProperty("fire_0").number(),
                .change = playerEffect(122) / 100,
                .lossSeconds = rules.getProperty("fire1_0").number() * 120};
  if (record.getProperty("cityTileCountry").integer() == NEUTRALLY) fire.neutral = rules.getProperty("fire_2").number();
  return fire;
}

namespace {

CityWall askForWall() {
  const Value record = sharedData();
  const auto wall = findBuilding(FUN_BUILD_WALL_ID);
  return {.stored = record.getProperty("cityDefenseVal").number(),
          .most = std::floor((wall ? math::tonumber(wall->field("para2")) : 0) + playerEffect(125)),
          .burningSince = record.getProperty("cityStartFireStamp").integer(),
          .fireEnd = record.getProperty("cityFireStamp").integer(),
          .repairedAt = record.getProperty("cityLastUpdateDefenseStamp").integer(),
          .repairPause = record.getProperty("cityUpdateDefenseDelayMin").integer() * SEC_OF_MIN * 1000};
}

}  // namespace

// The two notifications are those that the repair and the purchase post after storing the server's
// answer.
CityWall readWall() { return readBy({"add_defense_callback", "buy_defense_callback"}, askForWall); }

}  // namespace kingdom
