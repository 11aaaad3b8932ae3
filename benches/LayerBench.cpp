#include <benchmark/benchmark.h>
#include <malloc.h>

#include <unordered_set>

#include "CommonLib/FeatureLayer.h"
#include "CommonLib/hostEvents.h"
#include "CommonLib/print.h"
#include "host/ReferenceHost.h"
#include "screen/screens.h"

namespace kingdom {
namespace {

constexpr int rows = 300;

void fillTables() {
  static const bool filled = [] {
    for (int i = 0; i < rows; ++i) HostEvent("open_BenchView" + std::to_string(i), [](Value&, const std::string&) {});
    return true;
  }();
  benchmark::DoNotOptimize(filled);
}

/// What an event costs that nobody handles, beside one look-up in a hash map of the same size.
void offerUnknownEvent(benchmark::State& state) {
  fillTables();
  for (auto _ : state) onFireEvent("nobody_handles_this_event");
}
BENCHMARK(offerUnknownEvent);

void lookUpOnce(benchmark::State& state) {
  fillTables();
  const auto names = eventNames();
  const std::unordered_set<std::string> events(names.begin(), names.end());
  const std::string wanted = "nobody_handles_this_event";
  for (auto _ : state) benchmark::DoNotOptimize(events.find(wanted));
}
BENCHMARK(lookUpOnce);

/// Opening and closing a screen again and again must not take more and more memory.
void openAndClose(benchmark::State& state) {
  printSink = [](const std::string&) {};
  Engine engine;
  engine.frames.assumeAll(Size{100, 100});
  ReferenceHost game;
  FeatureLayer layer(game);
  std::size_t early = 0;
  std::size_t opened = 0;
  for (auto _ : state) {
    if (const auto view = openWindow("game.sample.SampleSubView")) view->closeSelf();
    engine.frame(0.1);
    game.calls.clear();
    if (++opened == 100) early = mallinfo2().uordblks;
  }
  state.counters["bytes grown"] = static_cast<double>(mallinfo2().uordblks) - static_cast<double>(early);
  printSink = nullptr;
}
BENCHMARK(openAndClose)->Iterations(10'000);

}  // namespace
}  // namespace kingdom
