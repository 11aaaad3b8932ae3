#pragma once

#include <optional>
#include <string>
#include <vector>

#include "value/Value.h"

/// The seven-day sale: on each of three pages a series of packs that are bought one after another.
namespace kingdom {

/// So much of an item, or of gold, as the server writes it.
struct PaidReward {
  std::string itemId;  ///< "" for gold
  std::string count;
  bool isGold() const { return itemId.empty(); }
};

/// A pack of the series.
struct PaidTier {
  std::string id;          ///< by which the chest that stands on it is claimed
  std::string packId;      ///< what is paid for
  std::int64_t stage = 0;  ///< its place in the series, from 1
  std::string name;
  bool isHot = false;
  std::string formerPrice;
  std::string dollars;
  std::string productId;
  std::int64_t gold = 0;
  std::int64_t percent = 0;         ///< what it is worth beyond its price
  std::vector<PaidReward> rewards;  ///< the gold first
  Value record;                     ///< all that the server told

  bool hasItems() const { return !rewards.empty() && !rewards.back().isGold(); }
};
/// Starts the purchase. "SevenDayPayFinish" tells that it went through.
void payTier(const PaidTier& tier);

/// A place on the ring of the lucky draw.
struct PrizeSlot {
  std::string prize;
  bool isTimed = false;
  std::int64_t end = 0;  ///< when the effect that the player has won there ends, in seconds of the world's time
};

struct LuckyWinner {
  std::string prize;
  std::string time;
  std::string name;
  std::string alliance;
  std::string role;
  bool operator==(const LuckyWinner& other) const {
    return prize == other.prize && time == other.time && name == other.name;
  }
};

/// How far the player is in a series.
struct TierProgress {
  std::int64_t bought = 0;   ///< how many tiers, so that the next one is the current
  std::int64_t opensAt = 0;  ///< when that can be bought, in seconds of the server's time

  bool isBought(const PaidTier& tier) const { return tier.stage <= bought; }
  bool isCurrent(const PaidTier& tier) const { return tier.stage == bought + 1; }
  /// Until the current tier can be bought.
  double secondsLeft() const;
};

struct SevenDayPage {
  TierProgress progress;
  std::vector<PaidTier> tiers;
  std::vector<std::string> boxes;    ///< the ids of tiers with a chest
  std::vector<std::string> claimed;  ///< of those whose chest is empty
  std::int64_t drawCount = 0;        ///< lucky draws that are left
  std::optional<std::vector<PrizeSlot>> ring;
  std::vector<LuckyWinner> winners;
};
SevenDayPage readSevenDayPage(const Value& reply);

/// Whether a page, counted from 1, is configured to have a lucky draw.
bool hasLuckyDraw(int page);

}  // namespace kingdom
