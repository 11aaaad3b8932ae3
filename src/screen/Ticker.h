#pragma once

#include "CommonLib/commonBaseFunc.h"

namespace kingdom {

/// Calls back when the node that it stands in comes on the stage, and then every so many seconds while it is there. The
/// rows of a list need it: what they schedule themselves ends when the list takes them out to use them again.
/// add(make<Ticker>(1, [this] { showTime(); }));
class Ticker : public Node {
 public:
  Ticker(double seconds, std::function<void()> tick) : seconds(seconds), tick(std::move(tick)) {}

 protected:
  void onEnter() override {
    stopAllActions();
    schedule(*this, tick, seconds);
    tick();
  }

 private:
  double seconds;
  std::function<void()> tick;
};

}  // namespace kingdom
