#include <benchmark/benchmark.h>

#include "CommonLib/print.h"
#include "SampleAccount.h"
#include "SampleGame.h"

namespace kingdom {
namespace {

/// The sample account in a game that keeps quiet.
struct Session {
  struct Silence {
    Silence() {
      printSink = [](const std::string&) {};
    }
    ~Silence() { printSink = nullptr; }
  } silence;
  SampleGame sample{SAMPLE_ACCOUNT, readSampleAccount(SAMPLE_ACCOUNT)};
};

/// Another player logs in, from the purge to the main screen.
void logIn(benchmark::State& state) {
  Session session;
  for (auto _ : state) {
    session.sample.layer.onFireEvent("purge_controller");
    session.sample.logIn();
    session.sample.game.calls.clear();
  }
}
BENCHMARK(logIn)->Unit(benchmark::kMicrosecond);

/// What the layer takes of a minute in which nobody touches the main screen.
void minuteOnTheMainScreen(benchmark::State& state) {
  Session session;
  session.sample.logIn();
  for (auto _ : state) {
    for (int frame = 0; frame < 3600; ++frame) session.sample.engine.frame(1 / 60.0);
    session.sample.game.calls.clear();
  }
}
BENCHMARK(minuteOnTheMainScreen)->Unit(benchmark::kMicrosecond);

}  // namespace
}  // namespace kingdom
