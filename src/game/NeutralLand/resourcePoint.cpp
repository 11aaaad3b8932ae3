/*
 * Turns the id in a tile's data into a gathering point, reading its properties from the
 * configuration, with numbers parsed and the name translated.
 */
#include "game/NeutralLand/resourcePoint.h"

#include "CommonLib/externPlus.h"
#include "screen/fields.h"

namespace kingdom {

std::string ResourcePoint::title() const { return "Lv." + level + " " + name; }

std::optional<ResourcePoint> findResourcePoint(const Value& tile) {
  const std::string id = tile["id"].text();
  // Without an id there is nothing to look the properties up by.
  if (id.empty()) return std::nullopt;
  const auto field = [&](const char* name) { return CCCommonUtilsForLua::getPropById(id, name); };
  return ResourcePoint{.kind = static_cast<int>(wholeNumber(field("type"))),
                       .goods = field("goods"),
                       .amount = wholeNumber(field("num")),
                       .load = toNumber(field("load")),
                       .seconds = toNumber(field("gather_time")),
                       .level = numberText(toNumber(field("level"))),
                       .name = getLang(field("name"))};
}

}  // namespace kingdom
