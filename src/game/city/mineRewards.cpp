/*
 * Turns the server's reply about score rewards into ordered lists. For bands, the packs are
 * indexed by id first, then each row is filed under its score range together with the pack it
 * names, and at the end both the places and the ranges are sorted by number. Steps are read from
 * three parallel lists, and each step starts at the score of the one before it.
 */
#include "game/city/mineRewards.h"

#include <algorithm>
#include <map>

#include "screen/fields.h"

namespace kingdom {

namespace {

/// The server's rows may have blanks around what they tell.
std::string plainText(const Value& field) {
  const std::string text = field.text();
  constexpr const char* blanks = " \t\r\n";
  const auto first = text.find_first_not_of(blanks);
  // A field of blanks alone becomes "". Otherwise a last character that is not blank must exist
  // too, so the length is at least 1.
  return first == std::string::npos ? "" : text.substr(first, text.find_last_not_of(blanks) - first + 1);
}

struct PlacedPrize {
  double firstPlace = 0;
  MinePrize prize;
};

}  // namespace

std::vector<MineBand> readMineBands(const Value& reply) {
  std::map<std::string, std::vector<Reward>> packs;
  for (const auto& pack : reply["reward"].items()) packs[pack["rewardId"].text()] = readRewards(pack["rewardContent"]);

  // Keyed by text, which would put "1000" before "200"; the sorts by number below set the order
  // that callers get.
  std::map<std::string, std::vector<PlacedPrize>> byBand;
  const auto add = [&](const Value& row) {
    const std::string first = plainText(row["min"]), last = plainText(row["max"]);
    // Equal ends give one place, "1", others a range, "4-10". A reward id without a pack gives an
    // empty list of rewards.
    const MinePrize prize{first == last ? first : first + "-" + last, packs[plainText(row["reward"])]};
    byBand[plainText(row["score"])].push_back({toNumber(first), prize});
  };
  const Value rows = reply["xmlContent"];
  for (const auto& row : rows.items()) add(row);
  for (const auto& row : rows.entries()) add(row.second);

  std::vector<std::pair<double, MineBand>> bands;
  for (auto& [range, prizes] : byBand) {
    std::ranges::stable_sort(prizes, {}, &PlacedPrize::firstPlace);
    const auto bounds = listOf(range);
    const std::string upper = bounds.size() > 1 ? bounds[1] : "";
    MineBand band{.title = bounds.empty() ? "" : bounds[0] + "-" + upper};
    for (auto& placed : prizes) band.prizes.push_back(std::move(placed.prize));
    bands.emplace_back(toNumber(upper), std::move(band));
  }
  std::ranges::stable_sort(bands, {}, [](const auto& band) { return band.first; });
  std::vector<MineBand> sorted;
  for (auto& band : bands) sorted.push_back(std::move(band.second));
  return sorted;
}

double MineStep::progress(double ownScore) const {
  // A step of no width would divide by zero, so it is either done or not. Otherwise, from 100 to
  // 300, an own score of 150 gives ratio(50, 200).
  if (score == from) return isReached(ownScore) ? 1 : 0;
  return ratio(ownScore - from, score - from);
}

std::vector<MineStep> readMineSteps(const Value& reply) {
  std::vector<MineStep> steps;
  double before = 0;
  for (const auto& score : reply["reward_score_list"].items()) {
    // Taken before the push, so it is the index of the step being built and also its place in the
    // other two lists.
    const std::size_t place = steps.size();
    steps.push_back({.index = static_cast<std::int64_t>(place),
                     .from = before,
                     .score = score.number(),
                     .isClaimed = reply["reward_bool_list"][place].integer() == 1,
                     .prize = {score.text(), readRewards(reply["reward_list"][place])}});
    before = score.number();
  }
  return steps;
}

}  // namespace kingdom
