#pragma once

#include <cstdint>
#include <functional>
#include <optional>
#include <string>
#include <vector>

/// The bosses that an alliance summons onto the world map, at the price of items that its members donate.
namespace kingdom {

struct AllianceBoss {
  std::string id;
  std::int64_t level = 0;
  std::int64_t cost = 0;  ///< of the alliance's items
  std::string picture;
  std::string color;  ///< of its level, as the markup of rich texts has it; "" for the usual one
  std::string rewardId;
};

/// Bosses of one kind, the weakest first.
struct AllianceBossGroup {
  /// Whether they can be summoned today.
  bool isOpen() const;

  std::string id;
  std::string name;
  std::string icon;
  std::string description;
  std::vector<std::string> days;  ///< of the week, from "1" for Monday; none for every day
  std::vector<AllianceBoss> bosses;
  std::int64_t highestLevel = 1;  ///< that can be summoned; who beats it opens the next
};

/// The alliance's boss that is on the map.
struct SummonedBoss {
  std::string id;
  std::int64_t tile = 0;
  std::int64_t leaves = 0;  ///< in seconds of the server's time
};

struct AllianceBosses {
  const AllianceBossGroup* findGroup(const std::string& id) const;

  std::vector<AllianceBossGroup> groups;
  std::string item;               ///< that members donate
  std::int64_t mostSummoned = 0;  ///< in a day
  std::int64_t lowestRank = 0;    ///< of a member who may summon one

  // What the server tells
  std::int64_t stock = 0;     ///< of donated items
  std::int64_t summoned = 0;  ///< today
  std::optional<SummonedBoss> alive;
  std::int64_t until = 0;  ///< when the day or the boss's time is over, and the server has to be asked anew
};

/// "Lv.3"
std::string bossLevelText(std::int64_t level);

/// A line of the ranking: an alliance, or the level that those below it have beaten.
struct BossRankRow {
  struct Alliance {
    std::int64_t place = 0;
    std::string flag;
    std::string abbr;
    std::string name;
    std::string leader;
    double seconds = 0;  ///< that it took
  };
  std::int64_t level = 0;
  std::optional<Alliance> alliance;
};
enum class BossRankScope { ThisServer = 1, AllServers = 2 };

namespace AllianceBossController {

/// Posted when the server has told something new of the bosses.
inline constexpr const char* changed = "notify_allianceboss_groupinfo_back";
inline constexpr const char* donated = "allianceboss_donate_back";
inline constexpr const char* rankingChanged = "allianceBoss_rank_flush";

/// Those of the player's present alliance, as far as what the server has told still holds.
const AllianceBosses& bosses();
void askForState();
/// Gives items from the player's bag to the alliance.
void donate(std::int64_t count);
void summon(const std::string& bossId, std::int64_t tile);

void askForRanking();
/// Empty until the server has told it.
std::vector<BossRankRow> ranking(const std::string& groupId, BossRankScope scope);

}  // namespace AllianceBossController

}  // namespace kingdom
