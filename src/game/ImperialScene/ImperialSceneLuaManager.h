#pragma once

#include <cstdint>

#include "CommonLib/Singleton.h"
#include "value/Value.h"

namespace kingdom {

/// Knows which areas of the home city are open beside the one that the player starts with: first the hero hall, then
/// the branch city, each from a level of the main building. Without the switch "hero_building" there is no hero hall.
class ImperialSceneLuaManager : public Singleton<ImperialSceneLuaManager> {
 public:
  void initData(const Value& login);
  /// Takes over what the log-in data said is open, once the city is there to show it.
  void setBranchOpenType();

  bool isLeftSceneOpened() const;
  bool reachesBranchCity() const;
  bool reachesHeroHall() const;
  /// Whether the next area is being built for all to see.
  bool isNextAreaInWork() const;

  /// Asks the server to open what the main building has reached, unless the player is busy.
  void checkAndOpenLeftScene();
  /// The server has opened an area.
  void handleOpenLeftScene(const Value& state);

 private:
  void announceBranchCity();

  std::int64_t opened = 0;  ///< the last area, in the server's numbers
  std::int64_t branchCityLevel = 100;
  std::int64_t heroHallLevel = 100;
  Value received;  ///< at log-in, until the city is there
};

}  // namespace kingdom
