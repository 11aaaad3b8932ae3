#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <vector>

/// Badges, of which titles of knights are made. They are items, and two of one level make one of the next.
namespace kingdom {

struct Badge {
  std::string id;
  std::string name;
  std::string label;  ///< a short name
  std::int64_t held = 0;
  std::int64_t used = 0;  ///< by the title that the player wears
  std::string next;       ///< the badge of the next level; "" at the top
  std::string lower;      ///< and of the one below

  std::int64_t free() const { return held > used ? held - used : 0; }
};
std::optional<Badge> getBadge(const std::string& id);

/// Those that can be composed so far.
std::vector<std::string> composableBadges();
/// All that titles need or that can be composed, and those below them. The lowest come first.
std::vector<std::string> allBadges();

enum class BadgeWork { Compose = 1, Decompose = 2 };

/// Why a badge can't be worked on, as a hint for the player; "" when it can.
std::string badgeObstacle(const Badge& badge, BadgeWork work);
/// How many of them go into a work that is to take so many: pairs when they are composed, one at the least, and none
/// that the worn title needs.
std::int64_t badgesToWorkOn(const Badge& badge, BadgeWork work, std::int64_t wanted);

/// Lets the game's service do it. MSG_BEDGE_UPDATE tells when it is done; until then `isAsked(badgeWork)` is true.
inline constexpr const char* badgeWork = "badges";
void workOnBadges(const std::string& id, BadgeWork work, std::int64_t count);

}  // namespace kingdom
