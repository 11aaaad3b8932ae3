/*
 * Writes the counts of a report, marking rough ones.
 */
#include "game/Mail/Report.h"

#include "game/utility/numberTexts.h"

namespace kingdom {

std::string countText(double count, bool isRough) { return (isRough ? "~" : "") + CC_CMDITOA(count); }

}  // namespace kingdom
