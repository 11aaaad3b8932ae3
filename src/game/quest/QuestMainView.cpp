#include "CommonLib/externPlus.h"
#include "engine/Engine.h"
#include "game/LiBao/LuaGoldExchangeAdView.h"
#include "game/animation/DropRdAni.h"
#include "game/quest/QuestStageBox.h"
#include "game/quest/QuestViewCell.h"
#include "game/quest/RecommendedQuest.h"
#include "game/quest/questActions.h"
#include "game/utility/guide.h"
#include "screen/ListView.h"
#include "screen/OpenEvent.h"
#include "screen/centred.h"
#include "screen/game.h"
#include "screen/loadPack.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

// What the game's guide points at here
constexpr const char* backStep = "AC_back";
constexpr const char* listStep = "AC_normal";
constexpr const char* stageStep = "AC_stage";

/// Lessons in which the screen keeps back what would distract the player.
bool isLesson() {
  const std::string step = host("GuideController").call("getCurGuideID").text();
  return step == "3076000" || step == "3404300";
}

/// The game calls it when the player taps what the guide points at.
void whenGuided(const Value& tapped) { host("GuideController").call("share").call("setCallback", tapped); }

/// What to do next: the recommended quest, four others, and the stage that all of them count for.
class QuestMainView : public PopupView {
 public:
  void build() override {
    loadPack("renwu");
    load(ui);
    beginPanel(getLang("107500"));
    fitScreen(showAdvert());
    const bool isTablet = CCCommonUtilsForLua::isIosAndroidPad();
    list = ui.m_listContainer->add(
        make<List>(ui.m_listContainer->getContentSize(), isTablet ? Size{1488, 460} : Size{620, 185}));
    list->setBounceable(false);
    list->setTapSlip(30);
    list->touched = [this](const QuestRow& row) {
      if (!isGuided) tapQuest(row.quest);
    };
    recommended = add(make<RecommendedQuest>(ui));
    stage = add(make<QuestStageBox>(ui));
    addGuideTaps();
    refreshOn({"questStateUpdate"}, [this] { refreshView(); });
    refreshOn({}, [this] {
      if (isLesson()) ui.m_noQuestText->setVisible(false);
    });
    observe("questStateUpdate", [this](const Value& claim) {
      if (claim && !isLesson()) stage->flyFromClaim();
    });
    observe("msg.play.drop.rd", [this](const Value& resource) { dropResource(resource); });
  }

  Ref<Node> getGuideNode(const std::string& key) override {
    if (key == rewardStep) return guideToReward();
    if (key == backStep) return guideBack();
    if (key != listStep && key != stageStep) return nullptr;
    guideKey() = key;
    return key == listStep ? ui.m_listContainer : ui.m_stageGuideNode;
  }

 private:
  using List = ListView<QuestViewCell, QuestRow>;

  /// The layout stands half-way: everything below the strip makes room for it, or moves into the room that it leaves.
  /// Answers how far down that is.
  double showAdvert() {
    const double half = LuaGoldExchangeAdView::small.height / 2 * phoneLayoutScale();
    const bool isThere = host("LiBaoController").call("isStoreBarOn").flag();
    ui.m_advBaseNode->setVisible(isThere);
    if (isThere) ui.m_advNode->add(make<LuaGoldExchangeAdView>("0", true));
    return isThere ? half : -half;
  }

  void fitScreen(double down) {
    ui.m_viewBaseNode->setPositionY(ui.m_viewBaseNode->getPositionY() - down);
    const double usual = ui.m_viewBg->getContentSize().height;
    changeBGHeight(ui.m_viewBg);
    growDown(*ui.m_listContainer, ui.m_viewBg->getContentSize().height - usual - down);
  }

  void refreshView() {
    recommended->refresh();
    const Quest* advised = recommended->getQuest();
    std::vector<QuestRow> rows;
    for (auto& quest : listedQuests(advised ? advised->id : "")) {
      rows.push_back({std::move(quest), static_cast<int>(rows.size())});
    }
    ui.m_noQuestText->setVisible(rows.empty());
    ui.m_noQuestText->setString(getLang("107530"));
    list->show(std::move(rows), List::Offset::Keep);
  }

  void dropResource(const Value& resource) {
    if (!resource.isNumber() || resource.integer() < 0) return;
    add(DropRdAni::create(static_cast<int>(resource.integer())))->setScale(phoneLayoutScale());
  }

  // The guide

  static std::string& guideKey() { return QuestMemory::getInstance().m_guideKey; }

  /// While the guide points at the list, taps on it are for the guide.
  void addGuideTaps() {
    const auto taps = add(make<TapTracker>(TapLimit{.distance = 30, .way = TapLimit::UpAndDown, .inside = true}));
    const auto addStep = [&](const char* step, const Ref<Node>& area) {
      taps->addArea(area, [step] {
        if (guideKey() != step) return;
        guideKey().clear();
        finishGuideStep(step);
      });
    };
    addStep(listStep, ui.m_listContainer);
    addStep(stageStep, ui.m_stageGuideNode);
    taps->held = [this](bool isDown) {
      if (isDown) isGuided = guideKey() == listStep;
    };
  }

  Ref<Node> guideBack() {
    guideKey() = backStep;
    whenGuided([] {
      finishGuideStep(backStep);
      goBackPopupView();
    });
    return host("UIComponent").call("getInstance").getProperty("m_popupReturnBtn").object<Node>();
  }

  /// Without a reward to take, the step is over at once.
  Ref<Node> guideToReward() {
    const Quest* quest = recommended->getQuest();
    if (!quest || quest->state != QuestState::COMPLETE) {
      if (!std::exchange(hasSkippedReward, true)) finishGuideStep(rewardStep);
      return nullptr;
    }
    hasSkippedReward = false;
    guideKey() = rewardStep;
    whenGuided(whileAlive([this] { recommended->goOn(); }));
    return ui.m_btnReward;
  }

  QuestLayout ui;
  Ref<List> list;
  Ref<RecommendedQuest> recommended;
  Ref<QuestStageBox> stage;
  bool hasSkippedReward = false;
  bool isGuided = false;  ///< the last finger on the list
};

const RegisterScreen<QuestMainView> screen{"game.quest.QuestMainView"};
const OpenEvent opener{"open_QuestMainView", screen.path, OpenEvent::QuestPanel};

}  // namespace

}  // namespace kingdom
