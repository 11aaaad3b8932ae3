/*
 * Shows one activity page as a row with its picture, name, description and countdown, and opens
 * the activity when tapped. refreshCell keeps the id and the page record of the entry, and the
 * other methods work from these two. A ticker set up in build renews the time once a second, while
 * the rest changes only with a new entry.
 */
#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/LiBao/Repay/RepayController.h"
#include "game/controller/ActivityController.h"
#include "game/controller/ActivityEventObj.h"
#include "game/utility/gameConst.h"
#include "game/utility/utilityFunc.h"
#include "screen/Cell.h"
#include "screen/TapTracker.h"
#include "screen/Ticker.h"
#include "screen/coverCrop.h"
#include "screen/game.h"

namespace kingdom {

namespace {

/// A page of the list: {"id", "pageInfo": the game's record of it}.
class ActivityPageCell : public Cell {
 public:
  void build() override {
    CustomUtility::LoadUi(ui, *this);
    add(make<TapTracker>(TapLimit{.distance = 14.15, .wholeWay = true}))->addArea(ui.m_touchNode, [this] { open(); });
    add(make<Ticker>(1, [this] { showTime(); }));
  }

  void refreshCell(const Value& entry, int) override {
    id = entry["id"].text();
    page = entry["pageInfo"];
    ui.m_nameLabel->setString(page.call("getName").text());
    const std::string description = page.call("getDesc").text();
    ui.m_infoTTF->setString(description);
    ui.m_desNode->setVisible(!description.empty());
    // A page without an end time hides the whole time node, though showTime goes on writing the
    // label in it.
    ui.m_timeNode->setVisible(page.call("getEndTime").integer() > 0);
    showAdvert();
    showTime();
  }

 private:
  void showAdvert() {
    if (const auto advert = page.call("getAdFrame").object<SpriteFrame>()) {
      // The corner at which the advert is cropped comes from the configuration of this page's id.
      const Point from{toNumber(CCCommonUtilsForLua::getPropById(id, "posX")),
                       toNumber(CCCommonUtilsForLua::getPropById(id, "posY"))};
      return showCropped(*ui.m_icon, advert, ui.m_iconSize->getContentSize(), from);
    }
    ui.m_icon->setFrame(CCLoadSprite::loadResource("506huodong1.png"));
    // The row can be refreshed with another page, so the scale is set along with the picture and
    // none from an earlier page remains.
    ui.m_icon->setScale(1);
  }

  /// The activity of the page knows its own countdown; a page without one counts down to its end.
  void showTime() {
    // Asked for at each tick, so the row changes to the activity's own text as soon as there is an
    // activity.
    const Value activity = page.call("getCallActivityObj");
    if (activity) return ui.m_timeLabel1->setString(ActivityEventObj::getGameTickStr(activity));
    const std::int64_t left = page.call("getEndTime").integer() - getTimeStamp();
    // At exactly 0 the page already counts as over and gets the fixed text instead of a countdown.
    ui.m_timeLabel1->setString(left > 0 ? getLang("105805", CC_SECTOA(static_cast<double>(left))) : getLang("138018"));
  }

  void open() {
    const std::string opened = id;  // the row goes with its window
    // This too has to be read before the popups close, because page is a member of the row.
    const std::string activity = page.call("getCallActivityId").text();
    closeAllPopups();
    // The repay page is opened through an event of its controller, the others by the id of their
    // activity. If that id is empty, the tap only closes the popups.
    if (opened == ACTIVITY_REPAY_ID) {
      RepayController::getInstance().fireEvent("RepayViewCreate");
    } else if (!activity.empty()) {
      ActivityController::shouActUIById(activity);
    }
  }

  struct Ui : Layout {
    Ui() : Layout("ActivityPageCell.ccbi") {}
    OUTLET(Node, m_touchNode);
    OUTLET(Node, m_iconSize);
    OUTLET(Sprite, m_icon);
    OUTLET(Label, m_nameLabel);
    OUTLET(Node, m_desNode);
    OUTLET(Label, m_infoTTF, m_desNode);
    OUTLET(Node, m_timeNode);
    OUTLET(Label, m_timeLabel1, m_timeNode);
  } ui;
  std::string id;
  Value page;
};
// ActivityPageView names its cells by this string, so the two have to stay the same.
const RegisterCell<ActivityPageCell> cell{"game.activity.ActivityPage.ActivityPageCell"};

}  // namespace

}  // namespace kingdom
