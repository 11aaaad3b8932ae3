/*
 * Keeps the three buttons and the countdown below the battles in step with the phase of the cup.
 * The owner tells through setInFight whether the alliance takes part; a ticker then runs update
 * each second, which reads the phase afresh from the manager. The timers and observers are
 * children of the bar, while the layout is only referred to and has to outlive it.
 */
#include "game/dragonWorldCup/KnockoutBar.h"

#include "CommonLib/externPlus.h"
#include "game/alliance/membership.h"
#include "game/dragonWorldCup/DragonWorldCupManager.h"
#include "game/dragonWorldCup/worldCupNews.h"
#include "game/utility/numberTexts.h"
#include "game/utility/utilityFunc.h"
#include "screen/Observer.h"
#include "screen/PeriodEnd.h"
#include "screen/Ticker.h"
#include "screen/game.h"
#include "screen/screens.h"

namespace kingdom {

namespace {
namespace Manager = DragonWorldCupManager;
}  // namespace

KnockoutBar::KnockoutBar(KnockoutLayout& ui) : ui(ui) {
  ui.m_btnSelectTime->setTitle(getLang("140274"));
  ui.m_btnManageFight->setTitle(getLang("140043"));
  ui.m_btnFight->setTitle(getLang("140013"));
  ui.m_btnSelectTime.on([] { openWindow("game.dragonWorldCup.DragonWorldCupKPMatchView"); });
  ui.m_btnManageFight.on([] {
    openPanel("game.dragonWorldCup.DragonWorldCupManagerView", {{"isInBattle", Manager::canNotModifyBattleList()}});
  });
  ui.m_btnFight.on([] {
    if (isInAlliance()) Manager::enterDragonBattle(ownAllianceId());
  });
  add(make<Ticker>(1, [this] { update(); }));
  // A season that is over gives 0 in place of its end time; otherwise the data is asked for again
  // when the battle ends.
  add(make<PeriodEnd>(
      [] {
        const WorldCupData& season = Manager::getWorldCupData();
        return season.seasonOver ? 0 : season.battleEndTime;
      },
      [] { Manager::requestActivityData(); }));
  for (const char* shared : {WorldCupNews::sharedOnFacebook, WorldCupNews::sharedOnWeibo}) {
    add(make<Observer>(shared, [this](const Value&) {
      performWithDelay(
          *this, [] { hint(getLang("111137")); }, 0.5);
    }));
  }
  // This also runs the first update, so the bar has a valid look before data arrives.
  setInFight(false);
}

void KnockoutBar::setInFight(bool value) {
  inFight = value;
  for (ControlButton* button : {&*ui.m_btnSelectTime, &*ui.m_btnManageFight, &*ui.m_btnFight})
    button->setEnabled(inFight);
  // Has to follow the loop: the loop enables the fight button by inFight alone, and update narrows
  // that to the time of the battle.
  update();
}

void KnockoutBar::update() {
  const bool isBeforeMatch = Manager::isBeforeMatch();
  const bool isBeforeBattle = Manager::isBeforeBattle();
  const bool isInBattle = Manager::isInBattle();
  // In none of the four phases the buttons stay as they were. Before the battle, for example,
  // managing and fighting are both visible, but the fight button is still disabled.
  if (isBeforeMatch || isBeforeBattle || isInBattle || Manager::isBattleOver()) {
    ui.m_btnSelectTime->setVisible(isBeforeMatch);
    ui.m_btnManageFight->setVisible(isBeforeMatch || isBeforeBattle || isInBattle);
    ui.m_btnFight->setVisible(!isBeforeMatch);
    ui.m_btnFight->setEnabled(isInBattle && inFight);
  }
  const WorldCupData& season = Manager::getWorldCupData();
  const auto tell = [](const char* text, std::int64_t time) {
    return getLang(text, format_time(static_cast<double>(time - getTimeStamp())));
  };
  // The first phase that holds decides what is counted down to. With none, the text is empty,
  // which hides the label and its background below.
  const std::string left = isBeforeMatch    ? tell("140275", season.matchStartTime)
                           : isBeforeBattle ? tell("140276", season.battleBeginTime)
                           : isInBattle     ? tell("140060", season.battleEndTime)
                                            : "";
  ui.m_timeBG->setVisible(inFight && !left.empty());
  ui.m_timeLabel->setVisible(inFight && !left.empty());
  ui.m_timeLabel->setString(left);
}

}  // namespace kingdom
