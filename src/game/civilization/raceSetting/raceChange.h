#pragma once

#include <functional>
#include <string>

#include "value/Value.h"

/// How the player comes to belong to a civilization, or to another one.
namespace kingdom {

/// The rows of "civilization" by their types, from the lowest.
std::vector<Value> civilizationRows();

/// What a change takes, and how many of that item the player has.
struct RacePrice {
  std::string itemId;  ///< "" while the server has set none
  std::int64_t needed = 0;
  std::int64_t held = 0;
};
RacePrice racePrice();

/// Asks the player to agree. Who lacks what a change takes is shown where to get it, and `agreed` never runs. `pack`
/// are the civilization's pictures: the player is told when they have to be downloaded first.
void askToBelong(const Value& civilization, const std::string& pack, std::function<void()> agreed);

/// What the game answers about the pictures of a new civilization.
enum class RacePictures { ToDownload = 0, There = 1, Changed = 2 };

/// Lets the player belong to a civilization. One such request is under way at a time.
void changeCivilization(std::int64_t type, std::function<void(RacePictures)> changed);
/// As long as it is.
bool isChangingCivilization();

}  // namespace kingdom
