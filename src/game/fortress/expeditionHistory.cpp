/*
 * Turns the server's records into results that are ready to be shown. readHistory() reads each
 * record through readResult(), which puts the kingdoms and lords in order, and then sorts the
 * results themselves. The sorts are stable, so equal entries stay in the order in which the server
 * sent them.
 */
#include "game/fortress/expeditionHistory.h"

namespace kingdom {

namespace {

ExpeditionLord readLord(const Value& record) {
  return {.head = readPortrait(record),
          .name = record["name"].text(),
          .abbr = record["abbr"].text(),
          .server = record["serverId"].text(),
          .ranking = record["ranking"].integer()};
}

ExpeditionResult readResult(const Value& record) {
  // The record counts in milliseconds, and the division drops the rest: 5999 becomes 5.
  ExpeditionResult result{.stage = record["stage"].integer(), .begintime = record["begintime"].integer() / 1000};
  for (const auto& kingdom : record["kingdomlist"].items())
    result.kingdoms.push_back({readKingdom(kingdom), kingdom["win"].integer() == 1});
  // true is greater than false, so std::greater puts the winner in front.
  std::ranges::stable_sort(result.kingdoms, std::greater(), &ExpeditionResult::Kingdom::hasWon);
  for (const auto& lord : record["userlist"].items()) result.lords.push_back(readLord(lord));
  std::ranges::stable_sort(result.lords, {}, &ExpeditionLord::ranking);
  return result;
}

}  // namespace

ExpeditionKingdom readKingdom(const Value& record) {
  const std::string banner = record["banner"].text();
  // "serverid" goes first when a record has both spellings.
  return {.server = record[record.has("serverid") ? "serverid" : "serverId"].integer(),
          .name = record["name"].text(),
          .banner = banner.empty() ? "UN" : banner,
          .score = record["score"].integer()};
}

std::vector<ExpeditionResult> readHistory(const Value& ranklist) {
  std::vector<ExpeditionResult> results;
  for (const auto& record : ranklist.items()) results.push_back(readResult(record));
  std::ranges::stable_sort(results, std::greater(), &ExpeditionResult::begintime);
  return results;
}

}  // namespace kingdom
