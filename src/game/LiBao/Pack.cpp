/*
 * Turns the game's records of paid offers into packs, tells from a given time whether a pack is on
 * sale and how long it lasts, and arranges lists of packs. `readPack` brings the texts, numbers
 * and flags of a record into one form, with defaults for what is absent. The sale and time checks
 * rest on its units: `end` in seconds, moved by the zone, and `cycleHours` in hours. The order
 * functions change the list they are given.
 */
#include "game/LiBao/Pack.h"

#include <algorithm>
#include <cmath>

#include "CommonLib/externPlus.h"
#include "game/utility/numberTexts.h"
#include "game/utility/tables.h"
#include "screen/fields.h"

namespace kingdom {

namespace {

// Takes a number or a text with one. NaN marks a text that is no number, so that 0 remains a
// proper value.
std::optional<double> numberIn(const Value& value) {
  const double number = value.isNumber() ? value.number() : toNumber(value.text(), NAN);
  return std::isnan(number) ? std::nullopt : std::optional(number);
}

std::string textOr(const Value& value, const char* otherwise) { return value ? value.text() : otherwise; }

}  // namespace

Pack readPack(const Value& record, double timeZone) {
  Pack pack{readPackContents(record)};
  pack.type = record["type"].text();
  pack.showType = record["show_type"].text();
  pack.name = record["name"].text();
  pack.dollars = record["dollar"].text();
  pack.price = textOr(record["price"], "0");
  pack.percent = record["percent"].text();
  pack.picture = textOr(record["popup_image"], "1");
  pack.stamps = record["stamp"].text();
  pack.faces = record["para6"].text();
  pack.goldName = record["name_doller"].text();
  pack.gift = record["gift"].text();
  pack.giftShow = record["gift_show"].text();
  pack.group = textOr(record["group"], "0");
  pack.groupType = record["group_type"].text();
  pack.vipRule = record["para7"].text();
  if (record["buyTimes"]) pack.bought = record["buyTimes"].integer();
  if (record["popup"]) pack.weight = record["popup"].number();
  if (const auto tab = numberIn(record["para4"])) pack.tab = toInteger(*tab);
  pack.sortOrder = record["sort_order"].number();
  // Milliseconds become seconds. The zone is added only to a real end, so that 0 goes on meaning
  // none: 7200000 with a zone of 3600 gives 10800.
  pack.end = record["end"].number() / 1000;
  if (pack.end > 0) pack.end += timeZone;
  if (pack.type == PackType::Gift) pack.cycleHours = record["time"].number();
  pack.hasOptions = record.has("options");
  pack.isOnce = textOr(record["only_once"], "1") == "1";
  pack.isBought = record["bought"] == Value("1");  // a flag or a number says nothing here
  return pack;
}

// A gift pack with cycles does not run out by its end, since a new cycle follows. Being bought
// takes it off sale all the same.
bool Pack::isOnSale(double now) const {
  if (type != PackType::Gift && type != PackType::BonusGold) return true;
  const bool isOver = end > 0 && cycleHours <= 0 && end <= now;
  return !isBought && !isOver;
}

// The remainder of the cycle, which also holds after the end. With 24 hours and 100000 seconds
// left it gives 13600; an hour past the end it gives 82800, as the floor is then -1. Without a
// cycle, time that has run out gives 0.
double Pack::timeLeft(double now) const {
  const double left = end - now;
  const double cycle = cycleHours * SEC_OF_HOUR;
  return std::max(0.0, cycle > 0 ? left - cycle * std::floor(left / cycle) : left);
}

std::vector<std::string> packOrder::readShowTypes(std::string_view text) {
  std::vector<std::string> showTypes;
  for (const auto& entry : CCCommonUtilsForLua::splitString(text, ";")) {
    const auto ends = splitString(entry, "-");
    if (ends.size() < 2) {
      showTypes.push_back(entry);
      continue;
    }
    // Bounds the loop whatever the text says: "9998-20000" ends at 10000, and "5-3" adds nothing.
    constexpr std::int64_t highest = 10'000;
    const std::int64_t last = std::min(wholeNumber(ends[1]), highest);
    for (std::int64_t showType = std::max<std::int64_t>(wholeNumber(ends[0]), 0); showType <= last; ++showType)
      showTypes.push_back(std::to_string(showType));
  }
  return showTypes;
}

// With place 3, A B C D becomes B C A D. Places 0 and 1 change nothing, nor does a list with fewer
// than two packs.
void packOrder::moveFirstTo(Packs& packs, std::size_t place) {
  const auto count = static_cast<std::ptrdiff_t>(std::min(place, packs.size()));
  if (count > 1) std::rotate(packs.begin(), packs.begin() + 1, packs.begin() + count);
}

// The partition is stable, so the packs keep their order within both parts.
void packOrder::preferShowType(Packs& packs, const std::string& showType, bool isFilled) {
  const auto others = std::stable_partition(packs.begin(), packs.end(),
                                            [&](const PackRef& pack) { return pack->showType == showType; });
  if (!isFilled) packs.erase(others, packs.end());
}

}  // namespace kingdom
