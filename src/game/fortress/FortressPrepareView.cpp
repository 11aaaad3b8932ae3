/*
 * Fills the activity page with the two opposing kingdoms and one centred line that tells the time
 * left and what follows. The countdown takes the time from ActivityController and hands it to
 * showTime(), which adds a text chosen by the current stage. PeriodEnd is given the end of the
 * stage and the request for new point data. On pointNews, refreshView() renews the names and the
 * countdown together.
 */
#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/CommonPopup/ActivityDetailBase.h"
#include "game/controller/ActivityController.h"
#include "game/fortress/FortressController.h"
#include "screen/Countdown.h"
#include "screen/Observer.h"
#include "screen/PeriodEnd.h"
#include "screen/loadPack.h"
#include "screen/placing.h"

namespace kingdom {

namespace {

/// The page of the expedition until it begins: who takes part, and when it goes on.
class FortressPrepareView : public ActivityDetailBase {
 public:
  using ActivityDetailBase::ActivityDetailBase;

  void build() override {
    loadPack("fortress_face");
    load(ui);
    setContentSize(size);
    ui.m_btn->setVisible(false);
    // refreshView() uses the countdown, so it has to be set before the refresh is registered.
    countdown = add(make<Countdown>([this] { return ActivityController::timeLeft(m_id); },
                                    [this](const TimeLeft& left) { showTime(left); }));
    add(make<PeriodEnd>(FortressController::getStageEnd, FortressController::startGetPointData, getWorldTime));
    refreshOn(*this, {FortressController::pointNews}, [this] { refreshView(); });
  }

 private:
  static FortressController& expedition() { return FortressController::getInstance(); }

  // Once the expedition has begun, the names and the info text are left as they are and only the
  // countdown is renewed.
  void refreshView() {
    if (!expedition().hasBegun()) {
      ui.m_infoLabel1->setString(getLang("170900"));
      ui.m_vsNode->setVisible(true);
      ui.m_vsLabel->setString("VS");
      ui.m_leftCountryLabel->setString(nameOf(0));
      ui.m_rightCountryLabel->setString(nameOf(1));
    }
    countdown->refresh();
  }

  // Place 0 is the left side, 1 the right. A kingdom that is not known yet is replaced by a text,
  // which changes once matchingStage is reached. With one kingdom in the list, the left label has
  // its name and the right one the text.
  static std::string nameOf(std::size_t place) {
    const auto& kingdoms = expedition().getCountryData();
    if (place < kingdoms.size()) return kingdoms[place].name;
    return getLang(expedition().getCurStage() < FortressController::matchingStage ? "170946" : "140008");
  }

  static std::string whatComesNext() {
    switch (expedition().getCurStage()) {
      case 0: return getLang("170970", "");
      case FortressController::matchingStage: return getLang("170102", "");
      case FortressController::matchedStage: return getLang("170971", "");
      // In a stage without a text of its own, the line holds the time alone.
      default: return {};
    }
  }

  /// Both texts stand in the middle as one line.
  void showTime(const TimeLeft& left) {
    if (!getObj()) return;
    ui.m_timeLabel1->setString(left.text());
    ui.m_timeLabel2->setString(whatComesNext());
    putBehind(*ui.m_timeLabel2, *ui.m_timeLabel1);
    // Measured only after both texts are set and placed, since the boxes depend on them. With a
    // width of 640, a begin of 100 and an end of 400, each label moves by (640 - 100 - 400) / 2 =
    // 70. The line then goes from 170 to 470, with 170 free on either side.
    const double begin = ui.m_timeLabel1->getBoundingBox().left(), end = ui.m_timeLabel2->getBoundingBox().right();
    for (Label* label : {&*ui.m_timeLabel1, &*ui.m_timeLabel2})
      label->setPositionX(label->getPositionX() + (size.width - begin - end) / 2);
  }

  struct Ui : Layout {
    Ui() : Layout("FortressPrepareView", {.groups = {208}}) {}
    OUTLET(Label, m_infoLabel1);
    OUTLET(Node, m_vsNode);
    OUTLET(Label, m_vsLabel, m_vsNode);
    OUTLET(Label, m_leftCountryLabel);
    OUTLET(Label, m_rightCountryLabel);
    OUTLET(Label, m_timeLabel1);
    OUTLET(Label, m_timeLabel2);
    OUTLET(ControlButton, m_btn, "onClickBtn");
  } ui;
  Ref<Countdown> countdown;
};

const RegisterActivityPage<FortressPrepareView> page{FortressController::activityId};

}  // namespace

}  // namespace kingdom
