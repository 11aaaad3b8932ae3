#pragma once

#include <cstdint>
#include <functional>
#include <string>
#include <vector>

#include "screen/portrait.h"
#include "value/Value.h"

namespace kingdom {

/// A member asks for help with what runs in one of his queues.
struct HelpRequest {
  std::string id;
  std::string member;
  Portrait portrait;
  std::string subject;  ///< what is built, studied or forged
  std::int64_t queue = 0;
  std::int64_t level = 0;  ///< that a building is raised to
  std::int64_t stars = 0;  ///< that it has
  std::int64_t starProgress = 0;
  std::int64_t received = 0;  ///< helps so far
  std::int64_t wanted = 0;
  bool isHelpable = false;  ///< by the player; otherwise it is his own
};

HelpRequest readHelpRequest(const Value& request);
/// "Building, level 4"
std::string describe(const HelpRequest& request);

/// The player's own requests stand in front, the latest first; the others follow as they came.
class HelpRequests {
 public:
  void add(HelpRequest request);
  /// The player has helped.
  void removeHelped(const std::string& id);
  /// Other members have helped. A request that has enough goes, unless it is the player's own.
  void setReceived(const std::string& id, std::int64_t count);
  void removeHelpable();
  /// None of them can be helped.
  void holdBack();
  void clear() { requests.clear(); }

  const std::vector<HelpRequest>& all() const { return requests; }
  std::int64_t helpable() const;

 private:
  std::vector<HelpRequest> requests;
};

/// How many requests the player can help, as the game shows it on its buttons.
void setHelpCount(std::int64_t count);

/// Has the list of requests sent, which everybody who shows it then hears of.
void askForHelpRequests(std::function<void()> ended = {});
/// Helps one member. The request is gone at once.
void helpMember(const std::string& requestId);

/// Notifications: the list as the server sends it, a request that the player has helped, with its id, and that the
/// server has refused that.
inline constexpr const char* helpListArrived = "al.helpdata.back";
inline constexpr const char* requestHelped = "msg_update_alliance_help_data";
inline constexpr const char* helpRefused = "msg_alliance_help_refused";

}  // namespace kingdom
