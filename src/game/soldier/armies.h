#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "value/Value.h"

/// The player's soldiers and traps. All units of one kind are an army: "107002".
namespace kingdom {

// Their counts have changed. Whoever changes them posts these, without an object.
inline constexpr const char* ARMY_NUM_CHANGE = "armyNumChange";
inline constexpr const char* MSG_TROOPS_CHANGE = "msg.troops.change";
inline constexpr const char* MSG_UPDATE_ARMY_DATA = "msg.update.army.data";
/// The power of all the player's armies has changed.
inline constexpr const char* MSG_COLLECT_SOLDIER_ADD_POWER = "msg_collect_soldier_add_power";
/// Trained soldiers have been collected.
inline constexpr const char* MSG_QUICK_TROOPS_HARVEST = "msg_quick_troops_harvest";

/// An army as the game knew it when it was asked. What it costs, takes and has is that of a single unit.
struct Army {
  std::string id;
  std::int64_t free = 0;   ///< at home
  std::int64_t march = 0;  ///< away
  double power = 0;
  double wood = 0;
  double stone = 0;
  double iron = 0;
  double food = 0;
  std::int64_t fineIron = 0;  ///< in hundredths of an item
  double time = 0;            ///< seconds of training

  std::int64_t total() const { return free + march; }

  /// Whatever else the game tells of it: number("attack").
  double number(std::string_view name) const { return record.getProperty(name).number(); }

  Value record;
};

/// Nothing for an id that the game does not know.
std::optional<Army> findArmy(const std::string& id);
/// Without the traps, in the order of their ids.
std::vector<Army> armies();
std::vector<Army> traps();

/// What the server says of those at home, or what the client counts until it does. False for an unknown id.
bool setFree(const std::string& armyId, std::int64_t count);

void lowerArmyPower(std::int64_t by);

}  // namespace kingdom
