#pragma once

#include <functional>
#include <vector>

#include "engine/TableView.h"
#include "game/CommonPopup/Knight/KnightRankUi.h"

namespace kingdom {

/// A rank with its titles, which fold out.
struct KnightRankRow {
  std::int64_t rank = 0;
  std::vector<std::int64_t> titles;
  bool isOpen = false;
  std::function<void()> toggle = {};
  /// The player wants to see a title, whose badges stand there on the screen.
  std::function<void(std::int64_t titleId, Point badges)> chosen = {};
};

class KnightBigCell : public TableViewCell {
 public:
  static Size sizeOf(const KnightRankRow& row);

  KnightBigCell();
  void refresh(const KnightRankRow& shown);

  /// The ground of the first title; null while they are folded.
  Ref<Node> getGuideNode() const { return firstTitle; }

 private:
  KnightRankUi ui;
  KnightRankRow row;
  Ref<Node> firstTitle;
};

}  // namespace kingdom
