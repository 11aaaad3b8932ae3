#pragma once

#include <string>
#include <vector>

#include "CommonLib/Singleton.h"
#include "game/LiBao/LibaoCommonFunc.h"

namespace kingdom {

/// An event that rewards all that a player tops up while it runs.
struct RepayEvent {
  struct Tier {
    std::int64_t point = 0;
    std::vector<ItemData> rewards = {};
  };
  /// Events of this kind are listed with a group of others.
  static constexpr int groupGift = 4;

  std::vector<Tier> repayRewards;  ///< by their points
  std::int64_t m_endTime = 0;      ///< in seconds of the server's time
  std::int64_t m_newPayPoint = 0;  ///< that the player has
  std::string m_faceInfo;
  std::int64_t m_giftType = 0;

  /// The same on the world's clock.
  std::int64_t endTime() const;
};

/// Keeps that event. The game tells of it with "onFireRepayEvent", whose data hold what has changed: {"repayRewards":
/// [{"point", "rewards": [{"type", "itemid", "count"}]}], "endTime", "newPayPoint", "faceInfo", "giftType"}.
class RepayController : public Singleton<RepayController> {
 public:
  const RepayEvent& getEvent() const { return event; }
  bool isBegin() const;
  /// "RepayViewCreate" opens the screen of an event that runs, or tells that it is over; any other key brings data.
  void fireEvent(const std::string& key, const Value& data = {});

 private:
  RepayEvent event;
};

}  // namespace kingdom
