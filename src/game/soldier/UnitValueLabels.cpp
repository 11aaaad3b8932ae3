/*
 * Writes a unit's values into eight pairs of labels, which are matched with the entries of
 * unitValues by position alone.
 */
#include "game/soldier/UnitValueLabels.h"

#include "CommonLib/externPlus.h"
#include "game/soldier/unitValues.h"
#include "game/utility/numberTexts.h"

namespace kingdom {

UnitValueLabels::UnitValueLabels(Layout& ui)
    : lines{{ui, "fight"}, {ui, "attack"}, {ui, "def"},   {ui, "life"},
            {ui, "speed"}, {ui, "weiht"},  {ui, "range"}, {ui, "upkeep"}} {}

// The entries have to come in the order of `lines`, and there may be no more than eight. An entry
// with decimals keeps them; the others are written as whole counts.
void UnitValueLabels::show(const Value& unit) const {
  auto line = std::begin(lines);
  for (const auto& [name, value, decimals] : unitValues(unit)) {
    line->name->setString(getLang(name) + ": ");
    line->value->setString(decimals > 0 ? withDecimals(value, decimals) : CC_CMDITOA(value));
    ++line;
  }
}

}  // namespace kingdom
