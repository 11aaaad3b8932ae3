/*
 * Shows the daily hub as a list of shortcuts. The view fetches the entries from
 * DailyActivityManager once, when it is built, and each cell draws the one that refresh hands it.
 * A tap goes to gotoSystem, and its answer is written back into the entry, so the mark follows
 * without a new list. A ticker in each cell keeps the title of its button current.
 */
#include <algorithm>
#include <cmath>

#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/activityCenter/activityAdverts.h"
#include "game/controller/LogController.h"
#include "game/dailyActivity/DailyActivityManager.h"
#include "game/utility/utilityFunc.h"
#include "screen/ListView.h"
#include "screen/OpenEvent.h"
#include "screen/Ticker.h"
#include "screen/game.h"
#include "screen/icons.h"
#include "screen/loadPack.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// A shortcut, with its button until it is done for today.
class DailyActivityCell : public TableViewCell {
 public:
  static constexpr Size size{640, 168};

  DailyActivityCell() {
    CustomUtility::LoadUi(ui, *this);
    // Noted before any entry changes them, since showPicture returns to the layout's own frame and
    // scale when an entry has no picture.
    usualPicture = ui.m_picSprite->getFrame();
    usualScale = ui.m_picSprite->getScale();
    ui.m_EnterButton.on([this] { open(); });
    add(make<Ticker>(1, [this] { showAction(); }));
  }

  void refresh(const Ref<DailyEntry>& shown) {
    entry = shown;
    showPicture();
    ui.m_nameLabel->setString(getLang(entry->name));
    ui.m_receivedLabel->setString(getLang(entry->finish_tips));
    // The note and the button exclude each other, so a finished entry cannot be opened from here.
    ui.m_ReceivedNode->setVisible(entry->finish);
    ui.m_EnterButton->setVisible(!entry->finish);
    ui.m_EnterButton->setEnabled(!entry->finish);
    showMark();
    showAction();
  }

 private:
  void showPicture() {
    const bool hasOwn = loadPack("manual") && changePicture(*ui.m_picSprite, entry->pic + ".png");
    // Needed because the cell may have shown another entry before, whose picture would otherwise
    // stay.
    if (!hasOwn) ui.m_picSprite->setFrame(usualPicture);
    ui.m_picSprite->setScale(hasOwn ? 1 : usualScale);
  }

  /// The bonuses are there to look at only.
  void showMark() { ui.m_tipSprite->setVisible(entry->enable && entry->type != TIME_LIMIT_BUFF); }

  /// What the button does, or how long the player has to wait for the timed reward.
  void showAction() {
    // Stays 0 for every other type, which leaves the usual title. For the timed reward the present
    // time is taken from the time it is due: 1000.5 less 940 is 60.5, shown as 61, so the
    // countdown does not reach zero early.
    double wait = 0;
    if (entry->type == DAILY_TIME_REWARD)
      wait = host("PortActController").call("getRemainTimes").number() - static_cast<double>(getTimeStamp());
    ui.m_EnterButton->setTitle(wait > 0 ? format_time(std::ceil(wait)) : getLang(entry->tips));
  }

  void open() {
    // Only enable is brought up to date. finish and the place in the list stay as they were when
    // the hub was opened.
    entry->enable = DailyActivityManager::getInstance().gotoSystem(entry->type);
    showMark();
    LogController::postEventLog("EventConformHandle", {{"id", entry->id}});
  }

  struct Ui : Layout {
    Ui() : Layout("ActivityEverydayViewCell.ccbi", {.groups = {11}}) {}
    OUTLET(Sprite, m_picSprite);
    OUTLET(Label, m_nameLabel);
    OUTLET(ControlButton, m_EnterButton, "onEnterClick");
    OUTLET(Node, m_ReceivedNode);
    OUTLET(Label, m_receivedLabel, m_ReceivedNode);
    OUTLET(Sprite, m_tipSprite);
  } ui;
  Ref<SpriteFrame> usualPicture;
  double usualScale = 1;
  Ref<DailyEntry> entry;
};

/// Lists what there is to do each day, as it stands when the hub opens, below a strip of adverts.
class DailyActivityView : public PopupView {
 public:
  void build() override {
    load(ui);
    ui.m_closeBtn.on([this] { closeSelf(); });
    beginPanel(getLang("175000"));
    fillBackground(ui.m_listNode);
    growDown(*ui.m_listNode, getExtendHeight() + (isTablet ? 60 : 0));
    if (isTablet) ui.m_topNode->setScale(CustomUtility::tabletScale);

    using Rows = ListView<DailyActivityCell, Ref<DailyEntry>>;
    const Size area = ui.m_listNode->getContentSize();
    // The rows are drawn for phones.
    const double scale = isTablet ? std::max(1.0, area.width / DailyActivityCell::size.width) : 1;
    // The list is made smaller by the factor that it is then enlarged by, so it fills the same
    // area. On a tablet with an area 1280 wide the factor is 2: rows 640 wide are laid out in 640
    // and appear 1280 wide.
    const auto list =
        ui.m_listNode->add(make<Rows>(Size{area.width / scale, area.height / scale}, DailyActivityCell::size));
    list->setScale(scale);
    if (ui.m_adNode) showAdverts(*list);
    list->show(DailyActivityManager::getInstance().getActivityData());
  }

 private:
  void showAdverts(Node& list) {
    const auto adverts = createAdvertStrip();
    ui.m_adNode->addChild(adverts);
    // Phones need only the position. On tablets the strip is shrunk, its node grows by 180 and the
    // list is moved as well, which is why it is passed in.
    if (!isTablet) return adverts->setPosition(-2, -418);
    const Size area = ui.m_adNode->getContentSize();
    ui.m_adNode->setContentSize({area.width, area.height + 180});
    adverts->setPosition(325, 100);
    adverts->setScale(0.42);
    list.setPositionY(60);
  }

  struct Ui : Layout {
    Ui() : Layout("ActivityEverydayView_v2.ccbi") {}
    OUTLET(Node, m_listNode);
    OUTLET(Node, m_topNode);
    OUTLET(Node, m_adNode);
    OUTLET(ControlButton, m_closeBtn, "onCloseClick");
  } ui;
  const bool isTablet = CCCommonUtilsForLua::isIosAndroidPad();
};
// Has to stand above opener, which reads its path: objects like these are initialised in the order
// in which a file defines them.
const RegisterScreen<DailyActivityView> screen{"game.dailyActivity.DailyActivityView"};
const OpenEvent opener{"openDailyActivityView", screen.path, OpenEvent::Panel};

}  // namespace

}  // namespace kingdom
