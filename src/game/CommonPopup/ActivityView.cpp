/*
 * Shows an activity in the older popup, with its advert above, a column of text, and a button
 * where the activity leads somewhere. The type in the record decides which text the column tells
 * and where the advert comes from, while "exchange" decides what the button does. The layout is
 * fitted to the screen first, because the column takes its size from the list node. The popup
 * keeps only the id and looks the record up again when the button is pressed.
 */
#include "CommonLib/externPlus.h"
#include "engine/Sprite.h"
#include "game/CommonPopup/activityColumn.h"
#include "game/CommonPopup/activityScreens.h"
#include "game/CommonPopup/activityShares.h"
#include "game/controller/ActivityController.h"
#include "game/utility/gameConst.h"
#include "screen/OpenEvent.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

// Types other than these make the popup give itself up in build, so a new one has to be added here
// as well as to the column's choice there.
bool isKnown(std::int64_t type) {
  using namespace ActivityType;
  return type == Common || type == Told || type == ResourceBattle || type == AdvertOnly;
}

/// The older popup of an activity: its advert, what there is to know, and for some a button.
class ActivityView : public PopupView {
 public:
  explicit ActivityView(const Value& arguments) : m_id(arguments["id"].text()) {}

  void build() override {
    const Value activity = getObj();
    const auto type = activity.getProperty("type").integer();
    if (!isKnown(type)) return giveUp();
    load(ui);
    beginPanel(activity.getProperty("name").text());
    setContentSize(isTablet ? Size{1536, 2048} : Size{640, 852});
    ui.m_progressN->setVisible(false);
    ui.m_titleLabel->setString(getLang("150215"));

    // On a phone screen 960 high, 960 - 852 = 108 is left over: the bottom moves down by 108 and
    // the list grows by as much, or by 108 + 92 = 200 when there is no button to leave room for.
    const double extraHeight = engine().getScreenSize().height - getContentSize().height;
    ui.m_bottomNode->setPositionY(ui.m_bottomNode->getPositionY() - extraHeight);
    const bool hasButton = type == ActivityType::Common && addButton(activity.getProperty("exchange").text());
    ui.m_bottomNode->setVisible(hasButton);
    growDown(*ui.m_listNode, extraHeight + (hasButton ? 0 : isTablet ? 178 : 92));

    const auto column = ui.m_listNode->add(make<ActivityColumn>(ui.m_listNode->getContentSize()));
    if (type == ActivityType::Common || type == ActivityType::Told) column->tellStory(m_id, activity);
    if (type == ActivityType::ResourceBattle) column->tellBattle(m_id, activity);
    showAdvert(activity);
  }

 private:
  /// The activity may end while the popup is open.
  Value getObj() const { return ActivityController::getActObj(m_id); }

  // Sets up the button and tells whether there is one. When no screen belongs to the exchange it
  // returns false, and build hides the bottom and gives its room to the list.
  bool addButton(const std::string& exchange) {
    if (exchange == "12") {
      const auto recall = ui.m_rwdBtn->add(make<RecallShare>());
      ui.m_rwdBtn.on([this, recall] {
        if (getObj()) recall->share();
      });
      return true;
    }
    const auto* screen = activityScreen(exchange);
    if (!screen) return false;
    CCCommonUtilsForLua::setButtonTitle(ui.m_rwdBtn, screen->title("133076"));
    // Asked for while the popup is being built, ahead of any press. Screens without a request skip
    // it.
    if (screen->dataRequest) host("ActivityController").call(screen->dataRequest, m_id);
    ui.m_rwdBtn.on([this, screen] {
      if (const Value activity = getObj()) screen->open(activity);
    });
    return true;
  }

  void showAdvert(const Value& activity) {
    auto advert = makeAdvert(activity);
    // A node without children would leave the area blank, so it counts as no advert.
    if (!advert || advert->getChildren().empty()) advert = makePlainAdvert(activity);
    ui.m_picNode->add(advert);
    if (!isTablet) return;
    // Stretches the advert from 640 by 357 to 1156 by 645, about 1.81 times both ways. The black
    // bars fill the sides: 190 + 1156 + 190 = 1536, the width of the tablet layout.
    constexpr Size margin{190, 645};
    constexpr double width = 1156;
    advert->setScaleX(width / 640);
    advert->setScaleY(margin.height / 357);
    advert->setPositionX(margin.width);
    for (const double x : {0.0, margin.width + width})
      ui.m_picNode->add(make<ColorLayer>(colors::black, 255, margin))->setPositionX(x);
  }

  /// The picture that came with the activity; null or empty when there is none.
  Ref<Node> makeAdvert(const Value& activity) const {
    if (activity.getProperty("type").integer() == ActivityType::Common) {
      const std::string md5 = activity.getProperty("md5").text();
      // The script makes the advert only if the record has an md5 and the check accepts it;
      // otherwise showAdvert falls back to the plain one.
      if (md5.empty() || !host("LuaController").call("checkValidActivity", m_id, md5).flag()) return nullptr;
      return host("LuaController").call("createActivityAdCellByActMain", activity).object<Node>();
    }
    const std::string picture = activity.getProperty("Advertise_pic").text() + ".png";
    const auto frame = host("CCLoadSprite").call("getSF", picture).object<SpriteFrame>();
    if (!frame) return nullptr;
    const auto advert = make<Node>();
    const auto sprite = advert->add(make<Sprite>());
    sprite->setFrame(frame);
    sprite->setAnchorPoint({});
    return advert;
  }

  // Made from the record's own name and description, so it needs no picture: without the
  // background the texts still appear.
  static Ref<Node> makePlainAdvert(const Value& activity) {
    constexpr Color gold{255, 215, 0};
    const auto advert = make<Node>();
    if (const auto background = CCLoadSprite::createSprite("activity_ad_beiyong.png"))
      advert->add(background)->setAnchorPoint({});
    const auto write = [&](const char* property, double fontSize, Color color, double y) {
      const auto label = advert->add(make<Label>(activity.getProperty(property).text(), fontSize));
      label->setColor(color);
      label->setAlignment(Align::Left);
      label->setAnchorPoint({0, 1});
      label->setPosition(16, y);
      return label;
    };
    write("name", 36, gold, 245);
    write("desc", 20, colors::green, 201)->setDimensions({300, 0});
    return advert;
  }

  struct Ui : Layout {
    Ui() : Layout("ActivityView.ccbi", {.groups = {500, 505, 502, 506}}) {}
    OUTLET(Node, m_picNode);
    OUTLET(Node, m_listNode);
    OUTLET(Node, m_bottomNode);
    OUTLET(ControlButton, m_rwdBtn, m_bottomNode, "onClickRwdBtn");
    OUTLET(Label, m_titleLabel);
    OUTLET(Node, m_progressN);
  } ui;
  const std::string m_id;
  const bool isTablet = CCCommonUtilsForLua::isIosAndroidPad();
};
const RegisterScreen<ActivityView> screen{"game.CommonPopup.ActivityView"};
// The constructor reads the activity from the argument of this same name, "id".
const OpenEvent opener{"open_ActivityView", screen.path, OpenEvent::Panel, OpenEvent::Data, "id"};

}  // namespace

}  // namespace kingdom
