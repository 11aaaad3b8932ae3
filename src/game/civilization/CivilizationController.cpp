/*
 * Answers how the player stands in a civilization and what that brings: levels, summed bonuses,
 * the prestige building and the room for donations. The type, prestige, score and donated points
 * are read from and written to the game's player record at each call, while the points by
 * civilization and the bonus sums are kept here. Levels come from points through the inherited
 * tables. initConfigData drops what is kept from an earlier player and then asks for a new report,
 * so it belongs at the start of a login.
 */
#include "game/civilization/CivilizationController.h"

#include <algorithm>

#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"
#include "CommonLib/print.h"
#include "screen/effects.h"
#include "screen/fields.h"
#include "screen/game.h"
#include "screen/items.h"

namespace kingdom {

namespace {

const HostFunction initConfig{"CivilizationController.initConfigData",
                              [](const Value& data) { CivilizationController::getInstance().initConfigData(data); }};

// Without a player record the answer is 0, which as a type means that no civilization has been
// chosen. tell drops its value in the same case.
std::int64_t ask(const char* operation) {
  const Value player = playerRecord();
  return player ? player.call(operation).integer() : 0;
}

void tell(const char* operation, std::int64_t value) {
  if (const Value player = playerRecord()) player.call(operation, value);
}

}  // namespace

void CivilizationController::initConfigData(const Value& data) {
  if (const Value told = data["civilization"]) {
    // The item comes first, then how many of it. With fewer than two parts the id stays "" and the
    // number 0, so half a price is not taken over.
    const auto price = listOf(told["k2"].text());
    config = {.m_changePercent = told["k1"].number(),
              .m_changeNeedItemId = price.size() > 1 ? price[0] : "",
              .m_changeNeedItemNum = price.size() > 1 ? wholeNumber(price[1]) : 0,
              .m_prestigeDonateTipsTime = std::max<std::int64_t>(told["k5"].integer(), 0),
              .m_civilizationScoreLimit = told["k6"].number()};
  }
  // This happens even when no settings came, as the points may be those of another player. Without
  // a buffStanding, getEffectValueByNum adds up its bonuses anew.
  allCivPrestige.clear();
  allBehaviorPrestigeLimit.clear();
  m_civilizationValueLimit = 0;
  buffStanding.reset();
  getPrestigeDonateInfo();
}

bool CivilizationController::getFunOpen() { return isFunOpenByKey("civilization"); }

std::int64_t CivilizationController::getCivilizationType() { return ask("getCivilizationType"); }
void CivilizationController::setCivilizationType(std::int64_t type) { tell("setCivilizationType", type); }
void CivilizationController::join(std::int64_t type) {
  setCivilizationType(type);
  // If no points are known for that civilization, the prestige in the record stays as it is.
  if (const auto known = allCivPrestige.find(type); known != allCivPrestige.end())
    setCivilizationPrestige(known->second);
}
std::int64_t CivilizationController::getCivilizationPrestige() { return ask("getCivilizationPrestige"); }
void CivilizationController::setCivilizationPrestige(std::int64_t points) { tell("setCivilizationPrestige", points); }
std::int64_t CivilizationController::getCivilizationScore() { return ask("getCivilizationScore"); }
void CivilizationController::setCivilizationScore(std::int64_t score) { tell("setCivilizationScore", score); }

std::int64_t CivilizationController::getCurCivilizationPrestigeLevel() {
  return getCivilizationType() == 0 ? 0 : getReputaTionLevelByPoint(getCivilizationPrestige());
}

// With levels of 3 in civilization 1 and 5 in civilization 2, a type of 0 gives 5, a type of 1
// gives 3, and a type without known points gives 0.
std::int64_t CivilizationController::getCivPresigeLevelByType(std::int64_t type) {
  std::int64_t highest = 0;
  for (const auto& [civilization, points] : allCivPrestige) {
    if (type == 0 || type == civilization) highest = std::max(highest, getReputaTionLevelByPoint(points));
  }
  return highest;
}

double CivilizationController::getEffectValueByNum(std::int64_t num) {
  if (!getFunOpen()) return 0;
  const Standing now{getCivilizationType(), getCurCivilizationPrestigeLevel()};
  if (now.type == 0) return 0;
  // The sums hold for one type and level, so gaining points within a level costs no new sum. An
  // unset standing differs from any other, which makes the first call fill the list.
  if (buffStanding != now) {
    m_civBuffList.clear();
    // Several rows may raise the same effect: 5 and 2.5 make 7.5. Bonuses of lower levels are not
    // included.
    for (const auto& bonus : getCivilizationBuffByLevel(now.type, now.level))
      m_civBuffList[bonus.effectId] += bonus.effectValue;
    buffStanding = now;
  }
  const auto sum = m_civBuffList.find(num);
  return sum == m_civBuffList.end() ? 0 : sum->second;
}

std::string CivilizationController::getBuildingCCBName() {
  const auto* level = getReputationLevelDatabyPoint(getCivilizationPrestige());
  return level ? level->building_ccb : "";
}

int CivilizationController::getPrestigeBuildingLevel() {
  const std::string name = getBuildingCCBName();
  // The first digit from 1 to 5 found anywhere in the name counts, the lowest first, so a name
  // with both 2 and 4 gives 2. The result stays within 1 to 5 even for an empty name, which
  // getPrestigeBuildingHeight needs for its index.
  for (int level = 1; level <= 5; ++level) {
    if (name.find(std::to_string(level)) != std::string::npos) return level;
  }
  return 1;
}

int CivilizationController::getPrestigeBuildingHeight() {
  constexpr int heights[] = {123, 130, 130, 160, 170};
  return heights[getPrestigeBuildingLevel() - 1];
}

std::int64_t CivilizationController::getNowDonate() {
  const Value player = playerRecord();
  return player ? player.getProperty("periodicLimit").integer() : 0;
}

void CivilizationController::setNowDonate(std::int64_t points) {
  if (const Value player = playerRecord()) player.setProperty("periodicLimit", points);
}

double CivilizationController::getDonateLimit() {
  constexpr int higherLimit = 2285;  // in per cent
  const auto* level = getReputationLevelDatabyPoint(getCivilizationPrestige());
  // A limit of 2000 with an effect of 10 becomes 2200. Without a level nothing may be donated.
  return level ? level->limit * (100 + playerEffect(higherLimit)) / 100 : 0;
}

bool CivilizationController::checkCanDonateItem() {
  // Reaching the limit exactly already ends donating, and the items are not looked at then.
  if (getCivilizationType() == 0 || getDonateLimit() <= static_cast<double>(getNowDonate())) return false;
  const auto& items = getDonationItems();
  if (items.empty()) Dprint("there are no items to donate");
  return std::ranges::any_of(items, [](const auto& item) { return itemCount(item.itemid) > 0; });
}

}  // namespace kingdom
