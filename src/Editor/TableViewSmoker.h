#pragma once

#include <string>

#include "engine/TableView.h"
#include "screen/Cell.h"
#include "screen/Layout.h"

namespace kingdom {

/// A table whose cells come from a cell module and whose entries are a plain list.
class CellTable : public TableView {
 public:
  CellTable(Size viewSize, Direction direction, std::string cellPath, Size cellSize);

  void setList(Value entries);
  const Value& getList() const { return list; }
  /// The cell that shows an entry, or null when that one is out of view.
  Ref<Cell> cellAtIndex(int idx) const;
  /// Where the table finds the owner's sizes and touches.
  void setLayout(const Layout& value);

 private:
  void connect();
  Ref<TableViewCell> fill(int idx);

  std::string cellPath;
  Size cellSize;
  std::weak_ptr<Layout> layout;
  Value list = Value::list();
};

/// Turns placeholder nodes of a layout into tables.
namespace TableViewSmoker {

enum { horizontal = 0, vertical = 1 };

/// Puts a table in the place of a node; it is empty until it gets a list. The cell layout's size is the size of its
/// cells unless the owner says otherwise.
void createView(Layout& ui, const std::string& name, const std::string& cellPath, int direction, int count,
                const std::string& cellLayout);
/// Gives the table of that name its entries and shows them from the first. Without that table it is an Error.
void refreshTableView(Layout& ui, const std::string& name, const Value& list);

}  // namespace TableViewSmoker

}  // namespace kingdom
