/*
 * Holds what sets the civilizations apart on screen: a fixed table of looks, the splitting of
 * grouped fields, and the sparks. The screens fetch these by type or group and get null, an empty
 * list or no sparks for values outside the known ones.
 */
#include "game/civilization/raceSetting/raceLooks.h"

#include <array>

#include "game/utility/gameConst.h"
#include "screen/fields.h"
#include "screen/particles.h"

namespace kingdom {

const RaceLook* raceLook(std::int64_t type) {
  static const RaceLook looks[] = {
      {"mid", {160, 175, 188}, {173, 157, 66}, 3, false},
      {"vik", {217, 211, 211}, {204, 204, 204}, 3, true},
      {"jp", {180, 158, 54}, {0, 0, 0}, 2, false},
  };
  // Type 2 gives looks[1]. The table is static, so the pointer stays valid.
  return type >= 1 && type <= 3 ? &looks[type - 1] : nullptr;
}

std::vector<std::string> specialtiesOf(const Value& civilization, const char* field, std::size_t group) {
  const auto groups = fields(civilization[field].text());
  return group < groups.size() ? groups[group] : std::vector<std::string>();
}

void showRaceSparks(Node& place, std::int64_t type) {
  /// On a screen of 640 by 1136, from its middle.
  constexpr std::array<Point, 4> places{{{0, -568}, {-200, -300}, {200, -300}, {0, 568}}};
  place.removeAllChildren();
  const auto show = [&](const std::string& name, std::size_t count) {
    // The files are numbered from 1. A count of 3 leaves out the last place, and more than 4 would
    // run past the array.
    for (std::size_t i = 0; i < count; ++i) {
      if (const auto sparks = addParticle(place, name + std::to_string(i + 1))) sparks->setPosition(places[i]);
    }
  };
  switch (static_cast<Civilization>(type)) {
    case Civilization::DarkAge: return show("zhongshiji", 4);
    case Civilization::Viking: return show("weijing", 4);
    case Civilization::Shogunate: return show("riben", 3);
    default: return;
  }
}

}  // namespace kingdom
