/*
 * Shows the player's military rank, the points of this and the last week, and the weekly prize
 * with its claim button. On entry ask requests the state, and take stores the reset time, draws
 * the prizes and the experience, and ends in showRank. That method reads the rank back from the
 * game, so it also serves news about points and asked commands. When the countdown ends, the panel
 * asks again, which carries it over into the next week. Claiming has its own request and redraws
 * through showRank too.
 */
#include "CommonLib/externPlus.h"
#include "engine/ScrollView.h"
#include "engine/Sprite.h"
#include "game/MilitaryRank/ArmedPrizeNode.h"
#include "game/MilitaryRank/armedPanel.h"
#include "game/MilitaryRank/armedRank.h"
#include "game/controller/GlobleDataControoller.h"
#include "game/utility/utilityFunc.h"
#include "screen/Countdown.h"
#include "screen/OpenEvent.h"
#include "screen/WaitGuard.h"
#include "screen/game.h"
#include "screen/grantedRewards.h"
#include "screen/icons.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

// Names the claim while it is under way: claim sends it with the command and showRank looks it up
// to disable the button, so both must use the same text.
constexpr const char* weeklyPrize = "weekly prize";

/// The home of the military rank: where the player stands, and what this week has earned.
class ArmedStateView : public PopupView {
 public:
  void build() override {
    load(ui);
    beginPanel(getLang("171014"));
    fitScreen();
    ui.m_btnGetPrize->setTitle(getLang("171021"));
    ui.m_btnPrizeShow->setTitle(getLang("171024"));
    ui.m_btnSkill->setTitle(getLang("171023"));
    showArmedPlayer(*ui.m_playerHeadNode, *ui.m_civilizationLevel);
    experience = ui.m_expRight->getParent()->add(make<Label>("", 24));
    experience->setPosition(ui.m_expRight->getPosition());
    tips = add(make<PrizeTips>(2.6), 1);
    // Reads resetTime at each call, so a new week only needs a new value there. Until the first
    // reply resetTime is 0.
    countdown = add(make<Countdown>(
        [this] { return static_cast<double>(resetTime - getWorldTime()); },
        [this](const TimeLeft& time) { ui.m_resetTimeLabel->setString(time ? getLang("165288", time.text()) : ""); }));
    // The place shown belongs to the week that just ended, so it is cleared before the new state
    // is asked for.
    countdown->ended = [this] {
      ui.m_weeklyAward->setString("");
      ask();
    };
    wireButtons();
    refreshOn({armedPointsNews, askedNews}, [this] { showRank(); });
  }

 protected:
  void onEnter() override { ask(); }

 private:
  // Spreads the extra height of a tall screen over the panel. It has to run before prizes are
  // shown, since showPrizes takes its measures from the list node that is enlarged here.
  void fitScreen() {
    const double extra = getExtendHeight();
    if (extra <= 1) return;
    double room = lowerToEdge(*ui.m_btnSkill, extra, 15);
    lower(*ui.m_bottomNode, room);
    growDown(*ui.m_backSprite, room);
    double line = ui.m_weeklyAwardBack->getContentSize().height;
    // The weekly award line is shown only if the room exceeds its height. That height is then
    // taken from the room to be shared and added to each move below. With a room of 200 and a line
    // of 50, 150 remain to share.
    if (room > line) {
      ui.m_weeklyAward->setVisible(true);
      ui.m_weeklyAwardBack->setVisible(true);
      room -= line;
    } else {
      line = 0;
    }
    const Size list = ui.m_listNode->getContentSize();
    const double most = CCCommonUtilsForLua::isIosAndroidPad() ? 168 : 70;
    // The list grows with the room only up to a limit: a room of 150 adds 70 on a phone but 150 on
    // a tablet.
    ui.m_listNode->setContentSize({list.width, list.height + std::min(room, most)});
    // With 150 to share and a line of 50, the list goes down by 90 + 50 = 140 and the claim button
    // by 120 + 50 = 170.
    lower(*ui.m_listNode, room * 3 / 5 + line);
    lower(*ui.m_btnGetPrize, room * 4 / 5 + line);
    ui.m_btnPrizeShow->setPositionY(ui.m_btnGetPrize->getPositionY());
  }

  void wireButtons() {
    ui.m_btnGetPrize.on([this] { claim(); });
    ui.m_btnPrizeShow.on([] { openWindow("game.MilitaryRank.ArmedPrizeView"); });
    ui.m_btnSkill.on([this] { openPanel("game.MilitaryRank.ArmedSkillView", {{"resetTime", resetTime}}); });
    ui.m_helpBtn.on([] { showHelp("45234"); });
  }

  void ask() {
    // The end of the countdown and entering the screen can both ask; a request under way makes a
    // second one needless.
    if (wait.isWaiting()) return;
    wait.begin(*this);
    sendArmedCommand(
        {.name = "military.rank.info", .succeeded = whileAlive([this](const Value& reply) { take(reply); })},
        whileAlive([this] { wait.end(); }));
  }

  void take(const Value& reply) {
    // A week that is over already is asked for again, but not at once.
    constexpr std::int64_t pause = 30;
    // If the week ended at 1000 and it is 1200 now, resetTime becomes 1230. With the old time the
    // countdown would have nothing left to count.
    resetTime = std::max(GlobalDataCtr::changeTime(reply["clearTime"].integer() / 1000), getWorldTime() + pause);
    // The countdown must notice that the time it reads has changed.
    countdown->refresh();
    const std::int64_t place = reply["lastRanking"].integer();
    ui.m_weeklyAward->setString(place > 0 ? getLang("165289", place) : getLang("171022"));
    // A reply without prizes leaves the list, the bar and hasPrize as they were.
    if (reply.has("awardArr")) {
      showPrizes(readRewards(reply["awardArr"]));
      showExperience(reply["rankingExp"].number(), toNumber(reply["nextRankExp"].text(), 1));
      // Set before showRank, which needs it for the claim button.
      hasPrize = true;
    }
    showRank();
  }

  void showRank() {
    const ArmedRankInfo rank = getArmedRankInfo();
    ui.m_armedLevel->setString(getLang("171015", rank.level));
    ui.m_armedPoint->setString(getLang("171017", rank.armedPoint));
    ui.m_armedHonor->setString(getLang("171018", rank.armedHonor));
    ui.m_armedPointLW->setString(getLang("171020", rank.armedPointLastWeek));
    // Both branches are wrapped in Value because a conditional needs one common type for the
    // number and the text.
    ui.m_armedRankLW->setString(
        getLang("171019", rank.armedRankLastWeek > 0 ? Value(rank.armedRankLastWeek) : Value(getLang("171172"))));
    const bool hasLevel = rank.level > 0;
    ui.m_armedName->setVisible(hasLevel);
    ui.m_armedIcon->setVisible(hasLevel);
    if (hasLevel) {
      ui.m_armedName->setString(armedLevelName(rank.level));
      changePicture(*ui.m_armedIcon, armedLevelIcon(rank.level));
    }
    // The button needs a prize that a reply listed, that the game does not count as received, and
    // that is not being claimed right now.
    ui.m_btnGetPrize->setEnabled(hasPrize && !rank.prizeReceived && !isAsked(weeklyPrize));
  }

  void showPrizes(const std::vector<Reward>& prizes) {
    constexpr double frame = 114;
    constexpr std::size_t inView = 4;
    const Size area = ui.m_listNode->getContentSize();
    ui.m_listNode->removeAllChildren();
    const auto list = ui.m_listNode->add(make<ScrollView>(area, Direction::Horizontal));
    for (std::size_t i = 0; i < prizes.size(); ++i) {
      const auto prize = list->getContainer()->add(make<ArmedPrizeNode>(prizes[i], tips, true));
      // Fits a prize into the list's height less 5: a height of 119 gives 114 / 114 = 1.
      prize->setScale((area.height - 5) / frame);
      // Each prize gets a slot as wide as the list is high. At a height of 119 the third one
      // stands at 2 * 119 + 8 = 246.
      prize->setPosition(static_cast<double>(i) * area.height + 8, 5);
    }
    list->setScrollSize({static_cast<double>(prizes.size()) * area.height, area.height});
    // Up to four prizes stay fixed; from the fifth on the list can be dragged.
    list->setTouchEnabled(prizes.size() > inView);
  }

  /// The bar has two halves.
  void showExperience(double has, double needs) {
    // The bar follows the rank held by the game, which sendArmedCommand has updated by now, while
    // the numbers in the text come from the reply.
    const double part = getArmedRankInfo().armedExpPercent;
    // At 0.75 the left half is full and the right one half full. At 0.25 the left is half full,
    // and the right would be -0.5 but stops at 0.
    ui.m_expLeft->setScaleX(std::min(2 * part, 1.0));
    ui.m_expRight->setScaleX(std::max(2 * (part - 0.5), 0.0));
    experience->setString(has >= needs ? getLang("169814") : numberText(has) + "/" + numberText(needs));
    ui.m_civilizationName->setString(civilizationText());
  }

  /// The prize belongs to the player also when the panel has closed.
  void claim() {
    // A guard apart from the one that ask checks, so a running claim does not hold back a request
    // for the state.
    claiming.begin(*this);
    // Only this redrawing depends on the panel being alive. The granting in the reply stays
    // outside it, or closing the panel early would lose it.
    const auto claimed = whileAlive([this] {
      hasPrize = false;
      showRank();
    });
    sendArmedCommand({.name = "military.rank.award.receive",
                      .succeeded =
                          [claimed](const Value& reply) {
                            letGameGrant(reply["awardArr"]);
                            claimed();
                          },
                      .paidFor = weeklyPrize},
                     whileAlive([this] { claiming.end(); }));
  }

  struct Ui : Layout {
    Ui() : Layout("ArmedStateView_Lua.ccbi", {.groups = {7, 11, 306, 505, 513, 310, 518}}) {}
    OUTLET(Node, m_playerHeadNode);
    OUTLET(Sprite, m_armedIcon);
    OUTLET(Label, m_armedName);
    OUTLET(Label, m_armedLevel);
    OUTLET(Label, m_armedPoint);
    OUTLET(Label, m_armedHonor);
    OUTLET(Label, m_armedPointLW);
    OUTLET(Label, m_armedRankLW);
    OUTLET(Label, m_weeklyAward);
    OUTLET(Node, m_weeklyAwardBack);
    OUTLET(Node, m_expLeft);
    OUTLET(Node, m_expRight);
    OUTLET(Label, m_resetTimeLabel);
    OUTLET(Label, m_civilizationLevel);
    OUTLET(Label, m_civilizationName);
    OUTLET(Node, m_listNode);
    OUTLET(ControlButton, m_btnGetPrize, "onGetPrizeClick");
    OUTLET(ControlButton, m_btnPrizeShow, "onPrizeShowClick");
    OUTLET(ControlButton, m_btnSkill, "onArmedSkillClick");
    OUTLET(ControlButton, m_helpBtn, "onHelpBtnClick");
    OUTLET(Node, m_bottomNode);
    OUTLET(Node, m_backSprite);
  } ui;
  Ref<Label> experience;
  Ref<PrizeTips> tips;
  Ref<Countdown> countdown;
  std::int64_t resetTime = 0;  ///< when the next week begins
  bool hasPrize = false;       ///< for this week, unless it was claimed
  WaitGuard wait;
  WaitGuard claiming;
};

const RegisterScreen<ArmedStateView> screen{"game.MilitaryRank.ArmedStateView"};
const OpenEvent opener{"onOpen_ArmedStateView", screen.path, OpenEvent::Panel};

}  // namespace

}  // namespace kingdom
