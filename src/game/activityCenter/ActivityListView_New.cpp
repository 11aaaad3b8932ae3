/*
 * Shows events on two tabs, with a row of turning adverts for the events of the chosen tab. The
 * ids are sorted into tabs once, in build(), and choosing a tab leads to showTab(), which fills
 * the table, the points and the adverts anew. An advert that settles calls showAdvert(), which
 * makes its event the current one and moves the bright point. A ticker calls update(), which
 * refreshes the countdown and, after some calls, turns to the next advert.
 */
#include "CommonLib/externPlus.h"
#include "Editor/TableViewSmoker.h"
#include "engine/Sprite.h"
#include "game/activityCenter/ActivityCenter.h"
#include "game/activityCenter/activityAdverts.h"
#include "game/activityCenter/activityTabs.h"
#include "game/controller/ActivityController.h"
#include "game/controller/ActivityEventObj.h"
#include "screen/OpenEvent.h"
#include "screen/TabBar.h"
#include "screen/Ticker.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// Events on two tabs, what runs and what does not, each with its adverts above the list.
class ActivityListView_New : public ActivityCenter {
 public:
  void build() override {
    ActivityCenter::build();
    load(ui);
    // The tabs stay as they are sorted here. An event whose stage changes while the screen is open
    // does not move to the other tab, even when the tab is filled again.
    tabs = readTabs(ids);
    ui.m_titleTxt->setString(getLang("133000"));
    ui.m_tag1Button->setTitle(getLang("400000"));
    ui.m_tag2Button->setTitle(getLang("400001"));
    ui.m_leftButton.on([this] { turnAdvert(-1); });
    ui.m_rightButton.on([this] { turnAdvert(1); });
    ui.m_closeBtn.on([this] { closeSelf(); });
    bar.add(ui.m_tag1Button);
    bar.add(ui.m_tag2Button);
    // Set before the first choice below, because that choice is what fills the first tab.
    bar.changed = [this](int) { showTab(); };
    bar.choose(0);
    updatesLeft = updatesPerAdvert;  // the first advert counts from when the player sees it
    observe("activity_cell_refresh", [this](const Value&) { showRunning(); });

    const auto taps = add(make<TapTracker>());
    taps->addArea(ui.m_adLayer, [] {});
    // A finger on the adverts holds up the whole update, so neither the countdown nor the wait for
    // the next advert goes on.
    taps->held = [this](bool isDown) { isPaused = isDown; };
    add(make<Ticker>(1, [this] {
      if (!isPaused) update();
    }));
    setMainBar(MainBar::Plain);
  }

 private:
  // The tag of the bright point. The others are tagged with their places from 0 up, so a tab must
  // have fewer than 1000 events for the tags to stay apart.
  static constexpr int highlight = 999;

  const std::vector<std::string>& shownIds() const { return bar.getChosen() == 0 ? tabs.running : tabs.others; }

  /// Also fills it anew when it is shown already.
  void showRunning() {
    if (bar.getChosen() == 0) return showTab();
    bar.choose(0);
  }

  void showTab() {
    Value rows = Value::list();
    for (const auto& id : shownIds()) rows.add(id);
    TableViewSmoker::refreshTableView(ui, "m_listTableView", rows);
    // The points come before the adverts, since the first advert to settle looks up its point by
    // tag.
    showMarkers();
    ui.m_picNode->removeAllChildren();
    // The pointer is cleared before the new adverts are made. Until they are assigned, a turn
    // asked for by update() finds none and does nothing, instead of reaching those just removed
    // from the screen.
    if (std::exchange(adverts, nullptr)) {  // an empty tab has no advert to name
      ui.m_desLabel->setString("");
      ui.m_timeLabel->setString("");
    }
    adverts = ui.m_picNode->add(createAdverts(shownIds(), [this](int place) { showAdvert(place); }));
  }

  /// A point for each advert, and one for that in front.
  void showMarkers() {
    ui.m_pointNode->removeAllChildren();
    const int count = static_cast<int>(shownIds().size());
    // The points are 30 apart: three of them stand at -45, -15 and 15. The bright one starts on
    // the first, at -45.
    for (int place = 0; place < count; ++place) addMarker("icon_yebiao.png", place, 30 * place - 15 * count);
    addMarker("icon_yebiao2.png", highlight, count > 0 ? -15 * count : 0);
  }
  void addMarker(const char* picture, int tag, double x) {
    const auto marker = CCLoadSprite::createSprite(picture);
    if (!marker) return;
    marker->setPositionX(x);
    ui.m_pointNode->addChild(marker, 0, tag);
  }

  void showAdvert(int place) {
    current = place < static_cast<int>(shownIds().size()) ? shownIds()[static_cast<std::size_t>(place)] : "";
    const Value activity = ActivityController::getActObj(current);
    if (!activity) return;
    ui.m_desLabel->setString(activity.getProperty("name").text());
    const auto marker = ui.m_pointNode->getChildByTag(place);
    const auto shown = ui.m_pointNode->getChildByTag(highlight);
    // Either point can be missing when its picture could not be loaded, so both are checked.
    if (marker && shown) shown->setPositionX(marker->getPositionX());
    update();
  }

  void update() {
    const Value activity = ActivityController::getActObj(current);
    if (!activity) return;
    ui.m_timeLabel->setString(ActivityEventObj::getGameTickStr(activity));
    // From 4 the count goes 3, 2, 1, 0, and the fifth call turns the advert. One of these calls
    // comes from showAdvert() as the next advert settles, so after the first advert there are four
    // ticks to a turn.
    if (--updatesLeft >= 0) return;
    // Reset before the turn, because the turn leads back here through showAdvert(). With a count
    // still below 0, that call would turn once more.
    updatesLeft = updatesPerAdvert;
    turnAdvert(1);
  }

  /// There is none while a tab is being filled, nor after one that could not be.
  void turnAdvert(int by) {
    if (adverts) adverts->turn(by);
  }

  struct Ui : Layout {
    Ui() : Layout("ActivityListView_New.ccbi", {.viewType = 1, .groups = {500}, .enlargeOnTablet = true}) {}
    void loaded() override {
      // The table is created as soon as the layout is loaded, under the name that showTab() uses
      // to refresh it.
      TableViewSmoker::createView(*this, "m_listTableView", "game.activityCenter.ActivityListCell_New",
                                  TableViewSmoker::vertical, 5, "ActivityListCell_New");
    }
    OUTLET(Label, m_titleTxt);
    OUTLET(ControlButton, m_tag1Button, "onTag1ButtonClick");
    OUTLET(ControlButton, m_tag2Button, "onTag2ButtonClick");
    OUTLET(ControlButton, m_leftButton, "onLeftButtonClick");
    OUTLET(ControlButton, m_rightButton, "onRightButtonClick");
    OUTLET(ControlButton, m_closeBtn, "onCloseClick");
    OUTLET(CellTable, m_listTableView);
    OUTLET(Node, m_picNode);
    OUTLET(Node, m_adLayer);
    OUTLET(Node, m_pointNode);
    OUTLET(Label, m_desLabel);
    OUTLET(Label, m_timeLabel);
  } ui;
  static constexpr int updatesPerAdvert = 4;

  ActivityTabs tabs;
  TabBar bar;
  Ref<TableViewCircle> adverts;
  std::string current;
  int updatesLeft = updatesPerAdvert;
  bool isPaused = false;
};
const RegisterScreen<ActivityListView_New> screen{"game.activityCenter.ActivityListView_New"};
const OpenEvent opener{"ActivityListView_New", screen.path, OpenEvent::Panel};

}  // namespace

}  // namespace kingdom
