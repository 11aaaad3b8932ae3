/*
 * Fills a screen with tiles for the events whose ids the base class holds, and puts a strip of
 * turning adverts above them. The list is stretched to the screen first, since the background, the
 * table and the strip are all measured from it. The table asks tileAt() for its tiles, which
 * reuses old ones and hands them an event id. Each tile then looks its event up by that id, for
 * its texts, its countdown and a tap. While the screen is entered, a flag on the host's controller
 * says so.
 */
#include "CommonLib/externPlus.h"
#include "CommonLib/print.h"
#include "Editor/CustomUtility.h"
#include "game/activityCenter/ActivityCenter.h"
#include "game/activityCenter/activityAdverts.h"
#include "game/controller/ActivityController.h"
#include "game/utility/TableViewMultiCol.h"
#include "screen/OpenEvent.h"
#include "screen/Ticker.h"
#include "screen/game.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

bool isTablet() { return CCCommonUtilsForLua::isIosAndroidPad(); }
// Tiles and background share this factor: a tile 213 wide becomes about 511, which fits the
// tablet's grid of 512.
double layoutScale() { return isTablet() ? 2.4 : 1; }

// A layout that fails to load is only logged here. What follows from it is left to the caller: the
// screen gives up, while a tile goes on.
void loadOrTell(Layout& ui, Node& owner) {
  CustomUtility::LoadUi(ui, owner);
  if (!ui.isThere()) MyPrint("CCBReaderLoad error!!!" + ui.getFile());
}

/// One event: its icon, name and countdown.
class ActivityListCell : public TableViewCell {
 public:
  explicit ActivityListCell(const Ref<Node>& list) {
    loadOrTell(ui, *this);
    setContentSize(isTablet() ? Size{512, 582} : Size{213, 252});
    setScale(layoutScale());
    ui.m_nameLabel->setColor({230, 197, 144});
    const auto taps = add(make<TapTracker>(TapLimit{tapSlip()}));
    taps->addArea(
        ui.m_touchNode, [this] { ActivityController::shouActUIById(id); }, list);
    // The factor for the press is applied on top of the tablet's scale, so a held tile goes from
    // 2.4 to 2.352 and back, and not down to 0.98.
    taps->held = [this](bool isDown) { setScale(layoutScale() * (isDown ? 0.98 : 1)); };
    add(make<Ticker>(1, [this] { showTime(); }));
    add(make<Observer>("activity_cell_refresh", [this](const Value&) {
      // The message is heard by every tile, but just the one with this id reads its countdown
      // again before the next tick.
      if (id == "57000") showTime();
    }));
  }

  void setData(const std::string& activityId) {
    id = activityId;
    const Value activity = ActivityController::getActObj(id);
    ui.nodeccb->setVisible(!activity.isNothing());  // a used tile still has another one's name
    if (!activity) return;
    ui.m_nameLabel->setString(activity.getProperty("name").text());
    showEventIcon(*ui.m_aIcon, activity);
    showTime();
  }

 private:
  void showTime() {
    const Value activity = ActivityController::getActObj(id);
    // The label's present colour is passed for a stage that is not known, so in that case the
    // colour stays as it is.
    if (activity) showCountdown(*ui.m_descLabel, activity, ui.m_descLabel->getColor());
  }

  struct Ui : Layout {
    Ui() : Layout("ActivityListCell_v3", {.groups = {500, 502}}) {}
    OUTLET(Node, m_touchNode);
    OUTLET(Node, m_aIcon);
    OUTLET(Label, m_nameLabel);
    OUTLET(Label, m_descLabel);
  } ui;
  std::string id;
};

/// All events that the game holds, three to a row, below a strip of adverts.
class ActivityListView : public ActivityCenter {
 public:
  void build() override {
    ActivityCenter::build();
    loadOrTell(ui, *this);
    if (!ui.isThere()) giveUp();
    beginPanel(getLang("133000"));
    // The height that the screen has beyond the layout: 1136 on a phone gives 284. It must go into
    // the list before anything below reads the list's size.
    const double extra = engine().getScreenSize().height - (isTablet() ? 2048 : 852);
    growDown(*ui.m_infoList, extra);
    if (isTablet()) {
      coverTablet(extra);
    } else {
      coverPhone();
    }
    showList();
    placeStrip(*ui.m_adNode->add(createAdvertStrip()));
  }

 protected:
  void onEnter() override {
    // The flag is raised after the base has entered and lowered before it exits, so it is up only
    // while the base is entered too.
    ActivityCenter::onEnter();
    tellOnScreen(true);
  }
  void onExit() override {
    tellOnScreen(false);
    ActivityCenter::onExit();
  }

 private:
  static constexpr int columns = 3;
  static constexpr const char* background = "technology_09.png";

  static void tellOnScreen(bool isOnScreen) {
    host("ActivityController").call("getInstance").setProperty("isFromActivityMainView", isOnScreen);
  }

  void coverPhone() {
    // Goes down in steps of 100 from y 200. A list 600 high takes i from 0 to 8, which is nine
    // pictures, the last at y -600.
    for (int i = 0; i <= ui.m_infoList->getContentSize().height / 100 + 2; ++i) {
      const auto picture = CCLoadSprite::createSprite(background);
      if (!picture) return;
      picture->setPosition(0, 200 - 100 * i);
      picture->setScale(1.03);
      ui.m_bgNode->addChild(picture);
    }
  }

  void coverTablet(double extra) {
    // Half the height of the screen: 2224 gives an extra of 176 and a top of 1112. The pictures
    // are stacked from -1112 up to there, around the middle.
    const double top = 1024 + extra / 2;
    for (double y = -top; y < top;) {
      const auto picture = CCLoadSprite::createSprite(background);
      // A picture without height would never move y on, and the loop would not end.
      if (!picture || picture->getContentSize().height < 1) return;
      // With the anchor at its foot, a picture reaches from y to y plus its height, which is where
      // the next one starts.
      picture->setAnchorPoint({0.5, 0});
      picture->setScaleX(2.4);
      picture->setPosition(0, y);
      ui.m_bgNode->addChild(picture);
      y += picture->getContentSize().height;
    }
  }

  /// On a tablet it spans the screen above the list.
  void placeStrip(Node& strip) {
    constexpr double half = 236 * 2.4 / 2;  // of the strip
    // The strip is centred on its own origin, so half its height, 283.2, above the list's upper
    // edge puts its foot on that edge. The position of m_adNode is taken off because the strip is
    // its child.
    const double top = ui.m_infoList->getPositionY() + ui.m_infoList->getContentSize().height;
    strip.setPosition(isTablet() ? Point{768, top + half - ui.m_adNode->getPositionY()} : Point{-2, -408});
  }

  void showList() {
    const auto list = ui.m_infoList->add(make<TableViewMultiCol>(ui.m_infoList->getContentSize()));
    list->setDelegate(
        {.gridSizeForTable =
             [](int) {
               // On a phone a row is 220 high but a tile 252, so a tile reaches 32 beyond its row.
               // The z order in tileAt() settles which one is in front.
               return isTablet() ? Size{512, 582} : Size{213, 220};
             },
         .numberOfGridsInCell = [] { return columns; },
         .numberOfCellsInTableView = [this] { return (static_cast<int>(ids.size()) + columns - 1) / columns; },
         .gridAtIndex = [this](TableViewMultiCol& grid, int index) { return tileAt(grid, index); }});
    list->reloadData();
  }

  Ref<TableViewCell> tileAt(TableViewMultiCol& grid, int index) const {
    const std::string id = ids[index].text();
    // The last row can have places beyond the last event. A place without an id gets no tile.
    if (id.empty()) return nullptr;
    // The cast gives null both when there is no tile to reuse and when it is of another type.
    // Either way a new one is made.
    auto tile = std::dynamic_pointer_cast<ActivityListCell>(grid.dequeueGrid());
    if (!tile) tile = make<ActivityListCell>(ui.m_infoList);
    tile->setData(id);
    // Earlier tiles get the higher order: of 7 events the first has 7 and the last 1.
    tile->setZOrder(static_cast<int>(ids.size()) - index);  // a tile may reach over the next
    return tile;
  }

  struct Ui : Layout {
    Ui() : Layout("ActivityListView") {}
    OUTLET(Node, m_infoList);
    OUTLET(Node, m_bgNode);
    OUTLET(Node, m_adNode);
  } ui;
};
const RegisterScreen<ActivityListView> screen{"game.activityCenter.ActivityListView"};
const OpenEvent opener{"on_open_ActivityListView", screen.path, OpenEvent::Panel};

}  // namespace

}  // namespace kingdom
