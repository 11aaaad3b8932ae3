#pragma once

#include <cstdint>
#include <optional>
#include <string>

#include "game/Mail/Report.h"

/// Lines of a report about troops, dragons and heroes.
namespace kingdom {

struct TroopRow {
  std::string id;    ///< ends in two digits that count its levels from 0
  double count = 0;  ///< below 0 for no count
  double stars = 0;
  bool isRough = false;
  std::optional<std::int64_t> race = {};  ///< whose pictures and names it has; nothing for the usual ones

  /// Nothing for an id that does not tell.
  std::optional<int> level() const;
  Ref<Node> operator()() const;
};

struct DragonRow {
  std::string id;
  double intimacy = 0;

  Ref<Node> operator()() const;
};

struct HeroRow {
  std::string id;
  std::string level;

  Ref<Node> operator()() const;
};

/// What was lost or stands there of a kind of troops or fortifications, in a low line.
struct LossRow {
  std::string id;
  double count = 0;

  Ref<Node> operator()() const;
};

/// As reports list them: {"dragonId", "friendly"} and {"generalId", "level"}.
DragonRow readDragonRow(const Value& entry);
HeroRow readHeroRow(const Value& entry);

}  // namespace kingdom
