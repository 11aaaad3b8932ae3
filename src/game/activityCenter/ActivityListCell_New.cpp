/*
 * Draws one row of a table of events, and registers itself by path so that a table can make such
 * rows by name. build() does the work that is needed once, and refreshCell() then fills the row
 * for an event id, again and again as the row is reused. The row keeps the id and not the event:
 * refresh, ticker and tap all start from the id, so they see the event as the controller holds it
 * at that moment.
 */
#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/LiBao/LibaoCommonFunc.h"
#include "game/activityCenter/ActivityCenter.h"
#include "game/controller/ActivityController.h"
#include "game/controller/activityStage.h"
#include "screen/Cell.h"
#include "screen/Ticker.h"
#include "screen/placing.h"

namespace kingdom {

namespace {

/// One event with its rewards, how hard it is and for how many.
class ActivityListCell_New : public Cell {
 public:
  void build() override {
    CustomUtility::LoadUi(ui, *this);
    const auto taps = add(make<TapTracker>(TapLimit{10}));
    taps->addArea(ui.m_touchlayer, [this] { ActivityController::shouActUIById(id); });
    taps->addArea(ui.m_iconListNode, {});
    taps->held = [this](bool isDown) { setScale(isDown ? 0.98 : 1); };
    add(make<Ticker>(1, [this] { showTime(); }));
    // Taken before the first refresh, because showRewards() sets the strip to no size for an event
    // without rewards and needs the layout's size back for the next one that has some.
    stripSize = ui.m_iconListNode->getContentSize();
  }

  void refreshCell(const Value& entry, int) override {
    // Set before the event is looked up, so that the ticker and a tap no longer act on the row's
    // former event even when the new one is gone.
    id = entry.text();
    const Value activity = ActivityController::getActObj(id);
    ui.nodeccb->setVisible(!activity.isNothing());  // a used row still has another one's name
    if (!activity) return;
    ui.m_nameLabel->setString(activity.getProperty("name").text());
    showEventIcon(*ui.m_iconNode, activity, 94);
    showRewards(activity.getProperty("rewardIds"));
    showOne({ui.m_levelOneSprite, ui.m_levelDoubleSprite, ui.m_levelTripleSprite}, activity.getProperty("level"));
    showOne({ui.m_peopleOneSprite, ui.m_peopleDoubleSprite}, activity.getProperty("battleType"));
    ui.m_recNode->setVisible(activity.getProperty("recommend").integer() == 1);
    ui.m_recLabel->setString(getLang("115837"));
    showTime();
  }

 private:
  void showRewards(const Value& rewardIds) {
    constexpr double side = 54;
    constexpr std::size_t most = 3;
    ui.m_getLabel->setString(getLang("101303"));
    ui.m_getLabel->setVisible(!rewardIds.empty());
    Node& strip = *ui.m_iconListNode;
    strip.removeAllChildren();
    putBehind(strip, *ui.m_getLabel);
    strip.setContentSize(rewardIds.empty() ? Size{} : stripSize);
    // At most three icons, each centred in its own square: with a side of 54 they stand at x 27,
    // 81 and 135, all at y 27. Further rewards are not shown.
    for (std::size_t i = 0; i < std::min(most, rewardIds.items().size()); ++i) {
      const auto place = strip.add(make<Node>());
      place->setPosition(side * static_cast<double>(i) + side / 2, side / 2);
      LibaoCommonFunc::createItemInfoShow({.itemId = rewardIds[static_cast<int>(i)].text()},
                                          {.icon = *place, .side = side, .hasTip = true, .clip = ui.m_iconListNode});
    }
  }

  /// The mark of a number that counts from 1.
  static void showOne(std::initializer_list<Ref<Sprite>> marks, const Value& number) {
    std::int64_t place = 0;
    // The count goes up before it is compared, so 2 shows the second mark and hides the rest. A
    // number outside the row of marks, such as 0, hides them all.
    for (const auto& mark : marks) mark->setVisible(++place == number.integer());
  }

  void showTime() {
    const Value activity = ActivityController::getActObj(id);
    // An event that has gone since the last refresh leaves the label as it was.
    if (activity) showCountdown(*ui.m_timeOverLabel, activity, stageColor(ActivityStage::Running));
  }

  struct Ui : Layout {
    Ui() : Layout("ActivityListCell_New.ccbi") {}
    OUTLET(Node, m_touchlayer);
    OUTLET(Node, m_iconNode);
    OUTLET(Label, m_nameLabel);
    OUTLET(Label, m_getLabel);
    OUTLET(Node, m_iconListNode);
    OUTLET(Sprite, m_levelOneSprite);
    OUTLET(Sprite, m_levelDoubleSprite);
    OUTLET(Sprite, m_levelTripleSprite);
    OUTLET(Sprite, m_peopleOneSprite);
    OUTLET(Sprite, m_peopleDoubleSprite);
    OUTLET(Node, m_recNode);
    OUTLET(Label, m_recLabel, m_recNode);
    OUTLET(Label, m_timeOverLabel);
  } ui;
  std::string id;
  Size stripSize;
};
// The list screen passes this same path when it creates its table, so the two must change
// together.
const RegisterCell<ActivityListCell_New> cell{"game.activityCenter.ActivityListCell_New"};

}  // namespace

}  // namespace kingdom
