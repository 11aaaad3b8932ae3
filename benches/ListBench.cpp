#include <benchmark/benchmark.h>

#include "engine/Engine.h"
#include "engine/TableView.h"

namespace kingdom {
namespace {

/// Refreshing a list and scrolling through a thousand points of it costs the same however long it is.
void refreshAndScroll(benchmark::State& state) {
  Engine engine;
  int made = 0;
  Ref<TableView> table;
  TableView::Source source;
  source.count = [&] { return static_cast<int>(state.range(0)); };
  source.size = {600, 50};
  source.cell = [&](int) {
    auto cell = table->dequeueCell();
    if (!cell) ++made;
    return cell ? cell : make<TableViewCell>();
  };
  table = engine.scene().add(make<TableView>(Size{600, 800}, Direction::Vertical, source));
  for (auto _ : state) {
    table->reloadData();
    for (int step = 0; step < 20; ++step) table->setContentOffset(table->getContentOffset() + Point{0, 50});
  }
  state.counters["cells made"] = made;
}
BENCHMARK(refreshAndScroll)->Arg(100)->Arg(100'000);

}  // namespace
}  // namespace kingdom
