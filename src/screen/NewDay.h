#pragma once

#include "screen/Ticker.h"

namespace kingdom {

/// Asks again when a new day begins under the player's eyes, for a screen that asks each time that it opens:
///
///     void onEnter() override { fetch(); }
///     add(make<NewDay>([this] { fetch(); }));
class NewDay : public Ticker {
 public:
  explicit NewDay(std::function<void()> ask);

 protected:
  void onEnter() override;

 private:
  std::int64_t dayEnd = 0;
};

}  // namespace kingdom
