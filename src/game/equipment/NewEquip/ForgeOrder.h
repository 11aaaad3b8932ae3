#pragma once

#include <string>

#include "game/equipment/NewEquip/ForgeOffer.h"
#include "game/equipment/NewEquip/forgePiece.h"

namespace kingdom {

/// `isAsked` from the drawing until the game has begun to forge.
inline constexpr const char* forgeRequest = "forge";

/// What the player puts into the forge to make a piece: materials, equipment that is used up, a suit stone.
class ForgeOrder {
 public:
  static constexpr int equipmentSlot = -1;  ///< the others are those of the materials, from 0 on

  ForgeOrder() = default;
  explicit ForgeOrder(ForgePiece piece) : piece(std::move(piece)) {}

  const ForgePiece& getPiece() const { return piece; }
  const ForgeSelection& getMaterials() const { return materials; }
  const std::string& getEquipment() const { return equipment; }  ///< its uuid, or ""
  const std::string& getStone() const { return stone; }          ///< its id, or ""
  /// Whether nothing is missing.
  bool isReady() const;

  /// Chooses the materials anew from what the player has now.
  void chooseMaterials();
  /// Goes on to the next rate: 1, 2, 5 or 10 times the materials.
  void changeRate();
  /// The choice stays, but for what the player no longer has. True when that has changed it.
  bool keepOwned();

  /// What could go into a slot.
  ForgeOffer offer(int slot) const;
  /// False when it doesn't fit or there is too little of it.
  bool put(int slot, const std::string& id);
  bool putDrawings(int slot, const std::string& id, std::int64_t count);

  /// The stone lies in the slot of the piece's group, which all screens share, while this one is on the stage.
  void readStone();
  void keepStone();

  ForgeChances chances() const;
  /// What the draw step needs to know.
  Value request() const;

 private:
  void keepEquipment();
  ForgeOffer equipmentOffer() const;

  ForgePiece piece;
  std::int64_t rate = 1;
  ForgeSelection materials;
  std::string equipment;
  std::string stone;
};

/// So early in the game, the player chooses all materials without help.
bool isForgeBeginner();

}  // namespace kingdom
