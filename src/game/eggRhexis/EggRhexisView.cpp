/*
 * Runs the screen of the golden egg event: taps and buttons become requests, and the results come
 * back as news. The state lives in EggController's board. eggBoardNews redraws eggs, strip and
 * labels from it, while eggSmashNews and allEggsNews start the animations. Steps that may cost
 * gold go through askToPay() with a Deal worked out from the current board, which is missing when
 * the step isn't possible. isReady() guards them and the smashing of all eggs, so that none begins
 * during a request or while the board is held.
 */
#include "CommonLib/LuaCommandBase.h"
#include "CommonLib/externPlus.h"
#include "engine/Action.h"
#include "game/command/EggCmd.h"
#include "game/controller/GlobleDataControoller.h"
#include "game/eggRhexis/EggRhexisBoard.h"
#include "game/eggRhexis/EggScoreStrip.h"
#include "game/eggRhexis/eggFigures.h"
#include "game/utility/gameConst.h"
#include "game/utility/numberTexts.h"
#include "game/utility/utilityFunc.h"
#include "screen/Countdown.h"
#include "screen/PeriodEnd.h"
#include "screen/WaitGuard.h"
#include "screen/buyDialog.h"
#include "screen/grantedRewards.h"
#include "screen/loadPack.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

EggController& event() { return EggController::getInstance(); }
const EggBoard& eggBoard() { return event().getBoard(); }

/// Who lacks the gold is only told so.
void askForEggGold(const Deal& deal, std::function<void()> agreed) {
  // Gold equal to the price is enough: with 100 a price of 100 leads to the question, 101 only to
  // the notice, and `agreed` is dropped.
  if (GlobalDataCtr::getPlayerGold() < deal.gold) {
    YesNoDialog::show(getLang("104912"));
  } else {
    YesNoDialog::show(deal.question, std::move(agreed));
  }
}

Deal eggDeal(const char* question, std::int64_t price) {
  return {.question = getLang(question, price), .gold = price, .ask = askForEggGold};
}

/// The event of the golden eggs: some are free to smash, the others cost gold, and what they score earns boxes.
class EggRhexisView : public PopupView {
 public:
  void build() override {
    load(ui);
    beginPanel(getLang("175400"), MainBar::Resources);
    board = ui.m_listNode->add(make<EggRhexisBoard>(ui.m_listNode->getContentSize()));
    board->chosen = [this](std::size_t place) { choose(place); };
    // The buttons depend on isSettled(), which changes when the animation ends and not with any
    // news, so they are refreshed here too.
    board->settled = [this] { refresh(); };
    const Size bar = ui.m_progressBg->getContentSize();
    strip = ui.m_boxListNode->add(
        make<EggScoreStrip>(Size{bar.width - 8, ui.m_boxListNode->getContentSize().height}, ui.m_progress));
    strip->setPositionX(43);
    addCountdown();
    addButtons();
    refreshOn({eggBoardNews}, [this] {
      countdown->refresh();
      // Eggs that the player has exchanged roll away first, and clear() then shows the new ones
      // itself. Other news is shown at once.
      isChanging ? board->clear(0) : board->refresh();
    });
    refreshOn({eggBoardNews, eggSmashNews, askedNews}, [this] { refresh(); });
    observe(eggSmashNews, [this](const Value& reply) { showSmash(reply); });
    observe(allEggsNews, [this](const Value& reply) { showAllSmashed(reply); });
    observe(eggBuffNews, [this](const Value&) {
      removeFrame();
      board->removeBuffs();
    });
    add(make<PeriodEnd>([] { return eggBoard().end; }, [] { askForEggs(); }));
  }

 protected:
  void onEnter() override {
    wait.begin(*ui.m_listNode);
    // The answer may come after the screen has gone, hence whileAlive() around a callback that
    // uses `this`.
    askForEggs(whileAlive([this] { wait.end(); }));
  }

 private:
  void addCountdown() {
    const auto look = [] { return static_cast<double>(eggBoard().end - getTimeStamp()); };
    countdown = add(make<Countdown>(look, [this](const TimeLeft& time) {
      ui.m_refresh_count->setString(time.text());
      ui.m_hammer_count->setString(time.text());
    }));
    // Once the time is up isReady() turns false, and this refresh switches the buttons off.
    countdown->ended = [this] { refresh(); };
  }

  void addButtons() {
    ui.m_closeButton.on([this] { closeSelf(); });
    ui.m_rankListButton.on([] {
      openPanel("game.rank.PlayerRankListView", {{"type", static_cast<int>(PlayerRank::GoldenEggs)}});
    });
    ui.m_refreshButton.on(
        [this] { askToPay(*this, ofToday(&EggRhexisView::otherEggs), [this](const Deal&) { takeOtherEggs(); }); });
    ui.m_SmahingAllButton.on([this] {
      if (!isReady()) return;
      wait.begin(*ui.m_bg);
      smashAllEggs(whileAlive([this] { wait.end(); }));
    });
  }

  /// Whether the player sees the eggs that there are, and nothing is under way.
  bool isReady() const {
    // With an end of 1000 told at 900, the eggs are over from 1000 on. Told at 1000 or later, the
    // same end is ignored.
    const EggBoard& told = eggBoard();
    // An end that has passed when the server tells it ends nothing.
    const bool isOver = told.end > told.toldAt && getTimeStamp() >= told.end;
    return !isEggAsked() && board->isSettled() && !told.eggs.empty() && !isOver;
  }

  using Look = std::optional<Deal> (EggRhexisView::*)() const;
  /// Who agrees on another day has been asked about eggs that are gone.
  std::function<std::optional<Deal>()> ofToday(Look look) const {
    // `end` is copied when the look is made, at the tap. Once the board carries another end, the
    // look yields no deal.
    return [this, look, end = eggBoard().end] { return end == eggBoard().end ? (this->*look)() : std::nullopt; };
  }

  // Leaves the eggs themselves alone, so it may run while they are being smashed or cleared.
  void refresh() {
    const EggBoard& told = eggBoard();
    ui.m_eggLabel->setString(std::to_string(told.preciousLeft()));
    ui.m_hammerLabel->setString(CC_CMDITOA(told.freeSmashes));
    ui.m_beforeLabel->setString(std::to_string(event().getAllPrice().before));
    ui.m_laterLabel->setString(std::to_string(event().getAllPrice().now));
    ui.m_refreshLabel->setString(told.eggs.empty()        ? getLang("175402")
                                 : told.refreshPrice == 0 ? getLang("175401")
                                                          : getLang("107010", told.refreshPrice));
    // The button is enabled by the same function that its tap uses, so both follow one rule.
    ui.m_refreshButton->setEnabled(otherEggs().has_value());
    ui.m_SmahingAllButton->setEnabled(isReady() && told.isUntouched());
    ui.m_progressBg->setVisible(!told.boxes.empty());
    strip->refresh();
  }

  // Other eggs

  std::optional<Deal> otherEggs() const {
    if (!isReady()) return std::nullopt;
    const std::int64_t price = eggBoard().refreshPrice;
    // An empty Deal means that the step is free and needs no question; nullopt means that it can't
    // be taken now.
    return price == 0 ? Deal() : eggDeal("175429", price);
  }

  void takeOtherEggs() {
    // Must be set before the request, since the handler of eggBoardNews reads it to choose between
    // clearing and a plain refresh. The callback resets it, so that later news doesn't roll the
    // eggs away.
    isChanging = true;
    wait.begin(*ui.m_bg);
    refreshEggs(whileAlive([this] {
      isChanging = false;
      wait.end();
    }));
  }

  // One egg

  std::optional<Deal> oneEgg() const {
    if (!isReady()) return std::nullopt;
    // With two free smashes left there is no question. With none there is one, as long as
    // asksBeforePaying() holds.
    const bool isAskedFor = eggBoard().freeSmashes <= 0 && event().asksBeforePaying();
    return isAskedFor ? eggDeal("175417", eggBoard().smashPrice) : Deal();
  }

  void choose(std::size_t place) {
    askToPay(*this, ofToday(&EggRhexisView::oneEgg), [this, place](const Deal& deal) {
      // A deal with a question has just been agreed to by the player; a free one leaves the asking
      // as it is.
      if (!deal.question.empty()) event().stopAsking();
      smash(place);
    });
  }

  void smash(std::size_t place) {
    const auto egg = board->eggAt(place);
    const auto& told = eggBoard().eggs;
    // The board may have changed while the player was being asked, so the place is checked again,
    // both in what is shown and in what the server has told.
    if (!egg || place >= told.size() || !told[place].isWhole()) return;
    wait.begin(*egg->getPicture());
    smashEgg(static_cast<std::int64_t>(place), whileAlive([this] { wait.end(); }));
  }

  void showSmash(const Value& reply) {
    wait.end();
    // A place beyond the board gives null, as does a negative one, which the cast turns into a
    // huge number. Then only the hammer is left out.
    if (const auto egg = board->eggAt(static_cast<std::size_t>(reply["infoDic"]["pos"].integer()))) egg->smash(reply);
    if (reply.has("multiple")) showBuff(reply["multiple"].integer());
    // The second's delay lets the smash be seen before the eggs roll off.
    if (reply["list"].size() > 1) board->clear(1);
  }

  /// A frame around the board while rewards are multiplied.
  void showBuff(std::int64_t multiple) {
    // Comes before the check, so a multiple of 1 or less takes an old frame down. Multiples of 2
    // to 4 get the first figure, 5 and more the second.
    removeFrame();
    if (multiple <= 1) return;
    buff = createEggFigure(boardFigures, multiple < 5 ? "kuangshanx3_" : "kuangshanx5_", true);
    if (!buff) return;
    const Size size = ui.m_listNode->getContentSize();
    buff->setPosition(size.width / 2, size.height / 2);
    buff->setScaleX(size.width / 620);
    buff->setScaleY(size.height / 710);
    ui.m_listNode->addChild(buff);
  }

  void removeFrame() {
    if (const auto shown = std::exchange(buff, nullptr)) shown->removeFromParent();
  }

  // All eggs

  void showAllSmashed(const Value& reply) {
    // The merged rewards are captured by value, because `reply` is only a reference and may be
    // gone half a second later.
    after(0.5, [rewards = mergedRewards(reply["list"])] {
      flyRewards(rewards);
      askForEggs();
    });
    // Without the hold, the answer to askForEggs() could replace the eggs before the hammer falls.
    // It lasts until the clearing that breakAll() starts is over, which then shows the new ones.
    board->hold();
    const auto hammer = swingHammer(*this, boardFigures, "hammer_", [this] {
      // The shake is an extra: if the call gives no action, the eggs still break.
      if (const auto shake = host("CCShake").call("createWithStrength", 0.4, 16, 13).object<Action>()) runAction(shake);
      board->breakAll();
    });
    if (!hammer) return;
    hammer->setScale(0.8);
    hammer->setPosition(convertToNodeSpace(board->convertToWorldSpace({board->getViewSize().width / 2, 0})));
  }

  struct Ui : Layout {
    Ui() : Layout("EggRhexisView.ccbi", {.viewType = 1, .groups = {101}, .enlargeOnTablet = true}) {}
    void loaded() override {
      loadPack("GoldEgg");
      m_titleTxt->setString(getLang("175400"));
      m_rankListButton->setTitle(getLang("175406"));
      m_openAllLabel->setString(getLang("175407"));
      if (const auto egg = CCLoadSprite::createSprite("zadan_danzhuan_6_3_.png")) m_eggNode->add(egg)->setScale(0.2);
    }

    OUTLET(Label, m_titleTxt);
    OUTLET(Node, m_listNode);
    OUTLET(Node, m_bg);
    OUTLET(Node, m_eggNode);
    OUTLET(Label, m_eggLabel);
    OUTLET(Label, m_hammerLabel);
    OUTLET(Label, m_refresh_count);
    OUTLET(Label, m_hammer_count);
    OUTLET(Label, m_refreshLabel);
    OUTLET(Label, m_beforeLabel);
    OUTLET(Label, m_laterLabel);
    OUTLET(Label, m_openAllLabel);
    OUTLET(ControlButton, m_closeButton, "onCloseClick");
    OUTLET(ControlButton, m_refreshButton, "onRefreshButtonClick");
    OUTLET(ControlButton, m_SmahingAllButton, "onRankSmashingAllClick");
    OUTLET(ControlButton, m_rankListButton, "onRankListButtonClick");
    OUTLET(Node, m_boxListNode);
    OUTLET(Node, m_progressBg);
    OUTLET(Node, m_progress);
  } ui;
  Ref<EggRhexisBoard> board;
  Ref<EggScoreStrip> strip;
  Ref<Countdown> countdown;
  Ref<SkeletonAnimation> buff;
  bool isChanging = false;  ///< the eggs, as the player wanted
  WaitGuard wait;
};

// Constructing this object at start-up registers the screen under its name, so the class can stay
// private to its source.
const RegisterScreen<EggRhexisView> screen{"game.eggRhexis.EggRhexisView"};

}  // namespace

}  // namespace kingdom
