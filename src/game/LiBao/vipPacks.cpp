/*
 * Reads the text rule that a pack carries and derives from it who may buy the pack, how often,
 * what its tab says and where it stands among others. The rule is split anew for each question, so
 * nothing is kept between calls.
 */
#include "game/LiBao/vipPacks.h"

#include <algorithm>

#include "CommonLib/externPlus.h"
#include "game/utility/tables.h"
#include "screen/game.h"

namespace kingdom {

namespace {

/// "levels;title;purchases"
std::vector<std::string> ruleOf(const Pack& pack) { return splitString(pack.vipRule, ";"); }

/// "5", or "3-5".
struct VipLevels {
  explicit VipLevels(const std::string& text) {
    const auto ends = splitString(text, "-");
    first = toNumber(ends[0]);
    if (ends.size() > 1) last = toNumber(ends[1]);
  }
  // Two ranges compare by their ends, so "3-5" comes before "1-6". If either is a single level,
  // the starts decide.
  bool operator<(const VipLevels& other) const {
    return last && other.last ? *last < *other.last : first < other.first;
  }

  double first;
  std::optional<double> last;
};

bool hasVipRule(const Pack& pack) {
  constexpr int forVip = 59;
  return toNumber(pack.showType) == forVip && ruleOf(pack).size() > 1;
}

}  // namespace

bool isBoughtOut(const Pack& pack) {
  const auto rule = ruleOf(pack);
  // Without a third part, or with 0 there, purchases have no limit.
  const double most = hasVipRule(pack) && rule.size() > 2 ? toNumber(rule[2]) : 0;
  return most > 0 && static_cast<double>(pack.bought.value_or(0)) >= most;
}

VipBar vipBar(const Pack& pack, std::int64_t level) {
  if (isBoughtOut(pack)) return VipBar::BoughtOut;
  // Only the lower end bars a player: "3-5" is open to level 7.
  const bool isTooLow = hasVipRule(pack) && static_cast<double>(level) < VipLevels(ruleOf(pack)[0]).first;
  return isTooLow ? VipBar::Level : VipBar::None;
}

std::int64_t vipLevel() {
  const Value player = playerRecord();
  return host("VipUtil").call("getVipLevel", player.getProperty("vipPoints")).integer() +
         player.getProperty("SVIPLevel").integer();
}

std::string vipTitle(const Pack& pack) {
  const auto rule = ruleOf(pack);
  return rule.size() > 1 ? getLang(rule[1]) : "";
}

void sortByVip(Packs& packs) {
  const auto levels = [](const PackRef& pack) { return VipLevels(ruleOf(*pack)[0]); };
  // Single levels and ranges together have no strict order, which the library's sorting would need.
  for (auto pack = packs.begin(); pack != packs.end(); ++pack) {
    auto place = pack;
    while (place != packs.begin() && levels(*pack) < levels(*std::prev(place))) --place;
    // Moves the pack into its place and the ones between back by one. Equal levels keep their
    // order.
    std::rotate(place, pack, pack + 1);
  }
}

}  // namespace kingdom
