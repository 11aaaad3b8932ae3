/*
 * Passes the sign-in's questions and claims on to the game's PortActController and keeps no state
 * of its own.
 */
#include "game/WelfareIntegrate/newPlayerSignin/newPlayerSignin.h"

#include <algorithm>

#include "CommonLib/externPlus.h"
#include "screen/tips.h"

namespace kingdom::newPlayerSignin {

namespace {
HostObject& game() { return host("PortActController"); }
}  // namespace

State state() {
  // A negative answer counts as no day claimed. The flag for today is then ignored, so -1 gives 0
  // claimed days, and day 1 is next and due.
  const std::int64_t claimed = std::max<std::int64_t>(game().call("getNewLoginDay").integer(), 0);
  return {claimed, claimed > 0 && game().call("getNewHaveGetReward").integer() == 1};
}

bool hasRewards() { return game().call("isHaveNewRewardArray").flag(); }

std::vector<Reward> rewardsOf(std::int64_t day) {
  std::vector<Reward> rewards;
  for (const auto& told : game().call("getNewRewardArray", day).items()) {
    const Value& value = told["value"];
    // Incomplete rewards are skipped, so a day may show fewer than the game listed.
    if (told.has("type") && value.has("id") && value.has("num")) rewards.push_back(readReward(told));
  }
  return rewards;
}

void claim() { game().call("startGetNewPlayerRD"); }

void showRules() {
  std::string rules;
  for (const char* line : {"106039", "106040", "106041", "106042"})
    rules += (rules.empty() ? "" : "\n") + getLang(line);
  if (!host("GlobalData").call("isXiaoMiPlatForm").flag()) rules += "\n" + getLang("106043");
  openTips(rules);
}

}  // namespace kingdom::newPlayerSignin
