/*
 * Reads badges from the item records and the knight title service on each call and keeps no copy,
 * so a Badge is a snapshot that goes stale once a work changes the counts. badgeObstacle tells
 * whether a work may start and badgesToWorkOn how many badges go into it. workOnBadges repeats
 * neither check, so it relies on a count that has been through them.
 */
#include "game/CommonPopup/Knight/badges.h"

#include <algorithm>
#include <set>

#include "CommonLib/askGame.h"
#include "CommonLib/externPlus.h"
#include "game/CommonPopup/Knight/knightTitles.h"
#include "game/utility/gameConst.h"
#include "game/utility/utilityFunc.h"
#include "screen/fields.h"
#include "screen/items.h"
#include "screen/names.h"

namespace kingdom {

namespace {

Value service() { return host("KnightTitleController").call("getInstance"); }

/// Items name others by their id; a text that is no number names none.
std::string idIn(const Value& item, const char* property) {
  const std::int64_t id = wholeNumber(item.getProperty(property).text());
  return id == 0 ? "" : std::to_string(id);
}

/// How many have to be free: two become one.
std::int64_t leastCount(BadgeWork work) { return work == BadgeWork::Compose ? 2 : 1; }

}  // namespace

std::optional<Badge> getBadge(const std::string& id) {
  const std::int64_t number = wholeNumber(id);
  const Value item = toolRecord(id);
  if (!item) return std::nullopt;
  return Badge{.id = id,
               .name = item.call("getName").text(),
               .label = getLang(item.getProperty("para4")),
               .held = item.call("getCNT").integer(),
               .used = service().call("GetUseBedgeById", number).integer(),
               .next = idIn(item, "para2"),
               .lower = idIn(item, "para3")};
}

std::vector<std::string> composableBadges() { return listOf(service().getProperty("DrogenStoneIds").text()); }

std::vector<std::string> allBadges() {
  std::vector<std::string> open = composableBadges();
  for (const auto rank : knightRanks()) {
    for (const auto id : knightTitlesOf(rank)) {
      if (const auto title = getKnightTitle(id)) open.insert(open.end(), title->badges.begin(), title->badges.end());
    }
  }
  // Keyed by number, which drops duplicates and sorts 9 before 10, where texts would sort "10"
  // first.
  std::set<std::int64_t> found;
  while (!open.empty()) {
    const std::string id = std::move(open.back());
    open.pop_back();
    // A badge shared by several titles is followed only once, and this also ends the walk if the
    // links to lower badges ever form a circle.
    if (!found.insert(wholeNumber(id)).second) continue;
    const auto badge = getBadge(id);
    if (badge && !badge->lower.empty()) open.push_back(badge->lower);
  }
  std::vector<std::string> all;
  for (const auto id : found) all.push_back(std::to_string(id));
  return all;
}

std::string badgeObstacle(const Badge& badge, BadgeWork work) {
  const std::int64_t least = leastCount(work);
  if (badge.held <= 0) return getLang("160325");
  // Comes before the plain shortage below, so that the worn title is named as the cause. With 3
  // held and 2 used, 1 is free: too few to compose, enough to decompose.
  if (badge.used > 0 && badge.free() < least)
    return getLang("160301", badge.name, nameById(std::to_string(wornKnightTitle())));
  if (badge.held < least) return getLang("160325");
  if (work == BadgeWork::Decompose) return badge.lower.empty() ? getLang("160328") : "";
  const auto composable = composableBadges();
  // The list is searched for the badge that would result, not for the one that is used up.
  return std::ranges::find(composable, badge.next) == composable.end() ? getLang("160329") : "";
}

std::int64_t badgesToWorkOn(const Badge& badge, BadgeWork work, std::int64_t wanted) {
  const std::int64_t least = leastCount(work);
  // Composing with 9 free: 3 wanted become 2, and 0 wanted are raised to 2. With 1 free the
  // minimum is 1, and the remainder taken off below leaves 0.
  const std::int64_t count = std::min(std::max(wanted, least), badge.free());
  return count - count % least;
}

void workOnBadges(const std::string& id, BadgeWork work, std::int64_t count) {
  const bool isComposing = work == BadgeWork::Compose;
  askGame({.thing = badgeWork, .news = {MSG_BEDGE_UPDATE}},
          [=] { service().call(isComposing ? "startComposeBedge" : "startDecBedge", wholeNumber(id), count); });
  // Sent right after the request, without waiting for MSG_BEDGE_UPDATE, so it counts attempts and
  // not successes.
  sendAdjustStatistic(isComposing ? "ComposeTalisman" : "DecomposeTalisman",
                      {{"bedgeId", wholeNumber(id)}, {"amount", count}});
}

}  // namespace kingdom
