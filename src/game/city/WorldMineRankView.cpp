/*
 * Shows three tabs in one panel: the ranking, the rewards for places and the rewards for the
 * player's own score. A tab isn't opened by its button but by the server's answer: ask() sends the
 * command, take() stores the reply, and show() draws from what is stored. Both reward tabs share
 * one list, which showRewards() fills with lines of mixed kinds, while the steps of the own score
 * also stand on a strip below it. Folding a band or claiming a step changes the stored state and
 * redraws without asking again.
 */
#include <set>

#include "CommonLib/LuaCommand.h"
#include "CommonLib/externPlus.h"
#include "Editor/CustomUtility.h"
#include "game/city/WorldMineRankPointCell.h"
#include "game/city/WorldMineRewardCell.h"
#include "game/city/WorldMineScoreCell.h"
#include "screen/ListView.h"
#include "screen/OpenEvent.h"
#include "screen/cellSize.h"
#include "screen/centred.h"
#include "screen/game.h"
#include "screen/grantedRewards.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

// The values are places in tabLooks, so both must keep the same order.
enum Tab { Scores, PlaceRewards, OwnRewards };

struct TabLook {
  const char* command;
  const char* title;
  const char* button;
  const char* heading;  ///< above the rewards of a place or score
};
// Scores has no heading because its rows go to a list of their own and never pass through
// showRewards(), which reads it.
constexpr TabLook tabLooks[] = {
    {"neutral.rank", "165216", "165218", nullptr},
    {"neutral.award.show", "165217", "165219", "165225"},
    {"neutral.score.reward.show", "165293", "165293", "165318"},
};

/// How players stand in the neutral land's event, what their places bring, and what each can claim for his own score.
class WorldMineRankView : public PopupView {
 public:
  void build() override {
    load(ui);
    beginPanel();
    enlargeOnTablet({ui.nodeccb});
    fillBackground(ui.m_bgNode, {0.5, 1});
    addTabs();
    ui.m_descLabel->setString(getLang("165221"));
    ui.m_textTitle1->setString(getLang("165222"));
    ui.m_textTitle2->setString(getLang("165223"));
    // The score the game already knows fills the label until an answer brings a newer one.
    setScore(host("ActivityController").call("getInstance").getProperty("m_neutralScore"));
    addLists();
    ui.m_btnGetMore.on([] { openWindow("game.city.WorldMineHowView"); });
  }

 protected:
  /// What the panel showed before it was covered may have changed.
  void onEnter() override {
    // The title is put back at once, while the content waits for the answer. On the first entry no
    // tab is shown yet, so the player's own rewards are asked for.
    if (shown) setTitleName(getLang(tabLooks[*shown].title));
    ask(shown.value_or(OwnRewards));
  }

 private:
  using ScoreList = ListView<WorldMineScoreCell, RankedScore>;
  using RewardList = ListView<WorldMineRewardCell, MineRewardLine>;
  using StepList = ListView<WorldMineRankPointCell, MineStepRow>;
  static constexpr double stepsHeight = 120;

  Ref<ControlButton> buttonOf(int tab) const {
    return tab == Scores ? ui.m_btnScore : tab == PlaceRewards ? ui.m_btnReward : ui.m_btnSelfReward;
  }

  void addTabs() {
    for (const int tab : {Scores, PlaceRewards, OwnRewards})
      CCCommonUtilsForLua::setButtonTitle(buttonOf(tab), getLang(tabLooks[tab].button));
    ui.m_btnScore.on([this] { ask(Scores); });
    ui.m_btnReward.on([this] { ask(PlaceRewards); });
    ui.m_btnSelfReward.on([this] { ask(OwnRewards); });
  }

  void addLists() {
    growDown(*ui.m_scoreList);
    scoreList = ui.m_scoreList->add(make<ScoreList>(ui.m_scoreList->getContentSize(), Size{620, 80}));
    const double bottom = ui.m_rewardList->getBoundingBox().bottom();
    growDown(*ui.m_rewardList);
    // The strip has to follow the lower edge of the list as it grows. If the edge goes from 200 to
    // 80, down is 120, and a strip at 300 moves to 180.
    const double down = bottom - ui.m_rewardList->getBoundingBox().bottom();
    ui.node_point->setPositionY(ui.node_point->getPositionY() - down);
    rewardList = ui.m_rewardList->add(make<RewardList>(ui.m_rewardList->getContentSize(), Size{620, 60}));
    rewardList->touched = [this](const MineRewardLine& line) {
      // Headings and rewards also report touches; they hold no band and are passed over.
      if (const auto* band = std::get_if<MineBandLine>(&line)) fold(band->band);
    };
    CustomUtility::LoadUi(strip, *ui.node_point);
    stepList = strip.m_stepList->add(
        make<StepList>(strip.m_stepList->getContentSize(), cellSize<WorldMineRankPointCell>(), Direction::Horizontal));
  }

  /// The answer opens the tab.
  void ask(Tab tab) {
    // The tab is captured with the request, so a reply is stored and shown under the tab it was
    // asked for, whatever has been pressed since. take() must come first, as show() draws what it
    // stored.
    const auto told = whileAlive([this, tab](const Value& reply) {
      take(tab, reply);
      show(tab);
    });
    send({.name = tabLooks[tab].command, .succeeded = told, .showError = flyShownError});
  }

  void take(Tab tab, const Value& reply) {
    switch (tab) {
      case Scores:
        if (reply.has("myScore")) setScore(reply["myScore"]);
        ranking = readRanking(reply["serverRanking"]);
        break;
      case PlaceRewards:
        bands = readMineBands(reply);
        // Each answer opens the first band alone. Older entries are positions in the former list
        // and could point at other bands now.
        openBands = {0};
        break;
      case OwnRewards: steps = readMineSteps(reply); break;
    }
  }

  static std::vector<RankedScore> readRanking(const Value& list) {
    std::vector<RankedScore> rows;
    // The place is the order of the reply: the size is read before the row is added, so the first
    // gets 1. Name and server are joined, as in "Ann#12".
    for (const auto& row : list.items())
      rows.push_back({static_cast<std::int64_t>(rows.size()) + 1, row["name"].text() + "#" + row["serverId"].text(),
                      row["score"].text()});
    return rows;
  }

  void setScore(const Value& score) {
    ownScore = score.number();
    ui.m_scoreLabel->setString(numberText(ownScore));
  }

  void show(Tab tab) {
    // Compared before shown is overwritten. The first tab counts as new too, since an empty
    // optional equals no tab. A new tab starts at its top, and a repeated answer keeps the scroll
    // position.
    const bool isNew = shown != tab;
    shown = tab;
    setTitleName(getLang(tabLooks[tab].title));
    for (const int other : {Scores, PlaceRewards, OwnRewards}) buttonOf(other)->setEnabled(other != tab);
    ui.m_scoreNode->setVisible(tab == Scores);
    ui.m_rewardNode->setVisible(tab != Scores);
    ui.node_point->setVisible(tab == OwnRewards);
    const auto offset = isNew ? TableView::Offset::Start : TableView::Offset::Keep;
    if (tab == Scores) return scoreList->show(ranking, offset);
    const double below = tab == OwnRewards ? stepsHeight : 0;
    // On the own rewards' tab the list gives up its lowest 120 to the strip: of a height of 600 it
    // keeps 480 and is raised by 120. On the other tab it takes the full height from 0.
    rewardList->setViewSize({640, ui.m_rewardList->getContentSize().height - below});
    rewardList->setPositionY(below);
    showRewards(offset);
  }

  // Flattens prizes into lines, a heading followed by its rewards. show() must have set the tab
  // before, because the heading's text depends on it.
  void showRewards(TableView::Offset offset) {
    std::vector<MineRewardLine> lines;
    const auto add = [&](const MinePrize& prize) {
      lines.push_back(MineHeadingLine{getLang(tabLooks[*shown].heading, prize.heading)});
      lines.insert(lines.end(), prize.rewards.begin(), prize.rewards.end());
    };
    if (shown == OwnRewards) {
      for (const auto& step : steps) add(step.prize);
      showSteps();
    } else {
      for (std::size_t i = 0; i < bands.size(); ++i) {
        lines.push_back(MineBandLine{i, bands[i].title, openBands.contains(i)});
        // A folded band leaves just its own line, which can be touched to open it again.
        if (openBands.contains(i)) std::ranges::for_each(bands[i].prizes, add);
      }
    }
    rewardList->show(std::move(lines), offset);
  }

  void fold(std::size_t band) {
    // erase() returns 0 when the band wasn't open, so one call both closes an open band and tells
    // that a closed one must be opened.
    if (openBands.erase(band) == 0) openBands.insert(band);
    showRewards(TableView::Offset::Keep);
  }

  void showSteps() {
    if (!stepList) return;
    std::vector<MineStepRow> rows;
    // Rows hold copies of the step and the score, so a change to either stays unseen until the
    // rows are built anew.
    for (const auto& step : steps) rows.push_back({step, ownScore, [this](std::int64_t index) { claim(index); }});
    stepList->show(std::move(rows), TableView::Offset::Keep);
  }

  /// The rewards belong to the player also when the panel has closed.
  void claim(std::int64_t index) {
    // Tied to the panel's life, unlike the handler below, which captures nothing else of the panel
    // and so still grants the reward after it has closed. The reply's index goes before the one
    // asked for.
    const auto claimed = whileAlive(
        [this, index](const Value& reply) { markClaimed(reply.has("index") ? reply["index"].integer() : index); });
    send({.name = "neutral.score.reward.receive",
          .params = {{"index", index}},
          .succeeded =
              [claimed](const Value& reply) {
                letGameGrant(reply["reward"]);
                claimed(reply);
              },
          .paidFor = std::to_string(index),
          .showError = flyShownError});
  }

  void markClaimed(std::int64_t index) {
    // Looked up by its index, which needn't be its position. A step that is no longer in the list
    // is ignored.
    const auto step = std::ranges::find(steps, index, &MineStep::index);
    if (step == steps.end()) return;
    step->isClaimed = true;
    showSteps();
  }

  struct Ui : Layout {
    Ui() : Layout("WorldMineRankView_Lua.ccbi") {}
    OUTLET(Node, m_bgNode);
    OUTLET(ControlButton, m_btnScore, "onClickScore");
    OUTLET(ControlButton, m_btnReward, "onClickReward");
    OUTLET(ControlButton, m_btnSelfReward, "onClickSelfReward");
    OUTLET(ControlButton, m_btnGetMore, "onClickGetMore");
    OUTLET(Label, m_descLabel);
    OUTLET(Label, m_scoreLabel);
    OUTLET(Node, m_scoreNode);
    OUTLET(Label, m_textTitle1, m_scoreNode);
    OUTLET(Label, m_textTitle2, m_scoreNode);
    OUTLET(Node, m_scoreList, m_scoreNode);
    OUTLET(Node, m_rewardNode);
    OUTLET(Node, m_rewardList, m_rewardNode);
    OUTLET(Node, node_point);
  } ui;
  /// The bar with the steps that can be claimed.
  struct Strip : Layout {
    Strip() : Layout("WorldMineRankPointView.ccbi", {.groups = {502, 8}}) {}
    OUTLET(Node, m_stepList);
  } strip;
  Ref<ScoreList> scoreList;
  Ref<RewardList> rewardList;
  Ref<StepList> stepList;
  // Empty until the first answer has come.
  std::optional<Tab> shown;
  double ownScore = 0;
  std::vector<RankedScore> ranking;
  std::vector<MineBand> bands;
  // Positions in bands, valid just for the answer that brought them.
  std::set<std::size_t> openBands;
  std::vector<MineStep> steps;
};

const RegisterScreen<WorldMineRankView> screen{"game.city.WorldMineRankView"};
const OpenEvent opener{"onOpen_WorldMineRankView", screen.path, OpenEvent::PanelWithLayout};

}  // namespace

}  // namespace kingdom
