#pragma once

#include <cstdint>

/// What the layer adds to cities on the game's world map.
namespace kingdom::WorldMapView {

/// Lets a "+1" rise from a city; nothing while the map is not shown.
void addOverLapPlusLabel(std::int64_t tile);

}  // namespace kingdom::WorldMapView
