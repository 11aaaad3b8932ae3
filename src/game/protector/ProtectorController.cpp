/*
 * Builds a Protector from its configured row, reading each field by the row's id. The figure comes
 * from a second row whose id the first one names, and the packed list fields are split into buffs
 * and needs. Names pass through getLang() here, so callers get texts they can show as they are.
 */
#include "game/protector/ProtectorController.h"

#include "CommonLib/externPlus.h"
#include "screen/fields.h"

namespace kingdom {

namespace {

void addNeeds(std::vector<Protector::Need>& needs, const std::string& configured, bool isItem) {
  for (const auto& need : fields(configured)) {
    // Entries without exactly two parts are left out: "7;20|8" adds only the need for 20 of "7".
    if (need.size() == 2) needs.push_back({isItem, need[0], wholeNumber(need[1])});
  }
}

std::optional<Protector::Monster> findMonster(const std::string& id) {
  const auto field = [&](const char* name) { return CCCommonUtilsForLua::getPropById(id, name); };
  if (id.empty() || field("level").empty()) return std::nullopt;
  return Protector::Monster{id, getLang(field("name")), wholeNumber(field("level")), field("bust")};
}

}  // namespace

// The row of a protector: "name", "monster" (the id of a row with "name", "level" and "bust"), "range",
// "buffs" ("text;value|..."), "items" and "resources" ("id;count|..."), "gold".
std::optional<Protector> findProtector(const std::string& id) {
  const auto field = [&](const char* name) { return CCCommonUtilsForLua::getPropById(id, name); };
  // The name decides whether a row counts as known; a row without one is not found.
  if (id.empty() || field("name").empty()) return std::nullopt;
  Protector found{.name = getLang(field("name")),
                  .monster = findMonster(field("monster")),
                  .range = wholeNumber(field("range")),
                  .gold = wholeNumber(field("gold"))};
  for (const auto& buff : fields(field("buffs"))) {
    if (buff.size() == 2) found.buffs.push_back({getLang(buff[0]), buff[1]});
  }
  addNeeds(found.needs, field("items"), true);
  addNeeds(found.needs, field("resources"), false);
  return found;
}

}  // namespace kingdom
