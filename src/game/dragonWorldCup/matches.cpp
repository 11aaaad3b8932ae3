/*
 * Reads whom an alliance meets in a group round, in a knockout round and over its whole knockout
 * run, and words the hours of a battle. The readers take the common part from readWorldCupAlliance
 * and add their own fields to it.
 */
#include "game/dragonWorldCup/matches.h"

#include <algorithm>

namespace kingdom {

namespace {

std::optional<KnockoutSide> readSide(const Value& told) {
  // No side at all is kept apart from a side that has yet to choose its times.
  if (told.empty()) return std::nullopt;
  KnockoutSide side{readWorldCupAlliance(told)};
  for (std::size_t i = 0; i < side.times.size(); ++i) {
    const Value time = told["time" + std::to_string(i + 1)];
    // A slot without a value keeps notChosen, which can't be mistaken for 0, the choice of
    // 0:00-2:00.
    if (time) side.times[i] = time.integer();
  }
  return side;
}

}  // namespace

GroupOpponent readGroupOpponent(const Value& told) {
  return {readWorldCupAlliance(told), told["leader"].text(),  told["zone"].integer(),           told["rank"].integer(),
          told["points"].text(),      told["winRate"].text(), told["battleBeginTime"].integer()};
}

bool KnockoutSide::hasChosenAll() const { return std::ranges::count(times, notChosen) == 0; }

KnockoutMatch readKnockoutMatch(const Value& told) { return {readSide(told["self"]), readSide(told["other"])}; }

std::string battleHours(std::int64_t time) {
  return std::to_string(2 * time) + ":00-" + std::to_string(2 * (time + 1)) + ":00";
}

ChampionDetail readChampionDetail(const Value& told) {
  ChampionDetail detail{readWorldCupAlliance(told)};
  for (const auto& match : told["enemy"].items())
    detail.enemy.push_back({readWorldCupAlliance(match), match["round"].text(), match["result"].integer()});
  return detail;
}

}  // namespace kingdom
