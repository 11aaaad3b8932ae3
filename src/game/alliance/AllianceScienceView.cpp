/*
 * Lays out the alliance's sciences as a foldable list and opens the donation window for the one
 * tapped. showTree() reads the points and floors, rows() turns them into list rows that carry
 * their own tap handlers, and the list draws those. Folding changes the floors kept here and posts
 * a notification, which has the rows built again. The science opened last is remembered through a
 * notification too, so that onEnter() can open its window again when the player returns from
 * getting what he lacked.
 */
#include "game/alliance/membership.h"
#include "game/alliance/scienceCells.h"
#include "game/alliance/scienceCommands.h"
#include "game/utility/utilityFunc.h"
#include "screen/ListView.h"
#include "screen/OpenEvent.h"
#include "screen/game.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// A science whose donation window has been opened; with its id.
constexpr const char* donationOpened = "msg_science_lackof_resource";
/// The game says so when sciences have changed, and the tree when a floor folds.
constexpr const char* treeChanged = "msg_update_all_sc_da";

/// The sciences of the alliance, floor by floor. Members give to them, and leaders start their research.
class AllianceScienceView : public PopupView {
 public:
  void build() override {
    load(ui);
    beginPanel(MainBar::Plain);
    const auto ground = add(make<Node>(), -1);
    ground->setPositionY(-getExtendHeight());
    fillBackground(ground);
    // A flag left from an earlier visit would otherwise open a donation window at some later
    // onEnter(), without the player having left this view for it.
    sharedData().setProperty(returnsFromShortage, false);
    ui.m_titleTxt->setString(getLang("115159"));
    ui.m_contrNameLabel->setString(getLang("115800"));
    growDown(*ui.m_listNode);
    list = ui.m_listNode->add(make<Tree>(ui.m_listNode->getContentSize()));

    if (ui.m_guideBtn) {
      ui.m_guideBtn->setTitle(getLang("115837"));
      ui.m_guideBtn.on([] {
        // The rank is asked again at the tap, as it may have changed since onEnter() showed or hid
        // the button.
        if (isAllianceLeader()) openHostScreen("AllianceScienceClassView");
      });
    }
    ui.m_tipBtn.on([] { showHelp("45205"); });
    observe("msg_al_science_point", [this](const Value&) { showContribution(); });
    // Builds the rows from the floors already held, so folds stay as the player left them, and
    // keeps the offset so that the list doesn't jump under his finger.
    observe(treeChanged, [this](const Value&) { list->show(rows(), Tree::Offset::Keep); });
    observe(donationOpened, [this](const Value& id) { lastOpened = id.integer(); });
    // Asks the server just when the flag exists and is false; without the flag nothing is sent,
    // and onEnter() shows what there is.
    const Value isThere = sharedData().getProperty("scienceInfo").getProperty("IsHasData");
    if (isThere && !isThere.flag()) askForSciences(whileAlive([this] { showTree(); }));
  }

 protected:
  void onEnter() override {
    if (ui.m_guideBtn) ui.m_guideBtn->setVisible(isAllianceLeader());
    showContribution();
    showTree();
    // Without a science opened in this view there is nothing to return to. The flag is cleared
    // after use, or the next onEnter() would open the window once more.
    if (lastOpened == 0 || !sharedData().getProperty(returnsFromShortage).flag()) return;
    openDonation(lastOpened);
    sharedData().setProperty(returnsFromShortage, false);
  }

 private:
  using Tree = ListView<ScienceTreeCell, ScienceRow>;
  /// Set by the game when the player comes back from getting what a donation lacked.
  static constexpr const char* returnsFromShortage = "alscience_lackres";

  void showContribution() { ui.m_contrLabel->setString(CC_CMDITOA(allianceInfo().getProperty("accPoint"))); }

  void showTree() {
    // The order matters: the floors in sight depend on the points, the rows on both, and the
    // scrolling on the rows that the list then holds.
    points = alliancePoints();
    floors = floorsInSight(allianceScienceFloors(), points);
    list->show(rows());
    showRecommended();
  }

  std::vector<ScienceRow> rows() {
    std::vector<ScienceRow> rows;
    for (const auto& floor : floors) {
      // The handler takes the number and not the floor, since showTree() replaces the vector and a
      // reference into it would dangle. An open floor with three known sciences gives four rows, a
      // folded one just this head.
      rows.push_back({.floor = floor.number,
                      .title = titleOf(floor),
                      .isOpen = floor.isOpen,
                      .tapped = [this, number = floor.number] { fold(number); }});
      if (!floor.isOpen) continue;
      for (const auto id : floor.sciences) {
        if (allianceScience(id).name.empty()) continue;  // the game has dropped it, as for who has left the alliance
        rows.push_back({.floor = floor.number,
                        .science = id,
                        .isLocked = floor.isLocked,
                        .tapped = [id, isLocked = floor.isLocked] { openScience(id, isLocked); }});
      }
    }
    return rows;
  }

  std::string titleOf(const ScienceFloor& floor) const {
    // A locked floor tells the points there are and those it needs. Of the others the last in
    // sight shows the points alone, and the rest have no title. back() needs at least one floor,
    // which holds as rows() calls this from its loop over them.
    if (floor.isLocked) return getLang("115162", points, floor.neededPoints);
    return floor.number == floors.back().number ? getLang("115578", points) : "";
  }

  void fold(std::int64_t number) {
    for (auto& floor : floors) {
      if (floor.number == number) floor.isOpen = !floor.isOpen;
    }
    CCSafeNotificationCenter::postNotification(treeChanged);
  }

  void showRecommended() {
    auto& sciences = host("ScienceController");
    if (sciences.call("getRecommendedSciCnt").integer() == 0) return;
    // A pair: the number of the floor, then the place of the science on it, counted from 1. On a
    // floor of five sciences the places 1 to 5 pass the check below; 0, 6 or an unknown floor
    // leave the list where it is.
    const Value at = sciences.call("getFirstRecScienceIdPos");
    const std::int64_t number = at[0].integer();
    const std::int64_t place = at[1].integer();
    const auto all = allianceScienceFloors();
    const auto floor = std::ranges::find(all, number, &ScienceFloor::number);
    if (floor == all.end() || place < 1 || place > static_cast<std::int64_t>(floor->sciences.size())) return;
    const double margin = CCCommonUtilsForLua::isIosAndroidPad() ? 0 : 20;
    const double way = scrollToScience(list->getRows(), number, place, list->getViewSize().height, margin);
    // The way is counted from the lowest offset: with that at -900 and a way of 250 the list goes
    // to -650.
    list->setContentOffset({0, list->minContainerOffset().y + way});
  }

  static void openScience(std::int64_t id, bool isFloorLocked) {
    if (isStillLocked(allianceScience(id), isFloorLocked)) return hint(getLang("115806"));
    // Posted before the window opens, so that lastOpened is set by the time the player can leave
    // for what he lacks. onEnter() calls openDonation() directly, as it already has the id.
    CCSafeNotificationCenter::postNotification(donationOpened, id);
    openDonation(id);
  }

  static void openDonation(std::int64_t id) {
    openWindow("game.alliance.AllianceScienceDonateView", {{"scienceId", id}});
    // With no donations left, the game is told to start its refresh for this science.
    if (allianceScience(id).donations <= 0) host("ScienceController").call("startDonateRefresh", id);
  }

  struct Ui : Layout {
    Ui() : Layout("AllianceScienceView_lua.ccbi", {.groups = {5, 7, 11, 502, 513}}) {}
    OUTLET(Label, m_titleTxt);
    OUTLET(Node, m_listNode);
    OUTLET(Label, m_contrNameLabel);
    OUTLET(Label, m_contrLabel);
    OUTLET(ControlButton, m_guideBtn, "onGuideClick");
    OUTLET(ControlButton, m_tipBtn, "onTipBtnClick");
  } ui;
  Ref<Tree> list;
  std::vector<ScienceFloor> floors;
  std::int64_t points = 0;      ///< of the alliance, when the tree was last laid out
  std::int64_t lastOpened = 0;  ///< the science whose donation window was opened last
};

const RegisterScreen<AllianceScienceView> screen{"game.alliance.AllianceScienceView"};
const OpenEvent opener{"open_AllianceScienceView", screen.path, OpenEvent::Panel};

}  // namespace

}  // namespace kingdom
