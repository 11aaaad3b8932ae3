/*
 * Shows where the player's alliance stands in the cup and offers what can be done at that point.
 * Season data and the current time are turned into a SeasonView, which decides the visible parts,
 * the texts and the moment to ask the server again. News and a ticker that runs once a second both
 * lead to refreshView, so it has to give the same picture however often it runs. The knockout and
 * play-off rounds are handed on to other screens by closing this one. Buttons check the state
 * again when pressed, instead of relying on what was last drawn.
 */
#include "CommonLib/externPlus.h"
#include "engine/Label.h"
#include "game/alliance/membership.h"
#include "game/dragonWorldCup/DragonWorldCupManager.h"
#include "game/dragonWorldCup/worldCupNews.h"
#include "game/dragonWorldCup/worldCupPictures.h"
#include "game/dragonWorldCup/worldCupRequests.h"
#include "game/utility/numberTexts.h"
#include "game/utility/utilityFunc.h"
#include "screen/PeriodEnd.h"
#include "screen/Ticker.h"
#include "screen/centred.h"
#include "screen/game.h"
#include "screen/icons.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

namespace Manager = DragonWorldCupManager;

// Does nothing if the node is already in place, which matters as this runs on every refresh. The
// Ref held by the caller keeps the node alive between the two parents, and the false asks for
// removal without cleanup, so that the node can be used on.
void moveInto(Node& place, const Ref<Node>& node) {
  if (node->getParent() == &place) return;
  node->removeFromParent(false);
  place.addChild(node);
}

/// The player's alliance in the dragon world cup: signing up, the rounds in its group, and what is said when it has no
/// part in them. The knockout rounds have screens of their own, to which this one leads on.
class DragonWorldCupView : public PopupView {
 public:
  void build() override {
    load(ui);
    beginPanel(MainBar::Plain);
    if (CCCommonUtilsForLua::isIosAndroidPad()) fitTablet();
    showPictures();
    writeTexts();
    // Must be taken before the first refresh, because showParts may move the button to another
    // parent and its original place could then no longer be read from it.
    selectTimePlace = refTo(*ui.m_selectTimeBtn->getParent());
    ui.m_signUpBtn.on([] { askToSignUp(); });
    ui.m_selectTimeBtn.on([] { openRooms(); });
    ui.m_engageInfoBtn.on([] { openWindow("game.dragonWorldCup.DragonWorldCupMatchInfoView"); });
    // One button serves both ways, and which one is decided at the tap: on the battle server it
    // leads home, elsewhere it enters the battle.
    ui.m_enterBattleBtn.on([] { Manager::isDragonGlobalServer() ? askToLeave() : enter(); });
    ui.m_helpBtn.on([] { openPanel("game.dragonWorldCup.DragonWorldCupObListView"); });
    ui.m_historyBtn.on([] { openPanel("game.dragonWorldCup.DragonWorldCupRankView"); });
    ui.m_manageBtn.on([] {
      // Read when the button is pressed, so the manager screen gets the state of that moment.
      openPanel("game.dragonWorldCup.DragonWorldCupManagerView", {{"isInBattle", Manager::canNotModifyBattleList()}});
    });
    ui.m_tipBtn.on([] { showHelp("45265"); });
    refreshOn({WorldCupNews::data, WorldCupNews::signedUp, WorldCupNews::roomChosen}, [this] { refreshView(); });
    // Keeps the countdowns running and also catches changes of the view that come from the clock
    // alone, without any news.
    add(make<Ticker>(1, [this] { refreshView(); }));
    // Given the function and not a time, since the end moves with the season and its view. When a
    // stage runs out, the next one has to come from the server.
    add(make<PeriodEnd>(stageEnd, [] { Manager::requestActivityData(); }));
  }

 private:
  void fitTablet() {
    enlargeOnTablet({ui.m_topNode, ui.m_bottomNode});
    ui.m_hdbg->setVisible(false);
    for (Node* part : {&*ui.m_titleNode, &*ui.m_detailsNode, &*ui.m_infoNode, &*ui.m_selectInfoNode, &*ui.m_zoneNode})
      keepOnScreen(*part, *part);
  }

  void showPictures() {
    constexpr double drop = 50;
    showDragonPicture(*ui.m_dragonBg, drop);
    // The background is replaced only if the pictures could be loaded; otherwise the one from the
    // layout stays.
    if (loadWorldCupPictures()) changePicture(*ui.m_fixbg, "dragonWorldCupDesktop.png");
  }

  void writeTexts() {
    ui.m_titleTxt->setString(getLang("5200016"));
    ui.m_tileLabel->setString(getLang("5200025"));
    ui.m_eventLabel->setString(getLang("5200017"));
    ui.m_matchLabel->setString(getLang("5200028"));
    ui.m_missLabel->setDimensions({470, 0});
    ui.m_signUpBtn->setTitle(getLang("5200020"));
    ui.m_selectTimeBtn->setTitle(getLang("5200029"));
    ui.m_engageInfoBtn->setTitle(getLang("140021"));
    ui.m_helpBtn->setTitle(getLang("132483"));
    ui.m_historyBtn->setTitle(getLang("140034"));
    ui.m_manageBtn->setTitle(getLang("140043"));
  }

  /// Who is on the field sees the battle whatever the season tells, since the way home stands there.
  static SeasonView currentView() {
    if (Manager::isDragonGlobalServer()) return SeasonView::Battle;
    return seasonView(Manager::getWorldCupData(), getTimeStamp());
  }

  void refreshView() {
    const WorldCupData& season = Manager::getWorldCupData();
    const std::int64_t now = getTimeStamp();
    // Worked out once and used for both the parts and the texts, so the two cannot disagree within
    // one refresh.
    const SeasonView view = currentView();
    showParts(season, view);
    // The parts have been set by now, so nothing of an earlier view remains, but there is no
    // season data worth putting into the texts.
    if (view == SeasonView::Unknown) return;
    // With 2 rounds left the text names the number; at 0 or below another text without a number is
    // used.
    ui.m_battleProgress->setString(season.leftRounds > 0 ? getLang("5200114", season.leftRounds) : getLang("5200116"));
    const std::string zone = Manager::getZoneName(season.zone);
    // An empty name is not looked up as a text key; the label is simply cleared.
    ui.m_zoneLabel->setString(zone.empty() ? "" : getLang(zone));
    // Adds the texts that depend on the view. Paired falls to the default, since showParts has
    // already done all it needs.
    switch (view) {
      case SeasonView::SeasonOver: return ui.m_missLabel->setString(getLang("140225"));
      case SeasonView::NoZone: return ui.m_missLabel->setString(getLang("5200130"));
      case SeasonView::NotSignedUp: return ui.m_missLabel->setString(getLang("140138"));
      case SeasonView::Bye: return ui.m_missLabel->setString(getLang("140137"));
      case SeasonView::SignUp: return showSignUp(season, now);
      case SeasonView::TimeChoice: return showTimeChoice(season, now);
      case SeasonView::Battle: return showBattle(season, now);
      case SeasonView::Rest: return showRest(season, now);
      case SeasonView::Knockout: return leadOnTo("game.dragonWorldCup.DragonWorldCupAgainstView");
      case SeasonView::PlayOff: return leadOnTo("game.dragonWorldCup.DragonWorldCupPlayOffView");
      default: return;
    }
  }

  void showParts(const WorldCupData& season, SeasonView view) {
    const auto is = [view](std::initializer_list<SeasonView> views) { return std::ranges::count(views, view) > 0; };
    // Bye and Rest share the message node with these views but do not count as left out, so an
    // alliance that has signed up keeps its manage button there.
    const bool isLeftOut = is({SeasonView::SeasonOver, SeasonView::NoZone, SeasonView::NotSignedUp});
    ui.m_listNode->setVisible(false);
    ui.m_missNode->setVisible(isLeftOut || is({SeasonView::Bye, SeasonView::Rest}));
    ui.m_signUpAndBattleNode->setVisible(is({SeasonView::SignUp, SeasonView::Battle}));
    ui.m_signUpNode->setVisible(view == SeasonView::SignUp);
    ui.m_battleNode->setVisible(view == SeasonView::Battle);
    ui.m_selectNode->setVisible(is({SeasonView::TimeChoice, SeasonView::Paired}));
    ui.m_battleProgress->setVisible(view != SeasonView::SeasonOver);
    ui.m_zoneBg->setVisible(view != SeasonView::NoZone);
    ui.m_manageBtn->setVisible(season.applyState && !isLeftOut);

    // An alliance that is already paired counts as having chosen, even when the season does not
    // say that it chose a time itself.
    const bool hasChosen = season.chooseTimeState || view == SeasonView::Paired;
    ui.m_selectTimeNode->setVisible(!hasChosen);
    ui.m_matchNode->setVisible(hasChosen);
    // The button follows whichever of the two nodes is visible, or it would vanish with its
    // parent. During the time choice it thus stays usable after a time was chosen; openRooms then
    // opens the list with "enabled" false, for looking only.
    moveInto(hasChosen ? *ui.m_matchNode : *selectTimePlace, ui.m_selectTimeBtn);
    ui.m_selectTimeBtn->setVisible(view == SeasonView::TimeChoice);
    ui.m_managerLabel->setString(getLang("5200104", season.managerTime));
    // Cleared on every refresh and filled again by showTimeChoice alone, so no old countdown
    // survives a change of view.
    ui.m_matchTimeLabel->setString("");
  }

  // Never negative: with now = 130, a time of 160 gives 30 seconds, and a time of 100 gives
  // max(100, 130) - 130 = 0.
  static std::string timeLeft(std::int64_t time, std::int64_t now) {
    return format_time(static_cast<double>(std::max(time, now) - now));
  }

  void showSignUp(const WorldCupData& season, std::int64_t now) {
    const bool isComing = now < season.applyStartTime;
    // Both limits belong to the open period. With start 100 and end 200, sign-up is coming at 99,
    // open at 100 and at 200, and neither at 201, when all three labels are empty and the button
    // is off.
    const bool isOpen = !isComing && now <= season.applyEndTime;
    ui.m_signUpTimeLabel2->setString(isComing ? getLang("140162", timeLeft(season.applyStartTime, now)) : "");
    ui.m_signUpTimeLabel->setString(isOpen ? getLang("5200018") : "");
    ui.m_signUpTimeNumLabel->setString(isOpen ? timeLeft(season.applyEndTime, now) : "");
    ui.m_signUpBtn->setEnabled(isOpen);
  }

  void showTimeChoice(const WorldCupData& season, std::int64_t now) {
    // Once the start is reached the label stays empty, as showParts has cleared it, and no zero is
    // shown.
    if (now < season.matchStartTime) ui.m_matchTimeLabel->setString(timeLeft(season.matchStartTime, now));
  }

  void showBattle(const WorldCupData& season, std::int64_t now) {
    const bool isComing = now < season.battleBeginTime;
    ui.m_signUpTimeLabel2->setString("");
    ui.m_signUpTimeLabel->setString(getLang(isComing ? "5200103" : "5200102"));
    // The same label counts down to the start first and from then on to the end, in step with the
    // text chosen above.
    ui.m_signUpTimeNumLabel->setString(timeLeft(isComing ? season.battleBeginTime : season.battleEndTime, now));
    ui.m_engageInfoBtn->setEnabled(true);
    ui.m_enterBattleBtn->setTitle(getLang(Manager::isDragonGlobalServer() ? "140061" : "140013"));
    // On the battle server the button is the way home and must work at any time; elsewhere it
    // waits for the battle to begin.
    ui.m_enterBattleBtn->setEnabled(!isComing || Manager::isDragonGlobalServer());
  }

  void showRest(const WorldCupData& season, std::int64_t now) {
    ui.m_missLabel->setString(getLang("5200139", timeLeft(season.turnEndTime, now)));
  }

  /// When only the server knows what comes next.
  static std::int64_t stageEnd() {
    const WorldCupData& season = Manager::getWorldCupData();
    // Uses the same view as the display, so the awaited time belongs to the stage on screen. That
    // includes the battle server, where the view is Battle and the result is 0.
    switch (currentView()) {
      case SeasonView::SignUp: return season.applyEndTime;
      case SeasonView::TimeChoice: return season.matchStartTime;
      case SeasonView::Paired: return season.battleBeginTime;
      case SeasonView::Bye:
      // The later of the two, so that the server is not asked for the next round while either the
      // turn or its battle is still running.
      case SeasonView::Rest: return std::max(season.turnEndTime, season.battleEndTime);
      // Stands for views without an end to wait for, such as Battle or SeasonOver.
      default: return 0;
    }
  }

  void leadOnTo(const char* path) {
    // refreshView comes here again every second until the view is gone. std::exchange returns the
    // old value, so the first call sees false and goes on, and later ones stop; otherwise the next
    // screen could be opened several times.
    if (std::exchange(isLeaving, true)) return;
    // Runs after the current refresh has finished, since closing the view in the middle of it
    // would pull the nodes away from under the caller. The next panel is opened only from
    // closeThen, and the path is a string literal, so the pointer outlives the view.
    after(0.2, [this, path] { closeThen([path] { openPanel(path); }); });
  }

  static void askToSignUp() {
    const WorldCupData& season = Manager::getWorldCupData();
    // The season may have moved on since the button was last drawn, so the stage and an earlier
    // application are checked at the tap.
    if (season.mainStage != DRAGON_WORLDCUP_SIGNUP_STAGE || season.applyState) return;
    constexpr std::int64_t leader = 5;
    // Only rank 5 may sign up: rank 4 and players without an alliance get a message that has no
    // action attached.
    if (!isInAlliance() || allianceRank() < leader) {
      YesNoDialog::show(getLang("E100119"));
      return;
    }
    const Value dialog = YesNoDialog::show(getLang("5200019"), [] { WorldCupRequests::signUp(); });
    // The dialog may be missing, so it is checked before its button is renamed.
    if (dialog) dialog.call("setYesButtonTitle", getLang("5200020"));
  }

  static void openRooms() {
    const WorldCupData& season = Manager::getWorldCupData();
    // With no season data the tap does nothing, because chooseTimeState would not mean anything
    // yet.
    if (season.isKnown)
      openPanel("game.dragonWorldCup.DragonWorldCupRoomListView", {{"enabled", !season.chooseTimeState}});
  }

  static void enter() {
    if (isInAlliance()) Manager::enterDragonBattle(ownAllianceId());
  }

  static void askToLeave() {
    // Outside a running battle there is nothing to lose, so the player leaves without being asked;
    // during one, leaving waits for a yes.
    if (!Manager::isInBattle()) return Manager::leaveBattle();
    YesNoDialog::show(getLang("140157"), [] { Manager::leaveBattle(); });
  }

  struct Ui : Layout {
    Ui() : Layout("DragonWorldCupView.ccbi", {.groups = {500, 506, 512, 7, 8}}) {}
    OUTLET(Label, m_titleTxt);
    OUTLET(Label, m_tileLabel);
    OUTLET(Node, m_dragonBg);
    OUTLET(Sprite, m_fixbg);
    OUTLET(Label, m_zoneLabel);
    OUTLET(Node, m_zoneBg);
    OUTLET(Label, m_battleProgress);
    OUTLET(Node, m_signUpAndBattleNode);
    OUTLET(Node, m_signUpNode, m_signUpAndBattleNode);
    OUTLET(Node, m_battleNode, m_signUpAndBattleNode);
    OUTLET(Label, m_eventLabel, m_signUpAndBattleNode);
    OUTLET(Label, m_signUpTimeLabel, m_signUpAndBattleNode);
    OUTLET(Label, m_signUpTimeNumLabel, m_signUpAndBattleNode);
    OUTLET(Label, m_signUpTimeLabel2, m_signUpAndBattleNode);
    OUTLET(Node, m_selectNode);
    OUTLET(Node, m_selectTimeNode, m_selectNode);
    OUTLET(Node, m_matchNode, m_selectNode);
    OUTLET(Label, m_managerLabel, m_selectNode);
    OUTLET(Label, m_matchLabel, m_matchNode);
    OUTLET(Label, m_matchTimeLabel, m_selectNode);
    OUTLET(Node, m_missNode);
    OUTLET(Label, m_missLabel, m_missNode);
    OUTLET(Node, m_listNode);
    OUTLET(ControlButton, m_signUpBtn, m_signUpNode, "onClickSignUpBtn");
    OUTLET(ControlButton, m_selectTimeBtn, m_selectTimeNode, "onClickSelectTime");
    OUTLET(ControlButton, m_engageInfoBtn, m_battleNode, "onClickEngage");
    OUTLET(ControlButton, m_enterBattleBtn, m_battleNode, "onClickEnter");
    OUTLET(ControlButton, m_helpBtn, "onClickHelp");
    OUTLET(ControlButton, m_historyBtn, "onWarRankClick");
    OUTLET(ControlButton, m_manageBtn, "onClickManager");
    OUTLET(ControlButton, m_tipBtn, "onTipBtnClick");
    // Placed on tablets
    OUTLET(Node, m_topNode);
    OUTLET(Node, m_bottomNode);
    OUTLET(Node, m_titleNode);
    OUTLET(Node, m_detailsNode);
    OUTLET(Node, m_selectInfoNode);
    OUTLET(Node, m_infoNode);
    OUTLET(Node, m_zoneNode);
    OUTLET(Node, m_hdbg);
  } ui;
  Ref<Node> selectTimePlace;  ///< of the button that chooses the time, until that is done
  // Set by leadOnTo and not reset, as the view is on its way out from then on.
  bool isLeaving = false;
};

const RegisterScreen<DragonWorldCupView> screen{"game.dragonWorldCup.DragonWorldCupView"};

}  // namespace

}  // namespace kingdom
