/*
 * Shows the popup of a group activity, with a row for each member that readMembers finds. A row
 * carries advert, name and remaining time, and its ticker renews the time. Touching a row closes
 * the popup and opens that member. The top-up event can be a member without having an activity
 * object, so both the row and open tell it apart by ACTIVITY_REPAY_ID and take another path for
 * it.
 */
#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/LiBao/Repay/RepayController.h"
#include "game/activity/groupAct/groupMembers.h"
#include "game/activityCenter/ActivityCenter.h"
#include "game/controller/ActivityController.h"
#include "game/controller/ActivityEventObj.h"
#include "game/utility/gameConst.h"
#include "game/utility/utilityFunc.h"
#include "screen/ListView.h"
#include "screen/OpenEvent.h"
#include "screen/Ticker.h"
#include "screen/coverCrop.h"
#include "screen/game.h"
#include "screen/loadPack.h"
#include "screen/names.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// A member of the group: its advert, name and countdown.
class activityCell : public TableViewCell {
 public:
  static constexpr Size size{538, 180};

  activityCell() {
    CustomUtility::LoadUi(ui, *this);
    ui.m_icon->setPositionY(ui.m_icon->getPositionY() - 3);
    // A tick may come before the first refresh. Then activity is empty and endTime is 0, so the
    // time label just stays blank.
    add(make<Ticker>(1, [this] { update(); }));
  }

  void refresh(const GroupMember& member) {
    const bool isRepay = member.id == ACTIVITY_REPAY_ID;
    // Has to be emptied for the top-up event, because update counts down the activity whenever
    // there is one. A cell used again would otherwise go on showing the time of its previous
    // member.
    activity = isRepay ? Value() : ActivityController::getActObj(member.id);
    endTime = isRepay ? repayEndTime() : 0;
    if (isRepay) {
      show(member.id, getLang("152254"),
           host("CCLoadSprite").call("getSF", member.id + "_pic.png").object<SpriteFrame>());
    } else if (activity) {
      show(member.id, activity.getProperty("name").text(), ActivityEventObj::getAdFrame(activity));
    } else {
      // The activity object can be gone by the time the row is drawn, even though readMembers
      // found it. The row then has no name and, with endTime at 0, no time, and show falls back to
      // the general advert.
      show(member.id, "", nullptr);
    }
    update();
  }

 private:
  void show(const std::string& id, const std::string& name, Ref<SpriteFrame> advert) {
    ui.m_nameTTF->setString(name);
    if (!advert) advert = ActivityEventObj::advertOf({});
    // The point where the crop of the advert begins is configured for each member, in the row of
    // its own id.
    const Point from{toNumber(CCCommonUtilsForLua::getPropById(id, "merge_posX")),
                     toNumber(CCCommonUtilsForLua::getPropById(id, "merge_posY"))};
    showCropped(*ui.m_icon, advert, ui.m_iconSize->getContentSize(), from);
  }

  void update() {
    if (activity) return showCountdown(*ui.m_timeLabel, activity, stageColor(ActivityStage::Coming));
    // Reached only without an activity, so for the top-up event or a member that is gone. Once the
    // end has passed, left is 0 or negative and the text becomes empty.
    const std::int64_t left = endTime - getWorldTime();
    ui.m_timeLabel->setString(left > 0 ? format_time(static_cast<double>(left)) : "");
    ui.m_timeLabel->setColor(stageColor(ActivityStage::Running));
  }

  struct Ui : Layout {
    Ui() : Layout("ActivityGroupActCell.ccbi") {}
    OUTLET(Node, m_iconSize);
    OUTLET(Sprite, m_icon);
    OUTLET(Label, m_nameTTF);
    OUTLET(Label, m_timeLabel);
  } ui;
  Value activity;
  std::int64_t endTime = 0;  ///< of the top-up event, which is no activity
};

/// Lists the activities of a group, the most urgent first.
class groupActCell : public PopupView {
 public:
  explicit groupActCell(const Value& arguments) : m_id(arguments["id"].text()) {}

  void build() override {
    loadPictures();  // the layout shows some of them
    load(ui);
    coverScreen(ui.m_mainNode);
    ui.m_titleLabel->setString(nameById(m_id));
    ui.m_closeBtn.on([this] { closeSelf(); });
    closeOnTouchOutside(ui.m_touchNode, {OutsideTouch::When::Both, tapSlip()});

    using Rows = ListView<activityCell, GroupMember>;
    const auto list = ui.m_contentNode->add(make<Rows>(ui.m_contentNode->getContentSize(), activityCell::size));
    list->touched = [this](const GroupMember& member) { open(member.id); };
    list->show(readMembers(m_id));

    if (!showHeadPicture()) {
      // As long as the picture is missing, a new attempt is made at intervals of 3, and the first
      // success stops the action. When the picture is there at once, no action is started and
      // retry stays null.
      retry = every(3, [this] {
        if (showHeadPicture()) stopAction(retry);
      });
    }
  }

 private:
  static void loadPictures() { loadPack("yueka"); }

  /// False until the picture has been downloaded.
  bool showHeadPicture() {
    // Loaded again on each attempt, since the pack may have arrived after build loaded it for the
    // first time.
    loadPictures();
    return changePicture(*ui.m_headIcon, "activity_merge_head.png");
  }

  void open(const std::string& id) {
    // The callback owns a copy of the id: the reference leads to a row of the list, which belongs
    // to the view being closed.
    closeThen([id] {
      if (id == ACTIVITY_REPAY_ID) {
        RepayController::getInstance().fireEvent("RepayViewCreate");
      } else {
        ActivityController::shouActUIById(id);
      }
    });
  }

  struct Ui : Layout {
    Ui() : Layout("ActivityGroupActView.ccbi", {.groups = {310}}) {}
    OUTLET(Node, m_mainNode);
    OUTLET(Node, m_touchNode);
    OUTLET(Node, m_contentNode);
    OUTLET(Sprite, m_headIcon);
    OUTLET(Label, m_titleLabel);
    OUTLET(ControlButton, m_closeBtn, "onCloseBtnClick");
  } ui;
  std::string m_id;
  Ref<Action> retry;
};
const RegisterScreen<groupActCell> screen{"game.activity.groupAct.groupActCell"};
// Takes its path from screen, which therefore has to be defined first.
const OpenEvent opener{"open_GroupActivityView", screen.path, OpenEvent::Window, OpenEvent::Data};

}  // namespace

}  // namespace kingdom
