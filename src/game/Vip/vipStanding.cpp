/*
 * Works out where the player stands among the VIP and SVIP levels and which privileges a level's
 * table row holds. Both kinds share one run of pages: VIP levels come first, and SVIP level n is
 * page vipLevels + n.
 */
#include "game/Vip/vipStanding.h"

#include <algorithm>

#include "CommonLib/externPlus.h"
#include "screen/fields.h"
#include "screen/game.h"

namespace kingdom {

namespace {

constexpr std::int64_t mostShown = 1000;  // more than the game has levels

std::int64_t pointsOf(std::int64_t page, const char* field) {
  return wholeNumber(CCCommonUtilsForLua::getPropById(vipRow(page), field));
}

}  // namespace

// One SVIP page more than showLevel: a showLevel of 5 gives six pages after the VIP ones.
int VipStanding::pages() const { return vipLevels + static_cast<int>(showLevel) + 1; }

int VipStanding::marks() const { return isSvip ? static_cast<int>(showLevel) + 1 : vipLevels; }

// Level 0 opens page 1, and a level beyond the shown ones opens the last page.
int VipStanding::ownPage() const {
  return static_cast<int>(std::clamp<std::int64_t>(isSvip ? vipLevels + level : level, 1, pages()));
}

VipStanding readVipStanding() {
  const Value player = playerRecord();
  const std::int64_t shown = host("VipUtil").call("getSvipShowLevel").integer();
  VipStanding standing{.level = player.getProperty("SVIPLevel").integer(),
                       .showLevel = std::clamp<std::int64_t>(shown, 0, mostShown)};
  standing.isSvip = standing.level > 0;
  if (standing.isSvip) {
    standing.points = player.getProperty("SVIPPoint").integer();
    // Capped at the page after showLevel, which is the last one: level 7 with a showLevel of 5
    // reads SVIP page 6.
    standing.needed = pointsOf(vipLevels + std::min(standing.level, standing.showLevel) + 1, "spoint");
  } else {
    standing.points = player.getProperty("vipPoints").integer();
    // For a player without SVIP, the level is derived from the points and replaces the SVIP level
    // read above.
    standing.level = host("VipUtil").call("getVipLevel", standing.points).integer();
    standing.needed = pointsOf(standing.level + 1, "point");
  }
  return standing;
}

// Page 1 is row 7000, page 12 is row 7011.
std::string vipRow(std::int64_t page) {
  constexpr std::int64_t first = 7000;
  return std::to_string(first + page - 1);
}

std::vector<std::string> vipPrivilegeKeys(int page) {
  const std::string row = vipRow(page);
  auto keys = listOf(CCCommonUtilsForLua::getPropById(page <= vipLevels ? "7090" : "7099", "display"), "|");
  // The display list is shared by all levels of a kind, so keys whose value in this level's row is
  // empty or 0 are dropped.
  std::erase_if(keys, [&](const std::string& key) {
    const std::string value = CCCommonUtilsForLua::getPropById(row, key);
    return value.empty() || value == "0";
  });
  return keys;
}

}  // namespace kingdom
