#pragma once

#include <functional>
#include <map>
#include <optional>
#include <string>
#include <vector>

#include "CommonLib/LuaCommandBase.h"
#include "CommonLib/Singleton.h"
#include "game/equipment/catalogue.h"

namespace kingdom {

/// What the player has put into one kind of the forge's slots: each group takes one thing.
class ForgeSlots {
 public:
  /// In the stead of what lies there.
  void put(std::int64_t groupId, const std::string& id);
  void empty(std::int64_t groupId) { held.erase(groupId); }
  void clear() { held.clear(); }
  /// "" for an empty slot.
  std::string at(std::int64_t groupId) const;
  /// How many groups hold it.
  std::int64_t count(const std::string& id) const;

 private:
  std::map<std::int64_t, std::string> held;
};

/// What the layer adds to the game's equipment controller: the slots of the forge, forging suits and composing stones.
///
/// A forge group is a piece of equipment in its six qualities. Its number is the piece's id without the last digit.
class EquipmentController : public Singleton<EquipmentController> {
 public:
  ForgeSlots stones;  ///< ids of suit stones; a stone may lie in several groups
  ForgeSlots pieces;  ///< uuids of equipment that forging a suit uses up

  /// Forges a suit's piece with the group's stone and, if one is given, a piece of the player's. False when the game
  /// does not allow it, or while an answer to the last request is due.
  bool forgeSuit(std::int64_t groupId, const std::string& pieceUuid = {});
  /// Makes so many stones of the next tier, each of two. "msg_end_compose_stone" tells when it is done; `ended` runs
  /// also when the server refuses or does not answer. False when nothing is sent.
  static bool composeStone(const std::string& stoneId, std::int64_t count);
  /// The player has paid for the end of a queue of the material workshop.
  static void endCDCreateTool(const Value& queue);

  /// The uuids of the pieces that the player has of an equipment id; all, or only those that are worn or are not.
  static std::vector<std::string> ownedPieces(const std::string& equipId, std::optional<bool> worn = {});

  /// What can be forged, from the game's tables.
  const EquipmentCatalogue& catalogue();

  /// How a forge is drawn with the finger.
  struct DrawRules {
    double longest = 2;  ///< seconds
    double step = 50;    ///< points between the sparks behind the finger
  };
  const DrawRules& drawRules() const { return rules; }
  void initConfigData(const Value& login);

 private:
  WeakRef<LuaCommandBase> asked;  ///< the suit forge whose answer is due
  DrawRules rules;
  std::optional<EquipmentCatalogue> known;
};

}  // namespace kingdom
