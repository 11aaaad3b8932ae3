#pragma once

#include "game/utility/LeafedPages.h"

namespace kingdom {

/// The pages of all VIP levels, the first after the last.
class VipPages : public LeafedPages {
 public:
  VipPages(Size size, int count, std::function<void(int page)> shown);
};

}  // namespace kingdom
