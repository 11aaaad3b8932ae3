/*
 * Shows one title with its effects and badge slots, and lets the player wear it or take it off.
 * show() draws everything, while showState() redraws only what depends on the worn title and the
 * time. A press on the button runs through put() to wear() or takeOff(), and both go on to
 * begin(), which sends the request and starts a timer. News and timer each call finish(), which
 * acts only when neither the request nor the animation is pending.
 */
#include "CommonLib/askGame.h"
#include "CommonLib/externPlus.h"
#include "engine/Action.h"
#include "game/CommonPopup/Knight/BadgeArc.h"
#include "game/CommonPopup/Knight/BadgeSlots.h"
#include "game/CommonPopup/Knight/titleParts.h"
#include "game/controller/LogController.h"
#include "game/utility/guide.h"
#include "game/utility/utilityFunc.h"
#include "screen/Countdown.h"
#include "screen/ScrollColumn.h"
#include "screen/WaitGuard.h"
#include "screen/centred.h"
#include "screen/game.h"
#include "screen/gameNodes.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// A title of knights: what it does, which badges it takes, and the button that puts it on or takes it off.
class KnightTitileView : public PopupView {
 public:
  /// {"titleId"}
  explicit KnightTitileView(const Value& arguments) : titleId(arguments["titleId"].integer()) {}

  void build() override {
    const auto title = getKnightTitle(titleId);
    // Nothing has been loaded yet, so the page can give up before any node or observer is set up.
    if (!title) return giveUp();
    load(ui);
    beginPanel(getLang("160297"));
    fillBackground(ui.m_bgNode, {0.5, 1});
    ui.m_bottomNode->setPositionY(ui.m_bottomNode->getPositionY() - getExtendHeight());
    growDown(*ui.m_infoList);
    ui.m_noticeLabel->setString(title->kind == KnightTitle::Timed ? getLang("160514", title->neededRank) : "");
    slots = middleOf(ui.m_mateNode)->add(make<BadgeSlots>());
    // Filling or emptying a slot decides whether the button can be pressed.
    slots->changed = [this] { allowPut(); };
    arc = middleOf(ui.m_showNode)->add(make<BadgeArc>());
    if (title->kind == KnightTitle::Stone) startStoneGuide();
    ui.m_putBtn.on([this] { put(); });
    ui.m_helpBtn.on([] { showHelp("45224"); });
    for (const char* news : {putNews, askedNews}) observe(news, [this](const Value&) { finish(); });
    observe("knight.bedge.click", [](const Value& badge) {
      if (badge.isText()) openWindow("game.CommonPopup.Knight.BedgeInfoPop", {{"itemId", badge.integer()}});
    });
    refreshOn({}, [this] { show(); });
  }

  Ref<Node> getGuideNode(const std::string& key) override {
    if (key == "KnightT_G3") {
      // Only remembered here; the step is finished when the player presses the button.
      isPutGuided = true;
      return ui.m_putBtn.get();
    }
    if (key != "KnightT_G1" || slots->count() == 0) return nullptr;
    const auto slot = slots->getGuideNode();
    // No slot can be pointed at, so the guide is sent to another step.
    if (!slot) host("GuideController").call("setGuide", "3311900");
    return slot;
  }

 protected:
  void onEnter() override { isShowing = false; }

 private:
  static void startStoneGuide() {
    constexpr const char* guide = "3320100";
    if (host("GuideController").call("checkSubGuide", guide).flag())
      host("GuideController").call("triggerSubGuide", guide);
  }

  bool isWorn() const { return titleId == wornKnightTitle(); }

  void show() {
    const auto title = getKnightTitle(titleId);
    if (!title) return;
    slots->show(*title);
    arc->show(title->badges, isWorn());
    // showText() makes the countdown and showState() then sets its end and refreshes it, so this
    // order matters.
    showText(*title);
    showState(*title);
  }

  void showState(const KnightTitle& title) {
    // finish() compares with this value to learn whether the worn title has changed since it was
    // last drawn.
    worn = wornKnightTitle();
    end = title.end;
    // Only a title for a time has a countdown.
    if (countdown) countdown->refresh();
    showTitleName(title, ui.m_titleLabel, ui.m_msgLabel);
    centreTogether(*this, {ui.m_titleLabel, ui.m_msgLabel});
    ui.m_putBtn->setTitle(getLang(isWorn() ? "160326" : "160299"));
    setButtonPicture(ui.m_putBtn, isWorn() ? "mail_red_btn.png" : "btn_Orange.png");
    // Comes last because the answer depends on whether the title is worn and whether its slots are
    // full.
    allowPut();
  }

  /// Nothing is needed to take it off.
  void allowPut() { ui.m_putBtn->setEnabled(isWorn() || slots->areFull()); }

  // What it does

  void showText(const KnightTitle& title) {
    const bool isTablet = CCCommonUtilsForLua::isIosAndroidPad();
    const double scale = phoneLayoutScale(), fontSize = isTablet ? 44 : 22, margin = 50 * scale;
    const Size room = ui.m_infoList->getContentSize();
    ui.m_infoList->removeAllChildren();
    // The countdown hung on a line of text that has just been removed, so the reference is dropped
    // with it.
    countdown = nullptr;
    const auto column = ui.m_infoList->add(make<ScrollColumn>(room));
    const TextStyle plain{.fontSize = fontSize, .width = 500 * scale};
    const TextStyle warning{.fontSize = fontSize, .color = colors::red, .width = 500 * scale};
    const auto writeSlanted = [&](const std::string& text, const TextStyle& style) {
      column->write(text, style)->setSkew({10, 0});
    };
    column->skip(margin);
    column->hang(createEffectTable(title.id, room.width, scale), -room.width / 2);
    writeSlanted(title.description, plain);
    if (title.kind == KnightTitle::Stone) writeSlanted(getLang("160489"), warning);
    if (title.kind == KnightTitle::Timed) {
      writeSlanted(getLang("160513"), warning);
      // A blank line holds the place; the countdown hangs on it and writes its text.
      const auto time = column->write(" ", plain);
      // Reads the member end each time, so showState() can move the end without building the text
      // anew.
      countdown = time->add(make<Countdown>([this] { return static_cast<double>(end - getTimeStamp()); },
                                            [time = weakTo(*time), period = title.period](const TimeLeft& left) {
                                              const auto shown = time.lock();
                                              if (!shown) return;
                                              // With no time left, the line gives the title's full
                                              // period instead, under a different text.
                                              const double seconds = left ? left.left : static_cast<double>(period);
                                              shown->setString(getLang(left ? "160515" : "160521", "") + " " +
                                                               format_time(seconds));
                                            }));
      countdown->ended = [this] { runOut(); };
    }
    column->skip(margin);
  }

  /// It needs its badges again.
  void runOut() {
    const auto title = getKnightTitle(titleId);
    if (!title) return;
    // Slots and state are renewed, but showText() is left out: it would remove the countdown whose
    // ended handler is running right now.
    slots->show(*title);
    showState(*title);
  }

  // Putting it on and taking it off

  bool isBusy() const { return isShowing || isAsked(titleChange); }

  void put() {
    // The guide's step ends with the press itself, even if the checks below stop the change.
    if (std::exchange(isPutGuided, false)) finishGuideStep("KnightT_G3");
    const auto title = getKnightTitle(titleId);
    if (!title || isBusy()) return;
    // Taking off comes before the other checks, since it needs neither rank nor activation.
    if (isWorn()) return takeOff();
    if (!title->hasNeededRank) return askForRank(title->neededRank);
    // An active title goes on at once; one that is not active yet has to be confirmed by the
    // player first.
    if (title->isActive()) return wear("PutOnKnight");
    YesNoDialog::show(getLang(title->kind == KnightTitle::Stone ? "160374" : "160516"),
                      whileAlive([this] { wear("ActivateKnightFirst"); }));
  }

  /// A title of that rank has to be activated first.
  static void askForRank(std::int64_t rank) {
    // Captures only the rank, because closing all popups also closes this page.
    const Value dialog = YesNoDialog::show(getLang("160514", rank), [rank] {
      closeAllPopups();
      openPanel("game.CommonPopup.Knight.KnightListView", {{"rank", rank}});
    });
    if (dialog) dialog.call("setYesButtonTitle", getLang("160519"));
  }

  void takeOff() {
    begin("Knight_cancel", "TakeOffKnight", takeOffTitle);
    arc->fadeAway();
  }

  void wear(const char* statistic) {
    // Checked again because time passes while the dialog is open: the title may have been put on
    // or a badge lost.
    if (isBusy() || isWorn() || !slots->areFull()) return;
    begin("Knight_activation", statistic, titleId);
    arc->fly(*ui.m_flyNode, *slots);
  }

  /// The change is over when the game has told so and the badges have come to rest.
  void begin(const char* log, const char* statistic, std::int64_t wanted) {
    // Set before the request goes out, so an early answer cannot end the change while the badges
    // still move.
    isShowing = true;
    wait.begin(*ui.m_putBtn);
    LogController::postEventLog(log);
    askGame({.thing = titleChange, .news = {putNews}},
            [wanted] { host("KnightTitleController").call("getInstance").call("startPutOnKnightTitle", wanted); });
    // Counts the title of this page, also when it is taken off and wanted is -1.
    sendAdjustStatistic(statistic, {{"knightId", titleId}});
    // If the answer comes after 0.4 seconds, finish() returns early and this timer completes the
    // change at 1.5. If it comes after 3 seconds, the timer finds the request still open and the
    // news completes it.
    after(1.5, [this] {
      isShowing = false;
      finish();
    });
  }

  /// The page turns to a title that has been put on elsewhere. Where nothing has changed, the badges come back.
  void finish() {
    if (isBusy()) return;
    wait.end();
    // With page 7 open and title 3 worn, news of title 9 turns the page to 9. News of 7, or of no
    // title, only redraws the arc and the state below.
    if (wornKnightTitle() != worn && wornKnightTitle() > 0 && !isWorn()) {
      titleId = wornKnightTitle();
      return show();
    }
    const auto title = getKnightTitle(titleId);
    if (!title) return;
    arc->show(title->badges, isWorn());
    showState(*title);
  }

  // Sent in place of a title id to ask for no title.
  static constexpr int takeOffTitle = -1;
  static constexpr const char* putNews = "knight.put.msg";
  static constexpr const char* titleChange = "knight title";

  struct Ui : Layout {
    Ui() : Layout("KnightTitileView_lua.ccbi", {.groups = {7, 100, 11}}) {}
    OUTLET(Node, m_bgNode);
    OUTLET(Node, m_bottomNode);
    OUTLET(Node, m_infoList);
    OUTLET(Label, m_titleLabel);
    OUTLET(Label, m_msgLabel);
    OUTLET(Label, m_noticeLabel);
    OUTLET(Node, m_mateNode);
    OUTLET(Node, m_showNode);
    OUTLET(Node, m_flyNode);
    OUTLET(ControlButton, m_putBtn, "onClickPutBtn");
    OUTLET(ControlButton, m_helpBtn, "onHelpBtnClick");
  } ui;
  std::int64_t titleId;
  std::int64_t worn = 0;  ///< the title that the player wears, as it was shown
  std::int64_t end = 0;   ///< of a title for a time
  Ref<Countdown> countdown;
  Ref<BadgeSlots> slots;
  Ref<BadgeArc> arc;
  // Begun on the button in begin() and ended in finish().
  WaitGuard wait;
  bool isShowing = false;  ///< the badges still fly or fade
  bool isPutGuided = false;
};

const RegisterScreen<KnightTitileView> screen{titlePage};

}  // namespace

}  // namespace kingdom
