/*
 * Shows the popup for raising a building towards its next star and keeps it current. build
 * prepares the layout, the list, the notice and the header's font sizes before the first show,
 * since the later updates rely on them. From then on, two notifications and a timer of one second
 * fetch a new offer through refresh. show compares it with the one on display and rebuilds the
 * needs and the header only where they differ. The two raise buttons hand the stored offer to
 * starActions, which does the asking and paying.
 */
#include <cmath>

#include "CommonLib/externPlus.h"
#include "engine/ScrollView.h"
#include "game/buildingUpView/UpStarCell.h"
#include "game/buildingUpView/starActions.h"
#include "game/buildingUpView/starArc.h"
#include "game/buildingUpView/starGains.h"
#include "game/controller/CLuckdayController.h"
#include "game/recall/RecallController.h"
#include "game/utility/utilityFunc.h"
#include "screen/ArcPopupView.h"
#include "screen/OpenEvent.h"
#include "screen/game.h"
#include "screen/loadPack.h"
#include "screen/screens.h"
#include "screen/scrollDown.h"

namespace kingdom {

namespace {

bool isTablet() { return CCCommonUtilsForLua::isIosAndroidPad(); }

/// A row of the values that the next step changes.
struct GainRow {
  // The outlet names are put together from both arguments: "1" and "one" give "m_para1Node",
  // "m_onetext", "m_oneleft" and "m_oneright".
  GainRow(Layout& ui, const std::string& number, const std::string& name)
      : node(ui, "m_para" + number + "Node"),
        text(ui, "m_" + name + "text", node),
        now(ui, "m_" + name + "left", node),
        gain(ui, "m_" + name + "right", node) {}

  Outlet<Node> node;
  Outlet<Label> text;
  Outlet<Label> now;
  Outlet<Label> gain;
};

/// Raises a building towards its next star: what the step brings, what it needs, and the two ways to take it.
class UpStarView : public ArcPopupView {
 public:
  explicit UpStarView(const Value& arguments) : key(arguments["itemId"].integer()) {}

  void build() override {
    // Asked before anything is loaded, so that a building without a further step leaves without a
    // layout.
    const auto first = offerStarStep(key);
    if (!first) return giveUp();
    loadPack("goods");
    load(ui);
    registerTouchFuncs();
    ui.m_demandLabel->setString(getLang("102130"));
    ui.m_upBtnMsgLabel->setString(getLang("102104"));
    ui.m_btnMsgLabel->setString(getLang("102127"));
    ui.m_arrowNode->setVisible(false);
    // The offer is read at the press, not now, so the button acts on what is shown at that moment.
    ui.m_upBtn.on([this] { raiseOnQueue(*this, offer); });
    ui.m_instantBtn.on([this] { raiseAtOnce(*this, offer); });
    ui.m_tipBtn.on([] { showHelp("45215"); });
    // Has to exist before the first show, which places the needs in it.
    list = ui.m_infoList->add(make<ScrollView>(ui.m_infoList->getContentSize()));
    placeNotice();
    // The sizes are taken before the first show, because showHeader overwrites them for the last
    // step.
    for (const auto& label : {ui.m_proText.get(), ui.m_curpro.get(), ui.m_inc1.get()})
      header.emplace_back(label, label->getFontSize());
    show(*first);
    for (const auto& child : ui.m_mainNode->getChildren()) {
      child->setOpacity(0);
      child->runAction(fadeIn(0.5));
    }
    refreshOn({"LuckdayActivityEffectNotify", "msg_refreash_build_upgrade"}, [this] { refresh(); });
    // The timer also catches changes that come without a notification, such as an event that
    // starts or ends.
    every(1, [this] {
      refresh();
      showNotice();
    });
    startGuide();
  }

  bool onTouchBegan(Point) override { return true; }

 protected:
  bool init(bool isLua, int type) override {
    askArc("create");
    // The steps depend on each other: the arc is created, then initialised, and is told about
    // isLua only if that succeeded.
    if (!askArc("init", type).flag()) return false;
    askArc("setIsLua", isLua);
    return true;
  }
  void onEnter() override { host("UIComponent").call("getInstance").call("showResourceBar", true); }
  void onExit() override { host("UIComponent").call("getInstance").call("showResourceBar", false); }

 private:
  static void startGuide() {
    constexpr const char* stars = "3000300";
    auto& guide = host("GuideController");
    if (guide.call("checkSubGuide", stars).flag()) guide.call("triggerSubGuide", stars);
  }

  // What the step needs

  void refresh() {
    // When there is no step to offer, the last one stays on display.
    if (const auto now = offerStarStep(key)) show(*now);
  }

  void show(const StarOffer& shown) {
    // The default offer has an empty record, which marks the first call. All three flags compare
    // with the old offer and so have to be worked out before it is replaced.
    const bool isFirst = !offer.building.record;
    const bool isNew = isFirst || offer.needs != shown.needs;
    const bool isNextStep = isFirst || offer.building.starRate != shown.building.starRate;
    offer = shown;
    ui.m_nameLabel->setString(offer.building.name);
    ui.m_StarNum->setString(std::to_string(offer.building.stars));
    ui.m_StarNum1->setString(std::to_string(offer.building.stars + 1));
    ui.m_timeLabel->setString(format_time(offer.seconds));
    ui.m_inBtnGoldNum->setString(std::to_string(offer.gold));
    setLabelReduce(ui.m_inBtnGoldNum, ReduceRight, offer.gold, true);
    ui.m_upBtn->setEnabled(!offer.isBarred());
    ui.m_instantBtn->setEnabled(!offer.isBarred());
    // refresh comes every second. Placing the needs each time would throw away the cells, and with
    // them a press or a blink in progress.
    if (isNew) placeNeeds();
    if (isNextStep) showHeader(offer.building);
  }

  /// From the bottom up, so that what is most urgent is read first. The list stays where the player has scrolled it.
  void placeNeeds() {
    constexpr double distance = 46;
    constexpr double reductionHeight = 10;
    // Taken before the cells are removed and the size changes, and given back at the end.
    const double scrolled = scrolledDown(*list);
    const Ref<Node>& place = list->getContainer();
    place->removeAllChildren();
    double y = isTablet() ? 30 : 25;
    for (const auto& need : offer.needs) {
      // A reduced need gets more room for its second price. Three needs on a phone stand at 25, 71
      // and 117; if the first is reduced, they stand at 35, 81 and 127.
      if (need.fullPrice > 0) y += reductionHeight;
      const auto cell = place->add(make<UpStarCell>(need, key, ui.m_infoList));
      cell->setPosition(isTablet() ? 25 : 30, y);
      if (isTablet()) cell->setScale(0.4);
      y += distance;
    }
    const Size box = list->getViewSize();
    // y has already moved on to the place after the last cell, and half a distance is taken off
    // again: three plain needs on a phone end at y = 163 and make a height of 140.
    const double height = y - distance / 2;
    list->setScrollSize({box.width, height});
    scrollDown(*list, scrolled);
    // A list shorter than its box has nothing to scroll.
    list->setTouchEnabled(height >= box.height);
  }

  // What the step brings

  void showHeader(const Building& building) {
    constexpr double lastStep = 90;
    const std::string next = std::to_string(building.stars + 1);
    const std::string rate = numberText(std::floor(building.starRate)) + "%";
    // From 90 on, the step completes the star, so the header names the next star instead of a
    // rate: with 2 stars and 90% it shows "3", while at 40% it shows "40%" and "+10%".
    const bool isLast = building.starRate >= lastStep;
    ui.m_proText->setString(getLang(isLast ? "102176" : "160022"));
    ui.m_curpro->setString(isLast ? getLang("160001") : rate);
    ui.m_inc1->setString(isLast ? next : "+10%");
    ui.m_inc1->setColor(colors::green);
    // The else case matters after a completed star: the first step of the next one has to get the
    // layout's sizes back.
    for (const auto& [label, size] : header) label->setFontSize(isLast ? 15 : size);
    showRate(building.starRate, rate);
    showGains(starGains(building));
    playStarArc(*ui.m_prograssShowNode, *ui.m_seek, building.starRate);
  }

  /// Beside the end of the filled arc; there is no place for what lies between two tenths.
  void showRate(double starRate, const std::string& text) {
    constexpr Point places[] = {{22.7, 196.6},  {64.7, 209.6},  {105.7, 212.6}, {151.7, 203.6},
                                {192.7, 181.6}, {228.7, 156.6}, {249.7, 125.6}, {261.7, 90.6},
                                {253.7, 52.6},  {236.7, 18.6},  {211.7, -15.4}};
    const auto rate = toInteger(std::floor(starRate));
    // 30.4 is floored to 30 and takes the fourth place, index 3; 100 takes the last, index 10. A
    // rate of 35 has no place, and its label goes to (-100, -100).
    const bool hasPlace = rate % 10 == 0 && rate >= 0 && rate <= 100;
    ui.m_lvLabel->setString(text);
    if (ui.m_lvLabel) ui.m_lvLabel->setPosition(hasPlace ? places[rate / 10] : Point{-100, -100});
  }

  void showGains(const StarGains& gains) {
    // The outer index is the number of values, so there may be at most four. Two rows stand at 20
    // and -40; for none or four the list is empty and the rows are not moved.
    const std::vector<double> heights[] = {{}, {-10}, {20, -40}, {25, -20, -65}, {}};
    const std::size_t count = gains.values.size();
    for (std::size_t i = 0; i < std::size(ui.gains); ++i) {
      auto& row = ui.gains[i];
      row.node->setVisible(i < count);
      if (i >= count) continue;
      row.text->setString(gains.values[i].name);
      row.now->setString(gains.values[i].now);
      row.gain->setString(gains.values[i].gain);
      if (row.node && i < heights[count].size()) row.node->setPositionY(heights[count][i]);
    }
    // Without a description the label keeps the text it has.
    if (!gains.description) return;
    ui.m_desToStar->setFontSize(isTablet() ? 18 : 22);
    ui.m_desToStar->setString(*gains.description);
  }

  // The line about events that make it cheaper

  void placeNotice() {
    const Size screen{engine().getScreenSize().width, getContentSize().height};
    notice = ui.nodeccb->add(make<Label>("", isTablet() ? 40 : 22));
    notice->setColor({187, 0, 0});
    // The anchor is the middle of the upper edge, so a text that wraps into more lines grows
    // downwards.
    notice->setAnchorPoint({0.5, 1});
    notice->setPosition(screen.width / 2, screen.height - (isTablet() ? 160 : 90));
    notice->setDimensions({screen.width - (isTablet() ? 100 : 50), 0});
    ui.m_tipBtn->setPosition(screen.width - (isTablet() ? 60 : 30), screen.height - (isTablet() ? 180 : 90));
  }

  void showNotice() {
    constexpr int buildings = 4;
    const bool isRecalled = RecallController::getInstance().isRecallOpen();
    // An open recall takes precedence over the text of the lucky day.
    notice->setString(isRecalled ? getLang("151275") : CLuckdayController::effectText(buildings));
  }

  struct Ui : Layout {
    Ui() : Layout("UpstarViewForLua.ccbi", {.viewType = 6, .groups = {510}}) {}
    OUTLET(Node, m_mainNode);
    OUTLET(Label, m_nameLabel);
    OUTLET(Label, m_StarNum);
    OUTLET(Label, m_StarNum1);
    OUTLET(Label, m_proText);
    OUTLET(Label, m_curpro);
    OUTLET(Label, m_inc1);
    GainRow gains[4] = {{*this, "1", "one"}, {*this, "2", "two"}, {*this, "3", "three"}, {*this, "4", "four"}};
    OUTLET(Label, m_desToStar);
    OUTLET(Label, m_lvLabel);
    OUTLET(Node, m_prograssShowNode);
    OUTLET(Node, m_seek);
    OUTLET(Label, m_timeLabel);
    OUTLET(Label, m_inBtnGoldNum);
    OUTLET(Label, m_demandLabel);
    OUTLET(Node, m_infoList);
    OUTLET(ControlButton, m_upBtn, "onCreateOrUpClick");
    OUTLET(Label, m_upBtnMsgLabel);
    OUTLET(ControlButton, m_instantBtn, "onInstantClick");
    OUTLET(Label, m_btnMsgLabel);
    OUTLET(Node, m_arrowNode);
    OUTLET(ControlButton, m_tipBtn, "onTipBtnClick");
  } ui;
  std::int64_t key;
  StarOffer offer;                                    ///< as it is shown
  std::vector<std::pair<Ref<Label>, double>> header;  ///< with the sizes of the layout
  Ref<ScrollView> list;
  Ref<Label> notice;
};

const RegisterScreen<UpStarView> screen{"game.buildingUpView.UpStarView"};
// Has to follow the screen above, whose path it reads: within a file, globals are initialised in
// the order of their definition.
const OpenEvent opener{"open_UpstarView", screen.path, OpenEvent::PanelWithoutLayout};

}  // namespace

}  // namespace kingdom
