/*
 * Turns the game's tables on civilizations, prestige levels, bonuses and donations into typed rows
 * and looks things up in them. The lookups go through a getter that fills its container on first
 * use, with emptiness as the sign that it has not been read, so an empty table is read again at
 * the next call. Once filled, a container is not changed, which keeps the pointers and references
 * handed out valid as long as the object lives. Lookups that find nothing give null, 0, "" or an
 * empty list.
 */
#include "game/civilization/CivilizationTables.h"

#include <algorithm>

#include "CommonLib/externPlus.h"
#include "game/utility/gameConst.h"
#include "screen/fields.h"

namespace kingdom {

namespace {

using CCCommonUtilsForLua::getGroupByKey;

/// "1;53501;3|3;12;1"
std::vector<CivilizationFeature> readFeatures(const std::string& text) {
  // The example gives hero 53501 at level 3 and bonus row 12 at level 1. Entries without exactly
  // three parts are skipped.
  std::vector<CivilizationFeature> features;
  for (const auto& entry : fields(text)) {
    if (entry.size() == 3) features.push_back({wholeNumber(entry[0]), entry[1], wholeNumber(entry[2])});
  }
  return features;
}

CivilizationBonus readBonus(const std::string& id, const Value& row) {
  CivilizationBonus bonus{.id = id,
                          .type = row["type"].integer(),
                          .reputation_level = row["reputation_level"].integer(),
                          .effect_icon = row["effect_icon"].text(),
                          .effect_dialog = row["effect_dialog"].text(),
                          .dialog = row["dialog"].text()};
  // The effect's number comes first, then its value, which may have a fraction. With fewer than
  // two parts both stay 0, and the row is kept for its texts.
  const auto effect = listOf(row["effect"].text());
  if (effect.size() > 1) {
    bonus.effectId = wholeNumber(effect[0]);
    bonus.effectValue = Value(effect[1]).number();
  }
  return bonus;
}

/// The rows of a table in the order of their numbers.
std::vector<std::pair<std::string, Value>> rowsOf(const char* table) {
  const Value group = getGroupByKey(table);
  std::vector<std::pair<std::string, Value>> rows(group.entries().begin(), group.entries().end());
  // The keys are texts, which by themselves would put "10" before "2". Rows whose keys give the
  // same number keep the order they came in.
  std::ranges::stable_sort(rows, {}, [](const auto& row) { return wholeNumber(row.first); });
  return rows;
}

}  // namespace

std::string CivilizationBonus::text() const { return getLang(effect_dialog, effectValue); }

const std::vector<ReputationLevel>& CivilizationTables::getReputationGroup() {
  if (levels.empty()) levels = readReputationLevels(getGroupByKey("reputation_level"));
  return levels;
}

const ReputationLevel* CivilizationTables::getReputationLevelDatabyLevel(std::int64_t level) {
  // The level has to match exactly. The getter also has to run before levels.end() is taken, since
  // filling the vector would make an earlier end invalid.
  const auto found = std::ranges::find(getReputationGroup(), level, &ReputationLevel::level);
  return found == levels.end() ? nullptr : &*found;
}

const ReputationLevel* CivilizationTables::getReputationLevelDatabyPoint(std::int64_t points) {
  return levelAt(getReputationGroup(), points);
}

std::int64_t CivilizationTables::getReputaTionLevelByPoint(std::int64_t points) {
  const auto* level = getReputationLevelDatabyPoint(points);
  return level ? level->level : 0;
}

bool CivilizationTables::getIsTopLevel(std::int64_t points) {
  const auto* level = getReputationLevelDatabyPoint(points);
  // Compares addresses, so it relies on the lookup returning a row of levels itself and not a
  // copy. The test for null comes first because back() must not be called on an empty vector.
  return level && level == &levels.back();
}

std::string CivilizationTables::getCivPrestigeNameByLevel(std::int64_t level) {
  const auto* row = getReputationLevelDatabyLevel(level);
  return row ? row->title() : "";
}

std::string CivilizationTables::getCivPrestigeNameByPoint(std::int64_t points) {
  const auto* row = getReputationLevelDatabyPoint(points);
  return row ? row->title() : "";
}

Color CivilizationTables::getTitleColorByLevel(std::int64_t level) {
  // A level without a row reaches titleColor as null.
  return titleColor(getReputationLevelDatabyLevel(level));
}

std::string CivilizationTables::getIconNameByLevel(std::int64_t level) {
  const auto* row = getReputationLevelDatabyLevel(level);
  return row ? row->icon : "";
}

const std::map<std::int64_t, CivilizationData>& CivilizationTables::getCivilizationXMLData() {
  if (civilizations.empty()) {
    for (const auto& [id, row] : rowsOf("civilization")) {
      const std::int64_t type = row["type"].integer();
      // If two rows share a type, the first stays, which is the one with the lower id because of
      // rowsOf. The name and the description are ids of texts and are translated when shown.
      civilizations.try_emplace(type, CivilizationData{.type = type,
                                                       .name = row["name"].text(),
                                                       .desc = row["desc"].text(),
                                                       .icon = row["icon"].text(),
                                                       .feature = readFeatures(row["feature"].text())});
    }
  }
  return civilizations;
}

const CivilizationData* CivilizationTables::findCivilization(std::int64_t type) {
  // The getter fills the map before the search, so the comparison with its end below is made on
  // the filled map.
  const auto found = getCivilizationXMLData().find(type);
  return found == civilizations.end() ? nullptr : &found->second;
}

std::string CivilizationTables::getCivilizationNameByType(std::int64_t type) {
  const auto* civilization = findCivilization(type);
  return civilization ? getLang(civilization->name) : "";
}

Color CivilizationTables::getCivilizationColorByType(std::int64_t type) {
  switch (static_cast<Civilization>(type)) {
    case Civilization::Viking: return {213, 144, 18};
    case Civilization::Shogunate: return {200, 69, 48};
    // Also the colour for a type of 0 and for unknown ones.
    default: return {57, 135, 190};
  }
}

const std::map<std::int64_t, std::map<std::int64_t, CivilizationTables::Bonuses>>&
CivilizationTables::getCivilizationFeatureData() {
  if (bonuses.empty()) {
    for (const auto& [id, row] : rowsOf("civilization_feature")) {
      // One pass fills both maps, so that a bonus can be found by its id as well as by type and
      // level. The second map gets a copy, and its lists follow the order of the ids.
      const auto& bonus = bonusesById[id] = readBonus(id, row);
      bonuses[bonus.type][bonus.reputation_level].push_back(bonus);
    }
  }
  return bonuses;
}

const std::map<std::string, CivilizationBonus>& CivilizationTables::getCivilizationFeatureIdTbl() {
  // Called for its side effect: it fills bonusesById along with the other map.
  getCivilizationFeatureData();
  return bonusesById;
}

const CivilizationTables::Bonuses& CivilizationTables::getCivilizationBuffByLevel(std::int64_t type,
                                                                                  std::int64_t level) {
  // Lives as long as the program, so that a reference to it can be returned when nothing is found.
  // Both outcomes below are constant references, so no list is copied.
  static const Bonuses none;
  const auto civilization = getCivilizationFeatureData().find(type);
  if (civilization == bonuses.end()) return none;
  const auto found = civilization->second.find(level);
  return found == civilization->second.end() ? none : found->second;
}

const std::vector<DonationItem>& CivilizationTables::getDonationItems() {
  if (donations.empty()) {
    for (const auto& [id, row] : rowsOf("reputation_donate")) {
      // The table writes "0" for an item that no shop sells; callers get "" instead.
      const std::string shop = row["shop_id"].text();
      donations.push_back({row["itemid"].text(), row["reputation_point"].integer(), shop == "0" ? "" : shop});
    }
  }
  return donations;
}

}  // namespace kingdom
