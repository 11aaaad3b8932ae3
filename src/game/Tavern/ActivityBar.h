#pragma once

#include "game/Tavern/DailyActiveLayout.h"
#include "game/Tavern/dailyActive.h"
#include "game/animation/PointingHand.h"

namespace kingdom {

class ScrollView;

/// The bar that the day's points fill, with the chests that they open. It grows from the points of the last visit to
/// those of today.
class ActivityBar : public Node {
 public:
  explicit ActivityBar(DailyActiveLayout& ui);

  /// Shows the chests as they are, and the bar where it stood.
  void rebuild();
  void grow();
  /// Where the bar ends, on the scene.
  Point headPlace() const;

 private:
  void showChests(const std::vector<ActivityChest>& chests);
  void pointAtReward(const std::vector<ActivityChest>& chests);
  void setWidth(double width);
  void showPoints(std::int64_t points);
  void step(double seconds);

  DailyActiveLayout& ui;
  Ref<ScrollView> scroll;
  Ref<Node> row;     ///< of chests
  Ref<Node> bubble;  ///< with the points, at the bar's end
  Ref<Node> number;
  Ref<PointingHand> hand;
  double m_hasGoWidth = 0;
  double m_needGoWidth = 0;
  bool hasReward = false;  ///< in a chest that can be opened
  std::int64_t shownPoints = 0;
  std::int64_t points = 0;
};

}  // namespace kingdom
