#pragma once

#include <vector>

#include "engine/TableView.h"

namespace kingdom {

/// Rows over a vector. `CellT` is a TableViewCell with `refresh(const Row&)`; it must set everything that it shows. One
/// with a layout loads it in `build()`, which is called once. Rows of different sizes have theirs from
/// `static Size CellT::sizeOf(const Row&)`.
template <class CellT, class Row>
class ListView : public TableView {
 public:
  explicit ListView(Size viewSize, Size cellSize = {}, Direction direction = Direction::Vertical)
      : TableView(viewSize, direction) {
    Source source;
    source.count = [this] { return static_cast<int>(rows.size()); };
    source.size = cellSize;
    if constexpr (requires(const Row& row) { CellT::sizeOf(row); }) {
      source.sizeAt = [this](int index) { return CellT::sizeOf(rows[static_cast<std::size_t>(index)]); };
    }
    source.cell = [this](int index) -> Ref<TableViewCell> {
      auto cell = std::static_pointer_cast<CellT>(dequeueCell());
      if (!cell) {
        cell = make<CellT>();
        if constexpr (requires { cell->build(); }) cell->build();
      }
      cell->refresh(rows[static_cast<std::size_t>(index)]);
      return cell;
    };
    source.touched = [this](TableViewCell& cell) {
      const auto answer = touched;
      if (answer) answer(rows[static_cast<std::size_t>(cell.getIdx())]);
    };
    setSource(std::move(source));
  }

  void show(std::vector<Row> values, Offset offset = Offset::Start) {
    rows = std::move(values);
    reloadData(offset);
  }
  const std::vector<Row>& getRows() const { return rows; }

  /// The player has touched a row. It is passed by value, since the list may change meanwhile.
  std::function<void(Row row)> touched;

 private:
  std::vector<Row> rows;
};

}  // namespace kingdom
