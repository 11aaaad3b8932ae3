#pragma once

#include <vector>

#include "engine/TableView.h"

namespace kingdom {

/// What every list of rows does, whatever the rows are.
class RowTable : public TableView {
 protected:
  RowTable(Size viewSize, Size cellSize, Direction direction, bool sizesDiffer);
  ~RowTable() override;

  virtual std::size_t rowCount() const = 0;
  virtual Size rowSize(std::size_t row) const = 0;
  virtual Ref<TableViewCell> makeCell() const = 0;
  virtual void fill(TableViewCell& cell, std::size_t row) const = 0;
  virtual void touch(std::size_t row) const = 0;
};

/// Rows over a vector. `CellT` is a TableViewCell with `refresh(const Row&)`; it must set everything that it shows. One
/// with a layout loads it in its constructor, or in `build()`, which follows at once. Rows of different sizes have
/// theirs from `static Size CellT::sizeOf(const Row&)`.
template <class CellT, class Row>
class ListView : public RowTable {
 public:
  explicit ListView(Size viewSize, Size cellSize = {}, Direction direction = Direction::Vertical)
      : RowTable(
            viewSize, cellSize, direction, requires(const Row& row) { CellT::sizeOf(row); }) {}

  void show(std::vector<Row> values, Offset offset = Offset::Start) {
    rows = std::move(values);
    reloadData(offset);
  }
  const std::vector<Row>& getRows() const { return rows; }

  /// The player has touched a row. It is passed by value, since the list may change meanwhile.
  std::function<void(Row row)> touched;

 private:
  std::size_t rowCount() const override { return rows.size(); }
  Size rowSize(std::size_t row) const override {
    if constexpr (requires { CellT::sizeOf(rows[row]); }) {
      return CellT::sizeOf(rows[row]);
    } else {
      return {};
    }
  }
  Ref<TableViewCell> makeCell() const override {
    auto cell = make<CellT>();
    if constexpr (requires { cell->build(); }) cell->build();
    return cell;
  }
  void fill(TableViewCell& cell, std::size_t row) const override { static_cast<CellT&>(cell).refresh(rows[row]); }
  void touch(std::size_t row) const override {
    const auto answer = touched;
    if (answer) answer(rows[row]);
  }

  std::vector<Row> rows;
};

}  // namespace kingdom
