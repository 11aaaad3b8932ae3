/*
 * Works out where an advert and a bubble stand on an activity's page and splits its configured
 * texts into rows, from the arguments alone and with nothing kept between calls.
 */
#include "game/CommonPopup/activityPageRules.h"

#include "CommonLib/externPlus.h"
#include "screen/fields.h"

namespace kingdom {

double advertAnchor(const std::string& configured, double advertHeight, double areaHeight) {
  constexpr double middle = 0.5;
  if (configured.empty() || advertHeight <= 0) return middle;
  const double anchor = toNumber(configured, middle);
  const double needed = areaHeight / 2;
  // For an advert 1000 high over an area of 600, 300 are needed on each side of the middle: an
  // anchor of 0.9 leaves 100 above it and becomes 0.7, while 0.1 becomes 0.3 in the next check.
  if ((1 - anchor) * advertHeight < needed) return 1 - needed / advertHeight;
  if (anchor * advertHeight < needed) return needed / advertHeight;
  return anchor;
}

double bubbleShift(double cellX, double bubbleWidth) {
  constexpr double edge = 269;
  double x = 0;
  if (const double left = cellX - bubbleWidth / 2; left < -edge) x = -edge - left;
  // A bubble 300 wide at cell 200 reaches to 350 and moves by -81. One wider than 538 can cross
  // both edges, and then this later line decides.
  if (const double right = cellX + bubbleWidth / 2; right > edge) x = edge - right;
  return x;
}

std::vector<ActivityJump> activityJumps(const std::string& descriptions, const std::string& buttons,
                                        const std::string& goTypes, const std::string& targets) {
  if (descriptions.empty()) return {};
  const auto list = [](const std::string& text) { return CCCommonUtilsForLua::splitString(text, ";"); };
  const auto description = list(descriptions), button = list(buttons), type = list(goTypes), target = list(targets);
  const std::size_t count = description.size();
  if (button.size() != count || type.size() != count || target.size() != count) return {};
  std::vector<ActivityJump> jumps;
  for (std::size_t i = 0; i < count; ++i)
    jumps.push_back({description[i], button[i], static_cast<int>(wholeNumber(type[i])), target[i]});
  return jumps;
}

std::int64_t hospitalBonus(const std::string& limits, std::int64_t castleLevel) {
  std::int64_t bonus = 0;
  for (const auto& row : fields(limits)) {
    // A later row for the same level replaces an earlier one: "5;100|5;200" gives 200 at level 5.
    if (row.size() >= 2 && wholeNumber(row[0], -1) == castleLevel) bonus = wholeNumber(row[1]);
  }
  return bonus;
}

}  // namespace kingdom
