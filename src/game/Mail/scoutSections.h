#pragma once

#include <vector>

#include "game/Mail/Report.h"
#include "game/utility/gameConst.h"

namespace kingdom {

/// What scouts have seen at a place, as far as the report tells. The sum of the reinforcements is added to a report
/// that lacks it.
std::vector<ReportSection> scoutSections(Value report, WorldCityType place);

}  // namespace kingdom
