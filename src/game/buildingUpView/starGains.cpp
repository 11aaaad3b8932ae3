/*
 * Turns a building's present values and the comma-separated ones of its next step into what the
 * player reads about a star. The type of the building decides the way: most types with values go
 * through a common table of lines, while resources, warehouse and arrow tower read theirs from
 * other places or in another order. Other types get a text, and warehouse and wall change from
 * values to a text once their honours apply. Where the data is too short, the helpers return no
 * values, blank ones or the general description.
 */
#include "game/buildingUpView/starGains.h"

#include <map>

#include "CommonLib/externPlus.h"
#include "game/hero/heroEffects.h"
#include "game/utility/gameConst.h"
#include "game/utility/numberTexts.h"
#include "screen/game.h"
#include "screen/resources.h"

namespace kingdom {

namespace {

using Pieces = std::vector<std::string>;

Pieces split(const std::string& text, const char* separator) {
  return CCCommonUtilsForLua::splitString(text, separator);
}
// Reads past the end as "", so callers can ask for a part that the configuration leaves out.
std::string piece(const Pieces& pieces, std::size_t index) { return index < pieces.size() ? pieces[index] : ""; }

/// "+20%"; "" when one of the two is no number.
std::string difference(const std::string& now, const std::string& next, const std::string& sign,
                       const std::string& unit) {
  // Stands for text that can't be read as a number. It lies far from any value of a building, so
  // that 0 and negative numbers still count as known.
  constexpr double unknown = -1e300;
  const double before = toNumber(now, unknown);
  const double after = toNumber(next, unknown);
  return before == unknown || after == unknown ? "" : sign + numberText(without(after, before)) + unit;
}

/// A line of values that a type of buildings shows.
struct Line {
  // The name is a key of the language texts. The unit follows the present value and gainUnit the
  // gain, as they may differ: the forge shows a bare value with a gain in per cent. With an empty
  // sign, as in the tavern's second line, the number stands as it is.
  const char* name;
  const char* unit = "";
  const char* gainUnit = "";
  const char* sign = "+";
};

/// They show the first of their values, as far as all of them are known.
const std::map<std::int64_t, std::vector<Line>> linesOfType{
    {FUN_BUILD_BARRACK, {{"102213"}, {"102264", "%", "%"}}},
    {FUN_BUILD_WALL, {{"102185"}, {"102206"}}},
    {FUN_BUILD_HOSPITAL, {{"102186"}}},
    {FUN_BUILD_TRAINFIELD, {{"102228"}}},
    {FUN_BUILD_FORGE, {{"102362", "", "%"}, {"102363", "", "%"}}},
    {FUN_BUILD_TAVERN, {{"102219"}, {"102220", "", "", ""}}},
    {FUN_BUILD_SMITHY, {{"102311"}}},
    {FUN_BUILD_STABLE, {{"102218"}, {"102221"}, {"102258"}}},
};

std::vector<StarGain> gainsOf(const std::vector<Line>& lines, const Pieces& now, const Pieces& next) {
  std::vector<StarGain> gains;
  // Both lists must cover every line, or none is shown. A stable needs three values in each;
  // further ones are ignored.
  if (now.size() < lines.size() || next.size() < lines.size()) return gains;
  for (std::size_t i = 0; i < lines.size(); ++i) {
    const Line& line = lines[i];
    gains.push_back({getLang(line.name), now[i] + line.unit, difference(now[i], next[i], line.sign, line.gainUnit)});
  }
  return gains;
}

std::vector<StarGain> gainsOfResource(const Building& building, const Pieces& next) {
  if (next.size() < 2) return {};
  const auto line = [&](const char* name, const char* field, const std::string& after) {
    // The present value comes from the building's own fields and not from its list of values. Both
    // sides pass through the same number format before they are compared.
    const std::string now = numberText(toNumber(building.field(field)));
    return StarGain{getLang(name), now, difference(now, numberText(toNumber(after)), "+", "")};
  };
  return {line("102122", "para1", next[0]), line("108543", "para2", next[1])};
}

/// How much a warehouse keeps of each resource that the player already has.
std::vector<StarGain> gainsOfWarehouse(const Building& building, const Pieces& next) {
  using namespace WorldResourceType;
  // The place is the index in both lists of values, which run wood, stone, iron, food, while the
  // rows are shown as wood, food, iron, stone. The level is the city level from which a row
  // appears, so wood and food have 0.
  const struct {
    int resource;
    std::size_t place;
    double level;
  } lines[] = {{Wood, 0, 0},
               {Food, 3, 0},
               {Iron, 2, buildingRule("building_base_k3")},
               {Stone, 1, buildingRule("building_base_k4")}};
  std::vector<StarGain> gains;
  for (const auto& line : lines) {
    if (static_cast<double>(cityLevel()) < line.level) continue;
    // Neither index is checked here. The caller must have made sure that both lists have at least
    // four values.
    const std::string& now = building.values[line.place];
    gains.push_back({resourceName(line.resource), now, difference(now, next[line.place], "+", "")});
  }
  return gains;
}

/// The tower's attack and speed stand in what is told of each star: "..;name,attack;name,speed".
std::vector<StarGain> gainsOfArrowTower(const Building& building) {
  const Pieces stars = split(building.field("starInformation"), "|");
  const auto held = static_cast<std::size_t>(building.stars);
  Pieces now;
  Pieces next;
  // With 2 stars the present values are entry 2 and the next ones entry 3. Without stars the
  // present ones come from the last ordinary level, while the next are still entry 1, so entry 0
  // is never read. On the last entry the next is "", which leaves the values unknown.
  if (held < stars.size()) {
    constexpr std::size_t highestLevel = 30;
    now = split(held > 0 ? stars[held] : piece(split(building.field("information"), "|"), highestLevel), ";");
    next = split(piece(stars, held + 1), ";");
  }
  const bool isKnown = now.size() >= 3 && next.size() >= 3;
  const auto line = [&](const char* name, std::size_t field, const char* unit) {
    // The row keeps its name and stays blank, so the tower has two rows in any case.
    if (!isKnown) return StarGain{getLang(name), "", ""};
    // From "..;name,120;name,30" field 1 gives "name,120", and its second part "120" is the value.
    const std::string value = piece(split(now[field], ","), 1);
    return StarGain{getLang(name), value, difference(value, piece(split(next[field], ","), 1), "+", unit)};
  };
  return {line("102259", 1, ""), line("102260", 2, "%")};
}

std::string describe(const Building& building) { return getLang(building.field("starDescription")); }

/// From the honours on, warehouse and wall describe their next star.
bool hasHonour(const Building& building, const char* feature) {
  return building.starRate >= 0 && isFunOpenByKey(feature);
}

std::string describeWarehouse(const Building& building, const Pieces& next) {
  // The fifth value of the next step holds three parts joined by "_" for the text. With fewer the
  // general description takes its place.
  const Pieces parts = split(piece(next, 4), "_");
  return parts.size() > 2 ? getLang("111919", parts[0], CC_CMDITOA(parts[1]), CC_CMDITOA(parts[2]))
                          : describe(building);
}

std::string describeWall(const Building& building, const Pieces& next) {
  // The wall has its two parts in the third value, behind the two that are shown as numbers.
  const Pieces parts = split(piece(next, 2), "_");
  return parts.size() > 1 ? getLang("111920", parts[0], parts[1]) : describe(building);
}

std::string describeWatchTower(const Building& building, const Pieces& next) {
  constexpr int lastUnlocking = 4;
  if (next.size() < 3) return describe(building);
  // With 0 to 3 stars the text names what the third value holds. At 4 a fixed text is used if that
  // value has several parts, and from 5 on the general description.
  if (building.stars < lastUnlocking) return getLang("102545", next[2]);
  return building.stars == lastUnlocking && split(next[2], "_").size() > 1 ? getLang("102547") : describe(building);
}

std::string describeBarracks(const Building& building) {
  constexpr int mostStars = 10;
  if (building.stars == mostStars) return " ";
  // Types of barracks lie 1000 apart, and their texts follow one another: a type 2000 above the
  // first takes text 160107.
  const std::int64_t number = (building.type - FUN_BUILD_BARRACK1) / 1000;
  return getLang(160105 + number, building.stars + 1, building.stars + 1);
}

}  // namespace

StarGains starGains(const Building& building) {
  const Pieces next = split(building.field("nextLevelParas"), ",");
  switch (building.type) {
    case FUN_BUILD_STONE:
    case FUN_BUILD_WOOD:
    case FUN_BUILD_IRON:
    case FUN_BUILD_FOOD: return {.values = gainsOfResource(building, next)};
    case FUN_BUILD_MAIN:
    case FUN_BUILD_QIJI:
    case FUN_BUILD_SCIENE:
    case FUN_BUILD_HIGHTECH: return {.description = describe(building)};
    case FUN_BUILD_CELLAR: {
      const bool isKnown = building.values.size() >= 4 && next.size() >= 4;
      // Checks the lengths that gainsOfWarehouse relies on. A warehouse with short lists gets a
      // description even without the honour.
      if (isKnown && !hasHonour(building, "glory_warehouse")) return {.values = gainsOfWarehouse(building, next)};
      return {.description = describeWarehouse(building, next)};
    }
    case FUN_BUILD_WALL: {
      auto values = gainsOf(linesOfType.at(FUN_BUILD_WALL), building.values, next);
      // The values are empty when either list is too short, and then the wall is described as
      // well.
      if (!values.empty() && !hasHonour(building, "glory_wall")) return {.values = std::move(values)};
      return {.description = describeWall(building, next)};
    }
    case FUN_BUILD_ARROW_TOWER: return {.values = gainsOfArrowTower(building)};
    case FUN_BUILD_BARRACK1:
    case FUN_BUILD_BARRACK2:
    case FUN_BUILD_BARRACK3:
    case FUN_BUILD_BARRACK4: return {.description = describeBarracks(building)};
    case FUN_BUILD_SACRIFICE: return {.description = getLang(building.field("starTip"))};
    case FUN_BUILD_WATCH_TOWER: return {.description = describeWatchTower(building, next)};
    default: break;
  }
  const auto lines = linesOfType.find(building.type);
  return lines == linesOfType.end() ? StarGains{} : StarGains{.values = gainsOf(lines->second, building.values, next)};
}

}  // namespace kingdom
