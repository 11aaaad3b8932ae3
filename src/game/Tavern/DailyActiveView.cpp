/*
 * Shows the day's items in a grid of three columns under a bar of chests, with a countdown to the
 * next reset. Data come from the game's controller: the view asks for them on entering or at the
 * day's end, covers the list while it waits, and rebuilds in show() when dayNews arrives. Drawing
 * the cells also collects the places of newly completed items. After a second, sparks fly from
 * those places to the bar, and when the last has landed settle() puts the items in their new
 * order.
 */
#include "CommonLib/externPlus.h"
#include "engine/Engine.h"
#include "engine/Sprite.h"
#include "game/Tavern/ActivityBar.h"
#include "game/Tavern/DailyActiveCell.h"
#include "game/animation/sparkFlight.h"
#include "game/controller/GlobleDataControoller.h"
#include "game/utility/TableViewMultiCol.h"
#include "game/utility/guide.h"
#include "game/utility/nodeDecoration.h"
#include "game/utility/utilityFunc.h"
#include "screen/OpenEvent.h"
#include "screen/PeriodEnd.h"
#include "screen/Ticker.h"
#include "screen/WaitGuard.h"
#include "screen/game.h"
#include "screen/loadPack.h"
#include "screen/placing.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

HostObject& game() { return host("DailyActiveController"); }

/// What brings points today, and the chests that they open.
class DailyActiveView : public PopupView {
 public:
  void build() override {
    loadPack("goods");
    load(ui);
    beginPanel(getLang("133104"));
    // Comes before makeGrid(), which takes the size of the grid from this node.
    growDown(*ui.m_listNode);
    addBlackGround(*this, getExtendHeight());
    showTitles();
    makeGrid();
    bar = add(make<ActivityBar>(ui));
    add(make<Ticker>(1, [this] { showTimeLeft(); }));
    add(make<PeriodEnd>([] { return game().call("getTomorrowTime").integer(); }, [this] { beginDay(); }));
    refreshOn({DailyActive::dayNews}, [this] { show(); });
    startGuide();
    addGuideTaps();
  }

  // Besides returning the node, this notes which step the guide is at. The taps set up in
  // addGuideTaps() compare against that key, and any other key leaves it untouched.
  Ref<Node> getGuideNode(const std::string& key) override {
    if (key != DailyActive::chestStep && key != DailyActive::itemStep) return nullptr;
    DailyActive::Guide::getInstance().key = key;
    return key == DailyActive::chestStep ? ui.m_guide1Node : ui.m_listNode;
  }

 protected:
  void onEnter() override {
    if (isKnown()) return;
    // The wait is ended by show(), once the controller says that it has its data.
    wait.begin(*ui.m_listNode);
    game().call("getDataFormServer");
  }

 private:
  static constexpr int columns = 3;

  static bool isKnown() { return game().call("getHasInit").flag(); }

  void showTitles() {
    ui.m_titleTTF1->setString(getLang("133103"));
    ui.m_numTTF0->setString(getLang("133105"));
    ui.m_numTTF1->setString(game().call("getActivePoints").text());
    if (!isMirrored()) putBehind(*ui.m_numTTF1, *ui.m_numTTF0, 10);
  }

  // The number of rows is rounded up: 7 items make (7 + 2) / 3 = 3 rows. The last row then asks
  // for indexes 7 and 8 as well, which cellFor() answers with null.
  void makeGrid() {
    grid = ui.m_listNode->add(make<TableViewMultiCol>(ui.m_listNode->getContentSize()));
    grid->setDelegate(
        {.gridSizeForTable = [](int) { return DailyActiveCell::size(); },
         .numberOfGridsInCell = [] { return columns; },
         .numberOfCellsInTableView = [this] { return (static_cast<int>(ids.size()) + columns - 1) / columns; },
         .gridAtIndex = [this](TableViewMultiCol&, int index) { return cellFor(index); }});
  }

  Ref<TableViewCell> cellFor(int index) {
    if (index >= std::ssize(ids)) return nullptr;
    auto cell = std::dynamic_pointer_cast<DailyActiveCell>(grid->dequeueGrid());
    if (!cell) cell = make<DailyActiveCell>();
    const auto item = DailyActive::readItem(ids[static_cast<std::size_t>(index)]);
    cell->refresh(item);
    // The cell has already been refreshed from the copy, so it still shows the item as new.
    // Clearing the flag on the game's record keeps the next reload from collecting the same place
    // again.
    if (item.isNew) {
      completed.push_back(index);
      item.record.setProperty("isNew", false);
    }
    return cell;
  }

  void showTimeLeft() {
    const auto left = static_cast<double>(GlobalDataCtr::getNextReset() - getTimeStamp());
    ui.m_titleTTF0->setString(getLang("133106", CC_SECTOA(left)));
  }

  void beginDay() {
    // The old items stay in the grid under the wait until dayNews brings the new day to show().
    wait.begin(*ui.m_listNode);
    game().call("resetAllData");
  }

  void show() {
    if (!isKnown()) return;
    wait.end();
    bar->rebuild();
    // Has to be empty before showItems(), whose reload fills it by way of cellFor().
    completed.clear();
    showItems();
    if (completed.empty()) return bar->grow();
    constexpr double stamping = 1;
    // The places are moved into the callback, so a later show() that clears the member does not
    // take them away from sparks still to come.
    after(stamping, [this, places = std::exchange(completed, {})] { cellCallBack(places); });
  }

  /// Where the player has scrolled it to.
  void showItems() {
    // Read before the reload, so that the player's place in the list can be put back afterwards.
    const double offset = grid->getContentOffset().y;
    const bool isFirst = ids.empty();
    ids = DailyActive::itemIds();
    grid->reloadData();
    const double top = grid->minContainerOffset().y;
    // The minimum offset can lie on either side of zero, so the bounds are sorted for std::clamp:
    // -300 allows -300 to 0, and 50 allows 0 to 50. On the first filling the grid keeps the offset
    // that the reload gave it.
    if (!isFirst) grid->setContentOffset({0, std::clamp(offset, std::min(top, 0.0), std::max(top, 0.0))});
  }

  /// Sparks fly from what has been completed to the bar, which then grows.
  void cellCallBack(const std::vector<int>& places) {
    // Under another popup no sparks are sent and settle() is not reached from here; only the bar
    // grows.
    const bool isCovered = host("PopupViewController").call("getCurrentPopupView").object().get() != this;
    if (!isCovered) {
      const Point target = ui.m_particleNode->convertToNodeSpace(bar->headPlace());
      for (const int place : places) {
        // Place 4 is column 1 of row 1, which gives x = 208 - 238 = -30 and y = -70 - 309 = -379.
        // The row relies on integer division.
        const Point from{208.0 * (place % columns) - 238, -70 - 309.0 * (place / columns)};
        const bool isLast = place == places.back();
        flySparks(*ui.m_particleNode,
                  {.from = ui.m_particleNode->convertToNodeSpace(ui.m_subNode->convertToWorldSpace(from)),
                   .to = target,
                   .seconds = 2.5,
                   .rest = 0.5,
                   .fading = 0.2},
                  [this, isLast] {
                    // Only the last flight settles the list, so it is reordered once and not under
                    // sparks that are still to be sent.
                    if (isLast) settle();
                  });
      }
    }
    bar->grow();
  }

  /// All that was new has been seen, and the items take their new order.
  void settle() {
    // Covers items outside the visible rows too, which cellFor() may not have drawn. With the
    // flags cleared first, the reload in showItems() collects nothing new.
    for (const auto& id : ids) {
      if (const Value record = DailyActive::itemRecord(id)) record.setProperty("isNew", false);
    }
    showItems();
  }

  // The guide

  static void startGuide() {
    constexpr int lesson = 3190100;
    const bool isOn = isTestPlatformAndServer("Guide_DailyActive");
    // The lesson starts only while no chest has been taken, and only where its test switch is on.
    if (isOn && game().call("getHaveGetBoxNum").integer() == 0) startLesson(lesson);
  }

  void addGuideTaps() {
    constexpr double anywhere = std::numeric_limits<double>::infinity();
    const auto taps = add(make<TapTracker>(TapLimit{.distance = anywhere, .inside = true}));
    const auto addStep = [&](const char* step, const Ref<Node>& area) {
      taps->addArea(area, [step] {
        if (!DailyActive::isGuided(step)) return;
        // Cleared before the step is finished: a second tap then no longer counts, and a key that
        // getGuideNode() notes for a following step is not wiped out.
        DailyActive::Guide::getInstance().key.clear();
        finishGuideStep(step);
      });
    };
    addStep(DailyActive::itemStep, ui.m_listNode);
    addStep(DailyActive::chestStep, ui.m_guide1Node);
  }

  DailyActiveLayout ui;
  Ref<TableViewMultiCol> grid;
  Ref<ActivityBar> bar;
  WaitGuard wait;
  std::vector<std::string> ids;
  std::vector<int> completed;  ///< places of items that the player sees complete for the first time
};

const RegisterScreen<DailyActiveView> screen{"game.Tavern.DailyActiveView"};
const OpenEvent opener{"open_DailyActiveView", screen.path, OpenEvent::Panel};

}  // namespace

}  // namespace kingdom
