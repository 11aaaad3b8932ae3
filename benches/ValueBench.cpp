/*
 * Measures what values, JSON parsing, events and screens cost, partly in pairs that set the
 * layer's way beside a barer one. reply makes the input as JSON text and soldiersFrom turns the
 * parsed value into structs; each benchmark prepares outside its timed loop what it does not mean
 * to measure. The handler and the screen register themselves as static objects, before the
 * benchmarks run. The two screen benchmarks each set up a Game, and show the same rows through
 * SoldierCell or PlainCell.
 */
#include <benchmark/benchmark.h>
#include <rapidjson/document.h>

#include "CommonLib/FeatureLayer.h"
#include "CommonLib/hostEvents.h"
#include "CommonLib/print.h"
#include "Editor/CustomUtility.h"
#include "host/ReferenceHost.h"
#include "screen/ListView.h"
#include "screen/screens.h"
#include "value/Json.h"

namespace kingdom {
namespace {

/// What a server sends: so many soldiers with an id, a count and a level.
std::string reply(int soldiers) {
  Value rows;
  // Row 31, for example, has the id "107031", the count 31 and the level 1, as levels start again
  // at 0 after 29.
  for (int i = 0; i < soldiers; ++i) rows.add({{"id", std::to_string(107000 + i)}, {"count", i}, {"level", i % 30}});
  return toJson({{"soldiers", rows}});
}

void readField(benchmark::State& state) {
  // Parsed once, so that the loop times only the look-up by name and the conversion. DoNotOptimize
  // keeps the compiler from dropping a result that nobody uses.
  const Value soldier = parseJson(reply(1))["soldiers"][0];
  for (auto _ : state) benchmark::DoNotOptimize(soldier["level"].integer());
}
BENCHMARK(readField);

/// A reply of 10,000 records, beside the document that the parser makes for itself with the same checks.
void parseReply(benchmark::State& state) {
  const std::string text = reply(10'000);
  for (auto _ : state) benchmark::DoNotOptimize(parseJson(text));
}
BENCHMARK(parseReply);

void parseReplyIntoParserDocument(benchmark::State& state) {
  const std::string text = reply(10'000);
  for (auto _ : state) {
    // A new document each round, so making and releasing its memory is timed along with the
    // parsing.
    rapidjson::Document document;
    document.Parse<rapidjson::kParseValidateEncodingFlag | rapidjson::kParseFullPrecisionFlag>(text.data(),
                                                                                               text.size());
    benchmark::DoNotOptimize(document);
  }
}
BENCHMARK(parseReplyIntoParserDocument);

struct Soldier {
  std::string id;
  std::int64_t count;
  std::int64_t level;
};

std::vector<Soldier> soldiersFrom(const Value& parsed) {
  std::vector<Soldier> soldiers;
  for (const auto& row : parsed["soldiers"].items()) {
    soldiers.push_back({row["id"].text(), row["count"].integer(), row["level"].integer()});
  }
  return soldiers;
}

void readReplyIntoStructs(benchmark::State& state) {
  // The parsing stays outside the loop; what is timed is three look-ups for each of 10,000 rows
  // and the filling of the vector.
  const Value parsed = parseJson(reply(10'000));
  for (auto _ : state) benchmark::DoNotOptimize(soldiersFrom(parsed));
}
BENCHMARK(readReplyIntoStructs);

const HostEvent answered{"bench_isSoldierReady", [](Value& data, const std::string&) {
                           // && stops at the first condition that fails, so all three fields are
                           // read only if count and level are above 0. The event in answerEvent,
                           // with 5, 7 and true, goes the whole way and gets true as its result.
                           const bool isReady = data["count"].integer() > 0 && data["level"].integer() > 0;
                           data.set("result", isReady && data["open"].flag());
                         }};

/// An event of the game: three fields read, one written.
void answerEvent(benchmark::State& state) {
  const Value event{{"count", 5}, {"level", 7}, {"open", true}};
  for (auto _ : state) onFireEvent("bench_isSoldierReady", event);
}
BENCHMARK(answerEvent);

class SoldierCell : public TableViewCell {
 public:
  // Loaded in the constructor because refresh writes to the labels without checking that they are
  // there.
  SoldierCell() { CustomUtility::LoadUi(ui, *this); }
  void refresh(const Soldier& soldier) {
    ui.m_idLabel->setString(soldier.id);
    ui.m_countLabel->setString(std::to_string(soldier.count));
    ui.m_levelLabel->setString(std::to_string(soldier.level));
  }

 private:
  struct Ui : Layout {
    Ui() : Layout("BenchSoldierCell.ccbi") {}
    OUTLET(Label, m_idLabel);
    OUTLET(Label, m_countLabel);
    OUTLET(Label, m_levelLabel);
  } ui;
};

using SoldierList = ListView<SoldierCell, Soldier>;
// At 80 points a row, 800 points have room for ten rows at a time, far fewer than the 100 that the
// screen benchmarks hand over.
constexpr Size listSize{600, 800};
constexpr Size cellSize{600, 80};

class SoldierView : public PopupView {
 public:
  // The rows become structs here, so this conversion is part of what openScreenOf100Rows times.
  explicit SoldierView(const Value& arguments) : soldiers(soldiersFrom(arguments)) {}
  void build() override {
    load(ui);
    // The rows are given away here, so soldiers must not be counted on after build.
    ui.m_listNode->add(make<SoldierList>(listSize, cellSize))->show(std::move(soldiers));
  }

 private:
  struct Ui : Layout {
    Ui() : Layout("BenchSoldierView.ccbi") {}
    OUTLET(Node, m_listNode);
  } ui;
  std::vector<Soldier> soldiers;
};
const RegisterScreen<SoldierView> screen{"bench.SoldierView"};

// The order of the members matters. silence comes first, so printing is off before the engine and
// the layer start and comes back only after they have ended. layer comes last because it needs the
// engine and the host when it starts and must end before them.
struct Game {
  struct Silence {
    Silence() {
      printSink = [](const std::string&) {};
    }
    ~Silence() { printSink = nullptr; }
  } silence;
  Engine engine;
  ReferenceHost host;
  FeatureLayer layer{host};
};

/// The same row without what the layer does for it: only the nodes of its layout.
class PlainCell : public TableViewCell {
 public:
  PlainCell() {
    const auto label = [] { return make<Label>(); };
    // Static, so the request is built once and shared by all cells instead of adding to the cost
    // of each.
    static const LayoutRequest request{
        "BenchSoldierCell.ccbi", "", {{"m_idLabel", label}, {"m_countLabel", label}, {"m_levelLabel", label}}};
    const auto layout = engine().layouts->load(request);
    addChild(layout.root);
    // refresh finds the labels by position, so this relies on the outlets coming in the order of
    // the request: id, count, level.
    for (const auto& outlet : layout.outlets) labels.push_back(std::static_pointer_cast<Label>(outlet.node));
  }
  void refresh(const Soldier& soldier) {
    labels[0]->setString(soldier.id);
    labels[1]->setString(std::to_string(soldier.count));
    labels[2]->setString(std::to_string(soldier.level));
  }

 private:
  std::vector<Ref<Label>> labels;
};

/// A screen whose list has 100 rows, opened with what the server sent and closed again, beside its nodes alone.
void openScreenOf100Rows(benchmark::State& state) {
  Game game;
  const Value arguments = parseJson(reply(100));
  for (auto _ : state) {
    openWindow("bench.SoldierView", arguments)->closeSelf();
    // Emptied each round, so that the list of calls does not grow with the number of rounds.
    game.host.calls.clear();
  }
}
BENCHMARK(openScreenOf100Rows);

void showNodesOf100Rows(benchmark::State& state) {
  Game game;
  // Unlike in openScreenOf100Rows, the structs are made before the loop. They are needed again
  // each round, so show gets them without a move.
  const auto soldiers = soldiersFrom(parseJson(reply(100)));
  for (auto _ : state) {
    const auto root = game.engine.scene().add(make<Node>());
    root->add(make<Node>())->add(make<ListView<PlainCell, Soldier>>(listSize, cellSize))->show(soldiers);
    // Taken out again, or the scene would hold one more list after each round.
    root->removeFromParent();
  }
}
BENCHMARK(showNodesOf100Rows);

}  // namespace
}  // namespace kingdom
