#pragma once

#include <functional>

#include "engine/Node.h"

namespace kingdom {

/// A row of four days, with the reward day after the last. Arrows and a finger that wipes over it bring others.
class DayPager : public Node {
 public:
  struct Places {
    Ref<Node> row;
    Ref<Node> touchArea;
    Ref<Node> leftArrow;
    Ref<Node> rightArrow;
  };
  DayPager(Places places, std::function<void(std::int64_t day)> tapped);

  /// The server has told of the days. The row begins with today, once: true for that time.
  bool start();
  void show(std::int64_t chosenDay);

 private:
  void turn(int step);

  Places places;
  std::function<void(std::int64_t)> tapped;
  std::int64_t first = 0;
  std::int64_t chosen = 0;
  bool isStarted = false;
};

}  // namespace kingdom
