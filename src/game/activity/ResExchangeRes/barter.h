#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "screen/Reward.h"

/// An event in which players use up one kind of goods and are rewarded in stages.
namespace kingdom {

/// What is used up: an item, or the time of speed-ups, in seconds.
struct BarterGoods {
  std::string name;
  bool isTime = false;
  std::int64_t used = 0;

  /// "1 hour 30 minutes", or a count.
  std::string usedText() const;
};

struct BarterStage {
  enum State { Open = 0, Completed = 1, Claimed = 2 };

  std::int64_t number = 0;
  std::int64_t target = 0;
  std::int64_t formerTarget = 0;  ///< of the stage before
  State state = Open;
  std::string rewardId;

  /// How much of its own part of the way is done, from 0 to 1.
  double progress(std::int64_t used) const;
};

struct Barter {
  BarterGoods goods;
  std::vector<BarterStage> stages;
};
Barter readBarter(const Value& reply);

/// What a stage asks for, as a sentence and in short. A sentence rounds hours to the nearest, the short form down.
std::string stageSentence(const BarterGoods& goods, std::int64_t target);
std::string stageTarget(const BarterGoods& goods, std::int64_t target);

}  // namespace kingdom
