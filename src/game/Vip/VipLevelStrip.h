#pragma once

#include <functional>

#include "engine/ScrollView.h"
#include "engine/Sprite.h"
#include "game/Vip/vipStanding.h"

namespace kingdom {

/// The levels of the player's kind in a row, filled as far as the player is.
class VipLevelStrip : public ScrollView {
 public:
  VipLevelStrip(Size area, const VipStanding& standing);

  /// Rings the level of a page, if it is one of these.
  void showPage(int page);
  std::function<void(int page)> chosen;

 private:
  Point placeOf(std::int64_t mark) const;
  void addBar(const char* picture, std::int64_t upTo);
  void addMark(int mark);
  int firstPage() const { return standing.isSvip ? vipLevels + 1 : 1; }

  VipStanding standing;
  double markWidth = 0;
  Ref<Sprite> ring;
};

/// The number of a level on its picture, in gold when the player has reached it.
void showVipBadge(Node& place, const char* picture, std::int64_t level, bool isReached);

}  // namespace kingdom
