#pragma once

#include "engine/TableView.h"
#include "screen/rankRow.h"

namespace kingdom {

/// Somebody in the ranking of the neutral land's event.
struct RankedScore {
  std::int64_t place = 0;
  std::string name;
  std::string score;
};

class WorldMineScoreCell : public TableViewCell {
 public:
  void build();
  void refresh(const RankedScore& row);

 private:
  struct Ui : Layout {
    Ui() : Layout("WorldMineScoreCell_Lua.ccbi") {}
    RankMarks marks{*this};
    OUTLET(Label, m_text1);
    OUTLET(Label, m_text3);
  } ui;
};

}  // namespace kingdom
