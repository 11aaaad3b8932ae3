#pragma once

#include <string>

#include "engine/Node.h"
#include "game/utility/gameConst.h"

/// The head of a scout report: who was scouted, or who sent the scouts. Players tap it inside the visible list only.
namespace kingdom {

struct ScoutedPlayerRow {
  std::string mailUid;
  WeakRef<Node> clip;

  Ref<Node> operator()() const;
};

struct ScoutingPlayerRow {
  std::string mailUid;
  WeakRef<Node> clip;

  Ref<Node> operator()() const;
};

/// "(ABC)Bo Lv.12", or what an alliance building that nobody defends is called.
std::string scoutedName(const Value& report, WorldCityType place);

}  // namespace kingdom
