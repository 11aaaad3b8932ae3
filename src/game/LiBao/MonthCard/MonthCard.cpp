/*
 * Keeps the rules of a single card's term and arranges cards into rows for the lists. A record
 * becomes a MonthCardInfo, whose canReward and isAccepted decide its Turn, and the Turn decides
 * where its row stands. Both list builders keep only packs that have a card, because the sorting
 * looks every id up with at().
 */
#include "game/LiBao/MonthCard/MonthCard.h"

#include <algorithm>

namespace kingdom {

namespace {

// The order of the values matters: the rows are sorted from the greatest down, so Due comes first
// and Claimed last.
enum class Turn { Claimed, ForSale, Due };

Turn turnOf(const MonthCardInfo& card) {
  if (!card.canReward()) return Turn::ForSale;
  return card.isAccepted ? Turn::Claimed : Turn::Due;
}

// Every row needs at least one card, as the first one speaks for the whole row. Within a turn the
// higher sortOrder goes first, and equals keep their order.
void sortByTurn(std::vector<MonthCardGroup>& rows, const MonthCards& cards) {
  std::ranges::stable_sort(rows, std::greater{}, [&](const MonthCardGroup& row) {
    const PackRef& first = row.cards.front();
    return std::pair(turnOf(cards.at(first->id)), first->sortOrder);
  });
}

}  // namespace

MonthCardInfo readMonthCard(const Value& record) {
  MonthCardInfo card{
      .times = record["times"].integer(),
      .count = record["count"].integer(),
      .isBought = record["available"].text() == "1",
      .isAccepted = record["accepted"].text() == "1",
      .rewards = record["reward"],
  };
  for (const auto& rewards : record["options"].items()) card.options.push_back(rewards);
  // The record counts options from 0 and index counts from 1, so a 0 becomes 1, the first option.
  if (!card.options.empty()) card.index = static_cast<std::size_t>(record["index"].integer()) + 1;
  return card;
}

// Of 30 days, the claim that raises times to 29 leaves the card running and accepted. The next one
// makes it 30, canReward turns false, and the card goes back to unbought with times at 0.
void MonthCardInfo::addTime() {
  ++times;
  isAccepted = canReward();
  if (isAccepted) return;
  isBought = false;
  times = 0;
}

void MonthCardInfo::resetCard() {
  if (canReward()) isAccepted = false;
}

void MonthCardInfo::buyCard(std::size_t option) {
  if (canReward()) return;
  times = 0;
  isAccepted = false;
  isBought = true;
  if (!options.empty()) index = option;
}

std::vector<MonthCardGroup> groupMonthCards(const MonthCards& cards, const Packs& packs) {
  std::map<std::string, Packs> groups;
  for (const auto& pack : packs) {
    if (pack->type == PackType::MonthCard && cards.contains(pack->id)) groups[pack->group].push_back(pack);
  }
  std::vector<MonthCardGroup> rows;
  for (auto& [name, group] : groups) {
    const auto runs = [&](const PackRef& pack) { return cards.at(pack->id).canReward(); };
    const auto isDue = [&](const PackRef& pack) { return turnOf(cards.at(pack->id)) == Turn::Due; };
    auto running = std::ranges::find_if(group, isDue);
    if (running == group.end()) running = std::ranges::find_if(group, runs);
    if (running != group.end()) {
      // The pack is copied before the assignment discards the element that running points to.
      group = {PackRef(*running)};
    } else {
      // Prices are compared as numbers; as text "9.99" would rank above "49.99".
      std::ranges::stable_sort(group, std::greater{}, [](const PackRef& pack) { return toNumber(pack->dollars); });
    }
    rows.push_back({std::move(group)});
  }
  sortByTurn(rows, cards);
  return rows;
}

std::vector<MonthCardGroup> listMonthCards(const MonthCards& cards, const Packs& packs) {
  std::vector<MonthCardGroup> rows;
  for (const auto& pack : packs) {
    if (cards.contains(pack->id)) rows.push_back({{pack}, false});
  }
  sortByTurn(rows, cards);
  return rows;
}

}  // namespace kingdom
