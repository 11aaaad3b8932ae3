#pragma once

#include <cstdint>
#include <optional>

#include "CommonLib/Singleton.h"
#include "screen/Observer.h"

namespace kingdom {

/// Greets the player with a popup from time to time: a gift pack, the sign-in, an event. The game's configuration says
/// how often, which ones, and how many times a day each.
class firstPopController : public Singleton<firstPopController> {
 public:
  firstPopController();
  ~firstPopController();

  /// Shows one popup, unless the last attempt was just now or there is none to show.
  void activityShowEnterView();
  /// Opens the month card, once the gift packs have arrived.
  void month_pop_open();

 private:
  const std::int64_t pushTime;          ///< the least seconds between two attempts
  std::optional<std::int64_t> popTime;  ///< of the last one
  Ref<Observer> packsArrived;
};

}  // namespace kingdom
