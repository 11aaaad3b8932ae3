#pragma once

#include <concepts>
#include <functional>
#include <string>
#include <string_view>

#include "CommonLib/modules.h"
#include "engine/Node.h"

namespace kingdom {

/// What a table shows for one entry of its list. The same cell is filled again for other entries.
class Cell : public Node {
 public:
  /// Makes the nodes, once for each cell.
  virtual void build() {}
  /// Shows an entry. Everything that the former one left must be set anew.
  virtual void refreshCell(const Value& info, int idx) = 0;
};

using CellFactory = std::function<Ref<Cell>(int idx)>;
void registerCell(std::string path, CellFactory factory);
/// A new cell, with the index of the first entry that it will show; null when no module has that path.
Ref<Cell> createCell(std::string_view path, int idx);

/// Lets tables make cells by module path: static const RegisterCell<BankCell> cell{"game.bank.BankCell"};
template <std::derived_from<Cell> T>
struct RegisterCell {
  explicit RegisterCell(std::string path) {
    registerCell(std::move(path), [](int idx) -> Ref<Cell> {
      Ref<T> cell;
      if constexpr (std::constructible_from<T, int>) {
        cell = make<T>(idx);
      } else {
        cell = make<T>();
      }
      static_cast<Cell&>(*cell).build();
      return cell;
    });
  }
};

}  // namespace kingdom
