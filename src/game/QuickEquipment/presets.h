#pragma once

#include <map>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "game/talents/talents.h"
#include "value/Value.h"

/// Sets of equipment and talents that the player has put together, each for the lord and his heroes.
namespace kingdom {

/// The levels of talents by their groups.
using PresetTalents = std::map<std::string, TalentLevels>;
/// The server keeps them as a text: [{"id": "50000", "600000": 5}]
std::string writeTalents(const PresetTalents& talents);

/// What the lord or a hero has in a preset.
struct PresetEntry {
  std::vector<std::string> equipment;    ///< uuids
  std::optional<PresetTalents> talents;  ///< nothing before they are set
  std::optional<std::int64_t> title;     ///< of the lord: his knight title, 0 for none; nothing before it is set

  // The names that the server gives them
  static constexpr const char* Equipment = "equip";
  static constexpr const char* Talents = "skill";
  static constexpr const char* Title = "knight";
  void set(std::string_view field, const std::string& text);
};

/// By who has them: a hero's id, or EquipChoice::lord.
using Preset = std::map<std::string, PresetEntry>;
std::vector<Preset> readPresets(const Value& list);

/// How many of them have a talent to raise, which is what wearing the preset costs.
std::int64_t countRaised(const Preset& preset);

/// The server has put a preset on: the game's records and the heroes become as it says.
void takeOver(const Preset& preset, const Value& reply);

}  // namespace kingdom
