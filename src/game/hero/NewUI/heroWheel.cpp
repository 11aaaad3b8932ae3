/*
 * Turns the wheel's table row and the server's lists into plain structures. Fresh spins arrive
 * with a plate but no quality, and former wins with a quality but no plate, so each reader leaves
 * the other member at its default. plateOf finds a plate by item and count instead.
 */
#include "game/hero/NewUI/heroWheel.h"

#include <algorithm>

#include "CommonLib/externPlus.h"
#include "game/utility/tables.h"
#include "screen/fields.h"

namespace kingdom {

const Prize* HeroWheel::plateOf(const WheelWin& win) const {
  const auto gives = [&](const Prize& plate) { return plate.itemId == win.itemId && plate.count == win.count; };
  const auto plate = std::ranges::find_if(plates, gives);
  // Points into `plates`, so it holds only while the wheel lives and its plates stay unchanged. Of
  // equal plates the first is found.
  return plate == plates.end() ? nullptr : &*plate;
}

HeroWheel readHeroWheel() {
  HeroWheel wheel;
  const Value rows = CCCommonUtilsForLua::getGroupByKey("hero_roulette");
  if (rows.empty()) return wheel;
  // Just the first row is read; an empty table leaves a wheel without plates.
  const Value row = rows.entries().begin()->second;
  wheel.id = row["id"].text();
  wheel.price = row["gold"].integer();
  wheel.minLevel = row["minlevel"].integer();
  const auto list = [&](const char* field) { return splitString(row[field].text(), ";"); };
  const auto items = list("item"), counts = list("item_num"), qualities = list("quality"), precious = list("important");
  // The shortest list sets the number of plates, so no index runs past an end. `precious` is left
  // out because it holds plate numbers, not one entry per plate.
  const std::size_t size = std::min({items.size(), counts.size(), qualities.size(), PrizeWheel::mostPlates});
  for (std::size_t i = 0; i < size; ++i) {
    // Precious plates are numbered from 1: "1;4" marks plates 0 and 3 here.
    wheel.plates.push_back({.itemId = items[i],
                            .count = wholeNumber(counts[i]),
                            .quality = std::clamp<std::int64_t>(wholeNumber(qualities[i]), 1, 6),
                            .isPrecious = std::ranges::count(precious, std::to_string(i + 1)) > 0});
  }
  return wheel;
}

std::vector<WheelWin> readSpins(const Value& list) {
  std::vector<WheelWin> wins;
  for (const auto& spin : list.items()) {
    // A negative index becomes a huge number in this cast, so the check below turns it into 0 too.
    const auto plate = static_cast<std::size_t>(spin["index"].integer());
    wins.push_back({.itemId = spin["item"].text(),
                    .count = spin["num"].integer(),
                    .plate = plate < PrizeWheel::mostPlates ? plate : 0});
  }
  return wins;
}

std::vector<WheelWin> readFormerWins(const Value& list) {
  std::vector<WheelWin> wins;
  for (const auto& entry : list.items()) {
    wins.push_back(
        {.itemId = entry["itemid"].text(), .count = entry["itemnum"].integer(), .quality = entry["color"].integer()});
  }
  return wins;
}

}  // namespace kingdom
