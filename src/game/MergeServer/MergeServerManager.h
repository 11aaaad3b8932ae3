#pragma once

#include <string>

#include "CommonLib/Singleton.h"
#include "value/Value.h"

namespace kingdom {

/// The king may apply for the kingdom's server to be merged with another one. Here is how the application stands, as
/// far as the server has told.
class MergeServerManager : public Singleton<MergeServerManager> {
 public:
  enum class State { NotRequest = 0, Requesting = 1, RequestMatched = 2 };

  State state = State::NotRequest;
  std::int64_t targetServer = -1;
  std::string reason;
  std::int64_t highestServer = 0;  ///< that can be the target
  std::int64_t matchHours = 0;     ///< for which a partner is looked for

  /// Whether the king may apply: not for some days after a merge.
  bool isOpen() const;

  /// Posted when the server has told anything of it.
  static constexpr const char* refreshNews = "mergeserver_refresh_view";
  static void getData();
  static void requestMerge(std::int64_t server, const std::string& reason);

  /// What the data lack stays as it is.
  void refreshData(const Value& params);

 private:
  double lastMerge = -1;  ///< in seconds
  std::int64_t breakDays = 0;
};

}  // namespace kingdom
