/*
 * Collects the members of a group and puts them in order of urgency. The ids come from the
 * configured field gear1, separated by semicolons; readMember looks up each and returns nothing
 * for one that cannot be shown, which drops it. The top-up event is read from its own controller,
 * and its stage is derived from its end time.
 */
#include "game/activity/groupAct/groupMembers.h"

#include <algorithm>
#include <optional>
#include <tuple>

#include "CommonLib/externPlus.h"
#include "game/LiBao/Repay/RepayController.h"
#include "game/controller/ActivityController.h"
#include "game/controller/ActivityEventObj.h"
#include "game/utility/gameConst.h"
#include "game/utility/utilityFunc.h"

namespace kingdom {

namespace {

std::optional<GroupMember> readMember(const std::string& id) {
  if (id == ACTIVITY_REPAY_ID) {
    // The top-up event is listed only while its gift type is groupGift, whatever the group's
    // configuration says.
    if (RepayController::getInstance().getEvent().m_giftType != RepayEvent::groupGift) return std::nullopt;
    const std::int64_t left = repayEndTime() - getWorldTime();
    // With 600 seconds left it is Running with 600. After the end it becomes Preparing with 0, so
    // no negative time gets into the sorting.
    return GroupMember{
        id, left > 0 ? StageAndTime{ActivityStage::Running, left} : StageAndTime{ActivityStage::Preparing, 0}};
  }
  const Value activity = ActivityController::getActObj(id);
  if (!activity) return std::nullopt;
  return GroupMember{id, ActivityEventObj::getCurActivityStageAndLeftTime(activity)};
}

}  // namespace

std::int64_t repayEndTime() { return RepayController::getInstance().getEvent().endTime(); }

void sortMembers(std::vector<GroupMember>& members) {
  // The stage is compared first, by the order of the enum's values, and the time only within one
  // stage: running with 50 left stands before running with 300. Equal members keep their
  // configured order, as the sort is stable.
  std::stable_sort(members.begin(), members.end(), [](const GroupMember& a, const GroupMember& b) {
    return std::tie(a.now.stage, a.now.left) < std::tie(b.now.stage, b.now.left);
  });
}

std::vector<GroupMember> readMembers(const std::string& groupId) {
  std::vector<GroupMember> members;
  for (const auto& id : splitString(CCCommonUtilsForLua::getPropById(groupId, "gear1"), ";")) {
    if (const auto member = readMember(id)) members.push_back(*member);
  }
  sortMembers(members);
  return members;
}

}  // namespace kingdom
