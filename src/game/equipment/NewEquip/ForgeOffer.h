#pragma once

#include <cstdint>
#include <string>
#include <vector>

namespace kingdom {

/// Something that the player can choose for a slot of the forge.
struct ForgeCandidate {
  enum class Kind { Equipment, Material, Drawing };

  Kind kind = Kind::Material;
  std::string id;           ///< of the item; of equipment the uuid
  std::int64_t left = 0;    ///< that lie in no slot
  std::int64_t held = 0;    ///< drawings that lie in this one
  std::int64_t needed = 0;  ///< for this slot
  std::int64_t rate = 1;

  bool isShort() const { return kind != Kind::Equipment && left < needed; }
  bool isUsable() const { return kind == Kind::Drawing ? left + held >= rate : !isShort(); }
};

/// What could go into a slot of the forge.
struct ForgeOffer {
  std::string title;
  std::string nothing;  ///< said when there are no candidates
  std::vector<ForgeCandidate> candidates;
};

}  // namespace kingdom
