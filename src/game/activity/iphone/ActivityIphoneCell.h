#pragma once

#include "engine/Node.h"

namespace kingdom {

/// The button on an activity's page that leads to a purchase on the web.
class ActivityIphoneCell : public Node {
 public:
  ActivityIphoneCell();
};

}  // namespace kingdom
