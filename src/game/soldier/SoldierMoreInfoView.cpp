/*
 * Shows a building's units as cards, with the abilities and free number of the current one below.
 * `shown` is the index into `units` that ties the parts together: the cards report a turn,
 * turnTo() moves the index, and unit() fetches the matching record from the game whenever one is
 * needed. The dismissal panel asks through the same unit(), so it follows the cards.
 * openUnitDetails() and the host event lead here with the same arguments, which the constructor
 * reads.
 */
#include "game/soldier/SoldierMoreInfoView.h"

#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"
#include "engine/Action.h"
#include "engine/ScrollView.h"
#include "game/city/buildings.h"
#include "game/soldier/AbilityLine.h"
#include "game/soldier/DismissPanel.h"
#include "game/soldier/UnitCards.h"
#include "game/soldier/armies.h"
#include "game/utility/numberTexts.h"
#include "screen/fields.h"
#include "screen/game.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// The units that a building makes: their values on cards to swipe through, below them the abilities of the one that is
/// shown, and a way to dismiss some of it.
class SoldierMoreInfoView : public PopupView {
 public:
  // Swiping is on unless the arguments say otherwise.
  explicit SoldierMoreInfoView(const Value& arguments)
      : building(arguments["m_buildingId"].integer()),
        canSwipe(!arguments.has("scrolls") || arguments["scrolls"].flag()) {
    // Inserting at the front turns the order round: ids a, b, c become c, b, a. The index of the
    // first card is therefore looked up afterwards.
    for (const auto& id : arguments["m_armyIds"].items()) units.insert(units.begin(), id.text());
    const auto first = std::ranges::find(units, arguments["m_info"].getProperty("armyId").text());
    shown = static_cast<int>(first - units.begin());
  }

  void build() override {
    // The search leaves `shown` at the size of the list when the unit is not in it, and an empty
    // list gives 0 of 0. Stopping here keeps unit() from reading past the end.
    if (shown >= static_cast<int>(units.size())) return giveUp();
    loadPictures();
    load(ui);
    fitScreen();
    registerTouchFuncs();
    ui.m_titlename->setString(getLang("102271"));
    ui.m_subtitlename2->setString(getLang("160112"));
    ui.m_subtitlename3->setString(getLang("103698"));
    ui.m_toLeft->setVisible(false);
    ui.m_toRight->setVisible(false);
    list = ui.m_infoList->add(make<ScrollView>(ui.m_infoList->getContentSize()));
    // Passes a way to get the unit and not a record, because the unit changes with each swipe.
    dismissal = add(make<DismissPanel>(ui, [this] { return unit(); }));
    dismissal->toggled = [this] {
      // Each opening starts from 0, so a number chosen for one unit does not carry over to the
      // next. The list behind does not scroll until the panel closes.
      if (dismissal->isOpen()) dismissal->choose(0);
      list->setTouchEnabled(!dismissal->isOpen());
    };
    showCards();
    showAbilities();
    // Sends the news after closing, so that the troop list, which listens for it, redraws with the
    // new numbers.
    ui.m_closeBtn.on([this] { closeThen([] { CCSafeNotificationCenter::postNotification(MSG_TROOP_NUMS_REFRESH); }); });
    refreshOn({ARMY_NUM_CHANGE, MSG_UPDATE_ARMY_DATA}, [this] { refresh(); });
  }

  bool onTouchBegan(Point point) override { return dismissal->press(point); }
  void onTouchEnded(Point point) override { dismissal->release(point); }

 protected:
  // Goes through the layout's own groups; the sheet from loadPictures() is not handed back here.
  void onCleanup() override {
    for (const int group : ui.getOptions().groups) CCLoadSprite::doResourceByCommonIndex(group, false);
  }

 private:
  Value unit() const { return host("GlobalData").call("getArmyInfoById", units[static_cast<std::size_t>(shown)]); }

  /// Each barracks has a sheet for the pictures of its troops, which other screens go on using.
  void loadPictures() const {
    constexpr std::int64_t firstBarracks = 423;
    constexpr std::int64_t firstSheet = 200;
    // Building 425000000 gives 425 - 423 + 200 = sheet 202. Below 224000000 the result is 0 or
    // less and nothing is loaded.
    const std::int64_t sheet = building / 1'000'000 - firstBarracks + firstSheet;
    if (sheet > 0) CCLoadSprite::doResourceByCommonIndex(static_cast<int>(sheet), true);
  }

  void fitScreen() {
    beginPanel();
    setContentSize(engine().getScreenSize());
    ui.nodeccb->setPositionY(getExtendHeight() / 2);
    // Part of the added height is kept back. On a phone with 284 to spare, 124 remain: top and
    // bottom move 62 apart each way, and the bars and the list grow by 124. With less than 160 to
    // spare the value is negative and the parts shrink.
    const double extra = getExtendHeight() - (CCCommonUtilsForLua::isIosAndroidPad() ? 20 : 160);
    ui.m_topNode->setPositionY(ui.m_topNode->getPositionY() + extra / 2);
    ui.m_bottomNode->setPositionY(ui.m_bottomNode->getPositionY() - extra / 2);
    for (const Ref<Node>& part : {ui.m_BG.get(), ui.m_midBG.get(), ui.m_leftbar.get(), ui.m_rightbar.get()}) {
      const Size size = part->getContentSize();
      part->setContentSize({size.width, size.height + extra});
    }
    growDown(*ui.m_infoList, extra);
  }

  void showCards() {
    std::vector<UnitCard> all;
    for (const auto& id : units) all.push_back({id, building});
    const auto cards = ui.m_soldierHNode->add(make<UnitCards>(std::move(all), shown, canSwipe));
    cards->turned = [this](int next) { turnTo(next); };
  }

  void turnTo(int next) {
    if (next == shown) return;  // after two quick swipes, of which the first has told of both
    // Compared before `shown` changes, as the direction is lost afterwards.
    const bool isForward = next > shown;
    shown = next;
    // Builds the new unit's lines first, because slideIn() moves whatever lines the list holds.
    showAbilities();
    slideIn(isForward ? 1 : -1);
    refresh();
  }

  // New arms have it at once; other units need their building to exist and to have reached the
  // level from the shared data.
  bool hasStarAbility() const {
    const auto home = findBuilding(building);
    const Value level = sharedData().getProperty("soldierskillStar");
    return unit().call("isNewArms").flag() || (home && home->level >= level.integer());
  }

  void showAbilities() {
    const Ref<Node>& place = list->getContainer();
    place->removeAllChildren();
    if (!unit()) return;
    // The star ability has the last index, so leaving it out just shortens the loop by one.
    const int count = hasStarAbility() ? starAbility + 1 : starAbility;
    for (int index = 0; index < count; ++index) {
      const auto line = place->add(make<AbilityLine>(unit(), building, index, ui.m_infoList));
      // Heights count from the bottom, so the first ability gets the largest. With 4 lines of 123,
      // index 0 sits at 369 and index 3 at 0.
      line->setPositionY((count - 1 - index) * AbilityLine::height);
      line->mayTell = [this] { return !dismissal->isOpen(); };
    }
    list->setScrollSize({list->getViewSize().width, count * AbilityLine::height});
    // The lowest offset brings the top of the list into view, so a new unit starts with its first
    // ability.
    list->setContentOffset(list->minContainerOffset());
  }

  /// One after another, from the side that the cards come from.
  void slideIn(int side) {
    constexpr double way = 640;
    double wait = 0;
    for (const auto& line : list->getContainer()->getChildren()) {
      line->setPositionX(side * way);
      // Each line starts 0.15 s after the one before and moves for 0.2 s, so four lines have
      // arrived after 0.65 s. The move undoes the shift exactly, and the line ends at x = 0.
      line->runAction(sequence({delay(wait), moveBy(0.2, {-side * way, 0})}));
      wait += 0.15;
    }
  }

  // Both halves read the current unit, so this has to run after a turn as well as on army news.
  void refresh() {
    ui.m_curnum->setString(CC_CMDITOA(unit().getProperty("free")));
    dismissal->refresh();
  }

  struct Ui : DismissLayout {
    Ui() : DismissLayout("SoldierMoreInfoview_lua.ccbi", {.groups = {502, 510, 4, 7, 513}}) {}
    OUTLET(Node, m_topNode);
    OUTLET(Node, m_bottomNode);
    OUTLET(Node, m_BG);
    OUTLET(Node, m_midBG);
    OUTLET(Node, m_leftbar);
    OUTLET(Node, m_rightbar);
    OUTLET(Node, m_infoList);
    OUTLET(Node, m_soldierHNode);
    OUTLET(Label, m_curnum);
    OUTLET(Label, m_titlename);
    OUTLET(Label, m_subtitlename2);
    OUTLET(Label, m_subtitlename3);
    OUTLET(Node, m_toLeft);
    OUTLET(Node, m_toRight);
    OUTLET(ControlButton, m_closeBtn, "onCloseClick");
  } ui;
  std::vector<std::string> units;
  const std::int64_t building;
  const bool canSwipe;
  int shown;  ///< the place of the unit whose abilities are shown
  Ref<ScrollView> list;
  Ref<DismissPanel> dismissal;
};

const RegisterScreen<SoldierMoreInfoView> screen{"game.soldier.SoldierMoreInfoView"};

/// The game numbers the ids.
const HostEvent opener{"onOpen_SoldierMoreInfoView", [](Value& data, const std::string&) {
                         if (!data) return;
                         Value::Dictionary numbered = data["m_armyIds"].entries();
                         // The keys are texts, and as texts "10" would come before "2"; sorting by
                         // their value keeps the game's order.
                         std::ranges::sort(numbered, {}, [](const auto& entry) { return wholeNumber(entry.first); });
                         std::vector<std::string> units;
                         for (const auto& [number, id] : numbered) units.push_back(id.text());
                         openUnitDetails(data["m_info"], data["m_buildingId"].integer(), units, true);
                       }};

}  // namespace

// The keys here must match those that the constructor reads. `unit` should be one of `units`, or
// the screen gives up as it opens.
void openUnitDetails(const Value& unit, std::int64_t building, const std::vector<std::string>& units, bool canSwipe) {
  openWindow(screen.path, {{"m_info", unit},
                           {"m_buildingId", building},
                           {"m_armyIds", Value::list({units.begin(), units.end()})},
                           {"scrolls", canSwipe}});
}

}  // namespace kingdom
