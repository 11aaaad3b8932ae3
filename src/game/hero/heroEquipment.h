#pragma once

#include <cstdint>
#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "engine/Node.h"

/// The equipment that the player has, and who wears it.
namespace kingdom {

/// Where equipment is worn. The game counts the places of a hero from 0; only the lord has one for dragon jade.
namespace EquipPlace {
inline constexpr int OfHero = 6;
inline constexpr int DragonJade = 6;
std::string nameOf(int place);
}  // namespace EquipPlace

struct EquipAttribute {
  std::string name;
  std::string value;
};

struct Equipment {
  std::string uuid;
  std::string id;  ///< of its row
  std::string name;
  std::int64_t color = 0;
  std::int64_t level = 0;  ///< that its wearer needs
  std::int64_t place = 0;  ///< where it is worn, one of EquipPlace
  bool isSuit = false;
  bool isForHero = false;    ///< and not for the lord
  bool isUniversal = false;  ///< worn by all heroes at once
  bool isSpecial = false;    ///< of a kind that is shown among the first
  bool isWorn = false;
  std::string heroId;  ///< who wears it; "" for the lord
  std::vector<EquipAttribute> attributes;
};
/// Nothing when the player doesn't have it, or no longer.
std::optional<Equipment> getEquipment(const std::string& uuid);
/// All that can go to a place, whoever wears it.
std::vector<Equipment> equipmentFor(int place);
/// The uuids of those that only one can wear at a time.
std::vector<std::string> personalEquipmentFor(int place);
/// What a hero wears there; nothing for a free place.
std::optional<Equipment> wornEquipment(const std::string& heroId, int place);

/// The lord or a hero has put a piece on, or taken it off.
inline constexpr const char* MSG_EQUIP_PUT_ON = "equip.puton.msg";
inline constexpr const char* MSG_EQUIP_TAKE_OFF = "equip.takeoff.msg";

/// The server is asked, and these two tell when it is done.
void putOnEquipment(const std::string& heroId, int place, const std::string& uuid);
void takeOffEquipment(const std::string& heroId, int place);

/// The server has put a piece on, for a hero or, with "", for the lord; or it has taken it off.
void notePutOn(const std::string& uuid, const std::string& heroId);
void noteTakenOff(const std::string& uuid);

/// Its picture on that of its quality, in the stead of what the place showed.
void showEquipmentIcon(Node& place, const Equipment& piece, double side, bool grows = true);

/// Writes attributes above each other into a place, the first at the bottom, and tells how high they stand.
struct AttributeColumns {
  double names = 0;  ///< where they begin
  double values = 0;
  Color nameColor{202, 150, 93};
  Color valueColor{202, 150, 93};
};
double writeAttributes(Node& place, const std::vector<EquipAttribute>& attributes, const AttributeColumns& columns);

}  // namespace kingdom
