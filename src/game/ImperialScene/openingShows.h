#pragma once

namespace kingdom {

class CityScene;

/// The camera flies to an area that has just opened, crowns rain, soldiers march and fireworks rise.
void showOpening(CityScene& city);
/// Where the hero hall has had all that already, the camera flies on to the branch city.
void showBranchCity(CityScene& city);

}  // namespace kingdom
