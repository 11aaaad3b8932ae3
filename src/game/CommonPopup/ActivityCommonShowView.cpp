#include "CommonLib/externPlus.h"
#include "CommonLib/hostEvents.h"
#include "Editor/CustomUtility.h"
#include "game/CommonPopup/ActivityCommonShowCells.h"
#include "game/CommonPopup/ActivityDetailBase.h"
#include "game/CommonPopup/activityActions.h"
#include "game/CommonPopup/activityShares.h"
#include "game/CommonPopup/activityStory.h"
#include "screen/game.h"

namespace kingdom {

namespace {

constexpr const char* luckyDayId = "57091";
constexpr const char* refineId = "57156";

/// The page of most activities: what it is about, what can be won, where to play it, and one button. Everything on it
/// comes from the activity's record and its configured row.
class ActivityCommonShowView : public ActivityDetailBase {
 public:
  using ActivityDetailBase::ActivityDetailBase;

  bool build() override {
    const Value activity = getObj();
    if (!activity || !CustomUtility::LoadUi(ui, *this)) return false;
    setContentSize(size);
    ui.m_btn->setVisible(false);
    addAction(activity.getProperty("exchange").text());
    addOwnControl();
    fillColumn(activity);
    return true;
  }

  void callHelp() override {
    if (m_id == luckyDayId) YesNoDialog::show(getLang("9401239"));
  }

 private:
  void offer(const std::string& title, std::function<void()> pressed) {
    ui.m_btn->setVisible(true);
    CCCommonUtilsForLua::setButtonTitle(ui.m_btn.get(), title);
    ui.on("onClickBtn", std::move(pressed));
  }

  void addAction(const std::string& exchange) {
    if (m_id == refineId) {
      offer(getLang("138113"), refine);
    } else if (exchange == "12") {
      const auto recall = ui.m_btn->add(make<RecallShare>());
      offer(getLang("150932"), [recall] { recall->share(); });
    } else if (exchange == "14") {
      add(make<ActivityCommonShowDoubleButton>());
    } else if (const auto action = activityAction(exchange)) {
      offer(action->title, [this, run = action->run] {
        if (const Value activity = getObj()) run(activity);
      });
    }
  }

  static void refine() {
    constexpr const char* refineScreens = "HeroManager.jumpIntoPropertyXL";
    if (!hasGlobal(refineScreens)) return;
    closeTopPopup();
    askFeature(refineScreens);
  }

  /// What other features put over the page of their activity.
  void addOwnControl() {
    Value control;
    if (m_id == "57139") control = askFeature("ActivitySacrificeBtnCell.new");
    if (m_id == "57141") control = askFeature("ActivityIphoneCell.new");
    if (const auto node = control.object<Node>()) add(node);
  }

  void fillColumn(const Value& activity) {
    column = ui.m_listNode->add(make<ScrollColumn>(ui.m_listNode->getContentSize()));
    TextStyle style = activityText;
    style.width = 518;
    column->write(activityStory(m_id, activity), style);
    column->skip(gap);

    std::vector<std::string> rewards;
    for (const auto& id : activity.getProperty("rewardIds").items()) rewards.push_back(id.text());
    if (!rewards.empty()) addStrip<ActivityCommonShowToolCell>("150217", rewards);
    if (activity.getProperty("exchange").text() == "13") addStrip<ActivityPintuEnterCell>("105848", listed("gear1"));
    if (const auto block = makeOwnBlock()) {
      column->hang(block);
      column->skip(gap);
    }
    const double left = -column->getContentSize().width / 2;
    for (const auto& jump : activityJumps(row("desc_tips"), row("desc_gotype"), row("gotype"), row("go")))
      column->hang(make<ActivityCommonShowJumpCell>(jump, ui.m_listNode), left);
  }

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

  /// The same for the column.
  Ref<Node> makeOwnBlock() {
    if (m_id == "57136") return askFeature("ActivityLoveProNode.new", m_id, ui.m_listNode.get()).object<Node>();
    if (m_id != luckyDayId) return nullptr;
    const auto packs = askFeature("LuckyDayPayCell.create").object<Node>();
    setShowHelpBtn(packs != nullptr);
    return packs;
  }

  std::string row(const char* field) const { return CCCommonUtilsForLua::getPropById(m_id, field); }
  std::vector<std::string> listed(const char* field) const {
    const std::string text = row(field);
    return text.empty() ? std::vector<std::string>() : CCCommonUtilsForLua::splitString(text, ";");
  }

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
