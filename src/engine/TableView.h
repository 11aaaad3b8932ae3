#pragma once

#include <deque>
#include <functional>
#include <map>
#include <vector>

#include "engine/ScrollView.h"

namespace kingdom {

/// What a table shows at one index. The table moves it to other indexes as the player scrolls.
class TableViewCell : public Node {
 public:
  static constexpr int noIndex = -1;

  TableViewCell();
  ~TableViewCell() override;
  std::string_view kind() const override { return "Cell"; }
  int getIdx() const { return index; }
  void setIdx(int value) { index = value; }

 private:
  int index = noIndex;
};

enum class FillOrder { TopDown, BottomUp };

/// A list that makes only the cells in view and uses them again.
class TableView : public ScrollView {
 public:
  /// What the owner answers. Only `count` and `cell` must be there, and one of the two sizes.
  struct Source {
    std::function<int()> count;
    /// Makes a cell, or fills one that `dequeueCell` gave back.
    std::function<Ref<TableViewCell>(int index)> cell;
    /// One size for all cells: the table then never looks at the whole list.
    Size size;
    std::function<Size(int index)> sizeAt;
    std::function<void(TableViewCell& cell)> touched;
    std::function<void(TableViewCell& cell)> recycled;
  };

  TableView(Size viewSize, Direction direction, Source source = {});
  ~TableView() override;
  std::string_view kind() const override { return "TableView"; }

  void setSource(Source value) { source = std::move(value); }
  void setDirection(Direction value) override;
  void setViewSize(Size size) override;
  void setVerticalFillOrder(FillOrder value);
  FillOrder getVerticalFillOrder() const { return fillOrder; }

  enum class Offset { Start, Keep };
  /// Asks for the count and sizes again and fills the cells in view anew, each in its former place where it can.
  void reloadData(Offset offset = Offset::Start);
  /// The cell shown at an index, or null when that index is out of view.
  Ref<TableViewCell> cellAtIndex(int index) const;
  /// A cell that is free to be filled again, or null.
  Ref<TableViewCell> dequeueCell();
  int getCellCount() const { return count; }
  const std::map<int, Ref<TableViewCell>>& getShownCells() const { return shown; }

  Point minContainerOffset() const override;
  Point maxContainerOffset() const override;

 protected:
  void didScroll() override;
  void tapped(Point point) override;

 private:
  bool isHorizontal() const { return getDirection() == Direction::Horizontal; }
  double start(int index) const;
  int indexAt(double place) const;
  void arrange();
  void showCells();
  void fillWindow();
  void recycle(int index);

  Source source;
  FillOrder fillOrder = FillOrder::TopDown;
  int count = 0;
  double length = 0;           ///< of one cell, when all are alike
  std::vector<double> starts;  ///< of each cell and of the end, when they are not
  std::map<int, Ref<TableViewCell>> shown;
  std::deque<Ref<TableViewCell>> unused;
  bool showing = false;
  bool changed = false;  ///< since the window was last filled
};

/// In which rows a node stands, and how many their lists have: another answer later means that the player sees
/// something else in that place.
std::vector<int> rowsAround(const Node& node);

}  // namespace kingdom
