/*
 * Turns the record of a scout report into the list of sections that is shown. Each part of the
 * record has a function that reads its keys and adds sections to the end of one shared list, so
 * the order of the calls is the order on the screen from top to bottom. Parts that the report
 * lacks are mostly left out, though a few keep a title bar without rows. The rows are only
 * described here; their nodes are made later, when a section is shown. Counts may be rough, and
 * that mark is carried along from the record to the text.
 */
#include "game/Mail/scoutSections.h"

#include <algorithm>

#include "CommonLib/externPlus.h"
#include "game/Mail/scoutRows.h"
#include "game/Mail/unitRows.h"
#include "screen/names.h"

namespace kingdom {

namespace {

constexpr double gap = 5;
constexpr double leftQuarter = 0.25, middle = 0.5, rightQuarter = 0.75;

using Sections = std::vector<ReportSection>;

/// "~1,234" of a record with the count "total" that may be a rough one.
std::string totalText(const Value& record) { return countText(record["total"].number(), record["about"].flag()); }

// What is left of a whole, such as "1,200/5,000".
std::string partText(const Value& part, const Value& whole) {
  return countText(part.number()) + "/" + countText(whole.number());
}

/// {"armyId", "count", "star"}, as allies' troops are listed.
TroopRow readTroopRow(const Value& entry, bool isRough) {
  return {.id = entry["armyId"].text(),
          .count = entry["count"].number(),
          .stars = entry["star"].number(),
          .isRough = isRough};
}

void addLoot(Sections& sections, const Value& report) {
  ReportSection section{.centre = getLang("165002"), .gap = gap};
  for (const auto& reward : report["barbarionReward"].items())
    section.rows.emplace_back(LootRow{reward["t"].text(), reward["v"].text()});
  // Without rewards the section is dropped, so that no bare title is shown.
  if (!section.rows.empty()) sections.push_back(std::move(section));
}

void addStock(Sections& sections, const Value& stock) {
  if (!stock) return;
  ReportSection section{.centre = getLang("114126"), .right = getLang("114127"), .gap = gap};
  for (const auto& entry : host("RewardController").call("getRewardArr", stock).items()) {
    // The total is what has not been collected yet. For an item the row reads this same number as
    // its id.
    StockRow row{.type = static_cast<int>(entry["type"].integer()), .total = entry["notCollect"].number()};
    // Left unset without the key, which makes the row hide its value label; a 0 would be shown as
    // "0+".
    if (entry.has("value")) row.value = entry["value"].number();
    section.rows.emplace_back(row);
  }
  if (section.rows.empty()) return;
  // Rows are hung from top to bottom, so the last reward of the game's list ends up as the first
  // line.
  std::ranges::reverse(section.rows);
  // The text is laid over the rows, which stay visible behind it. The return above makes sure that
  // there are rows to cover.
  if (stock["isResourceShieldState"].flag()) section.cover = getLang("103766");
  sections.push_back(std::move(section));
}

void addWalls(Sections& sections, const Value& report, bool isBarbarian) {
  const Value& stock = report["resource"];
  // The walls of a city are part of its stock record, so without one nothing is known of them.
  // Barbarians have keys of their own in the report and are shown in either case.
  if (!isBarbarian && !stock) return;
  const std::string strength = isBarbarian ? partText(report["barbarionCurrentDef"], report["barbarionTotalDef"])
                                           : partText(stock["cityDefValue"], stock["cityDefMax"]);
  sections.push_back({.left = getLang("102206"), .right = strength, .gap = gap});
}

bool isAllianceBuilding(WorldCityType place) {
  return place == WorldCityType::AllianceFortress || place == WorldCityType::AllianceFlag ||
         place == WorldCityType::AllianceCannon;
}

void addDefenders(Sections& sections, const Value& report, WorldCityType place) {
  const Value& defence = report["defence"];
  // Prepared with a rough count of 0 for the case below where no defence is reported; otherwise
  // the count is replaced.
  ReportSection section{.left = getLang("105530"), .right = countText(0, true)};
  if (!defence) {
    // An alliance building still says that nobody defends it, while for other places the section
    // is left out.
    if (isAllianceBuilding(place)) sections.push_back(std::move(section));
    return;
  }
  // Barbarians show what is left of their army, such as "300/500"; others show a single total,
  // which may be rough.
  section.right = place == WorldCityType::Barbarian
                      ? partText(report["barbarionCurrentArmyCount"], report["barbarionTotalArmyCount"])
                      : totalText(defence);
  section.gap = gap;
  for (const auto& dragon : defence["defDrag"].items()) section.rows.emplace_back(readDragonRow(dragon));
  for (const auto& hero : defence["generalInfo"].items()) section.rows.emplace_back(readHeroRow(hero));
  for (const auto& troop : defence["arms"].items()) {
    // Each count of the defender's troops is marked as rough, whatever the record says. The race
    // comes from the scouted user, as the entries are read without one.
    section.rows.emplace_back(TroopRow{.id = troop["id"].text(),
                                       .count = troop["num"].number(),
                                       .stars = troop["star"].number(),
                                       .isRough = true,
                                       .race = report["user"]["race"].integer()});
  }
  sections.push_back(std::move(section));
}

/// The sum is rough as soon as one of its parts is.
Value sumOf(const Value& troopsOfPlayers) {
  double total = 0;
  bool isRough = false;
  for (const auto& troops : troopsOfPlayers.items()) {
    for (const auto& troop : troops.items()) {
      // Troops of 100 and 50, of which the second is rough, make a rough 150. The result has the
      // two keys that totalText reads.
      total += troop["count"].number();
      isRough = isRough || troop["about"].flag();
    }
  }
  return {{"total", numberText(total)}, {"about", isRough ? "true" : "false"}};
}

// Shows the helpers, each with dragons, hero and troops below. The report is changed on the way:
// if it has details but no total, the sum is stored under "rein_about", and the rest reads it from
// there.
void addReinforcements(Sections& sections, Value& report) {
  const Value troops = report["rein_about_detail"];
  if (troops && !report.has("rein_about")) report.set("rein_about", sumOf(troops));
  // With neither a total nor details there is no section. A total alone gives a title bar without
  // helpers.
  if (!report.has("rein_about")) return;
  ReportSection section{.left = getLang("105531"), .right = totalText(report["rein_about"]), .gap = gap};
  const Value& players = report["rein_detail"];
  // The lists run side by side: entry i of the dragons, heroes and troops belongs to player i.
  // Leaving out or sorting entries in one of them would give troops to the wrong helper.
  for (std::size_t i = 0; i < players.size(); ++i) {
    section.rows.emplace_back(HelperRow{players[i]});
    for (const auto& dragon : report["rein_about_detail_pet_dragon"][i].items())
      section.rows.emplace_back(readDragonRow(dragon));
    const HeroRow hero = readHeroRow(report["generalList"][i]);
    // A hero without an id means that this helper sent none.
    if (!hero.id.empty()) section.rows.emplace_back(hero);
    for (const auto& troop : troops[i].items()) section.rows.emplace_back(readTroopRow(troop, troop["about"].flag()));
  }
  sections.push_back(std::move(section));
}

void addFortifications(Sections& sections, const Value& forts) {
  if (!forts) return;
  // Only the total can be marked as rough; the rows below show their counts without that mark.
  ReportSection section{.left = getLang("105529"), .right = totalText(forts), .gap = gap};
  for (const auto& fort : forts["forts"].items())
    section.rows.emplace_back(LossRow{.id = fort["id"].text(), .count = fort["num"].number()});
  sections.push_back(std::move(section));
}

PicturesRow::Item towerItem(const Value& tower, double place) {
  // A tower with at least one star shows its stars in place of its level, with the caption to
  // match.
  const bool hasStars = tower["star"].integer() >= 1;
  const std::string height = countText(tower[hasStars ? "star" : "level"].number(), tower["about"].flag());
  return {getLang(hasStars ? "160001" : "108634") + height, "pic417000_2.png", place};
}

/// One tower, or a list of which there is room for two.
void addTowers(Sections& sections, const Value& towers) {
  if (!towers) return;
  ReportSection section{.left = getLang("102016"), .gap = gap};
  PicturesRow row;
  // A single record and a list of one look the same, with the tower in the middle. Of a longer
  // list the first two are shown at the quarters and the rest is left out. An empty list leaves
  // the title bar alone.
  if (!towers.isList() || towers.size() == 1) {
    row.items = {towerItem(towers.isList() ? towers[0] : towers, middle)};
  } else if (!towers.empty()) {
    row.items = {towerItem(towers[0], leftQuarter), towerItem(towers[1], rightQuarter)};
  }
  if (!row.items.empty()) section.rows.emplace_back(row);
  sections.push_back(std::move(section));
}

void addSciences(Sections& sections, const Value& sciences) {
  const auto itemOf = [](const Value& science, double place) -> PicturesRow::Item {
    const std::string id = science["id"].text();
    auto& game = host("CCCommonUtilsForLua");
    return {nameById(id), game.call("getIcon", id).text(), place};
  };
  ReportSection section{.centre = getLang("105532"), .gap = gap};
  // Goes in steps of two, one row for each pair. Three sciences give a full row and then one with
  // only its left place taken, so the second of a pair has to be checked for.
  for (std::size_t i = 0; i < sciences.items().size(); i += 2) {
    PicturesRow row{{itemOf(sciences[i], leftQuarter)}};
    if (i + 1 < sciences.size()) row.items.push_back(itemOf(sciences[i + 1], rightQuarter));
    section.rows.emplace_back(row);
  }
  if (!section.rows.empty()) sections.push_back(std::move(section));
}

void addProtection(Sections& sections, double seconds) {
  // A time of 0 means that no protection is running.
  if (seconds == 0) return;
  sections.push_back({.left = getLang("101400"), .rows = {ProtectionRow{seconds}}, .gap = gap});
}

// Adds two sections: one without a frame for the player, then one with the total of the troops.
// The total is shown even when the troops themselves are not.
void addRallyMember(Sections& sections, const Value& member, bool showsTroops) {
  sections.push_back({.rows = {HelperRow{member}}, .gap = gap, .isFramed = false});
  ReportSection troops{.left = getLang("105167"), .right = totalText(member), .gap = gap};
  if (showsTroops) {
    for (const auto& troop : member["armys"].items()) troops.rows.emplace_back(readTroopRow(troop, true));
  }
  sections.push_back(std::move(troops));
}

/// How much is seen of a rally depends on a level that comes with it.
void addRally(Sections& sections, const Value& rally) {
  // Each step includes the ones below it. At level 24 the leader's troops are listed but the
  // rally's total is missing; at 25 the total joins them; from 27 on the troops of the members are
  // listed too.
  constexpr int showsLeader = 23, showsTotal = 25, showsAll = 27;
  if (!rally.has("originator")) return;
  const std::int64_t level = rally["bLevel"].integer();
  sections.push_back({.left = getLang("105166"), .gap = gap});
  if (level >= showsTotal)
    sections.push_back({.left = getLang("105168"), .right = countText(rally["total"].number()), .gap = gap});
  // The leader comes before the members, directly below the total if that is shown.
  addRallyMember(sections, rally["originator"], level >= showsLeader);
  for (const auto& member : rally["members"].items()) addRallyMember(sections, member, level >= showsAll);
}

void addLordSkills(Sections& sections, const Value& skills) {
  if (!skills) return;
  // The order of the keys matters: LordSkillsRow pairs the points with its names by position
  // alone.
  const LordSkillsRow row{{skills["50000"].number(), skills["50001"].number(), skills["50002"].number()}};
  sections.push_back({.left = getLang("102539"), .rows = {row}, .gap = gap});
}

}  // namespace

// Gives no sections for a missing report. The report is taken by value and not as const because
// addReinforcements may add a total to it. To move a part on the screen, move its call.
std::vector<ReportSection> scoutSections(Value report, WorldCityType place) {
  Sections sections;
  if (!report) return sections;
  addLoot(sections, report);
  addStock(sections, report["resource"]);
  addWalls(sections, report, place == WorldCityType::Barbarian);
  addDefenders(sections, report, place);
  addReinforcements(sections, report);
  addFortifications(sections, report["fort"]);
  addTowers(sections, report["tower"]);
  addSciences(sections, report["science"]);
  addProtection(sections, report["protectCD"].number());
  addRally(sections, report["aggregation"]);
  addLordSkills(sections, report["generalSkill"]);
  return sections;
}

}  // namespace kingdom
