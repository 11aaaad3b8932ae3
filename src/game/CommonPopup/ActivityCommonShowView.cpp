/*
 * Fills the generic activity page. build gives up without a record; otherwise it loads the layout,
 * hides the button and lets addAction decide by id or exchange code whether one is offered. Then
 * an extra control may be added, and fillColumn stacks story, rewards, puzzles, packs and jumps in
 * that order. Record and configured row are both looked up by m_id, and the record once more when
 * a registered screen is opened.
 */
#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"
#include "Editor/CustomUtility.h"
#include "game/CommonPopup/ActivityCommonShowCells.h"
#include "game/CommonPopup/ActivityDetailBase.h"
#include "game/CommonPopup/activityScreens.h"
#include "game/CommonPopup/activityShares.h"
#include "game/CommonPopup/activityStory.h"
#include "game/activity/LuckyDay/LuckyDayPayCell.h"
#include "game/activity/iphone/ActivityIphoneCell.h"
#include "game/activity/pageButton.h"
#include "game/hero/heroOperations.h"
#include "game/utility/gameConst.h"
#include "screen/fields.h"
#include "screen/game.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

constexpr const char* refineId = "57156";

/// The page of most activities: what it is about, what can be won, where to play it, and one button. Everything on it
/// comes from the activity's record and its configured row.
class ActivityCommonShowView : public ActivityDetailBase {
 public:
  using ActivityDetailBase::ActivityDetailBase;

  void build() override {
    const Value activity = getObj();
    if (!activity) return giveUp();
    load(ui);
    setContentSize(size);
    // Only offer shows it again, so an unknown exchange code leaves a page without this button.
    ui.m_btn->setVisible(false);
    addAction(activity.getProperty("exchange").text());
    addOwnControl();
    fillColumn(activity);
  }

  void callHelp() override {
    if (m_id == luckyDayId) YesNoDialog::show(getLang("9401239"));
  }

 private:
  void offer(const std::string& title, std::function<void()> pressed) {
    ui.m_btn->setVisible(true);
    CCCommonUtilsForLua::setButtonTitle(ui.m_btn, title);
    ui.m_btn.on(std::move(pressed));
  }

  void addAction(const std::string& exchange) {
    // The id goes before the code: this activity gets the refining button whatever its exchange
    // says.
    if (m_id == refineId) return offer(getLang("138113"), refine);
    if (exchange == "12") {
      const auto recall = ui.m_btn->add(make<RecallShare>());
      return offer(getLang("150932"), [recall] { recall->share(); });
    }
    // Added in place of m_btn, which stays hidden.
    if (exchange == "14") return addChild(make<ActivityCommonShowDoubleButton>());
    if (exchange == "15") return offer(getLang("151877"), goToWorld);
    if (exchange == "16") return offer(getLang("2000214") + getLang("102009"), openHospital);
    const auto* screen = activityScreen(exchange);
    if (!screen) return;
    // Asked for while the page is built and not at the press, and only for screens that name a
    // request.
    if (screen->dataRequest) host("ActivityController").call(screen->dataRequest, m_id);
    offer(screen->title("150332"), [this, screen] {
      // The record is fetched anew, since it may be gone by the time of the press; then nothing
      // opens.
      if (const Value activity = getObj()) screen->open(activity, true);
    });
  }

  static void refine() {
    closeTopPopup();
    openRefiningOfAnyHero();
  }

  static void goToWorld() { host("SceneController").call("gotoScene", int{SCENE_ID_WORLD}); }

  static void openHospital() {
    auto& buildings = host("FunBuildController");
    const Value hospital = buildings.call("getMaxLvBuildByType", FUN_BUILD_HOSPITAL);
    // Without a hospital the answer is 0, and returning before closeTopPopup leaves the page open.
    if (hospital.integer() == 0) return;
    closeTopPopup();
    openHostScreen("BuildingHospitalPopUpView", {{"buildInfo", buildings.call("getFunbuildForLua", hospital)}});
  }

  /// What other features put over the page of their activity.
  void addOwnControl() {
    Value control;
    if (m_id == "57139")
      control = createPageButton(getLang("102323"), [] { openPanel("game.activity.Sacrifice.ActivitySacrificeView"); });
    if (m_id == "57141") control = make<ActivityIphoneCell>();
    // For other activities control is still empty, so there is no node and nothing is added.
    if (const auto node = control.object<Node>()) add(node);
  }

  void fillColumn(const Value& activity) {
    column = ui.m_listNode->add(make<ScrollColumn>(ui.m_listNode->getContentSize(), ScrollColumn::InTheMiddle));
    // A copy, so the width of 518 applies to this page and leaves activityText as it is.
    TextStyle style = activityText;
    style.width = 518;
    column->write(activityStory(m_id, activity), style);
    column->skip(gap);

    std::vector<std::string> rewards;
    for (const auto& id : activity.getProperty("rewardIds").items()) rewards.push_back(id.text());
    if (!rewards.empty()) addStrip<ActivityCommonShowToolCell>("150217", rewards);
    if (activity.getProperty("exchange").text() == "13") addStrip<ActivityPintuEnterCell>("105848", listed("gear1"));
    if (const auto packs = makePacks()) {
      column->hang(packs);
      column->skip(gap);
    }
    // The column's x runs from its middle: a width of 600 gives -300, so the jumps start at its
    // left edge.
    const double left = -column->getContentSize().width / 2;
    for (const auto& jump : activityJumps(row("desc_tips"), row("desc_gotype"), row("gotype"), row("go")))
      column->hang(make<ActivityCommonShowJumpCell>(jump, ui.m_listNode), left);
  }

  // CellT needs a constructor from an id and the list, and a static cellWidth. The strip is
  // centred by moving it left by half its width: one 400 wide starts at -200.
  template <class CellT>
  void addStrip(const char* title, const std::vector<std::string>& ids) {
    std::vector<Ref<Node>> cells;
    for (const auto& id : ids) cells.push_back(make<CellT>(id, ui.m_listNode));
    const auto strip = make<ActivityShowCellView>();
    strip->setTitle(getLang(title));
    strip->show(cells, CellT::cellWidth);
    column->hang(strip, -strip->getContentSize().width / 2);
    column->skip(gap);
  }

  /// On the lucky day, packs with more luck.
  Ref<Node> makePacks() {
    if (m_id != luckyDayId) return nullptr;
    const auto packs = LuckyDayPayCell::create();
    // Help is offered only when the packs could be made; callHelp answers for the same activity.
    setShowHelpBtn(packs != nullptr);
    return packs;
  }

  std::string row(const char* field) const { return CCCommonUtilsForLua::getPropById(m_id, field); }
  std::vector<std::string> listed(const char* field) const { return listOf(row(field)); }

  static constexpr double gap = 10;

  struct Ui : Layout {
    Ui() : Layout("ActivityCommonShowView.ccbi") {}
    OUTLET(Node, m_listNode);
    OUTLET(ControlButton, m_btn, "onClickBtn");
  } ui;
  Ref<ScrollColumn> column;
};
const RegisterActivityPage<ActivityCommonShowView> page{genericActivityPage};

}  // namespace

}  // namespace kingdom
