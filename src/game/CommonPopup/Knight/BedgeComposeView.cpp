/*
 * Runs the panel in which badges are merged or split. A touch in the bag arrives as
 * BEDGE_COMPOSE_MSG and goes through choose(), which fills the slots and proposes a count. The
 * buttons lead to work(), either straight or by way of the count picker, and MSG_BEDGE_UPDATE
 * later leads to celebrate(). These steps share only the picked id and the count; the badge itself
 * is looked up again at each step, because the number held changes in between.
 */
#include "CommonLib/LuaCommandBase.h"
#include "CommonLib/externPlus.h"
#include "game/CommonPopup/Knight/BadgePanelUi.h"
#include "game/CommonPopup/Knight/BedgeBagNode.h"
#include "game/utility/gameConst.h"
#include "game/utility/guide.h"
#include "screen/AnimatedLayout.h"
#include "screen/OpenEvent.h"
#include "screen/TabBar.h"
#include "screen/game.h"
#include "screen/particles.h"
#include "screen/placing.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// Two badges become one of the next level, or one is taken apart.
class BedgeComposeView : public PopupView {
 public:
  /// {"type"}: 1 to compose, 2 to take apart.
  explicit BedgeComposeView(const Value& arguments) : firstTab(arguments["type"].integer() == 2 ? Apart : Together) {}

  void build() override {
    load(ui);
    beginPanel();
    setTitleName("");
    fitScreen();
    sparks = ui.whole.anchor->getParent()->add(make<Node>());
    tabs.add(ui.m_tab1);
    tabs.add(ui.m_tab2);
    tabs.choose(firstTab);
    // Set after the first tab is chosen, so that opening the panel does not run turn().
    tabs.changed = [this](int) { turn(); };
    // During the guide's compose step the button works at once with the count on show; otherwise
    // the player picks a number first.
    ui.m_composeBtn.on([this] { guideKey == composeStep ? work() : askHowMany(); });
    ui.m_batchBtn.on([this] { askHowMany(); });
    ui.m_helpBtn.on([] { showHelp("45225"); });
    observe(BEDGE_COMPOSE_MSG, [this](const Value& badge) {
      // A touch is dropped while work is under way, so the slots keep the badge that the animation
      // and the answer belong to.
      if (!isBusy()) choose(badge.text());
    });
    observe(MSG_BEDGE_UPDATE, [this](const Value&) { celebrate(); });
    observe(MAG_TOOLNUMSELVIEW_CALLBACK, [this](const Value& chosen) {
      // Only text carries a number; for anything else the old count stays and no work starts.
      if (!chosen.isText()) return;
      showCount(chosen.integer());
      work();
    });
  }

  Ref<Node> getGuideNode(const std::string& key) override {
    if (key == "AC_back") return host("UIComponent").call("getInstance").getProperty("m_popupReturnBtn").object<Node>();
    // An unknown key leaves guideKey as it was.
    if (key != composeStep && key != pickStep) return nullptr;
    guideKey = key;
    return key == pickStep ? bag->getGuideNode() : buttonArea();
  }

 protected:
  /// What was under way may have ended meanwhile.
  void onEnter() override {
    host("UIComponent").call("showEquipOrBagBtn", 4);
    isPlaying = false;
    choose(badgeId);
  }
  void onExit() override { host("UIComponent").call("showEquipOrBagBtn", 0); }

 private:
  enum Tab { Together, Apart };
  static constexpr const char* composeStep = "Bedge_Compose";
  static constexpr const char* pickStep = "Bedge_Sel";

  BadgeWork mode() const { return tabs.getChosen() == Apart ? BadgeWork::Decompose : BadgeWork::Compose; }
  bool isComposing() const { return mode() == BadgeWork::Compose; }
  // Animation and request end independently, so either one alone keeps the panel busy.
  bool isBusy() const { return isPlaying || isAsked(badgeWork); }
  const std::vector<BadgeSlot*>& consumed() { return isComposing() ? pair : single; }
  const std::vector<BadgeSlot*>& produced() { return isComposing() ? single : pair; }

  void fitScreen() {
    const double extra = getExtendHeight();
    // The bag takes 35% of the extra height and the middle gets the rest: of 200 extra, 70 go to
    // the bag and 130 to the stretched layout, while the bottom moves down by all 200.
    const double forBag = 0.35 * extra, forMiddle = extra - forBag;
    changeBGHeight(ui.m_buildBG);
    fillBackground(ui.m_bgNode, {0.5, 1});
    ui.m_bottomNode->setPositionY(ui.m_bottomNode->getPositionY() - extra);
    const Size room = ui.m_bagNode->getContentSize();
    ui.m_bagNode->setContentSize({room.width, room.height + forBag});
    bag = ui.m_bagNode->add(make<BedgeBagNode>(forBag));
    bag->setAnchorPoint({0.5, 1});
    bag->setPosition(room.width / 2, room.height + forBag);
    ui.stretch(forMiddle);
  }

  void turn() {
    choose("");
    // The panel hears this message too; "0" means no badge to choose(), so its own observer at
    // most clears the slots once more.
    CCSafeNotificationCenter::postNotification(BEDGE_COMPOSE_MSG, "0");
  }

  void choose(const std::string& id) {
    const auto badge = id == "0" ? std::nullopt : getBadge(id);
    // onEnter() passes badgeId itself as id, so id must not be read after this assignment. An id
    // without a badge ends up as "".
    badgeId = badge ? id : "";
    bag->mark(badgeId);
    for (auto* slot : {&ui.whole, &ui.left, &ui.right}) slot->clear();
    ui.showDecoration(!isComposing());
    // The button is set for the empty case first; the early return below then leaves it disabled
    // and the number blank.
    ui.m_composeBtn->setTitle(getLang(isComposing() ? "160303" : "160304"));
    ui.m_composeBtn->setEnabled(badge.has_value());
    ui.m_numLabel->setString("");
    if (!badge) return;
    for (auto* slot : consumed()) slot->show(*badge);
    if (const auto made = getBadge(isComposing() ? badge->next : badge->lower)) {
      for (auto* slot : produced()) slot->show(*made, BadgeSlot::Blinking);
    }
    // Merging takes two. With a single badge the left slot stays filled, the right one is emptied
    // and the button is blocked.
    if (isComposing() && badge->held < 2) {
      ui.right.place->removeAllChildren();
      ui.m_composeBtn->setEnabled(false);
    }
    showCount(firstCount(*badge));
  }

  /// All pairs that are free, but only one pair the first time on this device. One badge to take apart.
  std::int64_t firstCount(const Badge& badge) const {
    if (!isComposing()) return 1;
    constexpr const char* hasComposed = "sel";
    auto& settings = engine().defaults;
    const std::int64_t wanted = settings.getBoolForKey(hasComposed) ? badge.held : 2;
    // The flag is set as soon as a badge is proposed for composing, not when the work is done.
    // With 9 held, the first call asks for 2 and the next one for 9; badgesToWorkOn() then settles
    // the final number.
    settings.setBoolForKey(hasComposed, true);
    return badgesToWorkOn(badge, mode(), wanted);
  }

  void showCount(std::int64_t chosen) {
    count = chosen;
    // count is in badges, but composing shows pairs: 6 badges read as 3, while taking 6 apart
    // reads as 6.
    ui.m_numLabel->setString(std::to_string(isComposing() ? count / 2 : count));
  }

  /// The badge, if it can be worked on; otherwise the player is told why not.
  std::optional<Badge> ready() const {
    const auto badge = badgeId.empty() ? std::nullopt : getBadge(badgeId);
    const std::string obstacle = badge ? badgeObstacle(*badge, mode()) : "";
    // Without a picked badge there is no obstacle text either, so the result is empty and no hint
    // appears.
    if (obstacle.empty()) return badge;
    LuaController::flyHint("", "", obstacle);
    return std::nullopt;
  }

  void askHowMany() {
    // ready() is asked last, so no hint flies up during the tutorial. The picker's answer comes
    // back through MAG_TOOLNUMSELVIEW_CALLBACK.
    if (host("GuideController").call("isInTutorial").flag() || !ready()) return;
    openHostScreen("ToolNumSelectView",
                   {{"itemId", badgeId},
                    {"opFrom", isComposing() ? CountPickerUse::ComposeBadges : CountPickerUse::TakeBadgesApart},
                    {"targetId", ""}});
  }

  void work() {
    const auto badge = ready();
    if (!badge) return;
    if (guideKey == composeStep) finishGuideStep(composeStep);
    if (isAsked(badgeWork)) return;
    // The count may have been set some time ago, so it is checked again against the badge as it is
    // now.
    workOnBadges(badgeId, mode(), badgesToWorkOn(*badge, mode(), count));
    // New work may begin while the last animation still runs; that animation is left to finish
    // instead of being started twice.
    if (std::exchange(isPlaying, true)) return;
    ui.playThen(isComposing() ? "compose" : "uncompose", [this] { isPlaying = false; });
  }

  void celebrate() {
    // Clears the sparks of an earlier result that showMade() has not removed yet.
    sparks->removeAllChildren();
    const auto spark = [&](const std::vector<BadgeSlot*>& slots, const char* name, int last) {
      for (const auto* slot : slots) addBatchedParticles(*sparks, name, 1, last, placeIn(*sparks, *slot->anchor));
    };
    spark(consumed(), "Crown_", 4);
    spark(produced(), "CollectionIn_", 8);
    after(0.5, [this] { showMade(); });
    const auto badge = badgeId.empty() ? std::nullopt : getBadge(badgeId);
    // The count shrinks to what is left, in whole pairs when composing: with 5 still held, a count
    // of 8 becomes 4 and the label says 2.
    if (badge && count > badge->held) showCount(isComposing() ? badge->held - badge->held % 2 : badge->held);
  }

  void showMade() {
    sparks->removeAllChildren();
    // Half a second has passed since celebrate(), and the player may have turned the tab or lost
    // the pick, so both badge and product are worked out again.
    const auto badge = badgeId.empty() ? std::nullopt : getBadge(badgeId);
    const auto made = badge ? getBadge(isComposing() ? badge->next : badge->lower) : std::nullopt;
    if (!made) return;
    for (auto* slot : produced()) slot->celebrate(getLang(isComposing() ? "111663" : "160375", made->name));
  }

  /// The guide's hand is larger on tablets.
  Ref<Node> buttonArea() {
    if (!CCCommonUtilsForLua::isIosAndroidPad()) return ui.m_composeBtn;
    const Size size = ui.m_composeBtn->getContentSize();
    const auto area = ui.m_composeBtn->getParent()->add(make<Node>());
    // An empty node around the button's centre gives the guide a larger frame: a button of 200 by
    // 80 yields 480 by 192.
    area->setContentSize({size.width * 2.4, size.height * 2.4});
    area->setAnchorPoint({0.5, 0.5});
    area->setPosition(ui.m_composeBtn->getBoundingBox().center());
    return area;
  }

  BadgePanelUi ui;
  const Tab firstTab;
  TabBar tabs;
  // These point into ui, which is part of the same object, so the slots live as long as the lists.
  const std::vector<BadgeSlot*> single{&ui.whole};
  const std::vector<BadgeSlot*> pair{&ui.left, &ui.right};
  Ref<BedgeBagNode> bag;
  Ref<Node> sparks;
  std::string badgeId;     ///< that the player has picked; "" for none
  std::int64_t count = 0;  ///< of badges that go into the work
  std::string guideKey;
  bool isPlaying = false;  ///< the panel still shows the work
};

const RegisterScreen<BedgeComposeView> screen{"game.CommonPopup.Knight.BedgeComposeView"};
// Reads screen.path, so it must stay below screen: objects in one source file are initialised in
// the order of their definitions.
const OpenEvent opener{"open_BedgeComposeView", screen.path, OpenEvent::Panel, OpenEvent::Data};

}  // namespace

}  // namespace kingdom
