#pragma once

#include "engine/TableView.h"
#include "game/rank/rankStore.h"
#include "screen/rankRow.h"

namespace kingdom {

struct AllianceRankRow {
  std::int64_t place = 0;
  AllianceRankInfo alliance;
  std::int64_t value = 0;  ///< what the ranking compares
  bool isOwn = false;      ///< the player's own alliance
};

/// An alliance in a ranking, with who leads it.
class AllianceRankListCell : public TableViewCell {
 public:
  AllianceRankListCell();
  void refresh(const AllianceRankRow& row);

 private:
  struct Ui : Layout {
    Ui() : Layout("AllianceRankCell_Lua.ccbi") {}
    RankMarks marks{*this};
    OUTLET(Node, m_headNode);
    OUTLET(Label, m_text1);
    OUTLET(Label, m_text2);
    OUTLET(Label, m_text3);
  } ui;
};

}  // namespace kingdom
