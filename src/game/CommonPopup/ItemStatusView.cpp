/*
 * Builds a popup of city statuses, one row each, with running times and a way to the matching
 * items. On entering, the view sends a command whose callback fills the list from cityStatuses(),
 * cut down for a march if the entrance asks for that. A row gets its CityStatus through refresh(),
 * which sets texts, icon and layout and then refreshes the time countdown. That countdown drives
 * the bar, the glow and a second countdown for the waiting time. A tap comes back through touched
 * to openItems().
 */
#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/CommonPopup/StatusBar.h"
#include "game/CommonPopup/cityStatus.h"
#include "game/command/ShowStatusItemCmd.h"
#include "game/utility/gameConst.h"
#include "screen/ListView.h"
#include "screen/OpenEvent.h"
#include "screen/game.h"
#include "screen/icons.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// A status, with the time that it still runs or that the player has to wait for it.
class ItemStatusTypeCell : public TableViewCell {
 public:
  static Size size() { return CCCommonUtilsForLua::isIosAndroidPad() ? Size{1496, 300} : Size{610, 145}; }

  ItemStatusTypeCell() {
    CustomUtility::LoadUi(ui, *this);
    // Size and height are kept as the layout has them, before arrange() overwrites both, so that a
    // cell that showed another kind can go back to them.
    plainSize = ui.m_cellBG->getContentSize();
    plainHeight = ui.m_mainNode->getPositionY();
    bar = ui.m_barNode->add(make<StatusBar>(ui.m_progress, ui.m_barRight, ui.m_timeTxt));
    wait = add(make<Countdown>([this] { return waitForStatus(status); }, [this](auto& time) { showWait(time); }));
    // Its callback showTime() uses bar and wait, which are both set by now. Keep this order.
    time = add(
        make<Countdown>([this] { return getStatusTime(status.kind()).left; }, [this](auto& left) { showTime(left); }));
    // The message carries a status type, and a row reacts to its own alone. The type is read from
    // status at that moment, so the observer stays right after refresh() has given the cell
    // another status.
    add(make<Observer>(MSG_ITME_STATUS_TIME_CHANGE, [this](const Value& type) {
      if (type.integer() == status.type) time->refresh();
    }));
  }

  void refresh(const CityStatus& shown) {
    status = shown;
    ui.m_nameTxt->setString(statusText(status, "name"));
    ui.m_descTxt->setString(statusText(status, "description"));
    // Type 0 has no arrow because openItems() ignores a tap on it. The two conditions belong
    // together.
    ui.m_sprArrow->setVisible(status.type != 0);
    const Picture picture(property("icon").text() + ".png", CCLoadSpriteType_GOODS);
    showIcon(*ui.m_iconNode, {{qualityFrame(property("color").integer()), 100}, {picture, 96}});
    arrange();
    ui.play("loop");
    // Has to follow the assignment of status, from which both countdowns read. The waiting time
    // needs no call here, as showTime() refreshes it.
    time->refresh();
  }

 private:
  Value property(const char* field) const { return CCCommonUtilsForLua::getPropById(status.id, field); }

  /// One kind has the row to itself as the layout has it.
  void arrange() {
    constexpr std::int64_t plainKind = 16;
    const bool isPlain = status.type == plainKind;
    const bool isTablet = CCCommonUtilsForLua::isIosAndroidPad();
    // On a phone, type 16 gets back the size and height of the layout, with the bar at 30. Type 3,
    // say, gets 604 by 145, the main node at 0 and the bar at 40.2. On a tablet only the
    // background changes, and the positions stay as loaded.
    ui.m_cellBG->setContentSize(isPlain ? plainSize : isTablet ? Size{1496, 300} : Size{604, 145});
    if (isTablet) return;
    ui.m_mainNode->setPositionY(isPlain ? plainHeight : 0);
    ui.m_barNode->setPositionY(isPlain ? 30 : 40.2);
  }

  void showTime(const TimeLeft& left) {
    bar->show(left);
    ui.m_receiveGlow->setVisible(static_cast<bool>(left));
    wait->refresh();
  }

  void showWait(const TimeLeft& left) {
    ui.m_timeCDTxt->setVisible(static_cast<bool>(left));
    ui.m_CDBackLayer->setVisible(static_cast<bool>(left));
    if (!left) return;
    const std::string time = host("CCCommonUtilsForLua").call("timeLeftToCountDown", toInteger(left.left)).text();
    ui.m_timeCDTxt->setString(getLang("105164", time));
    // Measured after setString(), so the backdrop fits the new text: a label 120 wide gets a
    // backdrop of 130, at its former height.
    const Size text = ui.m_timeCDTxt->getContentSize();
    ui.m_CDBackLayer->setContentSize({text.width + 10, ui.m_CDBackLayer->getContentSize().height});
  }

  struct Ui : Layout {
    Ui() : Layout("ItemStatusTypeCell02_lua.ccbi", {.controller = "ItemStatusTypeCellOwner"}) {}
    OUTLET(Scale9Sprite, m_cellBG);
    OUTLET(Node, m_mainNode);
    OUTLET(Node, m_iconNode);
    OUTLET(Node, m_sprArrow);
    OUTLET(Label, m_nameTxt);
    OUTLET(Label, m_descTxt);
    OUTLET(Node, m_barNode);
    OUTLET(Node, m_progress, m_barNode);
    OUTLET(Node, m_barRight, m_barNode);
    OUTLET(Label, m_timeTxt, m_barNode);
    OUTLET(Node, m_receiveGlow);
    OUTLET(Node, m_CDBackLayer);
    OUTLET(Label, m_timeCDTxt, m_CDBackLayer);
  } ui;
  CityStatus status;
  Ref<StatusBar> bar;
  Ref<Countdown> time;
  Ref<Countdown> wait;
  Size plainSize;
  double plainHeight = 0;
};

/// Lists the statuses that the city can carry, and leads to the items that set each.
class ItemStatusView : public PopupView {
 public:
  /// {"entrance"}: 1 for those alone that matter to a march.
  explicit ItemStatusView(const Value& arguments) : isForMarch(arguments["entrance"] == 1) {}

  void build() override {
    load(ui);
    beginPanel(getLang("102282"));
    fillBackground(refTo(*this));
    fillBackground(ui.m_bgNode, {0.5, 1});
    growDown(*ui.m_infoList);
    list = ui.m_infoList->add(make<Rows>(ui.m_infoList->getContentSize(), ItemStatusTypeCell::size()));
    list->touched = [](const CityStatus& status) { openItems(status); };
  }

 protected:
  void onEnter() override {
    // Emptied before the command goes out, so that no items of an earlier visit are left when the
    // new ones come.
    host("ToolController").call("getInstance").setProperty("m_typeItems", Value::dictionary());
    // The list has no rows until this callback runs. It may run after the popup has closed, hence
    // whileAlive. Keep holds the scroll position when rows are replaced.
    make<ShowStatusItemCmd>(whileAlive([this] { list->show(statuses(), Rows::Offset::Keep); }))->send();
  }

 private:
  using Rows = ListView<ItemStatusTypeCell, CityStatus>;

  std::vector<CityStatus> statuses() const {
    auto shown = cityStatuses();
    if (isForMarch) {
      std::erase_if(shown, [](const CityStatus& status) {
        // Anything but "1" drops the status, an empty property too.
        return CCCommonUtilsForLua::getPropById(status.id, "march_show") != "1";
      });
    }
    return shown;
  }

  static void openItems(const CityStatus& status) {
    // A status that still has a waiting time opens nothing, just as type 0 does.
    if (status.type == 0 || waitForStatus(status)) return;
    openPanel("game.CommonPopup.UseItemStatusView", statusItemsArguments(status));
  }

  struct Ui : Layout {
    Ui() : Layout("ItemStatusView02_lua.ccbi", {.groups = {504}}) {}
    OUTLET(Node, m_bgNode);
    OUTLET(Node, m_infoList);
  } ui;
  const bool isForMarch;
  Ref<Rows> list;
};

const RegisterScreen<ItemStatusView> screen{"game.CommonPopup.ItemStatusView"};
const OpenEvent opener{"open_ItemStatusView", screen.path, OpenEvent::Panel};

}  // namespace

}  // namespace kingdom
