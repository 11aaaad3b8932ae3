/*
 * Replaces placeholder nodes of a layout with tables and fills them from plain lists. Creating a
 * table copies the placeholder's geometry and puts the table under the same name in the binding,
 * which is how a refresh finds it, so creation must come first. Setting a list connects the
 * table's source and reloads it; the source then answers with the count, the sizes and the cells,
 * and each cell is handed its entry. The binding is held weakly and checked at each use.
 */
#include "Editor/TableViewSmoker.h"

#include "CommonLib/print.h"
#include "Editor/CCBReaderLoad.h"
#include "engine/Engine.h"

namespace kingdom {

namespace {

Size rootSizeOf(const std::string& cellLayout) {
  // The cell layout is loaded just to measure its root; one that cannot be read gives a default
  // Size.
  const auto root = engine().layouts->load({storedLayoutName(cellLayout + ".ccbi"), {}, {}, {}}).root;
  return root ? root->getContentSize() : Size{};
}

}  // namespace

CellTable::CellTable(Size viewSize, Direction direction, std::string cellPath, Size cellSize)
    : TableView(viewSize, direction), cellPath(std::move(cellPath)), cellSize(cellSize) {}

void CellTable::setLayout(const Layout& value) { layout = std::static_pointer_cast<Layout>(value.whileThere().lock()); }

void CellTable::connect() {
  Source source;
  source.count = [this] { return static_cast<int>(list.items().size()); };
  source.cell = [this](int idx) { return fill(idx); };
  source.size = cellSize;
  // The size hook is taken up only if it exists at this moment, which is why each new list
  // connects again. The touch hook below is looked up at each touch instead.
  if (const auto ui = layout.lock(); ui && ui->cellSizeForTable) {
    source.sizeAt = [this](int idx) {
      const auto there = layout.lock();
      return there && there->cellSizeForTable ? there->cellSizeForTable(*this, idx) : cellSize;
    };
  }
  source.touched = [this](TableViewCell& holder) {
    const auto there = layout.lock();
    if (!there || !there->tableCellTouched || holder.getChildren().empty()) return;
    // The copies keep the hook and the cell alive even if the handler replaces the hook or reloads
    // the table.
    const auto touched = there->tableCellTouched;
    const auto cell = holder.getChildren().front();
    touched(*this, *cell);
  };
  setSource(std::move(source));
}

void CellTable::setList(Value entries) {
  list = std::move(entries);
  connect();  // the owner may have named its hooks since the last time
  reloadData();
}

Ref<TableViewCell> CellTable::fill(int idx) {
  auto holder = dequeueCell();
  if (!holder) {
    holder = make<TableViewCell>();
    const auto cell = createCell(cellPath, idx);
    if (!cell) {
      MyPrint("warning: no cell module " + cellPath);
      // This holder has no child, so a later reuse of it ends at the check for children below.
      return holder;
    }
    holder->setContentSize(cell->getContentSize());
    holder->addChild(cell);
  }
  if (holder->getChildren().empty()) return holder;
  const auto cell = std::dynamic_pointer_cast<Cell>(holder->getChildren().front());
  // Runs for new and reused cells alike, so that a reused one shows the entry at idx, counted from
  // 0, and not its former one.
  if (cell) cell->refreshCell(list[idx], idx);
  return holder;
}

Ref<Cell> CellTable::cellAtIndex(int idx) const {
  const auto holder = TableView::cellAtIndex(idx);
  if (!holder || holder->getChildren().empty()) return nullptr;
  return std::dynamic_pointer_cast<Cell>(holder->getChildren().front());
}

void TableViewSmoker::createView(Layout& ui, const std::string& name, const std::string& cellPath, int direction, int,
                                 const std::string& cellLayout) {
  const auto place = ui.need(name);
  if (!place || !place->getParent()) throw Error("the layout " + ui.getFile() + " has no place for the table " + name);
  // Every direction other than 0 gives a vertical table.
  const auto table =
      make<CellTable>(place->getContentSize(), direction == horizontal ? Direction::Horizontal : Direction::Vertical,
                      cellPath, rootSizeOf(cellLayout));
  table->setLayout(ui);
  table->setName(name);
  table->setPosition(place->getPosition());
  table->setAnchorPoint(place->getAnchorPoint());
  table->setScaleX(place->getScaleX());
  table->setScaleY(place->getScaleY());
  table->setRotation(place->getRotation());
  table->setVisible(place->isVisible());
  // Parent and order are read before the placeholder is removed, since it has no parent
  // afterwards.
  Node& parent = *place->getParent();
  const int order = place->getZOrder();
  // Walks a copy, because removing a child changes the list of children.
  for (const auto& child : std::vector(place->getChildren())) {
    child->removeFromParent(false);
    table->addChild(child, child->getZOrder());
  }
  place->removeFromParent();
  parent.addChild(table, order);
  ui.setOutlet(name, table);
}

void TableViewSmoker::refreshTableView(Layout& ui, const std::string& name, const Value& list) {
  const auto table = std::dynamic_pointer_cast<CellTable>(ui.node(name));
  if (!table) throw Error("the layout " + ui.getFile() + " has no table " + name);
  table->setList(list);
}

}  // namespace kingdom
