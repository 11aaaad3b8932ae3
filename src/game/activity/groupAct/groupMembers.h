#pragma once

#include <string>
#include <vector>

#include "game/controller/activityStage.h"

namespace kingdom {

/// A member of a group activity, and how it stood when the group was looked at.
struct GroupMember {
  std::string id;
  StageAndTime now;
};

/// Running ones first, then announced ones, then those that are over; of each kind those with the least time left.
void sortMembers(std::vector<GroupMember>& members);

/// The members that there is something to show of, in that order.
std::vector<GroupMember> readMembers(const std::string& groupId);

/// When the cumulative top-up event ends, on the client's clock. It is no activity, but may be a member.
std::int64_t repayEndTime();

}  // namespace kingdom
