#pragma once

namespace kingdom {

/// How much the player's troops may gather in the neutral land. It grows with the city and by a bonus in percent.
double neutralLoadCap(double bonus);

}  // namespace kingdom
