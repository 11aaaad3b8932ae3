/*
 * Pairs a spending tier with the player's points and declares the two table cells that draw such a
 * pair. The chest has a fixed size, while the size of the reward block has to be asked for with
 * its row.
 */
#pragma once

#include "engine/TableView.h"
#include "game/activity/consumePoint/ConsumeActivityPointCell_ui.h"
#include "game/activity/consumePoint/spendingTiers.h"

namespace kingdom {

// The tier is a copy, so a later change to the original shows only when new rows are made.
struct SpendingRow {
  SpendingTier tier;
  std::int64_t points = 0;
};

/// A tier as a chest on the ladder.
class ConsumeActivityPointCell : public TableViewCell {
 public:
  static constexpr Size size{100, 140};

  ConsumeActivityPointCell();
  void refresh(const SpendingRow& row);

 private:
  ConsumeActivityPointCell_ui ui;
};

/// What a tier gives.
class ConsumeActivityRewardCell : public TableViewCell {
 public:
  static Size sizeOf(const SpendingRow& row);

  ConsumeActivityRewardCell();
  void refresh(const SpendingRow& row);

 private:
  struct Ui : Layout {
    Ui() : Layout("ConsumeActivityRewardCell.ccbi") {}
  } ui;
  Ref<Label> title;
  Ref<Node> lines;
};

}  // namespace kingdom
