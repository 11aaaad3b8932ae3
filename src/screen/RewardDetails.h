#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/Node.h"

namespace kingdom {

/// Brings the list that stands behind a reward id: at once when the game has it, else as soon as it has arrived and the
/// node that this stands in is on the stage.
///
///     details = add(make<RewardDetails>([this](const Value& rewards) { list->show(readRewards(rewards)); }));
///     details->ask(quest.rewardId);
class RewardDetails : public Node {
 public:
  explicit RewardDetails(std::function<void(const Value& rewards)> show);

  /// In the stead of the former question, so that the row of a list shows only what belongs to it.
  void ask(const std::string& id);

 protected:
  void onEnter() override { look(); }

 private:
  /// False while the game has nothing.
  bool look();

  std::string awaited;
  std::function<void(const Value&)> show;
};

/// Grants what stands behind reward ids. What the game doesn't know yet follows as soon as it does, whatever is then on
/// the screen.
void grantRewardsBehind(const std::vector<std::string>& ids);

}  // namespace kingdom
