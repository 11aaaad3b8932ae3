#pragma once

#include <cstdint>
#include <functional>
#include <vector>

/// The wishing pool: players pray for resources, a few times a day for free, then for gold. What a prayer brings is
/// multiplied by luck. The game keeps how it stands.
namespace kingdom {

// Posted when the server has answered
inline constexpr const char* prayNews = "user.pray.info";
/// With {"num", "hint", "resource"}: the amount, by how much it is multiplied, and of what.
inline constexpr const char* prayerNews = "user.pray";

/// One of the five resources that can be prayed for.
struct PrayedResource {
  int type;               ///< of WorldResourceType
  const char* icon;       ///< its picture
  const char* field;      ///< what the pool's record calls it
  const char* stock;      ///< in the game's "resourceInfo"
  const char* replyKey;   ///< of that stock in a reply
  const char* levelRule;  ///< the game's rule of buildings that tells from which city level on; null for any
};
/// Null for any other resource.
const PrayedResource* prayedResource(int type);

/// How the pool stands at this moment.
struct PrayState {
  bool canPray = false;
  bool isFree = false;  ///< the next prayer
  std::int64_t freeLeft = 0;
  std::int64_t left = 0;  ///< today
  bool isFirst = false;   ///< the first prayer of a new player, to which the game leads him

  bool operator==(const PrayState&) const = default;
};
PrayState prayState();
/// Not while the answer to another prayer is awaited.
bool isPrayerHeard();

/// What one prayer brings before luck, and what it costs now.
std::int64_t prayAmount(int type);
std::int64_t prayPrice(int type);
/// From which level of the main city on; 0 for any.
std::int64_t prayLevel(int type);
/// The resources on offer, two in a row; with silver among them, those that can be had come first.
std::vector<std::vector<int>> prayRows();
/// Where the game leads a new player: to food, unless there is more of it than of wood.
int firstPrayer();

/// `ended` runs in any case, as with the next one.
void askForPrays(std::function<void()> ended = {});
void pray(int type, std::int64_t price, std::function<void()> ended);

}  // namespace kingdom
