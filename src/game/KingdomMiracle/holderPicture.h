#pragma once

#include "screen/icons.h"

namespace kingdom {

/// Shows a picture in the middle of a holder, in the stead of the former, its longer side that long.
inline void showInside(Node& holder, const Picture& picture, double side) {
  showIcon(holder, {{picture, side}});
  const Size size = holder.getContentSize();
  for (const auto& shown : holder.getChildren()) shown->setPosition(size.width / 2, size.height / 2);
}

}  // namespace kingdom
