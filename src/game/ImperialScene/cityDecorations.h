#pragma once

#include "engine/Node.h"

/// What moves in the home city for its looks only.
namespace kingdom {

void decorateCity(Node& map);
/// What stands where the next area of the city is being built.
void addScaffolding(Node& site);

}  // namespace kingdom
