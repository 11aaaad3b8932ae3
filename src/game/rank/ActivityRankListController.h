#pragma once

#include <map>
#include <string>

#include "value/Value.h"

namespace kingdom {

/// What the server has told for a screen with an event's ranking and its rewards: of each command the last reply.
class ActivityRankListController : public Object {
 public:
  // Posted with the number of the button that the data are for.
  static constexpr const char* postInfoKey = "activityRankListBtnNotify";
  static constexpr const char* postHideKey = "activityRankNameHideNotify";

  void getRankListInfoCmd(const std::string& command, int button);
  /// Hides the player's name or shows it again, in the ranking that `dataCommand` has brought.
  void hideRankNameCmd(const std::string& command, int button, const std::string& dataCommand);
  /// Nothing before the first reply.
  Value getRankListData(const std::string& command) const;

 private:
  std::map<std::string, Value> replies;
};

}  // namespace kingdom
