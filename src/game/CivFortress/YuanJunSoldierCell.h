#pragma once

#include "engine/Label.h"
#include "game/world/TroopGrid.h"
#include "screen/Layout.h"

namespace kingdom {

/// A dragon, a hero or soldiers in a fortress. Soldiers are called and look after their owner's civilization.
class YuanJunSoldierCell : public Node {
 public:
  YuanJunSoldierCell(const TroopUnit& unit, std::int64_t raceType);

 private:
  void showDragon(const Value& dragon);
  void showHero(const Value& hero);
  void showSoldiers(const Value& soldiers, std::int64_t raceType);

  struct Ui : Layout {
    Ui() : Layout("YuanJunSoldierCell_lua.ccbi", {.groups = {204}}) {}
    OUTLET(Node, m_icon);
    OUTLET(Label, m_nameTxt);
    OUTLET(Label, m_numTxt);
    OUTLET(Label, m_levelTxt);
  } ui;
};

}  // namespace kingdom
