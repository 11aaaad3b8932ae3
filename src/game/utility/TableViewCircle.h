#pragma once

#include <functional>

#include "game/utility/TableViewExt.h"

namespace kingdom {

/// A carousel: one item at a time, with the first after the last. It follows the finger and settles on a whole item.
///
/// The list below it holds a copy of the last item before the first and one of the first after the last, so that the
/// turn is only a jump between two places that look alike.
class TableViewCircle : public TableViewExt {
 public:
  struct Events {
    std::function<void(const Ref<TableViewCell>& cell, int item)> cellMoveEvent;  ///< shown now; the cell may be null
    std::function<void(const Ref<TableViewCell>& cell, int item)> cellTouchedEvent;
  };

  /// `size` and `cellSize` are the same; the functions speak of items.
  TableViewCircle(Params params, Events events);
  std::string_view kind() const override { return "TableViewCircle"; }

  /// Shows an item; -1 and the count go around the end. At once, or in a quarter of a second.
  void moveNextCell(int item, bool immediate = false);
  /// To the next item, or with -1 to the one before.
  void turn(int step) { moveNextCell(getShownItem() + step); }
  int getShownItem() const;
  /// Whether swipes and taps are taken; `moveNextCell` works all the same.
  void setTableTouchEnabled(bool enabled) { Node::setTouchEnabled(enabled); }
  void reloadData() override;
  void resetListByNumChange(int num) override;

  bool followsLists() const override { return true; }
  bool onTouchBegan(Point point) override;
  void onTouchMoved(Point point) override;
  void onTouchEnded(Point point) override;

 protected:
  /// Whether the cards follow the finger that touches them.
  bool isFollowing() const { return touch == Touch::Following; }

 private:
  enum class Touch { Idle, Following, Settling };
  struct Items;

  TableViewCircle(const Params& params, Events events, const std::shared_ptr<Items>& items);
  bool isHorizontal() const { return params.direction == Direction::Horizontal; }
  Point offsetOf(int position) const;
  void settle(int position, Point offset, double seconds);
  void stopSettling();
  void tableCellShow(int position);
  void initialise();
  void drag(Point point, bool isEnd);

  std::shared_ptr<Items> items;
  Events events;
  Touch touch = Touch::Idle;
  Ref<Action> settling;
  int shown = 0;
  Point touchStart;
  Point offsetStart;
  bool moved = false;
};

}  // namespace kingdom
