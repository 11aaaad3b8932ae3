#include <benchmark/benchmark.h>

#include "engine/Engine.h"
#include "engine/TableView.h"
#include "value/Json.h"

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

struct Soldier {
  std::string id;
  std::int64_t count;
  std::int64_t level;
};

std::string reply() {
  Value rows;
  for (int i = 0; i < 10'000; ++i) rows.add({{"id", std::to_string(107000 + i)}, {"count", i}, {"level", i % 30}});
  return toJson({{"soldiers", rows}});
}

void parseReply(benchmark::State& state) {
  const std::string text = reply();
  for (auto _ : state) benchmark::DoNotOptimize(parseJson(text));
}
BENCHMARK(parseReply);

void readReplyIntoStructs(benchmark::State& state) {
  const Value parsed = parseJson(reply());
  for (auto _ : state) {
    std::vector<Soldier> soldiers;
    for (const auto& row : parsed["soldiers"].items()) {
      soldiers.push_back({row["id"].text(), row["count"].integer(), row["level"].integer()});
    }
    benchmark::DoNotOptimize(soldiers);
  }
}
BENCHMARK(readReplyIntoStructs);

}  // namespace
}  // namespace kingdom
