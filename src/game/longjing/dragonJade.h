#pragma once

#include <array>
#include <cstdint>
#include <string>
#include <vector>

#include "engine/Sprite.h"

/// Dragon jade: equipment that the lord wears in a place of its own. It comes in five colours and is bought with
/// crystals, each piece after the one that it needs.
namespace kingdom {

struct DragonJade {
  std::string toolId;    ///< as which it is sold
  std::string itemId;    ///< whose picture it has there
  std::int64_t equipId;  ///< as which it is worn
  std::string name;
  std::int64_t price;
  std::int64_t color;  ///< from 1
  std::int64_t limitLevel;
  std::int64_t neededId;  ///< the equipment that the player must have first; 0 for none

  enum State { Worn, Owned, ForSale, Locked };
  State state() const;
  /// Of one that the player has, or "".
  std::string uuid() const;
  std::int64_t countOwned() const;
};

/// What is sold of a colour, in the order in which the game lists it.
std::vector<DragonJade> jadeOfColor(std::int64_t color);

/// What the player wears of it: its uuid, or "".
std::string wornJade();
/// The uuid of a piece of equipment that the player has, or "".
std::string ownedEquipment(std::int64_t equipId);

/// How the page of a colour looks.
struct JadeLook {
  double hue;
  double saturation;
  Color sparks;
};
inline constexpr std::size_t jadeColors = 5;
const JadeLook& jadeLook(std::int64_t color);

/// What a piece does, with what it may do beside that.
struct JadeEffect {
  std::string name;
  std::string value;
  bool isExtra = false;
};
using JadeEffects = std::array<JadeEffect, 5>;
/// In the places of the dialog that sells it, of which some stay empty.
JadeEffects jadeEffects(std::int64_t equipId);

}  // namespace kingdom
