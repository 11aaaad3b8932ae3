/*
 * Measures how far the player has brought each system and turns the measure into stars. Depending
 * on the system, the measure is a single level, a sum of levels, or the weight, cost or worth of
 * what is worn. These numbers share no scale, so they become comparable only in starsFor(), which
 * sets them against the full amount in a rule.
 */
#include "game/manual/systemValues.h"

#include <cmath>

#include "CommonLib/externPlus.h"
#include "game/CommonPopup/Knight/knightTitles.h"
#include "game/HighTech/HighTechController.h"
#include "game/LiBao/vipPacks.h"
#include "game/MilitaryRank/armedRank.h"
#include "game/hero/HeroManager.h"
#include "game/hero/heroEquipment.h"
#include "screen/fields.h"
#include "screen/game.h"
#include "screen/items.h"

namespace kingdom::ManualManager {

namespace {

double sciences() {
  double levels = 0;
  const Value known = sharedData().getProperty("scienceInfo").getProperty("infoMap");
  for (const auto& science : known.entries()) levels += science.second.getProperty("scienceLv").number();
  return levels;
}

double highSciences() {
  double levels = 0;
  for (const auto& [id, science] : HighTechController::getInstance().getHighTechInfo())
    levels += static_cast<double>(science.level);
  return levels;
}

/// What the lord wears somewhere, judged by "getWeight" or "getCost".
double worn(int place, const char* measure) {
  auto& equipment = host("EquipmentController");
  // An empty place gives an empty uuid, which is not looked up and counts as 0.
  const std::string uuid = equipment.call("FindOnEquipBySite", place).text();
  const Value piece = uuid.empty() ? Value() : equipment.call("getMyEquipInfoByUuid", uuid);
  return piece ? piece.call(measure).number() : 0;
}

double suits() {
  // Stops before the place of the dragon jade, which is measured by its cost as a system of its
  // own.
  double weight = 0;
  for (int place = 0; place < EquipPlace::DragonJade; ++place) weight += worn(place, "getWeight");
  return weight;
}

double dragons() {
  double levels = 0;
  for (const auto& dragon : host("DragonController").call("getDragonVector").items())
    levels += dragon.call("getLevel").number();
  return levels;
}

double badges() {
  const std::int64_t worn = wornKnightTitle();
  // No worn title, or one without a record, gives 0. Badges without an item record are passed
  // over.
  const auto title = worn > 0 ? getKnightTitle(worn) : std::nullopt;
  if (!title) return 0;
  double value = 0;
  for (const auto& badge : title->badges) {
    const Value item = toolRecord(badge);
    if (item) value += badgeValue(item.getProperty("icon").text());
  }
  return value;
}

double heroes() {
  double levels = 0;
  for (const auto& hero : HeroManager::getInstance().heroes())
    if (hero->isOwned) levels += static_cast<double>(hero->level);
  return levels;
}

}  // namespace

double systemValue(System system) {
  switch (system) {
    case MANUAL_TECH: return sciences();
    case MANUAL_HIGH_T: return highSciences();
    case MANUAL_SUIT: return suits();
    case MANUAL_DRAGON_C: return worn(EquipPlace::DragonJade, "getCost");
    case MANUAL_DRAGON: return dragons();
    case MANUAL_DRAGON_L: return badges();
    case MANUAL_LORD: return playerRecord().getProperty("level").number();
    case MANUAL_MILITARY_R: return static_cast<double>(getArmedRankInfo().level);
    case MANUAL_VIP: return static_cast<double>(vipLevel());
    case MANUAL_HERO: return heroes();
  }
  return 0;
}

double badgeValue(const std::string& icon) {
  constexpr std::string_view digits = "0123456789";
  // The first run of digits is the level: "icon_3.png" gives 2 to the power of 2, so 4, and level
  // 1 gives 1. A name without digits is worth 0.
  const std::size_t first = icon.find_first_of(digits);
  if (first == std::string::npos) return 0;
  const std::string level = icon.substr(first, icon.find_first_not_of(digits, first) - first);
  // The cap of 1000 keeps the power within the range of a double.
  return std::ldexp(1, static_cast<int>(std::min<std::int64_t>(wholeNumber(level), 1000)) - 1);
}

double starsFor(double value, const Value& rule) {
  const double whole = rule["k1"].number();
  if (whole <= 0) return 0;
  // With "0;10|10;20", 15 per cent passes the first range and ends in the second, which makes 1
  // star. Exactly 10 per cent ends in the first and gets 0.5, and so does 0. A value above the
  // full amount counts as 100 per cent.
  const double percent = std::min(value, whole) * 100 / whole;
  double stars = 0;
  for (const auto& range : fields(rule["k3"].text())) {
    if (range.size() < 2 || percent < toNumber(range[0])) break;
    stars += 0.5;
    if (percent <= toNumber(range[1])) break;
  }
  return stars;
}

}  // namespace kingdom::ManualManager
