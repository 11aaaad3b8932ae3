/*
 * Reads a miracle's value from tile data and works out where it stands at a given moment.
 */
#include "game/KingdomMiracle/miracleValue.h"

namespace kingdom {

double MiracleValue::at(double now) const {
  if (!isChanging()) return value;
  const double past = std::max(now - start, 0.0);
  const double whole = std::max(end - start, 0.0);
  // A change without length would divide by 0; it leaves the value where it began.
  const double part = whole > 0 ? past / whole : 0;
  const double goal = state == KingdomMiracleState::Fixing ? most : 0;
  // Part passes 1 after the end, hence the limits. Fixing from 40 to 100 within 60 seconds gives
  // 70 after 30 seconds; after 90 it would be 130 and is held at 100.
  return std::max(std::min(value + (goal - value) * part, most), 0.0);
}

MiracleValue readMiracleValue(const Value& told) {
  const auto number = [&](const char* field, double usual) { return told.has(field) ? told[field].number() : usual; };
  return {.state = static_cast<KingdomMiracleState>(told["state"].integer()),
          .value = number("curdef", 1),
          .most = number("maxdef", 1),
          .start = number("starttime", 0) / 1000,
          .end = number("updatetime", 0) / 1000};
}

}  // namespace kingdom
