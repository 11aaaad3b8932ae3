#pragma once

#include <functional>
#include <string>
#include <vector>

#include "game/utility/TableViewCircle.h"

namespace kingdom {

/// The adverts of events, one at a time. A tap on one opens its event. `settled` hears the place of each advert that
/// comes to rest, also of the first.
Ref<TableViewCircle> createAdverts(const std::vector<std::string>& ids, std::function<void(int place)> settled = {});

/// A strip with the adverts of what runs now, which turns by itself. On a tablet it is enlarged, around its middle.
Ref<Node> createAdvertStrip();

}  // namespace kingdom
