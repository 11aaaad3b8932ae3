/*
 * Frames the page that is registered for an activity with a title, an advert, and buttons for help
 * and closing. The page is made and built by createActivityPage, so its choice about the help
 * button is settled before the popup reads it. If the activity is gone or no page comes back, the
 * popup gives itself up.
 */
#include "CommonLib/externPlus.h"
#include "game/CommonPopup/ActivityDetailBase.h"
#include "game/controller/ActivityController.h"
#include "game/utility/gameConst.h"
#include "screen/OpenEvent.h"
#include "screen/game.h"
#include "screen/loadPack.h"
#include "screen/placing.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// Presents one running activity: its name, its advert, and the page that was made for it.
class ActivityViewPlus : public PopupView {
 public:
  explicit ActivityViewPlus(const Value& arguments) : m_id(arguments["id"].text()) {}

  void build() override {
    const Value activity = ActivityController::getActObj(m_id);
    if (!activity) return giveUp();
    for (const auto* pictures : {"huodong_2", "huodong_1", "huodong_3"}) loadPack(pictures);
    load(ui);
    coverScreen(ui.m_mainNode);
    ui.m_titleLabel->setString(activity.getProperty("name").text());

    const bool isGeneric = activity.getProperty("type").integer() == ActivityType::Common;
    // Pages for a single activity are registered under its id: "57127" brings the egg page, unless
    // the record's type is Common, which always takes the generic one.
    const auto page = createActivityPage(isGeneric ? genericActivityPage : m_id, m_id);
    if (!page) return giveUp();
    ui.m_contentNode->add(page);
    ui.m_helpBtn->setVisible(page->showHelpBtn());
    ui.m_helpBtn.on([page] { page->callHelp(); });
    ui.m_closeBtn.on([this] { closeSelf(); });
    closeOnTouchOutside(ui.m_touchNode, {OutsideTouch::When::Both, tapSlip()});
    showAdvert(*page);
  }

 private:
  /// Whatever sticks out of its area is cut off.
  void showAdvert(const ActivityDetailBase& page) {
    constexpr Size whole{640, 140};
    Node& place = pictureArea(ui.m_iconNode, whole);
    const Size area = place.getContentSize();
    const auto advert = page.createAd(area);
    const Size size = advert ? advert->getContentSize() : Size{};
    // Covers a missing advert too, whose size is taken as zero, and keeps the divisions below from
    // dividing by zero.
    if (size.width <= 0 || size.height <= 0) return;
    // Width and height are scaled apart, so the proportions may change: 320 by 140 becomes twice
    // as wide and no taller.
    advert->setScaleX(whole.width / size.width);
    advert->setScaleY(whole.height / size.height);
    place.add(make<ClippingNode>(area))->add(advert);
  }

  struct Ui : Layout {
    Ui() : Layout("ActivityViewPlus.ccbi", {.groups = {310, 500, 506}}) {}
    OUTLET(Node, m_mainNode);
    OUTLET(Node, m_touchNode);
    OUTLET(Node, m_contentNode);
    OUTLET(Node, m_iconNode);
    OUTLET(Label, m_titleLabel);
    OUTLET(ControlButton, m_helpBtn, "onHelpBtnClick");
    OUTLET(ControlButton, m_closeBtn, "onCloseBtnClick");
  } ui;
  std::string m_id;
};
const RegisterScreen<ActivityViewPlus> screen{"game.CommonPopup.ActivityViewPlus"};
const OpenEvent opener{"open_ActivityViewPlus", screen.path, OpenEvent::Window, OpenEvent::Data, "id"};

}  // namespace

}  // namespace kingdom
