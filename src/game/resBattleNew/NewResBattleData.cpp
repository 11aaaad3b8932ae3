/*
 * Finds a treasure's properties by its id, adds up how many treasures are left, and keeps the city
 * level from the login data.
 */
#include "game/resBattleNew/NewResBattleData.h"

#include "CommonLib/Singleton.h"
#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"
#include "screen/fields.h"

namespace kingdom {

namespace {

struct Settings : Singleton<Settings> {
  // Stays 0 until the host has called parse.
  std::int64_t lowestCity = 0;
};

const HostFunction parse{"NewResBattleData.parse", [](const Value& login) {
                           Settings::getInstance().lowestCity = login["newResourceBattle"]["minLv"].integer();
                         }};

}  // namespace

Treasure findTreasure(const std::string& id) {
  const auto field = [&](const char* name) { return CCCommonUtilsForLua::getPropById(id, name); };
  return {.name = getLang(field("name")), .rewardId = field("reward"), .quality = wholeNumber(field("quality"))};
}

TreasuresLeft countTreasures(const std::string& left) {
  TreasuresLeft sum;
  for (const auto& kind : fields(left)) {
    if (kind.size() != 2) continue;
    const std::int64_t count = wholeNumber(kind[1]);
    // As an unsigned number, a negative quality becomes huge and fails the range check below.
    const auto quality = static_cast<std::size_t>(findTreasure(kind[0]).quality);
    sum.all += count;
    // Quality 1 goes into slot 0 and quality 6 into slot 5. For "a;3|b;2" with qualities 1 and 9,
    // all becomes 5 but only slot 0 gets its 3.
    if (1 <= quality && quality <= TreasuresLeft::qualities) sum.ofQuality[quality - 1] += count;
  }
  return sum;
}

std::int64_t lowestCityForTreasures() { return Settings::getInstance().lowestCity; }

}  // namespace kingdom
