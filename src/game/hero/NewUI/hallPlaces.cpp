/*
 * Works out what each place of the hall holds, as a flat list of ids, keys and the two marks for
 * empty places. Heroes are given a Rank and sorted by it, while prisoners and the dead keep the
 * order in which HeroManager lists them. hallPlaces then fills the list up to full rows, first
 * with free places and then with locked ones.
 */
#include "game/hero/NewUI/hallPlaces.h"

#include <algorithm>
#include <limits>

#include "game/hero/HeroManager.h"
#include "screen/fields.h"

namespace kingdom {

namespace {

/// What heroes are sorted by, from the first member on; the lowest comes first.
struct Rank {
  // The order of these names is the order in the hall.
  enum { Owned, Ready, Missing } standing;
  std::int64_t strangeness = 0;  ///< of its civilization, for those that are missing
  std::int64_t prestige = 0;     ///< that it takes
  std::int64_t type = 0;         ///< below 0
  std::int64_t id = 0;

  // Compares the members in the order of their declaration, so moving one changes the sorting.
  auto operator<=>(const Rank&) const = default;
};

Rank rankOf(const Hero& hero, const OwnCivilization& own) {
  Rank rank{.standing = hero.isOwned ? Rank::Owned : Rank::Missing, .id = wholeNumber(hero.id)};
  // Until civilizations are open, just ownership and id count, and nobody is Ready.
  if (!own.isOpen) return rank;
  // Negated, so that the highest type comes first.
  rank.type = -wholeNumber(hero.field("type"));
  if (hero.isOwned) return rank;
  const std::int64_t civilization = civilizationOf(hero);
  const std::int64_t prestige = wholeNumber(hero.field("reputation_level"));
  const bool isOwn = civilization != 0 && civilization == own.type;
  // Without a civilization the recruiting need decides; otherwise it takes the player's own
  // civilization and enough prestige.
  if (civilization == 0 ? recruitNeed(hero).isMet : isOwn && own.prestige >= prestige) {
    rank.standing = Rank::Ready;
  } else {
    // With own type 3, a hero without a civilization gets -2, one of civilization 3 gets -1 and
    // one of 5 gets 5, so foreign ones come last.
    rank.strangeness = civilization == 0 ? -2 : isOwn ? -1 : civilization;
    rank.prestige = prestige;
  }
  return rank;
}

std::vector<std::string> prisonerKeys() {
  std::vector<std::string> keys;
  for (const auto& [key, prisoner] : HeroManager::getInstance().prisoners()) keys.push_back(key);
  return keys;
}

std::vector<std::string> deadHeroes() {
  std::vector<std::string> ids;
  for (const auto& hero : HeroManager::getInstance().heroes()) {
    if (hero->state == HeroState::Dead) ids.push_back(hero->id);
  }
  return ids;
}

}  // namespace

std::vector<std::string> hallOrder(const std::vector<HeroRef>& heroes, const OwnCivilization& own) {
  std::vector<std::pair<Rank, std::string>> ranked;
  for (const auto& hero : heroes) {
    // Heroes of a civilization stay out until civilizations are open.
    if (own.isOpen || civilizationOf(*hero) == 0) ranked.emplace_back(rankOf(*hero, own), hero->id);
  }
  std::ranges::sort(ranked, {}, &std::pair<Rank, std::string>::first);
  std::vector<std::string> ids;
  for (const auto& [rank, id] : ranked) ids.push_back(id);
  return ids;
}

std::vector<std::string> hallPlaces(HeroHall hall, std::size_t rowsInView) {
  std::vector<std::string> places;
  std::size_t open = 0;  // with somebody or free
  switch (hall) {
    case HeroHall::Heroes:
      places = hallOrder(HeroManager::getInstance().heroes(), ownCivilization());
      open = places.size();
      break;
    case HeroHall::Prison:
      places = prisonerKeys();
      open = std::max(places.size(), HeroManager::prisonCapacity());
      break;
    case HeroHall::Graveyard:
      places = deadHeroes();
      // No limit, so the graveyard has free places but no locked ones.
      open = std::numeric_limits<std::size_t>::max();
      break;
  }
  // Rounds up: 7 places take (7 + 2) / 3 = 3 rows.
  const std::size_t rows = std::max(rowsInView, (places.size() + placesInRow - 1) / placesInRow);
  const std::size_t all = rows * placesInRow;
  // With 2 prisoners, room for 5 and 3 rows, this gives 2 keys and 3 free places, and the next
  // line adds 4 locked ones. The smaller number keeps the graveyard's limit from becoming a size.
  places.resize(std::min(open, all), freePlace);
  places.resize(all, lockedPlace);
  return places;
}

}  // namespace kingdom
