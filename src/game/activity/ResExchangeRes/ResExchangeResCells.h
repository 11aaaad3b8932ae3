#pragma once

#include <functional>

#include "engine/Label.h"
#include "engine/TableView.h"
#include "game/activity/ResExchangeRes/barter.h"
#include "game/activity/RewardRowUi.h"
#include "screen/Layout.h"

namespace kingdom {

/// A stage with what shows it.
struct BarterRow {
  BarterGoods goods;
  BarterStage stage;
  std::vector<Reward> rewards;
  bool canClaim = false;
  std::function<void()> claim;
  WeakRef<Node> list;  ///< where a finger on a reward counts
  std::size_t index = 0;
};

/// A stage with its rewards, five in a line.
class ResExchangeResCell : public TableViewCell {
 public:
  static Size sizeOf(const BarterRow& row);
  void build();
  void refresh(const BarterRow& row);

 private:
  RewardRowUi ui{"ResExchangeResCell.ccbi"};
  std::function<void()> claim;
};

/// A stage as a box on the way, which opens when its rewards have been taken.
class ResExchangeResBoxCell : public TableViewCell {
 public:
  static constexpr Size size{100, 100};
  void build();
  void refresh(const BarterRow& row);

 private:
  struct Ui : Layout {
    Ui() : Layout("ResExchangeResBoxCell.ccbi", {.groups = {101, 502}}) {}
    OUTLET(Label, m_numLabel);
    OUTLET(Node, m_progress);
    OUTLET(Node, m_particleNode);
    OUTLET(Node, m_closeBox);
    OUTLET(Node, m_openBox);
  } ui;
};

}  // namespace kingdom
