#pragma once

#include <string>
#include <vector>

#include "engine/Sprite.h"

namespace kingdom {

/// Notices that run through a strip from its right end to the left, one behind the other, again and again.
class NoticeStrip : public ClippingNode {
 public:
  /// From the second time on they set out from `restart`, counted from their first place.
  NoticeStrip(Size size, const std::vector<std::string>& notices, double restart = 0);
};

}  // namespace kingdom
