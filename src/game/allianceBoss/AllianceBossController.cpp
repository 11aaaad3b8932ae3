/*
 * Holds the alliance's bosses in one Known object: the configured groups, and on top of them what
 * the server has told. Readers and answers reach it through known(), which first drops what has
 * run out, so nobody has to check for a new day or another alliance. Answers and pushes go through
 * readState or takeRankings, and a notification is posted only after the data is in place. Sending
 * a command changes nothing here; the state moves when the answer comes.
 */
#include "game/allianceBoss/AllianceBossController.h"

#include <algorithm>
#include <map>

#include "CommonLib/LuaCommand.h"
#include "CommonLib/Singleton.h"
#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"
#include "game/alliance/membership.h"
#include "game/controller/GlobleDataControoller.h"
#include "game/utility/gameConst.h"
#include "game/utility/utilityFunc.h"
#include "screen/fields.h"
#include "screen/items.h"

namespace kingdom {

namespace {

using Rankings = std::map<std::pair<std::string, BossRankScope>, std::vector<BossRankRow>>;

std::vector<AllianceBossGroup> readGroups() {
  std::vector<AllianceBossGroup> groups;
  for (const auto& [id, row] : CCCommonUtilsForLua::getGroupByKey("alliance_boss_group").entries()) {
    groups.push_back({.id = id,
                      .name = getLang(row["name"]),
                      .icon = row["icon"].text(),
                      .description = getLang(row["description"]),
                      .days = listOf(row["days"].text())});
  }
  // Sorts by the number in the id, since as text "10" would come before "9".
  std::ranges::sort(groups, {}, [](const AllianceBossGroup& group) { return toNumber(group.id); });
  return groups;
}

void readBosses(std::vector<AllianceBossGroup>& groups) {
  for (const auto& [id, row] : CCCommonUtilsForLua::getGroupByKey("alliance_boss").entries()) {
    const auto group = std::ranges::find(groups, row["group"].text(), &AllianceBossGroup::id);
    // A boss whose group isn't configured is left out. The groups must therefore be read first,
    // and none may be added in this loop, or the iterator would no longer hold.
    if (group == groups.end()) continue;
    group->bosses.push_back({.id = id,
                             .level = row["level"].integer(),
                             .cost = row["cost"].integer(),
                             .picture = row["picture"].text(),
                             .color = row["color"].text(),
                             .rewardId = row["reward"].text()});
  }
  for (auto& group : groups) std::ranges::sort(group.bosses, {}, &AllianceBoss::level);
}

/// What is configured: the rows of groups and bosses, and one for all of them.
AllianceBosses configured() {
  const auto field = [](const char* name) { return CCCommonUtilsForLua::getPropById("alliance_boss", name); };
  AllianceBosses bosses{.groups = readGroups(),
                        .item = field("item"),
                        .mostSummoned = wholeNumber(field("most")),
                        .lowestRank = wholeNumber(field("rank"))};
  readBosses(bosses.groups);
  return bosses;
}

struct Known : Singleton<Known> {
  /// Forgets what was told of another alliance. The groups stay, since a reader may stand on one.
  void join(const std::string& id) {
    alliance = id;
    // A dayEnd of 0 lies in the past, so known() keeps the count at 0 until the server has told
    // the new alliance's state. An `until` of 0 is over as well, which means that the server has
    // to be asked.
    bosses.stock = bosses.summoned = bosses.until = dayEnd = 0;
    bosses.alive.reset();
    for (auto& group : bosses.groups) group.highestLevel = 1;
    rankings.clear();
  }

  // readState unpacks these four fields by position, so a change to their order or number has to
  // be made there too.
  std::string alliance = ownAllianceId();
  AllianceBosses bosses = configured();
  std::int64_t dayEnd = 0;  ///< of the day whose summoned bosses are counted
  Rankings rankings;
};
const HostFunction purge{"AllianceBossController.purge", [] { Known::purge(); }};

/// Leaves out what is over: the time in another alliance, the day, the boss's time on the map.
Known& known() {
  Known& known = Known::getInstance();
  // The alliance is checked first because join clears the fields that the next lines judge.
  if (const std::string alliance = ownAllianceId(); alliance != known.alliance) known.join(alliance);
  const std::int64_t now = getTimeStamp();
  auto& alive = known.bosses.alive;
  if (alive && alive->leaves <= now) alive.reset();
  // The end itself belongs to the next day: with a dayEnd of 86400 the count holds at 86399 and is
  // 0 at 86400.
  if (known.dayEnd <= now) known.bosses.summoned = 0;
  return known;
}

/// {"stock", "summoned", "levels": {group: the highest one}, "alive": {"id", "point", "endTime"}}. What is left out has
/// not changed; an "alive" without id tells that there is none.
void readState(const Value& told) {
  auto& [alliance, bosses, dayEnd, rankings] = known();
  if (told.has("stock")) bosses.stock = told["stock"].integer();
  if (told.has("summoned")) bosses.summoned = told["summoned"].integer();
  // dayEnd moves on only after known() has judged the old one. Yesterday's count is thus already 0
  // when a message without "summoned" comes in, and isn't carried into the new day.
  dayEnd = GlobalDataCtr::getNextReset();
  for (auto& group : bosses.groups) {
    if (told["levels"].has(group.id)) group.highestLevel = told["levels"][group.id].integer();
  }
  if (const Value& alive = told["alive"]; told.has("alive")) {
    bosses.alive.reset();
    if (alive["id"]) bosses.alive = {alive["id"].text(), alive["point"].integer(), alive["endTime"].integer()};
  }
  // Whichever comes first: with the day ending at 5000 and the boss leaving at 3000, `until` is
  // 3000. It needs both values from above, so it is worked out last, even if the message held
  // neither.
  bosses.until = bosses.alive ? std::min(dayEnd, bosses.alive->leaves) : dayEnd;
}

void takeState(const Value& told) {
  readState(told);
  CCSafeNotificationCenter::postNotification(AllianceBossController::changed);
}
const PushEvent push{"push.al.boss", [](const Value& told) {
                       if (told) takeState(told);
                     }};

void takeDonation(const Value& told) {
  readState(told);
  // The server's count of what is left in the bag replaces the local one before the notifications,
  // so that listeners read the new number. Here `donated` is posted in place of `changed`.
  if (told.has("itemCount")) setItemCount(known().bosses.item, told["itemCount"].integer());
  CCSafeNotificationCenter::postNotification(MSG_TOOL_CHANGE);
  CCSafeNotificationCenter::postNotification(AllianceBossController::donated);
}

BossRankRow::Alliance readAlliance(const Value& entry) {
  return {.place = entry["rank"].integer(),
          .flag = entry["icon"].text(),
          .abbr = entry["abbr"].text(),
          .name = entry["name"].text(),
          .leader = entry["leader"].text(),
          .seconds = entry["time"].number() / 1000};
}

/// {"ranks": [{"group", "scope", "levels": [{"level", "list": [...]}]}]}
void takeRankings(const Value& told) {
  // Built apart and moved in whole, so a group that the new answer leaves out loses its old
  // ranking.
  Rankings rankings;
  for (const auto& ranking : told["ranks"].items()) {
    auto& rows = rankings[{ranking["group"].text(), static_cast<BossRankScope>(ranking["scope"].integer())}];
    for (const auto& level : ranking["levels"].items()) {
      const std::int64_t beaten = level["level"].integer();
      // A row without an alliance heads the level. A level 3 with two alliances gives three rows,
      // all with level 3, of which only the first has no alliance.
      rows.push_back({beaten, std::nullopt});
      for (const auto& entry : level["list"].items()) rows.push_back({beaten, readAlliance(entry)});
    }
  }
  known().rankings = std::move(rankings);
  CCSafeNotificationCenter::postNotification(AllianceBossController::rankingChanged);
}

/// The player has chosen a tile on the map.
const HostEvent tileChosen{"start_put_allianceBoss", [](Value& data, const std::string&) {
                             const std::string boss = data["bossId"].text();
                             // Asks whether there is an index at all, as a missing one could not
                             // be told from tile 0 by its number.
                             if (boss.empty() || !data.has("index")) return;
                             AllianceBossController::summon(boss, data["index"].integer());
                           }};

}  // namespace

bool AllianceBossGroup::isOpen() const {
  if (days.empty()) return true;
  constexpr std::int64_t thursday = 3;  // the day from which time is counted
  // Days are counted in the server zone's time, so the offset is added before the division. Day 0
  // was a Thursday: (0 + 3) % 7 + 1 = 4. Day 4 gives 7 % 7 + 1 = 1, a Monday.
  const std::int64_t day = (getTimeStamp() + toInteger(GlobalDataCtr::getTimeZone() * SEC_OF_HOUR)) / SEC_OF_DAY;
  return std::ranges::count(days, std::to_string((day + thursday) % 7 + 1)) > 0;
}

// Gives null for an unknown id. The pointer leads into `groups`, which a change of alliance leaves
// in place.
const AllianceBossGroup* AllianceBosses::findGroup(const std::string& id) const {
  const auto found = std::ranges::find(groups, id, &AllianceBossGroup::id);
  return found == groups.end() ? nullptr : &*found;
}

std::string bossLevelText(std::int64_t level) { return "Lv." + std::to_string(level); }

// The reference is to the live data, and each call may clear `alive`. Check `alive` and use it
// without another call in between, or look again afterwards.
const AllianceBosses& AllianceBossController::bosses() { return known().bosses; }

void AllianceBossController::askForState() { send({.name = "al.boss.info", .succeeded = takeState}); }

void AllianceBossController::donate(std::int64_t count) {
  send({.name = "al.boss.donate",
        .params = {{"num", count}},
        .succeeded = takeDonation,
        .paidFor = bosses().item,
        .lost = askForState});
}

void AllianceBossController::summon(const std::string& bossId, std::int64_t tile) {
  send({.name = "al.boss.put",
        .params = {{"id", bossId}, {"point", tile}},
        .succeeded = takeState,
        .paidFor = bossId,
        .lost = askForState});
}

void AllianceBossController::askForRanking() { send({.name = "al.boss.rank", .succeeded = takeRankings}); }

// Returns a copy, so rows on show are not touched when takeRankings replaces the map.
std::vector<BossRankRow> AllianceBossController::ranking(const std::string& groupId, BossRankScope scope) {
  const auto& rankings = known().rankings;
  const auto found = rankings.find({groupId, scope});
  return found == rankings.end() ? std::vector<BossRankRow>() : found->second;
}

}  // namespace kingdom
