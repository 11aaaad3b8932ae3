#pragma once

#include "engine/Control.h"
#include "game/LiBao/Pack.h"
#include "game/utility/TableViewCircle.h"

namespace kingdom {

/// What shows one pack at a time in a pager. Null stands for no pack at all.
class PackPage : public TableViewCell {
 public:
  virtual void refresh(const PackRef& pack) = 0;
};

/// Packs side by side, with the first behind the last. Dots tell where the player is, arrows lead on.
class PackPager : public Node {
 public:
  struct Style {
    Size page;
    std::function<Ref<PackPage>()> makePage;
    Point dots;
    std::optional<double> arrowsY = {};  ///< without it there are none
    bool hidesForOne = false;            ///< one pack alone has neither dots nor arrows
  };

  explicit PackPager(Style style);

  /// Shows the first of these.
  void show(Packs shown);
  void turn(int step);
  /// At once, to one of these.
  void turnTo(const PackRef& pack);
  /// Null for the empty page.
  PackRef getShown() const;
  /// The pack that is on its way to the front, or else the one that is there.
  PackRef getNext() const;
  const Packs& getPacks() const { return packs; }
  std::size_t getCount() const { return packs.size(); }

  /// Another pack is in front, or the first one after `show`.
  std::function<void()> moved;
  std::function<void()> tapped;
  std::function<void()> arrowPressed;

 private:
  void addArrow(int step);
  void showDots();
  double dotX(int index) const;
  void mark(int shown);

  Style style;
  Packs packs;
  int place = 0;
  int next = 0;
  bool isTurning = false;  ///< an arrow has been pressed and its page is on the way
  Ref<TableViewCircle> pages;
  Ref<Node> signs;
  Ref<Node> dots;
  Ref<Node> marker;
};

}  // namespace kingdom
