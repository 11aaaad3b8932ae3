/*
 * Keeps one factory for each module path, from which tables get their cells; registering a path
 * again replaces its factory.
 */
#include "screen/Cell.h"

namespace kingdom {

namespace {
std::map<std::string, CellFactory, std::less<>>& factories() {
  // Made at first use, so static RegisterCell objects can register whatever the order in which
  // files are initialised.
  static std::map<std::string, CellFactory, std::less<>> all;
  return all;
}
}  // namespace

void registerCell(std::string path, CellFactory factory) {
  // Has to come before the path is moved from.
  markModule(path);
  factories()[std::move(path)] = std::move(factory);
}

Ref<Cell> createCell(std::string_view path, int idx) {
  const auto found = factories().find(path);
  return found == factories().end() ? nullptr : found->second(idx);
}

}  // namespace kingdom
