#include "game/soldier/UnitValueLabels.h"

#include <cstdio>

#include "CommonLib/externPlus.h"
#include "game/utility/numberTexts.h"

namespace kingdom {

namespace {

std::string withDecimals(int decimals, double value) {
  char text[400];
  std::snprintf(text, sizeof text, "%.*f", decimals, value);
  return text;
}

}  // namespace

UnitValueLabels::UnitValueLabels(Layout& ui)
    : lines{{ui, "fight"}, {ui, "attack"}, {ui, "def"},   {ui, "life"},
            {ui, "speed"}, {ui, "weiht"},  {ui, "range"}, {ui, "upkeep"}} {}

void UnitValueLabels::show(const Value& unit) const {
  const auto number = [&](const char* name) { return unit.getProperty(name).number(); };
  const Value load = host("ArmyController").call("getInstance").call("getLoad", unit);
  const struct {
    const char* name;
    std::string value;
  } values[] = {
      {"105034", withDecimals(1, number("power"))},
      {"103600", CC_CMDITOA(number("attack"))},
      {"103601", CC_CMDITOA(number("defence"))},
      {"103605", CC_CMDITOA(number("health"))},
      {"103602", CC_CMDITOA(number("speed"))},
      {"103604", CC_CMDITOA(load.number())},
      {"103603", CC_CMDITOA(std::max(number("range") / 10, 1.0))},
      {"103606", withDecimals(2, number("upkeep"))},
  };
  for (std::size_t i = 0; i < std::size(lines); ++i) {
    lines[i].name->setString(getLang(values[i].name) + ": ");
    lines[i].value->setString(values[i].value);
  }
}

}  // namespace kingdom
