#pragma once

#include <array>
#include <optional>
#include <string>
#include <vector>

#include "game/equipment/NewEquip/ForgeSelection.h"

namespace kingdom {

/// Something that the forge makes: the golden piece of its group. Which quality comes out is up to the materials.
struct ForgePiece {
  std::int64_t id = 0;
  std::string name;
  std::int64_t level = 0;
  std::vector<ForgeMaterial> materials;
  std::int64_t usedLevel = 0;        ///< of the equipment that it uses up; 0 for none
  bool isReform = false;             ///< it uses up one of certain pieces
  std::vector<std::string> usedIds;  ///< which ones
  bool hasFixedRate = false;

  std::optional<int> resource;  ///< that it costs, if it costs any
  double cost = 0;
  std::int64_t seconds = 0;

  std::int64_t group() const { return id / 10; }
  /// Whether there is a place for equipment that it uses up.
  bool takesEquipment() const { return isReform || usedLevel > 0; }
};

/// What the forge building and other bonuses do, in per cent.
struct ForgeBonus {
  double speed = 0;
  double saving = 0;
};

/// The bonus of the player's forge; nothing without one.
std::optional<ForgeBonus> readForgeBonus();
/// Takes the id of the piece in any quality. Nothing for one that the game does not know.
std::optional<ForgePiece> readForgePiece(std::int64_t id, const ForgeBonus& bonus);

/// An attribute that a piece can bring.
struct ForgeAttribute {
  std::string name;
  std::string value;
  bool isRandom = false;
};
/// What the group's piece of a quality brings, and what it may bring by chance at a rate.
std::vector<ForgeAttribute> forgeAttributes(const ForgePiece& piece, int quality, std::int64_t rate);

/// In per cent, for the six qualities.
using ForgeChances = std::array<double, 6>;
/// The quality that is most likely to come out; of equal ones the lowest.
int likeliest(const ForgeChances& chances);

/// The player's equipment that can be used up, the worn pieces last. Dragon jade never is.
std::vector<std::string> usableEquipment(const ForgePiece& piece);
/// What the player has of everything that the forge takes.
ForgeSelection::Counts ownedMaterials(const ForgePiece& piece);

}  // namespace kingdom
