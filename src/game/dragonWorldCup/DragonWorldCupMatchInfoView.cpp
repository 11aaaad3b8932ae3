/*
 * Shows the opponent of the group round with a countdown to the battle. Opening the panel sends a
 * request; the answer is stored by the manager, and the news of it makes the panel read the stored
 * opponent and fill its labels. The countdown reads the same stored data, so it needs no copy of
 * the start time.
 */
#include "CommonLib/externPlus.h"
#include "engine/Label.h"
#include "game/dragonWorldCup/DragonWorldCupManager.h"
#include "game/dragonWorldCup/matches.h"
#include "game/dragonWorldCup/worldCupNews.h"
#include "game/dragonWorldCup/worldCupRequests.h"
#include "game/utility/numberTexts.h"
#include "game/utility/utilityFunc.h"
#include "screen/Countdown.h"
#include "screen/screens.h"

namespace kingdom {

namespace {

/// Against whom the alliance fights in its group, and when.
class DragonWorldCupMatchInfoView : public PopupView {
 public:
  void build() override {
    load(ui);
    coverScreen(ui.nodeccb);
    closeOnTouchOutside(ui.m_clickArea, {.maxMove = 30});
    ui.m_infoTxt->setString(getLang("140021"));
    // The time left is worked out from the stored start at each reading: a start of 1000 at time
    // 940 leaves 60. When nothing is left, the text is emptied.
    countdown = add(make<Countdown>(
        [] { return static_cast<double>(opponent().battleBeginTime - getTimeStamp()); },
        [this](const TimeLeft& time) { ui.m_timeTxt->setString(time ? getLang("140022", time.text()) : ""); }));
    // Listening starts before the request goes out, so the answer cannot be missed.
    refreshOn({WorldCupNews::groupMatch}, [this] { refreshView(); });
    WorldCupRequests::groupMatch();
  }

 private:
  static const GroupOpponent& opponent() { return DragonWorldCupManager::getMatchData(); }

  void refreshView() {
    const GroupOpponent& alliance = opponent();
    // An empty name means that no opponent is known yet; the labels then stay as they are.
    if (alliance.name.empty()) return;
    const WorldCupAlliancePlace face{*ui.m_allianceTxt, *ui.m_kingdomTxt, *ui.m_flagNode, *ui.m_countryNode};
    showWorldCupAlliance(alliance, face);
    ui.m_allianceNameTxt->setString(alliance.name);
    ui.m_leaderTxt->setString(getLang("115015", alliance.leader));
    // Rank 0 stands for a place beyond the ranking and reads "10000+"; other ranks are written as
    // numbers.
    ui.m_rankTxt->setString(getLang("140023", alliance.rank == 0 ? "10000+" : CC_CMDITOA(alliance.rank)));
    ui.m_winTxt->setString(getLang("140033", alliance.winRate + "%"));
    ui.m_scoreTxt->setString(getLang("103010") + alliance.points);
    ui.m_areaTxt->setString(getLang("5200115", getLang(DragonWorldCupManager::getZoneName(alliance.zone))));
    // The answer may have brought another start time, so the countdown is brought up to date at
    // once.
    countdown->refresh();
  }

  struct Ui : Layout {
    Ui() : Layout("DragonWorldCupMatchInfoView.ccbi", {.groups = {205, 208}}) {}
    OUTLET(Label, m_infoTxt);
    OUTLET(Node, m_clickArea);
    OUTLET(Label, m_timeTxt);
    OUTLET(Label, m_allianceNameTxt);
    OUTLET(Label, m_allianceTxt);
    OUTLET(Label, m_kingdomTxt);
    OUTLET(Label, m_leaderTxt);
    OUTLET(Label, m_rankTxt);
    OUTLET(Label, m_winTxt);
    OUTLET(Label, m_scoreTxt);
    OUTLET(Label, m_areaTxt);
    OUTLET(Node, m_flagNode);
    OUTLET(Node, m_countryNode);
  } ui;
  Ref<Countdown> countdown;
};

const RegisterScreen<DragonWorldCupMatchInfoView> screen{"game.dragonWorldCup.DragonWorldCupMatchInfoView"};

}  // namespace

}  // namespace kingdom
